namespace Ferrowick;

/// <summary>The picture and the numbers at the left, the upgrades at the right; standing, one below the other.</summary>
public sealed partial class StatsScreen
{
    const float Tab = 96, Edge = 44, Gap = 16;

    static float Across => Wide ? 1620 : 1040;
    static float Down => Wide ? 916 : 1700;
    static float Left => Wide ? 640 : Across - 2 * Edge;                        // width of the left column, or of all
    static float RightAt => Wide ? Edge + Left + Edge : Edge;
    static float Right => Across - RightAt - Edge;

    readonly Text nameText, levelText, descText, needText, countText, chosenName, chosenEffect, chosenNote, fragmentText;
    readonly Text[] facts;
    readonly Image[] stars;
    readonly Image portrait, alert;
    readonly LevelBar bar;
    readonly Slider fragments;
    readonly PushButton evolveButton;
    readonly UpgradeCell[] cells;
    readonly UpgradeIcon chosenIcon;
    readonly SceneObject rightSide;

    StatsScreen(Building? building, Hero? hero) : base("StatsScreen", new SceneObject("BaseScreen") { Place = Place.At(0.5f, 0.5f, Across, Down + Tab, 0, Wide ? 0 : 22), Catches = true, FadesWhole = true })
    {
        (this.building, this.hero) = (building, hero);
        board.Add(new Image("Panel", "Kit/panel-tabbed") { Place = new(0, Tab, Across, Down) });
        board.Add(new Image("TabUpgrades", "Kit/tab-active")
        {
            Place = new(24, 0, 262, Tab + 20),
            Children = [new Image("Icon", "Icons/hammer") { Place = new(22, 16, 56, 56) }, new Text("Text", Type.Heading) { Key = "tab_upgrades", Place = new(84, 14, 160, 60) }],
        });
        board.Add(new Button("Close", "Kit/close") { Place = new(Across - 62, Tab - 36, 88, 88), Pressed = Close });

        var left = board.Add(new SceneObject("Info") { Place = new(Edge, Tab + Edge, Left, Down - 2 * Edge) });
        var high = Wide ? 392f : building != null ? 556 : 460;
        FillPortrait(left.Add(new SceneObject("Window") { Place = new(9, 9, Left - 18, high - 18), Clips = true }), high);
        left.Add(portrait = new Image("Portrait", "Kit/frame-picture") { Place = new(0, 0, Left, high) });
        left.Add(new Chip("Level", building != null ? "Icons/house" : "Icons/helmet", levelText = new Text("LevelText", Type.Chip with { Align = Align.Centre }), 50) { Place = new(26, 26, 172, 50) });
        stars = [.. Enumerable.Range(0, 3).Select(i => new Image($"Star{i}", "Icons/star-empty") { Place = new(26 + 58 * i, 4, 52, 52) })];
        if (hero is { name: not "player" }) left.Add(new Image("Stars", "Kit/chip") { Place = new((Left - 220) / 2, high - 34, 220, 62), Children = stars });

        if (hero != null) left.Add(new RoundButton(hero.name == "player" ? "Custom" : "Lupa", hero.name == "player" ? "Icons/comb" : "Icons/book", 84) { Place = new(Left - 110, 24, 84, 84) });

        var y = high + 24;
        left.Add(nameText = new Text("TopText", Type.Heading with { Size = 46 }) { Place = new(2, y, Left - 4, 60) });
        left.Add(descText = new Text("DescText", Type.Remark with { Size = 27 }) { Place = new(2, y + 58, Left - 4, 36) });
        y += 108;
        facts = building != null
            ? building.name == building.originalName ? [Fact(left, "Icons/ruby", y, 0, 1, 38)] : [Fact(left, "Icons/ruby", y, 0, 0.6f, 38), Fact(left, "Icons/crown", y, 0.6f, 1, 28)]
            : [Fact(left, "Icons/sword", y, 0, 1 / 3f, 28), Fact(left, "Icons/speed", y, 1 / 3f, 2 / 3f, 28), Fact(left, "Icons/power", y, 2 / 3f, 1, 26)];
        facts[0].Colour = building != null ? Type.Better : Type.Brown;
        y += 78 + Gap;
        left.Add(bar = new LevelBar("Slider") { Place = new(0, y, Left, 44), Active = hero == null || hero.name == "player" });
        left.Add(fragments = new Slider("Fragments", "Kit/bar-track", "Kit/bar-fill-gold", 6)
        {
            Place = new(64, y, Left - 64, 44),
            Active = !bar.Active,
            Children = [fragmentText = new Text("FragmentQuantity", Type.Progress) { Place = Place.Fill }],
        });
        left.Add(new Image("RarityFragment", Fragment(hero?.rarity ?? Rarity.NORMAL)) { Place = new(0, y - 6, 56, 56), Active = !bar.Active });
        y += 44 + 6;
        left.Add(needText = new Text("EvolveLevelText", Type.Remark with { Size = 26, Align = Align.Centre }) { Place = new(0, y, Left, 38) });
        y += 44;
        left.Add(evolveButton = new PushButton("EvolutionButton", "grey", Type.Main, "evolve") { Place = new(0, y, Left, 112), Pressed = TryEvolve });
        evolveButton.Add(alert = new Image("Alert", "Kit/badge") { Place = new(Left - 34, -8, 40, 40) });

        rightSide = board.Add(new SceneObject("UpgradeArea") { Place = new(RightAt, Wide ? Tab + Edge : Tab + Edge + y + 112 + 30, Right, 0) });
        rightSide.Add(countText = new Text("Count", Type.Heading with { Size = 34 }) { Place = new(4, 0, Right, 50) });
        var (width, height) = ((Right - 3 * Gap) / 4, Wide ? 206f : building != null ? 160 : 194);
        cells = [.. Enumerable.Range(0, UpgradeSlots.Count).Select(i => rightSide.Add(new UpgradeCell(i, width, height)
        {
            Place = new(i % 4 * (width + Gap), 64 + i / 4 * (height + Gap), width, height),
            Pressed = () => SelectUpgrade(i),
        }))];
        var (top, room) = (68 + 2 * (height + Gap), Wide ? 314f : 182);
        rightSide.Place = rightSide.Place with { Height = top + room };
        var box = rightSide.Add(new Image("Chosen", "Kit/panel-inset") { Place = new(0, top, Right, room) });
        var size = Wide ? 232f : 140;
        var (x, middle) = (size + 48, (room - 140) / 2);
        box.Add(new Image("SelectedUpgradeBackground", "Kit/cell") { Place = new(22, (room - size) / 2, size, size) });
        box.Add(chosenIcon = new UpgradeIcon("SelectedUpgradeIcon", size - 20, plain: true) { Place = new(32, (room - size) / 2 + 8, size - 20, size - 20) });
        box.Add(chosenName = new Text("SelectedUpgradeNameText", Type.Heading with { Size = 42 }) { Place = new(x, middle - 4, Right - x - 20, 56) });
        box.Add(chosenEffect = new Text("SelectedUpgradeDescText", Type.Body with { Size = 34, Align = Align.Left, Wrap = false }) { Place = new(x, middle + 52, Right - x - 20, 46) });
        box.Add(chosenNote = new Text("Note", Type.Remark with { Size = 28, Colour = Type.Brown }) { Place = new(x, middle + 98, Right - x - 20, 46) });
    }

