using SkiaSharp;

namespace Ferrowick;

/// <summary>One flat colour with round corners.</summary>
public class Slab(string name, SKColor colour, float corner = 16) : SceneObject(name)
{
    protected override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y, corner);
}
