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

    // Saved. The battle opens them day by day; each time one is set, its tab shows it.
    public bool unlockedHeroesMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked(1);
        }
    }
    public bool unlockedUpgradesMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked(2);
        }
    }
    public bool unlockedRebirthMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked(3);
        }
    }
    public bool unlockedShopMenu
    {
        get;
        set
        {
            field = value;
            Calls.MenuUnlocked(4);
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
            1 => unlockedHeroesMenu,
            2 => unlockedUpgradesMenu,
            3 => unlockedRebirthMenu,
            4 => unlockedShopMenu,
            PetsTab => canAcessPets,
            _ => true,
        };

    /// <summary>What a locked tab waits for, in the player's language.</summary>
    public static string WaitsFor(int tab)
    {
        var texts = World.Current.Texts;
        return OpensOnDay(tab) is { } day ? $"{texts["need_level"]} {day}" : texts[tab == PetsTab ? "unlock_55_lands" : "temporary_locked"];
    }

    /// <summary>None: it doesn't wait for a day.</summary>
    public static int? OpensOnDay(int tab) =>
        tab switch
        {
            2 => 15,
            3 => 90,
            4 => 20,
            _ => null,
        };

    /// <summary>A press on a tab.</summary>
    public void SwitchScreen(int screen)
    {
        if (!CanInteractWithButtons)
        {
            Calls.Warning("wait_for_rebirth_simulation");
            return;
        }
        if (rebirthing)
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
        if (!CanInteractWithButtons)
        {
            Calls.Warning("wait_for_rebirth_simulation");
            return;
        }
        if (rebirthing)
            return;
        Calls.Sound(Sfx.Press);
        buyMultiplier = spectralDwarf ? Math.Min(levels, MostGhostLevels) : levels;
    }

    // Rows

    /// <summary>Counts the moments after which rows may show something else.</summary>
    public int rowsVersion { get; set; }

    /// <summary>The dots inside each list, by <see cref="MainScreens"/>.</summary>
    public List<Alert>[] alerts { get; } =
    [
        [],
        [],
        [],
        [],
        [],
    ];
}