    static string Fragment(Rarity rarity) => "Icons/fragment-" + rarity switch { Rarity.NORMAL => "stone", Rarity.RARO => "jade", Rarity.SUPER_RARO => "azure", Rarity.ULTRA_RARO => "violet", _ => "amber" };

    /// <summary>A building shows its trade; a hero stands in the street and breathes.</summary>
    void FillPortrait(SceneObject window, float high)
    {
        if (building != null)
        {
            var tall = Left * BuildingScene.Height / BuildingScene.Width;
            window.Add(new Image("TopImgReference", "Buildings/" + building.name) { Place = Place.At(0.5f, 0.5f, Left, tall) });
            return;
        }
        window.Add(new Image("Street", "Art/backdrop") { Place = new(-(1240 - Left) / 2, -(620 - high + 60), 1240, 1100) });
        window.Add(new Figure("TopImgReference", hero!.name == "player" ? Hub.OwnRecipe : hero.name) { Patient = true, Canvas = high * 1.02f, Stars = hero.stars, Place = new(0, 0, Left - 18, high - 48) });
    }

    /// <summary>A number with its icon on the parchment's inner sheet.</summary>
    static Text Fact(SceneObject on, string icon, float y, float from, float to, float size)
    {
        var (left, width) = (from * (Left + Gap), (to - from) * (Left + Gap) - Gap);
        var text = new Text("Value", Type.Heading with { Size = size }) { Place = new(70, 6, width - 80, 66) };
        on.Add(new Image("Fact", "Kit/panel-inset") { Place = new(left, y, width, 78), Children = [new Image("Icon", icon) { Place = new(14, 14, 50, 50) }, text] });
        return text;
    }
}
