using System.Runtime.InteropServices;

namespace Ferrowick.Engine;

/// <summary>The memory outside the garbage collector's, where the pixels of pictures live.</summary>
public static class NativeHeap
{
    const string Library = "libc.so.6";

    // The options' numbers in the GNU C library.
    const int TrimThreshold = -1;
    const int MapThreshold = -3;
    const int MostArenas = -8;

    const int LargeBlock = 512 << 10;
    const int SpareBytes = 2 << 20;
    const int Arenas = 1;
    const int MillisecondsBetweenTrims = 4000;

    /// <summary>One for the process, as the heap is.</summary>
    static long nextTrim;

    /// <summary>Other C libraries have neither the habit nor these calls.</summary>
    static readonly bool IsGnu =
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad(Library, out var library)
        && NativeLibrary.TryGetExport(library, "malloc_trim", out _);

    /// <summary>
    /// Left alone, the C library of Linux keeps a heap for each thread that has ever painted, and in each the largest pictures that it has
    /// held. This makes it give freed pictures back to the system, as other systems do by themselves.
    /// </summary>
    public static void KeepSmall()
    {
        if (!IsGnu)
            return;
        SetOption(MapThreshold, LargeBlock);
        SetOption(TrimThreshold, SpareBytes);
        SetOption(MostArenas, Arenas);
    }

    /// <summary>Gives back the holes that many small blocks have left. It does so beside the frames, and not too often.</summary>
    public static void GiveBack()
    {
        if (!IsGnu || Environment.TickCount64 < Interlocked.Read(ref nextTrim))
            return;
        Interlocked.Exchange(ref nextTrim, Environment.TickCount64 + MillisecondsBetweenTrims);
        Task.Run(() => Trim(spare: 0));
    }

    [DllImport(Library, EntryPoint = "malloc_trim")]
    static extern int Trim(nuint spare);

    [DllImport(Library, EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
