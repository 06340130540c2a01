namespace Ferrowick;

/// <summary>
/// Everything that is computed from the number of a day. Time away and rebirth use it too, so a day pays the same, played or not.
/// </summary>
public sealed partial class BattleBehaviour
{
    const int StartQuantity = 3;
    const int StartMaxLife = 120;
    const int DaysToRebirth = 60;
    const int HornDay = 666;
    const int MapDay = 1001;

    /// <summary>The table of enemies covers this many days, and then repeats.</summary>
    const int TableDays = 1000;
    const int BossLifeFactor = 3;

    int day;

    public int Day
    {
        get => day;
        set
        {
            var hundreds = Day100MultipleTimes();
            day = value;
            if (Day100MultipleTimes() != hundreds)
                Hub.ResetConqueredLandChache();
            var region = Lands.CurrentExpedition;
            Lands.MaxReachedDayExpeditions[region] = Math.Max(Lands.MaxReachedDayExpeditions.GetValueOrDefault(region), day);
            hornActivated |= HasReached(HornDay) || Hub.TotalRebirths > 0;
            Hub.UnlockSkills(day);
        }
    }

    /// <summary>The highest day of the main region, where the story goes on.</summary>
    static int MainRegionDay => Lands.MaxReachedDayExpeditions.GetValueOrDefault(0);

    public int Day100MultipleTimes() => day / 100;

    /// <summary>The day from which a rebirth is offered. Each rebirth in a region puts it off by one day.</summary>
    public int CurrentRebirthDay => Hub.expeditionRebirths[Lands.CurrentExpeditionSettings.name] + DaysToRebirth;

    // The enemies of a day

    static BattleEnemyPerDay? Row(int day)
    {
        var key = day == TableDays ? TableDays : day % TableDays;
        return Array.Find(BattleEnemyPerDay.Rows, row => row.Fit(key));
    }

    public bool IsBossDay(int day) => Row(day)?.isBoss ?? false;

    public string GetEnemySprite(int day) => (Row(day) ?? BattleEnemyPerDay.Rows[0]).enemyImgPath;

    public BattlePhase GetBattlePhase(int dayIndex)
    {
        var region = Lands.CurrentExpeditionSettings;
        var tenth = dayIndex / 10;

        // Life steps up every fifth, tenth and fifteenth day, and doubles every fiftieth.
        var life = StartMaxLife * ((1 + (BigInteger)tenth) * (dayIndex / 15) + 1);
        life *= Math.Max(1, dayIndex / 5);
        life *= BigInteger.Pow(2, Math.Max(0, dayIndex / 50));
        life = life.Times(region.monsterLifeFactor);
        var boss = IsBossDay(dayIndex);
        return new(boss ? life * BossLifeFactor : life, boss ? 1 : Math.Min(StartQuantity + tenth, region.waveMonsterLimit));
    }

    public BattlePhase CurrentBattlePhase()
    {
        var phase = GetBattlePhase(day);
        return Hub.PotionValue("pocao_sabao") is > 0 and var soap ? phase with { totalLife = (BigDecimal)phase.totalLife * soap } : phase;
    }

    // What the day changes in the picture of the town

    bool hornActivated;

    static bool HasReached(int day) => MainRegionDay >= day || Battle.day >= day;

    /// <summary>Horns are collected from the first boss on, but shown only from <see cref="HornDay"/> or the first rebirth.</summary>
    public bool ShowsHorns => hornActivated;

    /// <summary>The heroes have come far enough for the kingdom's map.</summary>
    public bool OffersMap => HasReached(MapDay);

    public bool OffersRebirth => day >= CurrentRebirthDay;

    /// <summary>How rich the street looks, 0 to 4.</summary>
    public int SpoilsTier =>
        Math.Min(day, Hub.MaxReachedDay) switch
        {
            < 100 => 0,
            < 500 => 1,
            < 1000 => 2,
            < 2500 => 3,
            _ => 4,
        };
}
