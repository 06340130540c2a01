using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// What is done when the cloud knows nothing of somebody who has played before, because the file of his own cloud is new, or his key is.
/// </summary>
public sealed partial class FirebaseManager
{
    /// <summary>The keepers can go on with a season only if it is numbered.</summary>
    const string NumberedSeason = "Season_";

    /// <summary>Whether this machine remembered the cloud when the game started.</summary>
    readonly bool wasHere;

    bool recordsAreNew;

    /// <summary>The preference with the season that the cloud has told last, and the date of its end: "Season_4;24/1/2027".</summary>
    string LastSeasonKey => $"LastSeason {CloudChoice.NameOf(device)}";

    /// <summary>
    /// Whoever comes to another cloud for the first time is a beginner there. But a save that was copied to a new machine has left its cloud
    /// behind.
    /// </summary>
    bool IsForgotten =>
        (recordsAreNew || player.Result.IsNew) && (wasHere || (device.Preferences.AreNew && CloudChoice.ServerOf(device) is null));

    /// <summary>The latest season in which the player has claimed or bought something that comes once a season, or "".</summary>
    static string LastSeasonOfSave =>
        Hub.claimedSeasonRewards.Select(marker => marker.Split(';')[0])
            .Concat([.. Hub.seasonedDevilFruitsBuyied.Keys, .. Hub.seasonedPrimordialEggBuyied.Keys, .. Hub.allBuyedResetableIaps.Keys])
            .MaxBy(season => int.TryParse(PVPSeasonController.NumberOf(season), CultureInfo.InvariantCulture, out var number) ? number : 0)
        ?? "";

    /// <summary>
    /// Gives a cloud that has forgotten the player the rank of his save. This happens in the moment in which the save is loaded, before anybody
    /// can ask the cloud and note that there is none.
    /// </summary>
    public void RestoreRank()
    {
        // A score that was on its way to the old records is newer than the saved one.
        if (ValidUser && IsForgotten && Hub.myPVPRankValues.Length > 0 && !outbox.Holds(ScoreOf(GetUserID)))
            outbox.Set(ScoreOf(GetUserID), Hub.myPVPRankValues);
    }

    /// <summary>
    /// Goes on with the season that was running, since in an earlier one the player's rewards would count as claimed. The keepers write the
    /// rest, and the next upload brings back his scores and the copy of his game.
    /// </summary>
    IEnumerator<Wait> RestoreOwnCloud(RecordsBegunException begun)
    {
        recordsAreNew = true;
        // The new records will soon tell a season of their own.
        var remembered = device.Preferences.Get(LastSeasonKey);
        if (SaveGameManager.instance is { AllOk: true })
            RestoreRank();
        yield return Wait.Until(() => SaveGameManager.instance is { AllOk: true });
        if (IsForgotten)
        {
            var season = (remembered.Length > 0 ? remembered : LastSeasonOfSave).Split(';');
            if (season[0].StartsWith(NumberedSeason, StringComparison.Ordinal))
                Task.Run(() => Resume(begun.Records, season[0], season.ElementAtOrDefault(1) ?? ""));
        }
        if (remembered.Length == 0 && !begun.DamagedIsKept)
            yield break;
        SaveGameManager.ForgetOtherGame();
        yield return Wait.Until(() => Hub.isSecureToSave && LoadingScreenManager.instance is null && initializedDatabase);
        SaveGameManager.instance!.Save(uploadToCloud: true, forceUpload: true);
        Warn(begun.DamagedIsKept ? "cloud_broken" : "cloud_gone");
    }

    /// <summary>Takes the place of the season that the keepers have begun meanwhile. If its end has passed, they turn to the next one.</summary>
    static void Resume(Records records, string season, string end) =>
        records.Together(() =>
        {
            var current = records.Get($"{SeasonRecord}/CurrentSeason");
            if (current.Exists)
                records.Remove($"{SeasonRecord}/{current}");
            records.Set($"{SeasonRecord}/CurrentSeason", season);
            if (end.Length > 0)
                records.Set($"{SeasonRecord}/{season}/EndTime", end);
        });
}
