namespace Ferrowick;

/// <summary>
/// Presents a hero chest before it is bought: its odds, the player's fragments, the way to the guaranteed hero, and the price of one or
/// five.
/// </summary>
public sealed partial class HeroChestScreenManager : Popup<HeroChestScreenManager>
{
    const int Many = 5;

    /// <summary>The preference that is set once the player has switched to five, and hides the switch's badge.</summary>
    const string SeenDiscount = "first_time_off_chest";

    readonly ChestType chestType;
    int openCount = 1;

    static bool HasSeenDiscount => World.Current.Device.Preferences.Get(SeenDiscount, 0) == 1;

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
        if (openCount > 1)
            World.Current.Device.Preferences.Set(SeenDiscount, 1);
        alert.Active = !HasSeenDiscount;
        Write();
    }

    /// <summary>Pays for the chests, or asks for the video. The shop stays open behind the opening screen.</summary>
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

    void Write()
    {
        openCountSwitch.Value = $"{World.Current.Texts["open"].ToUpper(World.Current.Texts.Culture)} x{openCount}";
        for (var i = 1; i < pile.Length; i++)
            pile[i].Active = openCount > 1;
        summon.Offer(openCount);
    }
}
