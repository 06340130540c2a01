using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>The cloud inside the program has no operator, so it brings its own keepers.</summary>
public sealed partial class FirebaseManager
{
    /// <summary>The boards of one machine are small, so they can be ranked anew almost as soon as a score changes.</summary>
    static readonly TimeSpan BetweenLocalBoards = TimeSpan.FromSeconds(5);

    /// <summary>Days turn at the player's own midnight, and townsfolk keep him company.</summary>
    public static KeeperSettings KeeperSettingsOf(Device device) =>
        new()
        {
            Version = device.Version,
            Holder = device.Folder ?? "a game without a folder",
            TimeZone = TimeZoneInfo.Local.Id,
            Townsfolk = true,
            Every = new() { Boards = BetweenLocalBoards },
        };
}
