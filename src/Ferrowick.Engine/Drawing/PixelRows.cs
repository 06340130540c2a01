using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using static Ferrowick.Engine.PackedImage;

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
        var all = Vector256.Create(weight);
        var x = 0;
        for (; x <= upper.Length - GroupPixels; x += GroupPixels)
            Mix(Vector256.Create(upper[x..]), Vector256.Create(lower[x..]), all).CopyTo(mixed[x..]);
        for (; x < upper.Length; x++)
            mixed[x] = Mix(Vector256.Create(upper[x]), Vector256.Create(lower[x]), all)[0];
    }

    /// <summary>Lays a row of pixels over another of the same length.</summary>
    public static void Blend(ReadOnlySpan<uint> source, Span<uint> target, byte alpha)
    {
        if (source.Length < GroupPixels)
        {
            for (var x = 0; x < source.Length; x++)
                target[x] = Over(Vector256.Create(source[x]), Vector256.Create(target[x]), alpha)[0];
            return;
        }

        // The last group overlaps the one before it, so it is worked out first, from pixels that are still untouched.
        var last = Over(Vector256.Create(source[^GroupPixels..]), Vector256.Create<uint>(target[^GroupPixels..]), alpha);
        var above = MemoryMarshal.Cast<uint, Vector256<uint>>(source);
        var below = MemoryMarshal.Cast<uint, Vector256<uint>>(target);
        for (var i = 0; i < above.Length; i++)
            below[i] = Over(above[i], below[i], alpha);
        last.CopyTo(target[^GroupPixels..]);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> Over(Vector256<uint> above, Vector256<uint> below, byte alpha)
    {
        if (alpha < byte.MaxValue)
            above = Weigh(above, Vector256.Create(alpha + 1u));
        return above + Weigh(below, Vector256.Create(Full) - (above >> 24));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<uint> Weigh(Vector256<uint> pixels, Vector256<uint> weight) => Join(Even(pixels) * weight, Even(pixels >> 8) * weight);

    /// <param name="weight">of the second</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> Mix(Vector256<uint> first, Vector256<uint> second, Vector256<uint> weight)
    {
        var rest = Vector256.Create(Full) - weight;
        return Join(Even(first) * rest + Even(second) * weight, Even(first >> 8) * rest + Even(second >> 8) * weight);
    }

    /// <summary>Mixes each of the first pairs of pixels into one.</summary>
    /// <param name="weight">of the second pixel of a pair</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> MixPairs(ReadOnlySpan<ulong> pairs, Vector256<uint> weight)
    {
        var low = Vector256.Create(pairs);
        var high = Vector256.Create(pairs[Vector256<ulong>.Count..]);
        return Mix(Vector256.Narrow(low, high), Vector256.Narrow(low >> 32, high >> 32), weight);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<uint> Even(Vector256<uint> pixels) => pixels & Vector256.Create(EvenChannels);

    /// <summary>Makes pixels of even and odd channels that have been multiplied by weights.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<uint> Join(Vector256<uint> even, Vector256<uint> odd) => Even(even >> 8) | (odd & Vector256.Create(~EvenChannels));
}
