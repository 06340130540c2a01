namespace Ferrowick;

/// <summary>A hero chest before it is opened: what can be in it, what the player has, how far he is from a certain hero, and what one or five of them cost.</summary>
public sealed partial class HeroChestScreenManager : Popup<HeroChestScreenManager>
{
    const int Many = 5;
    const string SeenDiscount = "first_time_off_chest"; // in the preferences, once the player has looked at five

    readonly ChestType chestType;
    int openCount = 1;

    public static void Show(ChestType chest)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new HeroChestScreenManager(chest));
    }

    protected override string ClosingSound => "";

    void OpenQuantitySwitch()
    {
        Hub.Calls.Sound(Sfx.Press);
        openCount = openCount == 1 ? Many : 1;
        var preferences = World.Current.Device.Preferences;
        if (openCount > 1)
            preferences.Set(SeenDiscount, 1);
        alert.Active = preferences.Get(SeenDiscount, 0) == 0;
        Write();
    }

    /// <summary>The chests open before the player's eyes, and the shop waits behind them.</summary>
    void Summon()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (chestType == ChestType.Normal)
        {
            if (!Hub.canClaimCommonChest)
            {
                Hub.Refuse("chest_waits");
                return;
            }
            Hub.WatchToWinChest();
        }
        else if (!Hub.TryBuyChests(chestType, openCount))
            return;
        Close();
    }

    void CheckRates()
    {
        HeroChestChanceRateScreen.Show(chestType);
        Hub.showClickSeeHeroRate = true;
        rarirev.Active = false;
    }

    /// <summary>Whether it can be had may change while the player looks at it.</summary>
    protected override void OnFrame()
    {
        var can = chestType == ChestType.Normal ? Hub.canClaimCommonChest : Hub.gold >= MainBehaviour.ChestPrice(chestType, openCount);
        costText.Colour = can ? SkiaSharp.SKColors.White : Type.Refused;
        summon.Face =
            !can ? "grey"
            : chestType == ChestType.Normal ? "gold"
            : "green";
    }

    void Write()
    {
        openCountSwitch.Value = $"{World.Current.Texts["open"].ToUpper(World.Current.Texts.Culture)} x{openCount}";
        openCountSummon.Value = $"x{openCount}";
        for (var i = 1; i < pile.Length; i++)
            pile[i].Active = openCount > 1;
        costText.Value = $"{MainBehaviour.ChestPrice(chestType, openCount)}";
        oldCostText.Value = $"{openCount * MainBehaviour.ChestPrice(chestType, 1)}";
        oldCostText.Active = offText.Active = openCount > 1;
    }
}
