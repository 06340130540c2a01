namespace Ferrowick;

/// <summary>What the buttons of the main screen open.</summary>
public sealed partial class MainCanvas
{
    const float AlertPeriod = 5;

    void BindButtons()
    {
        topView.optionsButton.Opens = ShowOptions;
        topView.cpButton.Clicked = ShowCPScreen;
        topView.landIconBtn.Clicked = ShowKingdomMap;
        topView.achievementsButton.Clicked = ShowAchievements;
        topView.shopButton.Opens = ShowShop;
        topView.growthButton.Clicked = ShowTrueGrowthPack;
        Hub.Calls.Offer += Hub.Offer;
        Hub.Calls.PackGiven += ShopScreenManager.PackGiven;
        Every(AlertPeriod, AlertPeriod, UpdateAchievementAlert);
    }

    public void ShowOptions()
    {
        if (MayOpen())
            OptionsScreenManager.Show();
    }

    public static void ShowAllHeroes()
    {
        if (MayOpen())
            HeroChestChanceRateScreen.Show();
    }

    public void ShowCPScreen()
    {
        if (MayOpen())
            CPScreenManager.Show();
    }

    public void ShowKingdomMap()
    {
        if (MayOpen())
            LandScreenManager.Show();
    }

    public void ShowAchievements()
    {
        if (MayOpen())
            AchievmentsScreenManager.Show();
    }

    public void ShowTrueGrowthPack()
    {
        if (MayOpen())
            GrowthScreenManager.Show(Lands.CurrentExpedition);
    }

    public void ShowShop()
    {
        if (MayOpen())
            ShopScreenManager.Show();
    }

    /// <summary>Not while days are played at once: nobody could read it.</summary>
    void UpdateAchievementAlert()
    {
        if (World.Current.TimeScale < 5)
            topView.achievementsButton.alert.Active = Hub.HasAchievementToClaim;
    }

    static bool MayOpen()
    {
        if (!Hub.CanInteractWithButtons)
            Hub.Calls.Warning("wait_for_rebirth_simulation");
        return Hub.CanInteractWithButtons;
    }
}
