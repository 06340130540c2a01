using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>The damage that counts: the player's combat power for every second of the fight, reported to the room every five.</summary>
public sealed partial class GlobalBossManager
{
    const float timeToAggregate = 1;
    const float timeToSendScore = 5;

    /// <summary>Seconds without a line before the player is told. Most lines are back sooner.</summary>
    const int timeToTell = 3;

    /// <summary>Seconds for which the question stays at least, so that it can be read.</summary>
    const float ShortestQuestion = 1.5f;

    // Both start one second in, so that the first frame of the fight strikes at once.
    float curTimeToAggregate = timeToAggregate;
    float curTimeToSendScore = timeToAggregate;

    int secondsWithoutLine;

    /// <summary>The highest total of this fight that the room is known to have held.</summary>
    BigInteger highestInRoom;

    public BigInteger curTotalDamage { get; private set; }
    public bool fightingBoss => Phase == BossPhase.Fight;

    /// <summary>Whoever looks at something that he has won, or at another fight, is not asked before that is over.</summary>
    static bool MayAsk => MsgScreenManager.instance is null && (IsOpen || MainCanvas.instance is not { IsEngrossed: true });

    protected override void OnFrame()
    {
        if (!fightingBoss || !joined)
            return;
        for (; curTimeToAggregate >= timeToAggregate; curTimeToAggregate -= timeToAggregate)
            Strike();
        if (curTimeToSendScore >= timeToSendScore)
        {
            curTimeToSendScore = 0;
            SendScore();
        }
        curTimeToAggregate += World.Current.Real.Delta;
        curTimeToSendScore += World.Current.Real.Delta;
    }

    /// <summary>A second without a connection is lost.</summary>
    void Strike()
    {
        if (Manager.Reachable)
        {
            secondsWithoutLine = 0;
            curTotalDamage += Hub.GetOnlineTotalStrenght(isForWorldBoss: true);
        }
        else if (++secondsWithoutLine >= timeToTell && MayAsk)
            Start(WaitForLine());
    }

    /// <summary>
    /// Asks the player whether he wants to wait. The question goes by itself when the line is back. Whoever has been watching the fight
    /// then sees it again, because opening a dialog closes the boss's screen.
    /// </summary>
    IEnumerator<Wait> WaitForLine()
    {
        var wasWatching = IsOpen;
        var leaves = false;
        OnlineGate.AskToWait(answer => leaves = !answer);
        var question = MsgScreenManager.instance;
        var readable = World.Current.Real.Now + ShortestQuestion;
        try
        {
            yield return Wait.Until(() => question is not { closing: false } || (Manager.Reachable && World.Current.Real.Now >= readable));
        }
        finally
        {
            question?.Hide();
        }
        secondsWithoutLine = -timeToTell;
        if (leaves)
            Leave();
        else if (wasWatching)
            Init(silentInit: false);
    }

    /// <summary>Reports the total, if the room says that this fight is still on. The next report makes up for one that gets lost.</summary>
    void SendScore()
    {
        // After a long sleep the room may be at the next fight already, which must not get this one's damage.
        if (Now >= FightEnd)
            Manager.database.Get(BossRoom.TimeToStart, CheckStartTime);
        Manager.database.Get(BossRoom.BossStarted, Report);

        void CheckStartTime(Node? time)
        {
            if (time is not null)
                OnBossStartTime(time);
        }

        void Report(Node? flag)
        {
            if (flag is null || Destroyed)
                return;
            OnBossStart(flag);
            if (fightingBoss)
                WriteScore();
        }
    }

    void WriteScore(Action<bool>? answer = null) =>
        Manager.database.Set(OwnDamagePath, curTotalDamage.ToString(CultureInfo.InvariantCulture), answer);

    /// <summary>
    /// The player may fight from two programs at once. Each takes over a higher total of the other and goes on from there, and corrects
    /// a lower one, so that his total never falls.
    /// </summary>
    void OnOwnDamage(Node entry)
    {
        if (!fightingBoss || !entry.Exists)
            return;
        var total = BossRoom.ParseDamage(entry.ToString());
        if (joined && total < highestInRoom)
            WriteScore();
        highestInRoom = BigInteger.Max(highestInRoom, total);
        curTotalDamage = BigInteger.Max(curTotalDamage, total);
    }

    void TakeLastSendScore(Node? entry)
    {
        if (entry is { Exists: true })
            curTotalDamage = BossRoom.ParseDamage(entry.ToString());
    }
}
