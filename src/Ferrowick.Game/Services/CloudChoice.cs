using System.Text.RegularExpressions;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Where the player's cloud runs: inside the program, or on the server that he has joined.</summary>
public static partial class CloudChoice
{
    const string Local = "local";

    /// <summary>The preference that remembers the server's address.</summary>
    const string JoinedServer = "CloudServer";

    /// <summary>Sets the device's cloud. A server is remembered until "local" is asked for; a file counts for this run only.</summary>
    /// <param name="wish">what the player has asked for: an address, a file, "local", or null for the remembered choice</param>
    public static void Choose(Device device, string? wish)
    {
        if (wish == Local)
            device.Preferences.Delete(JoinedServer);
        else if (string.IsNullOrEmpty(wish))
            device.Server = device.Preferences.Has(JoinedServer) ? device.Preferences.Get(JoinedServer) : null;
        else if (!IsMeantAsAddress().IsMatch(wish))
            device.Cloud = Path.GetFullPath(wish);
        else
        {
            device.Server = wish;
            if (!IsWrongAddress(device))
                device.Preferences.Set(JoinedServer, wish);
        }
    }

    /// <summary>The joined server, or else the cloud inside the program. That one also stands in when the address is wrong.</summary>
    public static ICloud CloudOf(Device device)
    {
        if (ServerOf(device) is { } server)
            return server;

        // The keepers are made only when their first round is due, so that they do not delay the first frame.
        var keepers = NewKeepers();
        var cloud = new LocalCloud(device.Cloud, () => device.Now().ToUniversalTime(), records => keepers.Value.Keep(records));

        // The old ones would rest for up to an hour before they looked at a file that was begun anew.
        cloud.Begun += () => keepers = NewKeepers();
        return cloud;

        Lazy<Keepers> NewKeepers() => new(() => new(FirebaseManager.KeeperSettingsOf(device)));
    }

    /// <summary>
    /// Tells the clouds apart in what this machine remembers of them. A server has one name however its address is typed, and the player's own
    /// cloud keeps its name when he moves his folder.
    /// </summary>
    public static string NameOf(Device device) =>
        ServerOf(device) is { } server ? server.Address.AbsoluteUri.TrimEnd('/') : NameOfOwn(device);

    /// <summary>The name of the player's own cloud, also while he is on a server.</summary>
    public static string NameOfOwn(Device device) =>
        device is { Folder: { } folder, Cloud: { } file } ? Path.GetRelativePath(folder, file) : "";

    public static RemoteCloud? ServerOf(Device device) => device.Server is { } address ? RemoteCloud.At(address) : null;

    public static bool IsWrongAddress(Device device) => device.Server != null && ServerOf(device) == null;

    /// <summary>"host:5080", "192.0.2.1" and "http:/host" are mistyped addresses, and must not become the name of a new file.</summary>
    [GeneratedRegex(@"://|^https?:|^[\w.-]+:\d+/?$|^\d+(\.\d+){3}/?$", RegexOptions.IgnoreCase)]
    private static partial Regex IsMeantAsAddress();
}
