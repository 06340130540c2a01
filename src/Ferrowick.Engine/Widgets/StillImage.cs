namespace Ferrowick.Engine;

/// <summary>Shapes that never change. They are painted once for each size, and copied from then on.</summary>
public abstract class StillImage(string name) : SceneObject(name), IDisposable
{
    PackedImage? painted;

    /// <summary>Paints into a box of so many pixels.</summary>
    /// <param name="scale">pixels a unit</param>
    protected abstract void Paint(SKCanvas canvas, int width, int height, float scale);

    protected internal override void OnDraw(Painter painter)
    {
        var width = (int)MathF.Round(painter.Size.X * painter.Scale);
        var height = (int)MathF.Round(painter.Size.Y * painter.Scale);
        if (width <= 0 || height <= 0)
            return;
        if (painted is not { IsDisposed: false } || painted.Width != width || painted.Height != height)
            Repaint(width, height, painter.Scale);
        painter.Image(painted!, 0, 0, painter.Size.X, painter.Size.Y);
    }

    void Repaint(int width, int height, float scale)
    {
        painted?.Dispose();
        painted = PackedImage.Paint(width, height, canvas => Paint(canvas, width, height, scale));
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose() => painted?.Dispose();
}
