using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ferrowick.Engine;

/// <summary>
/// Small things this machine remembers beside the save: numbers and texts by key.
/// A file that cannot be read is kept aside, and the one before it takes its place. If that is unreadable too, the things are lost, but
/// never the game.
/// </summary>
public sealed class Preferences
{
    readonly Dictionary<string, string> values = [];
    readonly string? path;
    Task writing = Task.CompletedTask;
    bool changed;
    bool damaged;

    public Preferences(string? path)
    {
        this.path = path;
        if (path is null || Read(path))
            return;
        damaged = File.Exists(path);
        AreLost = !Read(Before(path)) && damaged;
    }

    /// <summary>There were preferences, but nothing of them could be read.</summary>
    public bool AreLost { get; }

    /// <summary>Why the last reading or writing failed.</summary>
    public string? Trouble { get; private set; }

    static string Before(string path) => Path.ChangeExtension(path, "before.json");

    bool Read(string file)
    {
        if (!File.Exists(file))
            return false;
        try
        {
            // Not through the serializer, whose first use would delay the first frame by a tenth of a second.
            using var stored = JsonDocument.Parse(Disk.Insist(() => File.ReadAllText(file)));
            foreach (var entry in stored.RootElement.EnumerateObject())
                if (entry.Value.GetString() is { } value)
                    values[entry.Name] = value;
            return true;
        }
        catch (Exception error) when (Disk.IsTrouble(error) || error is JsonException or InvalidOperationException)
        {
            values.Clear();
            Trouble = error.Message;
            return false;
        }
    }

    public IReadOnlyCollection<string> Keys => values.Keys;

    public bool Has(string key) => values.ContainsKey(key);

    public string Get(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);

    public int Get(string key, int otherwise) => int.TryParse(values.GetValueOrDefault(key), out var number) ? number : otherwise;

    public void Set(string key, int value) => Set(key, value.ToString(System.Globalization.CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        if (values.GetValueOrDefault(key) == value)
            return;
        values[key] = value;
        changed = true;
    }

    public void Delete(string key) => changed |= values.Remove(key);

    /// <summary>Returns when the disk has everything, or has refused it.</summary>
    public void Save()
    {
        writing.Wait();
        if (path is not null && IsDue)
            Write(path, TakeBytes());
    }

    /// <summary>The world calls it about once a second, and does not wait for the disk.</summary>
    public void SaveInBackground()
    {
        if (path is null || !writing.IsCompleted || !IsDue)
            return;
        var bytes = TakeBytes();
        writing = Task.Run(() => Write(path, bytes));
    }

    /// <summary>Besides a change, a failure calls for another try, and so does a file that was removed with its folder.</summary>
    bool IsDue => changed || (values.Count > 0 && (Trouble is not null || !File.Exists(path)));

    byte[] TakeBytes()
    {
        changed = false;
        var stored = new JsonObject();
        foreach (var (key, value) in values)
            stored[key] = value;
        return Encoding.UTF8.GetBytes(stored.ToJsonString());
    }

    void Write(string file, byte[] bytes)
    {
        try
        {
            Disk.Insist(() => Replace(file, bytes));
            Trouble = null;
        }
        catch (Exception error) when (Disk.IsTrouble(error))
        {
            Trouble = error.Message;
        }
    }

    void Replace(string file, byte[] bytes)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(file)!).FullName;
        Disk.WriteAndFlush(file + ".new", bytes);
        if (damaged && File.Exists(file))
            File.Move(file, Path.ChangeExtension(file, "broken.json"), overwrite: true);
        damaged = false;
        if (File.Exists(file))
            Disk.Replace(file + ".new", file, Before(file));
        else
            File.Move(file + ".new", file);
        Disk.FlushFolder(folder);
    }
}
