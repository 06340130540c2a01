using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The intro comic, with music of its own. It plays once on each machine. Its panels appear one after another, by themselves or at a tap.
/// </summary>
public sealed class HQScreenManager : Single<HQScreenManager>
{
    /// <summary>The preference that is set once the comic has begun.</summary>
    public const string Seen = "hq_screen_show";
    const string Music = "Sounds/BGM/HQ Music";
    const string Effects = "Sounds/SFX/HQ SFX";
    const float Volume = 0.4f;
    const float SecondsBeforeMusic = 0.7f;
    const float SecondsPerPanel = 5;
    const float EndFadeSeconds = 2;
    const float SkipFadeSeconds = 0.5f;
    const float ButtonHeight = 78;
    const float SkipWidth = 230;
    const float ButtonGap = 20;
    static readonly SKColor Night = new(0x2A, 0x1D, 0x33);

    readonly ComicPanel[] panels;
    readonly SceneObject page;
    readonly AudioSFX source = new("Music");

    /// <summary>What is heard in the pictures, one after the other. As a loop it is made even though nobody has asked for it before.</summary>
    readonly AudioSFX sourceSfx = new("Effects", AudioType.SFX) { Loop = true };
    readonly PushButton skipButton;
    readonly RoundButton pauseButton;
    float secondsToNextPanel;
    bool paused;
    bool ending;

    /// <summary>Without a data folder nothing could remember that it was seen, so it is not shown then.</summary>
    public static bool Due => World.Current.Device is { Folder: not null } device && device.Preferences.Get(Seen, 0) == 0;

    public HQScreenManager()
        : base("HQScreen")
    {
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = Orders.IntroComic;
        Catches = true;
        var wide = MainCanvas.Wide;
        Place[] grid = wide
            ? [new(0, 0, 612, 466), new(634, 0, 612, 466), new(1268, 0, 612, 466), new(0, 486, 929, 466), new(951, 486, 929, 466)]
            : [new(0, 0, 1040, 400), new(0, 420, 510, 480), new(530, 420, 510, 480), new(0, 920, 1040, 400), new(0, 1340, 1040, 400)];
        ComicPanel Panel(int i, string place, params ComicActor[] actors) =>
            new($"Panel{i}", place, new(grid[i].Width, grid[i].Height), $"comic_{i + 1}", actors) { Place = grid[i] };
        Children =
        [
            source,
            sourceSfx,
            new Plain("Night", Night) { Place = Place.Fill },
            page = new SceneObject("Page")
            {
                Place = wide ? Place.At(0.5f, 0.5f, 1880, 1046) : Place.At(0.5f, 0.5f, 1040, 1844),
                Children = panels =
                    [
                        Panel(
                            0,
                            ComicPanel.Street,
                            new("Baker", 0.15f, 0.5f),
                            new("Bard", 0.38f, 0.5f),
                            new("Knitter", 0.62f, 0.5f, Left: true),
                            new("Guard", 0.85f, 0.5f, Left: true)
                        ),
                        Panel(1, "Art/place-helga", new("Berta", 0.28f, 0.85f), new("hat.pot", 0.7f, 0.8f, Y: 1.5f)),
                        Panel(2, "Art/place-bonfire", new("Nella", 0.36f, 0.6f, Walks: true), new("Otto", 0.66f, 0.6f, Walks: true)),
                        Panel(
                            3,
                            ComicPanel.Street,
                            new("cogumelo vermelho", 0.2f, 0.5f, Left: true, Walks: true),
                            new("rato marrom", 0.4f, 0.5f, Left: true, Walks: true),
                            new("rato marrom", 0.6f, 0.5f, Left: true, Walks: true),
                            new("cogumelo vermelho", 0.8f, 0.5f, Left: true, Walks: true)
                        ),
                        Panel(4, "Art/place-anao", new(Hub.OwnRecipe, 0.28f, 0.8f), new("Dwarf", 0.56f, 0.9f, Left: true)),
                    ],
            },
        ];
        skipButton = page.Add(
            new PushButton("Skip", "brown", Lettering.Button, "comic_skip") { Place = Place.At(1, 1, SkipWidth, ButtonHeight), Does = Skip }
        );
        pauseButton = page.Add(
            new RoundButton("Pause", "Icons/pause", ButtonHeight)
            {
                Place = Place.At(1, 1, ButtonHeight, ButtonHeight, -SkipWidth - ButtonGap),
                Opens = SwitchPause,
            }
        );
    }

