namespace Ferrowick;

/// <summary>
/// The battle of hours, fought at once: who hits how often is counted, nobody walks. Coming back to the window, starting the game and the advance after a rebirth
/// all fight like this, and a day pays what it would have paid in the street. It changes nothing but tears and kills; the rest is for the caller to hand out.
/// </summary>
public sealed class DaysAtOnce
{
    const int MostDays = 100_001,
        MostEnemies = 30;
    const int MostBlows = 1_000_000; // of a whole run. After them each day gets one blow more, for as long as there is time

    readonly BigInteger dps = Hub.GetTotalDamagerPerSecond();
    readonly float pause = Math.Max(Hub.GetMediumAtkSpeed(), 0.01f); // between two blows
    readonly int heroes = Hub.HeroCount(),
        reach; // reach: how many enemies a blow may hit
    readonly bool bagWasOpen = Hub.UnlockedBag;
    BigInteger damageLeft;
    double timeLeft;
    int blows,
        attempts,
        extraDays;

    public int firstDay { get; } = Battle.Day;
    public int day { get; private set; } = Battle.Day;
    public int horns { get; private set; }
    public BigInteger damage { get; private set; } // dealt in the whole run

    /// <summary>Seconds that were left when the day came that brings the bag.</summary>
    public double? secondsWithNewBag { get; private set; }

    /// <param name="spawnDivisor">enemies who come quickly are struck more often: how much of the mounts' speed becomes damage. 100 is all of it</param>
    public DaysAtOnce(double seconds, int spawnDivisor = 100)
    {
        var speed = Hub.totalEnemiesSpawnSpeedReduction;
        reach = (int)MathF.Floor(speed / 10) + 1;
        timeLeft = Math.Floor(seconds);
        damageLeft = dps * (BigInteger)timeLeft;
        damageLeft += damageLeft * ((int)speed * 100 / spawnDivisor) / 100;
    }

    /// <summary>Fights on for so many days. True when it is over.</summary>
    public bool Fight(int attemptsNow)
    {
        for (; attemptsNow > 0; attemptsNow--)
        {
            if (timeLeft <= 0 || damageLeft <= 0 || attempts++ >= MostDays || Story.AnyHistoryOrQuest(day))
                return End();
            if (!Beat(Battle.GetBattlePhase(day)))
                continue; // who stays tries again, against the whole wave
            WinDay();
            if (World.Current.Device.Random.Value <= Hub.TotalRebirthExtraTwoDaysPass)
                extraDays += 2;
        }
        return false;
    }

    bool End()
    {
        timeLeft = 0;
        for (var i = Math.Min(extraDays, MostDays); i > 0; i--)
            WinDay();
        extraDays = 0;
        return true;
    }

    /// <summary>The last of a wave falls by himself, and so does a boss, who comes alone.</summary>
    bool Beat(BattlePhase phase)
    {
        var number = (int)BigInteger.Min(phase.totalEnemies, MostEnemies);
        if (number > 1 && Hub.watchHalfEnemiesTime > 0)
            number -= number / 10;
        if (number > 1 && Hub.HalfEnemies)
            number /= 2;
        var each = phase.totalLife / Math.Max(1, number);
        for (var standing = number - 1; standing > 0; )
        {
            var struck = Math.Min(Math.Min(reach, heroes), standing);
            if (!Fell(each, dps * struck))
                return false;
            standing -= struck;
            Battle.killedEnemies += struck;
            Lands.KilledEnemiesExpedition[Lands.CurrentExpedition] += struck;
            if (standing > 0 && Spent)
                return false;
        }
        return true;
    }

    bool Spent => timeLeft <= 0 || damageLeft <= 0 || blows > MostBlows;

    /// <summary>Strikes until that much life is gone, or until there is no time or strength left.</summary>
    bool Fell(BigInteger life, BigInteger blow)
    {
        var needed = Blows(life, blow);
        var possible = BigInteger.Min(Blows(damageLeft, blow), (BigInteger)Math.Ceiling(timeLeft / pause));
        var struck = (int)BigInteger.Min(BigInteger.Min(needed, possible), Math.Max(1, MostBlows + 1 - blows));
        blows += struck;
        timeLeft -= struck * (double)pause;
        damageLeft -= struck * blow;
        damage += struck * blow;
        return struck == needed;
    }

    static BigInteger Blows(BigInteger life, BigInteger blow) => BigInteger.Max(1, (life + blow - 1) / blow);

    void WinDay()
    {
        if (day >= BattleBehaviour.FirstTears)
        {
            Hub.LagrimaWinOnRebirth += Battle.GetDayTears();
            Battle.GetDayTears(); // the street shows this one, and the next day's worth counts on it
        }
        if (Battle.IsBossDay(day))
            horns += MainBehaviour.GetHornDropQuantity(day);
        day++;
        if (day >= BattleBehaviour.BagDay && !bagWasOpen)
            secondsWithNewBag ??= Math.Max(0, timeLeft);
    }
}
