using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>Turns scores into places 1, 2, 3 and so on. Equal scores stand in the order of their ids.</summary>
public static class BoardKeeper
{
    internal const string PublicRecords = "000-Social";
    internal const string Fame = "000-TopAll";
    internal const string Days = "000-DayRankAll";
    internal const string Duels = "000-PVPTop";

    /// <summary>When more of a board than this has moved, writing it anew is quicker than changing place by place.</summary>
    const double ShareWorthRewriting = 0.6;

    public static void Keep(Records records)
    {
        Renumber(records, Duels);
        Renumber(records.In(Databases.Main), Fame);
        Renumber(records.In(Databases.Main), Days);
        Renumber(records.In(Databases.Forest), Days);
        Renumber(records.In(Databases.Snow), Days);
    }

    /// <summary>The ids of the duel board, the best first.</summary>
    internal static IEnumerable<string> Duellists(Records records) => BestFirst(records.Get(Duels));

    /// <summary>
    /// Writes the places that have changed, in one update. Reading and sorting happen outside any transaction, so that players do not
    /// wait for them; a score that comes meanwhile counts the next time.
    /// </summary>
    static void Renumber(Records records, string board)
    {
        var path = $"{board}Pos/{board}Pos";
        var scores = records.Get(board);
        var placeById = BestFirst(scores).Index().ToDictionary(entry => entry.Item, entry => entry.Index + 1L);
        var present = records.Get(path);

        // In the order of the ids, which is the order of the store and spares it most of its seeking.
        var ids = scores.Children.Select(score => score.Key).Where(placeById.ContainsKey).ToList();
        var moved = ids.FindAll(id => present[id].Whole != placeById[id]);
        if (moved.Count > ids.Count * ShareWorthRewriting)
        {
            records.Set(path, ids.ToDictionary(id => id, id => (object?)placeById[id]));
            return;
        }

        var changes = new Changes();
        foreach (var id in moved)
            changes[$"{path}/{id}"] = placeById[id];
        foreach (var place in present.Children.Where(place => !placeById.ContainsKey(place.Key)))
            changes[$"{path}/{place.Key}"] = null;
        changes.WriteTo(records);
    }

    static List<string> BestFirst(Node scores) =>
        [
            .. scores
                .Children.Select(entry => (Id: entry.Key, Score: ScoreOf(entry)))
                .Where(entry => entry.Score != null)
                .OrderByDescending(entry => entry.Score)
                .ThenBy(entry => entry.Id, StringComparer.Ordinal)
                .Select(entry => entry.Id),
        ];

    /// <summary>A score is a whole number, or a text that begins with one, as "1520;B" does. Anything else gets no place.</summary>
    static long? ScoreOf(Node entry) =>
        entry.Whole
        ?? (long.TryParse(entry.Text?.Split(';')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var score) ? score : null);
}
