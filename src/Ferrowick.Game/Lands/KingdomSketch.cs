using SkiaSharp;

namespace Ferrowick;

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
