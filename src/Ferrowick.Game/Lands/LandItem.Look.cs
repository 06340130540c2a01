/*
 * Builds the look of one land on the map and switches its parts with the state of the game. The
 * constructor creates the picture, cloud, medal and counter but leaves the last three inactive and
 * chooses no picture; Build does that from the land's current state and must run again after each
 * change. The unlocking path calls Build just before it plays "UpSucess", whereas the celebration
 * only plays "Won" and relies on the home being set already. AlertCheck and LayOutFor refresh the
 * dot and the letters alone.
 */
namespace Ferrowick;

/// <summary>A land is invisible under the fog, a camp with a counter while it is fought for, and a home with a medal once won.</summary>
public sealed partial class LandItem
{
    const float Side = 184;
    const float GateSide = 216;

    /// <summary>How far below its spot a land's picture ends.</summary>
    const float Foot = 72;
    const float MedalSide = 92;
    const float CounterWidth = 124;
    const float CounterAboveEdge = 36;
    const float CloudAboveEdge = 66;
    const float DropHeight = 120;
    const float SpringSeconds = 0.35f;
    /// <summary>
    /// The medal starts this long after the home, and "Won" lasts longer by the same amount.
    /// </summary>
    const float MedalDelay = 0.15f;
    static readonly TextStyle StepsStyle = Lettering.Small with { Size = 28, Rim = 3 };

    readonly Image look;
    readonly Image cloud;
    readonly Image medal;
    readonly Slider counter;
    readonly Text quantity;
    readonly Image alert;
    readonly Animator animator;

    public LandItem(LandScreenManager map, LandUpgrade land)
        : base(land.upgradeName)
    {
        this.map = map;
        // Spot reads the land, so this has to be set before Place is worked out below.
        this.land = land;
        Clicked = Choose;
        var side = land.IsExpeditionLandUpgrade ? GateSide : Side;
        // Centres the picture on the spot and puts its lower edge 72 below it, whatever its size:
        // a side of 184 reaches from -112 to 72, a gate's 216 from -144 to 72.
        Place = LandScreenManager.OnMap(Spot + new Vector2(-side / 2, Foot - side), side);
        var bar = new Place((side - CounterWidth) / 2, side - CounterAboveEdge, CounterWidth, 42);
        Children =
        [
            look = new Image("Look") { Place = Place.Fill, Pivot = new(0.5f, 0.1f) },
            cloud = new Image("Cloud", "Art/map-gate-cloud") { Active = false, Place = Zooming(new(-22, side - CloudAboveEdge, 260, 80)) },
            medal = new Image("Medal", "Art/map-medal") { Active = false, Place = Zooming(new(94, 84, MedalSide, MedalSide)) },
            counter = new Slider("Counter", "Kit/bar-track", "Kit/bar-fill-green", 5) { Active = false, Place = Zooming(bar) },
        ];
        medal.Add(new Image("Icon", land.upgradeImgPath) { Place = Place.Scaling(new(14, 13, 64, 64), new(MedalSide)) });
        quantity = counter.Add(new Text("Quantity", StepsStyle) { Place = Place.Fill });
        alert = counter.Add(new Dot { Quiet = true, Place = Place.Scaling(new(104, -18, 42, 42), new(bar.Width, bar.Height)) });
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["UpSucess"] = new(SpringSeconds, DropIn),
                ["Won"] = new(SpringSeconds + MedalDelay, SpringUp),
            }
        );

        // Takes a box measured against the unzoomed side, so that it keeps its proportion when the
        // item's size follows the zoom.
        Place Zooming(Place place) => Place.Scaling(place, new(side));
    }

    /// <summary>Where it stands in the country.</summary>
    public Vector2 Spot => KingdomPicture.Spot(KingdomMap.Place(land.Cell));

    /// <summary>The dearer a land, the stronger its camp.</summary>
    public static string PictureOf(LandUpgrade land, bool won) =>
        land switch
        {
            { tier: UpgradeTier.FOREST } => "Art/map-gate-forest",
            { tier: UpgradeTier.SNOW } => "Art/map-gate-snow",
            { IsWitchShopLandUpgrade: true } => won ? "Art/map-witch-won" : "Art/map-witch",
            _ when won => HomeOf(land),
            { tier: UpgradeTier.T5 or UpgradeTier.T6 } => land.Cell % 3 == 0 ? "Art/map-camp-2" : "Art/map-camp-3",
            _ => land.Cell % 2 == 0 ? "Art/map-camp-1" : "Art/map-camp-2",
        };

    /// <summary>Four pictures alternate. The snowy north-east and the wooded west have pictures of their own.</summary>
    static string HomeOf(LandUpgrade land) =>
        KingdomMap.Place(land.Cell) switch
        {
            (>= 5, <= -1) or (>= 4, <= -2) or (>= 3, <= -5) => "Art/map-home-snow",
            (<= -4, >= -4 and <= 2) when land.Cell % 3 != 0 => "Art/map-home-forest",
            var (right, down) => $"Art/map-home-{(right + 2 * down + 20) % 4 + 1}",
        };

    public void Build()
    {
        var state = KingdomGround.StateOf(land);
        var isGate = land.IsExpeditionLandUpgrade;
        // Only a gate shows its picture while hidden; the cloud below then lies over it.
        look.Picture = state == LandState.Hidden && !isGate ? "" : PictureOf(land, state == LandState.Won);
        cloud.Active = state == LandState.Hidden && isGate;
        medal.Active = state == LandState.Won && !isGate && !land.IsWitchShopLandUpgrade;
        counter.Active = state == LandState.Reached;
        // The cast keeps the fraction; dividing whole numbers would leave the bar at 0 until the
        // last step.
        counter.Value = (float)Hub.LandSteps(land) / LandUpgrade.Steps;
        quantity.Value = $"{Hub.LandSteps(land)}/{LandUpgrade.Steps}";
        AlertCheck();
    }

    /// <summary>
    /// The dot is a child of the counter, so it can only be seen while the land is being fought
    /// for.
    /// </summary>
    public void AlertCheck() => alert.Active = Hub.CanPayNextStep(land);

    /// <summary>Scales the counter's letters. The pictures follow the map's size by their anchors.</summary>
    public void LayOutFor(float zoom) => quantity.Style = StepsStyle with { Size = StepsStyle.Size * zoom, Rim = StepsStyle.Rim * zoom };

    /// <summary>
    /// The shift shrinks from 120 to 0 as the easing goes from 0 to 1; wherever the easing exceeds
    /// 1, the shift turns negative and the picture overshoots.
    /// </summary>
    void DropIn(float t) => look.Shift = new(0, DropHeight * (1 - Ease.Back(t)));

    void SpringUp(float t)
    {
        // Back to seconds, since two springs share one run of 0.5 s. At t = 0.3, 0.15 s have
        // passed and the medal only begins; at t = 0.7 the home is done.
        var seconds = t * (SpringSeconds + MedalDelay);
        look.Scale = new(1, Grown(seconds));
        medal.Scale = new(Grown(seconds - MedalDelay));

        // A negative age is clamped to 0, which keeps the medal tiny until its turn. The floor of
        // 0.01 avoids a zero or negative scale, and the test for t >= 1 ends on exactly 1 despite
        // rounding.
        float Grown(float age) => t >= 1 ? 1 : Math.Max(0.01f, Ease.Back(Math.Clamp(age / SpringSeconds, 0, 1)));
    }
}
