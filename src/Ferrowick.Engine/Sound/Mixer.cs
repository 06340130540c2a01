using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>Which of the two volumes of the options a sound obeys.</summary>
public enum AudioType
{
    SFX,
    BGM,
}

/// <summary>
/// Adds up all playing sounds. The game starts and steers them on its own thread, the sound device asks for the sum on another, and
/// neither waits for the other: the game puts a sound into a free place, and the device plays what it finds there.
/// Each <see cref="Group"/> limits how many of its sounds play at once.
/// </summary>
public sealed class Mixer
{
    /// <summary>The frames of 10 ms. A change of volume is spread over one such block.</summary>
    const int Block = 480;
    const int Important = 128;

    /// <summary>Each copy of a sound over itself is so much softer. Otherwise a shower of coins would be louder than any fanfare.</summary>
    const float VolumeOfACopy = 0.7f;

    readonly Playing?[] places = new Playing?[48];
    long started;

    /// <summary>The gain of the music, which is below 1 during a fanfare.</summary>
    float lowered = 1;

    /// <summary>In decibels: 0 as it was made, -80 silent.</summary>
    public float VolumeSFX { get; set; }
    public float VolumeBGM { get; set; }

    /// <summary>
    /// Null when there is no room for it, or when it is not made yet: a late sound is worse than none.
    /// A loop is the exception, and starts as soon as it is made.
    /// </summary>
    /// <param name="from">how many seconds of its beginning are left out</param>
    public Playing? Play(
        SoundClip clip,
        AudioType type = AudioType.SFX,
        float volume = 1,
        float pitch = 1,
        bool loop = false,
        int priority = Important,
        float from = 0
    )
    {
        if (loop)
            clip.Want();
        else if (clip.Takes == null)
            return null;
        var copies = places.Count(other => other is { IsPlaying: true } && other.Clip == clip);
        if (!MakeRoom(clip.Group))
            return null;
        var playing = new Playing(clip, type, loop, priority, started++, from)
        {
            Volume = volume * MathF.Pow(VolumeOfACopy, copies),
            Pitch = pitch,
        };
        return Place(playing) ? playing : null;
    }

    bool MakeRoom(Group group)
    {
        Playing? oldest = null;
        var sounding = 0;
        foreach (var other in places)
            if (other is { IsPlaying: true } && other.Clip.Group == group)
            {
                sounding++;
                if (oldest == null || other.Order < oldest.Order)
                    oldest = other;
            }
        if (sounding < group.Most)
            return true;
        if (!group.Drops)
            oldest!.Stop();
        return !group.Drops;
    }

    /// <summary>Puts it into a free place, or else into that of a less important sound.</summary>
    bool Place(Playing playing)
    {
        var least = 0;
        for (var i = 0; i < places.Length; i++)
        {
            if (places[i] is not { Over: false } other)
            {
                Volatile.Write(ref places[i], playing);
                return true;
            }
            if (other.CompareTo(places[least]!) < 0)
                least = i;
        }
        if (places[least]!.CompareTo(playing) > 0)
            return false;
        places[least]!.Cut();
        Volatile.Write(ref places[least], playing);
        return true;
    }

    /// <summary>The next moment of sound: left and right in turn, 48,000 pairs a second. The sound device calls it.</summary>
    public void Read(Span<float> leftRight)
    {
        leftRight.Clear();
        while (leftRight.Length > 0)
        {
            var part = leftRight[..Math.Min(leftRight.Length, 2 * Block)];
            Mix(part);
            leftRight = leftRight[part.Length..];
        }
    }

