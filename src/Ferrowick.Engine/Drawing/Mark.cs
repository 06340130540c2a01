using System.Runtime.CompilerServices;

namespace Ferrowick.Engine;

enum MarkKind
{
    /// <summary>A <see cref="PackedImage"/>.</summary>
    Packed,

    /// <summary>An image of Skia.</summary>
    Image,
    Text,
    Box,
    Shapes,

    /// <summary>What follows stays inside a box or an outline, until <see cref="Restore"/>.</summary>
    Clip,

    /// <summary>What follows fades as one picture, until <see cref="Restore"/>.</summary>
    Layer,
    Restore,
}

/// <summary>
/// One step of a <see cref="Sketch"/>: all that is needed to draw it later, and to tell whether it differs from the last frame's.
/// </summary>
struct Mark(MarkKind kind)
{
    public readonly MarkKind Kind = kind;

    /// <summary>The image, text layout, recorded shapes or outline.</summary>
    public object? What;

    /// <summary>Whose drawing it is part of, for tests that ask what covers what.</summary>
    public SceneObject? Thing;

    /// <summary>From the measures of <see cref="Box"/> to pixels.</summary>
    public SKMatrix Matrix = SKMatrix.Identity;
    public SKRect Box;
    public float Round;

    /// <summary>The colour of a box. Of other marks only its alpha counts.</summary>
    public SKColor Colour = SKColors.White;
    public SKColorFilter? Filter;

    /// <summary>An image that is copied pixel for pixel.</summary>
    public bool Exact;

    /// <summary>It is neither part of a layer nor cut to an outline.</summary>
    public bool Plain;

    /// <summary>Stands for <see cref="What"/> in the fingerprint. Shapes and outlines need it, being new objects in every frame.</summary>
    public int? Version;

    /// <summary>The pixels that it may touch.</summary>
    public SKRectI Reach;

    public readonly int Fingerprint()
    {
        var print = new HashCode();
        print.Add(Version ?? RuntimeHelpers.GetHashCode(What));
        print.Add(HashCode.Combine(Matrix.ScaleX, Matrix.SkewX, Matrix.TransX, Matrix.SkewY, Matrix.ScaleY, Matrix.TransY));
        print.Add(HashCode.Combine(Box.Left, Box.Top, Box.Right, Box.Bottom, Round, (uint)Colour, RuntimeHelpers.GetHashCode(Filter)));
        return print.ToHashCode();
    }
}
