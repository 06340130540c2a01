using System.Globalization;

namespace Ferrowick;

/// <summary>
/// An album of all achievements, or of all presents of the time traveller. Those that the player lacks are dark, and the next achievement
/// of each chain is gold.
/// </summary>
public sealed class AchievementsListScreenManager : Popup<AchievementsListScreenManager>
{
    const float CellSide = 116;
    const float CellGap = 27;
    const float TickSide = 40;
    const float PresentInset = CellSide * 0.22f;
    const float IconInset = CellSide * 0.2f;
    const float DimIcon = 0.6f;
    const float GreyShape = 0.75f;

    /// <summary>An achievement's frame reaches this far beyond its cell.</summary>
    const float FrameOverhang = 8;

    const float ListTop = 74;
    const float ListBottom = 44;
    const float TopPadding = 10;
    const float BottomPadding = 30;
    const float HeadingHeight = 46;

    /// <summary>A heading stands nearer to what it names than to what is above it.</summary>
    const float HeadingDrop = 12;
    const float ScrollbarGap = 16;
    const float ScrollbarRoom = 34;

    // The title counts the collection, so its ribbon is wider than a popup's usual one.
    const float WidestRibbon = 980;
    const float RibbonMargin = 30;

    static int Columns => Wide ? 12 : 6;
    static float GridWidth => Columns * (CellSide + CellGap) - CellGap;
    static float PopupWidth => GridWidth + 2 * Margin + ScrollbarRoom;
    static float TallestPopup => Wide ? 944 : 1720;

    static float PopupHeight(int cells)
    {
        var rows = (cells + Columns - 1) / Columns;
        return Math.Min(TallestPopup, ListTop + TopPadding + rows * (CellSide + CellGap) + BottomPadding + ListBottom);
    }

    public static void ShowForAchievements()
    {
        if (instance is not null)
            return;
        var next = Hub.OpenAchievements.ToHashSet();
        Open(
            new AchievementsListScreenManager(
                "unlocked_achievements",
                Hub.completedAchievements.Count,
                MainBehaviour.achievements.Count,
                new Column("Content")
                {
                    Place = new(0, 0, GridWidth + FrameOverhang, 0),
                    Padding = (0, TopPadding, 0, BottomPadding),
                    Gap = CellGap,
                    Children = [.. MainBehaviour.achievements.GroupBy(achievement => achievement.stem).SelectMany(ChainParts)],
                }
            )
        );

        // Each line is a row of the list, so that only those in view are drawn.
        IEnumerable<SceneObject> ChainParts(IGrouping<string, Achievement> chain) =>
            chain
                .Select(achievement => MakeCell(achievement, isNext: next.Contains(achievement)))
                .Chunk(Columns)
                .Select(SceneObject (line) => CellGrid(chain.Key, line))
                .Prepend(ChainHeading(chain.First(), chain.FirstOrDefault(next.Contains)));
    }

    public static void ShowForPresents()
    {
        if (instance is not null)
            return;
        var presents = CellGrid("Content", MainBehaviour.travellerItems.Values.Select(MakeCell));
        presents.Padding = presents.Padding with { Top = TopPadding, Bottom = BottomPadding };
        Open(
            new AchievementsListScreenManager(
                "collected_presents",
                Hub.itemsCount.Count(present => present.Key.Length > 0 && present.Value > 0),
                MainBehaviour.travellerItems.Count,
                presents
            )
        );
    }

    AchievementsListScreenManager(string header, int owned, int all, Arrangement cells)
        : base("AchievementsListScreen", header, PopupWidth, PopupHeight(all))
    {
        title.Key = null;
        var share = string.Create(CultureInfo.InvariantCulture, $"{100f * owned / all:0.00}%");
        title.Value = $"{World.Current.Texts[header]}: {owned}/{all} ({share})";
        var ribbon = title.Parent!;
        var ribbonWidth = Math.Min(WidestRibbon, PopupWidth - 2 * RibbonMargin);
        ribbon.Place = ribbon.Place with { X = (PopupWidth - ribbonWidth) / 2, Width = ribbonWidth };
        title.Place = title.Place with { Width = ribbonWidth - 2 * title.Place.X };
        var list = new ScrollView("List", cells, ListEdges.Scrollbar(ScrollbarGap))
        {
            Place = new(Margin - FrameOverhang, ListTop, GridWidth + 2 * FrameOverhang, PopupHeight(all) - ListTop - ListBottom),
        };
        list.AddFade();
        Content = [list];
    }

    static Grid CellGrid(string name, IEnumerable<SceneObject> cells) =>
        new(name, Columns, CellSide, CellSide)
        {
            Place = new(0, 0, GridWidth + FrameOverhang, 0),
            Gap = CellGap,
            Padding = (FrameOverhang, 0, 0, 0),
            Children = [.. cells],
        };

    /// <summary>The name of a chain, and at the right what its next achievement asks for.</summary>
    static SceneObject ChainHeading(Achievement first, Achievement? next)
    {
        var half = GridWidth / 2;
        return new("Heading")
        {
            Place = new(0, 0, GridWidth, HeadingHeight),
            Children =
            [
                new Text("Name", Lettering.Heading with { Size = 34 })
                {
                    Value = first.ChainTitle,
                    Place = new(FrameOverhang, HeadingDrop, half, HeadingHeight),
                },
                new Text("Next", Lettering.Remark with { Size = 28, Align = Align.Right })
                {
                    Value = next?.Description ?? "",
                    Place = new(FrameOverhang + half, HeadingDrop, half, HeadingHeight),
                },
            ],
        };
    }

    static SceneObject MakeCell(Item present)
    {
        var has = Hub.itemsCount.ContainsKey(present.name);
        return new(present.name)
        {
            Children =
            [
                has
                    ? new Image("Frame", "Kit/tier-1") { Place = Place.Inside(-FrameOverhang) }
                    : new Image("Frame", "Kit/cell-locked") { Place = Place.Fill },
                // A present stays a surprise, so its colours cannot be seen before it has come.
                new Image("CharImg", present.imgPath)
                {
                    Place = Place.Inside(PresentInset),
                    Grey = !has,
                    Opacity = has ? 1 : GreyShape,
                },
                new Image("V", "Icons/check") { Place = Place.At(1, 1, TickSide, TickSide), Active = has },
            ],
        };
    }

    static SceneObject MakeCell(Achievement achievement, bool isNext)
    {
        if (!achievement.Claimed)
            return new Button(achievement.name, isNext ? "Kit/cell-active" : "Kit/card-unknown")
            {
                Travel = 0,
                Does = () => Hub.Refuse("achievement_locked"),
                Children = [new Image("CharImg", achievement.imgPath) { Place = Place.Inside(IconInset), Opacity = isNext ? 1 : DimIcon }],
            };
        var picture = new AchievementPicture(CellSide + 2 * FrameOverhang) { Place = Place.Inside(-FrameOverhang) };
        picture.Show(achievement, withStars: true);
        return new Button(achievement.name) { Children = [picture], Does = () => AchievementStatScreenManager.Show(achievement) };
    }
}
