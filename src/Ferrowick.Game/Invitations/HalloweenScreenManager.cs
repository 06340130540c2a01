/*
 * Supplies the Halloween look and texts to InvitationScreen, which builds the table, guests,
 * rewards and invite button. Show opens it, and the constructor then adds an hourglass and two
 * lines of text to the foot that the base constructor has already made.
 */
namespace Ferrowick;

/// <summary>The Halloween invitation, a pumpkin supper. Its button shows while the operators have that season switched on.</summary>
public sealed class HalloweenScreenManager : InvitationScreen<HalloweenScreenManager>
{
    const float NoteLeft = 86;
    const float NoteWidth = 380;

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
        // During a rebirth the call does nothing, and the caller is not told.
        if (!Hub.rebirthing)
            Open(new HalloweenScreenManager());
    }

    HalloweenScreenManager()
        : base("HalloweenScreenManager", "invite_feast_title", InviteEvent.Halloween, feastTable)
    {
        foot.Add(new Image("Hourglass", "Icons/hourglass") { Place = new(4, 26, 72, 72) });
        // Both texts end at 86 + 380 = 466, within the 900 - 416 = 484 that the invite button
        // leaves free.
        foot.Add(new Text("EventTime", Lettering.Heading) { Key = "invite_feast_time", Place = new(NoteLeft, 20, NoteWidth, 44) });
        foot.Add(new Text("Note", Lettering.Remark) { Key = "invite_feast_time_note", Place = new(NoteLeft, 64, NoteWidth, 38) });
    }
}
