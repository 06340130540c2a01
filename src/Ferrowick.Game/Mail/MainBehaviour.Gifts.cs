namespace Ferrowick;

/// <summary>What letters, codes and a season's rewards can give, beyond the usual rewards.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The fragments by their names in letters and in a season's rewards. One-time codes spell them differently.</summary>
    public static readonly IReadOnlyDictionary<string, Rarity> GiftFragments = new Dictionary<string, Rarity>
    {
        ["fragment_n"] = Rarity.NORMAL,
        ["fragmento_r"] = Rarity.RARO,
        ["fragmento_sr"] = Rarity.SUPER_RARO,
        ["fragmento_ur"] = Rarity.ULTRA_RARO,
    };

    static readonly string[] heroesNeverGiven = ["player", "mordomo", "noob", "pargelenis", "maeesqueleto", "filhopescador"];

    public bool IsGiftHero(string name) => Heroes.ContainsKey(name) && !heroesNeverGiven.Contains(name);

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
