namespace Ferrowick;

/// <summary>Takes a pack: grants its goods at once, records it, and reports it.</summary>
public sealed partial class MyIAPManager() : Single<MyIAPManager>("Packs")
{
    // Packs cost nothing, and each take is reported so.
    const string Currency = "USD";
    const double Price = 0;

    /// <summary>Whether the operators have switched on the feast, during which packs hold more.</summary>
    public static bool IsHalloween => FirebaseManager.instance?.IsSeason("halloween") == true;

    /// <summary>The player takes a pack. The take is recorded under his id, so he must be signed in.</summary>
    public void BuyProduct(string productID)
    {
        if (!World.Current.Device.SignedIn())
        {
            Hub.Refuse("gplay_login_needed");
            return;
        }
        LogPurchase(productID, itemName: productID, Currency, Price);
        Process(productID, taken: true);
    }

    /// <summary>Reports one take to the operators' console and to the analytics log.</summary>
    static void LogPurchase(string itemId, string itemName, string currency, double value)
    {
        FirebaseManager.instance?.LogEvent(itemId, FormattableString.Invariant($"{currency}|{value}"), EventSendType.PURCHASES);
        Analytics.LogEvent("purchase", ("item_name", itemName), ("currency", currency), ("value", value));
    }

    /// <summary>Gives a pack to the player. An unknown id gives nothing, but is recorded all the same.</summary>
    /// <param name="restorePurchase">it comes from a letter or from the cloud's record of earlier takes</param>
    /// <param name="taken">the player has taken it himself, so it is reported</param>
    public void Process(string iapID, bool restorePurchase = false, bool taken = false)
    {
        if (iapID.Length == 0)
            return;
        if (LoadingScreenManager.instance != null)
        {
            Start(ProcessLater(iapID, taken));
            return;
        }
        if (restorePurchase && iapID.Contains("bundle_jutsu_1"))
            return;
        var pack = Pack.Find(iapID);
        if (pack?.id_android == "golden_wings_pack" && Hub.buyedWings.Contains("golden_wings"))
            return;

        foreach (var good in pack?.Under(iapID).Holds(Hub.FirstBuy(iapID), IsHalloween) ?? [])
            Give(good, pack!, iapID);
        Hub.CountPack(iapID);
        Remember(iapID);
        SaveGameManager.instance?.Save(uploadToCloud: true);
        HeroScreenManager.Hide();
        Hub.Calls.Sound("claim_rubi");
        Hub.Calls.PackGiven(iapID);
        if (!taken)
            return;
        Analytics.LogEvent($"iapbuy_{iapID}");
        Analytics.LogEvent("iap_general");
        FirebaseManager.instance?.SubmitPurchase(iapID);
    }

    IEnumerator<Wait> ProcessLater(string iapID, bool taken)
    {
        yield return Wait.Until(() => LoadingScreenManager.instance == null);
        Process(iapID, taken: taken);
    }

    void Remember(string iapID)
    {
        if (Pack.IsOnce(iapID) && Hub.HasTaken(iapID))
            return;
        Hub.allBuyedIaps.Add(new() { iapName = iapID, buyedDate = World.Current.Device.Now() });
        AddIap(iapID, showLayout: true);
    }
}
