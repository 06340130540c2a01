using System.Globalization;

namespace Ferrowick;

/// <summary>
/// Copies of the save in the cloud: the newest, one that is renewed every three days, and one that the player asks for. How long the newest was played stands beside it,
/// so that a young game doesn't take the place of an old one.
/// </summary>
public sealed partial class FirebaseManager
{
    const string LastBackupTime = "LastBackupTime";
    const double BackupDays = 3;

    string PlaytimePath => $"LastSavePlaytime/{GetUserID}";

    /// <summary>"OK", "has_playtime_with_more_time" or "cant_acess_network".</summary>
    public void CanOverwriteCloudSave(float playtime, Action<string> canOverwrite)
    {
        if (!initializedStorage || !Authenticated)
            canOverwrite("cant_acess_network");
        else
            multiplayerSettingsDatabase.Get(
                PlaytimePath,
                there =>
                    canOverwrite(
                        there == null ? "cant_acess_network"
                        : there.Number > playtime ? "has_playtime_with_more_time"
                        : "OK"
                    )
            );
    }

    /// <param name="playtime">of the save in the data; the game has gone on since</param>
    public void UploadFile(byte[] data, float playtime, Action<bool> result) =>
        Put(
            "",
            data,
            done =>
            {
                if (!done)
                {
                    result(false);
                    return;
                }
                multiplayerSettingsDatabase.Set(PlaytimePath, playtime);
                CheckAndPerformBackup(data, result);
            }
        );

    public void UploadManualBackupFile(byte[] data, Action<bool> result) => Put("_manualbackup", data, result);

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
                result(done);
            }
        );
    }

    void Put(string kind, byte[] data, Action<bool> result)
    {
        if (!initializedStorage || !Authenticated || data.Length > SaveFormat.MostBytes)
            result(false);
        else
            storage.Set($"Saves/{GetUserID}{kind}.dat", data, result);
    }

    /// <summary>A copy by its name, as it was stored. None: there is no such copy, or no answer.</summary>
    public void LoadFromPath(string name, Action<byte[]?> result) =>
        storage.Get($"Saves/{ValidadeName(name)}.dat", node => result(node?.Bytes));
}
