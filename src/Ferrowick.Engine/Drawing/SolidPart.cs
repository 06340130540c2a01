using System.Runtime.InteropServices;

namespace Ferrowick.Engine;

/// <summary>Finds the part of a picture through which nothing shows, so that what lies below it need not be drawn.</summary>
static class SolidPart
{
    /// <summary>A pixel is opaque from this value on: its alpha is the highest byte.</summary>
    const uint LeastOpaque = 0xFF000000;

    /// <summary>A large box of opaque pixels around the middle. It is empty if the middle is not opaque.</summary>
    public static SKRectI Of(SKPixmap picture)
    {
        var middle = picture.Height / 2;
        var box = RunIn(picture, middle);
        var best = box;
        while (box.Width > 0)
        {
            var above = WithRow(box, RunIn(picture, box.Top - 1));
            var below = WithRow(box, RunIn(picture, box.Bottom));
            box = above.Width >= below.Width ? above : below;
            if (box.Width * box.Height > best.Width * best.Height)
                best = box;
        }
        return best;
    }

    /// <summary>The box grown by a row, as wide as both allow.</summary>
    static SKRectI WithRow(SKRectI box, SKRectI row) =>
        row.Width == 0
            ? SKRectI.Empty
            : new(
                Math.Max(box.Left, row.Left),
                Math.Min(box.Top, row.Top),
                Math.Min(box.Right, row.Right),
                Math.Max(box.Bottom, row.Bottom)
            );

    /// <summary>The opaque pixels of a row that hang together with its middle one.</summary>
    static SKRectI RunIn(SKPixmap picture, int y)
    {
        if (y < 0 || y >= picture.Height)
            return SKRectI.Empty;
        var row = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan().Slice(y * picture.RowBytes, picture.Width * sizeof(uint)));
        var middle = row.Length / 2;
        if (row[middle] < LeastOpaque)
            return SKRectI.Empty;
        var left = row[..middle].LastIndexOfAnyExceptInRange(LeastOpaque, uint.MaxValue) + 1;
        var toRight = row[middle..].IndexOfAnyExceptInRange(LeastOpaque, uint.MaxValue);
        return new(left, y, toRight < 0 ? row.Length : middle + toRight, y + 1);
    }
}
