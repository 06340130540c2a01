using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>The damage that counts: the player's combat power for every second of the fight, reported to the room every five.</summary>
public sealed partial class GlobalBossManager
{
    const float timeToAggregate = 1;
    const float timeToSendScore = 5;

    // Both start one second in, so that the first frame of the fight strikes at once.
    float curTimeToAggregate = timeToAggregate;
    float curTimeToSendScore = timeToAggregate;

    public BigInteger curTotalDamage { get; private set; }
    public bool fightingBoss => Phase == BossPhase.Fight;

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
            curTotalDamage += Hub.GetOnlineTotalStrenght(isForWorldBoss: true);
        else if (MsgScreenManager.instance is null)
            OnlineGate.AskToRetry(retry =>
            {
                if (!retry)
                    Leave();
            });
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

    void WriteScore() => Manager.database.Set(OwnDamagePath, curTotalDamage.ToString(CultureInfo.InvariantCulture));

    void TakeLastSendScore(Node? entry)
    {
        if (entry is { Exists: true })
            curTotalDamage = BossRoom.ParseDamage(entry.ToString());
    }
}
