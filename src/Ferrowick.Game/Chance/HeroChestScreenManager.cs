namespace Ferrowick;

/// <summary>A hero chest before it is opened: what can be in it, what the player has, how far he is from a certain prize, and what it costs. Who shows it takes the payment and opens it.</summary>
public sealed partial class HeroChestScreenManager : Popup<HeroChestScreenManager>
{
    const int Many = 5;
    const string SeenDiscount = "first_time_off_chest";         // in the preferences, once the player has looked at five

    readonly ChestType chestType;
    readonly Action<int>? action;
    int openCount = 1;

    /// <param name="summon">gets the number of chests, and pays for them</param>
    public static void Show(ChestType chest, Action<int> summon)
    {
        if (instance is null) Open(new HeroChestScreenManager(chest, summon));
    }

    protected override string ClosingSound => "";

    int Price => chestType switch { ChestType.Rare => openCount > 1 ? 48 : 60, ChestType.Legendary => openCount > 1 ? 128 : 160, _ => 0 };
    int FullPrice => chestType == ChestType.Rare ? 60 : 160;

    void OpenQuantitySwitch()
    {
        Hub.Calls.Sound(Sfx.Press);
        openCount = openCount == 1 ? Many : 1;
        var preferences = World.Current.Device.Preferences;
        if (openCount > 1) preferences.Set(SeenDiscount, 1);
        alert.Active = preferences.Get(SeenDiscount, 0) == 0;
        Write();
    }

    void Summon() => action?.Invoke(openCount);

    void CheckRates()
    {
        HeroChestChanceRateScreen.Show(chestType);
        Hub.showClickSeeHeroRate = true;
        rarirev.Active = false;
    }

    protected override void OnFrame() => ColourPrice();

    void Write()
    {
        openCountSwitch.Value = $"{World.Current.Texts["open"].ToUpper(World.Current.Texts.Culture)} x{openCount}";
        openCountSummon.Value = $"x{openCount}";
        for (var i = 1; i < pile.Length; i++) pile[i].Active = openCount > 1;
        costText.Value = $"{Price * openCount}";
        oldCostText.Value = $"{FullPrice * openCount}";
        oldCostText.Active = offText.Active = chestType != ChestType.Normal && openCount > 1;
        ColourPrice();
    }

    void ColourPrice()
    {
        var can = chestType == ChestType.Normal || Hub.gold >= Price * openCount;
        costText.Colour = can ? SkiaSharp.SKColors.White : Type.Refused;
        summon.Face = chestType == ChestType.Normal ? "gold" : can ? "green" : "grey";
    }
}
