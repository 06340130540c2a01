namespace Ferrowick;

/// <summary>A picture that fills its box and is cropped to it, whatever the shape of the window.</summary>
sealed class Scenery(string picture) : SceneObject("Scenery")
{
    Painted? painted;

    public string Picture
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = picture;

    protected override void OnDraw(Painter painter)
    {
        var drawing = painter.World.Pictures.Drawing(Picture);
        var size = painter.Size;
        var scale = Math.Max(size.X / drawing.Width, size.Y / drawing.Height);
        var (width, height) = (drawing.Width * scale, drawing.Height * scale);
        painter.Clip(0, 0, size.X, size.Y);
        painter.Picture(ref painted, Picture, (size.X - width) / 2, (size.Y - height) / 2, width, height);
        painter.Restore();
    }
}
