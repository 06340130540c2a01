namespace Ferrowick;

/// <summary>
/// The save files on the disk: save.dat and the one before it. A new save is written beside them, flushed, and then renamed in one step, so
/// there is always a whole one, also after a power cut. A file that could not be used is kept under another name. These calls block; the
/// game makes them through <see cref="SaveWriter"/>.
/// </summary>
public sealed class SaveStore(string folder)
{
    /// <summary>About the size of a young game's save.</summary>
    const int LeastProbeBytes = 8 << 10;

    string Current => Path.Combine(folder, "save.dat");
    string Before => Path.Combine(folder, "save.before.dat");
    string Next => Path.Combine(folder, "save.next.dat");

    readonly HashSet<string> toKeep = [];
    string? opened;

    /// <summary>Why files were passed over.</summary>
    public List<Exception> Troubles { get; } = [];

    /// <summary>
    /// The newest save that can be read. Null means a new game or, if there are <see cref="Troubles"/>, that none was readable.
    /// </summary>
    /// <param name="usable">A file that fails this test counts as unreadable.</param>
    public SaveFile? Read(Func<SaveFile, bool>? usable = null)
    {
        Troubles.Clear();
        return Read(Current, usable) ?? ReadUnfinished(usable) ?? Read(Before, usable);
    }

    /// <summary>
    /// The program may have ended after writing a save and before renaming it. That save is whole, and is put in place now.
    /// </summary>
    SaveFile? ReadUnfinished(Func<SaveFile, bool>? usable)
    {
        if (Read(Next, usable) is not { } file)
            return null;
        try
        {
            PutNextInPlace();
            opened = Current;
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
                throw new InvalidDataException("The file is too long for a save.");
            var file = SaveFormat.Unpack(Disk.Insist(() => File.ReadAllBytes(path)));
            if (usable?.Invoke(file) == false)
                throw new InvalidDataException("The file holds no playable game.");
            opened = path;
            return file;
        }
        // No error that a damaged or forged file causes may keep the game from starting.
        catch (Exception error)
        {
            // A half-written save.next.dat was never the save, so it is neither kept nor reported.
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
        PutNextInPlace();
    }

    void PutNextInPlace()
    {
        if (toKeep.Contains(Before) && File.Exists(Before))
            File.Move(Before, Aside(Before));
        toKeep.Remove(Before);
        if (File.Exists(Current))
            Disk.Replace(Next, Current, toKeep.Contains(Current) ? Aside(Current) : Before);
        else
            File.Move(Next, Current);
        toKeep.Remove(Current);
        Disk.FlushFolder(folder);
    }

    /// <summary>Throws as a save would if the disk has no room for one, and leaves the saves alone.</summary>
    public void Probe()
    {
        if (opened == Next)
            throw new IOException("The last save could not take its place.");
        Directory.CreateDirectory(folder);
        Disk.WriteAndFlush(Next, new byte[Math.Max(LeastProbeBytes, opened is null ? 0 : new FileInfo(opened).Length)]);
        File.Delete(Next);
    }

    /// <summary>Keeps the file that was read under another name at the next save, because the game does not hold all of it.</summary>
    public void Keep()
    {
        if (opened is not null)
            toKeep.Add(opened);
    }

    string Aside(string path) =>
        Path.Combine(folder, $"save.broken.{File.GetLastWriteTime(path):yyyy-MM-dd.HH-mm-ss}.{(path == Current ? 1 : 2)}.dat");
}
