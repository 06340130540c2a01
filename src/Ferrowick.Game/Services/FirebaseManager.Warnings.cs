namespace Ferrowick;

/// <summary>
/// Warnings about the player's key, his own cloud and his server. They are shown once the game has loaded, and none of them stops it.
/// </summary>
public sealed partial class FirebaseManager
{
    /// <summary>The preference that names the server whose unencrypted connection the player was already warned of.</summary>
    const string WarnedOfServer = "CloudWarnedOf";

    /// <summary>The text for a player whose own cloud cannot write its file.</summary>
    public const string OwnFileProtected = "cloud_locked";

    /// <summary>The player is told when his server has not answered this many seconds after loading.</summary>
    const float LongestQuietStart = 5;

    /// <summary>The keepers of his own cloud try to write at least so often, in seconds.</summary>
    const float BetweenWritesOfKeepers = 10;

    double lastRefusalByOwnFile = double.NegativeInfinity;

    /// <summary>Whether the file of the player's own cloud is write-protected. It can be read all the same.</summary>
    public bool IsOwnFileProtected => World.Current.Real.Now - lastRefusalByOwnFile < BetweenWritesOfKeepers;

    IEnumerator<Wait> WarnOfCloud()
    {
        yield return Wait.Until(() => player.IsCompleted && Hub.isSecureToSave && LoadingScreenManager.instance == null);
        if (WhyHisKeyIsNew is { } reason && SaveGameManager.instance is { IsNewGame: false })
            Warn(CloudChoice.ServerOf(device) is null ? reason : "identity_new_on_server");
        if (device.Preferences.AreLost)
            Warn("preferences_broken");

        // What follows is said at the next start if the game ends before, so it need not burst in on what the player has earned.
        yield return Wait.Until(MayInterrupt);
        if (CloudChoice.IsWrongAddress(device))
            Warn("server_wrong_address");
        if (CloudChoice.ServerOf(device) is not { } server)
        {
            yield return Wait.RealSeconds(LongestQuietStart);
            yield return Wait.Until(() => IsOwnFileProtected && MayInterrupt());
            Warn(OwnFileProtected);
            yield break;
        }
        if (server.IsInTheClear && device.Preferences.Get(WarnedOfServer) != server.Address.Authority)
        {
            device.Preferences.Set(WarnedOfServer, server.Address.Authority);
            Warn("server_in_the_clear");
        }
        yield return Wait.RealSeconds(LongestQuietStart);
        yield return Wait.Until(MayInterrupt);
        if (!initialized)
            Warn("server_silent");
    }

    static bool MayInterrupt() => MainCanvas.instance is not { IsEngrossed: true };

    /// <summary>The text about it, or none when he has the same key as before, or has not been here.</summary>
    string? WhyHisKeyIsNew =>
        player.Result switch
        {
            { ReplacesDamaged: true } => "identity_broken",
            { IsUnreadable: true } => "identity_unreadable",
            { IsNew: true } when wasHere => "identity_gone",
            _ => null,
        };

    static void Warn(string key) => Announcement.Show("cloud_title", key);
}
