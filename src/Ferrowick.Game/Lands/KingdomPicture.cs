using SkiaSharp;
using MapCell = (int Right, int Down);

namespace Ferrowick;

/// <summary>How much the player knows of a land of the map.</summary>
public enum LandState
{
    Hidden,
    Reached,
    Won,
}

/// <summary>All of the map that does not move, in one drawing: the country, the trails, the fog, and the outlines in the fog.</summary>
public static class KingdomPicture
{
    public const float Across = 3520;
    public const float Down = 3120;
    const float PitchAcross = 224;
    const float PitchDown = 196;

    /// <summary>How far below a land's spot its trail ends.</summary>
    const float Doorstep = 34;
    static readonly SKColor TrailRed = new(0xE0, 0x24, 0x4E);

    /// <summary>The highest peaks stand above the fog.</summary>
    static readonly MapCell[] peaks = [(-1, -4), (1, -2), (1, -4), (0, -5), (5, -3), (4, -5), (-3, -5), (5, 5), (-3, 3)];

    /// <summary>
    /// Where a cell's land stands. The rows wave, each land is a little off, and those behind the capital's towers step back.
    /// The roads of Art/kingdom end at these spots, so neither can change alone.
    /// </summary>
    public static Vector2 Spot(MapCell cell)
    {
        var (right, down) = cell;
        var waveAcross = 44 * MathF.Sin(1.25f * down + 0.35f * right) + 16 * MathF.Sin(12.9f * right + 7.3f * down);
        var waveDown = 40 * MathF.Sin(1.1f * right - 0.3f * down) + 12 * MathF.Sin(5.7f * right + 11.1f * down);
        var behindTowers = right == 0 && down < 0 ? Math.Max(0, 92 + 24 * down) : 0;
        return new(Across / 2 + right * PitchAcross + waveAcross, Down / 2 + down * PitchDown + waveDown - behindTowers);
    }

    /// <param name="states">one for each row of <see cref="LandUpgradeTable"/></param>
    public static Drawing Draw(IReadOnlyList<LandState> states, Pictures pictures)
    {
        // The first tile to be painted records the strokes. Every tile then plays back only those that touch it.
        var strokes = new Lazy<SKPicture>(() => Record(states, pictures));
        return new(
            Across,
            Down,
            (canvas, width, height, _) =>
            {
                canvas.Scale(width / Across, height / Down);
                canvas.DrawPicture(strokes.Value);
            }
        );
    }

    static SKPicture Record(IReadOnlyList<LandState> states, Pictures pictures)
    {
        var lands = LandUpgradeTable.Rows.Zip(states).ToDictionary(land => KingdomMap.Place(land.First.Cell), land => land.Second);
        lands[KingdomMap.Capital] = LandState.Won;
        var fog = new KingdomFog(lands);

        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(Across, Down), useRTree: true);
        Stamp("Art/kingdom", new(Across / 2, Down / 2), (int)Across, (int)Down);
        DrawTrails(canvas, lands);
        fog.Draw(canvas);
        foreach (var peak in peaks.Where(peak => fog.DepthAt(peak) > 1))
            Stamp("Art/map-far-peak", Spot(peak), 280, 240);
        foreach (var land in LandUpgradeTable.Rows.Where(land => !land.IsExpeditionLandUpgrade))
        {
            var cell = KingdomMap.Place(land.Cell);
            if (lands[cell] == LandState.Hidden)
                Stamp(OutlineOf(land), Spot(cell), 200, 200, OutlineAlpha(fog.DepthAt(cell)));
        }
        return recorder.EndRecording();

        void Stamp(string name, Vector2 middle, int width, int height, byte alpha = byte.MaxValue)
        {
            var box = SKRect.Create(middle.X - width / 2f, middle.Y - height / 2f, width, height);
            using var fade = new SKPaint { Color = SKColors.White.WithAlpha(alpha) };
            if (alpha < byte.MaxValue)
                canvas.SaveLayer(box, fade);
            else
                canvas.Save();
            canvas.Translate(box.Left, box.Top);
            pictures.Drawing(name).Paint(canvas, width, height, 1);
            canvas.Restore();
        }
    }

    /// <summary>One of four outlines. The odd arithmetic keeps neighbours from getting them in a visible order.</summary>
    static string OutlineOf(LandUpgrade land) => $"Art/map-far-{land.Cell * 7 / 3 % 4 + 1}";

    /// <summary>The deeper a land lies in the fog, the paler its outline.</summary>
    static byte OutlineAlpha(int depth) =>
        depth switch
        {
            1 => 255,
            2 => 170,
            _ => 110,
        };

    /// <summary>A dashed red trail leads to each camp from the nearest conquered land.</summary>
    static void DrawTrails(SKCanvas canvas, Dictionary<MapCell, LandState> lands)
    {
        using var dashes = SKPathEffect.CreateDash([12, 22], 0);
        using var pen = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeCap = SKStrokeCap.Round,
            PathEffect = dashes,
        };
        foreach (var camp in lands.Keys.Where(cell => lands[cell] == LandState.Reached))
        {
            var to = Spot(camp);
            var from = lands
                .Keys.Where(cell => lands[cell] == LandState.Won && KingdomMap.StepsBetween(cell, camp) == 1)
                .Select(Spot)
                .DefaultIfEmpty(to)
                .MinBy(spot => Vector2.Distance(spot, to));
            DrawTrail(SKColors.White, width: 17);
            DrawTrail(TrailRed, width: 10);

            void DrawTrail(SKColor colour, float width)
            {
                pen.Color = colour;
                pen.StrokeWidth = width;
                canvas.DrawLine(from.X, from.Y + Doorstep, to.X, to.Y + Doorstep, pen);
            }
        }
    }
}
