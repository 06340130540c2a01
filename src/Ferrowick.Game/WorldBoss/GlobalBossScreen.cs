namespace Ferrowick;

/// <summary>
/// Shows a <see cref="GlobalBossManager"/>: the town wall before the fight, the arena during it, and the podium after it.
/// </summary>
public sealed class GlobalBossScreen : Screen<GlobalBossScreen>, ICeremony
{
    const float BossTuneVolume = 1;
    const float BattleVolume = 0.5f;
    const float ThemeVolume = 0.3f;

    /// <summary>The music is gone in half a second when the screen closes.</summary>
    const float ClosingFadeSpeed = 2;

    // In seconds.
    const float ChangeOfView = 0.5f;
    const float UntilVictoryRibbon = 2;

    readonly GlobalBossManager fight;
    readonly AudioSFX standbyMusicSource = new("StandbyMusic");
    readonly AudioSFX battleMusicSource = new("BattleMusic");
    BossPhase shown = BossPhase.Loading;
    GlobalBossSettings? shownBoss;
    SceneObject view;

    GlobalBossScreen(GlobalBossManager fight)
        : base("GlobalBossScreen", new SceneObject("Screen") { Place = Place.Fill })
    {
        this.fight = fight;
        Add(standbyMusicSource);
        Add(battleMusicSource);
        view = board.Add(
            new SceneObject("Loading")
            {
                Place = Place.Fill,
                Children = [new Spinner { Place = Place.At(0.5f, 0.5f, 140, 140) }, BossView.Cross(Close)],
            }
        );
    }

    protected override bool Zooms => false;

    internal static void Show(GlobalBossManager fight)
    {
        Open(new GlobalBossScreen(fight));
        MainMusic.instance?.UnpriorizeMusic();
    }

    /// <summary>False in the first frames, in which the boss has no bubble yet and a line would be lost.</summary>
    internal bool ShowsBoss => view is BossView { Speech: not null };

    internal void Say(string line) => (view as BossView)?.Speech?.Say(fight.bossSettings.ShownName, line);

    internal void Hush() => (view as BossView)?.Speech?.Hide();

    internal void Warn() => (view as BossWaitingView)?.Warn();

    protected override void OnFrame()
    {
        if (closing || fight.Phase == BossPhase.Loading || (fight.Phase == shown && fight.bossSettings == shownBoss))
            return;
        var before = shown;
        var isAnotherBoss = shownBoss is not null && fight.bossSettings != shownBoss;
        shown = fight.Phase;
        shownBoss = fight.bossSettings;

        // An open list of prizes is still that of the boss before him.
        if (isAnotherBoss)
            WorldBossLoot.instance?.Close();
        switch (shown)
        {
            case BossPhase.Standby:
                ChangeTo(new BossWaitingView(fight));
                standbyMusicSource.Stop();
                standbyMusicSource.StoragePlay(fight.bossSettings.MusicPath, BossTuneVolume, fadeStart: true);
                break;
            case BossPhase.Arrival:
                if (isAnotherBoss || view is not BossWaitingView)
                    ChangeTo(new BossWaitingView(fight));
                Hush();
                PlayBattleMusic();
                break;
            case BossPhase.Fight:
                ChangeTo(new BossBattleView(fight, prewarm: before != BossPhase.Arrival));
                PlayBattleMusic();
                break;
            case BossPhase.Defeat:
                Start(BossFinishAnimations());
                break;
            case BossPhase.Over:
                ChangeTo(new BossVictoryView(fight));
                Hub.Calls.Sound("som_papel");
                standbyMusicSource.Play("Sounds/BGM/MainTheme", ThemeVolume, fadeStart: true);
                battleMusicSource.Stop(fadeStop: true);
                break;
        }
    }

    /// <summary>
    /// The town wall sinks away before the arena; every other view fades in over the old one.
    /// From then on nothing of the main screen can be seen, so it is not drawn.
    /// </summary>
    void ChangeTo(BossView next)
    {
        var old = view;
        old.Touchable = false;
        view = board.Add(next);
        if (old is BossWaitingView wall && next is BossBattleView arena)
        {
            arena.Index = wall.Index;
            arena.SlideIn(ChangeOfView);
            wall.SinkAway(ChangeOfView);
        }
        else
            next.FadeIn(ChangeOfView);
        After(
            World.Current.Real,
            ChangeOfView,
            () =>
            {
                old.Destroy();
                CoverMainScreen();
            }
        );
    }

    void PlayBattleMusic()
    {
        standbyMusicSource.Stop(fadeStop: true);
        if (!battleMusicSource.playing)
            battleMusicSource.Play("Sounds/BGM/BossBattle", BattleVolume, fadeStart: true);
    }

    IEnumerator<Wait> BossFinishAnimations()
    {
        Hush();
        (view as BossView)?.Boss?.Die();
        yield return Wait.Seconds(UntilVictoryRibbon);
        Hub.Calls.Sound("victory");
        (view as BossView)?.ShowVictoryRibbon();
    }

    protected override void OnClosing()
    {
        WorldBossLoot.instance?.Close();
        WorldBossHelp.instance?.Close();
        standbyMusicSource.Stop(fadeStop: true, ClosingFadeSpeed);
        battleMusicSource.Stop(fadeStop: true, ClosingFadeSpeed);
        MainMusic.instance?.PriorizeMusic();
        MainCanvas.instance!.EnableMainScreen();
        fight.OnScreenClosed();
    }
}
