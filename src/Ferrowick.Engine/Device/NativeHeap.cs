using System.Runtime.InteropServices;

namespace Ferrowick.Engine;

/// <summary>The memory outside the garbage collector's, where pictures and sounds live.</summary>
public static unsafe class NativeHeap
{
    const string Library = "libc.so.6";

    // The options' numbers in the GNU C library.
    const int TrimThreshold = -1;
    const int MapThreshold = -3;
    const int MostArenas = -8;

    // What is asked of a mapping: to be read and written, to be this process's own, to have no file, and to be there at once.
    const int ReadAndWrite = 0x3;
    const int PrivateAnonymousPopulated = 0x2 | 0x20 | 0x8000;

    /// <summary>From this size on, little is wasted by rounding a block up to whole pages.</summary>
    const int OwnPagesFrom = 7 << 10;
    const int LargeBlock = 512 << 10;
    const int SpareBytes = 2 << 20;
    const int Arenas = 2;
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

    /// <summary>
    /// A block of zeros that stays for a while. On Linux it gets pages of its own: thousands of such blocks that come and go would leave
    /// the C library's heap half empty, and it cannot give back a page that is still partly used.
    /// </summary>
    internal static void* Allocate(int bytes)
    {
        if (!HasOwnPages(bytes))
            return NativeMemory.AllocZeroed((nuint)bytes);
        var block = Map(null, (nuint)bytes, ReadAndWrite, PrivateAnonymousPopulated, file: -1, offset: 0);
        return (nint)block == -1 ? throw new InsufficientMemoryException() : block;
    }

    /// <param name="bytes">as they were asked of <see cref="Allocate"/></param>
    internal static void Free(void* block, int bytes)
    {
        if (block is not null && HasOwnPages(bytes))
            Unmap(block, (nuint)bytes);
        else
            NativeMemory.Free(block);
    }

    static bool HasOwnPages(int bytes) => IsGnu && bytes >= OwnPagesFrom;

    /// <summary>Gives back the holes that many small blocks have left. It does so beside the frames, and not too often.</summary>
    public static void GiveBack()
    {
        if (!IsGnu || Environment.TickCount64 < Interlocked.Read(ref nextTrim))
            return;
        Interlocked.Exchange(ref nextTrim, Environment.TickCount64 + MillisecondsBetweenTrims);
        Task.Run(() => Trim(spare: 0));
    }

    [DllImport(Library, EntryPoint = "mmap")]
    static extern void* Map(void* address, nuint bytes, int protection, int flags, int file, nint offset);

    [DllImport(Library, EntryPoint = "munmap")]
    static extern int Unmap(void* address, nuint bytes);

    [DllImport(Library, EntryPoint = "malloc_trim")]
    static extern int Trim(nuint spare);

    [DllImport(Library, EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
