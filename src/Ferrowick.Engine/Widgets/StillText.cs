namespace Ferrowick.Engine;

/// <summary>
/// A text that moves, grows and fades, but keeps its words. It is painted once: setting rimmed letters anew in each frame costs far more.
/// </summary>
public sealed class StillText(string name, TextStyle style) : Text(name, style), IDisposable
{
    PackedImage? painted;
    (TextLayout Layout, float Scale) paintedFrom;

    /// <summary>The pixels of the image, counted from the corner of the box.</summary>
    SKRectI pixels;

    protected internal override void OnDraw(Painter painter)
    {
        var wanted = (Layout: Lay(painter.Size), painter.Scale);
        if (wanted != paintedFrom)
            Repaint(wanted.Layout, wanted.Scale);
        if (painted is not null)
            painter.Sprite(painted, pixels.Left / painter.Scale, pixels.Top / painter.Scale);
    }

    void Repaint(TextLayout layout, float scale)
    {
        Dispose();
        paintedFrom = (layout, scale);
        pixels = SKRectI.Ceiling(SKMatrix.CreateScale(scale, scale).MapRect(layout.Bounds), outwards: true);
        if (pixels.Width <= 0 || pixels.Height <= 0)
            return;
        painted = PackedImage.Paint(
            pixels.Width,
            pixels.Height,
            canvas =>
            {
                canvas.Translate(-pixels.Left, -pixels.Top);
                canvas.Scale(scale);
                layout.Draw(canvas, 0, 0);
            }
        );
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose()
    {
        painted?.Dispose();
        painted = null;
    }
}
