namespace Ferrowick;

/// <summary>A mount or a pair of wings at its present stars, with the player's own fighter beside it or between them.</summary>
public sealed class MountStatsScreenManager : Popup<MountStatsScreenManager>
{
    const float BoardWidth = 1020;
    const float Inner = BoardWidth - 2 * Margin;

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

    const float FactHeight = 72;
    const float GapBetweenFacts = 8;
    const float ValueWidth = 124;

    // The line of the values that nobody knows: a sentence, and an icon for each of them.
    const float UnknownSide = 44;
    const float UnknownStep = 52;
    const float UnknownMark = 70;

    /// <summary>No mount and no wings have a value for these. Pets do, so names and icons are those of the pets and of the duel.</summary>
    static readonly (string Icon, string Key)[] unknown =
    [
        ("heart", "PetEffect/HP"),
        ("status-mend", "PetEffect/HP_REGEN"),
        ("status-guard", "PetEffect/DEFENSE_CHANCE"),
        ("status-slip", "PetEffect/FLEE_CHANCE"),
        ("arrows", "PetEffect/COUNTER_ATTACK_CHANCE"),
        ("broken-sword", "mount_counter_resistance"),
        ("status-bleed", "PetEffect/SANGRAMENTO_CHANCE"),
        ("status-umbrella", "PetEffect/ESTANCAMENTO_CHANCE"),
    ];

    public static void Show(EffectiveItem item)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new MountStatsScreenManager(item));
    }

    MountStatsScreenManager(EffectiveItem item)
        : base("MountStatsScreen", "Misc/" + item.name, BoardWidth)
    {
        // In landscape the shop's sign would stick out behind the ribbon.
        Hides = ShopScreenManager.instance;
        List<(string Icon, string Key, string Value)> facts =
        [
            ("power", "mount_power", $"+{item.ShownAttr(Attr.CP)}"),
            ("sword", "chest_damage", $"+{ItemArea.Percent(item, Attr.ATK)}"),
            ("speed", "chest_speed", $"+{ItemArea.Percent(item, Attr.ATK_SPEED)}"),
        ];
        if (item.slotType == ItemType.MOUNT)
            facts.Add(("skull", "mount_pace", ItemArea.Pace(item)));
        below = 82;
        Put(View(item), ViewHeight, gap: 24);
        // Wings have a fact less, so the first one takes a whole line.
        var alone = facts.Count % 2;
        if (alone > 0)
            Put(Fact(facts[0]), FactHeight, GapBetweenFacts);
        foreach (var pair in facts.Skip(alone).Chunk(2))
            Put(
                new Row("Facts")
                {
                    Shares = true,
                    Gap = 16,
                    Children = [.. pair.Select(Fact)],
                },
                FactHeight,
                GapBetweenFacts
            );
        Put(Unmeasured(), FactHeight, GapBetweenFacts);
        if (item.slotType == ItemType.MOUNT && item.IsUnlocked() && !item.Has)
            Put(Price(item.goldPrice), FactHeight, GapBetweenFacts);
        EndParchment(58 - GapBetweenFacts);
    }

    static FramedScene View(EffectiveItem item)
    {
        var isMount = item.slotType == ItemType.MOUNT;
        var scenery = new Scenery(Hub.Worn(CustomItemType.BACKGROUNDS).words)
        {
            Place = Place.Inside(left: 0, top: 0, right: 0, bottom: -HiddenKerb),
        };
        var view = new FramedScene("View", [scenery, .. isMount ? BesideMount(item) : BetweenWings(item)]);
        view.Add(new Image("MountRarity", item.rarity.Badge()) { Place = Place.At(1, 1, BadgeSide, BadgeSide, 18, 18) });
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

    /// <summary>It is red while the player has too few coins, as on every button with a price.</summary>
    static Image Price(int coins)
    {
        var price = Fact(("coin", "mount_price", MainBehaviour.InFull(coins)));
        if (Hub.gold < coins)
            price.Below<Text>().Last().Colour = Lettering.TooDear;
        return price;
    }

    /// <summary>Eight values are unknown, which is one mystery and takes one line. A press on an icon says which value it stands for.</summary>
    static Image Unmeasured()
    {
        var icons = unknown.Length * UnknownStep;
        return new("Unmeasured", "Kit/row")
        {
            Children =
            [
                new Text("Name", Lettering.Remark with { Size = 27, Colour = Lettering.Brown })
                {
                    Key = "mount_unmeasured",
                    Place = Across.Between(left: 24, right: icons + UnknownMark, y: 10, height: 48),
                },
                .. unknown.Select(
                    (value, i) =>
                        new Button(value.Icon, "Icons/" + value.Icon)
                        {
                            Place = Place.At(1, 0, UnknownSide, UnknownSide, (i + 1) * UnknownStep - icons - UnknownMark, 12),
                            Reach = (UnknownStep - UnknownSide) / 2,
                            Clicked = () => Tell(value.Key),
                        }
                ),
                new Text("Value", Lettering.RowName with { Size = 30, Align = Align.Right })
                {
                    Value = "??",
                    Place = Place.At(1, 0, UnknownMark, 48, -18, 10),
                },
            ],
        };
    }

    static void Tell(string value)
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Warning(value);
    }

    static Image Fact((string Icon, string Key, string Value) fact) =>
        new(fact.Key, "Kit/row")
        {
            Children =
            [
                new Image("Icon", "Icons/" + fact.Icon) { Place = new(16, 11, 46, 46) },
                new Text("Name", Lettering.Remark with { Size = 27, Colour = Lettering.Brown })
                {
                    Key = fact.Key,
                    Place = Across.Between(left: 72, right: 18 + ValueWidth, y: 10, height: 48),
                },
                new Text("Value", Lettering.RowName with { Size = 30, Align = Align.Right })
                {
                    Value = fact.Value,
                    Place = Place.At(1, 0, ValueWidth, 48, -18, 10),
                },
            ],
        };
}
