namespace Ferrowick.Engine;

/// <summary>How a picture is painted: tinted, grey, mirrored or turned.</summary>
/// <param name="Tilt">degrees anticlockwise</param>
public readonly record struct Ink(SKColor Tint = default, bool Grey = false, bool Mirrored = false, int? Tilt = null)
{
    /// <summary>A tilted picture is smaller than its box by this factor, so that its corners stay inside.</summary>
    public const float TiltRoom = 1.42f;
}

/// <summary>A picture at one size and in one ink. The main thread and the painters' threads share it.</summary>
public sealed class Painted(string name, int width, int height, Ink ink)
{
    volatile PackedImage? image;
    volatile bool dropped;
    volatile int used;

    public string Name => name;
    public int Width => width;
    public int Height => height;
    public Ink Ink => ink;

    /// <summary>Null while it is being painted, and after it was dropped.</summary>
    public PackedImage? Image
    {
        get => image;
        internal set => image = value;
    }

    /// <summary>It is no longer kept. Whoever still wants it asks for a new one.</summary>
    public bool Dropped
    {
        get => dropped;
        internal set => dropped = value;
    }

    internal long Bytes => image?.Bytes ?? 0;

    /// <summary>The number of the drawing that last asked for it.</summary>
    internal int Used
    {
        get => used;
        set => used = value;
    }
}
