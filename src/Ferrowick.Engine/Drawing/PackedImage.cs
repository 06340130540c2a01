using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Ferrowick.Engine;

/// <summary>
/// An image that keeps a colour only where it differs from the pixel to its left, and one bit for each pixel that says whether it does.
/// Drawings have flat colours, so they shrink to between a half and a twentieth.
/// Nothing is lost, and a row unpacks as fast as it is copied.
/// It never changes, and any thread may make one.
/// </summary>
/// <remarks>The data lies outside the garbage collector's heap, which would keep the room of a forgotten image for minutes.</remarks>
public sealed unsafe class PackedImage : IDisposable
{
    /// <summary>The pixels whose bits share a byte. They are unpacked in one step.</summary>
    internal const int GroupPixels = 8;
    const int HalfGroup = GroupPixels / 2;

    /// <summary>A larger image is painted in strips of about so many pixels, so that it never lies unpacked in memory.</summary>
    const int StripPixels = 1 << 18;

    /// <summary>
    /// For each byte of bits: how many colours lie between that of the group's first pixel and that of each of its pixels.
    /// </summary>
    static readonly Vector256<uint>[] Spreads = [.. Enumerable.Range(0, 1 << GroupPixels).Select(SpreadOf)];

    static int made;

    /// <summary>A <see cref="Row"/> for each row, then the bits of all rows, then the colours.</summary>
    byte* memory;

    /// <param name="data">the <see cref="Data"/> of an image of that size</param>
    public PackedImage(int width, int height, ReadOnlySpan<byte> data)
    {
        Width = width;
        Height = height;
        Bytes = data.Length;
        memory = (byte*)NativeHeap.Allocate(Bytes);
        data.CopyTo(new(memory, Bytes));
    }

    ~PackedImage() => NativeHeap.Free(memory, Bytes);

    /// <summary>Left and right enclose the pixels that are not clear.</summary>
    /// <param name="FirstColour">counts the colours of the rows above</param>
    internal readonly record struct Row(int FirstColour, ushort Left, ushort Right);

    public int Width { get; }
    public int Height { get; }
    public int Bytes { get; }
    public bool IsDisposed => memory is null;

    /// <summary>All that a file must keep of it besides its size. The caller keeps the image alive while he reads.</summary>
    public ReadOnlySpan<byte> Data => new(memory, IsDisposed ? 0 : Bytes);

    /// <summary>No other image has it.</summary>
    internal int Number { get; } = Interlocked.Increment(ref made);

    /// <summary>A box of pixels through which nothing shows. It may be empty.</summary>
    internal SKRectI Solid { get; private init; }

    internal ReadOnlySpan<Row> Rows => MemoryMarshal.Cast<byte, Row>(Data)[..Height];

