using System.Globalization;

namespace Ferrowick;

/// <summary>The ladder of duellists: a score, and the letter that it earns. Both are kept as one text, "180;E".</summary>
public readonly record struct PvpRank(int Score)
{
    /// <summary>What a read answers in the place of a score when the cloud did not answer.</summary>
    public const string Failed = "failed";

    /// <summary>What a lost duel does to the score.</summary>
    public const int Loss = -11;

    public const string Beginner = "0;F";

    /// <summary>"SS" is never earned by points.</summary>
    static readonly string[] letters = ["F", "E", "D", "C", "B", "A", "S", "SS"];
    static readonly int[] steps = [150, 500, 1000, 1500, 2500, 4000];

    /// <summary>The points of a win by the loser's letter, from three letters below the winner's to seven above.</summary>
    static readonly int[] points = [5, 10, 15, 30, 40, 60, 90, 130, 180, 240, 360];

    /// <summary>A win over somebody who is more letters than this below the winner brings no points.</summary>
    const int MostLettersBelow = 3;

    /// <summary>"F" to "SS".</summary>
    public static IReadOnlyList<string> Letters => letters;

    /// <summary>The score at which each of the earned letters begins.</summary>
    public static IEnumerable<int> FirstScores => steps.Prepend(0);

    /// <summary>"F" to "S".</summary>
    public static IEnumerable<string> EarnedLetters => letters[..^1];

    public string Letter => GetRankByScore(Score);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Score};{Letter}");

    public static string GetRankByScore(int score) => letters[steps.Count(step => score >= step)];

    public static string Icon(string letter) => $"Images/UI/PVPRanks/rank_{letter.ToLowerInvariant()}";

    public static bool RankIncreased(string lastRank, string newRank) => Step(lastRank) >= 0 && Step(newRank) > Step(lastRank);

    /// <summary>Whether <paramref name="myRank"/> has reached the other one. A text that is no letter reaches only itself.</summary>
    public static bool RankIsSmallerOrEqual(string myRank, string rankToCompare) =>
        myRank.Equals(rankToCompare, StringComparison.OrdinalIgnoreCase) || RankIncreased(rankToCompare, myRank);

    /// <summary>The place of a letter on the ladder, in either case, or -1.</summary>
    static int Step(string letter) => Array.IndexOf(letters, letter.ToUpperInvariant());

    public static int GetScoreByRankBattle(string winner, string loser)
    {
        var above = Array.IndexOf(letters, loser) - Array.IndexOf(letters, winner);
        return above < -MostLettersBelow ? 0 : points[above + MostLettersBelow];
    }

    /// <summary>A player without a score has "0;F". A text that can't be read gives null.</summary>
    public static (int Score, string Letter)? Read(string text)
    {
        if (text == Failed)
            return null;
        if (!text.Contains(';'))
            return (0, letters[0]);
        var parts = text.Split(';');
        if (!int.TryParse(parts[0], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var score))
            return null;
        return (score, letters.Contains(parts[1]) ? parts[1] : GetRankByScore(score));
    }

    /// <summary>For showing only: a text that can't be read looks like a beginner's.</summary>
    public static (int Score, string Letter) ReadToShow(string text) => Read(text) ?? (0, letters[0]);

    /// <summary>A player without a score in the cloud stands at the bottom.</summary>
    public static string OrBeginner(string text) => text.Length > 0 ? text : Beginner;

    /// <summary>What a duel changes, and where it leads. A made-up opponent counts as being of the player's rank.</summary>
    /// <param name="extra">the bounty that a win adds</param>
    public static (int Points, PvpRank Rank)? After(bool won, string mine, string? his, int extra = 0)
    {
        if (Read(mine) is not { } me || Read(his ?? mine) is not { } other)
            return null;
        var change = won ? GetScoreByRankBattle(me.Letter, other.Letter) + extra : Loss;
        return (change, new((int)Math.Clamp((long)me.Score + change, 0, int.MaxValue)));
    }

    /// <summary>
    /// Adds what duels have changed between two scores to the score that the player has now. If any of the three cannot be read, the score
    /// after the duels counts as it was.
    /// </summary>
    public static string Moved(string from, string to, string present) =>
        (Read(from), Read(to), Read(present)) is ({ } before, { } after, { } now)
            ? new PvpRank((int)Math.Clamp((long)now.Score + after.Score - before.Score, 0, int.MaxValue)).ToString()
            : to;
}
