namespace Ferrowick;

/// <summary>
/// The player's save: the record in use, the file it goes to, and who may write when. Nothing is written before the loaded record is in the game as a whole.
/// </summary>
public sealed partial class SaveGameManager : Single<SaveGameManager>
{
    readonly SaveStore? store = World.Current.Device.Folder is { } folder ? new(folder) : null;
    readonly Task<SaveFile?> reading;
    bool failed; // the last time

    public SaveGameManager()
        : base("SaveGameManager")
    {
        reading = Task.Run(() => store?.Read()); // while the window opens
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
        && Hub is { isSecureToSave: true, lockSave: false, rebirthing: false, fastAdvancing: false }
        && SimulateScreenManager.instance is null or { closing: true }; // what waits there would be lost

    /// <summary>Writes the game to the disk. The answer is whether a copy of it reached the cloud.</summary>
    public void Save(bool uploadToCloud, bool forceUpload = false, Action<bool>? cloudSaveResult = null, bool isManualBackup = false)
    {
        byte[]? written = null;
        if (MaySave)
        {
            saving = true;
            written = Write();
        }
        saving = false;
        if (written != null && (uploadToCloud || isManualBackup))
            SaveInCloud(written, forceUpload, cloudSaveResult ?? (_ => { }), isManualBackup);
        else
            cloudSaveResult?.Invoke(false);
    }

    /// <summary>A save that fails costs a message and never what asked for it: the next one may find room.</summary>
    byte[]? Write()
    {
        try
        {
            saveFile.Init();
            var bytes = SaveFormat.Pack(saveFile);
            store?.Write(bytes);
            failed = false;
            return bytes;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!failed)
                Tell("save_locked");
            else
                Hub.Calls.Warning("save_error");
        }
        catch (Exception error)
        {
            World.Current.Report(error, this);
            Hub.Calls.Warning("save_error");
        }
        failed = true;
        return null;
    }

    static void Tell(string key) => MsgScreenManager.Show("saved_game_title", key, "", "", "close");

    /// <summary>Waits until the disk has it all.</summary>
    public void Close() => store?.Close();
}
