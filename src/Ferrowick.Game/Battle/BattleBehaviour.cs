namespace Ferrowick;

/// <summary>
/// The battle in the street: a wave a day. Here stands what it remembers and what happens in a frame. Days and tears, the start of a day,
/// its end, the two sides and what a day opens have a file each. Nothing here draws: the street looks at it.
/// </summary>
public sealed partial class BattleBehaviour() : Single<BattleBehaviour>("Battle")
{
    const float LongestLock = 5;

    // The wave
    public BigInteger dayLife { get; set; } // when it began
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
    public BigInteger enemiesCount { get; set; } // not yet killed
    public BigInteger killedEnemies { get; set; } // ever

    // Who is on the field
    public Dictionary<string, BattleEntity> alies { get; } = [];
    public List<EnemyEntity> enemies { get; } = []; // also those that are falling

    /// <summary>A story or a rebirth holds the battle up. A lock that its cause has forgotten ends by itself.</summary>
    public bool battleLocked { get; set; } = true;
    float battleLockedTime;

    /// <summary>The boss who ran the clock out, while he gets his strength back.</summary>
    public EnemyEntity? healing { get; set; }
    public bool freezeBattle => healing != null;

    /// <summary>The story has the word: nobody strikes.</summary>
    public bool Talking { get; set; }

    /// <summary>Seconds fought. Fighters and pickaxes live by this clock.</summary>
    public double countTime { get; private set; }

    /// <summary>The player's own game is there, up to the present, and he has taken what the time away has brought.</summary>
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
        if (enemies.Count == 0 && !startingDay && dayCoroutine != null)
            WinDay(); // before the first wave nothing is won
        if (!Talking)
            Strike();
        if (World.Current.TimeScale <= 5)
            StrikeStone();
    }

    void WaitLocked()
    {
        if (!battleLocked)
            return;
        battleLockedTime += World.Current.Game.Delta;
        var isAsked = Talking || Hub.ComicShown || MsgScreenManager.instance != null || RebirthCountScreenManager.instance != null;
        if (battleLockedTime < LongestLock || !Ready || isAsked)
            return;
        battleLocked = false;
        battleLockedTime = 0;
    }

    /// <summary>Two who stand side by side never begin in the same frame: one blow would hide the other. In sleep mode nobody looks.</summary>
    void Strike()
    {
        var struck = false;
        foreach (var fighter in alies.Values)
            struck = (!struck || Hub.Sleeping) && fighter.TryAttack(countTime);
    }

    void StrikeStone()
    {
        foreach (var pickaxe in Hub.magicPickaxes)
        {
            if (World.Current.FrameNumber % 60 == 0)
                pickaxe.SetActivity();
            pickaxe.TryHit(countTime);
        }
    }

    /// <summary>Everybody goes on with what he has begun, also while nothing new may begin.</summary>
    void Move(float seconds)
    {
        foreach (var fighter in alies.Values)
            fighter.Move(seconds);
        for (var i = enemies.Count - 1; i >= 0; i--)
            enemies[i].Move(seconds);
    }
}
