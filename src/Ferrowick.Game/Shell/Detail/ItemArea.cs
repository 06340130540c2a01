namespace Ferrowick;

/// <summary>
/// The tab of the mounts or of the wings: a grid of all of them, and below it the one in use with its stars and fragments.
/// </summary>
public sealed class ItemArea : SceneObject
{
    const float Gap = 12;
    const float SheetHeight = 306;

    public readonly ItemSheet sheet;
    readonly ItemType kind;
    readonly ItemSlot[] slots;

    /// <param name="put">called when the player has put on another item</param>
    public ItemArea(ItemType kind, float width, float height, Action put, Action evolve)
        : base($"{kind}")
    {
        this.kind = kind;
        var all = MainBehaviour.EffectiveItemsSorted.Where(item => item.slotType == kind).OrderBy(item => !item.Has).ToList();
        var columns = kind == ItemType.WING ? 4 : 5;

        // One more cell stands for wearing none.
        var cell = DetailPage.CellSize(new(width, height), SheetHeight, all.Count + 1, columns, Gap);
        Place = new(0, 0, width, height);

        var count = DetailPage.Count();
        count.Value = Translate(kind == ItemType.MOUNT ? "mounts_count" : "wings_count", all.Count(item => item.Has), all.Count);
        slots = [.. all.Prepend(null).Select(item => new ItemSlot(item, kind, cell.X, cell.Y))];
        foreach (var slot in slots)
            slot.Clicked = () =>
            {
                Hub.Calls.Sound(Sfx.Press);
                if (StatsScreen.instance is { Busy: false } && slot.Select())
                    put();
            };
        Children =
        [
            count,
            DetailPage.Note(kind == ItemType.MOUNT ? "mounts_note" : "wings_note", width),
            DetailPage.Cells(slots, columns, cell, Gap),
            sheet = new ItemSheet(kind, width, () => MountStatsScreenManager.Show(Item!), evolve)
            {
                Place = new(0, height - SheetHeight, width, SheetHeight),
            },
        ];
    }

    /// <summary>The one in use.</summary>
    public EffectiveItem? Item => MainBehaviour.effectiveItems.GetValueOrDefault(kind == ItemType.MOUNT ? Hub.MountId : Hub.WingId);

    public void Write()
    {
        var item = Item;
        foreach (var slot in slots)
            slot.UpdateLayout(item);
        sheet.Write(item);
    }

    public static string Percent(EffectiveItem item, Attr attr) => $"{item.ShownAttr(attr) * 100:0.##}%";

    /// <summary>How much sooner a mount makes enemies appear, and how many more of them it brings together: "22 (+2)".</summary>
    public static string Pace(EffectiveItem mount)
    {
        var speed = (int)mount.ShownAttr(Attr.ENEMIES_SPAWN_SPEED);
        return $"{speed} (+{Math.Max(1, speed / BattleBehaviour.SpeedPerEnemy)})";
    }
}
