using System.Text.RegularExpressions;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Who the player is to the cloud.</summary>
public sealed partial class FirebaseManager
{
    const string DeviceId = "DeviceId";

    /// <summary>His key is read or made beside the start of the game.</summary>
    readonly Task<Identity> player;

    public bool Authenticated => device.SignedIn();

    /// <summary>His place in every path. Signed out it is "0".</summary>
    public string GetUserID => Authenticated ? player.Result.Id : "0";

    /// <summary>What others call him. Until he has chosen a name he is "Player" to them, in every language.</summary>
    public string GetUserName => ValidadeName(Hub.playerName) is { Length: > 0 } name ? name : "Player";
    public string GetDeviceID => ValidadeName(KeptPreference(DeviceId, () => Guid.NewGuid().ToString("N")));

    public bool ValidUser => IsPlayerId(GetUserID);

    public static bool IsPlayerId(string id) => IsPlayer().IsMatch(id);

    /// <summary>A text without the signs that mean something in a path. It can be empty.</summary>
    public static string ValidadeName(string text) => PathSigns().Replace(text, "");

    void KeepIdentity()
    {
        if (device.Folder is { } folder && player.IsCompletedSuccessfully)
            player.Result.KeepIn(folder);
    }

    string KeptPreference(string key, Func<string> make)
    {
        if (!device.Preferences.Has(key))
            device.Preferences.Set(key, make());
        return device.Preferences.Get(key);
    }

    [GeneratedRegex(@"[\.\\#\$\[\]:/;]")]
    private static partial Regex PathSigns();

    [GeneratedRegex(@"^(T_[a-zA-Z0-9]{30,40}|a_[0-9]+)\z")]
    private static partial Regex IsPlayer();
}
