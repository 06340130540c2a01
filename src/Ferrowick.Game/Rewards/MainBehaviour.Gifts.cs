namespace Ferrowick;

/// <summary>Gifts of which letters, codes, dice, prizes and a season's rewards each hand out some.</summary>
public sealed partial class MainBehaviour
{
    static readonly string[] heroesNeverGiven = ["player", "mordomo", "noob", "pargelenis", "maeesqueleto", "filhopescador"];

    public bool IsGiftHero(string name) => Heroes.ContainsKey(name) && !heroesNeverGiven.Contains(name);

    public void GiveHero(string name)
    {
        unlockedHeroes.Add(name);
        WinHero(name);
    }

    /// <summary>Gives so many of a <see cref="Reward"/>. Its icons fly, but fragments come without any.</summary>
    public void GiveGoods(string name, BigInteger count)
    {
        Reward.Rows[name].Give(count);
        if (Reward.FragmentOf(name) is null)
            Reward.Rows[name].Show(FlyingIcons);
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
