/*
 * Shows one rank's row in the season panel and carries out the claim of its rewards. OnFrame waits
 * for the season and the player's rank, then calls Build, and does so again when one of the
 * watched values changes. A press runs from ClaimRankReward through a fresh rank query to
 * OnRankRead, which refuses, offers another try or goes on to ProcessRewards. Hub holds the claims
 * and the last seen rank, so the rows share both.
 */
using Ferrowick.Cloud;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>What the season pays for one rank, and the button that claims it.</summary>
public sealed class PVPCloudRewardItem : SceneObject
{
    /// <summary>Up to this many rewards have their quantity beside them. With more, it stands under each picture.</summary>
    const int RoomySlots = 2;

    const float BadgeLeft = 14;
    const float BadgeInset = 1;
    const float BesideBadge = 14;
    const float BeforeButton = 4;
    const float ButtonRight = 12;
    const float ButtonTop = 9;
    const float ButtonBottom = 11;
    const float MarkRight = 2;
    const float RingSide = 56;
    const float CheckSide = 76;

    // The row's picture has a thick lower edge, so what lies on it stands a little above its middle.
    const float Lift = 2;
    const float BelowRewards = 6;

    readonly string rankReward;
    readonly Image face;
    readonly SceneObject rewards;
    readonly PushButton clainBtn;
    readonly Image check;
    readonly Image alert;
    readonly WaitingRing loadingRing;

    (Node? Season, string MyRank, string SeenRank) builtFrom;
    /// <summary>
    /// True from the press until the rank has been answered, so that a second press can't start a
    /// second claim.
    /// </summary>
    bool processingClaimReward;

    public PVPCloudRewardItem(string rank, float width)
        : base($"RankReward{rank}")
    {
        rankReward = rank;
        var height = MainCanvas.Wide ? 94f : 110f;
        var button = MainCanvas.Wide ? 172f : 230f;
        var action = new Place(width - button - ButtonRight, ButtonTop, button, height - ButtonTop - ButtonBottom);
        var middle = new Vector2(action.X + button / 2, height / 2 - Lift);
        var badge = height - 2 * BadgeInset;
        // In landscape the badge is 94 - 2 = 92 wide, so the rewards begin at 14 + 92 + 14 = 120.
        // They end 4 units before the button.
        var rewardsLeft = BadgeLeft + badge + BesideBadge;
        Place = new(0, 0, width, height);
        Children =
        [
            face = Piece("row", 0, 0, width, height),
            Picture(PvpRank.Icon(rank), BadgeLeft, BadgeInset - Lift, badge, badge),
            rewards = Group("Rewards", rewardsLeft, 0, action.X - BeforeButton - rewardsLeft, height - BelowRewards),
            loadingRing = new(middle.X - RingSide / 2, middle.Y - RingSide / 2, RingSide),
            clainBtn = Push("Claim", "claim", "grey", action, ClaimRankReward),
            check = IconAround("check", middle.X, middle.Y, CheckSide),
            alert = Mark(width - MarkSide - MarkRight, -Lift),
        ];
        // Until Build has run, neither the button nor the check mark may show, because it isn't
        // known yet whether the reward has been claimed. The ring stands in their place.
        clainBtn.Active = check.Active = false;
    }

    static FirebaseManager Manager => FirebaseManager.instance!;

    protected override void OnFrame()
    {
        var now = (Season: Manager.seasonSnapshot, PVPSeasonController.instance!.MyRank, Hub.myPVPRankValues);
        if (now == builtFrom)
            return;
        // Noted before the checks, so a failed rank asks the screen to close once and not in each
        // frame. An empty rank or a missing season leaves the row as it looks now, and the
        // answer's arrival changes the values again.
        builtFrom = now;
        if (now.MyRank == PvpRank.Failed)
            BarScreenManager.instance?.CloseForNoAnswer();
        else if (now is { Season: not null, MyRank.Length: > 0 })
            Build();
    }

