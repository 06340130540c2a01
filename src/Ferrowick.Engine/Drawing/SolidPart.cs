namespace Ferrowick.Engine;

/// <summary>Finds the part of a picture through which nothing shows, so that what lies below it need not be drawn.</summary>
sealed class SolidPart(int height)
{
    /// <summary>A pixel is opaque from this value on, since its alpha is the highest byte.</summary>
    const uint LeastOpaque = 0xFF000000;

    /// <summary>For each row, the opaque pixels that are joined to its middle one.</summary>
    readonly List<(int Left, int Right)> runs = new(height);

    public void AddRow(ReadOnlySpan<uint> row)
    {
        var middle = row.Length / 2;
        if (row[middle] < LeastOpaque)
        {
            runs.Add(default);
            return;
        }
        var left = row[..middle].LastIndexOfAnyExceptInRange(LeastOpaque, uint.MaxValue) + 1;
        var toRight = row[middle..].IndexOfAnyExceptInRange(LeastOpaque, uint.MaxValue);
        runs.Add((left, toRight < 0 ? row.Length : middle + toRight));
    }

    /// <summary>A large box of opaque pixels around the middle. It is empty if the middle is not opaque.</summary>
    public SKRectI Find()
    {
        var box = RunIn(height / 2);
        var best = box;
        while (box.Width > 0)
        {
            var above = WithRow(box, RunIn(box.Top - 1));
            var below = WithRow(box, RunIn(box.Bottom));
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

    SKRectI RunIn(int y) => y < 0 || y >= height ? SKRectI.Empty : new(runs[y].Left, y, runs[y].Right, y + 1);
}
