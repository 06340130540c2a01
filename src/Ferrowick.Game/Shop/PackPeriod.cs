using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// A day, a week or a month in which each of its packs can be taken twice. The world events name it and the game never computes one,
/// so changing the machine's date brings no pack back. A new period has another key, under which nothing is taken yet.
/// </summary>
/// <param name="ends">In universal time; null where the record holds no usable moment.</param>
public sealed record PackPeriod(string key, DateTime? ends)
{
    public const int MostTakes = 2;

    public const string Daily = "Daily";
    public const string Weekly = "Weekly";
    public const string Monthly = "Mounthly";

    /// <summary>The kind of period that limits a pack, or null for a pack without a limit.</summary>
    public static string? KindOf(string id) =>
        !id.Contains("_pack_") ? null
        : id.Contains("mountly") ? Monthly
        : id.Contains("weekly") ? Weekly
        : id.Contains("daily") ? Daily
        : null;

    /// <summary>The running period of a pack; null for a pack without a limit, and while the cloud has named none.</summary>
    public static PackPeriod? Of(string id) => KindOf(id) is { } kind ? Running(kind) : null;

    public static PackPeriod? Running(string kind) =>
        FirebaseManager.instance?.WorldEventsSnapshot?["PacksResetTime"][kind].ToString().Split(';') is [var ends, var key, ..]
            ? new(key, Moment.Parse(ends))
            : null;
}
