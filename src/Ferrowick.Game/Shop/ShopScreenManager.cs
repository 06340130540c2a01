namespace Ferrowick;

/// <summary>The shop: packs that cost nothing, chests and mounts for coins, and presents for a video. What stands on its four pages has a file each.</summary>
public sealed partial class ShopScreenManager : Screen<ShopScreenManager>
{
    const int ScrollsDay = 500,
        HeroRoomDay = 1000,
        HeroRoomRank = 3;

    int shown;

    public static void Show()
    {
        if (instance is not null)
            return;
        if (World.Current.Device.SignedIn())
            Open(new ShopScreenManager());
        else
            MsgScreenManager.Show(
                "make_login",
                "login_on_gplay",
                "",
                "close",
                "login",
                yes =>
                {
                    if (yes)
                        World.Current.Device.SignIn();
                }
            );
    }

    public void Hide() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();
        Hub.CheckUtcTime(); // so that nobody waits for what is already there
        SwitchScreen(Tabs[0]);
        Every(1, 1, UpdateLayout);
    }

    public void UpdateLayout()
    {
        mountsAlert.Active = Hub.CheckNewMountShopAlert;
        foreach (var mark in halloweenIapObjects)
            mark.Active = MyIAPManager.IsHalloween;
        for (var i = 0; i < Tabs.Length; i++)
            tabs[i].Locked = !IsOpen(Tabs[i]);
        pages[shown].UpdateLayout();
    }

    /// <summary>The world events have changed, and with them perhaps the periods of the packs.</summary>
    public void UpdatePacksTimer() => (pages[shown] as HeroRoomPage)?.RestartTimer();

    static bool IsOpen(string tab) =>
        tab switch
        {
            "scrolls" => Lands.MaxReachedDayExpeditions[0] >= ScrollsDay,
            "mounts" => Hub.allUnlockedEfectiveItems.Count > 1,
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
        shown = page;
        for (var i = 0; i < pages.Length; i++)
        {
            pages[i].Active = i == page;
            tabs[i].Chosen = i == page;
        }
        UpdateLayout();
    }

    /// <summary>A pack for the player who asks for it, as often as its period allows. While no period is known, it could not be counted.</summary>
    public static void BuyIap(string key)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (PackPeriod.KindOf(key) != null && PackPeriod.Of(key) is null)
            Hub.Refuse("packs_not_ready");
        else if (Hub.TakenThisPeriod(key) >= PackPeriod.Most)
            Hub.Refuse("purchase_limit_packs");
        else if (World.Current.Device.SignedIn())
            Packs.BuyProduct(key);
    }

    /// <summary>Most packs end the visit: what was in them flies through the town. Some change only the shop itself.</summary>
    public static void PackGiven(string id)
    {
        GrowthScreenManager.instance?.UpdateAllSpoils();
        PromoScreenManager.instance?.Close();
        if (instance is not { closing: false } shop)
            return;
        if (Pack.Find(id) is null || id.Contains("stolen_treasure_2") || id.Contains("remove_ads") || id.Contains("growth"))
            shop.UpdateLayout();
        else
            shop.Hide();
    }
}
