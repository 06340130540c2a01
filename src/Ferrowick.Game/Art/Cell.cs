using System.Buffers.Binary;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// One frame of an animation, cut down to what can be seen. X and Y lead from the feet to its corner.
/// Figures are a few flat colours, so their pixels are kept as short codes: nothing is lost, and a frame unpacks in microseconds.
/// </summary>
/// <remarks>The codes lie outside the garbage collector's heap, which would keep the room of a forgotten figure for minutes.</remarks>
public sealed class Cell(SKRectI box, int bytes) : IDisposable
{
    // A code is a byte. Below FirstRepeat it is the slot of a colour that came lately; from there on it repeats the last pixel
    // once, twice and so on. The two highest are followed by a new colour: an opaque one in three bytes, or any in four.
    const int FirstRepeat = 128;
    const int NewOpaque = 254;
    const int NewColour = 255;
    const int MostRepeats = NewOpaque - FirstRepeat;
    const uint OpaqueAlpha = 0xFF000000;

    /// <summary>A colour is always read and written as four bytes, also the last one.</summary>
    const int Padding = 1;

    readonly SKData memory = SKData.Create(bytes);

    public int X => box.Left;
    public int Y => box.Top;
    public int Width => box.Width;
    public int Height => box.Height;
    public int Bytes => bytes;
    public Span<byte> Codes => memory.Span;

    /// <summary>Packs a part of a picture in which the feet stand at that point. The picture is used up: its rows are moved together.</summary>
    public static Cell Of(SKBitmap picture, SKRectI part, SKPointI feet)
    {
        var all = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        for (var y = 0; y < part.Height; y++)
            all.Slice((part.Top + y) * picture.Width + part.Left, part.Width).CopyTo(all[(y * part.Width)..]);
        var pixels = all[..(part.Width * part.Height)];
        part.Offset(-feet.X, -feet.Y);
        var cell = new Cell(part, bytes: Pack(pixels, codes: []) + Padding);
        cell.Codes.Clear();
        Pack(pixels, cell.Codes);
        return cell;
    }

    /// <summary>Answers how long the codes are. Without room for them it only counts.</summary>
    static int Pack(ReadOnlySpan<uint> pixels, Span<byte> codes)
    {
        Span<uint> recent = stackalloc uint[FirstRepeat];
        uint last = 0;
        var length = 0;
        while (!pixels.IsEmpty)
        {
            var colour = pixels[0];
            var count = 1;
            int code;
            if (colour == last)
            {
                var next = pixels[..Math.Min(pixels.Length, MostRepeats)];
                count = next.IndexOfAnyExcept(colour) is >= 0 and var other ? other : next.Length;
                code = FirstRepeat + count - 1;
            }
            else if (recent[SlotOf(colour)] == colour)
                code = SlotOf(colour);
            else
                code = colour >= OpaqueAlpha ? NewOpaque : NewColour;

            if (!codes.IsEmpty)
            {
                codes[length] = (byte)code;
                if (code >= NewOpaque)
                    BinaryPrimitives.WriteUInt32LittleEndian(codes[(length + 1)..], colour);
            }
            length += 1 + BytesAfter(code);
            recent[SlotOf(colour)] = last = colour;
            pixels = pixels[count..];
        }
        return length;
    }

    /// <summary>A new image, which the caller disposes of.</summary>
    public SKImage Unpack()
    {
        var info = new SKImageInfo(Width, Height);
        using var data = SKData.Create(info.BytesSize);
        Unpack(Codes, MemoryMarshal.Cast<byte, uint>(data.Span));
        GC.KeepAlive(memory);
        return SKImage.FromPixels(info, data);
    }

    static void Unpack(ReadOnlySpan<byte> codes, Span<uint> pixels)
    {
        Span<uint> recent = stackalloc uint[FirstRepeat];
        uint colour = 0;
        var at = 0;
        for (var pixel = 0; pixel < pixels.Length; )
        {
            int code = codes[at++];
            if (code < FirstRepeat)
                pixels[pixel++] = colour = recent[code];
            else if (code < NewOpaque)
            {
                pixels.Slice(pixel, code - FirstRepeat + 1).Fill(colour);
                pixel += code - FirstRepeat + 1;
            }
            else
            {
                colour = BinaryPrimitives.ReadUInt32LittleEndian(codes[at..]) | (code == NewOpaque ? OpaqueAlpha : 0);
                pixels[pixel++] = recent[SlotOf(colour)] = colour;
                at += BytesAfter(code);
            }
        }
    }

    static int BytesAfter(int code) =>
        code switch
        {
            NewOpaque => 3,
            NewColour => 4,
            _ => 0,
        };

    /// <summary>The upper seven bits of a multiplicative hash.</summary>
    static int SlotOf(uint colour) => (int)((colour * 0x9E3779B1) >> 25);

    public void Dispose() => memory.Dispose();
}
