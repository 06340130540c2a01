using System.Runtime.InteropServices;
using SkiaSharp;

namespace Ferrowick;

/// <summary>One frame of an animation, cut down to what can be seen. X and Y lead from the feet to its corner.</summary>
public sealed record Cell(PackedImage Image, int X, int Y)
{
    /// <summary>Cuts a figure out of a picture in which his feet stand at that point.</summary>
    public static Cell Of(SKBitmap picture, SKPointI feet)
    {
        using var pixels = picture.PeekPixels();
        var part = Seen(MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()), picture.Width);
        return new(PackedImage.Of(pixels, part), part.Left - feet.X, part.Top - feet.Y);
    }

    /// <summary>The box around all pixels that are not clear. It holds at least one pixel.</summary>
    static SKRectI Seen(ReadOnlySpan<uint> pixels, int width)
    {
        var first = pixels.IndexOfAnyExcept(0u);
        if (first < 0)
            return SKRectI.Create(1, 1);
        var box = new SKRectI(width, first / width, 0, pixels.LastIndexOfAnyExcept(0u) / width + 1);
        for (var y = box.Top; y < box.Bottom; y++)
        {
            var row = pixels.Slice(y * width, width);
            if (row.IndexOfAnyExcept(0u) is not (>= 0 and var left))
                continue;
            box.Left = Math.Min(box.Left, left);
            box.Right = Math.Max(box.Right, row.LastIndexOfAnyExcept(0u) + 1);
        }
        return box;
    }
}
