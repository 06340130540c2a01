namespace Ferrowick;

/// <summary>A mount or a pair of wings at its present stars.</summary>
public sealed class MountStatsScreenManager : Popup<MountStatsScreenManager>
{
    const float Across = 1020,
        Down = 920,
        Portrait = 280,
        FirstRow = 392,
        RowStep = 80,
        ColumnGap = 16,
        RowWidth = (Across - 2 * Margin - ColumnGap) / 2;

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
                Place = new((Across - Portrait) / 2, 84, Portrait, Portrait),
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
            Place = new(Margin + cell % 2 * (RowWidth + ColumnGap), FirstRow + cell / 2 * RowStep, RowWidth, RowStep - 8),
            Children =
            [
                new Image("Icon", "Icons/" + icon) { Place = new(16, 11, 46, 46) },
                new Text("Name", Type.Remark with { Size = 27, Colour = colour }) { Key = key, Place = new(72, 10, 226, 48) },
                new Text("Value", Type.RowName with { Size = 30, Align = Align.Right, Colour = colour })
                {
                    Value = value,
                    Place = new(RowWidth - 142, 10, 124, 48),
                },
            ],
        };
}
