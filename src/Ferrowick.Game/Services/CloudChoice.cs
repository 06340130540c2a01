using System.Text.RegularExpressions;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Where the player's cloud runs: inside the program, or on the server that he has joined.</summary>
public static partial class CloudChoice
{
    const string Local = "local";
    const string JoinedServer = "CloudServer";

    /// <summary>Sets the device's cloud. A server is remembered until "local" is wished; a file holds for this run alone.</summary>
    /// <param name="wish">an address, a file, "local", or null for what is remembered</param>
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

    /// <summary>With a wrong address he plays on in his own cloud.</summary>
    public static ICloud CloudOf(Device device)
    {
        if (ServerOf(device) is { } server)
            return server;

        // Made in their first round, so that not even that comes before the first frame.
        var keepers = new Lazy<Keepers>(() => new(FirebaseManager.KeeperSettingsOf(device)));
        return new LocalCloud(device.Cloud, () => device.Now().ToUniversalTime(), records => keepers.Value.Keep(records));
    }

    public static RemoteCloud? ServerOf(Device device) => device.Server is { } address ? RemoteCloud.At(address) : null;

    public static bool IsWrongAddress(Device device) => device.Server != null && ServerOf(device) == null;

    /// <summary>"host:5080" and "http:/host" are slips of the hand, not names for a new file.</summary>
    [GeneratedRegex(@"://|^https?:|^[\w.-]+:\d+/?$", RegexOptions.IgnoreCase)]
    private static partial Regex IsMeantAsAddress();
}
