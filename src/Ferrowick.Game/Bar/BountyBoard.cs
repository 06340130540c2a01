using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>The two players on whom the operators have put a price, and what beating one of them pays.</summary>
public static class BountyBoard
{
    /// <summary>The preference that holds the id of the board that the player opened last.</summary>
    const string Seen = "BarGUID";

    static Node? Record => FirebaseManager.instance?.WorldEventsSnapshot?["BarHunteds"];

    /// <summary>The id on the first or the second poster, or "" for nobody.</summary>
    public static string Hunted(int poster) => FirebaseManager.ValidadeName(Field($"Hunted{poster}"));

    /// <summary>An empty id matches nobody, or every made-up opponent would be wanted.</summary>
    public static bool IsHunted(string uid) => uid.Length > 0 && (uid == Hunted(1) || uid == Hunted(2));

    /// <summary>All that a win pays, "item;quantity" each.</summary>
    public static IEnumerable<string> Rewards => Record?["HuntedRewards"].Children.Select(reward => reward.ToString()) ?? [];

    /// <summary>The first or the second reward, which the posters show.</summary>
    public static BarReward? ShownReward(int number) => BarReward.Read(Field($"HuntedRewards/Reward{number}"));

    public static DateTime? NextUpdate => Moment.Parse(Field("NextUpdate"));

    public static bool HasNews => Field("GUID") is { Length: > 0 } board && board != World.Current.Device.Preferences.Get(Seen);

    public static void MarkSeen() => World.Current.Device.Preferences.Set(Seen, Field("GUID"));

    static string Field(string path) => Record?[path].ToString() ?? "";
}
