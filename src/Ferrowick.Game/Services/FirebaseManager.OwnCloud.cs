using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// What is done when the player's own cloud has forgotten him, because its file or his key has been replaced. This machine remembers his
/// rank and his season. On a server nothing is restored: whoever removed his key would stand on its ladder once more each time.
/// </summary>
public sealed partial class FirebaseManager
{
    /// <summary>The keepers can go on with a season only if it is numbered.</summary>
    const string NumberedSeason = "Season_";

    /// <summary>How each preference with a cloud's last season begins.</summary>
    const string LastSeason = "LastSeason";

    /// <summary>Whether this machine remembered the cloud when the game started.</summary>
    readonly bool wasHere;

    /// <summary>Whether it remembered any other, in which the save may have got its rank and its seasons.</summary>
    readonly bool wasElsewhere;

    /// <summary>The work on a new file. It begins again as long as the file stays new, as when it is write-protected.</summary>
    Routine? restoring;

    /// <summary>The preference with the season that the cloud has told last, and the date of its end: "Season_4;24/1/2027".</summary>
    string LastSeasonKey => $"{LastSeason} {CloudChoice.NameOf(device)}";

    /// <summary>The preference with the player's rank in his own cloud. The save may hold the one that he has on a server.</summary>
    string LastRankKey => $"LastRank {CloudChoice.NameOfOwn(device)}";

    /// <summary>The latest season in which the player has claimed or bought something that comes once a season, or "".</summary>
    static string LastSeasonOfSave =>
        Hub.claimedSeasonRewards.Select(marker => marker.Split(';')[0])
            .Concat([.. Hub.seasonedDevilFruitsBuyied.Keys, .. Hub.seasonedPrimordialEggBuyied.Keys, .. Hub.allBuyedResetableIaps.Keys])
            .MaxBy(season => int.TryParse(PVPSeasonController.NumberOf(season), CultureInfo.InvariantCulture, out var number) ? number : 0)
        ?? "";

    bool IsAtHome => CloudChoice.ServerOf(device) is null;

    /// <summary>
    /// The last rank that the player had in his own cloud. If this machine has not noted one, it is that of the save: he has copied it to a
    /// new machine, or played before ranks were noted.
    /// </summary>
    string LastRankAtHome => device.Preferences.Get(LastRankKey, wasHere || !wasElsewhere ? Hub.myPVPRankValues : "");

    /// <summary>Whether the player's own cloud has lost the rank that he had there. A game that was begun anew never had one.</summary>
    /// <param name="told">what the cloud has answered when it was asked for his rank</param>
    bool HasForgottenRank(string told) =>
        IsAtHome && told.Length == 0 && Hub.myPVPRankValues.Length > 0 && PvpRank.ReadToShow(LastRankAtHome).Score > 0;

    /// <summary>Notes the rank that the player has in his own cloud, in case that forgets it.</summary>
    /// <param name="rank">his rank in the cloud that he is in</param>
    void NoteRank(string rank)
    {
        if (IsAtHome)
            device.Preferences.Set(LastRankKey, PvpRank.OrBeginner(rank));
        // From now on the save holds the server's rank. Whoever had none at home must not bring this one back with him.
        else if (!device.Preferences.Has(LastRankKey))
            device.Preferences.Set(LastRankKey, PvpRank.Beginner);
    }

    /// <summary>
    /// Goes on with the season that was running, since in an earlier one the player's rewards would count as claimed. The keepers write the
    /// rest, and the next upload brings back his scores and the copy of his game.
    /// </summary>
    IEnumerator<Wait> RestoreOwnCloud(RecordsBegunException begun)
    {
        // The keepers will soon begin a season of their own, and the game may end at any moment. So a season that this machine remembers does
        // not wait for the save.
        var remembered = device.Preferences.Get(LastSeasonKey);
        if (remembered.Length == 0)
            yield return Wait.Until(() => SaveGameManager.instance is { AllOk: true });
        var season = (remembered.Length == 0 && !wasElsewhere ? LastSeasonOfSave : remembered).Split(';');
        if (season[0].StartsWith(NumberedSeason, StringComparison.Ordinal))
            Task.Run(() => Resume(begun.Records, season[0], season.ElementAtOrDefault(1) ?? ""));
        yield return Wait.Until(() => SaveGameManager.instance is { AllOk: true });
        if (SaveGameManager.instance!.IsNewGame || (remembered.Length == 0 && !begun.DamagedIsKept))
            yield break;
        SaveGameManager.ForgetOtherGame();
        ForgetBackup();
        yield return Wait.Until(() =>
            Hub.isSecureToSave && LoadingScreenManager.instance is null && initializedDatabase && !IsOwnFileProtected
        );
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
