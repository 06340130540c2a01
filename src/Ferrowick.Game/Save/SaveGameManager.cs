namespace Ferrowick;

/// <summary>
/// Holds the record in use and decides when it may be written. Nothing is written until the loaded save is wholly in the game.
/// </summary>
public sealed partial class SaveGameManager : Single<SaveGameManager>
{
    readonly SaveStore? store = World.Current.Device.Folder is { } folder ? new(folder) : null;
    readonly Task<SaveFile?> reading;
    readonly SaveWriter? writer;
    bool lastSaveFailed;
    bool changing;

    public SaveGameManager()
        : base("SaveGameManager")
    {
        var world = World.Current;
        var cache = Figures.instance?.Cache;
        if (store is not null)
            writer = new(store, () => cache?.GiveWay(), failure => world.Post(() => OnWritten(failure)));
        // The file is read on another thread while the window opens.
        reading = Task.Run(() => store?.Read(file => file.WasPlayed));
        LoadFromCloud();
        // Packing an empty record compiles that code now, so that the first real save does not hold up a frame.
        reading.ContinueWith(_ => SaveFormat.Pack(new()));
    }

    public SaveFile saveFile { get; } = new();

    // The two candidates at the start. They are dropped once one has been chosen.
    public SaveFile? localSaveFile { get; private set; } = new();
    public SaveFile? cloudSaveFile { get; private set; } = new();

    public bool loadedLocal { get; private set; }
    public bool loadedCloud { get; private set; }

    /// <summary>One of the two has been chosen and applied to the game.</summary>
    public bool conflictFixed { get; private set; }

    /// <summary>This start has opened no save.</summary>
    public bool IsNewGame { get; private set; }

    public bool Loaded => loadedLocal && loadedCloud;
    public bool AllOk => Loaded && conflictFixed;

    public bool saving { get; private set; }

    /// <summary>Set while a copy from the cloud is replacing the local save.</summary>
    public bool lockSave { get; set; }

    bool MaySave => AllOk && !lockSave && !saving && !changing && Hub is { isSecureToSave: true, rebirthing: false, fastAdvancing: false };

    /// <summary>Saves the game as it is now. <paramref name="cloudSaveResult"/> hears whether a copy reached the cloud.</summary>
    public void Save(bool uploadToCloud, bool forceUpload = false, Action<bool>? cloudSaveResult = null, bool isManualBackup = false)
    {
        if (Write() is { } bytes && (uploadToCloud || isManualBackup))
            SaveInCloud(bytes, forceUpload, copy => cloudSaveResult?.Invoke(copy == Copy.Arrived), isManualBackup);
        else
            cloudSaveResult?.Invoke(false);
    }

    /// <summary>Saves here and in the cloud because the player has asked for it, and tells him what has come of it.</summary>
    /// <param name="ended">is called just before he is told</param>
    public void SaveOnRequest(Action ended)
    {
        if (Write() is { } bytes)
            SaveInCloud(bytes, forceUpload: true, copy => Tell(here: WaitForDisk(), copy), isManualBackup: true);
        else
            Tell(here: false, Copy.NotArrived);

        void Tell(bool here, Copy copy)
        {
            ended();
            // The cloud of somebody who plays alone lies beside the save, and is no second place.
            var isAlone = CloudChoice.ServerOf(World.Current.Device) is null;
            Hub.Calls.Warning(
                (here, copy) switch
                {
                    (true, Copy.Arrived) => isAlone ? "save_here" : "cloud_save_success",
                    (true, Copy.HeldBack) => "save_beside_other",
                    (true, _) => isAlone ? "save_here_error" : "cloud_save_error",
                    (false, Copy.Arrived) => isAlone ? "save_here_only_copy" : "save_only_in_cloud",
                    _ => "save_nowhere",
                }
            );
        }
    }

    /// <summary>Saves, waits for the disk, and returns whether the current state is on it.</summary>
    public bool SaveAndWait() => Write() is not null && WaitForDisk();

    /// <summary>
    /// Makes a change of which no save may hold only a part: saves are refused while it runs, and one follows it. Returns whether that one
    /// was written.
    /// </summary>
    public bool SaveAsOneStep(Action change, bool uploadToCloud)
    {
        changing = true;
        try
        {
            change();
        }
        finally
        {
            changing = false;
        }
        if (Write() is not { } bytes)
            return false;
        if (uploadToCloud)
            SaveInCloud(bytes, forceUpload: false, _ => { }, isManualBackup: false);
        return WaitForDisk();
    }

    /// <summary>Returns whether the last save was written.</summary>
    public bool WaitForDisk() => writer?.Wait() ?? true;

    /// <summary>Hands the current state to the writer and returns its bytes, or null if the game cannot be saved now.</summary>
    byte[]? Write()
    {
        if (!MaySave)
            return null;
        saving = true;
        try
        {
            saveFile.Init();
            var bytes = SaveFormat.Pack(saveFile);
            writer?.Write(bytes);
            return bytes;
        }
        catch (Exception error)
        {
            OnWritten(error);
            return null;
        }
        finally
        {
            saving = false;
        }
    }

    /// <summary>A failed save shows a message but throws nothing at its caller, because the next one may succeed.</summary>
    void OnWritten(Exception? failure)
    {
        var failedBefore = lastSaveFailed;
        lastSaveFailed = failure is not null;
        if (failure is null)
            return;
        if (!Disk.IsTrouble(failure))
            World.Current.Report(failure, this);
        // While the question at closing is open, it already tells the player.
        if (askingToClose)
            return;
        if (failedBefore || !Disk.IsTrouble(failure))
            Hub.Calls.Warning("save_error");
        else
            Tell("save_locked");
    }

    static void Tell(string key) => Announcement.Show("saved_game_title", key);
}
