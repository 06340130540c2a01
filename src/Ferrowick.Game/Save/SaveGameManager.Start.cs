namespace Ferrowick;

/// <summary>Loading: reads the local save and the cloud's copy, chooses one of them, and applies it to the game.</summary>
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
        // A cloud that has not answered by now is not waited for.
        loadedCloud = true;
        localSaveFile = reading.Result ?? new();
        loadedLocal = true;
        CheckConflict();

        // The player may have been asked which save he wants.
        while (!conflictFixed)
            yield return Wait.Frame;
        if (localPassedOver)
            Tell("save_passed_over");
        else if (store?.Troubles.Count > 0)
            Tell(saveFile.playtime > 0 ? "save_broken_before" : "save_broken");
        FirebaseManager.instance?.ReadHalloweenInvitations();
        writer?.Probe();
        localSaveFile = null;
        cloudSaveFile = null;
    }

    /// <summary>
    /// Chooses the save that was played longer, or a new game. A player without a local save is asked whether he wants the cloud's.
    /// </summary>
    void CheckConflict()
    {
        var (local, cloud) = (localSaveFile!.playtime, cloudSaveFile!.playtime);
        if (local == 0 && cloud > 0)
        {
            UseMachineLanguage();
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

    /// <summary>A new game is loaded from a record like any other, so that its first restart changes nothing.</summary>
    void BeginNewGame()
    {
        UseMachineLanguage();
        saveFile.Init();
        // A new game has no time away to simulate.
        saveFile.lastSimulate = default;
        saveFile.SelectValues();
    }

    void UseMachineLanguage()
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
