namespace Ferrowick;

/// <summary>A mount or a pair of wings at its present stars.</summary>
public sealed class MountStatsScreenManager : Popup<MountStatsScreenManager>
{
    const float Across = 1020;
    const float Down = 920;
    const float PictureSide = 280;
    const int Columns = 2;
    const float ColumnGap = 16;
    const float FirstRow = 392;
    const float RowWidth = (Across - 2 * Margin - ColumnGap) / Columns;
    const float RowHeight = 72;
    const float RowStep = 80;
    const float TextTop = 10;
    const float TextHeight = 48;
    const float ValueWidth = 124;
    const float ValueRight = 18;

    /// <summary>Attributes that no mount or wing has a value for. They read "??".</summary>
    static readonly (string Icon, string Key)[] Unknown =
    [
        ("heart", "mount_life"),
        ("bandage", "mount_regeneration"),
        ("shield", "mount_defense"),
        ("arrows", "mount_dodge"),
        ("crossed-fists", "mount_counter"),
        ("broken-sword", "mount_counter_resistance"),
        ("cleaver", "mount_bleeding"),
        ("jacket", "mount_bleeding_resistance"),
    ];

    public static void Show(EffectiveItem item)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new MountStatsScreenManager(item));
    }

    MountStatsScreenManager(EffectiveItem item)
        : base("MountStatsScreen", "Misc/" + item.name, Across, Down)
    {
        List<(string Icon, string Key, string Value)> known =
        [
            ("power", "mount_power", $"+{item.GetAttr(Attr.CP)}"),
            ("sword", "chest_damage", $"+{ItemArea.Percent(item, Attr.ATK)}"),
            ("speed", "chest_speed", $"+{ItemArea.Percent(item, Attr.ATK_SPEED)}"),
        ];
        if (item.slotType == ItemType.MOUNT)
            known.Add(("skull", "mount_pace", ItemArea.Pace(item)));
        const int knownCells = 4;
        Content =
        [
            new Image("Frame", item.rarity.Frame())
            {
                Place = new((Across - PictureSide) / 2, 84, PictureSide, PictureSide),
                Children =
                [
                    new Image("MountImg", item.imgPathHigh) { Place = Place.Inside(30) },
                    new Image("MountRarity", item.rarity.Badge()) { Place = Place.At(1, 1, 92, 92, 30, 14) },
                ],
            },
            .. known.Select((line, i) => Row(i, line.Icon, line.Key, line.Value, Type.Brown)),
            .. Unknown.Select((line, i) => Row(knownCells + i, line.Icon, line.Key, "??", Type.Note)),
        ];
    }

    /// <summary>The rows fill two columns, line by line.</summary>
    static Image Row(int cell, string icon, string key, string value, SkiaSharp.SKColor colour) =>
        new(key, "Kit/row")
        {
            Place = new(Margin + cell % Columns * (RowWidth + ColumnGap), FirstRow + cell / Columns * RowStep, RowWidth, RowHeight),
            Children =
            [
                new Image("Icon", "Icons/" + icon) { Place = new(16, 11, 46, 46) },
                new Text("Name", Type.Remark with { Size = 27, Colour = colour }) { Key = key, Place = new(72, TextTop, 226, TextHeight) },
                new Text("Value", Type.RowName with { Size = 30, Align = Align.Right, Colour = colour })
                {
                    Value = value,
                    Place = new(RowWidth - ValueRight - ValueWidth, TextTop, ValueWidth, TextHeight),
                },
            ],
        };
}
