namespace Ferrowick;

/// <summary>Hiring heroes and adding levels to them. The steps that every purchase shares are in MainBehaviour.Buying.cs.</summary>
public sealed partial class MainBehaviour
{
    // What a hero who is won a second time brings instead.
    const int FragmentsForLegend = 30;
    const int FragmentsForOtherHero = 10;

    public void TryBuyHero(Hero hero)
    {
        var level = HeroCount(hero);
        if (!AcceptPurchase(level, Lands.CurrentExpeditionSettings.heroesLevelLimit))
            return;
        var price = hero.GetPrice(out var levels);
        if (!Pay(price))
            return;
        if (hero.name == "pescador")
            Offer("stolen_treasure_2");
        if (level == 0 && hero.name != "player" && !Sleeping)
            Calls.NewHero(hero);
        AddHero(hero, levels, fromLoad: false, recalculate: true);
        AfterPurchase();
    }

    /// <summary>
    /// Adds levels, bought or given. A hero on offer joins at level 1, whatever the buy step. Levels from a save are not announced. A
    /// caller that adds to many heroes passes false for <paramref name="recalculate"/> and recalculates the rates once.
    /// </summary>
    public void AddHero(Hero hero, int buyCount, bool fromLoad, bool recalculate)
    {
        var level = HeroCount(hero);
        var joins = HasHero(hero) && level == 0;
        if (joins)
            buyCount = 1;
        var tens = (level + buyCount) / 10 - level / 10;

        if (joins)
            Analytics.LogEvent($"comprou_heroi_{hero.name}");
        allBuyedHeroes[hero] = Math.Min(level + buyCount, Lands.CurrentExpeditionSettings.heroesLevelLimit);
        if (hero.name == "player" && level + buyCount >= 1000)
            mainHeroAlreadyGet1000 = true;

        hero = GiveStartingStars(hero);
        if (recalculate)
            ResetCachedHeroCount();
        Calls.HeroRow(hero);
        if (fromLoad)
            return;
        Story.CountHiredHero(hero, buyCount);
        Calls.HeroGrew(hero, buyCount);
        if (hero.name == "player")
            CheckEvolution();
        if (tens > 0)
            Calls.HeroTenth(hero);
        ReportAllHeroesHired();
    }

    void ReportAllHeroesHired()
    {
        if (allBuyedHeroes.Count >= heroes.Count && allBuyedHeroes.Values.All(level => level > 0))
            ReportAchievement("achievement_get_all_heroes");
    }

    public void LoadHero(Hero hero, int quantity) => AddHero(hero, quantity, fromLoad: true, recalculate: false);

    /// <summary>Offers a hero for hire: he stands in the list at level 0.</summary>
    public void ShowHeroPossibility(Hero hero)
    {
        allBuyedHeroes[hero] = 0;
        Calls.HeroRow(GiveStartingStars(hero));
        ResetCachedHeroCount();
    }

    /// <summary>Grants a hero as a reward. One who is already hired brings fragments instead.</summary>
    public void WinHero(string heroName)
    {
        var hero = Heroes[heroName];
        if (IsHired(heroName))
            AddFragments(
                hero.rarity,
                hero.rarity == Rarity.LENDARIO ? FragmentsForLegend : FragmentsForOtherHero,
                showWinEffect: false,
                delayedEffect: false
            );
        else
        {
            ShowHeroPossibility(hero);
            AddHero(Heroes[heroName], 1, fromLoad: false, recalculate: true);
        }
    }
}
