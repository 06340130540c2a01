namespace Ferrowick;

/// <summary>
/// The save on the disk: save.dat, and the one before it. A new one is written beside them, flushed, and then takes the place in one step,
/// so that a whole one stands there at every moment, also after a power cut. A file that is passed over is kept under a name of its own.
/// Writing waits for the disk: the game leaves that to <see cref="SaveWriter"/>.
/// </summary>
public sealed class SaveStore(string folder)
{
    /// <summary>About the size of a young game's save.</summary>
    const int LeastProbeBytes = 8 << 10;

    string Now => Path.Combine(folder, "save.dat");
    string Before => Path.Combine(folder, "save.before.dat");
    string Next => Path.Combine(folder, "save.next.dat");

    readonly HashSet<string> toKeep = [];
    string? opened;

    /// <summary>Why files were passed over.</summary>
    public List<Exception> Troubles { get; } = [];

    /// <summary>The newest save that opens. None means a new game, or, with <see cref="Troubles"/>, that nothing could be read.</summary>
    /// <param name="usable">a file that fails this test counts as one that does not open</param>
    public SaveFile? Read(Func<SaveFile, bool>? usable = null)
    {
        Troubles.Clear();
        return Read(Now, usable) ?? ReadUnfinished(usable) ?? Read(Before, usable);
    }

    /// <summary>The program may have ended between the writing and the taking place. Then the new one is whole and the newest there is.</summary>
    SaveFile? ReadUnfinished(Func<SaveFile, bool>? usable)
    {
        if (Read(Next, usable) is not { } file)
            return null;
        try
        {
            TakePlace();
            opened = Now;
        }
        catch (Exception error) when (Disk.IsTrouble(error)) { }
        return file;
    }

    SaveFile? Read(string path, Func<SaveFile, bool>? usable)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            if (new FileInfo(path).Length > SaveFormat.MostBytes)
                throw new InvalidDataException("It is too long for a save.");
            var file = SaveFormat.Unpack(File.ReadAllBytes(path));
            if (usable?.Invoke(file) == false)
                throw new InvalidDataException("It holds no game that can go on.");
            opened = path;
            return file;
        }
        // Whatever a stranger's bytes set off, the game starts.
        catch (Exception error)
        {
            // A half-written next one was never a save, and nobody misses it.
            if (path != Next)
            {
                toKeep.Add(path);
                Troubles.Add(error);
            }
            return null;
        }
    }

    public void Write(byte[] bytes)
    {
        Directory.CreateDirectory(folder);
        Disk.WriteAndFlush(Next, bytes);
        TakePlace();
    }

    void TakePlace()
    {
        if (toKeep.Contains(Before) && File.Exists(Before))
            File.Move(Before, Aside(Before));
        toKeep.Remove(Before);
        if (File.Exists(Now))
            File.Replace(Next, Now, toKeep.Contains(Now) ? Aside(Now) : Before);
        else
            File.Move(Next, Now);
        toKeep.Remove(Now);
        Disk.FlushFolder(folder);
    }

    /// <summary>Throws as a save would if the disk has no room for one, and leaves the saves alone.</summary>
    public void Probe()
    {
        if (opened == Next)
            throw new IOException("The last save could not take its place.");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Next, new byte[Math.Max(LeastProbeBytes, opened is null ? 0 : new FileInfo(opened).Length)]);
        File.Delete(Next);
    }

    /// <summary>The game does not hold all of the save that was read: the next one must not take its place without a copy.</summary>
    public void Keep()
    {
        if (opened is not null)
            toKeep.Add(opened);
    }

    string Aside(string path) =>
        Path.Combine(folder, $"save.broken.{File.GetLastWriteTime(path):yyyy-MM-dd.HH-mm-ss}.{(path == Now ? 1 : 2)}.dat");
}
