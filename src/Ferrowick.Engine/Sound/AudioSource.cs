namespace Ferrowick.Engine;

/// <summary>
/// An object of the scene that plays a clip. A loop ends when it is switched off or destroyed; any other sound plays to its end.
/// </summary>
public class AudioSource(string name, AudioType type = AudioType.SFX) : SceneObject(name)
{
    Playing? playing;

    public SoundClip? Clip { get; set; }
    public float Volume
    {
        get;
        set
        {
            field = value;
            playing?.Volume = value;
        }
    } = 1;
    public float Pitch
    {
        get;
        set
        {
            field = value;
            playing?.Pitch = value;
        }
    } = 1;
    public bool Paused
    {
        get;
        set
        {
            field = value;
            playing?.Paused = value;
        }
    }
    public bool Loop { get; init; } = type == AudioType.BGM;

    /// <summary>When the mixer is full, 256 makes way first and 0 last.</summary>
    public int Priority { get; init; } = 128;

    /// <summary>It plays whenever it is switched on.</summary>
    public bool AtOnce { get; init; }
    public bool IsPlaying => playing is { IsPlaying: true };

    /// <summary>Plays the clip anew, from its beginning or from so many seconds after it.</summary>
    public void Play(float from = 0)
    {
        Stop();
        if (Clip != null)
            playing = World.Current.Mixer.Play(Clip, type, Volume, Pitch, Loop, Priority, from);
        playing?.Paused = Paused;
    }

    public void Stop()
    {
        playing?.Stop();
        playing = null;
    }

    protected override void OnEnabled()
    {
        if (AtOnce)
            Play();
    }

    protected override void OnDisabled()
    {
        if (Loop)
            Stop();
    }
}
