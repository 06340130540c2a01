namespace Ferrowick;

/// <summary>A mount or a pair of wings at its present stars.</summary>
public sealed class MountStatsScreenManager : Popup<MountStatsScreenManager>
{
    const float Across = 760,
        Inner = Across - 2 * Margin,
        Line = 84;

    public static void Show(EffectiveItem item)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new MountStatsScreenManager(item));
    }

    MountStatsScreenManager(EffectiveItem item)
        : base("MountStatsScreen", "Misc/" + item.name, Across, item.slotType == ItemType.MOUNT ? 862 : 778)
    {
        var pace = item.GetAttr(Attr.ENEMIES_SPAWN_SPEED);
        Content =
        [
            new Image("Frame", item.rarity.Frame())
            {
                Place = new((Across - 320) / 2, 84, 320, 320),
                Children = [new Image("MountImg", item.imgPathHigh) { Place = Place.Inside(34) }],
            },
            new Image("MountRarity", item.rarity.Studs()) { Place = new((Across - 172) / 2, 416, 172, 36) },
            .. Row(0, "power", "mount_power", $"+{item.GetAttr(Attr.CP)}"),
            .. Row(1, "sword", "chest_damage", $"+{ItemArea.Percent(item, Attr.ATK)}"),
            .. Row(2, "speed", "chest_speed", $"+{ItemArea.Percent(item, Attr.ATK_SPEED)}"),
            .. item.slotType == ItemType.MOUNT
                ? Row(3, "skull", "mount_pace", $"{MathF.Round(pace)} (+{Math.Max(1, (int)pace / 10)})")
                : [],
        ];
    }

    static SceneObject[] Row(int line, string icon, string key, string value) =>
        [
            new Image("Row", "Kit/row")
            {
                Place = new(Margin, 470 + line * Line, Inner, Line - 8),
                Children =
                [
                    new Image("Icon", "Icons/" + icon) { Place = new(20, 11, 50, 50) },
                    new Text("Name", Type.Remark with { Size = 30, Colour = Type.Brown }) { Key = key, Place = new(88, 12, 320, 48) },
                    new Text("Value", Type.RowName with { Size = 34, Align = Align.Right })
                    {
                        Value = value,
                        Place = new(Inner - 250, 12, 226, 48),
                    },
                ],
            },
        ];
}
