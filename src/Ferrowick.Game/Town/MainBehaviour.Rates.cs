namespace Ferrowick;

/// <summary>What the town earns and how hard it hits. Income and damage are kept: whoever changes a part of them asks for a new sum.</summary>
public sealed partial class MainBehaviour
{
    // Income

    public BigInteger rubiesPerSecond { get; private set; }

    public void RecalculateRubiesPerSec()
    {
        BigInteger sum = 0;
        foreach (var building in allBuyedBuildings.Keys)
        {
            building.ForgetIncome(); // it may have been read earlier in this frame, before the change
            sum += building.TotalCookiesPerSecond;
        }
        rubiesPerSecond = sum;
        Calls.AllRows();
    }

    // Damage

    public BigInteger totalDamagePerSecond { get; private set; }

    // What mounts and wings add
    public float totalMountExtraDamage { get; set; }
    public float totalEffectiveExtraAtkSpeed { get; set; }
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

    /// <summary>Damage in a second of battle, for days that are played at once.</summary>
    public BigInteger GetTotalDamagerPerSecond()
    {
        BigInteger sum = 0;
        var factor = TotalRebirthExtraDamage * StoreExtraDamage;
        foreach (var hero in HiredHeroes)
            sum += hero.GetTotalStrenght * factor / (int)Math.Max(1, hero.TotalAtkSpeed);
        return sum + sum * 25 / 100;
    }

    /// <summary>Twice divided by the number of heroes: a big team hardly waits between two enemies.</summary>
    public float GetMediumAtkSpeed()
    {
        var heroes = HeroCount();
        return heroes == 0 ? 0 : HiredHeroes.Sum(hero => hero.TotalAtkSpeed) / heroes / heroes;
    }

    // Combat power

    /// <summary>The highest that damage alone ever gave: it outlasts a rebirth.</summary>
    public int extraHeroesBaseStrenghtCP { get; set; }

    /// <summary>The combat power that the player sees.</summary>
    public int CombatPower { get; private set; }

    /// <summary>What the heroes' damage adds to the combat power. It never falls below the best that it has been.</summary>
    int GetOnlineBaseStrenght =>
        Math.Max(extraHeroesBaseStrenghtCP, (int)MathF.Round(5000 * Math.Min(1, totalDamagePerSecond.GetByteCount() / 93f)));

    /// <summary>The player's combat power, counted anew. The world boss meets another one, which is not shown.</summary>
    public int GetOnlineTotalStrenght(bool isForWorldBoss)
    {
        extraHeroesBaseStrenghtCP = GetOnlineBaseStrenght;
        var power =
            extraHeroesBaseStrenghtCP
            + HiredHeroes.Sum(hero => hero.GetOnlineStrenght(isForWorldBoss))
            + allBuyedBuildings.Keys.Sum(building => building.extraCP)
            + MountsPower
            + PetsPower
            + LooksPower;
        if (isForWorldBoss)
            return PotionValue("pocao_olho") is > 0 and var eye ? power + (int)MathF.Round(eye * power + 1) : power;
        var before = CombatPower;
        CombatPower = power;
        if (power != before)
            Calls.CombatPowerRose(before, power - before);
        return power;
    }

    /// <summary>Heroes have come, gone or gained stars.</summary>
    public void ResetCachedHeroCount()
    {
        foreach (var hero in allBuyedHeroes.Keys)
            hero.ResetAtkCache();
        GetOnlineTotalStrenght(false);
    }
}
