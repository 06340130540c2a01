namespace Ferrowick;

/// <summary>Uploads a copy of the save, at most once a minute unless it is forced, and downloads the newest copy at the start.</summary>
public sealed partial class SaveGameManager
{
    /// <summary>What has come of an upload.</summary>
    enum Copy
    {
        Arrived,
        NotArrived,

        /// <summary>The cloud holds another game, and the player has not agreed to replace it.</summary>
        HeldBack,
    }

    static readonly TimeSpan BetweenUploads = TimeSpan.FromMinutes(1);

    DateTime lastSaveToCloudTime;
    Task<SaveFile?>? downloading;

    /// <summary>The player has been told that the cloud holds another game. Until it is replaced, only a manual backup tells him again.</summary>
    bool toldOfOtherGame;

    /// <summary>While he looks at a prize or at a fight he is not told by an automatic copy, but by a later one.</summary>
    bool MayTellOfOtherGame => !toldOfOtherGame && MainCanvas.instance is not { IsEngrossed: true };

    /// <summary>The minute between uploads counts from each attempt, whether it succeeds or not.</summary>
    void SaveInCloud(byte[] bytes, bool forceUpload, Action<Copy> result, bool isManualBackup)
    {
        var now = World.Current.Device.Now();
        // A last upload in the future was dated by a wrong clock, and must not hold up the next.
        var uploadedLately = now >= lastSaveToCloudTime && now - lastSaveToCloudTime <= BetweenUploads;
        if (FirebaseManager.instance is not { } cloud || (uploadedLately && !forceUpload))
        {
            result(Copy.NotArrived);
            return;
        }
        lastSaveToCloudTime = now;
        var playtime = saveFile.playtime;
        if (isManualBackup)
            cloud.UploadManualBackupFile(bytes, _ => { });
        cloud.CanOverwriteCloudSave(
            playtime,
            answer =>
            {
                // A hidden game hears the answer late. A newer copy may be on its way by then, which this one must not replace.
                if (!forceUpload && lastSaveToCloudTime != now)
                {
                    result(Copy.NotArrived);
                    return;
                }
                var wentOn = answer == FirebaseManager.CloudGameWentOn;
                var isReachable = wentOn || answer == FirebaseManager.MayOverwrite;
                if (isReachable && (IsPreferred || !wentOn))
                    cloud.Publish();
                if (isReachable && (Preferred == InsteadOfOther || (!IsPreferred && !wentOn)))
                {
                    Upload(cloud, bytes, playtime, result);
                    return;
                }
                result(isReachable ? Copy.HeldBack : Copy.NotArrived);
                if (isReachable && (isManualBackup || MayTellOfOtherGame))
                    TellOfOtherGame();
            }
        );
    }

    void Upload(FirebaseManager cloud, byte[] bytes, float playtime, Action<Copy> result)
    {
        toldOfOtherGame = false;
        var replacesOther = Preferred == InsteadOfOther;
        cloud.UploadFile(bytes, playtime, done => result(done ? Copy.Arrived : Copy.NotArrived), Settle);

        void Settle()
        {
            if (replacesOther)
                Preferred = "";
        }
    }

    /// <summary>Asks for the newest copy while the local save is being read.</summary>
    void LoadFromCloud()
    {
        if (FirebaseManager.instance is not { Authenticated: true } cloud)
        {
            loadedCloud = true;
            return;
        }
        cloud.AskForPlaytimeAtStart();
        cloud.LoadFromPath(
            cloud.GetUserID,
            bytes =>
            {
                if (bytes == null)
                    loadedCloud = true;
                else
                    downloading = Task.Run(() => UnpackCopy(bytes));
            }
        );
    }

    /// <summary>Null when the bytes hold no game that was played.</summary>
    static SaveFile? UnpackCopy(byte[] bytes)
    {
        try
        {
            return SaveFormat.Unpack(bytes) is { WasPlayed: true } copy ? copy : null;
        }
        // Damaged bytes can raise any kind of error.
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>Takes the downloaded copy once it is unpacked, and answers whether the wait for the cloud is over.</summary>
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
