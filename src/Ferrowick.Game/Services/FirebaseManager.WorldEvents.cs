using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The world events: the settings that operators and keepers change while the game is played.
/// The game only reads this record. All its values are texts.
/// </summary>
public sealed partial class FirebaseManager
{
    const string WorldEventsPath = "000-WorldEvents";

    // How many hours an offer is open
    public const double UsualPromotion = 24;
    const double LongestPromotion = 10_000;

    readonly Dictionary<string, bool> seasonEvents = [];

    /// <summary>The last record that came. Each feature reads its own keys from it.</summary>
    public Node? WorldEventsSnapshot { get; private set; }

    /// <summary>Whether the world boss is switched on. The bar and the duels are shut without it too.</summary>
    public bool GlobalBossEnabled => IsSwitchedOn("GlobalBoss");

    public bool GlobalLogActived => IsSwitchedOn("ChatEnable");

    public bool SecretOrderChatSwitchedOn => IsSwitchedOn("SecretOrderChatEnabled");

    /// <summary>Hours for which an offer is open.</summary>
    public double GetPromotionalHour =>
        double.TryParse(
            WorldEventsSnapshot?["PromotionalHours"].ToString(),
            NumberStyles.Float,
            CultureInfo.InvariantCulture,
            out var hours
        ) && hours is >= 0 and < LongestPromotion
            ? hours
            : UsualPromotion;

    public bool IsSeason(string season) => seasonEvents.GetValueOrDefault(season);

    /// <summary>Whether the operators allow this version of the game to play with others.</summary>
    public bool IsAllowedVersion() =>
        WorldEventsSnapshot?["GlobalBossAllowedVersions_Android"].Children.Any(version => version.Text == device.Version) == true;

    /// <summary>Applies the stored record to the main screen again, since some of what it switches also depends on the day.</summary>
    public void TryOnWorldEvents()
    {
        if (WorldEventsSnapshot is null || !initializedDatabase || !Reachable)
            return;
        UpdateGlobalBossButton();
        ApplyLiteMode();
        CheckSecretOrderStatus();
    }

    void OnWorldEvents(Node events)
    {
        if (!events.Exists)
            return;
        WorldEventsSnapshot = events;
        Step(UpdateGlobalBossButton);
        Step(ApplyLiteMode);
        Step(() => ShopScreenManager.instance?.UpdatePacksTimer());
        Step(() => NoteSeasons(events["Events"]));
        Step(ListenToInvitations);
        Step(CheckSecretOrderStatus);

        // A step that fails must not keep the following ones from running.
        void Step(Action step) => World.Current.Try(step, this);
    }

    void UpdateGlobalBossButton() => MainCanvas.instance?.UpdateGlobalBossButton(GlobalBossEnabled);

    static void CheckSecretOrderStatus() => GlobalChatManager.instance?.CheckSecretOrderStatus();

    void ApplyLiteMode() => Hub.liteMode = IsSwitchedOn("LiteModeCustom");

    /// <summary>A season ends when the record says so, not when it is left out.</summary>
    void NoteSeasons(Node seasons)
    {
        foreach (var season in seasons.Children)
            if (TruthOf(season) is { } isOn)
                seasonEvents[season.Key] = isOn;
    }

    /// <summary>A switch that is missing is off.</summary>
    bool IsSwitchedOn(string key) => TruthOf(WorldEventsSnapshot?[key]) == true;

    static bool? TruthOf(Node? node) => bool.TryParse(node?.ToString(), out var truth) ? truth : null;
}
