namespace Ferrowick;

/// <summary>A mount or a pair of wings at its present stars.</summary>
public sealed class MountStatsScreenManager : Popup<MountStatsScreenManager>
{
    const float Across = 1020;
    const float Down = 800;
    const float PictureSide = 280;
    const int Columns = 2;
    const float ColumnGap = 16;
    const float FirstRow = 392;
    const float RowWidth = (Across - 2 * Margin - ColumnGap) / Columns;
    const float RowHeight = 72;
    const float RowStep = 80;
    const float UnknownTop = FirstRow + 2 * RowStep + 18;
    const float UnknownHeight = 166;
    const float UnknownWordsHeight = 48;
    const float TextTop = 10;
    const float TextHeight = 48;
    const float ValueWidth = 124;
    const float ValueRight = 18;

    /// <summary>The icons of the attributes that no mount or wing has a value for. They share one quiet line, below a sentence that says so.</summary>
    static readonly string[] Unknown = ["heart", "bandage", "shield", "arrows", "crossed-fists", "broken-sword", "cleaver", "jacket"];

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
            .. known.Select((line, i) => Row(i, line.Icon, line.Key, line.Value, Lettering.Brown)),
            new Image("Unknown", "Kit/panel-inset")
            {
                Place = new(Margin, UnknownTop, Across - 2 * Margin, UnknownHeight),
                Children =
                [
                    new Text("Unmeasured", Lettering.Remark with { Size = 28, Align = Align.Centre, Colour = Lettering.Brown })
                    {
                        Key = "mount_unmeasured",
                        Place = Place.At(0.5f, 0, Across - 4 * Margin, UnknownWordsHeight, 0, 12),
                    },
                    .. Unknown.Select(UnknownCell),
                ],
            },
        ];
    }

    static SceneObject UnknownCell(string icon, int index)
    {
        const float Width = (Across - 2 * Margin) / 8;
        const float IconSide = 46;
        return new(icon)
        {
            Place = new(index * Width, 12 + UnknownWordsHeight, Width, UnknownHeight - UnknownWordsHeight - 24),
            Children =
            [
                new Image("Icon", "Icons/" + icon)
                {
                    Place = Place.At(0.5f, 0, IconSide, IconSide),
                    Grey = true,
                    Opacity = 0.5f,
                },
                new Text("Value", Lettering.Remark with { Align = Align.Centre, Colour = Lettering.Brown })
                {
                    Value = "??",
                    Place = Place.At(0.5f, 1, Width, 34),
                },
            ],
        };
    }

    /// <summary>The rows fill two columns, line by line.</summary>
    static Image Row(int cell, string icon, string key, string value, SkiaSharp.SKColor colour) =>
        new(key, "Kit/row")
        {
            Place = new(Margin + cell % Columns * (RowWidth + ColumnGap), FirstRow + cell / Columns * RowStep, RowWidth, RowHeight),
            Children =
            [
                new Image("Icon", "Icons/" + icon) { Place = new(16, 11, 46, 46) },
                new Text("Name", Lettering.Remark with { Size = 27, Colour = colour })
                {
                    Key = key,
                    Place = new(72, TextTop, 226, TextHeight),
                },
                new Text("Value", Lettering.RowName with { Size = 30, Align = Align.Right, Colour = colour })
                {
                    Value = value,
                    Place = new(RowWidth - ValueRight - ValueWidth, TextTop, ValueWidth, TextHeight),
                },
            ],
        };
}
