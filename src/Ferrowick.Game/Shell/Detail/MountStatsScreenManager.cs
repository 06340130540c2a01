namespace Ferrowick;

/// <summary>A mount or a pair of wings at its present stars, with the player's own fighter on its back or between them.</summary>
public sealed class MountStatsScreenManager : Popup<MountStatsScreenManager>
{
    const float Across = 1020;
    const float Down = 862;
    const float Inner = Across - 2 * Margin;
    const int Columns = 2;
    const float ColumnGap = 16;

    const float ViewTop = 82;
    const float ViewHeight = 466;

    /// <summary>The lower edge of the scenery has a kerb, which the view cuts off.</summary>
    const float HiddenKerb = 30;
    const float FighterSize = 424;
    const float FeetLift = 20;
    const float BadgeSide = 104;

    const float FirstRow = ViewTop + ViewHeight + 24;
    const float RowWidth = (Inner - ColumnGap) / Columns;
    const float RowHeight = 72;
    const float RowStep = 80;
    const float ValueWidth = 124;

    public static void Show(EffectiveItem item)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new MountStatsScreenManager(item));
    }

    MountStatsScreenManager(EffectiveItem item)
        : base("MountStatsScreen", "Misc/" + item.name, Across, Down)
    {
        List<(string Icon, string Key, string Value)> facts =
        [
            ("power", "mount_power", $"+{item.GetAttr(Attr.CP)}"),
            ("sword", "chest_damage", $"+{ItemArea.Percent(item, Attr.ATK)}"),
            ("speed", "chest_speed", $"+{ItemArea.Percent(item, Attr.ATK_SPEED)}"),
        ];
        if (item.slotType == ItemType.MOUNT)
            facts.Add(("skull", "mount_pace", ItemArea.Pace(item)));
        // Wings have a fact less, so the first one takes a whole line.
        var firstCell = facts.Count % Columns;
        Content =
        [
            View(item),
            .. facts.Select((fact, i) => Row(i == 0 ? 0 : i + firstCell, fact, isWhole: i == 0 && firstCell > 0)),
            // Nothing is known of its life, its defense and six more. That is one mystery, not eight.
            Row(facts.Count + firstCell, ("stranger", "mount_unmeasured", "??"), isWhole: true),
        ];
    }

    static SceneObject View(EffectiveItem item)
    {
        var dressed =
            item.slotType == ItemType.MOUNT
                ? Hub.OwnLook with
                {
                    mount = item.name,
                }
                : Hub.OwnLook with
                {
                    mount = "",
                    wing = Array.FindIndex(LookTables.wings, wing => wing.wingTag == item.name),
                };

        // A weapon would hide the head of the mount.
        var fighter = Cast.Composer.Without(dressed.Recipe(), "weapon");
        const float Rim = FramedScene.Frame;
        const float Feet = ViewHeight - 2 * Rim - FeetLift;

        // On a high mount he is drawn smaller, so that his head stays in the picture.
        var tallest = Feet * Composer.CanvasUnits / Cast.Composer.Frame(fighter, Crop.Item).Height;
        return new("View")
        {
            Place = new(Margin, ViewTop, Inner, ViewHeight),
            Children =
            [
                new SceneObject("Window")
                {
                    Place = Place.Inside(Rim),
                    Clips = true,
                    Children =
                    [
                        new Scenery(Hub.Worn(CustomItemType.BACKGROUNDS).words)
                        {
                            Place = Place.Inside(left: 0, top: 0, right: 0, bottom: -HiddenKerb),
                        },
                        FramedScene.Person(fighter, Inner / 2 - Rim, Feet, Math.Min(FighterSize, tallest)),
                    ],
                },
                new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
                new Image("MountRarity", item.rarity.Badge()) { Place = Place.At(1, 1, BadgeSide, BadgeSide, 18, 18) },
            ],
        };
    }

    /// <param name="cell">its place in two columns, line by line</param>
    static Image Row(int cell, (string Icon, string Key, string Value) fact, bool isWhole)
    {
        var width = isWhole ? Inner : RowWidth;
        return new(fact.Key, "Kit/row")
        {
            Place = new(Margin + cell % Columns * (RowWidth + ColumnGap), FirstRow + cell / Columns * RowStep, width, RowHeight),
            Children =
            [
                new Image("Icon", "Icons/" + fact.Icon) { Place = new(16, 11, 46, 46) },
                new Text("Name", Lettering.Remark with { Size = 27, Colour = Lettering.Brown })
                {
                    Key = fact.Key,
                    Place = new(72, 10, width - 90 - ValueWidth, 48),
                },
                new Text("Value", Lettering.RowName with { Size = 30, Align = Align.Right })
                {
                    Value = fact.Value,
                    Place = new(width - 18 - ValueWidth, 10, ValueWidth, 48),
                },
            ],
        };
    }
}
