namespace Ferrowick;

/// <summary>
/// The rules of one visit to a region's boss. All heroes strike by themselves until he falls or the time is over.
/// What the boss has lost stays lost, so he can be worn down over many visits.
/// </summary>
public sealed class RegionBossFight : Component
{
    /// <summary>Seconds until the bell rings and the heroes begin.</summary>
    const float FirstBlow = 0.5f;

    /// <summary>Seconds from the start of a blow until it lands.</summary>
    const float BlowTakes = 1 / 3f;

    /// <summary>Of two blows that land closer together than this, only the first takes life.</summary>
    const float BetweenHits = 0.1f;

    /// <summary>When each hero strikes again, in seconds of the fight as they would pass without the region's slowness.</summary>
    readonly Dictionary<Hero, double> nextBlows;

    /// <summary>Those whose first blow has not landed yet.</summary>
    readonly HashSet<Hero> untried;
    bool anyBlowGotThrough;
    TimeSpan timeToDefeatBoss;
    TimeSpan extraTime;
    double countTime;
    double lastHit = double.NegativeInfinity;
    bool startCounter;

    public RegionBossFight(Expedition region)
    {
        Region = region;
        Heroes = [.. Hub.heroesList.Where(hero => hero.HeroCount() > 0)];
        untried = [.. Heroes];
        nextBlows = Heroes.ToDictionary(hero => hero, hero => (double)hero.TotalAtkSpeed);
        timeToDefeatBoss = TimeSpan.FromSeconds(region.timeToDefeat);
        Hub.expeditionBossLife.TryAdd(region.id, region.bossLife);
    }

    /// <summary>The bell has rung.</summary>
    public required Action Began { get; init; }

    /// <summary>A hero sets out for a blow.</summary>
    public required Action<Hero> Swung { get; init; }

    /// <summary>A blow has landed with this damage, critical or not.</summary>
    public required Action<BigInteger, bool> Landed { get; init; }

    /// <summary>The fight is decided; <see cref="winBoss"/> says how.</summary>
    public required Action Finished { get; init; }

    public Expedition Region { get; }
    public IReadOnlyList<Hero> Heroes { get; }
    public bool bossFinish { get; private set; }
    public bool winBoss { get; private set; }

    /// <summary>How many blows have counted, also those that his armor took whole.</summary>
    public int CountedHits { get; private set; }

    /// <summary>Every hero has struck, and the armor took all of it. Until then a slower hero may still get through.</summary>
    public bool IsArmorTooThick => untried.Count == 0 && !anyBlowGotThrough;
    public TimeSpan TimeLeft => timeToDefeatBoss + extraTime;

    public BigInteger Life
    {
        get => Hub.expeditionBossLife[Region.id];
        private set => Hub.expeditionBossLife[Region.id] = value;
    }

    /// <summary>Leaving before the end counts as a lost fight.</summary>
    public void GiveUp() => Finish(win: false);

    protected override void OnFirstFrame() => Object.Start(TimeToDefeatBoss());

    protected override void OnFrame()
    {
        if (bossFinish)
            return;
        RecalculateTimeToDefeat();
        var before = countTime;
        countTime += World.Current.Real.Delta;
        if (countTime < FirstBlow)
            return;
        if (before < FirstBlow)
            Began();
        var time = (countTime - FirstBlow) / Region.atkSpeedFactor;
        foreach (var hero in Heroes)
            if (time >= nextBlows[hero])
            {
                nextBlows[hero] = time + hero.TotalAtkSpeed;
                Strike(hero);
            }
    }

    void Strike(Hero hero)
    {
        Swung(hero);
        Object.After(World.Current.Real, BlowTakes, () => Hit(hero));
    }

    void Hit(Hero hero)
    {
        startCounter = true;
        var damage = BigInteger.Max(0, BattleEntity.Blow(hero, out var critical) - Region.bossArmor);
        untried.Remove(hero);
        anyBlowGotThrough |= !damage.IsZero;
        if (World.Current.Game.Now - lastHit >= BetweenHits)
        {
            lastHit = World.Current.Game.Now;
            CountedHits++;
            Life = BigInteger.Max(0, Life - damage);
        }
        Landed(damage, critical);
        if (Life.IsZero)
            Finish(win: true);
    }

    /// <summary>Counts the time down, from the first blow on.</summary>
    IEnumerator<Wait> TimeToDefeatBoss()
    {
        yield return Wait.Until(() => startCounter);
        while (!bossFinish)
        {
            timeToDefeatBoss -= TimeSpan.FromSeconds(1);
            if (TimeLeft <= TimeSpan.Zero)
                Finish(win: false);
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>A time potion adds its share of the full time, once a fight. The extra time stays when the potion wears off.</summary>
    void RecalculateTimeToDefeat()
    {
        if (Hub.PotionValue("pocao_chupeta") is > 0 and var part)
            extraTime = TimeSpan.FromSeconds(Math.Round(part * Region.timeToDefeat, 3));
    }

    void Finish(bool win)
    {
        if (bossFinish)
            return;
        bossFinish = true;
        winBoss = win;
        Lands.CurrentTimeToBattleBoss = 0;
        if (win)
        {
            Hub.expeditionBossDefeated[Region.id] = true;
            SaveGameManager.instance?.Save(uploadToCloud: true);
        }
        Finished();
    }
}
