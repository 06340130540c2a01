namespace Ferrowick;

/// <summary>What the player should know about his key and his server. He is told once the game is open, and plays on.</summary>
public sealed partial class FirebaseManager
{
    /// <summary>In the preferences: the server of which he has been told that the way there is not encrypted.</summary>
    const string WarnedOfServer = "CloudWarnedOf";

    /// <summary>A server that has not answered for so many seconds after the start is worth a word.</summary>
    const float LongestQuietStart = 5;

    IEnumerator<Wait> WarnOfCloud()
    {
        yield return Wait.Until(() => player.IsCompleted && Hub.isSecureToSave && LoadingScreenManager.instance == null);
        if (player.Result.ReplacesDamaged)
            Warn("identity_broken");
        else if (player.Result.IsUnreadable)
            Warn("identity_unreadable");
        if (CloudChoice.IsWrongAddress(device))
            Warn("server_wrong_address");
        if (CloudChoice.ServerOf(device) is not { } server)
            yield break;
        if (server.IsInTheClear && device.Preferences.Get(WarnedOfServer) != server.Address.Authority)
        {
            device.Preferences.Set(WarnedOfServer, server.Address.Authority);
            Warn("server_in_the_clear");
        }
        yield return Wait.RealSeconds(LongestQuietStart);
        if (!initialized)
            Warn("server_silent");
    }

    static void Warn(string key) => MsgScreenManager.Show("cloud_title", key, "", "", "close");
}
