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
    /// <param name="restored">is called once the restored game is safe on the disk, and never if the old one stays</param>
    public void RecoverySave(string name, Action? restored = null)
    {
        if (!lockSave)
            Start(Recover(FirebaseManager.ValidadeName(ForeignText.Line(name)).Trim(), restored));
    }

    /// <summary>The game stands still meanwhile, since whatever it earned now would be lost.</summary>
    IEnumerator<Wait> Recover(string name, Action? restored)
    {
        var world = World.Current;
        var cloud = FirebaseManager.instance!;
        // The old game is saved first, in case the player closes the window while he waits.
        Write();
        world.TimeScale = 0;
        lockSave = true;
        var cover = MainCanvas.instance?.effectTopTopArea.Add(new LoadingBG("recover_save_wait"));

        byte[]? bytes = null;
        var isSilent = false;
        if (cloud.ValidUser && (name == cloud.GetUserID || name.StartsWith($"{cloud.GetUserID}_", StringComparison.Ordinal)))
        {
            Trace.TraceInformation("Starting Download Save");
            isSilent = true;
            var answered = false;
            cloud.AskForCopy(
                name,
                copy =>
                {
                    bytes = copy?.Bytes;
                    isSilent = copy is null;
                    answered = true;
                }
            );
            yield return Wait.Until(() => answered, RecoveryDownloadPatience);
        }
        if (bytes is null || PutInPlace(bytes) is not { } recovered)
        {
            cover?.Destroy();
            world.TimeScale = Bag.UsualTimeScale;
            lockSave = false;
            Tell(isSilent ? "recover_save_silent" : "recover_save_error");
            yield break;
        }

        // The cloud may hold a longer game, which the next start would prefer. If this upload fails, a later one makes up for it.
        Preferred = InsteadOfOther;
        restored?.Invoke();
        world.Device.Preferences.Save();
        var ended = false;
        Upload(cloud, bytes, recovered.playtime, _ => ended = true);
        yield return Wait.Until(() => ended, RecoveryUploadPatience);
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
