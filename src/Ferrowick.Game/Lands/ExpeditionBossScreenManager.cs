namespace Ferrowick;

/// <summary>
/// All heroes against the boss of the land. They strike by themselves; the player has his bag, and the way out.
/// What the boss has lost stays lost, so he can be worn down over many visits.
/// </summary>
public sealed partial class ExpeditionBossScreenManager : Screen<ExpeditionBossScreenManager>
{
    const float FirstBlow = 0.5f,
        Way = 1 / 3f; // seconds until they begin, and from the start of a blow to its end
    const float BetweenHits = 0.1f; // of two closer ones only the first counts
    const int LastSeconds = 5;
    const float Reach = 60;

    /// <summary>A hero in this fight, and when he strikes again.</summary>
    sealed class Ally(Hero hero, FighterView figure)
    {
        double next = hero.TotalAtkSpeed;

        public Hero Hero => hero;
        public FighterView Figure => figure;

        public bool TryAttack(double time, float slowness)
        {
            if (time < next * slowness)
                return false;
            next = time / slowness + hero.TotalAtkSpeed;
            return true;
        }
    }

    readonly Expedition land = Lands.CurrentExpeditionSettings;
    TimeSpan timeToDefeatBoss,
        extraTime;
    double countTime,
        lastHit = double.NegativeInfinity,
        lastNumber;
    bool startCounter,
        bossFinish,
        winBoss,
        clickedInExitBattle;

    BigInteger Life
    {
        get => Hub.expeditionBossLife[land.id];
        set => Hub.expeditionBossLife[land.id] = value;
    }
    TimeSpan TimeLeft => timeToDefeatBoss + extraTime;

    public static void Show()
    {
        if (instance is not null)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Open(new ExpeditionBossScreenManager());
    }

    protected override void OnFirstFrame()
    {
        MainMusic.instance?.UnpriorizeMusic();
        music.Play("Sounds/BGM/BossBattle", 0.3f, fadeStart: true);
        After(
            World.Current.Real,
            Leaving,
            () =>
            {
                if (!closing)
                    MainCanvas.instance!.DisableMainScreen();
            }
        );
        Start(TimeToDefeatBoss());
    }

    // Blows

    protected override void OnFrame()
    {
        RecalculateTimeToDefeat();
        if (bossFinish)
            return;
        var before = countTime;
        countTime += World.Current.Real.Delta;
        if (countTime < FirstBlow)
            return;
        if (before < FirstBlow)
            Hub.Calls.Sound("ringue");
        foreach (var ally in allies)
            if (ally.TryAttack(countTime - FirstBlow, land.atkSpeedFactor))
                Strike(ally);
    }

    void Strike(Ally ally)
    {
        ally.Figure.Strike(new(Reach, 0));
        After(
            World.Current.Real,
            Way,
            () =>
            {
                if (closing)
                    return;
                startCounter = true;
                var damage = BigInteger.Max(0, BattleEntity.Blow(ally.Hero, out var critical) - land.bossArmor);
                Hub.Calls.Sound($"atk{Random.Shared.Next(1, 4)}");
                ShowDamage(damage, critical);
                Hit(damage);
            }
        );
    }

    void Hit(BigInteger damage)
    {
        if (World.Current.Game.Now - lastHit < BetweenHits)
            return;
        lastHit = World.Current.Game.Now;
        Life = BigInteger.Max(0, Life - damage);
        if (!bossFinish)
            boss.Play(Act.Damage);
        if (Life.IsZero)
            Finish(win: true);
    }

    // Time

    /// <summary>It runs from the first blow.</summary>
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

    /// <summary>A potion gives its part of the whole time, once. What it gave stays when it wears off.</summary>
    void RecalculateTimeToDefeat()
    {
        if (bossFinish || Hub.PotionValue("pocao_chupeta") is not (> 0 and var part))
            return;
        extraTime = TimeSpan.FromSeconds(Math.Round(part * land.timeToDefeat, 3));
    }

    // The end

    void Finish(bool win)
    {
        if (bossFinish)
            return;
        (bossFinish, winBoss) = (true, win);
        Lands.CurrentTimeToBattleBoss = 0;
        if (win)
        {
            Hub.expeditionBossDefeated[land.id] = true;
            SaveGameManager.instance?.Save(uploadToCloud: true);
        }
        Start(BossFinishAnimations());
    }

    IEnumerator<Wait> BossFinishAnimations()
    {
        yield return Wait.RealSeconds(2);
        if (winBoss)
        {
            boss.Play(Act.Die);
            Hub.Calls.Sound("monstro_comum_morrendo");
            yield return Wait.RealSeconds(2);
        }
        Hub.Calls.Sound(winBoss ? "victory" : "defeated");
        Announce();
        yield return Wait.RealSeconds(2);
        yield return Wait.Until(() => clickedInExitBattle);
        Close();
    }

    /// <summary>Whoever leaves before the end has lost.</summary>
    void ExitBattle()
    {
        Hub.Calls.Sound(Sfx.Press);
        clickedInExitBattle = true;
        exitButton.Active = false;
        Finish(win: false);
    }

    protected override void OnClosing()
    {
        if (LootBagPanel.IsOpen)
            LootBagPanel.Switch();
        music.Stop(fadeStop: true);
        MainMusic.instance?.PriorizeMusic();
        MainCanvas.instance!.EnableMainScreen();
        if (winBoss)
            MainCanvas.instance.topView.portal.PortalCloseAnim();
    }
}
