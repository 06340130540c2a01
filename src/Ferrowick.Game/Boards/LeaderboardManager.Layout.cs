namespace Ferrowick;

/// <summary>
/// The player on a plinth with his own place and value, in the hall of fame or in a region. The list lies beside him in landscape and
/// below him in portrait.
/// </summary>
public sealed partial class LeaderboardManager
{
    const float LandscapePanel = 1166;
    const float PortraitPanel = 1076;
    const float PortraitStage = 740;
    const float LedgeTop = 886;
    const float StageGap = 10;
    const float PanelMargin = 4;
    const float PanelTop = 8;
    const float TabsLeft = 44;
    const float TabGap = 14;
    const float TabIconLeft = 93;
    const float TabsWidth = 986;
    const float TabHeight = 84;
    const float TallyHeight = 140;
    const float ListLeft = 34;
    const float ListTop = 130;
    const float ListRight = 66;
    const float ListBottom = 30;
    const string Waiting = "#...";

    static readonly string[] landArenas = ["Art/arena-town", "Art/arena-forest", "Art/arena-snow"];

    readonly Text rankingText;
    readonly Text fameText;
    readonly Spinner loadingRing;

    /// <summary>Says why the list is empty.</summary>
    readonly Text emptyText;
    readonly Figure ownFigure;

    LeaderboardManager(int expeditionID, bool isDayExpedition)
        : base("LeaderboardManager", new SceneObject("Board") { Place = Place.Fill })
    {
        this.expeditionID = expeditionID;
        this.isDayExpedition = isDayExpedition;
        var figureSize =
            Wide ? 430
            : isDayExpedition ? 340
            : 380;
        ownFigure = FramedScene.Person(Manager.GetMyOwnSocial().Recipe(canBeMounted: false), StageWidth / 2, Feet, figureSize);
        ownFigure.Name = "Player";
        var place = new Tally("Ranking", "Icons/crown", "boss_your_place", Waiting, Lettering.Gold)
        {
            Place = Wide ? TallyPlace(24, 324) : TallyPlace(20, 334),
        };
        var score = new Tally(
            "Fame",
            isDayExpedition ? "Icons/sun" : "Icons/star",
            isDayExpedition ? "board_your_day" : "board_your_fame",
            Waiting
        )
        {
            Place = Wide ? TallyPlace(358, 358) : TallyPlace(726, 334),
        };
        rankingText = place.number;
        fameText = score.number;
        List = new RankingList("List", isDayExpedition ? RankingKind.Days : RankingKind.Fame)
        {
            Place = new(ListLeft, ListTop, -ListLeft - ListRight, -ListTop - ListBottom) { Anchors = new(0, 0, 1, 1) },
        };
        loadingRing = new Spinner { Place = Place.At(0.5f, 0.5f, 140, 140, 0, -130) };
        emptyText = new Text("Empty", Lettering.Body) { Key = "loading", Place = Place.At(0.5f, 0.5f, 760, 200) };

        board.Add(new Plain("Back", Lettering.Earth) { Place = Place.Fill });
        board.Add(OwnSide([.. Scenery(), .. Plinth(), .. Titles(), place, score]));
        board.Add(Panel());
        board.Add(new CloseCross(CloseCross.InTheCorner) { Does = Close });
    }

    static float StageWidth => Wide ? 740 : 1080;
    static float StageHeight => Wide ? 1080 : PortraitStage;
    static float Horizon => Wide ? 760 : 640;
    static float Feet => Wide ? 680 : 560;

    static Place TallyPlace(float x, float width) => new(x, Wide ? 922 : 590, width, TallyHeight);

    /// <summary>The stage keeps its size; in a larger window the scenery shows more around it.</summary>
    static SceneObject OwnSide(SceneObject[] parts) =>
        new("Own")
        {
            Place = Wide
                ? new(0, 0, -LandscapePanel - PanelMargin - StageGap, 0) { Anchors = new(0, 0, 1, 1) }
                : Across.Of(0, PortraitStage),
            Clips = true,
            Children = [new SceneObject("Stage") { Place = Place.At(0.5f, 1, StageWidth, StageHeight), Children = parts }],
        };

