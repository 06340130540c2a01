global using static Ferrowick.Here;

namespace Ferrowick;

/// <summary>Short names for the objects that exist once in a running game.</summary>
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
}
