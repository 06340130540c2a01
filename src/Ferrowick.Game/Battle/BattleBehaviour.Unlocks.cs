namespace Ferrowick;

/// <summary>What the days open: the tabs and the achievements. The tab of the heroes has a way of its own, but on day 100 everything stands open.</summary>
public sealed partial class BattleBehaviour
{
    const int AllOpen = 100,
        Achievements = 80;
    const float SecondsToTheMap = 1;

    bool activingKingdomMap;

    /// <summary>The door to the map is shown, from now until the game is closed.</summary>
    public bool landIconActivated { get; private set; }

    /// <summary>That door has had its great entrance. It is saved, so the entrance is made once.</summary>
    public bool kingdomMapShowsFirstTime { get; set; }

    /// <summary>Asked each frame, and after days that were played at once.</summary>
    public void UpdateUnlockLayouts()
    {
        if (!Hub.unlockedUpgradesMenu && Reached(2))
            Hub.unlockedUpgradesMenu = true;
        if (!Hub.unlockedRebirthMenu && Reached(3))
            Hub.unlockedRebirthMenu = true;
        if (!Hub.unlockedShopMenu && Reached(4))
            Hub.unlockedShopMenu = true;
        if (MayShowMap && !activingKingdomMap)
        {
            activingKingdomMap = true;
            After(SecondsToTheMap, CheckKingdomMap);
        }
        if (day >= Achievements)
            Hub.unlockedAchievementsList = true;
        if (day < AllOpen)
            return;
        Hub.unlockTraveller = true;
        if (!Hub.unlockedHeroesMenu)
            Hub.unlockedHeroesMenu = true;
    }

    bool Reached(int tab) => day >= MainBehaviour.OpensOnDay(tab);

    bool MayShowMap => OffersMap && !landIconActivated && DialogueScreenManager.instance == null;

    void CheckKingdomMap()
    {
        activingKingdomMap = false;
        if (MayShowMap)
            landIconActivated = true;
    }
}
