namespace Ferrowick;

/// <summary>A reward for so many friends. It pays once in a save.</summary>
/// <param name="Key">the text key of its name; with "_note" appended, that of its description</param>
public sealed record InviteTier(int Friends, string Icon, string Key, Func<bool> IsClaimed, Action MarkClaimed)
{
    public int Coins { get; init; }

    /// <summary>What a tier without coins gives.</summary>
    public Action? Prize { get; init; }
}

/// <summary>One of the two occasions to invite friends. Each has a counter in the cloud and three rewards.</summary>
/// <param name="Code">names it in a link</param>
/// <param name="Season">names it in the cloud</param>
/// <param name="ShareKeys">how the text keys of the message that goes with the link begin</param>
public sealed record InviteEvent(string Code, string Season, string ShareKeys, Func<int> Count, InviteTier[] Tiers)
{
    public const string GoldenWings = "golden_wings";

    public static readonly InviteEvent Halloween = new(
        "HALLOWEEN",
        "Halloween",
        "invite_share",
        () => Manager.HalloweenEventInvitedFriends,
        [
            FewCoins(2, () => Manager.HalloweenEventInvitedFriendsReward1, () => Manager.HalloweenEventInvitedFriendsReward1 = true),
            ManyCoins(5, () => Manager.HalloweenEventInvitedFriendsReward2, () => Manager.HalloweenEventInvitedFriendsReward2 = true),
            new(
                7,
                "Images/UI/Wings/skeleton_wings",
                "invite_costume",
                () => Manager.HalloweenEventInvitedFriendsReward3,
                () => Manager.HalloweenEventInvitedFriendsReward3 = true
            )
            {
                Prize = GiveCostume,
            },
        ]
    );

    public static readonly InviteEvent AllYear = new(
        "MAILBOX",
        "NonSeason",
        "invite_normal_share",
        () => Manager.NormalEventInvitedFriends,
        [
            FewCoins(2, () => Manager.NormalEventInvitedFriendsReward1, () => Manager.NormalEventInvitedFriendsReward1 = true),
            ManyCoins(7, () => Manager.NormalEventInvitedFriendsReward2, () => Manager.NormalEventInvitedFriendsReward2 = true),
            new(
                10,
                "Images/UI/Wings/golden_wings",
                "invite_wings",
                () => Manager.NormalEventInvitedFriendsReward3,
                () => Manager.NormalEventInvitedFriendsReward3 = true
            )
            {
                Prize = GiveGoldenWings,
            },
        ]
    );

    static FirebaseManager Manager => FirebaseManager.instance!;

    /// <summary>The friends that the last reward asks for.</summary>
    public int Seats => Tiers[^1].Friends;

    /// <summary>The count as the screen shows it: never more than <see cref="Seats"/>.</summary>
    public int Friends => Math.Clamp(Count(), 0, Seats);

    public bool HasRewardWaiting => Array.Exists(Tiers, CanClaim);

    public static InviteEvent? Named(string code) => Array.Find([Halloween, AllYear], invitation => invitation.Code == code);

    public bool CanClaim(InviteTier tier) => Friends >= tier.Friends && !tier.IsClaimed();

    public string CounterOf(string inviter) => $"000-SeasonEvents/{Season}/InviteFriendsEvent/{inviter}";

    static InviteTier FewCoins(int friends, Func<bool> isClaimed, Action markClaimed) =>
        new(friends, "Icons/coins", "invite_few_coins", isClaimed, markClaimed) { Coins = 250 };

    static InviteTier ManyCoins(int friends, Func<bool> isClaimed, Action markClaimed) =>
        new(friends, "Icons/coins-chest", "invite_many_coins", isClaimed, markClaimed) { Coins = 500 };

    static void GiveCostume()
    {
        const string hornedHair = "Hair_25";
        Hub.WearNewWing("skeleton_wings");
        if (!Hub.BuyedHairs.Contains(hornedHair))
            Hub.BuyedHairs.Add(hornedHair);
        Hub.alreadyChooseName = false;
        Hub.Calls.Won("Images/UI/Halloween/hairwing", "new_wing_and_hair", "invite_costume");
    }

    static void GiveGoldenWings()
    {
        Hub.WearNewWing(GoldenWings);
        Hub.Calls.Won("Images/UI/Wings/golden_wings", "new_wing", $"Misc/{GoldenWings}");
    }
}
