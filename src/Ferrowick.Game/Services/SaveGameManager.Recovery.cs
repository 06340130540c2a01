using System.Diagnostics;

namespace Ferrowick;

/// <summary>
/// Replaces the game with a copy from the cloud and opens it anew. Nothing is overwritten before the copy has been decoded.
/// </summary>
public sealed partial class SaveGameManager
{
    const int LargestRecoveredBytes = 2 * 1024 * 1024;

    // In seconds
    const float RecoveryDownloadPatience = 30;
    const float RecoveryUploadPatience = 10;

    /// <param name="name">the name of one of the player's own copies: his id, alone or with an ending such as "_backup"</param>
    public void RecoverySave(string name)
    {
        if (!lockSave)
            Start(Recover(FirebaseManager.ValidadeName(ForeignText.Line(name)).Trim()));
    }

    /// <summary>The game stands still meanwhile, since whatever it earned now would be lost.</summary>
    IEnumerator<Wait> Recover(string name)
    {
        var world = World.Current;
        var cloud = FirebaseManager.instance!;
        var timeScale = world.TimeScale;
        world.TimeScale = 0;
        lockSave = true;

        byte[]? bytes = null;
        var answered = false;
        if (cloud.ValidUser && (name == cloud.GetUserID || name.StartsWith($"{cloud.GetUserID}_", StringComparison.Ordinal)))
        {
            Trace.TraceInformation("Starting Download Save");
            cloud.LoadFromPath(
                name,
                copy =>
                {
                    bytes = copy;
                    answered = true;
                }
            );
            yield return Wait.Until(() => answered, RecoveryDownloadPatience);
        }
        if (bytes is null || PutInPlace(bytes) is not { } recovered)
        {
            world.TimeScale = timeScale;
            lockSave = false;
            Tell("recover_save_error");
            yield break;
        }

        // Without the upload the next start would find a longer game in the cloud and prefer that.
        var uploaded = false;
        cloud.UploadFile(bytes, recovered.playtime, _ => uploaded = true);
        yield return Wait.Until(() => uploaded, RecoveryUploadPatience);
        Trace.TraceInformation("RESTART GAME");
        world.Again = true;
    }

    /// <summary>Writes the bytes as the save and returns their record, or null when they hold no game or the disk refuses them.</summary>
    SaveFile? PutInPlace(byte[] bytes)
    {
        try
        {
            if (bytes.Length > LargestRecoveredBytes || SaveFormat.Unpack(bytes) is not { WasPlayed: true } file)
                return null;
            Trace.TraceInformation($"Saving Downloaded Save: {bytes.Length}");
            WaitForDisk();
            store?.Write(bytes);
            return file;
        }
        // Damaged bytes can raise any kind of error, and the old game must go on.
        catch (Exception error)
        {
            Trace.TraceError(error.Message);
            return null;
        }
    }
}
