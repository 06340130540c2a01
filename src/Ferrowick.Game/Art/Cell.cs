using System.Runtime.InteropServices;
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// One frame of an animation, cut down to what can be seen. X and Y lead from the feet to its corner.
/// Figures are flat colours, so the pixels are kept as runs: nothing is lost, and a frame unpacks in microseconds.
/// </summary>
/// <param name="Runs">
/// Again and again: a word with two counts, a colour that is repeated as often as the upper count says, and as many single pixels as the lower one.
/// </param>
public sealed record Cell(int X, int Y, int Width, int Height, uint[] Runs)
{
    const int CountBits = 16;
    const int LongestCount = (1 << CountBits) - 1;

    /// <summary>A shorter run would take more room than its pixels.</summary>
    const int ShortestRun = 3;

    public int Bytes => Runs.Length * sizeof(uint);

    /// <summary>The runs fill the frame exactly, which those from a damaged file may not.</summary>
    public bool IsWhole
    {
        get
        {
            var at = 0;
            var pixels = 0L;
            for (; at < Runs.Length; at += 2 + Singles(Runs[at]))
                pixels += Repeats(Runs[at]) + Singles(Runs[at]);
            return at == Runs.Length && pixels > 0 && pixels == (long)Width * Height;
        }
    }

    /// <summary>Packs a part of a picture in which the feet stand at that point. The picture is used up: its rows are moved together.</summary>
    public static Cell Of(SKBitmap picture, SKRectI part, SKPointI feet)
    {
        var all = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        for (var y = 0; y < part.Height; y++)
            all.Slice((part.Top + y) * picture.Width + part.Left, part.Width).CopyTo(all[(y * part.Width)..]);
        var pixels = all[..(part.Width * part.Height)];
        var runs = new uint[Pack(pixels, runs: [])];
        Pack(pixels, runs);
        return new(part.Left - feet.X, part.Top - feet.Y, part.Width, part.Height, runs);
    }

    /// <summary>Answers how long the runs are. Without room for them it only counts.</summary>
    static int Pack(ReadOnlySpan<uint> pixels, Span<uint> runs)
    {
        var length = 0;
        while (!pixels.IsEmpty)
        {
            var colour = pixels[0];
            var other = pixels.IndexOfAnyExcept(colour);
            var repeats = Math.Min(other < 0 ? pixels.Length : other, LongestCount);
            pixels = pixels[repeats..];
            var singles = 0;
            while (singles < Math.Min(pixels.Length, LongestCount) && !BeginsWithRun(pixels[singles..]))
                singles++;
            if (!runs.IsEmpty)
            {
                runs[length] = (uint)((repeats << CountBits) | singles);
                runs[length + 1] = colour;
                pixels[..singles].CopyTo(runs[(length + 2)..]);
            }
            length += 2 + singles;
            pixels = pixels[singles..];
        }
        return length;
    }

    static bool BeginsWithRun(ReadOnlySpan<uint> pixels) =>
        pixels.Length >= ShortestRun && !pixels[..ShortestRun].ContainsAnyExcept(pixels[0]);

    /// <summary>A new image, which the caller disposes of.</summary>
    public SKImage Unpack()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height));
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (ReadOnlySpan<uint> runs = Runs; !runs.IsEmpty; )
        {
            var repeats = Repeats(runs[0]);
            var singles = Singles(runs[0]);
            pixels[..repeats].Fill(runs[1]);
            runs.Slice(2, singles).CopyTo(pixels[repeats..]);
            pixels = pixels[(repeats + singles)..];
            runs = runs[(2 + singles)..];
        }
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    static int Repeats(uint counts) => (int)(counts >> CountBits);

    static int Singles(uint counts) => (int)(counts & LongestCount);
}
