namespace Ferrowick;

/// <summary>
/// The screen of one duel, from the search for the opponent to the result. This file has opening, time scale, music and closing.
/// It has the order of any other screen, so that the dialogs of its gate and the prizes of a win open over it.
/// The fight itself is a <see cref="Duel"/>, and a <see cref="DuelStage"/> shows it.
/// </summary>
public sealed partial class PvpBattleManager : Screen<PvpBattleManager>
{
    // Skipping runs the game between these two speeds: the slower the frames come, the slower it runs.
    const float minTimeScale = 5;
    const float maxTimeScale = 20;
    const float targetFPS = 60;

    /// <summary>The weight of the newest frame in the average frame time.</summary>
    const float smoothing = 0.1f;

    public const string Theme = "Sounds/BGM/Duel";
    const float ThemeVolume = 0.5f;
    const float FadeSeconds = 1;

    readonly AudioSFX theme = new("BossBattleTheme");
    readonly PushButton skipButton;
    readonly List<SceneObject> covered = [];
    bool coversMainScreen;
    float avgDeltaTime;
    bool skipping;

    PvpBattleManager(SocialPlayer? opponent, BarSocialPlayer? entry, bool isVastoLord)
        : base("PvpBattleManager", new SceneObject("BaseScreen") { Place = Place.Fill })
    {
        spRef = opponent;
        bspRef = entry;
        this.isVastoLord = isVastoLord;
        Add(theme);
        skipButton = board.Add(
            new PushButton("SkipButton", "brown", Lettering.Main, "duel_skip")
            {
                Place = Wide ? Place.At(0.5f, 1, 290, 96, 0, -20) : Place.At(0.5f, 1, 360, 122, 0, -44),
                Does = SkipBtn,
                Active = false,
            }
        );
        skipButton.label.Place = Place.At(0.5f, 0.5f, 150, 60, -32, -5);
        skipButton.Add(new Image("Icon", "Icons/skip") { Place = Place.At(0.5f, 0.5f, 54, 54, 78, -5) });
    }

    /// <summary>The duel runs.</summary>
    public bool fighting
    {
        get;
        private set
        {
            field = value;
            // A lord takes neither points nor one of the day's duels, so leaving him costs none either.
            Hub.Duelling = value && !isVastoLord;
        }
    }

    /// <summary>Opens a duel, unless one is open or still closing.</summary>
    /// <param name="opponent">None for one who is to be made up.</param>
    /// <param name="entry">The opponent's entry in the bar. A Void Lord has none.</param>
    public static void Show(SocialPlayer? opponent, BarSocialPlayer? entry, bool isVastoLord)
    {
        if (instance is not null)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Open(new PvpBattleManager(opponent, entry, isVastoLord)).InitPvp();
    }

    protected override bool Zooms => false;

    /// <summary>The yard fills the window, so nothing below it has to be drawn.</summary>
    void CoverWhatIsBelow()
    {
        if (closing)
            return;
        var canvas = MainCanvas.instance!;
        covered.AddRange(canvas.priotyScreens.TakeWhile(screen => screen != this).Append(dim).Where(below => below.Opacity > 0));
        foreach (var below in covered)
            below.Opacity = 0;
        coversMainScreen = !canvas.disabledMainScreen;
        canvas.DisableMainScreen();
    }

    // Time

    protected override void OnFrame()
    {
        if (!matchSucess)
            DuelVersus.PrepareBackground();
        avgDeltaTime += (World.Current.Game.Delta - avgDeltaTime) * smoothing;
        World.Current.TimeScale =
            skipping && fighting ? Math.Clamp(1 / avgDeltaTime / targetFPS * maxTimeScale, minTimeScale, maxTimeScale) : Bag.UsualTimeScale;
    }

    void SkipBtn()
    {
        if (skipping || !fighting)
            return;
        skipping = true;
        skipButton.Face = "grey";
        Hub.Calls.Sound(Sfx.Press);
    }

    // Music

    void AudioFadeIn()
    {
        MainMusic.instance?.UnpriorizeMusic();
        BattleAudioFadeIn();
    }

    void AudioFadeOut()
    {
        MainMusic.instance?.PriorizeMusic();
        BattleAudioFadeOut();
    }

    /// <summary>The theme alone: the opening of an odd fruit lowers it while it is shown, and raises it again.</summary>
    public void BattleAudioFadeIn()
    {
        theme.Play(Theme, ThemeVolume, fadeStart: true);
        theme.FadeTo(ThemeVolume, FadeSeconds);
    }

    public void BattleAudioFadeOut() => theme.FadeTo(0, FadeSeconds);

    // Closing

    /// <summary>Ends the duel where it stands. One that is not fought to its end counts for nothing.</summary>
    public void CloseBattle() => Close();

    /// <summary>Escape does not end a duel.</summary>
    protected override void OnEscape() { }

    protected override string ClosingSound => "";

    protected override void OnClosing()
    {
        fighting = false;
        duelRoutine?.Stop();
        foreach (var below in covered)
            below.Opacity = 1;
        if (coversMainScreen)
            MainCanvas.instance!.EnableMainScreen();
        if (FruitOpenScreenManager.instance is null)
            AudioFadeOut();
    }

    protected override void OnDestroyed() => World.Current.TimeScale = Bag.UsualTimeScale;
}
