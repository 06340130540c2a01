namespace Ferrowick;

/// <summary>The Halloween invitation, a pumpkin supper. Its button shows while the operators have that season switched on.</summary>
public sealed class HalloweenScreenManager : InvitationScreen<HalloweenScreenManager>
{
    static readonly GuestTable feastTable = new(
        "Art/feast-table",
        ["Skeleton camper", "Lamp Witch", "Ghost dwarf", "Feast guest", "Night Shift Cat", "Evening Ghost", "Night Goat"],
        GuestSize: 200,
        Feet: 306,
        "Kit/bar-fill-gold",
        Light: new(0x8E, 0x55, 0xC9),
        Model: "Feast prize"
    );

    public static void Show()
    {
        if (!Hub.rebirthing)
            Open(new HalloweenScreenManager());
    }

    HalloweenScreenManager()
        : base("HalloweenScreenManager", "invite_feast_title", InviteEvent.Halloween, feastTable) =>
        Content = [
            new Image("Hourglass", "Icons/hourglass") { Place = new(Margin + 4, FootTop + 26, 72, 72) },
            new Text("EventTime", Type.Heading) { Key = "invite_feast_time", Place = new(Margin + 86, FootTop + 20, 380, 44) },
            new Text("Note", Type.Remark) { Key = "invite_feast_time_note", Place = new(Margin + 86, FootTop + 64, 380, 38) },
        ];
}
