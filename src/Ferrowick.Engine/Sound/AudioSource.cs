namespace Ferrowick.Engine;

/// <summary>A thing of the scene that sounds. Its loop ends when it is switched off or destroyed; a struck sound rings out.</summary>
public class AudioSource(string name, AudioType type = AudioType.SFX) : SceneObject(name)
{
    Playing? playing;

    public AudioType Type => type;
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
    public int Priority { get; init; } = 128; // 0 stays longest when there is no room, 256 goes first
    public bool AtOnce { get; init; } // sounds whenever it is switched on
    public bool IsPlaying => playing is { IsPlaying: true };

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip != null)
            playing = World.Current.Mixer.Play(Clip, type, Volume, Pitch, Loop, Priority);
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
