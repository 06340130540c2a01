namespace Ferrowick;

/// <summary>Loading: reads the local save and the cloud's copy, chooses one of them, and applies it to the game.</summary>
public sealed partial class SaveGameManager
{
    /// <summary>So many seconds the start waits for the cloud's copy while the cloud has not answered anything yet.</summary>
    const float LongestSilence = 1.5f;

    bool localPassedOver;
    bool cloudCopyOpened;

    /// <summary>The local save has been read, and the start still waits for the cloud's answer.</summary>
    public bool AsksCloud => reading.IsCompleted && !loadedCloud;

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Wait> Begin()
    {
        while (!reading.IsCompleted)
            yield return Wait.Frame;
        // It is set before the rest, because the loading screen may have to say that it waits for the cloud.
        Hub.language = reading.Result?.language ?? MachineLanguage;
        for (var asked = World.Current.Real.Now; !TakeCloudAnswer() && IsWorthWaiting(World.Current.Real.Now - asked); )
            yield return Wait.Frame;
        loadedCloud = true;
        localSaveFile = reading.Result ?? new();
        loadedLocal = true;
        CheckConflict();

        // The player may have been asked which save he wants.
        while (!conflictFixed)
            yield return Wait.Frame;
        if (store?.Troubles.Count > 0)
            Tell(
                cloudCopyOpened ? "save_broken_cloud"
                : saveFile.playtime > 0 ? "save_broken_before"
                : "save_broken"
            );
        else if (localPassedOver)
            Tell("save_passed_over");
        FirebaseManager.instance?.ReadHalloweenInvitations();
        writer?.Probe();
        localSaveFile = null;
        cloudSaveFile = null;
    }

    /// <summary>
    /// Without a save on this machine the answer decides between a new game and the player's own, so it is awaited until the cloud gives it
    /// or the call is given up. A player who has a save can begin, unless the cloud is answering already.
    /// </summary>
    bool IsWorthWaiting(double seconds) =>
        seconds < LongestSilence || reading.Result is null || FirebaseManager.instance is { initialized: true };

    /// <summary>
    /// Chooses the save that was played longer, unless the player has preferred his own before, or a new game. A player without a local save
    /// is asked whether he wants the cloud's.
    /// </summary>
    void CheckConflict()
    {
        var (local, cloud) = (localSaveFile!.playtime, cloudSaveFile!.playtime);
        if (local == 0 && cloud > 0)
        {
            AskForCloudSave();
            return;
        }
        if (cloud > local && Preferred.Length == 0)
        {
            OpenCloudCopy();
            store?.Keep();
            localPassedOver = true;
        }
        else if (local > 0)
        {
            Choose(localSaveFile);
            FirebaseManager.instance!.GoOnFrom(local);
        }
        else
            BeginNewGame();
        conflictFixed = true;
    }

    void OpenCloudCopy()
    {
        Choose(cloudSaveFile!);
        cloudCopyOpened = true;
        FirebaseManager.instance!.BeginFrom(cloudSaveFile!.playtime);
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
        IsNewGame = true;
        saveFile.Init();
        // A new game has no time away to simulate.
        saveFile.lastSimulate = default;
        saveFile.SelectValues();
        FirebaseManager.instance!.BeginAnew();
    }

    static SystemLanguage MachineLanguage =>
        World.Current.Device.LanguageCode switch
        {
            "ko" => SystemLanguage.Korean,
            "pt" => SystemLanguage.Portuguese,
            "es" => SystemLanguage.Spanish,
            _ => SystemLanguage.English,
        };
}
