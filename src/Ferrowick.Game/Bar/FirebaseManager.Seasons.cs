using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>The bar's calendar, which the operators keep: the season, the daily reset and the Void Lord who is in town.</summary>
public sealed partial class FirebaseManager
{
    const string SeasonRecord = "000-Bar/Season";

    /// <summary>The record of all seasons as it was last read. None until the cloud has answered.</summary>
    public Node? seasonSnapshot { get; private set; }

    /// <summary>Reads the record of all seasons and keeps it. A read without an answer leaves the last one.</summary>
    public void ReadSeasons(Action<Node>? read = null) =>
        database.Get(
            SeasonRecord,
            record =>
            {
                if (record is null)
                    return;
                seasonSnapshot = record;
                if (record["CurrentSeason"].Text is { } season)
                {
                    Hub.DuelSeason = season;
                    device.Preferences.Set(LastSeasonKey, $"{season};{record[season]["EndTime"]}");
                }
                read?.Invoke(record);
            }
        );

    /// <summary>The first lord whom the operators have switched on. None when there is none, or this version doesn't know him.</summary>
    public VastoLord? GetCurrentVastoLord() =>
        WorldEventsSnapshot?["VastoLords"].Children.FirstOrDefault(lord => lord.ToString().Split(';')[0] == "true") is { } active
            ? VastoLord.Rows.GetValueOrDefault(active.Key)
            : null;

    /// <summary>The saved reset id and a saved penalty count, so this waits for the save.</summary>
    IEnumerator<Wait> ListenToBar()
    {
        database.Listen($"{SeasonRecord}/CurrentSeason", OnBarEventChange);
        yield return Wait.Until(() => SaveGameManager.instance is { AllOk: true });
        database.Listen($"{SeasonRecord}/TimeReset", OnBarTimeResetChange);
        if (Hub.OwesPvpPenalty)
            SendPVPScorePenallity(GetUserID);
        SettleOwedDuels();
    }

    void OnBarEventChange(Node name)
    {
        if (name.Exists && PVPSeasonController.instance is { } controller)
            controller.LoadSeason();
        else
            ReadSeasons();
    }

    /// <summary>The value is the time of the next reset and the id of the last one, joined by ";".</summary>
    static void OnBarTimeResetChange(Node reset)
    {
        var fields = reset.ToString().Split(';');
        var next = Moment.Parse(fields[0]);
        if (next is { } time)
            Hub.pvpBattleTime = time;
        if (fields is not [_, var resetId, ..] || resetId == Hub.barResetGUID)
            return;
        Hub.pvpBattleTime = next ?? DateTime.UnixEpoch;
        Hub.ApplyBarReset(resetId);
    }
}
