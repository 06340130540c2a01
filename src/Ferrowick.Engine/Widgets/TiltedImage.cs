namespace Ferrowick.Engine;

/// <summary>
/// A small square picture that turns all the time. Each angle is painted once and then copied,
/// since turning an image while it is drawn costs many times as much.
/// </summary>
public class TiltedImage(string name, string picture) : Image(name, picture)
{
    Painted? painted;

    public int StepDegrees { private get; init; } = 5;

    /// <summary>Degrees anticlockwise, in steps.</summary>
    public float Tilt
    {
        get;
        set
        {
            value = StepDegrees * MathF.Round(value / StepDegrees);
            if (field == value)
                return;
            field = value;
            Redraw();
        }
    }

    protected internal override void OnDraw(Painter painter)
    {
        var size = painter.Size * Ink.TiltRoom;
        var corner = (painter.Size - size) / 2;
        painter.Picture(ref painted, Picture, corner.X, corner.Y, size.X, size.Y, new(Tint, Grey, Mirrored, (int)Tilt));
    }
}
