using SkiaSharp;

namespace Ferrowick;

/// <summary>A strip with round ends, dark unless a colour is given. In a square box it is a disc.</summary>
sealed class Pill(string name, SKColor? colour = null) : SceneObject(name)
{
    protected override void OnDraw(Painter painter) =>
        painter.Box(colour ?? new(0x3A, 0x30, 0x50, 235), 0, 0, painter.Size.X, painter.Size.Y, painter.Size.Y / 2);
}
