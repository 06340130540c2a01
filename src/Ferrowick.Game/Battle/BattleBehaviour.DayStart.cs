namespace Ferrowick;

/// <summary>How a day begins: the banner of the last one, the size of the wave, then the boss, or the enemies one after the other.</summary>
public sealed partial class BattleBehaviour
{
    const int BossSlot = 2,
        FirstTimedBoss = 500;
    const float March = 1.2f,
        Breath = 0.3f,
        BossEntry = 2,
        BetweenEnemies = 0.6f;

    /// <summary>How long the banner of a won day stays. It goes by itself, and the day with it.</summary>
    public const float Banner = 1.5f;

    static readonly (int Day, string Achievement)[] Milestones =
    [
        (100, "achievement_day_100"),
        (250, "achievement_day_250"),
        (500, "achievement_day_500"),
        (750, "achievement_day_750"),
        (1001, "achievement_day_1000"),
        (5000, "achievement_day_5000"),
        (10000, "achievement_day_10000"),
    ];

    Routine? dayCoroutine;
    public bool startingDay { get; private set; }

    /// <summary>The heroes enjoy a won day.</summary>
    public bool Cheering { get; private set; }

    /// <summary>Then they go on to where the next enemies are.</summary>
    public bool Marching => World.Current.Game.Now < arrival;
    double arrival;

    bool Blocked => battleLocked || Talking || Hub.rebirthing || !Ready || CustomScreenManager.instance != null;

    void StartDay(bool newDay)
    {
        if (startingDay || Hub.rebirthing)
            return;
        StopDay();
        dayCoroutine = Start(StartDay(CurrentBattlePhase(), newDay));
    }

    /// <summary>Whoever plays days at once ends the start that is under way.</summary>
    public void StopDay() => dayCoroutine?.Stop();

    IEnumerator<Wait> StartDay(BattlePhase phase, bool newDay)
    {
        startingDay = true;
        FirebaseManager.instance?.TryOnWorldEvents();
        try
        {
            yield return Wait.Until(() => Ready && World.Current.TimeScale < 5);
            foreach (var (reached, achievement) in Milestones)
                if (Math.Max(day, Hub.MaxReachedDay) >= reached)
                    Hub.ReportAchievement(achievement);

            yield return Wait.Until(() => !Blocked);
            Story.CheckHistoryAndQuests();
            yield return Wait.Seconds(Breath);
            yield return Wait.Until(() => !Blocked);

            var number = WaveSize((int)phase.totalEnemies);
            dayCurLife = dayLife = WaveLife(phase.totalLife, number);
            allEnemies = number;
            if (newDay && !Hub.Sleeping)
            {
                Cheering = true;
                Hub.Calls.DayWon();
                for (var until = World.Current.Game.Now + Banner; World.Current.Game.Now < until && !Hub.Sleeping; )
                    yield return Wait.Frame;
                Cheering = false;
                if (!Hub.Sleeping)
                    arrival = World.Current.Game.Now + March;
            }

            if (IsBossDay(day))
            {
                formation = Formation.Boss;
                Spawn(BossSlot, dayLife, boss: true);
                Hub.Calls.BossComes(enemies[^1]);
                yield return Wait.Seconds(BossEntry);
                Hub.Calls.BossFights();
                yield break;
            }
            formation = Formation.For(number, 1);
            for (var left = number; left > 0; )
            {
                for (var batch = BatchSize(); batch > 0 && left > 0 && !Hub.rebirthing; batch--, left--)
                    Spawn(FreeSlot(), dayLife / number, boss: false);
                yield return Wait.Seconds(BetweenEnemies);
            }
        }
        finally
        {
            startingDay = Cheering = false;
        }
    }

    /// <summary>Fewer come for those who watched for it, and half for those who hold the perk.</summary>
    static int WaveSize(int number)
    {
        number = Math.Min(Math.Max(number, 0), Lands.CurrentExpeditionSettings.waveMonsterLimit);
        if (number != 1 && Hub.watchHalfEnemiesTime > 0)
            number -= number / 10;
        if (number != 1 && Hub.HalfEnemies)
            number /= 2;
        return Math.Max(1, number);
    }

    /// <summary>Whoever comes alone counts as a boss.</summary>
    static BigInteger WaveLife(BigInteger life, int number)
    {
        var off = number == 1 ? Hub.TotalRebirthExtraBossLifeReduction : Hub.TotalRebirthExtraEnemyLifeReduction;
        return life - life * BigInteger.Min(99, (BigInteger)(off * 100)) / 100;
    }

    /// <summary>How many come at a time: more with fast mounts.</summary>
    static int BatchSize()
    {
        var mounts = Hub.mountEvolves.Count;
        var speed = (int)MathF.Floor(Hub.totalEnemiesSpawnSpeedReduction);
        if (mounts < 2)
            return 1;
        if (!Hub.Sleeping)
            return Math.Max(1, (speed + 1) / 10);
        return Math.Max(1, speed / 10 + 1) / mounts >= 1 ? mounts / 2 : 1;
    }

    void Spawn(int slot, BigInteger life, bool boss)
    {
        var enemy = new EnemyEntity(life, GetEnemySprite(day), boss, boss && day >= FirstTimedBoss) { slot = slot };
        enemy.Stand(formation, slot);
        enemy.Enter();
        enemies.Add(enemy);
    }
}
