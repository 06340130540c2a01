using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The player on a plinth with his own place and value, in the hall of fame or in a land. The list lies beside him in landscape and
/// below him in portrait.
/// </summary>
public sealed partial class LeaderboardManager
{
    const float LandscapePanel = 1166;
    const float PortraitPanel = 1076;
    const float PortraitStage = 740;
    const float LedgeTop = 886;
    const float TabWidth = 486;
    const float TabHeight = 84;
    const string Waiting = "#...";
    static readonly SKColor Night = new(0x3A, 0x2A, 0x3E);
    static readonly string[] landArenas = ["Art/arena-town", "Art/arena-forest", "Art/arena-snow"];

    readonly Text rankingText;
    readonly Text fameText;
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
        var place = new Tally("Ranking", "Icons/crown", "boss_your_place", Waiting, Type.Gold)
        {
            Place = Wide ? new(24, 922, 324, 140) : new(20, 590, 334, 140),
        };
        var score = new Tally(
            "Fame",
            isDayExpedition ? "Icons/sun" : "Icons/star",
            isDayExpedition ? "board_your_day" : "board_your_fame",
            Waiting
        )
        {
            Place = Wide ? new(358, 922, 358, 140) : new(726, 590, 334, 140),
        };
        rankingText = place.number;
        fameText = score.number;
        List = new RankingList("List", isDayExpedition ? RankingKind.Days : RankingKind.Fame)
        {
            Place = new(34, 130, -100, -160) { Anchors = new(0, 0, 1, 1) },
        };
        emptyText = new Text("Empty", Type.Body)
        {
            Key = "board_empty",
            Active = false,
            Place = Place.At(0.5f, 0.5f, 760, 200),
        };

        board.Add(new Plain("Back", Night) { Place = Place.Fill });
        board.Add(OwnSide([.. Scenery(), .. Plinth(), .. Titles(), place, score]));
        board.Add(Panel());
        board.Add(new Button("Close", "Kit/close") { Place = Place.At(1, 0, 84, 84, -24, 18), Pressed = Close });
    }

    static float StageWidth => Wide ? 740 : 1080;
    static float StageHeight => Wide ? 1080 : PortraitStage;
    static float Horizon => Wide ? 760 : 640;
    static float Feet => Wide ? 680 : 560;

    /// <summary>The stage keeps its size; in a larger window the scenery shows more around it.</summary>
    static SceneObject OwnSide(SceneObject[] parts) =>
        new("Own")
        {
            Place = Wide ? new(0, 0, -LandscapePanel - 14, 0) { Anchors = new(0, 0, 1, 1) } : Across.Of(0, PortraitStage),
            Clips = true,
            Children = [new SceneObject("Stage") { Place = Place.At(0.5f, 1, StageWidth, StageHeight), Children = parts }],
        };

    IEnumerable<SceneObject> Scenery()
    {
        var picture = isDayExpedition ? landArenas[expeditionID] : "Art/arena-hall";

        // In a tall window the picture grows until it reaches the upper edge.
        var size = Wide ? Math.Max(1.06f, (World.Current.Stage.Height - StageHeight + Horizon) / Arena.PictureHorizon) : 0.94f;
        yield return new Arena(picture, Horizon, size, isDayExpedition ? -150 : 0) { Clips = false };
        if (isDayExpedition)
            yield return new Image("Glory", "Art/glory") { Place = new(StageWidth / 2 - 400, Feet - 560, 800, 800) };
        if (!Wide)
            yield break;
        yield return FramedScene.Person(isDayExpedition ? "lenhador" : "deuscosmos", 112, LedgeTop - 22, 180);
        yield return FramedScene.Person(isDayExpedition ? "andarilho" : "mordomo", StageWidth - 96, LedgeTop - 22, 180, mirrored: true);
    }

    IEnumerable<SceneObject> Plinth()
    {
        var height = Wide ? 206 : 184;
        yield return new Image("Shadow", "Art/shadow") { Place = new(StageWidth / 2 - 210, Feet + height - 40, 420, 56) };
        yield return new Image("Plinth", "Kit/plinth-1")
        {
            Place = new(StageWidth / 2 - 180, Feet - 12, 360, height),
            Children =
            [
                new Text("Name", Type.Heading with { Size = 42, Align = Align.Centre, Markup = false })
                {
                    Value = Hub.ShownName,
                    Place = new(44, 54, -88, -94) { Anchors = new(0, 0, 1, 1) },
                },
            ],
        };
        yield return ownFigure;
        if (Wide)
            yield return new Ledge(LedgeTop) { Clips = false };
    }

    IEnumerable<SceneObject> Titles()
    {
        var title = isDayExpedition ? "Misc/" + Lands.expeditions[expeditionID].name : "board_fame_title";
        yield return new Image("Ribbon", "Kit/ribbon")
        {
            Place = Place.At(0.5f, 0, 640, 110, 0, 24),
            Children = [new Text("Title", Type.Title) { Key = title, Place = Across.Of(6, 78, 60) }],
        };
        if (isDayExpedition)
            yield return new Image("Subtitle", "Kit/chip")
            {
                Place = Place.At(0.5f, 0, 380, 56, 0, 122),
                Children =
                [
                    new Text("Text", Type.Chip with { Align = Align.Centre }) { Key = "board_day_title", Place = Across.Of(0, 56, 24) },
                ],
            };
    }

    Image Panel() =>
        new("Base", "Kit/panel")
        {
            Place = Wide
                ? new(-LandscapePanel - 4, 8, LandscapePanel, -12) { Anchors = new(1, 0, 1, 1) }
                : new(-PortraitPanel / 2, PortraitStage, PortraitPanel, -PortraitStage - 4) { Anchors = new(0.5f, 0, 0.5f, 1) },
            Children =
            [
                TabButton("Global", "Icons/globe", "board_global", 44, isChosen: true, SwitchGlobal),
                TabButton("Friends", "Icons/invite", "board_friends", 58 + TabWidth, isChosen: false, SwitchFriends),
                List,
                emptyText,
            ],
        };

    static Segment TabButton(string name, string icon, string key, float x, bool isChosen, Action pressed)
    {
        var tab = new Segment(name)
        {
            Key = key,
            Letters = 32,
            Chosen = isChosen,
            Pressed = pressed,
            Place = new(x, 38, TabWidth, TabHeight),
        };
        tab.Add(new Image("Icon", icon) { Place = new(TabWidth / 2 - 150, 12, 56, 56) });
        return tab;
    }
}