    public static SKImageInfo InfoOf(int width, int height) => new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);

    /// <param name="paint">draws the whole on a clear canvas. It is called once for each strip.</param>
    public static PackedImage Paint(int width, int height, Action<SKCanvas> paint)
    {
        var stripRows = Math.Clamp(StripPixels / width, 1, height);
        using var surface = SKSurface.Create(InfoOf(width, stripRows));
        using var packer = new Packer(width, height);
        var canvas = surface.Canvas;
        for (var top = 0; top < height; top += stripRows)
        {
            canvas.Clear();
            canvas.Save();
            canvas.Translate(0, -top);
            paint(canvas);
            canvas.RestoreToCount(1);
            using var strip = surface.PeekPixels();
            packer.Add(strip, SKRectI.Create(width, Math.Min(stripRows, height - top)));
        }
        return packer.Finish();
    }

    /// <param name="picture">in the form of <see cref="InfoOf"/></param>
    public static PackedImage Of(SKPixmap picture, SKRectI part)
    {
        using var packer = new Packer(part.Width, part.Height);
        packer.Add(picture, part);
        return packer.Finish();
    }

    /// <summary>A new image for Skia, which the caller disposes of.</summary>
    public SKImage Unpack()
    {
        var info = InfoOf(Width, Height);
        using var data = SKData.Create(info.BytesSize + GroupPixels * sizeof(uint));
        Unpack(MemoryMarshal.Cast<byte, uint>(data.Span), frame: 0);
        return SKImage.FromPixels(info, data);
    }

    /// <param name="pixels">is a group longer than the image with its frame</param>
    /// <param name="frame">so many clear pixels are added on every side</param>
    internal void Unpack(Span<uint> pixels, int frame)
    {
        var stride = Width + 2 * frame;
        pixels[..(frame * stride + frame)].Clear();
        for (var y = 0; y < Height; y++)
        {
            var row = pixels[((y + frame) * stride + frame)..];
            Unpack(y, 0, Width, row);
            row.Slice(Width, y < Height - 1 ? 2 * frame : row.Length - Width).Clear();
        }
        GC.KeepAlive(this);
    }

    /// <summary>Answers with the pixels of a row from one column up to another, which it has put somewhere into the room.</summary>
    /// <param name="room">is long enough for the whole groups that hold those pixels</param>
    internal ReadOnlySpan<uint> Unpack(int y, int left, int right, Span<uint> room)
    {
        var reader = new Reader(this);
        reader.GoTo(y, left / GroupPixels);
        foreach (ref var group in MemoryMarshal.Cast<uint, Vector256<uint>>(room)[..(GroupsOf(right) - left / GroupPixels)])
            group = reader.Next();
        return room.Slice(left % GroupPixels, right - left);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static int CountBits(ReadOnlySpan<byte> bits)
    {
        var count = 0;
        for (; bits.Length >= sizeof(ulong); bits = bits[sizeof(ulong)..])
            count += BitOperations.PopCount(MemoryMarshal.Read<ulong>(bits));
        foreach (var rest in bits)
            count += BitOperations.PopCount(rest);
        return count;
    }

    static Vector256<uint> SpreadOf(int changes)
    {
        Span<uint> spread = stackalloc uint[GroupPixels];
        for (var pixel = 1; pixel < GroupPixels; pixel++)
            spread[pixel] = spread[pixel - 1] + (uint)((changes >> pixel) & 1);
        return Vector256.Create<uint>(spread);
    }

    static int GroupsOf(int pixels) => (pixels + GroupPixels - 1) / GroupPixels;

    /// <summary>The bytes before the colours, which begin at a whole word.</summary>
    static int HeadBytes(int width, int height) => (height * (sizeof(Row) + GroupsOf(width)) / sizeof(uint) + 1) * sizeof(uint);

    public void Dispose()
    {
        NativeHeap.Free(memory, Bytes);
        memory = null;
        GC.SuppressFinalize(this);
    }

    /// <summary>Unpacks group after group along a row. Beyond the row's end its last pixel repeats.</summary>
    internal ref struct Reader
    {
        readonly ReadOnlySpan<Row> rows;
        readonly ReadOnlySpan<byte> bits;
        readonly ReadOnlySpan<uint> colours;
        readonly Vector256<uint>[] spreads = Spreads;
        readonly int groupsInRow;
        int nextGroup;
        int lastColour;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Reader(PackedImage image)
        {
            rows = image.Rows;
            bits = image.Data[(image.Height * sizeof(Row))..];
            colours = MemoryMarshal.Cast<byte, uint>(image.Data[HeadBytes(image.Width, image.Height)..]);
            groupsInRow = GroupsOf(image.Width);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void GoTo(int y, int group)
        {
            nextGroup = y * groupsInRow + group;
            lastColour = rows[y].FirstColour + CountBits(bits.Slice(y * groupsInRow, group)) - 1;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Vector256<uint> Next()
        {
            uint changes = bits[nextGroup++];
            if (!Vector256.IsHardwareAccelerated)
                return Vector256.Create(NextHalf(changes & ((1 << HalfGroup) - 1)), NextHalf(changes >> HalfGroup));
            var candidates = Vector256.Create(colours.Slice(lastColour + (int)(changes & 1), GroupPixels));
            lastColour += BitOperations.PopCount(changes);
            return Vector256.ShuffleNative(candidates, spreads[changes]);
        }

        /// <summary>ARM and older x86 processors shuffle only half a group in one step. A whole one would go pixel by pixel.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        Vector128<uint> NextHalf(uint changes)
        {
            var candidates = Vector128.Create(colours.Slice(lastColour + (int)(changes & 1), HalfGroup));
            lastColour += BitOperations.PopCount(changes);
            return Vector128.ShuffleNative(candidates, spreads[changes].GetLower());
        }
    }

    /// <summary>Collects the data of an image from the top down.</summary>
    sealed class Packer(int width, int height) : IDisposable
    {
        readonly SolidPart solid = new(height);
        readonly int head = HeadBytes(width, height);
        byte* data = (byte*)NativeMemory.AllocZeroed((nuint)HeadBytes(width, height));
        int rows;
        int colours;
        int roomForColours;

        public void Add(SKPixmap picture, SKRectI part)
        {
            var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
            var stride = picture.RowBytes / sizeof(uint);
            for (var y = part.Top; y < part.Bottom; y++)
                AddRow(pixels.Slice(y * stride + part.Left, width));
        }

        void AddRow(ReadOnlySpan<uint> pixels)
        {
            solid.AddRow(pixels);
            var kept = Reserve(width);
            var bits = new Span<byte>(data + height * sizeof(Row) + rows * GroupsOf(width), GroupsOf(width));
            var left = Math.Max(0, pixels.IndexOfAnyExcept(0u));
            ((Row*)data)[rows++] = new(colours, (ushort)left, checked((ushort)(pixels.LastIndexOfAnyExcept(0u) + 1)));
            var count = 0;
            for (var x = 0; x < width; x += 1 + pixels[x..].CommonPrefixLength(pixels[(x + 1)..]))
            {
                bits[x / GroupPixels] |= (byte)(1 << (x % GroupPixels));
                kept[count++] = pixels[x];
            }
            colours += count;
        }

        /// <summary>Colours are read a group at a time, so the last ones need others behind them.</summary>
        public PackedImage Finish()
        {
            Reserve(GroupPixels).Clear();
            return new(width, height, new(data, head + (colours + GroupPixels) * sizeof(uint))) { Solid = solid.Find() };
        }

        /// <summary>Room for so many more colours.</summary>
        Span<uint> Reserve(int count)
        {
            if (colours + count > roomForColours)
            {
                roomForColours = 2 * (colours + count);
                data = (byte*)NativeMemory.Realloc(data, (nuint)(head + roomForColours * sizeof(uint)));
            }
            return new((uint*)(data + head) + colours, count);
        }

        public void Dispose() => NativeMemory.Free(data);
    }
}
