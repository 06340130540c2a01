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

    /// <param name="Index">its position in the order in which the store returned the scores</param>
    readonly record struct Score(string Id, long Points, int Index) : IComparable<Score>
    {
        public int CompareTo(Score other) => Points != other.Points ? other.Points.CompareTo(Points) : string.CompareOrdinal(Id, other.Id);
    }

    public static void Keep(Records records)
    {
        // While the store reads or writes one board, the other thread sorts the next.
        var regions = Task.Run(() =>
        {
            Renumber(records.In(Databases.Main), Days);
            Renumber(records.In(Databases.Forest), Days);
            Renumber(records.In(Databases.Snow), Days);
        });
        try
        {
            Renumber(records, Duels);
            Renumber(records.In(Databases.Main), Fame);
        }
        finally
        {
            regions.GetAwaiter().GetResult();
        }
    }

    /// <summary>The ids of the duel board, the best first.</summary>
    internal static IEnumerable<string> Duellists(Records records) => BestFirst(records, Duels).Select(score => score.Id);

    /// <summary>
    /// Writes the places that have changed, in one update. Reading and sorting happen outside any transaction, so that players do not
    /// wait for them; a score that comes meanwhile counts the next time.
    /// </summary>
    static void Renumber(Records records, string board)
    {
        var path = $"{board}Pos/{board}Pos";
        var places = Places(BestFirst(records, board));

        // After the loop this holds only the places of players who no longer have a score.
        var leftOver = records.Values(path).ToDictionary(place => place.Path, place => place.Value);
        List<KeyValuePair<string, object?>> moved = [];
        foreach (var place in places)
            if (!leftOver.Remove(place.Key, out var present) || !present.Equals(place.Value))
                moved.Add(place);

        if (moved.Count > places.Length * ShareWorthRewriting)
        {
            records.Set(path, places);
            return;
        }
        var changes = new Changes();
        foreach (var (id, place) in moved)
            changes[$"{path}/{id}"] = place;
        foreach (var id in leftOver.Keys)
            changes[$"{path}/{id}"] = null;
        changes.WriteTo(records);
    }

    /// <summary>Each id with its place, sorted as the store keeps them, because it writes fastest in that order.</summary>
    static KeyValuePair<string, object?>[] Places(List<Score> bestFirst)
    {
        var places = new KeyValuePair<string, object?>[bestFirst.Count];
        foreach (var (ahead, score) in bestFirst.Index())
            places[score.Index] = new(score.Id, ahead + 1L);
        return places;
    }

    static List<Score> BestFirst(Records records, string board)
    {
        List<Score> scores = [];
        foreach (var (id, value) in records.Values(board))
            if (PointsOf(value) is { } points)
                scores.Add(new(id, points, scores.Count));
        scores.Sort();
        return scores;
    }

    /// <summary>A score is a whole number, or a text that begins with one, as "1520;B" does. Anything else gets no place.</summary>
    static long? PointsOf(object score) =>
        score switch
        {
            long whole => whole,
            string text when long.TryParse(text.Split(';')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var points) => points,
            _ => null,
        };
}
