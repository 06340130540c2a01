namespace Ferrowick;

/// <summary>The voice of a speaker in a dialogue. It sounds one syllable for each word.</summary>
public enum Voice
{
    HOMEM,
    HOMEM_GROSSO,
    MULHER,
    MULHER_GROSSA,
    DROGADO,
}

/// <summary>
/// Plays the sounds that the game asks for by name: <c>Hub.Calls.Sound("pop")</c>. They are defined in "assets/Sounds",
/// where each one's group says how many may sound at once and how far the music is turned down meanwhile.
/// </summary>
public sealed class AudioManager : Single<AudioManager>
{
    const int AttackSounds = 3;
    const int LowestPriority = 256;

    readonly Dictionary<string, int> lastPlayFrame = [];

    public AudioManager()
        : base("AudioManager") => Children = [new MainMusic()];

    protected override void OnCreated()
    {
        Hub.sfxState = World.Current.Device.Preferences.Get("SFX", 1) == 1;
        Hub.bgmState = World.Current.Device.Preferences.Get("BGM", 1) == 1;

        var calls = Hub.Calls;
        calls.Sound += name => Play(name);
        calls.TownSound += name => PlayInTown(name);
        calls.NewBuilding += _ => Play(Sfx.Arrival);
        calls.NewHero += _ => Play(Sfx.Arrival);

        calls.EnemyHit += (enemy, _, _) =>
        {
            PlayInTown($"atk{1 + Random.Shared.Next(AttackSounds)}");

            // His cry belongs to the blow. He falls for a while after it.
            if (enemy.currentLife.IsZero)
                PlayInTown("monstro_comum_morrendo");
        };
        // Ordinary days pass too quickly for the full fanfare.
        calls.DayWon += () => PlayInTown(Battle.BeatBoss ? "victory" : "victory_day");
        calls.BossComes += _ => PlayInTown("warning_boss");
        calls.BossFights += () => PlayInTown("ringue");
        calls.BossStays += _ => PlayInTown("defeated");
        calls.BossHeals += _ => PlayInTown("healing");
    }

    /// <summary>No sound plays behind the loading screen or in sleep mode.</summary>
    static bool Quiet => Hub.Sleeping || LoadingScreenManager.instance != null;

    /// <summary>Plays a sound by its name, at most once a frame however often it is asked for.</summary>
    public Playing? Play(string name)
    {
        var frame = World.Current.FrameNumber;
        if (!Hub.sfxState || Quiet || lastPlayFrame.GetValueOrDefault(name) == frame || World.Current.Sounds.Find(name) is not { } clip)
            return null;
        lastPlayFrame[name] = frame;
        return World.Current.Mixer.Play(clip, pitch: 1 + clip.PitchSpread * (2 * Random.Shared.NextSingle() - 1));
    }

    /// <summary>Plays a clip at the lowest priority, such as a speaker's voice. The mixer drops it first when it is full.</summary>
    public Playing? Play(SoundClip? clip, AudioType audioType, float volume, float pitch) =>
        clip is null || Quiet ? null : World.Current.Mixer.Play(clip, audioType, volume, pitch, priority: LowestPriority);

    public SoundClip? GetVoice(Voice voice) =>
        Quiet
            ? null
            : voice switch
            {
                Voice.HOMEM => Spoken("normal"),
                Voice.HOMEM_GROSSO => Spoken("normal_grosso"),
                Voice.MULHER => Spoken("mulher"),
                Voice.MULHER_GROSSA => Spoken("mulher_grosso"),
                Voice.DROGADO => Spoken("drogado"),
                _ => null,
            };

    static SoundClip? Spoken(string name) => World.Current.Sounds.Find($"Sounds/SFX/Voices/{name}");

    /// <summary>Plays a sound of the town, unless a screen is open over it or a rebirth whirls it away.</summary>
    void PlayInTown(string name)
    {
        if (MainCanvas.instance is { OnTop: true } && !Hub.rebirthing)
            Play(name);
    }
}
