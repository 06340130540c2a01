using System.Text.RegularExpressions;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Who the player is to the cloud.</summary>
public sealed partial class FirebaseManager
{
    const string DeviceId = "DeviceId";

    /// <summary>The player's key and id. They are read or made on another thread while the game starts.</summary>
    readonly Task<Identity> player;

    public bool Authenticated => device.SignedIn();

    /// <summary>The id under which the cloud keeps the player's records. While he is signed out it is "0".</summary>
    public string GetUserID => Authenticated ? player.Result.Id : "0";

    /// <summary>The name that other players see. Until he has chosen one it is "Player", in every language.</summary>
    public string GetUserName => ValidadeName(Hub.playerName) is { Length: > 0 } name ? name : MainBehaviour.DefaultName;

    /// <summary>
    /// The preference for something that concerns this player in this cloud. With another key or on another server he is somebody else, and
    /// when he comes back it must still be there.
    /// </summary>
    public string OwnPreference(string subject) => $"{subject} {player.Result.Id} {CloudChoice.NameOf(device)}";

    public string GetDeviceID => ValidadeName(KeptDeviceId());

    public bool ValidUser => IsPlayerId(GetUserID);

    public static bool IsPlayerId(string id) => IsPlayer().IsMatch(id);

    /// <summary>Removes the characters that have a meaning in a cloud path. The result can be empty.</summary>
    public static string ValidadeName(string text) => PathSigns().Replace(text, "");

    /// <summary>Writes the key again if its file is gone, as when the data folder was removed during play.</summary>
    void KeepIdentity()
    {
        if (device.Folder is { } folder && player.IsCompletedSuccessfully)
            player.Result.KeepIn(folder);
    }

    string KeptDeviceId()
    {
        if (!device.Preferences.Has(DeviceId))
            device.Preferences.Set(DeviceId, Guid.NewGuid().ToString("N"));
        return device.Preferences.Get(DeviceId);
    }

    [GeneratedRegex(@"[\.\\#\$\[\]:/;]")]
    private static partial Regex PathSigns();

    /// <summary>The digits are those of a number of 128 bits.</summary>
    [GeneratedRegex(@"^(T_[a-zA-Z0-9]{30,40}|a_[0-9]{1,39})\z")]
    private static partial Regex IsPlayer();
}
