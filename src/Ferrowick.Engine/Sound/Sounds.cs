namespace Ferrowick.Engine;

/// <summary>
/// Every sound by its name. None is recorded: the effects are made from "Sounds" and the pieces from "Music" below the folder of assets,
/// on a thread of their own, the effects first and a piece when it is first wanted. What is not there is silence and a line in the ledger.
/// </summary>
public sealed class Sounds : IDisposable
{
    readonly Task<Dictionary<string, SoundClip>> catalogue;
    readonly BlockingCollection<SoundClip> wanted = [];
    volatile bool closed;

    /// <summary>Reads the files on another thread, beside the building of the first screen. Only the first sound waits for that.</summary>
    public Sounds(string? assets = null) => catalogue = Task.Run(() => assets is null ? [] : ReadCatalogue(assets));

    Dictionary<string, SoundClip> Clips => catalogue.GetAwaiter().GetResult();

    Dictionary<string, SoundClip> ReadCatalogue(string assets)
    {
        var clips = new Dictionary<string, SoundClip>();
        var bank = new SoundBank(Path.Combine(assets, "Sounds"));
        foreach (var (name, patch) in bank.Effects)
        {
            var clip = new SoundClip(
                name,
                patch.Seconds,
                () => [.. Enumerable.Range(0, patch.Takes).Select(take => Synth.Render(patch, take))],
                Want
            )
            {
                Group = bank.Groups[patch.Group],
            };
            clips.Add(name, clip);
            if (!clip.Group.OnDemand)
                clip.Want();
        }
        foreach (var file in Directory.GetFiles(Path.Combine(assets, "Music"), "*.txt"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var song = new Song(File.ReadAllText(file), bank);
            clips.Add(name, new(name, (float)song.Seconds, () => [song.Render()], Want) { Full = song.Volume });
        }
        return clips;
    }

    /// <summary>From now on sounds are made. A world without it runs the same and is silent, as in tests.</summary>
    public void Prepare()
    {
        var maker = new Thread(() =>
        {
            foreach (var clip in wanted.GetConsumingEnumerable())
            {
                if (closed)
                    return;
                if (clip.Wanted)
                    clip.Make();
                NativeHeap.GiveBack();
            }
        });
        maker.Name = "Sounds";
        maker.IsBackground = true;
        maker.Priority = ThreadPriority.BelowNormal;
        maker.Start();
    }

    void Want(SoundClip clip)
    {
        if (!closed)
            wanted.Add(clip);
    }

    /// <summary>The thread that makes sounds ends after the one it is working on, and the samples are let go.</summary>
    public void Dispose()
    {
        closed = true;
        foreach (var clip in Clips.Values)
            clip.Forget();
        wanted.CompleteAdding();
    }

    /// <summary>A clip from the bytes of an Ogg Vorbis file, or none if they are something else. Any thread may ask.</summary>
    public SoundClip? FromOgg(string name, byte[] bytes) => OggFile.Open(name, bytes, wanted.Add);

    /// <summary>The rules ask by path, as in "Sounds/BGM/MainTheme". The last part is the name.</summary>
    public SoundClip? Find(string path)
    {
        if (Clips.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(Path.GetFileName(path.AsSpan()), out var clip))
            return clip;
        Missing.Note("sound", path);
        return null;
    }
}

/// <summary>One sound: a few takes of the same, so that what is heard often never sounds twice alike.</summary>
public sealed class SoundClip
{
    readonly Func<Samples[]> render;
    readonly Action<SoundClip> want;
    volatile PackedSamples[]? takes;
    volatile bool asked;
    int last = -1;

    internal SoundClip(string name, float seconds, Func<Samples[]> render, Action<SoundClip> want)
    {
        Name = name;
        Seconds = seconds;
        this.render = render;
        this.want = want;
    }

    public string Name { get; }
    public float Seconds { get; }

    /// <summary>How far its pitch may wander from play to play.</summary>
    public float PitchSpread => Group.Pitch;

    internal Group Group { get; init; } = new() { Most = int.MaxValue };
    internal float Full { get; init; } = 1; // the volume at which it is as loud as it was made
    internal int Rate { get; init; } = Synth.Rate;
    internal PackedSamples[]? Takes => takes;

    internal bool Wanted => asked;

    /// <summary>Has it made in the background, unless that has been asked for already.</summary>
    public void Want()
    {
        if (asked)
            return;
        asked = true;
        want(this);
    }

    internal void Make()
    {
        try
        {
            takes = Array.ConvertAll(render(), Pack);
        }
        catch (Exception error)
        {
            Missing.Note("sound", $"{Name} ({error.GetType().Name})");
        }
    }

    static PackedSamples Pack(Samples take)
    {
        using (take)
            return new(take.Span);
    }

    /// <summary>Lets the samples go until it is wanted again. Where it is sounding, it plays to its end.</summary>
    public void Forget()
    {
        asked = false;
        takes = null;
    }

    internal int NextTake()
    {
        var count = takes?.Length ?? 1;
        return last = last < 0 || count == 1 ? Random.Shared.Next(count) : (last + Random.Shared.Next(1, count)) % count;
    }
}
