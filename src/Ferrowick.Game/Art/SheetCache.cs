namespace Ferrowick;

/// <summary>
/// The folder that keeps painted figures for the next start. All of it can be painted anew, so it never competes with the save for room,
/// and whatever goes wrong here costs only time. It is used from any thread.
/// </summary>
public sealed class SheetCache
{
    /// <summary>Bytes of the disk that are left to the save and the cloud's file.</summary>
    const long Reserve = 64 << 20;

    readonly string folder;
    readonly Func<string, long> freeBytes;

    public SheetCache(string folder, Func<string, long> freeBytes)
    {
        this.folder = folder;
        this.freeBytes = freeBytes;
        Quietly(() => Directory.CreateDirectory(folder));
        // Sheets that an earlier start left half written, or in an older form
        Remove(file => Path.GetExtension(file) != Sheet.Extension);
    }

    bool HasRoom => freeBytes(folder) >= Reserve;

    internal Cell[]? Load(string name)
    {
        Cell[]? cells = null;
        Quietly(() => cells = Sheet.Load(FileOf(name)));
        return cells;
    }

    internal void Save(string name, Cell[] cells)
    {
        if (HasRoom)
            Quietly(() => Sheet.Save(FileOf(name), cells));
    }

    /// <summary>Empties the folder when the disk is short of room.</summary>
    public void GiveWay()
    {
        if (!HasRoom)
            Remove(_ => true);
    }

    string FileOf(string name) => Path.Combine(folder, name + Sheet.Extension);

    void Remove(Func<string, bool> chosen) =>
        Quietly(() =>
        {
            foreach (var file in Directory.GetFiles(folder).Where(chosen))
                File.Delete(file);
        });

    static void Quietly(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error) when (Disk.IsTrouble(error)) { }
    }
}
