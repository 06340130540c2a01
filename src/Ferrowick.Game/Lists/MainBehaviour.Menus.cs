namespace Ferrowick;

/// <summary>The lists of the main screen, in the order of their tabs. The sixth tab opens the pets.</summary>
public enum MainScreens
{
    RUBI,
    HEROIS,
    UPGRADE,
    RENASCER,
    LOJA,
}

/// <summary>The tabs: which is open, which are still locked, and the step in which one buys.</summary>
public sealed partial class MainBehaviour
{
    public const int PetsTab = 5;

    // These flags are saved. The battle sets them as the days pass, and each setter lets its tab celebrate.
    public bool unlockedHeroesMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked((int)MainScreens.HEROIS);
        }
    }
    public bool unlockedUpgradesMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked((int)MainScreens.UPGRADE);
        }
    }
    public bool unlockedRebirthMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked((int)MainScreens.RENASCER);
        }
    }
    public bool unlockedShopMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked((int)MainScreens.LOJA);
        }
    }
    public bool unlockedPetsMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked(PetsTab);
        }
    }
    public bool canAcessPets
    {
        get;
        set
        {
            field = value && unlockedPetsMenu;
            if (unlockedPetsMenu)
                Calls.MenuUnlocked(PetsTab);
        }
    }

    public int curScreen { get; private set; }

    public bool IsOpen(int tab) =>
        tab switch
        {
            (int)MainScreens.HEROIS => unlockedHeroesMenu,
            (int)MainScreens.UPGRADE => unlockedUpgradesMenu,
            (int)MainScreens.RENASCER => unlockedRebirthMenu,
            (int)MainScreens.LOJA => unlockedShopMenu,
            PetsTab => canAcessPets,
            _ => true,
        };

    /// <summary>What a locked tab waits for, in the player's language.</summary>
    static string WaitsFor(int tab)
    {
        var texts = World.Current.Texts;
        return OpensOnDay(tab) is { } day
            ? $"{texts["unlock_skill_on_day"]} {day}"
            : texts[tab == PetsTab ? "unlock_55_lands" : "temporary_locked"];
    }

    /// <summary>The day on which a tab opens, or null if it waits for something else.</summary>
    public static int? OpensOnDay(int tab) =>
        tab switch
        {
            (int)MainScreens.UPGRADE => 15,
            (int)MainScreens.RENASCER => 90,
            (int)MainScreens.LOJA => 20,
            _ => null,
        };

    /// <summary>A press on a tab.</summary>
    public void SwitchScreen(int screen)
    {
        if (!AcceptInteraction() || rebirthing)
            return;
        if (!IsOpen(screen))
        {
            Refuse(WaitsFor(screen));
            return;
        }
        if (screen == curScreen)
            return;
        curScreen = screen;
        if (screen != PetsTab)
            Calls.Sound(Sfx.Press);
    }

    /// <summary>Levels that one press buys from now on.</summary>
    public void SwitchBuyMultiplier(int levels)
    {
        if (!AcceptInteraction() || rebirthing)
            return;
        Calls.Sound(Sfx.Press);
        buyMultiplier = AllowsBuying(levels) ? levels : MostGhostLevels;
    }

    /// <summary>The spectral dwarf's skill does not allow the large steps.</summary>
    public bool AllowsBuying(int levels) => !spectralDwarf || levels <= MostGhostLevels;

    // Rows

    /// <summary>Goes up whenever the rows may have changed. A row rewrites itself when it sees a new number.</summary>
    public int rowsVersion { get; set; }
}