    IEnumerable<SceneObject> Scenery()
    {
        const float GlorySide = 800;
        const float GloryAboveFeet = 560;
        const float OnlookerSize = 180;
        const float OnlookersFeet = 864;
        const float RightOnlookerInset = 96;
        var picture = isDayExpedition ? landArenas[expeditionID] : "Art/arena-hall";

        // In a tall window the picture grows until it reaches the upper edge.
        var size = Wide ? Math.Max(1.06f, (World.Current.Stage.Height - StageHeight + Horizon) / ArenaStage.PictureHorizon) : 0.94f;
        yield return new Arena(picture, Horizon, size, isDayExpedition ? -150 : 0) { Clips = false };
        if (isDayExpedition)
            yield return new Image("Glory", "Art/glory")
            {
                Place = new((StageWidth - GlorySide) / 2, Feet - GloryAboveFeet, GlorySide, GlorySide),
            };
        if (!Wide)
            yield break;
        yield return FramedScene.Person(isDayExpedition ? "lenhador" : "deuscosmos", 112, OnlookersFeet, OnlookerSize);
        yield return FramedScene.Person(
            isDayExpedition ? "andarilho" : "mordomo",
            StageWidth - RightOnlookerInset,
            OnlookersFeet,
            OnlookerSize,
            mirrored: true
        );
    }

    IEnumerable<SceneObject> Plinth()
    {
        const float PlinthWidth = 360;
        const float TopAboveFeet = 12;
        const float ShadowWidth = 420;
        const float ShadowHeight = 56;
        const float NameMargin = 44;
        const float NameTop = 54;
        const float BelowName = 40;
        var top = Feet - TopAboveFeet;
        var height = Wide ? 206 : 184;
        yield return new Image("Shadow", "Art/shadow")
        {
            Place = new((StageWidth - ShadowWidth) / 2, top + height - ShadowHeight / 2, ShadowWidth, ShadowHeight),
        };
        yield return new Image("Plinth", "Kit/plinth-1")
        {
            Place = new((StageWidth - PlinthWidth) / 2, top, PlinthWidth, height),
            Children =
            [
                new Text("Name", Lettering.Heading with { Size = 42, Align = Align.Centre, Markup = false })
                {
                    Value = Hub.ShownName,
                    Place = new(NameMargin, NameTop, -2 * NameMargin, -NameTop - BelowName) { Anchors = new(0, 0, 1, 1) },
                },
            ],
        };
        yield return ownFigure;
        if (Wide)
            yield return new Ledge(LedgeTop) { Clips = false };
    }

    IEnumerable<SceneObject> Titles()
    {
        const float SubtitleHeight = 56;
        var title = isDayExpedition ? "Misc/" + Lands.expeditions[expeditionID].name : "board_fame_title";
        yield return new Image("Ribbon", "Kit/ribbon")
        {
            Place = Place.At(0.5f, 0, 640, 110, 0, 24),
            Children = [new Text("Title", Lettering.Title) { Key = title, Place = Across.Of(6, 78, 60) }],
        };
        if (isDayExpedition)
            yield return new Image("Subtitle", "Kit/chip")
            {
                Place = Place.At(0.5f, 0, 380, SubtitleHeight, 0, 122),
                Children =
                [
                    new Text("Text", Lettering.Chip with { Align = Align.Centre })
                    {
                        Key = "board_day_title",
                        Place = Across.Of(0, SubtitleHeight, 24),
                    },
                ],
            };
    }

    Image Panel() =>
        new("Base", "Kit/panel")
        {
            Place = Wide
                ? new(-LandscapePanel - PanelMargin, PanelTop, LandscapePanel, -PanelTop - PanelMargin) { Anchors = new(1, 0, 1, 1) }
                : new(-PortraitPanel / 2, PortraitStage, PortraitPanel, -PortraitStage - PanelMargin) { Anchors = new(0.5f, 0, 0.5f, 1) },
            Children =
            [
                new Row("Tabs")
                {
                    Place = new(TabsLeft, 38, TabsWidth, TabHeight),
                    Shares = true,
                    Gap = TabGap,
                    Children =
                    [
                        TabButton("Global", "Icons/globe", "board_global", isChosen: true, SwitchGlobal),
                        TabButton("Friends", "Icons/invite", "board_friends", isChosen: false, SwitchFriends),
                    ],
                },
                List,
                loadingRing,
                emptyText,
            ],
        };

    static Segment TabButton(string name, string icon, string key, bool isChosen, Action pressed)
    {
        var tab = new Segment(name)
        {
            Key = key,
            LetterSize = 32,
            Chosen = isChosen,
            Does = pressed,
        };
        tab.Add(new Image("Icon", icon) { Place = new(TabIconLeft, 12, 56, 56) });
        return tab;
    }
}
