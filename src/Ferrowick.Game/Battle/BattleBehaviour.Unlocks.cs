namespace Ferrowick;

/// <summary>
/// What the days unlock: tabs, achievements and the map. The heroes' tab usually opens earlier by other means, at the latest on day 100.
/// </summary>
public sealed partial class BattleBehaviour
{
    const int AllOpenDay = 100;
    const int AchievementsDay = 80;
    const float SecondsToTheMap = 1;

    bool activingKingdomMap;

    /// <summary>The map's button is shown, from now until the game is closed.</summary>
    public bool landIconActivated { get; private set; }

    /// <summary>The map's button has been announced. This is saved, so that it is announced only once.</summary>
    public bool kingdomMapShowsFirstTime { get; set; }

    /// <summary>Called in each frame, and after days that were simulated.</summary>
    public void UpdateUnlockLayouts()
    {
        if (!Hub.unlockedUpgradesMenu && Reached(MainScreens.UPGRADE))
            Hub.unlockedUpgradesMenu = true;
        if (!Hub.unlockedRebirthMenu && Reached(MainScreens.RENASCER))
            Hub.unlockedRebirthMenu = true;
        if (!Hub.unlockedShopMenu && Reached(MainScreens.LOJA))
            Hub.unlockedShopMenu = true;
        if (MayShowMap && !activingKingdomMap)
        {
            activingKingdomMap = true;
            After(SecondsToTheMap, CheckKingdomMap);
        }
        if (day >= AchievementsDay)
            Hub.unlockedAchievementsList = true;
        if (day < AllOpenDay)
            return;
        Hub.unlockTraveller = true;
        if (!Hub.unlockedHeroesMenu)
            Hub.unlockedHeroesMenu = true;
    }

    bool Reached(MainScreens tab) => day >= MainBehaviour.OpensOnDay((int)tab);

    bool MayShowMap => OffersMap && !landIconActivated && DialogueScreenManager.instance == null;

    void CheckKingdomMap()
    {
        activingKingdomMap = false;
        if (MayShowMap)
            landIconActivated = true;
    }
}
