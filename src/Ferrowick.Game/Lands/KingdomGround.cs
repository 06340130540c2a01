using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The country under the lands of the map. Each new picture of it is painted under what is shown, which then fades.
/// That is how the first picture replaces the rough sketch, and how the fog lifts after a conquest.
/// </summary>
public sealed class KingdomGround() : SceneObject("Ground")
{
    const float FadeSeconds = 0.5f;

    LandState[] states = [];
    TiledImage? country;

    /// <summary>The sketch or the former picture, which covers the country until that is painted.</summary>
    SceneObject? cover;

    public static LandState StateOf(LandUpgrade land) =>
        Hub.IsConquered(land) ? LandState.Won
        : Hub.IsReached(land) ? LandState.Reached
        : LandState.Hidden;

    /// <summary>Orders a new picture if a land has changed its state.</summary>
    public void FollowLands()
    {
        LandState[] now = [.. LandUpgradeTable.Rows.Select(StateOf)];
        if (now.SequenceEqual(states))
            return;
        states = now;
        cover?.Destroy();
        cover = country is null ? Add(new KingdomSketch()) : country;
        country = Add(new TiledImage("Country", KingdomPicture.Draw(states, World.Current.Pictures)) { Place = Place.Fill });
        country.Index = 0;
    }

    protected override void OnFrame()
    {
        // The fog waits for the popup to close, so that the player sees it go.
        var fogWaits = cover is TiledImage && LandStatScreenManager.instance != null;
        if (cover is null || fogWaits || country is not { IsSharp: true })
            return;
        cover.Opacity -= World.Current.Real.Delta / FadeSeconds;
        if (cover.Opacity > 0)
            return;
        cover.Destroy();
        cover = null;
    }
}

/// <summary>
/// Fog with a meadow under each known land. It is made of plain shapes, so it is there in the map's first frame, while reading and
/// painting the country takes a good part of a second.
/// </summary>
sealed class KingdomSketch : SceneObject
{
    const float MeadowRadius = 150;
    static readonly SKColor Meadow = new(0xA6, 0xD4, 0x6C);

    readonly Vector2[] knownSpots =
    [
        KingdomPicture.Spot(KingdomMap.Capital),
        .. LandUpgradeTable.Rows.Where(Hub.IsReached).Select(land => KingdomPicture.Spot(KingdomMap.Place(land.Cell))),
    ];

    public KingdomSketch()
        : base("Sketch") => Place = Place.Fill;

    protected override void OnDraw(Painter painter)
    {
        var zoom = painter.Size.X / KingdomPicture.Across;
        var radius = MeadowRadius * zoom;
        painter.Box(KingdomFog.Haze, 0, 0, painter.Size.X, painter.Size.Y);
        foreach (var spot in knownSpots)
            painter.Box(Meadow, spot.X * zoom - radius, spot.Y * zoom - radius, 2 * radius, 2 * radius, radius);
    }
}
