using System.Runtime.InteropServices;

namespace Ferrowick.Engine;

/// <summary>The memory outside the garbage collector's, where the pixels of pictures live.</summary>
public static class NativeHeap
{
    // The options' numbers in the GNU C library.
    const int TrimThreshold = -1;
    const int MapThreshold = -3;
    const int MostArenas = -8;

    const int LargeBlock = 512 << 10;
    const int SpareBytes = 2 << 20;
    const int Arenas = 2;

    /// <summary>
    /// Left alone, the C library of Linux keeps a heap for each thread that has ever painted, and in each the largest pictures that it has held.
    /// This makes it give freed pictures back to the system, as other systems do by themselves.
    /// </summary>
    public static void KeepSmall()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetOption(MapThreshold, LargeBlock);
            SetOption(TrimThreshold, SpareBytes);
            SetOption(MostArenas, Arenas);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library, which has no such habit.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