    void Mix(Span<float> part)
    {
        var lowers = 0f;
        foreach (var playing in places)
            if (playing is { IsPlaying: true })
                lowers = Math.Max(lowers, playing.Clip.Group.Lowers);
        lowered += (Gain(-lowers) - lowered) * 0.1f;
        float effects = Gain(VolumeSFX),
            music = Gain(VolumeBGM) * lowered;
        for (var i = 0; i < places.Length; i++)
            if (Volatile.Read(ref places[i]) is { Over: false } playing)
                playing.AddTo(part, playing.Type == AudioType.SFX ? effects : music);
        foreach (ref var sample in part)
            sample = Synth.Bend(sample, 1);
    }

    static float Gain(float decibels) => decibels <= -80 ? 0 : MathF.Pow(10, decibels / 20);
}

/// <summary>One playing sound. The game may change it at any time, and the device moves it on.</summary>
public sealed class Playing : IComparable<Playing>
{
    readonly int take;
    readonly bool loop;
    readonly int priority;
    volatile float volume,
        pitch;
    volatile bool stopped,
        paused,
        over;
    readonly short[] block = new short[2 * PackedSamples.BlockFrames];
    PackedSamples? samples;

    /// <summary>The number of the block that is unpacked at the moment.</summary>
    int unpacked = -1;
    double position;

    /// <summary>The gain of the last sample that was played, and negative before the first.</summary>
    float gain = -1;

    internal SoundClip Clip { get; }
    internal AudioType Type { get; }
    internal long Order { get; }
    internal bool Over => over;

    internal Playing(SoundClip clip, AudioType type, bool loop, int priority, long order, float from)
    {
        Clip = clip;
        Type = type;
        this.loop = loop;
        this.priority = priority;
        Order = order;
        position = from * clip.Rate;
        take = clip.NextTake();
        samples = clip.Takes?[take];
    }

    public bool IsPlaying => !stopped && !over;
    public float Volume
    {
        get => volume;
        set => volume = value;
    }

    /// <summary>How fast it is played: 1 as it was made, 2 an octave higher.</summary>
    public float Pitch
    {
        get => pitch;
        set => pitch = value;
    }

    /// <summary>While paused it is silent and keeps its place.</summary>
    public bool Paused
    {
        get => paused;
        set => paused = value;
    }

    /// <summary>Ends it within a hundredth of a second: softly enough for no click.</summary>
    public void Stop() => stopped = true;

    internal void Cut() => over = true;

    /// <summary>Lower is more expendable: first what was stopped, then the greater priority number, then the oldest.</summary>
    public int CompareTo(Playing? other) => (!stopped, -priority, Order).CompareTo((!other!.stopped, -other.priority, other.Order));

    internal void AddTo(Span<float> part, float bus)
    {
        samples ??= Clip.Takes?[take];
        if (samples == null || (paused && gain <= 0))
        {
            over = stopped;
            return;
        }
        var wanted = stopped || paused ? 0 : volume / Clip.Full * bus / short.MaxValue;
        if (gain < 0)
            gain = wanted;
        var slope = (wanted - gain) / (part.Length / 2);
        var speed = Math.Clamp(pitch, 0, 8) * Clip.Rate / Synth.Rate;
        var frames = samples.Frames;
        for (var i = 0; i < part.Length; i += 2)
        {
            if (position >= frames)
            {
                if (!loop || frames == 0)
                {
                    over = true;
                    return;
                }
                position -= frames;
            }
            var at = (int)position;
            var next =
                at + 1 < frames ? at + 1
                : loop ? 0
                : at;
            var between = (float)(position - at);
            gain += slope;
            var sample = Vector2.Lerp(FrameAt(at), FrameAt(next), between);
            part[i] += gain * sample.X;
            part[i + 1] += gain * sample.Y;
            position += speed;
        }
        gain = wanted;
        over = stopped;
    }

    /// <summary>Left and right.</summary>
    Vector2 FrameAt(int frame)
    {
        var (number, inside) = Math.DivRem(frame, PackedSamples.BlockFrames);
        if (number != unpacked)
            samples!.Unpack(number, block);
        unpacked = number;
        return new(block[2 * inside], block[2 * inside + 1]);
    }
}
