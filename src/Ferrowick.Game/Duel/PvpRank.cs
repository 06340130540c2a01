using System.Globalization;

namespace Ferrowick;

/// <summary>The ladder of duellists: a score, and the letter that it earns. Both are kept as one text, "180;E".</summary>
public readonly record struct PvpRank(int Score)
{
    const int Loss = -11;

    /// <summary>The last one is never earned by points.</summary>
    static readonly string[] letters = ["F", "E", "D", "C", "B", "A", "S", "SS"];
    static readonly int[] steps = [150, 500, 1000, 1500, 2500, 4000];

    /// <summary>For a win, by how many letters the loser stood above the winner, from three below.</summary>
    static readonly int[] points = [5, 10, 15, 30, 40, 60, 90, 130, 180, 240, 360];

    public string Letter => GetRankByScore(Score);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Score};{Letter}");

    public static string GetRankByScore(int score) => letters[steps.Count(step => score >= step)];

    public static int GetScoreByRankBattle(string winner, string loser)
    {
        var above = Array.IndexOf(letters, loser) - Array.IndexOf(letters, winner);
        return above < -3 ? 0 : points[above + 3];
    }

    /// <summary>Who has none yet begins at the bottom. A text that can't be read answers nothing: it must not be written over.</summary>
    public static (int Score, string Letter)? Read(string text)
    {
        if (!text.Contains(';'))
            return (0, letters[0]);
        var parts = text.Split(';');
        return
            int.TryParse(parts[0], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var score) && letters.Contains(parts[1])
            ? (score, parts[1])
            : null;
    }

    /// <summary>What a duel changes, and where it leads. A made-up opponent stands where the player stands.</summary>
    /// <param name="extra">points on the opponent's head, for a win</param>
    public static (int Points, PvpRank Rank)? After(bool won, string mine, string? his, int extra = 0)
    {
        if (Read(mine) is not { } me || Read(his ?? mine) is not { } other)
            return null;
        var change = won ? GetScoreByRankBattle(me.Letter, other.Letter) + extra : Loss;
        return (change, new(Math.Max(0, me.Score + change)));
    }
}
