using SkiaSharp;

namespace Ferrowick;

/// <summary>The comic of the first start: how it all began, picture by picture, with music of its own. It is shown once on each machine; a tap brings the next picture.</summary>
public sealed class HQScreenManager : Single<HQScreenManager>
{
    public const string Seen = "hq_screen_show"; // in the preferences
    const string Music = "Sounds/BGM/HQ Music";
    const string Effects = "Sounds/SFX/HQ SFX";
    const float SilenceAtFirst = 0.7f;
    const float Reading = 5,
        Loudness = 0.4f,
        Fade = 2,
        Hurry = 0.5f;
    static readonly SKColor Night = new(0x2A, 0x1D, 0x33);

    readonly ComicPanel[] panels;
    readonly SceneObject page;
    readonly AudioSFX source = new("Music");
    readonly AudioSFX sourceSfx = new("Effects", AudioType.SFX);
    readonly PushButton skipButton;
    readonly RoundButton pauseButton;
    float left; // seconds until the next picture
    bool paused;
    bool ending;

    /// <summary>Only who can remember it is shown it.</summary>
    public static bool Due => World.Current.Device is { Folder: not null } device && device.Preferences.Get(Seen, 0) == 0;

    public HQScreenManager()
        : base("HQScreen")
    {
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = Orders.IntroComic;
        Catches = true;
        var wide = MainCanvas.Wide;
        (float X, float Y, float Width, float Height)[] grid = wide
            ? [(0, 0, 612, 466), (634, 0, 612, 466), (1268, 0, 612, 466), (0, 486, 929, 466), (951, 486, 929, 466)]
            : [(0, 0, 1040, 400), (0, 420, 510, 480), (530, 420, 510, 480), (0, 920, 1040, 400), (0, 1340, 1040, 400)];
        ComicPanel Panel(int i, string place, params Actor[] actors) =>
            new($"Panel{i}", place, new(grid[i].Width, grid[i].Height), $"comic_{i + 1}", actors)
            {
                Place = new(grid[i].X, grid[i].Y, grid[i].Width, grid[i].Height),
            };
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
                            new("Knitter", 0.62f, 0.5f, true),
                            new("Guard", 0.85f, 0.5f, true)
                        ),
                        Panel(1, "Art/place-helga", new("Berta", 0.28f, 0.85f), new("hat.pot", 0.7f, 0.8f, Y: 1.5f)),
                        Panel(2, "Art/place-bonfire", new("Nella", 0.36f, 0.6f, Pose: "walk"), new("Otto", 0.66f, 0.6f, Pose: "walk")),
                        Panel(
                            3,
                            ComicPanel.Street,
                            new("cogumelo vermelho", 0.2f, 0.5f, true, "walk"),
                            new("rato marrom", 0.4f, 0.5f, true, "walk"),
                            new("rato marrom", 0.6f, 0.5f, true, "walk"),
                            new("cogumelo vermelho", 0.8f, 0.5f, true, "walk")
                        ),
                        Panel(4, "Art/place-anao", new(Hub.OwnRecipe, 0.28f, 0.8f), new("Dwarf", 0.56f, 0.9f, true)),
                    ],
            },
        ];
        skipButton = page.Add(
            new PushButton("Skip", "brown", Type.Button, "comic_skip")
            {
                Place = new(-230, -78, 230, 78) { Anchors = new(1, 1, 1, 1) },
                Pressed = Skip,
            }
        );
        pauseButton = page.Add(new RoundButton("Pause", "Icons/pause", 78) { Place = Place.At(1, 1, 78, 78, -250), Opens = SwitchPause });
    }

    protected override void OnCreated()
    {
        World.Current.Device.Preferences.Set(Seen, 1);
        World.Current.Device.Preferences.Save(); // closed in the middle of it, it has been seen all the same
        Hub.ComicShown = true;
        Videos.Forbidden = true;
    }

    protected override void OnFirstFrame()
    {
        MainMusic.instance?.UnpriorizeMusic();
        After(World.Current.Real, SilenceAtFirst, PlayMainSounds);
    }

    void PlayMainSounds()
    {
        if (ending)
            return;
        source.Play(Music, Loudness, fadeStart: false);
        sourceSfx.Play(Effects, Loudness, fadeStart: false);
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
        left -= World.Current.Real.Delta;
        if (left <= 0)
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
        left = Reading;
        if (Array.Find(panels, panel => !panel.Shown) is { } next)
        {
            next.Show();
            if (next == panels[^1])
            {
                skipButton.label.Key = "comic_continue";
                skipButton.Face = "green";
            }
            if (Hub.sfxState && World.Current.Sounds.Find("som_proximo_dialogo") is { } turn)
                World.Current.Mixer.Play(turn);
        }
        else
            End(Fade);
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
        End(Hurry);
    }

    /// <summary>Its music goes, the page fades, and the town is heard again.</summary>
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
        for (var t = 0f; t < 1; t += World.Current.Real.Delta / seconds)
        {
            Opacity = 1 - t * t;
            yield return Wait.Frame;
        }
        MainMusic.instance?.PriorizeMusic();
        Destroy();
    }
}