    /// <summary>The colours go by the rank that was seen last. A claim reads it anew.</summary>
    void Build()
    {
        var items = PVPSeasonController.RewardsOf(rankReward);
        ShowRewards(items);
        var claimed = Hub.HasClaimedSeasonReward(Hub.DuelSeason, rankReward);
        // CanClaimRankReward is false for a claimed reward, so earned and claimed can't both be
        // true.
        var earned = items.Count > 0 && PVPSeasonController.CanClaimRankReward(rankReward, PvpRank.ReadToShow(Hub.myPVPRankValues).Letter);
        loadingRing.Active = false;
        // The button also shows, in grey, for a rank not reached yet. Pressing it leads to the
        // refusal that names the reason.
        clainBtn.Active = !claimed && items.Count > 0;
        clainBtn.Face = earned ? "green" : "grey";
        check.Active = claimed;
        alert.Active = earned;
        if (claimed)
            face.Picture = "Kit/cell-done";
        else
            face.Picture = earned ? "Kit/row-maxed" : "Kit/row";
    }

    void ShowRewards(List<BarReward> items)
    {
        const float PictureMargin = 13;
        const float AmountMargin = 2;
        const float SmallAmountHeight = 34;
        rewards.Clear();
        var height = rewards.Place.Height;
        // Dividing by at least two keeps a single reward from taking the whole width. With 400
        // units in landscape, one reward gets min(180, 200) = 180, and three get 133 each.
        var slot = Math.Min(MainCanvas.Wide ? 180 : 220, rewards.Place.Width / Math.Max(RoomySlots, items.Count));
        var side = Math.Min(height - 2 * PictureMargin, slot);
        var large = Lettering.RowName with { Size = MainCanvas.Wide ? 31 : 36 };
        foreach (var (i, (item, quantity)) in items.Index())
        {
            // In landscape the height is 88 and the picture 62. Beside it, the quantity starts at
            // 64. With three or more rewards its box starts at 88 - 34 - 2 = 52, over the
            // picture's lower part, which ends at 75.
            var amount =
                items.Count <= RoomySlots
                    ? Blank("Quantity", large, side + AmountMargin, 0, slot - side - 2 * AmountMargin, height + AmountMargin)
                    : Blank("Quantity", Lettering.Small, 0, height - SmallAmountHeight - AmountMargin, slot, SmallAmountHeight);
            amount.Value = $"x{quantity}";
            var left = items.Count <= RoomySlots ? 0 : (slot - side) / 2;
            rewards.Add(Group(item.name, i * slot, 0, slot, height, Picture(item.imgPath, left, (height - side) / 2, side, side), amount));
        }
    }

    void ClaimRankReward()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (processingClaimReward)
        {
            Hub.Calls.Sound(Sfx.Refused);
            return;
        }
        processingClaimReward = true;
        Manager.PegarRankDoPlayer(Manager.GetUserID, OnRankRead);
    }

    void OnRankRead(string rank)
    {
        // Cleared before anything else, because the retry offered below enters ClaimRankReward
        // again and would be refused while the flag is set.
        processingClaimReward = false;
        if (PvpRank.Read(rank) is not { Score: var score })
        {
            Hub.Calls.Sound(Sfx.Refused);
            OnlineGate.ShowNoAnswer(again: ClaimRankReward);
            return;
        }
        // The other rows watch this value too, so a changed rank recolours them in their next
        // frame. The claim itself is judged by the rank that follows from the score, not by the
        // letter in the answer.
        Hub.myPVPRankValues = PvpRank.OrBeginner(rank);
        if (PVPSeasonController.WhyNotClaimable(rankReward, PvpRank.GetRankByScore(score)) is { } reason)
            Refuse(reason);
        else
            ProcessRewards();
    }

    /// <summary>The list is read before the claim is marked: one that has gone missing meanwhile must not use the claim up.</summary>
    void ProcessRewards()
    {
        var items = PVPSeasonController.RewardsOf(rankReward);
        if (items.Count == 0)
        {
            Hub.Calls.Sound(Sfx.Refused);
            return;
        }
        Hub.Calls.Sound("claim_rubi");
        Hub.ClaimSeasonReward(Hub.DuelSeason, rankReward, items);
        // A claim changes none of the values that OnFrame watches, so the row has to be rebuilt
        // here. Build also makes the check mark visible, which then shrinks from 1.6 times its
        // size to its own.
        Build();
        check.Move(0.2f, t => check.Scale = new(Ease.Between(1.6f, 1, Ease.Back(t))));
    }
}
