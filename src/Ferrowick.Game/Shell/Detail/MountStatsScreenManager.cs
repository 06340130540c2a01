namespace Ferrowick;

/// <summary>A mount or a pair of wings at its present stars, with the player's own fighter beside it or between them.</summary>
public sealed class MountStatsScreenManager : Popup<MountStatsScreenManager>
{
    const float Across = 1020;
    const float Down = 862;
    const float Inner = Across - 2 * Margin;
    const int Columns = 2;
    const float ColumnGap = 16;

    const float ViewTop = 82;
    const float ViewHeight = 466;

    // What stands in the view counts from its window.
    const float ViewWidth = Inner - 2 * FramedScene.Frame;
    const float Ground = ViewHeight - 2 * FramedScene.Frame - 20;

    /// <summary>The lower edge of the scenery has a kerb, which the view cuts off.</summary>
    const float HiddenKerb = 30;
    const float FighterSize = 424;

    // The player stands left of his mount, which is the larger one. Both places are shares of the picture's width.
    const float OwnerSize = 352;
    const float OwnerAcross = 0.23f;
    const float MountAcross = 0.63f;
    const float BadgeSide = 104;

    // The price stands in the sky, above the player.
    const float PriceInset = 28;
    const float PriceWidth = 246;
    const float PriceHeight = 74;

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
        // In landscape the shop's sign would stick out behind the ribbon.
        Hides = ShopScreenManager.instance;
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

    static FramedScene View(EffectiveItem item)
    {
        var isMount = item.slotType == ItemType.MOUNT;
        var scenery = new Scenery(Hub.Worn(CustomItemType.BACKGROUNDS).words)
        {
            Place = Place.Inside(left: 0, top: 0, right: 0, bottom: -HiddenKerb),
        };
        var view = new FramedScene("View", [scenery, .. isMount ? BesideMount(item) : BetweenWings(item)])
        {
            Place = new(Margin, ViewTop, Inner, ViewHeight),
        };
        view.Add(new Image("MountRarity", item.rarity.Badge()) { Place = Place.At(1, 1, BadgeSide, BadgeSide, 18, 18) });
        if (isMount && item.IsUnlocked() && !item.Has)
            view.Add(Price(item.goldPrice));
        return view;
    }

    /// <summary>Nobody sits on the mount, so that its saddle and its wings can be seen.</summary>
    static Figure[] BesideMount(EffectiveItem mount) =>
        [
            FramedScene.Person(LookTables.mounts[mount.name], MountAcross * ViewWidth, Ground, FighterSize),
            FramedScene.Person(Hub.OwnRecipeOnFoot, OwnerAcross * ViewWidth, Ground, OwnerSize),
        ];

    static Figure[] BetweenWings(EffectiveItem wings)
    {
        var dressed = Hub.OwnLook with { mount = "", wing = Array.FindIndex(LookTables.wings, wing => wing.wingTag == wings.name) };

        // A weapon would hide one of the wings.
        var fighter = Cast.Composer.Without(dressed.Recipe(), "weapon");
        return [FramedScene.Person(fighter, ViewWidth / 2, Ground, FighterSize)];
    }

    static Chip Price(int coins) =>
        new(
            "Price",
            "Icons/coin",
            new Text("Coins", Lettering.Chip with { Size = 42 }) { Value = MainBehaviour.InFull(coins) },
            PriceHeight
        )
        {
            Place = new(PriceInset, PriceInset, PriceWidth, PriceHeight),
        };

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
