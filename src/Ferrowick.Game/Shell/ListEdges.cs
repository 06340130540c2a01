using SkiaSharp;

namespace Ferrowick;

/// <summary>What most lists on parchment have at their edges: a scrollbar at the right, and a fade at the bottom.</summary>
static class ListEdges
{
    public const float ScrollbarWidth = 20;

    /// <summary>The fade reaches a little over the list's edges, so that it also covers the outlines and the last line of the rows.</summary>
    const float FadeOverhang = 4;

    /// <param name="gap">between the list and the scrollbar</param>
    /// <param name="top">how far below the list's upper edge it begins</param>
    /// <param name="bottom">how far above the list's lower edge it ends</param>
    public static Scrollbar Scrollbar(float gap, float top = 0, float bottom = 0) =>
        new("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb")
        {
            Place = new(gap, top, ScrollbarWidth, -top - bottom) { Anchors = new(1, 0, 1, 1) },
        };

    public static void AddFade(this ScrollView list) =>
        list.Add(
            new Fade(list)
            {
                Place = new(-FadeOverhang, -Fade.FadeHeight, 2 * FadeOverhang, Fade.FadeHeight + FadeOverhang)
                {
                    Anchors = new(0, 1, 1, 1),
                },
            }
        );
}

/// <summary>Fades the lower end of a list into the parchment while there is more to scroll to.</summary>
sealed class Fade(ScrollView list) : StillImage("Fade")
{
    public const float FadeHeight = 44;

    static readonly SKPaint paint = new()
    {
        Shader = SKShader.CreateLinearGradient(
            new(0, 0),
            new(0, FadeHeight),
            [Lettering.Cream.WithAlpha(0), Lettering.Cream],
            SKShaderTileMode.Clamp
        ),
    };

    protected override void OnFrame() => Opacity = Math.Min(1, (list.Longest - list.Offset) / FadeHeight);

    protected override void Paint(SKCanvas canvas, int width, int height, float scale)
    {
        canvas.Scale(scale);
        canvas.DrawPaint(paint);
    }
}
