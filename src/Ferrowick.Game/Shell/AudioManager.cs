namespace Ferrowick;

/// <summary>Whose words are read out: one syllable a word.</summary>
public enum Voice
{
    HOMEM,
    HOMEM_GROSSO,
    MULHER,
    MULHER_GROSSA,
    DROGADO,
}

/// <summary>
/// What is heard, and when. Whoever wants a sound names it: <c>Hub.Calls.Sound("pop")</c>. What it sounds like stands in "assets/Sounds",
/// and there with its group how many may sound at once and how far the music makes way.
/// </summary>
public sealed class AudioManager : Single<AudioManager>
{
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
        calls.NewBuilding += _ => Play("animacao_libera_nova_construcao_e_heroi");
        calls.NewHero += _ => Play("animacao_libera_nova_construcao_e_heroi");

        calls.EnemyHit += (_, _, _) => PlayInTown($"atk{Random.Shared.Next(1, 4)}");
        calls.EnemyFell += _ => PlayInTown("monstro_comum_morrendo");
        calls.DayWon += () => PlayInTown(Battle.IsBossDay(Battle.Day - 1) ? "victory" : "victory_day"); // four fanfares a minute would wear anybody out
        calls.BossComes += _ => PlayInTown("warning_boss");
        calls.BossFights += () => PlayInTown("ringue");
        calls.BossStays += _ => PlayInTown("defeated");
        calls.BossHeals += _ => PlayInTown("healing");
    }

    /// <summary>The game still loads, or it sleeps.</summary>
    static bool Quiet => Hub.Sleeping || LoadingScreenManager.instance != null;

    /// <summary>Once in a frame, however many rows or blows ask for it.</summary>
    public Playing? Play(string name)
    {
        var frame = World.Current.FrameNumber;
        if (!Hub.sfxState || Quiet || lastPlayFrame.GetValueOrDefault(name) == frame || World.Current.Sounds.Find(name) is not { } clip)
            return null;
        lastPlayFrame[name] = frame;
        return World.Current.Mixer.Play(clip, pitch: 1 + clip.PitchSpread * (2 * Random.Shared.NextSingle() - 1));
    }

    /// <summary>A sound that is no event of its own. It is the first to go when there is no room.</summary>
    public Playing? Play(SoundClip? clip, AudioType audioType, float volume, float pitch) =>
        clip is null || Quiet ? null : World.Current.Mixer.Play(clip, audioType, volume, pitch, priority: 256);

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

    /// <summary>What the town does by itself is not heard through a screen that lies over it.</summary>
    void PlayInTown(string name)
    {
        if (MainCanvas.instance is { OnTop: true })
            Play(name);
    }
}
