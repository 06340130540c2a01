namespace Ferrowick;

/// <summary>
/// The town's income, the heroes' damage and the combat power. They are stored, not computed on each read, so whoever changes something
/// that they depend on must recalculate them.
/// </summary>
public sealed partial class MainBehaviour
{
    const int SimulationBonusPercent = 25;

    // The base combat power grows with the length of the heroes' damage, and is full when that number takes this many bytes.
    const int FullBasePower = 5000;
    const float DamageBytesForFullPower = 93;

    // Income

    public BigInteger rubiesPerSecond { get; private set; }

    public void RecalculateRubiesPerSec()
    {
        BigInteger sum = 0;
        foreach (var building in allBuyedBuildings.Keys)
        {
            // Its income may have been cached earlier in this frame, before the change.
            building.ForgetIncome();
            sum += building.TotalCookiesPerSecond;
        }
        rubiesPerSecond = sum;
        Calls.AllRows();
    }

    // Damage

    public BigInteger totalDamagePerSecond { get; private set; }

    // What mounts and wings add
    public float totalMountExtraDamage { get; private set; }
    public float totalEffectiveExtraAtkSpeed { get; private set; }
    public float totalEnemiesSpawnSpeedReduction { get; set; }

    public IEnumerable<Hero> HiredHeroes => allBuyedHeroes.Where(hero => hero.Value > 0).Select(hero => hero.Key);

    public void RecalculateAtkPerSec()
    {
        BigInteger sum = 0;
        foreach (var hero in HiredHeroes)
            sum += hero.GetTotalStrenght;
        totalDamagePerSecond = sum * TotalRebirthExtraDamage * StoreExtraDamage;
        Calls.AllRows();
    }

    /// <summary>
    /// The damage of one second of battle, for days that are simulated instead of fought: the time away and the fast advance.
    /// </summary>
    public BigInteger GetTotalDamagerPerSecond()
    {
        BigInteger sum = 0;
        var factor = TotalRebirthExtraDamage * StoreExtraDamage;
        foreach (var hero in HiredHeroes)
            sum += hero.GetTotalStrenght * factor / (int)Math.Max(1, hero.TotalAtkSpeed);
        return sum + sum * SimulationBonusPercent / 100;
    }

    /// <summary>
    /// The heroes' average seconds between hits, divided by their number once more: the pause between two hits of the whole team.
    /// </summary>
    public float GetMediumAtkSpeed()
    {
        var heroes = HeroCount();
        return heroes == 0 ? 0 : HiredHeroes.Sum(hero => hero.TotalAtkSpeed) / heroes / heroes;
    }

    // Combat power

    /// <summary>The highest base combat power reached so far. It survives a rebirth.</summary>
    public int extraHeroesBaseStrenghtCP { get; set; }

    /// <summary>The combat power that the player sees.</summary>
    public int CombatPower { get; private set; }

    /// <summary>What the heroes' damage adds to the combat power. It never falls below the best that it has been.</summary>
    int GetOnlineBaseStrenght =>
        Math.Max(
            extraHeroesBaseStrenghtCP,
            (int)MathF.Round(FullBasePower * Math.Min(1, totalDamagePerSecond.GetByteCount() / DamageBytesForFullPower))
        );

    /// <summary>The combat power as it is now. Against the world boss, lands and a potion add to it; that value is never shown.</summary>
    public int GetOnlineTotalStrenght(bool isForWorldBoss)
    {
        var power =
            GetOnlineBaseStrenght
            + HiredHeroes.Sum(hero => hero.GetOnlineStrenght(isForWorldBoss))
            + allBuyedBuildings.Keys.Sum(building => building.extraCP)
            + MountsPower
            + PetsPower
            + LooksPower;
        return isForWorldBoss && PotionValue("pocao_olho") is > 0 and var eye ? power + (int)MathF.Round(eye * power + 1) : power;
    }

    /// <summary>Brings the combat power that the player sees up to date, after something that counts for it has changed.</summary>
    public void UpdateCombatPower()
    {
        extraHeroesBaseStrenghtCP = GetOnlineBaseStrenght;
        var before = CombatPower;
        CombatPower = GetOnlineTotalStrenght(isForWorldBoss: false);
        if (CombatPower != before)
            Calls.CombatPowerChanged(before, CombatPower - before);
    }

    /// <summary>
    /// Drops the lands' bonuses, which can count heroes, and the heroes' cached damage, and recalculates all that depends on them, after a
    /// hero, a land, the form of a building or anything else that counts for the heroes' damage has changed.
    /// </summary>
    public void ResetCachedHeroCount()
    {
        ResetConqueredLandChache();
        RecalculateRates();
        UpdateCombatPower();
    }
}
