namespace Ferrowick;

/// <summary>
/// The player's save: the record in use, the file it goes to, and who may write when. Nothing is written before the loaded record is in the game as a whole.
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
        reading = Task.Run(() => store?.Read(file => file.WasPlayed)); // while the window opens
        LoadFromCloud();
        reading.ContinueWith(_ => SaveFormat.Pack(new())); // the first save of a run would else hold up a frame while its code is made ready
    }

    public SaveFile saveFile { get; } = new();
    public SaveFile? localSaveFile { get; private set; } = new(); // candidates for the start, dropped when it is over
    public SaveFile? cloudSaveFile { get; private set; } = new();

    public bool loadedLocal { get; private set; }
    public bool loadedCloud { get; private set; }
    public bool conflictFixed { get; private set; } // one of the two is chosen and in the game
    public bool Loaded => loadedLocal && loadedCloud;
    public bool AllOk => Loaded && conflictFixed;

    public bool saving { get; private set; }
    public bool lockSave { get; set; } // a stored copy is taking this one's place

    bool MaySave =>
        AllOk
        && !lockSave
        && !saving
        && !changing
        && Hub is { isSecureToSave: true, lockSave: false, rebirthing: false, fastAdvancing: false };

    /// <summary>Takes the game as it is now and sends it to the disk. The answer is whether a copy of it reached the cloud.</summary>
    public void Save(bool uploadToCloud, bool forceUpload = false, Action<bool>? cloudSaveResult = null, bool isManualBackup = false)
    {
        if (Write() is { } bytes && (uploadToCloud || isManualBackup))
            SaveInCloud(bytes, forceUpload, cloudSaveResult ?? (_ => { }), isManualBackup);
        else
            cloudSaveResult?.Invoke(false);
    }

    /// <summary>Saves, waits for the disk, and answers whether the game as it is now lies there.</summary>
    public bool SaveAndWait() => Write() is not null && WaitForDisk();

    /// <summary>No save holds half of this change: those that it asks for are left out, and one follows it. Answers whether the disk has that one.</summary>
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

    /// <summary>Answers whether the disk has taken the last save.</summary>
    public bool WaitForDisk() => writer?.Wait() ?? true;

    /// <summary>The bytes that are on their way to the disk; none when the game cannot be saved now.</summary>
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

    /// <summary>A save that fails costs a message and never what asked for it: the next one may find room.</summary>
    void OnWritten(Exception? failure)
    {
        var failedBefore = lastSaveFailed;
        lastSaveFailed = failure is not null;
        if (failure is null)
            return;
        if (!Disk.IsTrouble(failure))
            World.Current.Report(failure, this);
        // The question at closing says all that a message would.
        if (askingToClose)
            return;
        if (failedBefore || !Disk.IsTrouble(failure))
            Hub.Calls.Warning("save_error");
        else
            Tell("save_locked");
    }

    static void Tell(string key) => MsgScreenManager.Show("saved_game_title", key, "", "", "close");
}
