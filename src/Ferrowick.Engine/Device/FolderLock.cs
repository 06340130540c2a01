namespace Ferrowick.Engine;

/// <summary>
/// Two programs on one save would overwrite each other's play, so the first holds the folder until it ends, in whatever way.
/// When the folder is removed meanwhile, the lock is made anew.
/// </summary>
public sealed class FolderLock : IDisposable
{
    // What the systems answer when another program holds the file
    const int HeldOnLinux = 11;
    const int HeldOnMacOS = 35;
    const int HeldOnWindows = unchecked((int)0x80070020);

    static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.25);

    readonly string folder;
    readonly Lock gate = new();
    Timer? watch;
    FileStream? held;

    FolderLock(string folder) => this.folder = folder;

    string LockFile => Path.Combine(folder, "open");

    /// <summary>
    /// Null when another program holds the folder. A folder that cannot be written counts as free, since no save in it can be harmed.
    /// </summary>
    public static FolderLock? Take(string folder)
    {
        var taken = new FolderLock(folder);
        if (taken.Hold() is IOException { HResult: HeldOnLinux or HeldOnMacOS or HeldOnWindows })
            return null;
        taken.watch = new(_ => taken.Renew(), null, BetweenLooks, BetweenLooks);
        return taken;
    }

    void Renew()
    {
        lock (gate)
            if (watch is not null && (held is null || !File.Exists(LockFile)))
                Hold();
    }

    /// <summary>Answers what stood in the way, if anything.</summary>
    Exception? Hold()
    {
        held?.Dispose();
        held = null;
        try
        {
            Directory.CreateDirectory(folder);
            Disk.LiftWriteProtection(LockFile);
            held = new(LockFile, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return null;
        }
        catch (Exception error) when (Disk.IsTrouble(error))
        {
            return error;
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            watch?.Dispose();
            watch = null;
            held?.Dispose();
        }
    }
}
