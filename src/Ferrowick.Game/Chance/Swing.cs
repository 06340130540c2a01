/*
 * Loops a hint in which a picture of a hand glides along a dotted curve. The constructor builds
 * the curve from three points, and each frame works out the hand's position from the same three,
 * so both stay together if a point is changed.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>A hand shows how a die is thrown: it takes hold, swings up along a dotted line, and lets go.</summary>
public sealed class Swing : SceneObject
{
    const float HandSide = 130;
    const float LoopSeconds = 1.8f;

    /// <summary>Where the tip of the finger is in the picture of the hand.</summary>
    static readonly Vector2 Fingertip = HandSide * new Vector2(0.44f, 0.07f);
    static readonly SKPoint start = new(60, 330);
    static readonly SKPoint bend = new(210, 170);
    static readonly SKPoint end = new(120, 20);

    readonly Image hand;
    readonly SKPaint dots = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 10,
        StrokeCap = SKStrokeCap.Round,
        Color = SKColors.White.WithAlpha(150),
        PathEffect = SKPathEffect.CreateDash([6, 22], 0),
    };
    readonly SKPath way;
    float time;

    public Swing()
        : base("Rarirev")
    {
        Touchable = false;
        using var line = new SKPathBuilder();
        line.MoveTo(start);
        line.QuadTo(bend, end);
        way = line.Detach();
        Add(hand = new Image("Hand", "Icons/hand") { Place = new(0, 0, HandSide, HandSide) });
    }

    protected override void OnFrame()
    {
        time += World.Current.Real.Delta;
        var t = time / LoopSeconds % 1;
        // The hand waits for 0.36 s, moves for 0.9 s and rests at the end for 0.54 s.
        var moved = Ease.Out(Math.Clamp((t - 0.2f) / 0.5f, 0, 1));
        var at = (1 - moved) * (1 - moved) * Point(start) + 2 * moved * (1 - moved) * Point(bend) + moved * moved * Point(end);
        // Shift counts y upward but the curve downward, hence the reversed subtraction. The
        // fingertip, not the picture's corner, lands on the curve.
        hand.Shift = new(at.X - Fingertip.X, Fingertip.Y - at.Y);
        // Zero where the loop wraps, which hides the jump back to the start.
        hand.Opacity = Math.Min(1, Math.Min(t, 1 - t) / 0.12f);

        static Vector2 Point(SKPoint point) => new(point.X, point.Y);
    }

    protected override void OnDraw(Painter painter) => painter.FreeCanvas().DrawPath(way, dots);

    protected override void OnDestroyed()
    {
        dots.Dispose();
        way.Dispose();
    }
}
