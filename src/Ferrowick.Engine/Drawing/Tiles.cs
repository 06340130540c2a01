using System.Runtime.InteropServices;

namespace Ferrowick.Engine;

/// <summary>
/// The window cut into small squares. Each sums up the marks that can be seen in it,
/// so a tile with the sum of the last frame needs no drawing.
/// </summary>
sealed class Tiles
{
    const int Side = 32;

    /// <summary>A large odd number: multiplying by it makes a sum depend on the order of its marks.</summary>
    const ulong Stir = 0x9E3779B97F4A7C15;

    readonly List<SKRectI> changes = [];
    readonly List<SKRectI> parts = [];
    ulong[] sums = [];
    ulong[] shown = [];

    /// <summary>For each tile the number of the first mark that must be drawn there. Those before it are covered.</summary>
    int[] firstSeen = [];
    SKSizeI window;
    int columns;
    int rows;

    public void Begin(SKSizeI size)
    {
        if (size != window)
        {
            window = size;
            columns = (size.Width + Side - 1) / Side;
            rows = (size.Height + Side - 1) / Side;
            sums = new ulong[columns * rows];
            shown = new ulong[columns * rows];
            firstSeen = new int[columns * rows];
        }
        Array.Clear(sums);
        Array.Clear(firstSeen);
    }

    /// <summary>The mark of that number hides all that was drawn in these pixels before.</summary>
    public void Cover(SKRectI pixels, int number)
    {
        // The tiles at the window's right and lower edge may be cut short.
        var right = pixels.Right >= window.Width ? columns : pixels.Right / Side;
        var bottom = pixels.Bottom >= window.Height ? rows : pixels.Bottom / Side;
        var left = (pixels.Left + Side - 1) / Side;
        for (var row = (pixels.Top + Side - 1) / Side; row < bottom && left < right; row++)
        {
            sums.AsSpan(row * columns + left, right - left).Clear();
            firstSeen.AsSpan(row * columns + left, right - left).Fill(number);
        }
    }

    public void Add(SKRectI pixels, int fingerprint)
    {
        var touched = Touched(pixels);
        for (var row = touched.Top; row < touched.Bottom; row++)
            foreach (ref var sum in sums.AsSpan(row * columns + touched.Left, touched.Width))
                sum = (ulong.RotateLeft(sum, 5) + (uint)fingerprint + 1) * Stir;
    }

    /// <summary>Whether the mark of that number can be seen in a tile that is to be drawn.</summary>
    public bool Shows(SKRectI pixels, int number)
    {
        var touched = Touched(pixels);
        for (var row = touched.Top; row < touched.Bottom; row++)
            if (firstSeen.AsSpan(row * columns + touched.Left, touched.Width).ContainsAnyInRange(0, number))
                return true;
        return false;
    }

    /// <summary>The parts of those pixels in which the mark of that number is to be drawn. The next call overwrites them.</summary>
    public ReadOnlySpan<SKRectI> PartsShown(SKRectI pixels, int number)
    {
        parts.Clear();
        var touched = Touched(pixels);
        for (var row = touched.Top; row < touched.Bottom; row++)
        {
            var first = firstSeen.AsSpan(row * columns, touched.Right);
            for (var column = touched.Left; column < first.Length; column++)
            {
                var start = column;
                while (column < first.Length && first[column] <= number)
                    column++;
                if (column > start)
                    AddPart(SKRectI.Intersect(new(start * Side, row * Side, column * Side, (row + 1) * Side), pixels));
            }
        }
        return CollectionsMarshal.AsSpan(parts);
    }

    /// <summary>Equally wide parts that lie one above the other become one box.</summary>
    void AddPart(SKRectI part)
    {
        if (parts is [.., var last] && (last.Left, last.Right, last.Bottom) == (part.Left, part.Right, part.Top))
            parts[^1] = SKRectI.Union(last, part);
        else
            parts.Add(part);
    }

    /// <summary>Leaves only those tiles to be drawn that have changed since the last call, and answers with their pixels.</summary>
    public List<SKRectI> KeepChanged(bool all)
    {
        changes.Clear();
        for (var tile = 0; tile < sums.Length; tile++)
        {
            if (all || sums[tile] != shown[tile])
                AddChange(tile % columns, tile / columns);
            else
                firstSeen[tile] = int.MaxValue;
        }
        sums.CopyTo(shown, 0);
        return changes;
    }

    /// <summary>Neighbours in a row become one box.</summary>
    void AddChange(int column, int row)
    {
        var box = SKRectI.Intersect(SKRectI.Create(column * Side, row * Side, Side, Side), SKRectI.Create(window));
        if (changes is [.., var last] && last.Top == box.Top && last.Right == box.Left)
            changes[^1] = SKRectI.Union(last, box);
        else
            changes.Add(box);
    }

    static SKRectI Touched(SKRectI pixels) =>
        new(pixels.Left / Side, pixels.Top / Side, (pixels.Right + Side - 1) / Side, (pixels.Bottom + Side - 1) / Side);
}
