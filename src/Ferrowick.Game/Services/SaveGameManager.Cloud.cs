namespace Ferrowick;

/// <summary>The save's way to the cloud, once a minute at most, and back at the start.</summary>
public sealed partial class SaveGameManager
{
    static readonly TimeSpan BetweenUploads = TimeSpan.FromMinutes(1);

    DateTime lastSaveToCloudTime;
    Task<SaveFile?>? downloading;
    bool toldOfLongerGame; // by itself the game says so once

    /// <summary>The minute counts from the attempt, whatever becomes of it.</summary>
    void SaveInCloud(byte[] bytes, bool forceUpload, Action<bool> result, bool isManualBackup)
    {
        var now = World.Current.Device.Now();
        if (
            FirebaseManager.instance is not { } cloud
            || (!forceUpload && now - lastSaveToCloudTime is var passed && passed <= BetweenUploads && passed >= TimeSpan.Zero)
        )
        {
            result(false);
            return;
        }
        lastSaveToCloudTime = now;
        var playtime = saveFile.playtime;
        if (isManualBackup)
            cloud.UploadManualBackupFile(bytes, _ => { });
        cloud.SendPlayerSocialStats();
        cloud.CanOverwriteCloudSave(
            playtime,
            answer =>
            {
                if (answer == "OK")
                    cloud.UploadFile(bytes, playtime, result);
                else
                    result(false);
                if (answer == "has_playtime_with_more_time" && (isManualBackup || !toldOfLongerGame))
                    TellOfLongerGame(() => cloud.UploadFile(bytes, playtime, _ => { }));
            }
        );
    }

    /// <summary>Asks for the copy while the local save is read.</summary>
    void LoadFromCloud()
    {
        if (FirebaseManager.instance is not { Authenticated: true } cloud)
        {
            loadedCloud = true;
            return;
        }
        cloud.LoadFromPath(
            cloud.GetUserID,
            bytes =>
            {
                if (bytes == null)
                    loadedCloud = true;
                else
                    downloading = Task.Run(() =>
                    {
                        try
                        {
                            return SaveFormat.Unpack(bytes) is { WasPlayed: true } copy ? copy : null;
                        }
                        catch (Exception)
                        {
                            return null;
                        } // a copy that doesn't open is none
                    });
            }
        );
    }

    bool TakeCloudAnswer()
    {
        if (downloading is { IsCompleted: true })
        {
            cloudSaveFile = downloading.Result ?? new();
            loadedCloud = true;
            downloading = null;
        }
        return loadedCloud;
    }
}
