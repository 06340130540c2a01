namespace Ferrowick;

/// <summary>
/// The shop: packs that cost nothing, chests and mounts for coins, and presents for a video. Each page has a file of its own.
/// </summary>
public sealed partial class ShopScreenManager : Screen<ShopScreenManager>
{
    const int ScrollsDay = 500;
    const int HeroRoomDay = 1000;
    const int HeroRoomRank = 3;

    int shownPage;

    public static void Show()
    {
        if (instance is not null)
            return;
        if (World.Current.Device.SignedIn())
            Open(new ShopScreenManager());
        else
            SignInQuestion.Show();
    }

    public void Hide() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();

        // The regular check comes only every two minutes, and the free chest may be due already.
        Hub.CheckUtcTime();
        SwitchScreen(Tabs[0]);
        Every(1, 1, UpdateLayout);
    }

    public void UpdateLayout()
    {
        mountsAlert.Active = Hub.HasNewMountForSale;
        foreach (var mark in halloweenIapObjects)
            mark.Active = MyIAPManager.IsHalloween;
        for (var i = 0; i < Tabs.Length; i++)
            tabs[i].Locked = !IsOpen(Tabs[i]);
        pages[shownPage].UpdateLayout();
    }

    /// <summary>The world events have changed, and with them perhaps the periods of the packs.</summary>
    public void UpdatePacksTimer() => (pages[shownPage] as HeroRoomPage)?.RestartTimer();

    static bool IsOpen(string tab) =>
        tab switch
        {
            "scrolls" => Lands.MaxReachedDayExpeditions[0] >= ScrollsDay,
            "mounts" => Hub.SellsMounts,
            "hero_room" => Lands.MaxReachedDayExpeditions[0] >= HeroRoomDay || Packs.GetIapLevel >= HeroRoomRank,
            _ => true,
        };

    static void RefuseTab(string tab)
    {
        if (tab != "scrolls")
        {
            Hub.Refuse(tab == "mounts" ? "no_mounts" : "need_to_help_king");
            return;
        }
        MainCanvas.ShowWarning($"{World.Current.Texts["unlock_skill_on_day"]} {ScrollsDay}");
        Hub.Calls.Sound(Sfx.Refused);
    }

    public void SwitchScreen(string key)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!IsOpen(key))
        {
            RefuseTab(key);
            return;
        }
        if (key is "mounts" or "hero_room")
            Hub.CheckNewMountShopAlert = false;
        ShowPage(Array.IndexOf(Tabs, key));
    }

    void ShowPage(int page)
    {
        shownPage = page;
        for (var i = 0; i < pages.Length; i++)
        {
            pages[i].Active = i == page;
            tabs[i].Chosen = i == page;
        }
        UpdateLayout();
    }

    /// <summary>
    /// Takes a pack, as often as its period allows. While its period is not known it is refused, because the take could not be counted.
    /// </summary>
    public static void BuyIap(string key)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (PackPeriod.KindOf(key) != null && PackPeriod.Of(key) is null)
            Hub.Refuse("packs_not_ready");
        else if (Hub.TakenThisPeriod(key) >= PackPeriod.MostTakes)
            Hub.Refuse("purchase_limit_packs");
        else if (World.Current.Device.SignedIn())
            Packs.BuyProduct(key);
    }

    /// <summary>Most packs close the shop, so that their goods are seen to fly to the counters. The others only redraw it.</summary>
    public static void PackGiven(string id)
    {
        PromoScreenManager.instance?.Close();
        if (instance is not { closing: false } shop)
            return;
        if (Pack.Find(id) is null || id.Contains("stolen_treasure_2") || id.Contains("remove_ads") || id.Contains("growth"))
            shop.UpdateLayout();
        else
            shop.Hide();
    }
}
