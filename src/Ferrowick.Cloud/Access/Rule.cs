namespace Ferrowick.Cloud;

/// <summary>One row of the <see cref="Rights"/>. It holds for the places that its pattern names and for all below them.</summary>
/// <param name="Pattern">a path in which "{id}" is the caller's id and one "*" in a key is any text</param>
/// <param name="Size">how much a player may store at each of the places</param>
sealed record Rule(string Database, string Pattern, Func<Attempt, bool> Read, Func<Attempt, bool> Write, Size Size = Size.Value)
{
    readonly string[] patternKeys = $"{Database}/{Pattern}".Split('/');

    public int Depth => patternKeys.Length;

    /// <summary>Whether a player chooses a key himself, and so may write at any number of places.</summary>
    public bool HasFreeKey { get; } = Pattern.Split('/').Any(key => key.Contains('*') && !key.Contains("{id}"));

    /// <summary>Whether a player adds a name of his choice to his id.</summary>
    public bool HasFreeName { get; } = Pattern.EndsWith("{id};*", StringComparison.Ordinal);

    /// <summary>Whether there is only one such place, and all players write at it.</summary>
    public bool IsShared { get; } = !Pattern.Contains('*') && !Pattern.Contains("{id}");

    /// <summary>The place that this rule names, at or above a path that it covers.</summary>
    public string PlaceOf(string path) => string.Join('/', path.Split('/').Take(Depth));

    public bool Covers(string[] keys, string player)
    {
        if (keys.Length < Depth)
            return false;
        for (var i = 0; i < Depth; i++)
        {
            if (!Matches(patternKeys[i].Replace("{id}", player), keys[i]))
                return false;
        }
        return true;
    }

    static bool Matches(string pattern, string key)
    {
        var star = pattern.IndexOf('*');
        if (star < 0)
            return key == pattern;
        return key.Length >= pattern.Length - 1
            && key.AsSpan().StartsWith(pattern.AsSpan(0, star))
            && key.AsSpan().EndsWith(pattern.AsSpan(star + 1));
    }
}

/// <summary>A player whose id has been verified.</summary>
/// <param name="IsConsole">whether he has shown the console's code</param>
sealed record Caller(string Id, bool IsConsole = false);

/// <summary>What a caller tries at one path, for a <see cref="Rule"/> to judge. A read has no leaves.</summary>
/// <param name="IsExact">whether the path is one that the rule's pattern names, and not one below it</param>
sealed record Attempt(Store Store, Caller Caller, Step Step, Write Write, bool IsExact)
{
    public string Key => Paths.LastKey(Write.Path);

    /// <summary>What would be there afterwards.</summary>
    public Node Written => new(Key, Write.Leaves);

    /// <summary>What is there now.</summary>
    public Node Present => Read(Write.Path);

    public Node Read(string fullPath) => new(Paths.LastKey(fullPath), Store.Read(new(fullPath)));
}
