namespace Ferrowick.Engine;

/// <summary>Keeps packed images unpacked whole while they are drawn in a way that needs it: by Skia, or turned.</summary>
sealed class Unpacker : IDisposable
{
    /// <summary>Drawings after which an image that was not needed goes. What moves in steps is drawn in about every fourth.</summary>
    const int KeptFor = 6;

    readonly Dictionary<(int Image, int Frame), (SKImage Image, int Used)> unpacked = [];
    int drawing;

    /// <summary>Lets go of what was not needed lately.</summary>
    public void BeginDrawing()
    {
        drawing++;
        foreach (var (key, (image, used)) in unpacked)
        {
            if (used >= drawing - KeptFor)
                continue;
            unpacked.Remove(key);
            image.Dispose();
        }
    }

    /// <summary>The result stays valid for this drawing.</summary>
    /// <param name="frame">so many clear pixels are added on every side</param>
    public SKImage Whole(PackedImage image, int frame = 0)
    {
        var key = (image.Number, frame);
        var whole = unpacked.TryGetValue(key, out var kept) ? kept.Image : image.Unpack(frame);
        unpacked[key] = (whole, drawing);
        return whole;
    }

    public void Dispose()
    {
        foreach (var (image, _) in unpacked.Values)
            image.Dispose();
        unpacked.Clear();
    }
}
