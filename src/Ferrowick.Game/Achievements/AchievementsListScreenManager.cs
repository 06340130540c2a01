using System.Globalization;

namespace Ferrowick;

/// <summary>An album of all achievements, or of all presents of the time traveller. Its title says how much of it is full.</summary>
public sealed class AchievementsListScreenManager : Popup<AchievementsListScreenManager>
{
    const float Top = 74;
    const float Bottom = 44;
    const float ListTopPadding = 2;
    const float ListBottomPadding = 30;
    const float ScrollbarGap = 16;
    const float ScrollbarRoom = 34;

    // The title counts the collection, so its ribbon is wider than a popup's usual one.
    const float WidestRibbon = 980;
    const float RibbonMargin = 30;

    static float TallestContent => (Wide ? 944 : 1720) - Top - Bottom;

    public static void ShowForAchievements()
    {
        if (instance is not null)
            return;
        var next = Hub.OpenAchievements.ToHashSet();
        var chains = new Column("Content")
        {
            Place = new(0, 0, ChainRoad.Width + 2 * AlbumCell.FrameOverhang, 0),
            Padding = (0, ListTopPadding, 0, ListBottomPadding),
            Gap = ChainRoad.LineGap,
            Stretches = false,
            Children =
            [
                .. MainBehaviour
                    .achievements.GroupBy(achievement => achievement.stem)
                    .SelectMany(chain => new ChainRoad([.. chain], chain.FirstOrDefault(next.Contains)).Lines),
            ],
        };
        var list = new ScrollView("List", chains, ListEdges.Scrollbar(ScrollbarGap))
        {
            Place = new(Margin - AlbumCell.FrameOverhang, Top, chains.Place.Width, TallestContent),
        };
        list.AddFade();
        Open(
            new AchievementsListScreenManager(
                "unlocked_achievements",
                Hub.completedAchievements.Count,
                MainBehaviour.achievements.Count,
                list,
                ChainRoad.Width + ScrollbarRoom
            )
        );
    }

    public static void ShowForPresents()
    {
        if (instance is not null)
            return;
        var owned = Hub.itemsCount.Count(present => present.Key.Length > 0 && present.Value > 0);
        var all = MainBehaviour.travellerItems.Count;
        var cabinet = new PresentCabinet(isComplete: owned == all)
        {
            Place = new(Margin, Top, PresentCabinet.TotalWidth, PresentCabinet.TotalHeight),
        };
        Open(new AchievementsListScreenManager("collected_presents", owned, all, cabinet, PresentCabinet.TotalWidth));
    }

    AchievementsListScreenManager(string header, int owned, int all, SceneObject album, float width)
        : base("AchievementsListScreen", header, width + 2 * Margin, Top + album.Place.Height + Bottom)
    {
        title.Key = null;
        var share = string.Create(CultureInfo.InvariantCulture, $"{100f * owned / all:0.00}%");
        title.Value = $"{World.Current.Texts[header]}: {owned}/{all} ({share})";
        var ribbon = title.Parent!;
        var ribbonWidth = Math.Min(WidestRibbon, board.Place.Width - 2 * RibbonMargin);
        ribbon.Place = ribbon.Place with { X = (board.Place.Width - ribbonWidth) / 2, Width = ribbonWidth };
        title.Place = title.Place with { Width = ribbonWidth - 2 * title.Place.X };
        Content = [album];
    }
}
