namespace Ferrowick;

/// <summary>The growth fund of a region: the pig that keeps it, and a card for each day that brings a reward.</summary>
public sealed class GrowthScreenManager : Popup<GrowthScreenManager>
{
    const float SideMargin = 50;
    const float Top = 76;
    const float BottomMargin = 50;
    const float CardGap = 18;

    /// <summary>The key of each region's title, and its picture.</summary>
    static readonly (string Title, string Picture)[] regions =
    [
        ("growth_fund", "Art/arena-town"),
        ("growth_fund_forest", "Art/arena-forest"),
        ("growth_fund_snow", "Art/arena-snow"),
    ];

    readonly int expeditionID;

    static float BoardWidth => Wide ? 1826 : 1052;
    static float BoardHeight => Wide ? 960 : 1740;

    /// <summary>The pig stands beside the cards in landscape, and above them in portrait.</summary>
    static Place PigPlace =>
        Wide ? new(SideMargin, Top, 470, BoardHeight - Top - BottomMargin) : new(SideMargin, Top, BoardWidth - 2 * SideMargin, 480);

    static Place CardsPlace
    {
        get
        {
            var left = SideMargin + (Wide ? PigPlace.Width + CardGap : 0);
            var top = Top + (Wide ? 0 : PigPlace.Height + CardGap);
            return new(left, top, BoardWidth - SideMargin - left, BoardHeight - BottomMargin - top);
        }
    }

    /// <param name="region">0 is the town, 1 the forest, 2 the snow</param>
    public static void Show(int region)
    {
        if (instance is not null)
            return;
        Open(new GrowthScreenManager(region));
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound("explosao_gold");
        Hub.SetGrowthTutorialTrue();
        Hub.SeeGrowthRewards();
    }

    GrowthScreenManager(int region)
        : base("GrowthScreen", regions[region].Title, BoardWidth, BoardHeight)
    {
        expeditionID = region;
        var steps = MainBehaviour.GrowthRewardItems(region);
        Content =
        [
            new PiggyBank(region, regions[region].Picture, PigPlace, BuySpoil),
            new SceneObject("Cards")
            {
                Place = CardsPlace,
                Children = [.. steps.Zip(CardPlaces(steps.Count), (step, place) => new GrowthRewardItem(step, region, place))],
            },
        ];
    }

    /// <summary>The cards fill their room. The last one, the great prize, takes all that is left of its line.</summary>
    static IEnumerable<Place> CardPlaces(int count)
    {
        var columns = Wide ? 5 : 4;
        var lines = (count + columns - 1) / columns;
        var room = CardsPlace;
        var width = Arrangement.Share(room.Width, columns, CardGap);
        var height = Arrangement.Share(room.Height, lines, CardGap);
        for (var i = 0; i < count; i++)
        {
            var x = i % columns * (width + CardGap);
            yield return new(x, i / columns * (height + CardGap), i == count - 1 ? room.Width - x : width, height);
        }
    }

    void BuySpoil()
    {
        Hub.Calls.Sound(Sfx.Press);
        Packs.BuyProduct(MainBehaviour.GrowthPack(expeditionID));
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);
}
