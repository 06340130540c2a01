namespace Ferrowick;

/// <summary>A source of music that can fade in and out.</summary>
public class AudioSFX(string name, AudioType type = AudioType.BGM) : AudioSource(name, type)
{
    const float FadeInSeconds = 4;

    float targetVolume,
        volumePerSecond;
    Routine? loading;

    /// <summary>True from a request to play until a request to stop, even while the fade is still running.</summary>
    public bool playing { get; private set; }

    public void Play(string audioPath, float vol, bool fadeStart) => Play(World.Current.Sounds.Find(audioPath), vol, fadeStart);

    /// <summary>Plays a file of the cloud's storage as soon as it is there, unless the music has been stopped or changed meanwhile.</summary>
    public void StoragePlay(string audioPath, float vol, bool fadeStart)
    {
        var sounds = World.Current.Sounds;
        playing = true;
        loading?.Stop();
        loading = Start(
            StorageFile.Load(
                audioPath,
                World.Current.Device.Cache,
                bytes => sounds.FromOgg(audioPath, bytes),
                clip =>
                {
                    if (clip is not null && playing && !IsPlaying)
                        Play(clip, vol, fadeStart);
                }
            )
        );
    }

    void Play(SoundClip? clip, float vol, bool fadeStart)
    {
        Clip = clip;
        Play();
        Volume = 0;
        FadeTo(vol, fadeStart ? FadeInSeconds : 0);
    }

    public void Stop(bool fadeStop, float stopSpeed = 1) => FadeTo(0, fadeStop ? 1 / stopSpeed : 0);

    /// <summary>Fades to a volume. A fade to 0 stops the music when it is done.</summary>
    public void FadeTo(float volume, float seconds)
    {
        playing = volume > 0;
        targetVolume = volume;
        volumePerSecond = Math.Abs(volume - Volume) / seconds;
        if (seconds == 0 || volume == Volume)
            Arrive();
    }

    // Fades use real time, so that they go on while the game is paused.
    protected override void OnFrame()
    {
        if (volumePerSecond == 0)
            return;
        var step = volumePerSecond * World.Current.Real.Delta;
        if (Math.Abs(targetVolume - Volume) <= step)
            Arrive();
        else
            Volume += Math.Sign(targetVolume - Volume) * step;
    }

    void Arrive()
    {
        Volume = targetVolume;
        volumePerSecond = 0;
        if (!playing)
            Stop();
    }
}

/// <summary>
/// The town's two pieces in turn, and its sounds behind them. All fade out while a screen plays music of its own. Then the other piece begins.
/// </summary>
public sealed class MainMusic : Single<MainMusic>
{
    const float FadeSeconds = 0.5f;
    const float defaultVolume = 0.3f;
    const float cityDefaultVolume = 0.15f;

    /// <summary>A piece fades out over its last seconds, because it ends on a chord that leads back to its beginning.</summary>
    const float EndingSeconds = 3;

    static readonly string[] pieces = ["Sounds/BGM/MainTheme", "Sounds/BGM/Town"];
    int next;
    float secondsToEnding;
    bool silenced = true;

    public readonly AudioSFX audioSource = new("Theme"),
        cityLoopSource = new("City");

    public MainMusic()
        : base("MainMusic") => Children = [audioSource, cityLoopSource];

    protected override void OnFirstFrame()
    {
        cityLoopSource.Clip = World.Current.Sounds.Find("Sounds/BGM/CityLoop");
        cityLoopSource.Volume = 0;

        // The opening comic has music of its own, and hands over when it ends.
        if (!Hub.ComicShown)
            PriorizeMusic();
    }

    void PlayNext()
    {
        audioSource.Clip = World.Current.Sounds.Find(pieces[next]);
        audioSource.Volume = 0;
        audioSource.Play();
        next = (next + 1) % pieces.Length;
        secondsToEnding = (audioSource.Clip?.Seconds ?? float.PositiveInfinity) - EndingSeconds;
    }

    protected override void OnFrame()
    {
        if (silenced)
            return;
        secondsToEnding -= World.Current.Real.Delta;
        if (secondsToEnding > 0)
            return;
        if (audioSource.playing)
            audioSource.FadeTo(0, EndingSeconds);
        else if (!audioSource.IsPlaying)
            PriorizeMusic();
    }

    public void UnpriorizeMusic()
    {
        silenced = true;
        FadeTo(0);
    }

    public void PriorizeMusic()
    {
        silenced = false;
        if (!audioSource.IsPlaying)
            PlayNext();
        if (!cityLoopSource.IsPlaying)
            cityLoopSource.Play();
        FadeTo(1);
    }

    void FadeTo(float part)
    {
        audioSource.FadeTo(part * defaultVolume, FadeSeconds);
        cityLoopSource.FadeTo(part * cityDefaultVolume, FadeSeconds);
    }
}
