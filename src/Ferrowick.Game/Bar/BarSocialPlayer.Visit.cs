using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>What an entry says of a visit to the bar, and whether the visitor may be fought.</summary>
public sealed partial class BarSocialPlayer
{
    /// <summary>An opponent's cooldown, counted from the stored date of the last duel, which is itself dated some hours ahead.</summary>
    public static TimeSpan Rest => TimeSpan.FromHours(1);

    /// <summary>His id, without the signs that mean something in a path.</summary>
    public string Uid => FirebaseManager.ValidadeName(Field("UID"));

    /// <summary>When he came, in milliseconds since 1970. 0 when the entry doesn't say.</summary>
    public long Timestamp => long.TryParse(Field("timestamp"), CultureInfo.InvariantCulture, out var time) ? time : 0;

    /// <summary>His duels of today, each of which weakens him.</summary>
    public int Debuffs =>
        int.TryParse(Field("total_debuffs"), CultureInfo.InvariantCulture, out var duels)
            ? Math.Clamp(duels, 0, MainBehaviour.DuelsADay)
            : 0;

    /// <summary>The entry has a copy of his public record, which then need not be read.</summary>
    public bool CarriesProfile => updates.ContainsKey("TotalDamage");

    public static BarSocialPlayer Of(string uid, object timestamp, int duelsToday) =>
        new()
        {
            pushUID = "",
            updates = new()
            {
                ["UID"] = uid,
                ["timestamp"] = timestamp,
                ["total_debuffs"] = Math.Clamp(duelsToday, 0, MainBehaviour.DuelsADay),
            },
        };

    /// <summary>Reads what another player's program wrote. None when it doesn't say who came, or when.</summary>
    public static BarSocialPlayer? FromEntry(Node entry)
    {
        var player = new BarSocialPlayer
        {
            pushUID = entry.Key,
            updates = entry.Children.Where(field => field.Value != null).ToDictionary(field => field.Key, field => field.Value!),
        };
        return player.Uid.Length > 0 && player.Timestamp > 0 ? player : null;
    }

    /// <summary>Answers whether he may be fought now, and with the place of the last duel against him in the history, or -1.</summary>
    /// <param name="forceFetch">ask the cloud for the time, even if the bar has just done so</param>
    public void CanFightThisHero(Action<bool, int> result, bool forceFetch)
    {
        var uid = Uid;
        var last = Hub.pvpHistorics.FindLastIndex(duel => duel.uid == uid);
        if (uid == FirebaseManager.instance!.GetUserID)
            result(false, -1);
        else if (last < 0)
            result(true, -1);
        else if (BarScreenManager.instance is not { } bar)
            result(false, 0);
        else
            bar.AskOnlineTime(forceFetch, now => result(now - Hub.pvpHistorics[last].duelDate > Rest, last));
    }

    string Field(string key) => Convert.ToString(updates.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
}
