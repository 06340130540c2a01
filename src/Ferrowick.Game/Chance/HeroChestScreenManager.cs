namespace Ferrowick;

/// <summary>One kind of chest before it is opened: what is in it, how near the next good hero is, and the choice between one and five.</summary>
public sealed partial class HeroChestScreenManager : Popup<HeroChestScreenManager>
{
    const int Many = 5;
    const string SeenOffer = "first_time_off_chest";

    readonly ChestType chestType;
    int openCount = 1;

    public static void Show(ChestType chest)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null) Open(new HeroChestScreenManager(chest));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        UpdateLayout();
        Every(1, 1, UpdateLayout);
    }

    void OpenQuantitySwitch()
    {
        Hub.Calls.Sound(Sfx.Press);
        openCount = openCount == 1 ? Many : 1;
        if (openCount == Many) World.Current.Device.Preferences.Set(SeenOffer, 1);
        UpdateLayout();
    }

    /// <summary>The chests open before the player's eyes, and the shop waits behind them.</summary>
    void Summon()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (chestType == ChestType.Normal)
        {
            if (!Hub.canClaimCommonChest) { Hub.Refuse("chest_waits"); return; }
            Hub.WatchToWinChest();
        }
        else if (!Hub.TryBuyChests(chestType, openCount)) return;
        Close();
    }
}
