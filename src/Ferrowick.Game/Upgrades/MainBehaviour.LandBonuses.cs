namespace Ferrowick;

/// <summary>
/// The bonuses of the lands on the map. Most turn an amount x into x + x × bonus. Those that raise one kind of hero count exactly. The
/// others are rounded to whole numbers (halves to even), so a small one gives nothing. These are cached until the map, a hero, the form of
/// a building or the hundreds of the day change.
/// </summary>
public sealed partial class MainBehaviour
{
    const int Percent = 100;
    const int PickaxeSpeedPercent = 250;
    const int DiamondPickaxeSpeedPercent = 500;

    readonly Dictionary<string, int> landBonuses = [];

    /// <summary>Drops the cached bonuses, and the heroes' cached damage that depends on them.</summary>
    public void ResetConqueredLandChache()
    {
        landBonuses.Clear();
        foreach (var hero in allBuyedHeroes.Keys)
            hero.ResetAtkCache();
    }

    public int TotalConqueredLands => allBuyedLandUpgrades.Values.Count(steps => steps >= LandUpgrade.Steps);

    /// <summary>The value of a land at the steps that the player holds there.</summary>
    float LandValue(string land) => allBuyedLandUpgrades.TryGetValue(land, out var steps) ? landUpgrades[land].ValueAt(steps) : 0;

    /// <summary>A land's value, divided by <paramref name="of"/> (100 for a percentage) and multiplied by a count.</summary>
    int LandBonus(string land, float of = 1, Func<MainBehaviour, int>? times = null)
    {
        if (landBonuses.TryGetValue(land, out var bonus))
            return bonus;
        return landBonuses[land] = (int)MathF.Round(LandValue(land) / of * (times?.Invoke(this) ?? 1));
    }

    // Rubies of buildings and of the stone
    public int LandExtraDamagePerNormalHero => LandBonus("t_heroi_0024", Percent, hub => hub.HeroCount(Rarity.NORMAL));
    int LandExtraDamagePerRareHero => LandBonus("t_heroi_00048", Percent, hub => hub.HeroCount(Rarity.RARO));
    int LandExtraDamagePerSuperRareHero => LandBonus("t_heroi_00047", Percent, hub => hub.HeroCount(Rarity.SUPER_RARO));
    int LandExtraDamagePerUltraRareHero => LandBonus("t_heroi_000076", Percent, hub => hub.HeroCount(Rarity.ULTRA_RARO));
    public int LandExtraRubyProduction => LandBonus("t_construcao_07");
    public int LandExtraRubyProductionPerLandConquered => LandBonus("t_construcao_0021", times: hub => hub.TotalConqueredLands);
    int LandExtraRubyProductionPerEvolvedBuilding => LandBonus("t_construcao_0020", times: hub => hub.evolvedBuildingsCount);
    public int LandExtraRubyProductionOfEvolvedBuilding => LandBonus("t_construcao_00042");
    public int LandExtraIncreaseRubyProductionPerHero => LandBonus("t_gerais_000000150", times: hub => hub.HeroCount());
    public int LandExtraIncreaseRubyAttackPerThreeStarHero =>
        LandBonus("t_gerais_000000161", times: hub => hub.HeroCount(Rarity.ULTRA_RARO, Hero.MostStars));
    public int LandExtraIncreaseRubyAttackPerLegendaryHero => LandBonus("t_gerais_000000126", times: hub => hub.HeroCount(Rarity.LENDARIO));

    // Rubies of the stone alone
    int LandExtraDwarfRubyProduction => LandBonus("t_anao_03");
    int LandExtraGoldenDwarfRubyProduction => LandBonus("t_anao_00031");
    int LandExtraDwarfRubyProductionPerLandConquered => LandBonus("t_anao_00000095", times: hub => hub.TotalConqueredLands);
    int LandExtraDwarfRubyProductionPerHero => LandBonus("t_anao_000057", times: hub => hub.HeroCount());
    int LandExtraDwarfRubyProductionPer100Level =>
        LandBonus("t_anao_0000091", times: _ => BattleBehaviour.instance?.Day100MultipleTimes() ?? 0);
    int LandExtraDwarfRubyProdPerMagicPickaxe => LandBonus("t_gerais_000000135", times: hub => hub.MagicPickaxeCount());

    // Seconds taken off the wait of the dwarf's skills
    public int LandExtraBerserkCooldownReductionSeconds => LandBonus("t_anao_000058");
    public int LandExtraMegaRubiCooldownReductionSeconds => LandBonus("t_anao_000059");

    // Heroes, as fractions of 1. Each of these lists holds one land for each rarity.
    static readonly string[] heroDamage = ["t_heroi_0010", "t_heroi_000050", "t_heroi_0000082", "t_heroi_0000084", "t_heroi_000000128"],
        criticalDamage = ["t_heroi_01", "t_heroi_00025", "t_heroi_000049", "t_heroi_000000123", "t_heroi_0000087"],
        criticalChance = ["t_heroi_009", "t_heroi_00026", "t_heroi_0000081", "t_heroi_000000124", "t_heroi_000000129"],
        worldBossDamage = ["t_heroi_000078", "t_heroi_000077", "t_heroi_000000165", "t_heroi_000000163", "t_heroi_000000162"];

    public float LandExtraHeroDamage(Rarity rarity) => LandValue(heroDamage[(int)rarity]) / Percent;

    public float LandExtraHeroCriticalDamage(Rarity rarity) => LandValue(criticalDamage[(int)rarity]) / Percent;

    public float LandExtraHeroCriticalChance(Rarity rarity) => LandValue(criticalChance[(int)rarity]) / Percent;

    public float LandExtraWorldBossDamage(Rarity rarity) => LandValue(worldBossDamage[(int)rarity]) / Percent;

    public float LandExtraDamageOneStarHero => LandValue("t_heroi_000075") / Percent;
    public float LandExtraDamageTwoStarHero => LandValue("t_heroi_00000113") / Percent;
    public float LandExtraDamageThreeStarHero => LandValue("t_heroi_00000112") / Percent;

    public int LandExtraDamagePerLandConquer => LandBonus("t_heroi_0022", Percent, hub => hub.TotalConqueredLands);

    // The chance that a hit knocks an enemy out
    public float LandExtraNormalKO => LandValue("t_heroi_0011") / Percent;
    public float LandExtraRareKO => LandValue("t_heroi_000051") / Percent;
    public float LandExtraSuperRareKO => LandValue("t_heroi_000079") / Percent;
    public float LandExtraUltraRareKO => LandValue("t_heroi_000053") / Percent;
    public float LandExtraLegendaryKO => LandValue("t_heroi_000000127") / Percent;

    // Magic pickaxes
    public bool MagicPickAxeCheck(string uid) => allBuyedLandUpgrades.GetValueOrDefault(uid) == LandUpgrade.Steps;

    public bool DiamondPickaxe() => MagicPickAxeCheck("t_gerais_000000139");

    /// <summary>A magic pickaxe's time between two hits is divided by this.</summary>
    public float TotalPickAxesSpeed =>
        (
            LandBonus("t_anao_0015")
            + LandBonus("t_anao_000000134")
            + LandBonus("t_anao_000000137")
            + LandBonus("t_anao_000055")
            + (DiamondPickaxe() ? DiamondPickaxeSpeedPercent : 0)
            + PickaxeSpeedPercent
        ) / 100f;

    /// <summary>The levels that a building starts with after a rebirth.</summary>
    public int LandExtraStart(string building) =>
        LandUpgradeTable.Rows.FirstOrDefault(land => land.affected == building) is { } land ? (int)LandValue(land.upgradeName) : 0;
}
