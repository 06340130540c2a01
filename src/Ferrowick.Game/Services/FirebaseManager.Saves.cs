using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The cloud keeps three copies of the save: the newest, a backup that is renewed every three days, and one that the player asks for.
/// The newest copy's play time is stored with it. By that a game knows whether the copy is its own, and replaces no other one unasked.
/// </summary>
public sealed partial class FirebaseManager
{
    // The answers of CanOverwriteCloudSave
    public const string MayOverwrite = "OK";
    public const string CloudGameWentOn = "has_playtime_with_more_time";
    const string CloudUnreachable = "cant_acess_network";

    const double BackupDays = 3;

    /// <summary>Each cloud has its own backup: one at home is no help to the operator of a server.</summary>
    string LastBackupTime => OwnPreference("LastBackupTime");

    /// <summary>The cloud has lost its copies, so the next upload brings a backup too.</summary>
    void ForgetBackup() => device.Preferences.Delete(LastBackupTime);

    string PlaytimePath => $"LastSavePlaytime/{GetUserID}";

    /// <summary>A hidden game hears an answer only when it is shown again. By then the player may have played on another machine.</summary>
    bool IsOutdated(DateTime asked)
    {
        // The clock may have been set back meanwhile, as it is in autumn.
        var age = (device.Now().ToUniversalTime() - asked.ToUniversalTime()).Duration();
        return age > CloudService.UsualPatience;
    }

    /// <summary>Asks whether a save with this play time may replace the newest copy.</summary>
    public void CanOverwriteCloudSave(float playtime, Action<string> canOverwrite)
    {
        var asked = device.Now();
        if (!initializedDatabase || !Authenticated)
            canOverwrite(CloudUnreachable);
        else
            multiplayerSettingsDatabase.Get(
                PlaytimePath,
                stored =>
                {
                    if (stored != null && IsOutdated(asked))
                        CanOverwriteCloudSave(playtime, canOverwrite);
                    else
                        canOverwrite(
                            stored == null ? CloudUnreachable
                            : stored.Number is { } copied && !IsEarlierState(copied, playtime) ? CloudGameWentOn
                            : MayOverwrite
                        );
                }
            );
    }

    /// <param name="playtime">the play time of the save in the data, which is a little behind the running game's</param>
    /// <param name="result">hears whether the copy has arrived</param>
    /// <param name="settled">is called when its play time is stored too, so that the next upload is compared with this one</param>
    public void UploadFile(byte[] data, float playtime, Action<bool> result, Action? settled = null)
    {
        var (mark, begun) = (Mark(playtime), device.Now());
        // Where none were noted, the one that is there now may be the game's own too. It counts until this one has taken its place.
        if (OwnCopies.Length > 0)
            NoteOwnCopy(mark);
        Put(
            "",
            data,
            done =>
            {
                // Another machine's copy may stand there by now, and must not get this one's play time.
                if (!done || IsOutdated(begun))
                {
                    result(done);
                    return;
                }
                multiplayerSettingsDatabase.Set(
                    PlaytimePath,
                    mark,
                    stored =>
                    {
                        if (!stored)
                            return;
                        NoteOwnCopy(mark);
                        settled?.Invoke();
                    }
                );
                CheckAndPerformBackup(data, result);
            }
        );
    }

    public void UploadManualBackupFile(byte[] data, Action<bool> result) => Put("_manualbackup", data, result);

    /// <summary>The newest copy has arrived already, so a backup that fails is no failure to the caller. The next upload tries it again.</summary>
    void CheckAndPerformBackup(byte[] data, Action<bool> result)
    {
        var now = device.Now();
        DateTime.TryParse(device.Preferences.Get(LastBackupTime), CultureInfo.InvariantCulture, out var last);
        // A date in the future was written by a wrong clock.
        if ((now - last).TotalDays is >= 0 and < BackupDays)
        {
            result(true);
            return;
        }
        Put(
            "_backup",
            data,
            done =>
            {
                if (done)
                    device.Preferences.Set(LastBackupTime, now.ToString("s", CultureInfo.InvariantCulture));
                result(true);
            }
        );
    }

    void Put(string suffix, byte[] data, Action<bool> result)
    {
        if (!initializedDatabase || !Authenticated || data.Length > SaveFormat.MostBytes)
            result(false);
        else
            storage.Set($"Saves/{GetUserID}{suffix}.dat", data, result);
    }

    /// <summary>Downloads a copy by its name. The result is null when there is no such copy or no answer.</summary>
    public void LoadFromPath(string name, Action<byte[]?> result) => AskForCopy(name, node => result(node?.Bytes));

    /// <summary>Like <see cref="LoadFromPath"/>, but the result is null only when there is no answer.</summary>
    public void AskForCopy(string name, Action<Node?> result) => storage.Get($"Saves/{ValidadeName(name)}.dat", result);
}
