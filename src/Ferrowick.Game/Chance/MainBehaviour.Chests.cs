namespace Ferrowick;

/// <summary>What a chest has brought: a new hero, or fragments of his rarity if he was already owned.</summary>
/// <param name="had">The fragments held before this chest.</param>
public sealed record ChestPrize(Hero hero, bool isNew, int had, int won);

/// <summary>Hero chests: each draws one hero, and a long run without a good one guarantees a better one.</summary>
public sealed partial class MainBehaviour
{
    public const int SuperRareAfter = 15;
    public const int UltraRareAfter = 30;
    const int LegendAfterLeast = 150;
    const int LegendAfterMost = 199;
    static readonly int[] ChestsForAchievements = [1, 10, 100];

    public int totalNormalChestsOpened
    {
        get;
        set
        {
            field = value;
            ReportChestAchievements("normal", value);
        }
    }
    public int totalRareChestsOpened
    {
        get;
        set
        {
            field = value;
            ReportChestAchievements("rare", value);
        }
    }
    public int totalLegendaryChestsOpened
    {
        get;
        set
        {
            field = value;
            ReportChestAchievements("legendary", value);
        }
    }

    /// <summary>The player has opened the list of odds, so the hand no longer points at its button.</summary>
    public bool showClickSeeHeroRate { get; set; }

    // Chests opened since the last hero of that rarity
    public int totalRareChestsOpenedWithoutSuperRare { get; set; }
    public int totalLegendaryChestsOpenedWithoutUltraRare { get; set; }
    public int totalLegendaryChestsOpenedWithoutLegendary { get; set; }

    /// <summary>After so many legendary chests a legend comes for sure. Setting it to 0 draws a new number.</summary>
    public int GuaranteedLegendaryZone
    {
        get;
        set => field = value != 0 ? value : DrawLegendaryZone();
    }

    static int DrawLegendaryZone() => World.Current.Device.Random.Range(LegendAfterLeast, LegendAfterMost + 1);

    /// <summary>Draws the chest's hero and grants him at once. The screen only shows the result.</summary>
    public ChestPrize OpenChest(ChestType kind)
    {
        Analytics.LogEvent($"open_chest_{kind}");
        Hero hero;
        do hero = Heroes[GetChestHero(kind)];
        while (!MayBeDrawn(hero.name));
        switch (kind)
        {
            case ChestType.Normal:
                totalNormalChestsOpened++;
                if (Story.IsOn("task5_tile"))
                    inTaskOpenCommonChest++;
                break;
            case ChestType.Rare:
                totalRareChestsOpened++;
                hero = GuaranteeSuperRare(hero);
                break;
            case ChestType.Legendary:
                totalLegendaryChestsOpened++;
                hero = GuaranteeLegend(hero);
                break;
        }
        Analytics.LogEvent($"chest_hero_rarity{hero.rarity}");
        Analytics.LogEvent($"chest_win_hero_{hero.name}");
        if (hero.rarity == Rarity.LENDARIO)
            ReportAchievement("achievement_legendary_hero");
        FirebaseManager.instance?.LogChest(hero);

        var isNew = !IsHired(hero.name);
        var had = Fragments(hero.rarity);
        unlockedHeroes.Add(hero.name);
        WinHero(hero.name);

        // A hero of a high rarity joins with his first stars, so he now has another form than the one that was drawn.
        return new(Heroes[hero.name], isNew, had, Fragments(hero.rarity) - had);
    }

    /// <summary>A hero who is for sale comes out of a chest only when he is already hired, unless a guarantee draws him.</summary>
    public bool MayBeDrawn(string hero) => heroes[hero].locked || IsHired(hero);

    public string GetChestHero(ChestType type)
    {
        var heroes = ChestTable.Of(type);
        var drawn = World.Current.Device.Random.Range(0, heroes.Sum(hero => hero.Weight));
        foreach (var (hero, weight) in heroes)
            if ((drawn -= weight) < 0)
                return hero;
        throw new InvalidOperationException("The weights of a chest do not add up.");
    }

    Hero GuaranteeSuperRare(Hero drawn)
    {
        if (drawn.rarity == Rarity.LENDARIO)
            return drawn;
        if (drawn.rarity != Rarity.SUPER_RARO && ++totalRareChestsOpenedWithoutSuperRare < SuperRareAfter)
            return drawn;
        totalRareChestsOpenedWithoutSuperRare = 0;
        return drawn.rarity == Rarity.SUPER_RARO ? drawn : Force(Rarity.SUPER_RARO, "chest_guaranteed_sr");
    }

    Hero GuaranteeLegend(Hero drawn)
    {
        if (drawn.rarity != Rarity.LENDARIO)
        {
            totalLegendaryChestsOpenedWithoutLegendary++;
            if (drawn.rarity == Rarity.ULTRA_RARO)
                totalLegendaryChestsOpenedWithoutUltraRare = 0;
            else if (++totalLegendaryChestsOpenedWithoutUltraRare >= UltraRareAfter)
            {
                // A legendary hero who is also due comes with the next chest.
                totalLegendaryChestsOpenedWithoutUltraRare = 0;
                return Force(Rarity.ULTRA_RARO, "chest_guaranteed_ur");
            }
            // A new game has not drawn its number yet.
            if (GuaranteedLegendaryZone == 0)
                GuaranteedLegendaryZone = DrawLegendaryZone();
            if (totalLegendaryChestsOpenedWithoutLegendary < GuaranteedLegendaryZone)
                return drawn;
            drawn = Force(Rarity.LENDARIO, "chest_guaranteed_ur_le");
        }
        totalLegendaryChestsOpenedWithoutLegendary = 0;
        GuaranteedLegendaryZone = 0;
        return drawn;
    }

    /// <summary>Draws until a hero of that rarity comes, even one who is for sale and not yet hired.</summary>
    Hero Force(Rarity rarity, string statistic)
    {
        Analytics.LogEvent(statistic);
        Hero hero;
        do hero = Heroes[GetChestHero(ChestType.Legendary)];
        while (hero.rarity != rarity);
        return hero;
    }

    void ReportChestAchievements(string kind, int opened)
    {
        foreach (var goal in ChestsForAchievements)
            if (opened >= goal)
                ReportAchievement($"achievement_{goal}_{kind}_chests");
    }
}
