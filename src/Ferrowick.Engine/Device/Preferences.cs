using System.Text.Json;

namespace Ferrowick.Engine;

/// <summary>Small things this machine remembers beside the save: numbers and texts by key. A file that cannot be read or written costs them, never the game.</summary>
public sealed class Preferences
{
    readonly Dictionary<string, string> values = [];
    readonly string? path;
    bool changed;

    public Preferences(string? path)
    {
        this.path = path;
        if (path is null || !File.Exists(path))
            return;
        try
        {
            values = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Trouble = error.Message;
        }
    }

    /// <summary>Why the last reading or writing failed.</summary>
    public string? Trouble { get; private set; }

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

    /// <summary>Once a second at most, and at the end: the world calls it.</summary>
    public void Save()
    {
        if (!changed || path is null)
            return;
        changed = false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path + ".new", JsonSerializer.Serialize(values));
            File.Move(path + ".new", path, true);
            Trouble = null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Trouble = error.Message;
        }
    }
}
