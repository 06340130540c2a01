using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ferrowick.Engine;

/// <summary>Arithmetic on pixels, several at a time. Their colours are multiplied by their alpha already.</summary>
static class PixelRows
{
    /// <summary>The weight of a pixel that counts in full.</summary>
    public const uint Full = 1 << WeightBits;
    public const int WeightBits = 8;

    /// <summary>Two of a pixel's four channels, each with room above it for being multiplied by a weight.</summary>
    const uint EvenChannels = 0x00FF00FF;

    /// <param name="weight">of the lower row</param>
    public static void Mix(ReadOnlySpan<uint> upper, ReadOnlySpan<uint> lower, uint weight, Span<uint> mixed)
    {
        var all = new Vector<uint>(weight);
        var x = 0;
        for (; x <= upper.Length - Vector<uint>.Count; x += Vector<uint>.Count)
            Mix(new(upper[x..]), new(lower[x..]), all).CopyTo(mixed[x..]);
        for (; x < upper.Length; x++)
            mixed[x] = Mix(new(upper[x]), new(lower[x]), all)[0];
    }

    /// <summary>Lays a row of pixels over another of the same length.</summary>
    public static void Blend(ReadOnlySpan<uint> source, Span<uint> target, byte alpha)
    {
        var step = Vector<uint>.Count;
        if (source.Length < step)
        {
            for (var x = 0; x < source.Length; x++)
                target[x] = Over(new(source[x]), new(target[x]), alpha)[0];
            return;
        }

        // The last step overlaps the one before it, so it is worked out first, from pixels that are still untouched.
        var last = Over(new(source[^step..]), new(target[^step..]), alpha);
        var above = MemoryMarshal.Cast<uint, Vector<uint>>(source);
        var below = MemoryMarshal.Cast<uint, Vector<uint>>(target);
        for (var i = 0; i < above.Length; i++)
            below[i] = Over(above[i], below[i], alpha);
        last.CopyTo(target[^step..]);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<uint> Over(Vector<uint> above, Vector<uint> below, byte alpha)
    {
        if (alpha < byte.MaxValue)
            above = Weigh(above, new(alpha + 1u));
        return above + Weigh(below, new Vector<uint>(Full) - (above >> 24));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<uint> Weigh(Vector<uint> pixels, Vector<uint> weight) => Join(Even(pixels) * weight, Even(pixels >> 8) * weight);

    /// <param name="weight">of the second</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector<uint> Mix(Vector<uint> first, Vector<uint> second, Vector<uint> weight)
    {
        var rest = new Vector<uint>(Full) - weight;
        return Join(Even(first) * rest + Even(second) * weight, Even(first >> 8) * rest + Even(second >> 8) * weight);
    }

    /// <summary>Mixes each of the first pairs of pixels into one.</summary>
    /// <param name="weight">of the second pixel of a pair</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector<uint> MixPairs(ReadOnlySpan<ulong> pairs, Vector<uint> weight)
    {
        var low = new Vector<ulong>(pairs);
        var high = new Vector<ulong>(pairs[Vector<ulong>.Count..]);
        return Mix(Vector.Narrow(low, high), Vector.Narrow(low >> 32, high >> 32), weight);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<uint> Even(Vector<uint> pixels) => pixels & new Vector<uint>(EvenChannels);

    /// <summary>Makes pixels of even and odd channels that have been multiplied by weights.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<uint> Join(Vector<uint> even, Vector<uint> odd) => Even(even >> 8) | (odd & new Vector<uint>(~EvenChannels));
}
