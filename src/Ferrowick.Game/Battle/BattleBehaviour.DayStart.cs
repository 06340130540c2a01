namespace Ferrowick;

/// <summary>
/// How a day begins: the banner of the last one, the size of the wave, then the boss, or the enemies one after the other.
/// </summary>
public sealed partial class BattleBehaviour
{
    const int BossSlot = 2;
    const int FirstTimedBossDay = 500;
    const int MostPercentOffLife = 99;

    /// <summary>Each so many points of the mounts' speed bonus let one more enemy enter at once.</summary>
    public const int SpeedPerEnemy = 10;
    const float MarchSeconds = 1.2f;

    /// <summary>Seconds in which a dialogue that has become due can open before the wave comes.</summary>
    const float StoryPause = 0.3f;

    const float BossEntrySeconds = 2;
    const float SecondsBetweenBatches = 0.6f;

    /// <summary>How long the banner of a won day stays. The next wave waits for as long.</summary>
    public const float VictorySeconds = 1.5f;

    static readonly (int Day, string Achievement)[] Milestones =
    [
        (100, "achievement_day_100"),
        (250, "achievement_day_250"),
        (500, "achievement_day_500"),
        (750, "achievement_day_750"),
        (1000, "achievement_day_1000"),
        (5000, "achievement_day_5000"),
        (10000, "achievement_day_10000"),
    ];

    Routine? dayCoroutine;
    public bool startingDay { get; private set; }

    /// <summary>True while the banner of a won day is up and the heroes cheer.</summary>
    public bool Cheering { get; private set; }

    /// <summary>True for a moment after the cheering, while the heroes walk and the backdrop moves.</summary>
    public bool Marching => World.Current.Game.Now < marchEnd;
    double marchEnd;

    bool Blocked => battleLocked || Talking || Hub.rebirthing || !Ready || CustomScreenManager.instance != null;

    void StartDay(bool newDay)
    {
        if (startingDay || Hub.rebirthing)
            return;
        StopDay();
        dayCoroutine = Start(StartDay(CurrentBattlePhase(), newDay));
    }

    /// <summary>Stops a day start that is under way, for callers that set the day themselves.</summary>
    public void StopDay() => dayCoroutine?.Stop();

    IEnumerator<Wait> StartDay(BattlePhase phase, bool newDay)
    {
        startingDay = true;
        FirebaseManager.instance?.TryOnWorldEvents();
        try
        {
            yield return Wait.Until(() => Ready && World.Current.TimeScale < FastestTimeScale);
            foreach (var (reached, achievement) in Milestones)
                if (Math.Max(day, Hub.MaxReachedDay) >= reached)
                    Hub.ReportAchievement(achievement);

            yield return Wait.Until(() => !Blocked);
            Story.CheckHistoryAndQuests();
            yield return Wait.Seconds(StoryPause);
            yield return Wait.Until(() => !Blocked);

            var number = WaveSize((int)phase.totalEnemies);
            dayCurLife = dayLife = WaveLife(phase.totalLife, number);
            allEnemies = number;
            if (newDay && !Hub.Sleeping)
            {
                Cheering = true;
                Hub.Calls.DayWon();
                var until = World.Current.Game.Now + VictorySeconds;
                while (World.Current.Game.Now < until && !Hub.Sleeping)
                    yield return Wait.Frame;
                Cheering = false;
                if (!Hub.Sleeping)
                    marchEnd = World.Current.Game.Now + MarchSeconds;
            }

            if (IsBossDay(day))
            {
                formation = Formation.Boss;
                Spawn(BossSlot, dayLife, boss: true);
                Hub.Calls.BossComes(enemies[^1]);
                yield return Wait.Seconds(BossEntrySeconds);
                Hub.Calls.BossFights();
                yield break;
            }
            formation = Formation.For(number, 1, alies.Count);
            for (var left = number; left > 0; )
            {
                for (var batch = BatchSize(); batch > 0 && left > 0 && !Hub.rebirthing; batch--, left--)
                    Spawn(FreeSlot(), dayLife / number, boss: false);
                yield return Wait.Seconds(SecondsBetweenBatches);
            }
        }
        finally
        {
            startingDay = Cheering = false;
        }
    }

    /// <summary>A watched video takes a tenth off the wave, and the lasting perk halves it.</summary>
    static int WaveSize(int number)
    {
        number = Math.Min(Math.Max(number, 0), Lands.CurrentExpeditionSettings.waveMonsterLimit);
        if (number != 1 && Hub.watchHalfEnemiesTime > 0)
            number -= number / 10;
        if (number != 1 && Hub.HalfEnemies)
            number /= 2;
        return Math.Max(1, number);
    }

    /// <summary>The wave's life less the rebirth upgrades. A wave of one enemy takes the boss's reduction, also on a normal day.</summary>
    static BigInteger WaveLife(BigInteger life, int number)
    {
        var reduction = number == 1 ? Hub.TotalRebirthExtraBossLifeReduction : Hub.TotalRebirthExtraEnemyLifeReduction;
        return life - life * BigInteger.Min(MostPercentOffLife, (BigInteger)(reduction * 100)) / 100;
    }

    /// <summary>How many enemies enter together. With two mounts or more, their speed bonus makes the batches larger.</summary>
    static int BatchSize()
    {
        var mounts = Hub.mountEvolves.Count;
        var speed = (int)MathF.Floor(Hub.totalEnemiesSpawnSpeedReduction);
        if (mounts < 2)
            return 1;
        if (!Hub.Sleeping)
            return Math.Max(1, (speed + 1) / SpeedPerEnemy);
        return Math.Max(1, speed / SpeedPerEnemy + 1) / mounts >= 1 ? mounts / 2 : 1;
    }

    void Spawn(int slot, BigInteger life, bool boss)
    {
        var enemy = new EnemyEntity(life, GetEnemySprite(day), boss, boss && day >= FirstTimedBossDay) { slot = slot };
        enemy.Stand(formation, slot);
        enemy.Enter();
        enemies.Add(enemy);
    }
}
