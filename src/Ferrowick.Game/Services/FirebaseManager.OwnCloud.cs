using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>What is done when the file of the player's own cloud was damaged, and a new one has been begun.</summary>
public sealed partial class FirebaseManager
{
    /// <summary>The preference that names the season which the cloud has told last.</summary>
    string LastSeasonKey => $"LastSeason {CloudChoice.NameOf(device)}";

    /// <summary>
    /// The save knows the player's rank, and this machine the season. In an earlier one his rewards would count as claimed. The keepers
    /// write the rest, and the next upload brings back his scores and the copy of his game.
    /// </summary>
    IEnumerator<Wait> RestoreOwnCloud(Records begunAnew)
    {
        var season = device.Preferences.Get(LastSeasonKey);
        if (season.Length > 0)
            Task.Run(() => begunAnew.Set($"{SeasonRecord}/CurrentSeason", season));
        yield return Wait.Until(() => SaveGameManager.instance is { AllOk: true });
        // A score that was on its way to the old records is newer than the saved one.
        if (!outbox.Holds(ScoreOf(GetUserID)) && Hub.myPVPRankValues.Length > 0)
            outbox.Set(ScoreOf(GetUserID), Hub.myPVPRankValues);
        SaveGameManager.ForgetOtherGame();
        yield return Wait.Until(() => Hub.isSecureToSave && LoadingScreenManager.instance is null && initializedDatabase);
        SaveGameManager.instance!.Save(uploadToCloud: true, forceUpload: true);
        Warn("cloud_broken");
    }
}
