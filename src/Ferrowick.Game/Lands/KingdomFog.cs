using SkiaSharp;
using MapCell = (int Right, int Down);

namespace Ferrowick;

/// <summary>
/// The fog over the lands that nobody has reached: one bank of puffs with one rim, white at the front and dusky far behind it.
/// </summary>
sealed class KingdomFog
{
    /// <summary>The radius that is kept clear around a known land.</summary>
    const float Clearing = 104;

    // Counted from the edge of a clearing: where the fog begins to darken, and over how far it does.
    const float DuskBegins = 90;
    const float DuskLength = 600;

    const float SmallestPuff = 24;
    const int PuffsAround = 6;
    const float RimWidth = 5;

    /// <summary>The colour of the fog as a whole.</summary>
    public static readonly SKColor Haze = new(0xE6, 0xE2, 0xF4);
    static readonly SKColor Shadow = new(0x2B, 0x1B, 0x2E, 56);
    static readonly SKColor Rim = new(0x8C, 0x82, 0xB8);
    static readonly (SKColor Near, SKColor Far) Top = (new(0xFB, 0xF9, 0xFF), new(0xA9, 0xA0, 0xD4));
    static readonly (SKColor Near, SKColor Far) Underside = (new(0xD5, 0xCE, 0xEE), new(0x95, 0x8B, 0xC4));

    // csharpier-ignore
    static readonly HashSet<MapCell> water =
        [(1, 0), (2, 1), (3, 1), (4, 1), (4, 0), (5, 2), (6, 2), (-6, 3), (-6, -3), (-2, -6), (2, 6), (-6, -6), (-6, 6), (6, 6)];

    readonly Dictionary<MapCell, int> depths;
    readonly Vector2[] knownSpots;

    public KingdomFog(Dictionary<MapCell, LandState> lands)
    {
        MapCell[] known = [.. lands.Keys.Where(cell => lands[cell] != LandState.Hidden)];
        knownSpots = [.. known.Select(KingdomPicture.Spot)];
        depths = KingdomMap
            .Cells.Where(IsFoggy)
            .ToDictionary(cell => cell, cell => known.Min(other => KingdomMap.StepsBetween(cell, other)));

        // A cell without a land is clear if it is water, or once a land beside it is won.
        bool IsFoggy(MapCell cell) =>
            lands.TryGetValue(cell, out var state)
                ? state == LandState.Hidden
                : !water.Contains(cell) && !known.Any(other => lands[other] == LandState.Won && KingdomMap.StepsBetween(cell, other) == 1);
    }

    /// <summary>How many steps a cell lies from a known land, or 0 if it is clear.</summary>
    public int DepthAt(MapCell cell) => depths.GetValueOrDefault(cell);

    public void Draw(SKCanvas canvas)
    {
        var puffs = depths
            .Keys.SelectMany(PuffsOver)
            .Where(puff => RoomAt(puff.At) > SmallestPuff)
            .Select(puff => (puff.At, Radius: Math.Min(puff.Radius, RoomAt(puff.At))))
            .OrderBy(puff => puff.At.Y)
            .ToList();
        using var paint = new SKPaint { IsAntialias = true, Color = Shadow };

        // The shadows are laid down as one layer, so that they don't darken each other.
        canvas.SaveLayer(paint);
        paint.Color = Shadow.WithAlpha(byte.MaxValue);
        foreach (var (at, radius) in puffs)
            canvas.DrawCircle(at.X + 10, at.Y + 26, radius, paint);
        canvas.Restore();

        paint.Color = Rim;
        foreach (var (at, radius) in puffs)
            canvas.DrawCircle(at.X, at.Y, radius + RimWidth, paint);
        foreach (var (at, radius) in puffs)
        {
            paint.Color = ColourAt(at, Underside);
            canvas.DrawCircle(at.X, at.Y, radius, paint);
        }
        foreach (var (at, radius) in puffs)
        {
            paint.Color = ColourAt(at, Top);
            canvas.DrawCircle(at.X - 0.06f * radius, at.Y - 0.14f * radius, 0.84f * radius, paint);
        }
        DrawBillows(canvas);
    }

    /// <summary>One large puff, a ring of small ones that is the same every time, and a bridge to each foggy neighbour.</summary>
    IEnumerable<(Vector2 At, float Radius)> PuffsOver(MapCell cell)
    {
        var (right, down) = cell;
        var middle = KingdomPicture.Spot(cell);
        yield return (middle, 96);

        var scatter = new Random(1000 + 31 * right + 977 * down);
        for (var i = 0; i < PuffsAround; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / PuffsAround + scatter.NextSingle() * 0.7f);
            yield return (middle + new Vector2(92 * cos, 70 * sin), 48 + 34 * scatter.NextSingle());
        }

        MapCell[] onward = [(right + 1, down), (right - 1, down + 1), (right, down + 1), (right + 1, down + 1)];
        foreach (var next in onward.Where(depths.ContainsKey))
            yield return ((middle + KingdomPicture.Spot(next)) / 2, 84);
    }

    /// <summary>Draws three arcs wherever foggy cells meet, so that the bank does not look flat.</summary>
    void DrawBillows(SKCanvas canvas)
    {
        using var pen = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 6,
            StrokeCap = SKStrokeCap.Round,
        };
        foreach (var (right, down) in depths.Keys)
        {
            var at = (KingdomPicture.Spot((right, down)) + KingdomPicture.Spot((right + 1, down + 1))) / 2;
            if (DepthAt((right + 1, down + 1)) == 0 || DepthAt((right + 1, down)) == 0 || RoomAt(at) < DuskBegins)
                continue;
            pen.Color = ColourAt(at, Underside);
            canvas.DrawArc(SKRect.Create(at.X - 76, at.Y - 8, 52, 52), 180, 110, false, pen);
            canvas.DrawArc(SKRect.Create(at.X - 42, at.Y - 36, 80, 80), 200, 140, false, pen);
            canvas.DrawArc(SKRect.Create(at.X + 20, at.Y - 10, 56, 56), 250, 110, false, pen);
        }
    }

    /// <summary>How far a point is from the nearest clearing.</summary>
    float RoomAt(Vector2 at) => knownSpots.Min(spot => Vector2.Distance(spot, at)) - Clearing;

    SKColor ColourAt(Vector2 at, (SKColor Near, SKColor Far) colours)
    {
        var dusk = Math.Clamp((RoomAt(at) - DuskBegins) / DuskLength, 0, 1);
        var (near, far) = colours;
        return new(Mix(near.Red, far.Red), Mix(near.Green, far.Green), Mix(near.Blue, far.Blue));

        byte Mix(byte from, byte to) => (byte)float.Lerp(from, to, dusk);
    }
}
