namespace Ferrowick;

/// <summary>
/// The save on the disk: save.dat, and the one before it. A new one is written beside them and then takes the place in one step, so that at every moment a whole one stands there.
/// A file that does not open is kept under a name of its own.
/// </summary>
public sealed class SaveStore(string folder)
{
    string Now => Path.Combine(folder, "save.dat");
    string Before => Path.Combine(folder, "save.before.dat");
    string Next => Path.Combine(folder, "save.next.dat");

    readonly HashSet<string> broken = [];
    Task settling = Task.CompletedTask;

    /// <summary>The newest save that opens. None means a new game, or, with <see cref="Troubles"/>, that nothing could be read.</summary>
    public SaveFile? Read()
    {
        Troubles.Clear();
        return Read(Now) ?? ReadUnfinished() ?? Read(Before);
    }

    /// <summary>The program may have ended between the writing and the taking place. Then the new one is whole and the newest there is.</summary>
    SaveFile? ReadUnfinished()
    {
        if (Read(Next, finished: false) is not { } file)
            return null;
        try
        {
            if (!File.Exists(Now))
                File.Move(Next, Now);
        } // the next save is written over it
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        return file;
    }

    /// <param name="finished">else what does not open was never a save, and nobody misses it</param>
    SaveFile? Read(string path, bool finished = true)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            if (new FileInfo(path).Length > SaveFormat.MostBytes)
                throw new InvalidDataException("It is too long for a save.");
            return SaveFormat.Unpack(File.ReadAllBytes(path));
        }
        catch (Exception error) // whatever a stranger's bytes set off: the game starts
        {
            if (finished)
            {
                broken.Add(path);
                Troubles.Add(error);
            }
            return null;
        }
    }

    /// <summary>Why files were passed over.</summary>
    public List<Exception> Troubles { get; } = [];

    public void Write(byte[] bytes)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Next, bytes);
        if (broken.Contains(Before))
            File.Move(Before, Aside(Before));
        broken.Remove(Before);
        if (File.Exists(Now))
            File.Replace(Next, Now, broken.Contains(Now) ? Aside(Now) : Before);
        else
            File.Move(Next, Now);
        broken.Remove(Now);
        if (settling.IsCompleted)
            settling = Task.Run(Settle);
    }

    /// <summary>The save that lies there was not understood as a whole: the next one must not take its place without a copy.</summary>
    public void Keep() => broken.Add(Now);

    /// <summary>Waits until the disk itself has the last save. A power cut may then come.</summary>
    public void Close() => settling.Wait(TimeSpan.FromSeconds(2));

    string Aside(string path) =>
        Path.Combine(folder, $"save.broken.{File.GetLastWriteTime(path):yyyy-MM-dd.HH-mm-ss}.{(path == Now ? 1 : 2)}.dat");

    void Settle()
    {
        try
        {
            using var file = File.OpenHandle(Now, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.FlushToDisk(file); // tens of milliseconds on some disks: never in a frame
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
