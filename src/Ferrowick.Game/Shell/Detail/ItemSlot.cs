namespace Ferrowick;

/// <summary>
/// A mount or a pair of wings in the frame of its rarity, or the place of one that the player has not got yet.
/// The slot without an item stands for none. A press puts it on.
/// </summary>
public sealed class ItemSlot : Button
{
    const float Rim = 12;
    const float PictureLift = 2;
    const float LabelHeight = 34;
    const float StarsLeft = 10;
    const float StarSize = 32;
    const float StarStep = 26;
    const float LockSide = 36;
    const float LockMargin = 8;
    const float AlertOverlap = 26;

    readonly EffectiveItem? reference;
    readonly ItemType kind;
    readonly Image[] mountStars;
    readonly Image alert,
        selected;

    public ItemSlot(EffectiveItem? item, ItemType kind, float width, float height)
        : base(item?.name ?? "none")
    {
        reference = item;
        this.kind = kind;
        Travel = 4;
        Picture =
            item == null ? "Kit/cell"
            : Owned ? item.rarity.Frame()
            : "Kit/cell-locked";
        var pictureHeight = item == null ? height - LabelHeight : height;
        var size = Math.Min(width, pictureHeight) - 2 * Rim;
        Children =
        [
            new Image("ItemImg", item?.Picture ?? PictureOfNone(kind))
            {
                Place = new((width - size) / 2, (pictureHeight - size) / 2 - PictureLift, size, size),
                Grey = !Owned,
                Opacity = Owned ? 1 : 0.45f,
            },
            new Text("Name", Lettering.Step with { Size = 24 })
            {
                Key = kind == ItemType.MOUNT ? "Misc/on_foot" : "Misc/no_wings",
                Active = item == null,
                Place = new(Rim, height - LabelHeight - Rim, width - 2 * Rim, LabelHeight),
            },
            .. mountStars = [.. Enumerable.Range(0, Hero.MostStars).Select(Star)],
            new Image("Lock", "Kit/lock") { Place = new(width - LockMargin - LockSide, LockMargin, LockSide, LockSide), Active = !Owned },
            selected = new Image("Selected", "Kit/select")
            {
                Place = Place.Inside(-8),
                Children = [new Image("Check", "Icons/check") { Place = Place.At(1, 1, 46, 46, 2, 2) }],
            },
            alert = new Dot { Place = new(width - AlertOverlap, -8, 34, 34) },
        ];
    }

    /// <summary>A boot for walking, a plain jacket for a back without wings.</summary>
    public static string PictureOfNone(ItemType kind) => kind == ItemType.MOUNT ? "Icons/speed" : "Icons/jacket";

    static Image Star(int index) => new($"Star{index}", "Icons/star") { Place = new(StarsLeft + index * StarStep, -6, StarSize, StarSize) };

    bool Owned => reference is null or { Has: true };

    public void UpdateLayout(EffectiveItem? current)
    {
        selected.Active = current == reference;
        alert.Active = Owned && reference?.CanEvolve() == true;
        for (var i = 0; i < mountStars.Length; i++)
            mountStars[i].Active = Owned && reference?.Stars > i;
    }

    /// <summary>Puts the item on. For one that the player does not own it shows a toast and returns false.</summary>
    public bool Select()
    {
        if (!Owned)
        {
            Hub.Calls.Warning(kind == ItemType.MOUNT ? "dont_has_mount" : "dont_has_wing");
            return false;
        }
        var name = reference?.name ?? "";
        if (kind == ItemType.MOUNT)
            Hub.MountId = name;
        else
            Hub.WingId = name;
        return true;
    }
}
