namespace Ferrowick.Engine;

public enum Align
{
    Left,
    Centre,
    Right,
}

/// <summary>How a text looks. Sizes are in units of the canvas.</summary>
/// <param name="Smallest">the share of its size to which a text may shrink to fit its box</param>
/// <param name="Narrow">sets short texts in narrower letters too, so that they look like their long neighbours</param>
public readonly record struct TextStyle(
    float Size,
    SKColor Colour,
    Weight Weight = Weight.ExtraBold,
    float Rim = 0,
    SKColor RimColour = default,
    Align Align = Align.Centre,
    bool Wrap = false,
    bool Markup = true,
    float Smallest = 0.5f,
    bool Narrow = false
);

/// <summary>
/// A text set into its box, ready to be drawn again and again. Layouts never change and are shared, so nobody disposes one.
/// </summary>
public sealed class TextLayout
{
    internal readonly record struct Run(SKTextBlob Letters, SKColor Colour);

    readonly record struct Key(string Text, TextStyle Style, float Width, float Height);

    // The cache has two generations. A layout that was not asked for while the young one filled up is forgotten.
    const int Generation = 400;
    static readonly Lock gate = new();
    static Dictionary<Key, TextLayout> young = new(Generation),
        old = new(Generation);

    [ThreadStatic]
    static SKPaint? ink;

    readonly Run[] runs;
    readonly float rim;
    readonly SKColor rimColour;
    readonly SKRect bounds;

    /// <summary>What its letters and their rim may touch, from the corner of its box.</summary>
    internal SKRect Bounds => bounds;

    public float Width { get; }
    public float Height { get; }

    /// <summary>It ends in "…": not even its smallest letters fit the box.</summary>
    public bool Shortened { get; }

    TextLayout(in Key key)
    {
        var setter = Typesetter.Mine;
        runs = setter.Set(key.Text, key.Style, key.Width, key.Height);
        Width = setter.Width;
        Height = setter.Height;
        Shortened = setter.Shortened;
        rim = key.Style.Rim * setter.Scale;
        rimColour = key.Style.RimColour;
        foreach (var run in runs)
            bounds = bounds.IsEmpty ? run.Letters.Bounds : SKRect.Union(bounds, run.Letters.Bounds);
        bounds.Inflate(2 * rim, 2 * rim);
    }

    /// <summary>A width or height of 0 means that the box has no limit in that direction.</summary>
    public static TextLayout Make(string text, in TextStyle style, float width, float height)
    {
        var key = new Key(text, style, width, height);
        lock (gate)
        {
            if (young.TryGetValue(key, out var layout))
                return layout;
            if (!old.Remove(key, out layout))
                layout = new(key);
            if (young.Count == Generation)
            {
                old.Clear();
                (young, old) = (old, young);
            }
            young.Add(key, layout);
            return layout;
        }
    }

    /// <summary>x and y: the top left corner of the box that was given to Make.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float opacity = 1)
    {
        if (runs.Length == 0 || opacity <= 0)
            return;
        var paint = ink ??= new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

        // Faded one after the other, the rim would show through the letters.
        bool together = opacity < 1 && rim > 0;
        if (together)
        {
            var area = bounds;
            area.Offset(x, y);
            paint.Color = Faded(SKColors.Black, opacity);
            canvas.SaveLayer(area, paint);
            opacity = 1;
        }
        if (rim > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2 * rim;
            paint.Color = rimColour;
            foreach (var run in runs)
                canvas.DrawText(run.Letters, x, y + 0.4f * rim, paint);
            paint.Style = SKPaintStyle.Fill;
        }
        foreach (var run in runs)
        {
            paint.Color = Faded(run.Colour, opacity);
            canvas.DrawText(run.Letters, x, y, paint);
        }
        if (together)
            canvas.Restore();
    }

    static SKColor Faded(SKColor colour, float opacity) => colour.WithAlpha((byte)(colour.Alpha * Math.Min(opacity, 1)));
}
