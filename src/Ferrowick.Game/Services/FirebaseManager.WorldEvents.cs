using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>What those who run the game switch on and off while it is played. All of it is texts.</summary>
public sealed partial class FirebaseManager
{
    public const double UsualPromotion = 24;

    readonly Dictionary<string, bool> seasonEvents = [];

    public Node? WorldEventsSnapshot { get; private set; } // the last one that came

    public bool IsSeason(string season) => seasonEvents.GetValueOrDefault(season);

    public bool GlobalLogActived => Says("ChatEnable");

    /// <summary>Whether this version may meet others.</summary>
    public bool IsAllowedVersion() =>
        WorldEventsSnapshot?["GlobalBossAllowedVersions_Android"].Children.Any(version => version.Text == device.Version) == true;

    /// <summary>Hours for which an offer is open.</summary>
    public double GetPromotionalHour =>
        double.TryParse(
            WorldEventsSnapshot?["PromotionalHours"].ToString(),
            NumberStyles.Float,
            CultureInfo.InvariantCulture,
            out var hours
        ) && hours is >= 0 and < 10_000
            ? hours
            : UsualPromotion;

    /// <summary>A switch that is missing is off.</summary>
    bool Says(string key) => IsTrue(WorldEventsSnapshot?[key]) == true;

    static bool? IsTrue(Node? node) => bool.TryParse(node?.ToString(), out var truth) ? truth : null;

    void OnWorldEvents(Node events)
    {
        if (!events.Exists)
            return;
        WorldEventsSnapshot = events;
        foreach (var season in events["Events"].Children)
            if (IsTrue(season) is { } kept)
                seasonEvents[season.Key] = kept; // one that is no longer told goes on
    }

    /// <summary>One round of keeping for the cloud inside the program, which has no operator.</summary>
    public static Action<Records> KeepersOf(Device device) =>
        records =>
            records.Create(
                "000-WorldEvents",
                new Dictionary<string, object?>
                {
                    ["GlobalBoss"] = "False",
                    ["LiteModeCustom"] = "False",
                    ["CanEnterBar"] = "True",
                    ["ChatEnable"] = "True",
                    ["SecretOrderChatEnabled"] = "True",
                    ["PromotionalHours"] = "24",
                    ["Events"] = new Dictionary<string, object?> { ["halloween"] = "False" },
                    ["GlobalBossAllowedVersions_Android"] = new Dictionary<string, object?> { ["Own"] = device.Version },
                }
            );
}
