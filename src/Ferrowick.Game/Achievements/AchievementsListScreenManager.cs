using System.Globalization;

namespace Ferrowick;

/// <summary>
/// An album of all achievements, or of all presents of the time traveller. Those that the player lacks are faint and show a lock.
/// </summary>
public sealed class AchievementsListScreenManager : Popup<AchievementsListScreenManager>
{
    const float CellSide = 116;
    const float CellGap = 27;
    const float TickSide = 40;
    const float PresentInset = CellSide * 0.22f;
    const float LockSide = 40;
    const float FaintPicture = 0.3f;
    const float FaintShape = 0.22f;

    /// <summary>An achievement's frame reaches this far beyond its cell.</summary>
    const float FrameOverhang = 8;

    const float ListTop = 74;
    const float ListBottom = 44;
    const float TopPadding = 10;
    const float BottomPadding = 30;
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
        if (instance is null)
            Open(
                new AchievementsListScreenManager(
                    "unlocked_achievements",
                    Hub.completedAchievements.Count,
                    [.. MainBehaviour.achievements.Select(MakeCell)]
                )
            );
    }

    public static void ShowForPresents()
    {
        if (instance is null)
            Open(
                new AchievementsListScreenManager(
                    "collected_presents",
                    Hub.itemsCount.Count(present => present.Key.Length > 0 && present.Value > 0),
                    [.. MainBehaviour.travellerItems.Values.Select(MakeCell)]
                )
            );
    }

    AchievementsListScreenManager(string header, int owned, SceneObject[] cells)
        : base("AchievementsListScreen", header, PopupWidth, PopupHeight(cells.Length))
    {
        title.Key = null;
        var share = string.Create(CultureInfo.InvariantCulture, $"{100f * owned / cells.Length:0.00}%");
        title.Value = $"{World.Current.Texts[header]}: {owned}/{cells.Length} ({share})";
        var ribbon = title.Parent!;
        var ribbonWidth = Math.Min(WidestRibbon, PopupWidth - 2 * RibbonMargin);
        ribbon.Place = ribbon.Place with { X = (PopupWidth - ribbonWidth) / 2, Width = ribbonWidth };
        title.Place = title.Place with { Width = ribbonWidth - 2 * title.Place.X };
        var grid = new Grid("Content", Columns, CellSide, CellSide)
        {
            Place = new(0, 0, GridWidth, 0),
            Gap = CellGap,
            Padding = (FrameOverhang, TopPadding, 0, BottomPadding),
            Children = cells,
        };
        var list = new ScrollView("List", grid, ListEdges.Scrollbar(ScrollbarGap))
        {
            Place = new(Margin - FrameOverhang, ListTop, GridWidth + 2 * FrameOverhang, PopupHeight(cells.Length) - ListTop - ListBottom),
        };
        list.AddFade();
        Content = [list];
    }

    static Image Lock(string name) => new(name, "Kit/lock") { Place = Place.At(1, 1, LockSide, LockSide, 4, 4) };

    static SceneObject MakeCell(Item present)
    {
        var has = Hub.itemsCount.ContainsKey(present.name);
        return new Image(present.name, has ? "Kit/tier-1" : "Kit/cell")
        {
            Children =
            [
                // A present stays a surprise, so only its shape can be seen before it has come.
                new Image("CharImg", present.imgPath)
                {
                    Place = Place.Inside(PresentInset),
                    Tint = has ? default : Lettering.Ink,
                    Opacity = has ? 1 : FaintShape,
                },
                has ? new Image("V", "Icons/check") { Place = Place.At(1, 1, TickSide, TickSide) } : Lock("DontHave"),
            ],
        };
    }

    static SceneObject MakeCell(Achievement achievement)
    {
        var picture = new AchievementPicture(CellSide + 2 * FrameOverhang) { Place = Place.Inside(-FrameOverhang) };
        picture.Show(achievement, withStars: achievement.Claimed);
        if (!achievement.Claimed)
        {
            picture.Opacity = FaintPicture;
            return new Button(achievement.name)
            {
                Travel = 0,
                Does = () => Hub.Refuse("achievement_locked"),
                Children = [picture, Lock("Lock")],
            };
        }
        return new Button(achievement.name) { Children = [picture], Does = () => AchievementStatScreenManager.Show(achievement) };
    }
}
