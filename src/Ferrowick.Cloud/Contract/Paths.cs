namespace Ferrowick.Cloud;

/// <summary>
/// Paths are keys with slashes between them. Inside the cloud every path is a full one: its first key names the database.
/// </summary>
public static class Paths
{
    /// <summary>The path above all databases. A change there means that anything may have changed.</summary>
    public const string Everything = "";

    /// <summary>
    /// Whether a path is well formed. An empty key is not allowed, because a missing id would then address all players' records.
    /// Control characters are reserved for <see cref="StoredPath"/>.
    /// </summary>
    public static bool IsSound(string path) =>
        path.Length > 0 && path[0] != '/' && path[^1] != '/' && !path.Contains("//") && !path.AsSpan().ContainsAnyInRange('\0', '\x1f');

    /// <summary>Either of the two may be empty.</summary>
    public static string Join(string path, string below) =>
        below.Length == 0 ? path
        : path.Length == 0 ? below
        : path + "/" + below;

    public static string LastKey(string path) => path[(path.LastIndexOf('/') + 1)..];

    public static string Parent(string path) => path[..Math.Max(0, path.LastIndexOf('/'))];

    /// <summary>The parent, its parent and so on, up to the first key.</summary>
    public static IEnumerable<string> Ancestors(string path)
    {
        for (var above = Parent(path); above.Length > 0; above = Parent(above))
            yield return above;
    }

    /// <summary>
    /// Reduces full paths to at most <paramref name="most"/> that cover them all, by replacing the largest groups of siblings with their
    /// parent. It never replaces a database's own children, so more paths may remain.
    /// </summary>
    public static HashSet<string> Coarsen(IEnumerable<string> paths, int most)
    {
        var coarse = paths.ToHashSet();
        while (coarse.Count > most)
        {
            var families = coarse.GroupBy(Parent).Where(family => family.Key.Contains('/')).ToList();
            if (families.Count == 0)
                break;
            var largest = families.Max(family => family.Count());
            var leaving = families.FindAll(family => family.Count() * 2 > largest);
            coarse.ExceptWith(leaving.SelectMany(family => family));
            coarse.UnionWith(leaving.Select(family => family.Key));
        }
        return coarse;
    }

    /// <summary>Whether one of the paths comes twice or lies below another.</summary>
    public static bool Overlap(IReadOnlyCollection<string> paths)
    {
        if (paths.Count < 2)
            return false;
        var distinct = paths.ToHashSet();
        return distinct.Count < paths.Count
            || paths.Select(Parent).Distinct().Any(parent => Ancestors(parent).Prepend(parent).Any(distinct.Contains));
    }
}
