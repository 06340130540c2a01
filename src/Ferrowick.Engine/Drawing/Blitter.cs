using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using static Ferrowick.Engine.PackedImage;
using static Ferrowick.Engine.PixelRows;

namespace Ferrowick.Engine;

/// <summary>
/// Puts packed images straight into the memory of a canvas. Skia would need each image unpacked whole,
/// and takes several times as long to stretch or turn one.
/// </summary>
sealed unsafe class Blitter(Unpacker unpacker)
{
    readonly SKPixmap target = new();
    nint address;
    int rowBytes;

    // Rows to work in. For each pixel to be drawn: where it lies in the image, its weights, and the pairs of pixels above and below it.
    int[] places = [];
    uint[] across = [];
    uint[] down = [];
    ulong[] upperPairs = [];
    ulong[] lowerPairs = [];
    uint[] mixed = [];

    // Two rows of the image, unpacked.
    uint[] upperRow = [];
    uint[] lowerRow = [];

    /// <summary>Answers whether it can draw there: the canvas's pixels must be in reach, and have the form of a packed image's.</summary>
    public bool TryBegin(SKCanvas canvas, SKSizeI window)
    {
        // On a processor without vectors, Skia is many times faster.
        if (!Vector128.IsHardwareAccelerated || canvas.Surface?.PeekPixels(target) != true)
            return false;
        var info = target.Info;
        if (info.ColorType != SKColorType.Bgra8888 || info.Width < window.Width || info.Height < window.Height)
            return false;
        address = target.GetPixels();
        rowBytes = target.RowBytes;
        return true;
    }

    /// <summary>Lays a colour over that part of the canvas.</summary>
    public void Fill(SKColor colour, SKRectI part)
    {
        MakeRoom(part.Width);
        var row = mixed.AsSpan(0, part.Width);
        row.Fill((uint)colour.WithAlpha(byte.MaxValue));
        for (var y = part.Top; y < part.Bottom; y++)
            Blend(row, RowOf(part, y), colour.Alpha);
    }

    /// <summary>Draws an image pixel for pixel, as far as it lies in that part of the canvas.</summary>
    public void Copy(PackedImage image, SKPointI corner, byte alpha, SKRectI part)
    {
        var source = part;
        source.Offset(-corner.X, -corner.Y);
        var isSolid = alpha == byte.MaxValue && image.Solid.Contains(source);
        var groupsFitCanvas = part.Left >= GroupPixels && part.Right + GroupPixels <= rowBytes / sizeof(uint);
        if (groupsFitCanvas && !isSolid)
        {
            BlendGroups(image, corner, alpha, source);
            return;
        }
        MakeRoom(image.Width);
        var rows = image.Rows;
        for (var y = source.Top; y < source.Bottom; y++)
        {
            if (rows[y].Right == 0)
                continue;
            var pixels = image.Unpack(y, source.Left, source.Right, upperRow);
            if (isSolid)
                pixels.CopyTo(RowOf(part, corner.Y + y));
            else
                Blend(pixels, RowOf(part, corner.Y + y), alpha);
        }
    }

    /// <summary>
    /// The quick way, which figures take: each group goes from its packed form onto the canvas. Its pixels beside the part count as clear,
    /// so the canvas must have pixels there, but they stay as they are.
    /// </summary>
    /// <param name="source">the part, in pixels of the image</param>
    void BlendGroups(PackedImage image, SKPointI corner, byte alpha, SKRectI source)
    {
        var reader = new Reader(image);
        var rows = image.Rows;
        var columns = Vector256<uint>.Indices - Vector256.Create((uint)source.Left);
        var width = Vector256.Create((uint)source.Width);
        for (var y = source.Top; y < source.Bottom; y++)
        {
            var firstGroup = (int)((uint)Math.Max(source.Left, rows[y].Left) / GroupPixels);
            var right = Math.Min(source.Right, rows[y].Right);
            var line = (uint*)(address + (nint)(corner.Y + y) * rowBytes) + corner.X;
            reader.GoTo(y, firstGroup);
            for (var x = firstGroup * GroupPixels; x < right; x += GroupPixels)
            {
                var isInPart = Vector256.LessThan(columns + Vector256.Create((uint)x), width);
                Over(reader.Next() & isInPart, Vector256.Load(line + x), alpha).Store(line + x);
            }
        }
    }

