namespace Ferrowick;

/// <summary>
/// The battle in the street: one wave a day. This file has its state and its frame step; the other files of the class have the days, the
/// tears, a day's start and end, the two sides and the unlocks. Nothing here draws: <see cref="BattleField"/> does.
/// </summary>
public sealed partial class BattleBehaviour() : Single<BattleBehaviour>("Battle")
{
    /// <summary>Only a duel that the player skips runs time so fast. Work that nobody would see is left out then.</summary>
    public const float FastestTimeScale = 5;
    const float LockSeconds = 5;
    const int FramesBetweenPickaxeChecks = 60;

    // The wave
    /// <summary>The life of the whole wave when it began.</summary>
    public BigInteger dayLife { get; set; }

    public BigInteger dayCurLife { get; set; }
    public BigInteger allEnemies
    {
        get;
        set
        {
            field = value;
            enemiesCount = (int)value;
        }
    }

    /// <summary>The enemies of the wave that are not yet killed.</summary>
    public BigInteger enemiesCount { get; set; }

    /// <summary>All enemies ever killed.</summary>
    public BigInteger killedEnemies { get; set; }

    // Who is on the field
    public Dictionary<string, BattleEntity> alies { get; } = [];

    /// <summary>The enemies in the street, including those that are still falling.</summary>
    public List<EnemyEntity> enemies { get; } = [];

    /// <summary>
    /// Set by a story or a rebirth to pause the battle. It releases itself after five seconds once no such screen is open.
    /// </summary>
    public bool battleLocked { get; set; } = true;
    float battleLockedTime;

    /// <summary>The boss whose timer has run out, while he heals. The battle stands still for that time.</summary>
    public EnemyEntity? healing { get; set; }
    public bool freezeBattle => healing != null;

    /// <summary>A dialogue is open, so no hero attacks.</summary>
    public bool Talking { get; set; }

    /// <summary>Seconds fought. Fighters and pickaxes live by this clock.</summary>
    public double countTime { get; private set; }

    /// <summary>The save is loaded, the time away is simulated, and the player has closed its result screen.</summary>
    static bool Ready =>
        Hub.finishedSimulate
        && SaveGameManager.instance is not { AllOk: false }
        && LoadingScreenManager.instance == null
        && SimulateScreenManager.instance == null;

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => Ready);
        StartDay(newDay: false);
    }

    protected override void OnFrame()
    {
        Decide();
        Move(World.Current.Game.Delta);
    }

    void Decide()
    {
        if (Hub.rebirthing || freezeBattle)
            return;
        UpdateUnlockLayouts();
        if (battleLocked || !Ready)
        {
            WaitLocked();
            return;
        }
        countTime += World.Current.Game.Delta;

        // Until the first day has started, an empty street is not a won day.
        if (enemies.Count == 0 && !startingDay && dayCoroutine != null)
            WinDay();
        if (!Talking)
            Strike();
        // An error of a pickaxe must not stop the whole street.
        if (World.Current.TimeScale <= FastestTimeScale)
            World.Current.Try(StrikeStone, this);
    }

    void WaitLocked()
    {
        if (!battleLocked)
            return;
        battleLockedTime += World.Current.Game.Delta;
        var screenIsOpen = Talking || Hub.ComicShown || MsgScreenManager.instance != null || RebirthCountScreenManager.instance != null;
        if (battleLockedTime < LockSeconds || !Ready || screenIsOpen)
            return;
        battleLocked = false;
        battleLockedTime = 0;
    }

    /// <summary>
    /// Lets the heroes attack. Neighbours never start in the same frame, or one blow would hide the other; in sleep mode they may.
    /// </summary>
    void Strike()
    {
        var struck = false;
        foreach (var fighter in alies.Values)
            try
            {
                struck = (!struck || Hub.Sleeping) && fighter.TryAttack(countTime);
            }
            // An error of one hero must not stop the others.
            catch (Exception error)
            {
                World.Current.Report(error, this);
            }
    }

    void StrikeStone()
    {
        foreach (var pickaxe in Hub.magicPickaxes)
        {
            if (World.Current.FrameNumber % FramesBetweenPickaxeChecks == 0)
                pickaxe.SetActivity();
            pickaxe.TryHit(countTime);
        }
    }

    /// <summary>Movements that have begun go on, also while the battle is paused.</summary>
    void Move(float seconds)
    {
        foreach (var fighter in alies.Values)
            fighter.Move(seconds);
        for (var i = enemies.Count - 1; i >= 0; i--)
            enemies[i].Move(seconds);
    }
}
