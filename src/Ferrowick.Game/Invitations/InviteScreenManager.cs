namespace Ferrowick;

/// <summary>The invitation that is open all year. Its last reward can also be taken as a pack.</summary>
public sealed class InviteScreenManager : InvitationScreen<InviteScreenManager>
{
    const string WingsPack = "golden_wings_pack";
    const float CoinsTop = 60;
    const float CoinSide = 46;

    static readonly GuestTable guestTable = new(
        "Art/guest-table",
        ["Berta", "Bard", "Knitter 2", "Cobbler", "Nella", "Camper", "Guard", "Ale taster", "Otto", "Priest"],
        GuestSize: 168,
        Feet: 298,
        "Kit/bar-fill-green",
        Light: new(0xFF, 0xC8, 0x3D),
        Model: "Gilded guest"
    );

    readonly Image goldenWingIaps;

    public static void Show()
    {
        if (!Hub.rebirthing)
            Open(new InviteScreenManager());
    }

    InviteScreenManager()
        : base("InviteScreenManager", "invite_title", InviteEvent.AllYear, guestTable)
    {
        var coins = Pack.Find(WingsPack)!.Holds(Hub.FirstBuy(WingsPack), MyIAPManager.IsHalloween).First(good => good.name == "gold");
        var take = IconButton.Take(WingsPack, size: 29);
        take.Place = new(290, 20, 162, 86);
        goldenWingIaps = foot.Add(
            new Image("Pack", "Kit/row-maxed")
            {
                Place = new(0, 0, 470, FootHeight),
                Children =
                [
                    new Text("Title", Lettering.Heading with { Size = 27 }) { Key = "invite_pack", Place = new(24, 14, 260, 38) },
                    new Image("Wings", "Images/UI/Wings/golden_wings") { Place = new(22, 34, 96, 96) },
                    new Image("Coin", "Icons/coin") { Place = new(130, CoinsTop, CoinSide, CoinSide) },
                    new Text("Coins", Lettering.Value with { Size = 31 })
                    {
                        Value = $"+{coins.Number}",
                        Place = new(182, CoinsTop, 96, CoinSide),
                    },
                    take,
                ],
            }
        );
    }

    public override void UpdateLayout()
    {
        base.UpdateLayout();
        CheckIfHasGoldenWing();
    }

    /// <summary>
    /// Hides the pack once the wings are owned. A player who has taken the pack has finished the event and gets no tier's coins.
    /// </summary>
    public void CheckIfHasGoldenWing()
    {
        var owned = Hub.buyedWings.Contains(InviteEvent.GoldenWings);
        goldenWingIaps.Active = !owned;
        inviteButton.Place = Place.At(owned ? 0.5f : 1, 0, InviteWidth, FootHeight);

        var invitation = InviteEvent.AllYear;
        if (!owned || !Hub.HasTaken(WingsPack) || invitation.Tiers.All(tier => tier.IsClaimed()))
            return;
        foreach (var tier in invitation.Tiers)
            tier.MarkClaimed();
        FirebaseManager.instance!.NormalEventInvitedFriends = Math.Max(invitation.Count(), invitation.Seats);
    }
}
