namespace Ferrowick;

/// <summary>A piece of music that can come and go softly.</summary>
public class AudioSFX(string name, AudioType type = AudioType.BGM) : AudioSource(name, type)
{
    float aim,
        pace; // where the volume goes, and how far in a second

    /// <summary>Asked for between coming and going, it is the last word that counts.</summary>
    public bool playing { get; private set; }

    public void Play(string audioPath, float vol, bool fadeStart) => Play(World.Current.Sounds.Find(audioPath), vol, fadeStart);

    /// <summary>Plays a file of the cloud's storage as soon as it is there, unless the music has been stopped meanwhile.</summary>
    public void StoragePlay(string audioPath, float vol, bool fadeStart)
    {
        var sounds = World.Current.Sounds;
        playing = true;
        Start(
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
        FadeTo(vol, fadeStart ? 4 : 0);
    }

    public void Stop(bool fadeStop, float stopSpeed = 1) => FadeTo(0, fadeStop ? 1 / stopSpeed : 0);

    /// <summary>At silence it ends.</summary>
    public void FadeTo(float volume, float seconds)
    {
        playing = volume > 0;
        aim = volume;
        pace = Math.Abs(volume - Volume) / seconds;
        if (seconds == 0 || volume == Volume)
            Arrive();
    }

    // The player's time: music also fades while the game stands still.
    protected override void OnFrame()
    {
        if (pace == 0)
            return;
        var step = pace * World.Current.Real.Delta;
        if (Math.Abs(aim - Volume) <= step)
            Arrive();
        else
            Volume += Math.Sign(aim - Volume) * step;
    }

    void Arrive()
    {
        Volume = aim;
        pace = 0;
        if (!playing)
            Stop();
    }
}

/// <summary>The town's own music, and the town itself behind it: wind, birds, a smith. They make way for a screen that has its own.</summary>
public sealed class MainMusic : Single<MainMusic>
{
    const float Fade = 0.5f,
        defaultVolume = 0.3f,
        cityDefaultVolume = 0.15f; // what the pieces were written for

    public readonly AudioSFX audioSource = new("Theme"),
        cityLoopSource = new("City");

    public MainMusic()
        : base("MainMusic") => Children = [audioSource, cityLoopSource];

    protected override void OnFirstFrame()
    {
        audioSource.Play("Sounds/BGM/MainTheme", defaultVolume, fadeStart: false);
        cityLoopSource.Play("Sounds/BGM/CityLoop", cityDefaultVolume, fadeStart: false);
    }

    public void UnpriorizeMusic() => FadeTo(0);

    public void PriorizeMusic()
    {
        if (!audioSource.IsPlaying)
            audioSource.Play();
        if (!cityLoopSource.IsPlaying)
            cityLoopSource.Play();
        FadeTo(1);
    }

    void FadeTo(float part)
    {
        audioSource.FadeTo(part * defaultVolume, Fade);
        cityLoopSource.FadeTo(part * cityDefaultVolume, Fade);
    }
}
