namespace Ferrowick;

/// <summary>
/// Simulates hours of battle by counting blows, for a return to the window, a start of the game and the fast advance. A won day pays what
/// it would have paid in the street. Tears and kills are credited here; the caller applies the day, the horns and the bag.
/// </summary>
public sealed class DaysAtOnce
{
    // These limits bound the work of one run. Once its blows are used up, each further attempt at a day gets a single blow.
    const int MostAttempts = 100_001;
    const int MostExtraDays = 100_001;
    const int MostEnemiesADay = 30;
    const int MostBlows = 1_000_000;

    const float ShortestPause = 0.01f;
    const int SkippedDays = 2;

    /// <summary>So many points of the mounts' speed let a blow hit one enemy more.</summary>
    const int SpeedPerExtraTarget = 10;

    readonly BigInteger dps = Hub.GetTotalDamagerPerSecond();
    readonly float secondsPerBlow = Math.Max(Hub.GetMediumAtkSpeed(), ShortestPause);
    readonly int targetsPerBlow;
    readonly bool bagWasUnlocked = Hub.UnlockedBag;
    BigInteger damageLeft;
    double timeLeft;
    int blows;
    int attempts;
    int extraDays;

    public int firstDay { get; } = Battle.Day;
    public int day { get; private set; } = Battle.Day;
    public int horns { get; private set; }

    /// <summary>The damage dealt in the whole run.</summary>
    public BigInteger damage { get; private set; }

    /// <summary>The seconds that were left on the day that unlocks the loot bag. Null if this run has not unlocked it.</summary>
    public double? secondsWithNewBag { get; private set; }

    /// <param name="spawnDivisor">At 100 each point of the mounts' speed adds one percent of damage; a higher divisor adds less.</param>
    public DaysAtOnce(double seconds, int spawnDivisor = 100)
    {
        var speed = Hub.totalEnemiesSpawnSpeedReduction;
        targetsPerBlow = Math.Min((int)MathF.Floor(speed / SpeedPerExtraTarget) + 1, Hub.HeroCount());
        timeLeft = Math.Floor(seconds);
        damageLeft = dps * (BigInteger)timeLeft;
        damageLeft += damageLeft * ((int)speed * 100 / spawnDivisor) / 100;
    }

    /// <summary>Makes at most so many attempts at a day, and returns whether the run is over. A day that is not won starts anew.</summary>
    public bool Fight(int attemptsNow)
    {
        for (; attemptsNow > 0; attemptsNow--)
        {
            if (timeLeft <= 0 || damageLeft <= 0 || attempts >= MostAttempts || Story.AnyHistoryOrQuest(day))
            {
                WinExtraDays();
                return true;
            }
            attempts++;
            if (!Beat(Battle.GetBattlePhase(day)))
                continue;
            WinDay();
            if (World.Current.Device.Random.Value <= Hub.TotalRebirthExtraTwoDaysPass)
                extraDays += SkippedDays;
        }
        return false;
    }

    /// <summary>The days that luck has skipped are won after the last one that was fought.</summary>
    void WinExtraDays()
    {
        timeLeft = 0;
        for (var i = Math.Min(extraDays, MostExtraDays); i > 0; i--)
            WinDay();
        extraDays = 0;
    }

    /// <summary>Returns whether the wave was beaten. Its last enemy costs no blow, so a boss, who comes alone, falls at once.</summary>
    bool Beat(BattlePhase phase)
    {
        var number = (int)BigInteger.Min(phase.totalEnemies, MostEnemiesADay);
        if (number > 1 && Hub.watchHalfEnemiesTime > 0)
            number -= number / 10;
        if (number > 1 && Hub.HalfEnemies)
            number /= 2;
        var lifePerEnemy = phase.totalLife / Math.Max(1, number);
        for (var remaining = number - 1; remaining > 0; )
        {
            var targets = Math.Min(targetsPerBlow, remaining);
            if (!Strike(lifePerEnemy, dps * targets))
                return false;
            remaining -= targets;
            Battle.killedEnemies += targets;
            Lands.KilledEnemiesExpedition[Lands.CurrentExpedition] += targets;
            if (remaining > 0 && IsSpent)
                return false;
        }
        return true;
    }

    bool IsSpent => timeLeft <= 0 || damageLeft <= 0 || blows > MostBlows;

    /// <summary>Strikes until that much life is gone, and returns false if time or damage runs out first.</summary>
    bool Strike(BigInteger life, BigInteger blow)
    {
        var needed = BlowsFor(life, blow);
        var possible = BigInteger.Min(BlowsFor(damageLeft, blow), (BigInteger)Math.Ceiling(timeLeft / secondsPerBlow));
        var struck = (int)BigInteger.Min(BigInteger.Min(needed, possible), Math.Max(1, MostBlows + 1 - blows));
        blows += struck;
        timeLeft -= struck * (double)secondsPerBlow;
        damageLeft -= struck * blow;
        damage += struck * blow;
        return struck == needed;
    }

    static BigInteger BlowsFor(BigInteger life, BigInteger blow) => BigInteger.Max(1, (life + blow - 1) / blow);

    void WinDay()
    {
        if (day >= BattleBehaviour.FirstTears)
            Battle.PayDayTears();
        if (Battle.IsBossDay(day))
            horns += MainBehaviour.GetHornDropQuantity(day);
        day++;
        if (day >= BattleBehaviour.BagDay && !bagWasUnlocked)
            secondsWithNewBag ??= Math.Max(0, timeLeft);
    }
}
