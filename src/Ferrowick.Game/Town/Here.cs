global using static Ferrowick.Here;

namespace Ferrowick;

/// <summary>Short names for the objects that exist once in a running game, and for its texts.</summary>
public static class Here
{
    public static MainBehaviour Hub => MainBehaviour.instance!;
    public static BattleBehaviour Battle => BattleBehaviour.instance!;
    public static LootBagManager Bag => LootBagManager.instance!;
    public static ExpeditionManager Lands => ExpeditionManager.instance!;
    public static HistoryManager Story => HistoryManager.instance!;
    public static RewardedAdController Videos => RewardedAdController.instance!;
    public static MyIAPManager Packs => MyIAPManager.instance!;
    public static AnalyticsLog Analytics => World.Current.Device.Analytics;

    /// <summary>The text of a key in the player's language.</summary>
    public static string Translate(string key) => World.Current.Texts[key];

    /// <summary>The same, with something put in the place that the text calls "value".</summary>
    public static string Translate(string key, object value) => Translate(key).Replace("value", $"{value}");

    /// <summary>The same for a text with two such places, "value1" and "value2".</summary>
    public static string Translate(string key, object first, object second) =>
        Translate(key).Replace("value2", $"{second}").Replace("value1", $"{first}");
}
