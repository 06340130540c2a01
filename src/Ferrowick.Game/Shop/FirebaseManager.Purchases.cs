using System.Diagnostics;
using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>The cloud remembers each pack that the player takes, and gives them back once to a new game of the same player.</summary>
public sealed partial class FirebaseManager
{
    /// <summary>Seconds of play after which a game no longer counts as new and gets no packs back.</summary>
    const double OldestRestoredGame = 600;
    const float RestoreDelay = 0.2f;
    const float RestoreAnswerPatience = 30;

    /// <summary>
    /// A record stands for the first of these ids that its text contains, so each id comes before any shorter one within it.
    /// </summary>
    // csharpier-ignore
    static readonly string[] restorablePacks =
    [
        "remove_ads", "small_coins", "medium_coins", "large_coins", "huge_coins", "giant_coins", "hiding_treasure",
        "stolen_treasure_1_forest", "stolen_treasure_2_forest", "stolen_treasure_1_snow", "stolen_treasure_2_snow",
        "stolen_treasure_1", "stolen_treasure_2", "stolen_treasure_3", "stolen_treasure_4", "stolen_treasure_5",
        "dark_treasure_1", "dark_treasure_2", "dark_treasure_3", "dark_treasure_4", "dark_treasure_5",
        "champion_treasure_1", "champion_treasure_2", "champion_treasure_3", "champion_treasure_4",
        "bundle_jutsu_1", "jutsu_amaterasu", "jutsu_kage", "golden_wings_pack",
        "daily_pack_1", "daily_pack_2", "daily_pack_3", "weekly_pack_1", "weekly_pack_2", "weekly_pack_3",
        "mountly_pack_1", "mountly_pack_2",
    ];

    bool restoringPurchase;

    public bool PurchaseRestored { get; private set; }

    string OwnPurchases => $"000-Purchases/{GetUserID}";

    public void SetRestoredPurchaseTrue() => PurchaseRestored = true;

    public void SubmitPurchase(string purchaseID)
    {
        if (!Authenticated)
            return;
        outbox.Push(OwnPurchases, $"{purchaseID} - {device.Now().ToString("G", CultureInfo.InvariantCulture)}");
        SendBardsSing();
    }

    public void RestorePurchase()
    {
        if (!restoringPurchase && !PurchaseRestored)
            Start(_RestorePurchase());
    }

    IEnumerator<Wait> _RestorePurchase()
    {
        restoringPurchase = true;
        try
        {
            yield return Wait.Frame;
            yield return Wait.Seconds(RestoreDelay);

            // On a bad line the cloud is asked again and again, because a game that has grown older gets nothing.
            while (Hub.playtime <= OldestRestoredGame)
            {
                if (initializedDatabase && Reachable)
                {
                    Node? record = null;
                    database.Get(OwnPurchases, answer => record = answer);
                    yield return Wait.Until(() => record is not null, RestoreAnswerPatience);
                    if (record is not null)
                    {
                        SaveGameManager.instance!.SaveAsOneStep(() => GrantAgain(record), uploadToCloud: true);
                        yield break;
                    }
                    Trace.TraceError("Failed To Load");
                }
                yield return Wait.RealSeconds(BetweenTries);
            }
        }
        finally
        {
            restoringPurchase = false;
        }
    }

    void GrantAgain(Node record)
    {
        PurchaseRestored = true;
        foreach (var take in record.Children)
            if (Array.Find(restorablePacks, $"{take}".Contains) is { } pack)
                World.Current.Try(() => Packs.Process(pack, restorePurchase: true), this);
    }
}
