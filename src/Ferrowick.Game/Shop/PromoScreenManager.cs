namespace Ferrowick;

/// <summary>A treasure on offer: what is in it, how long it can be had, and how often it was taken.</summary>
public sealed partial class PromoScreenManager : Popup<PromoScreenManager>
{
    readonly string iapId;

    public static bool IsOpen(string offer) => World.Current.Below<PromoScreenManager>().Any(popup => popup.iapId == offer);

    public static void Show(string offer)
    {
        if (Hub.OfferTaken(offer) >= MainBehaviour.TakesPerOffer)
        {
            Hub.EndOffer(offer);
            return;
        }
        ShopScreenManager.instance?.Hide();
        MailboxScreenManager.instance?.Close();
        OptionsScreenManager.instance?.Close();
        Open(new PromoScreenManager(offer));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        World.Current.Device.Preferences.Delete(MainCanvas.Delayed(iapId));
        buyLimit.Value = $"{World.Current.Texts["purchase_limit"]} {Hub.OfferTaken(iapId)}/{MainBehaviour.TakesPerOffer}";
        ReportFirstSight();
        UpdateTime();
        Every(1, 1, UpdateTime);
    }

    /// <summary>Each offer is reported once on a machine.</summary>
    void ReportFirstSight()
    {
        var preferences = World.Current.Device.Preferences;
        var seen = "see_" + iapId;
        if (preferences.Get(seen, 0) != 0)
            return;
        preferences.Set(seen, 1);
        Analytics.LogEvent("viu_promocao_" + iapId);
    }

    void Buy()
    {
        Hub.Calls.Sound(Sfx.Press);
        var takenBefore = Hub.OfferTaken(iapId);
        Packs.BuyProduct(iapId);

        // The grant closes only the newest popup. One that lay below another would stay open, and could be taken without end.
        if (Hub.OfferTaken(iapId) > takenBefore)
            Close();
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);

    void UpdateTime()
    {
        if (closing)
            return;
        timerText.Value = Durations.Countdown(Hub.OfferTimeLeft(iapId));
        if (Hub.IsOnOffer(iapId))
            return;
        Hub.EndOffer(iapId);
        Close();
    }
}
