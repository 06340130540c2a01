namespace Ferrowick;

/// <summary>What both letters and codes can give, beyond the usual rewards.</summary>
public sealed partial class MainBehaviour
{
    static readonly string[] heroesNotByLetter = ["player", "mordomo", "noob", "pargelenis", "maeesqueleto", "filhopescador"];

    public bool IsGiftHero(string name) => Heroes.ContainsKey(name) && !heroesNotByLetter.Contains(name);

    public void GiveHero(string name)
    {
        unlockedHeroes.Add(name);
        WinHero(name);
    }

    public void UnlockMenus()
    {
        unlockedHeroesMenu = true;
        unlockedUpgradesMenu = true;
        unlockedRebirthMenu = true;
        unlockedShopMenu = true;
        unlockedAchievementsList = true;
    }

    /// <summary>An id that names no milestone gives nothing.</summary>
    public void GiveAchievement(string id)
    {
        if (ItemTable.MilestoneOf(id) is { } milestone)
            ReportAchievement(milestone.Id);
    }
}
