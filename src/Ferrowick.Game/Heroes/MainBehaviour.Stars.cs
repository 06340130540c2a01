namespace Ferrowick;

/// <summary>Evolving a hero: fragments of his rarity buy his next star, and he keeps his level and the effects of his upgrades.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The hero's form with one more star, or null. The player's own fighter has no stars.</summary>
    public Hero? NextStar(Hero hero) =>
        hero.name == "player"
            ? null
            : hero.stars switch
            {
                0 => GetLevel1Hero(hero.name),
                1 => GetLevel2Hero(hero.name),
                2 => GetLevel3Hero(hero.name),
                _ => null,
            };

    public void Evolve(Hero old)
    {
        RemoveFragments(old.rarity, FragmentToEvolve(old.rarity));
        evolvedHeroes.Add(old.originalName);
        var next = Heroes[old.name];
        ReplaceForm(old, next);
        Calls.HeroRow(next);
        BattleBehaviour.instance?.alies.GetValueOrDefault(next.name)?.Build(next, isMain: false);
        ResetCachedHeroCount();

        if (next.rarity == Rarity.ULTRA_RARO)
            FirebaseManager.instance?.SendEvolution(next.stars);
        Offer("stolen_treasure_4");
        if (next.IsMaxStar() && next.rarity != Rarity.LENDARIO)
            ReportAchievement($"achievement_3_stars_{next.rarity}".ToLowerInvariant());
    }

    /// <summary>An ultra rare hero arrives with one star and a legendary one with all three. Returns the form that he has then.</summary>
    Hero GiveStartingStars(Hero hero)
    {
        while (
            (hero.rarity == Rarity.ULTRA_RARO && !evolvedHeroes.Contains(hero.name))
            || (hero.rarity == Rarity.LENDARIO && !evolvedHeroes.Contains(hero.originalName))
        )
        {
            evolvedHeroes.Add(hero.originalName);
            var next = Heroes[hero.name];
            if (next == hero)
                break;
            ReplaceForm(hero, next);
            hero = next;
        }
        return hero;
    }

    /// <summary>The next form takes the old one's place, with its level and the effects of its upgrades.</summary>
    void ReplaceForm(Hero old, Hero next)
    {
        next.inScene = old.inScene;
        next.SendHeroExtrasToThis(old);
        allBuyedHeroes.Remove(old, out var level);
        allBuyedHeroes[next] = level;
    }
}
