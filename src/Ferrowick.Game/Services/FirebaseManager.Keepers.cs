using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>The cloud inside the program has no operator, so it brings its own keepers.</summary>
public sealed partial class FirebaseManager
{
    /// <summary>Few play on one machine, so a new score can show as a place almost at once.</summary>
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