    /// <summary>Draws an image into a box of another size. Each pixel is mixed from the four nearest ones.</summary>
    /// <param name="part">the pixels to draw, which lie inside the box</param>
    public void Stretch(PackedImage image, SKRect box, byte alpha, SKRectI part)
    {
        var count = part.Width;
        MakeRoom(Math.Max(count, image.Width));
        for (var x = 0; x < count; x++)
            (places[x], across[x]) = Locate((part.Left + x + 0.5f - box.Left) / box.Width, image.Width);
        var rows = image.Rows;
        for (var y = part.Top; y < part.Bottom; y++)
        {
            var (row, weight) = Locate((y + 0.5f - box.Top) / box.Height, image.Height);
            var nextRow = Math.Min(row + 1, image.Height - 1);
            var start = FirstFrom(Math.Min(rows[row].Left, rows[nextRow].Left) - 1);
            var width = FirstFrom(Math.Max(rows[row].Right, rows[nextRow].Right)) - start;
            if (width <= 0)
                continue;
            var wanted = places.AsSpan(start, width);
            var (first, end) = (wanted[0], Math.Min(wanted[^1] + 2, image.Width));
            var upper = image.Unpack(row, first, end, upperRow);
            var lower = image.Unpack(nextRow, first, end, lowerRow);
            Mix(upper, lower, weight, mixed.AsSpan(first));
            Gather(mixed, wanted, upperPairs);
            for (var x = 0; x < width; x += GroupPixels)
                MixPairs(upperPairs.AsSpan(x), Vector256.Create(across, start + x)).CopyTo(mixed, x);
            Blend(mixed.AsSpan(0, width), RowOf(part, y).Slice(start, width), alpha);
        }

        // The first pixel of the part that is mixed from that column of the image or a later one. What is clear at both ends is left out.
        int FirstFrom(int column)
        {
            var (low, high) = (0, count);
            while (low < high)
            {
                var middle = (low + high) / 2;
                (low, high) = places[middle] < column ? (middle + 1, high) : (low, middle);
            }
            return low;
        }
    }

    /// <summary>Draws an image at any angle, with smooth edges. Each pixel is mixed from the four nearest ones.</summary>
    /// <param name="toImage">from the pixels of the canvas to those of the image</param>
    public void Turn(PackedImage image, Matrix3x2 toImage, byte alpha, SKRectI part)
    {
        var framed = unpacker.Framed(image);
        var size = new SKSizeI(image.Width + 2 * Unpacker.Frame, image.Height + 2 * Unpacker.Frame);
        var count = part.Width;
        MakeRoom(count);
        for (var y = part.Top; y < part.Bottom; y++)
        {
            var start = Vector2.Transform(new(part.Left + 0.5f, y + 0.5f), toImage) + new Vector2(Unpacker.Frame - 0.5f);
            LocateAlong(start, step: new(toImage.M11, toImage.M12), count, size);
            Gather(framed, places.AsSpan(0, count), upperPairs);
            Gather(framed[size.Width..], places.AsSpan(0, count), lowerPairs);
            for (var x = 0; x < count; x += GroupPixels)
            {
                var weight = Vector256.Create(across, x);
                Mix(MixPairs(upperPairs.AsSpan(x), weight), MixPairs(lowerPairs.AsSpan(x), weight), Vector256.Create(down, x))
                    .CopyTo(mixed, x);
            }
            Blend(mixed.AsSpan(0, count), RowOf(part, y), alpha);
        }
    }

    /// <summary>Finds places and weights along a line through a framed image. What lies outside is moved onto the frame.</summary>
    void LocateAlong(Vector2 start, Vector2 step, int count, SKSizeI size)
    {
        for (var i = 0; i < count; i += GroupPixels)
        {
            var steps = Vector256<float>.Indices + Vector256.Create((float)i);
            var x = InWeights(Vector256.Create(start.X) + steps * step.X, size.Width);
            var y = InWeights(Vector256.Create(start.Y) + steps * step.Y, size.Height);
            ((y >> WeightBits) * size.Width + (x >> WeightBits)).CopyTo(places, i);
            (x.AsUInt32() & Vector256.Create(Full - 1)).CopyTo(across, i);
            (y.AsUInt32() & Vector256.Create(Full - 1)).CopyTo(down, i);
        }

        // The last pixel of a side is left out, since each place is read together with its neighbour.
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static Vector256<int> InWeights(Vector256<float> pixels, int side) =>
            Vector256.Clamp(Vector256.ConvertToInt32Native(pixels * Full), Vector256<int>.Zero, Vector256.Create((side - 2) << WeightBits));
    }

    /// <summary>Reads the pixel at each of those places, together with its right neighbour.</summary>
    static void Gather(ReadOnlySpan<uint> pixels, ReadOnlySpan<int> wanted, Span<ulong> pairs)
    {
        pairs = pairs[..wanted.Length];
        fixed (uint* first = pixels)
            for (var i = 0; i < wanted.Length; i++)
                pairs[i] = Unsafe.ReadUnaligned<ulong>(first + wanted[i]);
    }

    /// <summary>The last pixel whose middle lies before that share of a side, and the weight of the pixel after it.</summary>
    static (int Pixel, uint Weight) Locate(float share, int pixels)
    {
        var at = Math.Clamp(share * pixels - 0.5f, 0, pixels - 1);
        return ((int)at, (uint)((at - (int)at) * Full));
    }

    void MakeRoom(int pixels)
    {
        var length = pixels + GroupPixels;
        if (mixed.Length >= length)
            return;
        places = new int[length];
        across = new uint[length];
        down = new uint[length];
        upperPairs = new ulong[length];
        lowerPairs = new ulong[length];
        mixed = new uint[length];
        upperRow = new uint[length];
        lowerRow = new uint[length];
    }

    Span<uint> RowOf(SKRectI part, int y) => new((uint*)(address + (nint)y * rowBytes) + part.Left, part.Width);
}
