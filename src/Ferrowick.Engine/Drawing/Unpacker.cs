using System.Buffers;

namespace Ferrowick.Engine;

/// <summary>Keeps packed images unpacked whole while they are drawn in a way that needs it: by Skia, or turned.</summary>
sealed class Unpacker : IDisposable
{
    /// <summary>Clear pixels on every side of a framed image. They are what its edges fade into when it is turned.</summary>
    public const int Frame = 2;

    /// <summary>Drawings after which an image that was not needed goes. What moves in steps is drawn in about every fourth.</summary>
    const int KeptFor = 6;

    readonly Dictionary<int, (SKImage Image, int Used)> whole = [];

    /// <summary>Their memory is used again and again: a figure that sways has a new picture many times a second.</summary>
    readonly Dictionary<int, (uint[] Pixels, int Used)> framed = [];
    int drawing;

    /// <summary>Lets go of what was not needed lately.</summary>
    public void BeginDrawing()
    {
        drawing++;
        Release(usedBefore: drawing - KeptFor);
    }

    /// <summary>The result stays valid for this drawing.</summary>
    public SKImage Whole(PackedImage image)
    {
        var unpacked = whole.TryGetValue(image.Number, out var kept) ? kept.Image : image.Unpack();
        whole[image.Number] = (unpacked, drawing);
        return unpacked;
    }

    /// <summary>The rows of an image with a clear <see cref="Frame"/>. They stay valid for this drawing.</summary>
    public ReadOnlySpan<uint> Framed(PackedImage image)
    {
        var length = (image.Width + 2 * Frame) * (image.Height + 2 * Frame);
        if (!framed.TryGetValue(image.Number, out var kept))
        {
            kept.Pixels = ArrayPool<uint>.Shared.Rent(length + PackedImage.GroupPixels);
            image.Unpack(kept.Pixels.AsSpan(0, length + PackedImage.GroupPixels), Frame);
        }
        framed[image.Number] = (kept.Pixels, drawing);
        return kept.Pixels.AsSpan(0, length);
    }

    void Release(int usedBefore)
    {
        foreach (var (number, (image, used)) in whole)
            if (used < usedBefore)
            {
                whole.Remove(number);
                image.Dispose();
            }
        foreach (var (number, (pixels, used)) in framed)
            if (used < usedBefore)
            {
                framed.Remove(number);
                ArrayPool<uint>.Shared.Return(pixels);
            }
    }

    public void Dispose() => Release(usedBefore: int.MaxValue);
}
