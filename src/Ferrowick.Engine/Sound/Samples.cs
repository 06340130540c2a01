using System.Runtime.InteropServices;

namespace Ferrowick.Engine;

/// <summary>
/// Room for a sound while it is made, silent at first. It lies outside the garbage collector's heap: a piece of music takes tens of
/// megabytes, and they must be given back at once.
/// </summary>
sealed unsafe class Samples(int length) : IDisposable
{
    float* first = (float*)NativeMemory.AllocZeroed((nuint)length, sizeof(float));

    public Span<float> Span => new(first, length);

    /// <summary>Keeps only so many from the start.</summary>
    public void Shorten(int count) => length = Math.Min(length, count);

    public void Dispose()
    {
        NativeMemory.Free(first);
        first = null;
        length = 0;
    }
}
