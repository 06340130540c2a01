namespace Ferrowick;

/// <summary>What the buttons of the main screen open.</summary>
public sealed partial class MainCanvas
{
    const float AlertPeriod = 5;

    void BindButtons()
    {
        topView.optionsButton.Opens = ShowOptions;
        topView.strength.Clicked = ShowCPScreen;
        BindStanding();
        BindInvitations();
        topView.landIconBtn.Clicked = ShowKingdomMap;
        topView.achievementsButton.Clicked = ShowAchievements;
        topView.globalBossButton.Clicked = () => ShowGlobalBoss(silentInit: false);
        topView.shopButton.Opens = ShowShop;
        BindBarButton();
        topView.growthButton.Opens = ShowTrueGrowthPack;
        Hub.Calls.PackGiven += ShopScreenManager.PackGiven;
        Every(AlertPeriod, AlertPeriod, UpdateAchievementAlert);
    }

    public void ShowOptions()
    {
        if (AcceptOpening())
            OptionsScreenManager.Show();
    }

    public static void ShowAllHeroes()
    {
        if (AcceptOpening())
            HeroChestChanceRateScreen.Show();
    }

    public void ShowCPScreen()
    {
        if (AcceptOpening())
            CPScreenManager.Show();
    }

    public void ShowKingdomMap()
    {
        if (AcceptOpening())
            LandScreenManager.Show();
    }

    public void ShowAchievements()
    {
        if (AcceptOpening())
            AchievmentsScreenManager.Show();
    }

    public void ShowTrueGrowthPack()
    {
        if (AcceptOpening())
            GrowthScreenManager.Show(Lands.CurrentExpedition);
    }

    public void ShowShop()
    {
        if (AcceptOpening())
            ShopScreenManager.Show();
    }

    /// <summary>Updates the dots of the achievements and the options. It skips the work during the fast advance.</summary>
    void UpdateAchievementAlert()
    {
        if (World.Current.TimeScale >= BattleBehaviour.FastestTimeScale)
            return;
        topView.achievementsButton.alert.Active = Hub.HasAchievementToClaim;
        topView.optionsButton.alert.Active =
            MailBoxBehaviour.instance?.HasLetter() == true || Array.Exists(CrossPromotion.Rows, entry => entry.WearsDot);
    }

    /// <summary>Accepts the press of a button that opens a screen, or tells the player why he must wait.</summary>
    static bool AcceptOpening() => Hub.AcceptInteraction();
}
