namespace Ferrowick;

/// <summary>The tabs that are open.</summary>
public sealed partial class SaveFile
{
    void TakeMenus()
    {
        unlockedHeroesMenu = Hub.unlockedHeroesMenu;
        unlockedUpgradesMenu = Hub.unlockedUpgradesMenu;
        unlockedRebirthMenu = Hub.unlockedRebirthMenu;
        unlockedShopMenu = Hub.unlockedShopMenu;
        unlockedPetsMenu = Hub.unlockedPetsMenu;
        canAcessPets = Hub.canAcessPets;
    }

    void GiveMenus()
    {
        Hub.unlockedHeroesMenu = unlockedHeroesMenu;
        Hub.unlockedUpgradesMenu = unlockedUpgradesMenu;
        Hub.unlockedRebirthMenu = unlockedRebirthMenu;
        Hub.unlockedShopMenu = unlockedShopMenu;
        Hub.unlockedPetsMenu = unlockedPetsMenu;
        Hub.canAcessPets = canAcessPets;
    }
}
