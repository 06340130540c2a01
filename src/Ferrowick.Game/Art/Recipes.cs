namespace Ferrowick;

/// <summary>
/// The cast by name. The files assets/Cast/*.txt have a line for each figure: "name = words of the recipe". What is no name is taken for a
/// recipe itself. "Guard + mount.boar" adds words to somebody, and "wizard = mago" gives him another name.
/// </summary>
public sealed class Recipes
{
    readonly Dictionary<string, string> lines = new(StringComparer.OrdinalIgnoreCase);

    public Recipes(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
        foreach (var line in File.ReadLines(file))
            if (line.Length > 0 && line[0] != '#' && line.IndexOf(" = ", StringComparison.Ordinal) is > 0 and var at)
                lines[line[..at].TrimEnd()] = string.Join(' ', line[(at + 3)..].Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    public string this[string who]
    {
        get
        {
            var line = lines.GetValueOrDefault(who, who);
            return line.Contains(" + ")
                ? string.Join(' ', line.Split(" + ").Select(part => this[part]))
                : lines.GetValueOrDefault(line, line);
        }
    }

    public bool Knows(string who) => lines.ContainsKey(who);

    public IEnumerable<KeyValuePair<string, string>> All => lines.Keys.Select(who => KeyValuePair.Create(who, this[who]));
}
