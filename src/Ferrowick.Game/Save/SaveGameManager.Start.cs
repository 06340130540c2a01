namespace Ferrowick;

/// <summary>From the start of the program to the player's own game: read, choose, give to the game.</summary>
public sealed partial class SaveGameManager
{
    const float LongestDownload = 1.5f;

    bool localPassedOver;

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Wait> Begin()
    {
        while (!reading.IsCompleted)
            yield return Wait.Frame;
        for (var asked = World.Current.Real.Now; !TakeCloudAnswer() && World.Current.Real.Now - asked < LongestDownload; )
            yield return Wait.Frame;
        loadedCloud = true; // the game begins without a cloud that is so slow
        localSaveFile = reading.Result ?? new();
        loadedLocal = true;
        CheckConflict();
        while (!conflictFixed)
            yield return Wait.Frame; // the player is asked
        if (localPassedOver)
            Tell("save_passed_over");
        else if (store?.Troubles.Count > 0)
            Tell(saveFile.playtime > 0 ? "save_broken_before" : "save_broken");
        FirebaseManager.instance?.ReadHalloweenInvitations();
        writer?.Probe();
        (localSaveFile, cloudSaveFile) = (null, null);
    }

    /// <summary>The save that was played longer, or a new game. Whoever has none here is asked whether he wants the one in the cloud.</summary>
    void CheckConflict()
    {
        var (local, cloud) = (localSaveFile!.playtime, cloudSaveFile!.playtime);
        if (local == 0 && cloud > 0)
        {
            SpeakAsTheMachine();
            AskForCloudSave();
            return;
        }
        if (cloud > local)
        {
            Choose(cloudSaveFile);
            store?.Keep();
            localPassedOver = true;
        }
        else if (local > 0)
            Choose(localSaveFile);
        else
            BeginNewGame();
        conflictFixed = true;
    }

    void Choose(SaveFile file)
    {
        saveFile.PopulateWithOtherSave(file);
        if (!saveFile.SelectValues())
            store?.Keep();
    }

    /// <summary>A new game is loaded like any other, from the record of the untouched town, so that its first restart changes nothing.</summary>
    void BeginNewGame()
    {
        SpeakAsTheMachine();
        saveFile.Init();
        // Nobody has been away yet.
        saveFile.lastSimulate = default;
        saveFile.SelectValues();
    }

    void SpeakAsTheMachine()
    {
        Hub.language = saveFile.language = World.Current.Device.Culture.TwoLetterISOLanguageName switch
        {
            "ko" => SystemLanguage.Korean,
            "pt" => SystemLanguage.Portuguese,
            "es" => SystemLanguage.Spanish,
            _ => SystemLanguage.English,
        };
    }
}
