namespace Ferrowick.Engine;

/// <summary>
/// The ledger of pictures, texts, sounds and states that somebody asked for and that are not there.
/// There is one for the whole process, since the painters' threads have no world.
/// </summary>
public static class Missing
{
    static readonly ConcurrentDictionary<string, byte> lines = [];

    public static void Note(string kind, string name) => lines.TryAdd($"{kind} {name}", 0);

    public static IEnumerable<string> Lines => lines.Keys.Order(StringComparer.Ordinal);
}
