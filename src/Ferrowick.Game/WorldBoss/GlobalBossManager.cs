using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Where the fight against the world boss stands for this player.</summary>
public enum BossPhase
{
    /// <summary>The boss, the time or the player's own total has not arrived yet.</summary>
    Loading,
    Standby,

    /// <summary>The fight has begun while the player watched, and the boss makes his entrance.</summary>
    Arrival,
    Fight,

    /// <summary>The boss falls while the player watches.</summary>
    Defeat,
    Over,
}

/// <summary>
/// The player's part in the fight against the world boss. It exists while he looks at the boss or has joined the fight.
/// <see cref="GlobalBossScreen"/> only shows it and comes and goes, so a fight in the background draws nothing.
/// This file has the way in and out; the schedule, the damage and the boss's speech have a file each.
/// </summary>
public sealed partial class GlobalBossManager : Single<GlobalBossManager>
{
    /// <summary>The day that a player must have reached to take part.</summary>
    public const int FirstDay = 666;

    /// <summary>Seconds without any answer, after which a player at the empty screen is told so. A slow line is given the time it takes.</summary>
    const float LongestSilence = 10;
    const float BetweenTries = 1;

    readonly List<Listener> listeners = [];
    string roomKey = Manager.BossRoomKey;
    double lastAnswer = World.Current.Real.Now;

    GlobalBossManager()
        : base("GlobalBossManager") { }

    public static bool IsOpen => Screen is not null;

    public static bool HasComeFarEnough => Math.Max(Lands.MaxReachedDayExpeditions.GetValueOrDefault(0), Battle.Day) >= FirstDay;

    public BossPhase Phase { get; private set; }

    /// <summary>It is set in every phase but <see cref="BossPhase.Loading"/>.</summary>
    public GlobalBossSettings bossSettings { get; private set; } = null!;
    public bool joined { get; private set; }
    public bool CanJoin => !joined && Phase is BossPhase.Standby or BossPhase.Arrival or BossPhase.Fight;

    /// <summary>The strangers who stand in the arena for show. They stay the same when the screen is opened again.</summary>
    public IReadOnlyList<BossParticipant> Crowd { get; } = BossParticipant.DrawCrowd();

    /// <summary>The records that the ranking has read, by player id. They are kept for the whole fight.</summary>
    public Dictionary<string, SocialPlayer> KnownPlayers { get; } = [];

    public string OwnPositionPath => $"{BossRoom.Positions}/{roomKey}";
    string OwnDamagePath => $"{BossRoom.Players}/{roomKey}";

    static FirebaseManager Manager => FirebaseManager.instance!;
    static GlobalBossScreen? Screen => GlobalBossScreen.instance is { closing: false } screen ? screen : null;

    /// <summary>
    /// Opens the boss, or shows the fight that runs in the background. <see cref="MainCanvas.ShowGlobalBoss"/> is the gate to it.
    /// </summary>
    public static void Init(bool silentInit)
    {
        var fight = instance ?? World.Current.Add(new GlobalBossManager());
        if (silentInit || IsOpen)
            return;
        GlobalBossScreen.Show(fight);
        fight.Start(fight.WatchLoading());
    }

    protected override void OnCreated() => Start(InitBoss());

    /// <summary>
    /// Asks until the cloud has answered. Nothing is reported before the player's total has been read back: a total that could not be read
    /// would go out as 0 and wipe the real one. All questions go out together, because on a slow line each alone is a long wait.
    /// </summary>
    IEnumerator<Wait> InitBoss()
    {
        // The start time comes first: it tells which fight the total belongs to, and what the start flag means.
        listeners.Add(Manager.database.Listen(BossRoom.TimeToStart, OnBossStartTime));
        Routine[] questions =
        [
            Start(InitializeGlobalTime()),
            Start(Insist<Node>(answer => Manager.database.Get(OwnDamagePath, answer), TakeLastSendScore)),
            AskForBoss(),
        ];
        // An operator may send another boss to an announced fight.
        listeners.Add(Manager.database.Listen(BossRoom.CurrentSelectedBoss, _ => AskForBoss()));
        yield return Wait.Until(() => currentBossStartTime is not null && Array.TrueForAll(questions, question => question.Ended));
        if (curTotalDamage == 0)
            roomKey = Manager.NewBossRoomKey;
        listeners.Add(Manager.database.Listen(OwnDamagePath, OnOwnDamage));
        listeners.Add(Manager.database.Listen(BossRoom.Tops, OnTopsUpdate));
        listeners.Add(Manager.database.Listen(BossRoom.BossStarted, OnBossStart));
        Start(DialogueRoutine());
    }

    /// <summary>Asks again and again until the answer is not null.</summary>
    IEnumerator<Wait> Insist<T>(Action<Action<T?>> ask, Action<T> take)
        where T : class
    {
        while (true)
        {
            var answered = false;
            T? value = null;
            ask(answer =>
            {
                value = answer;
                answered = true;
            });
            yield return Wait.Until(() => answered);
            if (value is not null)
            {
                lastAnswer = World.Current.Real.Now;
                take(value);
                yield break;
            }
            yield return Wait.RealSeconds(BetweenTries);
        }
    }

    /// <summary>Tells the player when the cloud has stopped answering. Opening that dialog closes the screen.</summary>
    IEnumerator<Wait> WatchLoading()
    {
        lastAnswer = World.Current.Real.Now;
        yield return Wait.Until(() => Phase != BossPhase.Loading || !IsOpen || World.Current.Real.Now - lastAnswer >= LongestSilence);
        if (Phase == BossPhase.Loading && IsOpen)
            OnlineGate.ShowNoAnswer(again: () => MainCanvas.instance!.ShowGlobalBoss(silentInit: false));
    }

    /// <param name="countBossJoin">the player pressed the button; false when he only returns to a fight that he had joined</param>
    public void Join(bool countBossJoin)
    {
        if (!CanJoin)
            return;
        if (!HasComeFarEnough)
        {
            if (IsOpen)
                Hub.Refuse("boss_must_rebirth");
            return;
        }
        joined = true;
        Manager.BossRoomKey = roomKey;
        curTotalDamage = BigInteger.Max(curTotalDamage, 1);
        if (countBossJoin)
            Hub.bossJoinCount++;
        Manager.SetBossPopUp(timeToStart);
        Start(ReportJoining());
    }

    /// <summary>As long as the room does not know that he has joined, a restart would find him outside.</summary>
    IEnumerator<Wait> ReportJoining()
    {
        bool? written = null;
        while (joined && written != true)
        {
            written = null;
            WriteScore(answer => written = answer);
            yield return Wait.Until(() => written is not null);
            if (written == false)
                yield return Wait.RealSeconds(BetweenTries);
        }
    }

    /// <summary>Closes the screen. A player who has joined fights on without it.</summary>
    public static void Close() => Screen?.Close();

    /// <summary>The screen has gone. Nothing is left to do unless the player has joined.</summary>
    internal void OnScreenClosed()
    {
        if (!joined)
            Destroy();
        else if (Phase == BossPhase.Arrival)
            BeginFight();
    }

    /// <summary>Ends the player's part, with or without a screen. His damage stays in the room.</summary>
    public void Leave()
    {
        joined = false;
        Close();
        Destroy();
    }

    protected override void OnDestroyed() => listeners.ForEach(listener => listener.Stop());
}