    protected override void OnFirstFrame()
    {
        skipButton.Attach(new HotkeyController(Key.Escape, TriggerCondition.NONE));

        // Saved at once, so that it does not play again if the game is closed in the middle of it.
        World.Current.Device.Preferences.Set(Seen, 1);
        World.Current.Device.Preferences.Save();
        Videos.Forbidden = true;
        Hub.ComicShown = true;
        MainMusic.instance?.UnpriorizeMusic();
        After(World.Current.Real, SecondsBeforeMusic, PlayMainSounds);
    }

    void PlayMainSounds()
    {
        if (ending)
            return;
        source.Play(Music, Volume, fadeStart: false);
        sourceSfx.Play(Effects, Volume, fadeStart: false);
        HearPanel();
    }

    /// <summary>The effects go on at the newest picture, whether it came by itself or at a tap.</summary>
    void HearPanel()
    {
        var newest = Array.FindLastIndex(panels, panel => panel.Shown);
        if (sourceSfx.playing && newest >= 0)
            sourceSfx.Play(from: newest * SecondsPerPanel);
    }

    protected override void OnDestroyed()
    {
        Hub.ComicShown = false;
        Videos.Forbidden = false;
    }

    protected override void OnFrame()
    {
        if (ending || paused)
            return;
        secondsToNextPanel -= World.Current.Real.Delta;
        if (secondsToNextPanel <= 0)
            Next();
    }

    protected override void OnReleased(bool inside)
    {
        if (inside)
            Next();
    }

    void Next()
    {
        if (ending)
            return;
        ResumeAnim();
        secondsToNextPanel = SecondsPerPanel;
        if (Array.Find(panels, panel => !panel.Shown) is { } next)
        {
            next.Show();
            HearPanel();
            Array.Find(panels, panel => !panel.Shown)?.PaintAhead();
            if (next == panels[^1])
            {
                skipButton.label.Key = "comic_continue";
                skipButton.Face = "green";
            }
            if (Hub.sfxState && World.Current.Sounds.Find("som_proximo_dialogo") is { } turn)
                World.Current.Mixer.Play(turn);
        }
        else
            End(EndFadeSeconds);
    }

    void SwitchPause()
    {
        if (paused)
            ResumeAnim();
        else
            StopAnim();
    }

    void StopAnim() => SetPaused(true);

    void ResumeAnim() => SetPaused(false);

    void SetPaused(bool value)
    {
        paused = source.Paused = sourceSfx.Paused = value;
        pauseButton.Icon = paused ? "Icons/play" : "Icons/pause";
    }

    void Skip()
    {
        if (ending)
            return;
        if (!panels[^1].Shown)
            Analytics.LogEvent("pulou_hq");
        End(SkipFadeSeconds);
    }

    /// <summary>Fades out the page and its sounds, and then brings back the town's music.</summary>
    void End(float seconds)
    {
        ending = true;
        pauseButton.Active = false;
        source.FadeTo(0, seconds);
        sourceSfx.FadeTo(0, seconds);
        Start(Leave(seconds));
    }

    IEnumerator<Wait> Leave(float seconds)
    {
        yield return Wait.For(Start(Tween.Over(seconds, t => Opacity = 1 - t * t)));
        MainMusic.instance?.PriorizeMusic();
        Destroy();
    }
}
