namespace Ferrowick;

/// <summary>What the buttons of the main screen open.</summary>
public sealed partial class MainCanvas
{
    const float AlertPeriod = 5;

    void BindButtons()
    {
        topView.cityThings.optionsButton.Opens = ShowOptions;
        topView.cityThings.strength.Clicked = ShowCPScreen;
        BindStanding();
        BindInvitations();
        topView.landIconBtn.Clicked = ShowKingdomMap;
        topView.landIconBtn.CallSoftly();
        topView.cityThings.achievementsButton.Clicked = ShowAchievements;
        BindGlobalBossButton();
        topView.shopButton.Opens = ShowShop;
        BindBarButton();
        topView.growthButton.Opens = ShowTrueGrowthPack;
        Hub.Calls.PackGiven += ShopScreenManager.PackGiven;
        Every(AlertPeriod, AlertPeriod, UpdateAchievementAlert);
    }

    public void ShowOptions()
    {
        if (Hub.AcceptInteraction())
            OptionsScreenManager.Show();
    }

    public static void ShowAllHeroes()
    {
        if (Hub.AcceptInteraction())
            HeroChestChanceRateScreen.Show();
    }

    public void ShowCPScreen()
    {
        if (Hub.AcceptInteraction())
            CPScreenManager.Show();
    }

    public void ShowKingdomMap()
    {
        if (Hub.AcceptInteraction())
            LandScreenManager.Show();
    }

    public void ShowAchievements()
    {
        if (Hub.AcceptInteraction())
            AchievmentsScreenManager.Show();
    }

    public void ShowTrueGrowthPack()
    {
        if (Hub.AcceptInteraction())
            GrowthScreenManager.Show(Lands.CurrentExpedition);
    }

    public void ShowShop()
    {
        if (Hub.AcceptInteraction())
            ShopScreenManager.Show();
    }

    /// <summary>Updates the dots of the achievements and the options. It leaves that out while a duel is skipped.</summary>
    void UpdateAchievementAlert()
    {
        if (World.Current.TimeScale >= BattleBehaviour.FastestTimeScale)
            return;
        topView.cityThings.achievementsButton.alert.Active = Hub.HasAchievementToClaim;
        topView.cityThings.optionsButton.alert.Active =
            MailBoxBehaviour.instance?.HasLetter() == true || Array.Exists(CrossPromotion.Rows, entry => entry.WearsDot);
    }
}
