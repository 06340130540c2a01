using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// Where the world boss's room lies in the cloud, and how its values are written. A player writes only his own two entries.
/// </summary>
public static class BossRoom
{
    const string Root = "000-WorldBossRoom";

    /// <summary>The start of the next fight in UTC. It is empty between the end of a fight and the announcement of the next.</summary>
    public const string TimeToStart = Root + "/TimeToStart";
    public const string BossStarted = Root + "/BossStarted";
    public const string CurrentSelectedBoss = Root + "/CurrentSelectedBoss";
    public const string Bosses = Root + "/Bosses";

    /// <summary>Each player's damage. 0 means that he has only looked at the boss, 1 that he has joined and not struck yet.</summary>
    public const string Players = Root + "/Players";
    public const string Positions = Root + "/Positions";
    public const string Tops = Root + "/Tops";

    /// <summary>The position of a player who has not been counted yet.</summary>
    public const int Unranked = 999999;

    /// <summary>No honest total comes near this, and a longer number would take long to parse.</summary>
    const int MostDigits = 2000;

    public static readonly TimeSpan FightLength = TimeSpan.FromMinutes(30);

    public static DateTime? ParseTime(string text) =>
        DateTime.TryParseExact(text, "MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;

    /// <summary>Anything but digits counts as no damage.</summary>
    public static BigInteger ParseDamage(string text) => TryParseDamage(text) ?? 0;

    /// <summary>Null for a text that is no number, or has more digits than any damage.</summary>
    public static BigInteger? TryParseDamage(string text) =>
        text.Length <= MostDigits && BigInteger.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var damage)
            ? damage
            : null;

    /// <summary>Null for a player who has no place yet.</summary>
    public static long? ParsePosition(Node position) => position.Whole is > 0 and < Unranked ? position.Whole : null;
}

/// <summary>One of the first three of a fight.</summary>
public sealed record BossLeader(string Uid, BigInteger Damage)
{
    /// <summary>Reads "id;name;damage". Anything else, such as "0", is an empty place.</summary>
    public static BossLeader? Parse(string entry) =>
        entry.Split(';') is [{ Length: > 0 } uid, _, var damage] ? new(uid, BossRoom.ParseDamage(damage)) : null;
}
