using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Ferrowick.Engine;

/// <summary>
/// The steps of writing a file so that it outlasts a power cut: write it beside the old one and flush it, rename it, flush the folder.
/// A flush takes tens of milliseconds on some disks, so none of this belongs in a frame.
/// </summary>
public static class Disk
{
    const int ReadOnly = 0;

    static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(1);
    static readonly TimeSpan BetweenTries = TimeSpan.FromMilliseconds(50);

    /// <summary>Whether the error is the disk's doing (full, locked, gone) and not the program's.</summary>
    public static bool IsTrouble(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>
    /// Tries for a second before it gives up: a virus scanner or a backup may hold a file for a moment, and no player needs to hear of that.
    /// </summary>
    public static T Insist<T>(Func<T> work)
    {
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(BetweenTries))
            try
            {
                return work();
            }
            catch (Exception error) when (IsTrouble(error) && waited.Elapsed < LongestHold) { }
    }

    public static void Insist(Action work) =>
        Insist(() =>
        {
            work();
            return true;
        });

    /// <summary>Returns when the disk itself has the bytes.</summary>
    public static void WriteAndFlush(string path, ReadOnlySpan<byte> bytes)
    {
        LiftWriteProtection(path);
        using var file = File.OpenHandle(path, FileMode.Create, FileAccess.Write);
        RandomAccess.Write(file, bytes, 0);
        RandomAccess.FlushToDisk(file);
    }

    /// <summary>Puts a new file in the place of an old one, in one step, and keeps the old one under a third name.</summary>
    public static void Replace(string path, string old, string oldKeptAs)
    {
        LiftWriteProtection(old);
        LiftWriteProtection(oldKeptAs);
        File.Replace(path, old, oldKeptAs);
    }

    /// <summary>
    /// What a player has copied from a read-only disc is marked as read-only too. Nobody can write such a file, and on Windows nothing can take
    /// its place.
    /// </summary>
    public static void LiftWriteProtection(string path)
    {
        try
        {
            if (File.Exists(path) && File.GetAttributes(path) is var attributes && attributes.HasFlag(FileAttributes.ReadOnly))
                File.SetAttributes(path, attributes & ~FileAttributes.ReadOnly);
        }
        // Where the mark cannot be taken off, the file may still be replaced.
        catch (Exception error) when (IsTrouble(error)) { }
    }

    /// <summary>
    /// Waits until the folder's file names are on the disk. Windows has no such call: its file system keeps a journal of them.
    /// </summary>
    public static void FlushFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
            return;
        var descriptor = Open(folder, ReadOnly);
        if (descriptor < 0)
            return;
        using var handle = new SafeFileHandle(descriptor, ownsHandle: true);
        RandomAccess.FlushToDisk(handle);
    }

    /// <summary>The bytes that may still be written to the disk of the folder, or 0 where that cannot be told.</summary>
    public static long FreeBytes(string folder)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace;
        }
        catch (Exception error) when (IsTrouble(error) || error is ArgumentException)
        {
            return 0;
        }
    }

    // The runtime refuses to open a folder as a file.
    [DllImport("libc", EntryPoint = "open")]
    static extern int Open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);
}
