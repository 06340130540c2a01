namespace Ferrowick;

/// <summary>One land of the list: a view of it, the player's best day there, its portal, and the way in.</summary>
public sealed class ExpeditionSlot : Image
{
    const float Opening = 1.4f,
        Edge = 14;

    static bool Wide => MainCanvas.Wide;

    /// <summary>The room that it takes.</summary>
    public static Vector2 Area => Wide ? new(470, 610) : new(880, 440);
    static float View => Wide ? 262 : 256;

    readonly Expedition reference;
    readonly Button lockedArea;
    readonly Image alert;
    readonly Text rankingTxt = new("Value", Type.Chip with { Colour = Type.Gold }) { Value = FirebaseManager.PlaceOnItsWay };

    public ExpeditionSlot(Expedition land)
        : base(land.name, land.id == Lands.CurrentExpedition ? "Kit/row-maxed" : "Kit/row")
    {
        reference = land;
        var here = land.id == Lands.CurrentExpedition;
        var left = 26f;
        var width = Wide ? Area.X - 52 : 500;
        var texts = World.Current.Texts;
        Children =
        [
            new LandView("Background", land.id, here) { Place = new(Edge, Edge, Area.X - 2 * Edge, View) },
            new Chip("Ranking", "Icons/podium", rankingTxt, 50) { Place = new(Area.X - Edge - 196, Edge + 22, 174, 50) },
            new Text("ExpeditionNameText", Type.Heading with { Size = 40 })
            {
                Key = "Misc/" + land.name,
                Place = new(left, View + 24, width, 50),
            },
            new Text("MaxReachedDayTxt", Type.Value with { Colour = Type.Brown })
            {
                Value = $"{texts["max_day_2"]} {Lands.MaxReachedDayExpeditions.GetValueOrDefault(land.id)}",
                Place = new(left, View + 74, width, 38),
            },
            new Image("PortalIcon", land.BossDefeated ? "Icons/check" : "Icons/portal") { Place = new(left, View + 116, 44, 44) },
            new Text("PortalRankTxt", Type.Remark with { Size = 27 })
            {
                Value = land.BossDefeated ? texts["portal_closed"] : texts["portal_of_rank"].Replace("value", $"{land.bossRank}"),
                Place = new(left + 54, View + 116, width - 54, 44),
            },
            new PushButton("Enter", here ? "brown" : "green", Type.Main, here ? "land_info" : "land_enter")
            {
                Place = Wide ? new(40, Area.Y - 138, Area.X - 80, 110) : new(Area.X - 336, View + 40, 310, 110),
                Clicked = () => ExpeditionInfoScreenManager.Show(land.id),
                Children = [alert = new Image("Alert", "Kit/badge") { Place = Place.At(1, 0, 42, 42, 8, -10) }],
            },
            lockedArea = new Button("LockedArea", "Kit/row-locked")
            {
                Place = Place.Fill,
                Travel = 0,
                Clicked = () => Hub.Refuse("should_defeat_boss"),
                Children =
                [
                    new Image("Lock", "Kit/lock") { Place = Place.At(0.5f, 0.5f, 132, 132, 0, -50) },
                    new Text("Why", Type.Heading with { Align = Align.Centre, Wrap = true })
                    {
                        Key = "should_defeat_boss",
                        Place = new(40, Area.Y / 2 + 30, Area.X - 80, 130),
                    },
                ],
            },
        ];
        lockedArea.Active = land.IsLocked;
    }

    protected override void OnCreated()
    {
        var cloud = FirebaseManager.instance!;
        if (!reference.IsLocked)
            cloud.PegarRankDiasDoPlayer(cloud.GetUserID, reference.id, ShowPlace);
    }

    void ShowPlace(string place) =>
        rankingTxt.Value =
            " " + (int.TryParse(place, out var number) && number <= FirebaseManager.LastNamedPlace ? place : FirebaseManager.FarBehind);

    /// <summary>The first time that a land is open, the player sees the lock go.</summary>
    protected override void OnFirstFrame()
    {
        var preferences = World.Current.Device.Preferences;
        if (reference.id == 0 || reference.IsLocked || reference.BossDefeated || preferences.Get(reference.name, 0) != 0)
            return;
        preferences.Set(reference.name, 1);
        Hub.Calls.Sound("nova_expedicao");
        lockedArea.Active = true;
        lockedArea.Touchable = false;
        lockedArea.Find("Why")!.Active = false;
        var padlock = lockedArea.Find("Lock")!;
        lockedArea
            .Attach(
                new Animator
                {
                    Unscaled = true,
                    ["Open"] = new(
                        Opening,
                        t =>
                        {
                            var gone = Math.Clamp((t - 0.55f) / 0.45f, 0, 1);
                            padlock.Turn = gone > 0 ? 0 : 12 * MathF.Sin(t * 50);
                            padlock.Shift = new(0, -500 * gone * gone);
                            lockedArea.Opacity = 1 - gone;
                        }
                    ),
                }
            )
            .Play("Open", ended: () => lockedArea.Active = false);
    }

    protected override void OnFrame() => alert.Active = reference.HasSomethingToClaim;
}

/// <summary>A look at a land through a frame, with the player in it if that is where he is.</summary>
public sealed class LandView : SceneObject
{
    public LandView(string name, int land, bool here)
        : base(name) =>
        Children = [
            new SceneObject("Window")
            {
                Place = Place.Inside(14),
                Clips = true,
                Children =
                [
                    new Image("Country", Landscape.Name(land, 0, 0, 0)) { Place = Place.Fill with { Anchors = new(0, 0, 1, 1.05f) } }, // without the kerb
                    new Figure("Player", Hub.OwnRecipe)
                    {
                        Patient = true,
                        Active = here,
                        Canvas = 190,
                        Place = Place.At(0.5f, 1, 190, 190, 0, 4),
                    },
                ],
            },
            new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
        ];
}
