using System.Globalization;

namespace Ferrowick;

/// <summary>A duel that is over, and whose points are not known yet because the cloud has not told the ranks.</summary>
/// <param name="player">whose score it changes</param>
/// <param name="opponent">empty for a made-up one, who counts as being of the player's rank</param>
/// <param name="extra">the bounty that a win adds</param>
public sealed class OwedDuel(string player, string opponent, bool won, int extra)
{
    public string Player => player;
    public string Opponent => opponent;
    public bool Won => won;
    public int Extra => extra;

    /// <summary>What the duel brought, bounty included, and the rank that it led to.</summary>
    public (int Points, PvpRank Rank)? Outcome { get; set; }

    /// <summary>The cloud has failed to answer, so the player hears of the points later than of the result.</summary>
    public bool IsLate { get; set; }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{player};{opponent};{won};{extra}");

    /// <summary>Reads what an earlier run has noted. Null for a text that is no duel.</summary>
    public static OwedDuel? Read(string text) =>
        text.Split(';') is [var player, var opponent, var won, var extra]
        && int.TryParse(extra, CultureInfo.InvariantCulture, out var bounty)
            ? new(player, opponent, won == bool.TrueString, bounty) { IsLate = true }
            : null;
}
