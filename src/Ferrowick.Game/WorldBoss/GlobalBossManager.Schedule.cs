using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Follows the room from the announcement of a boss to his fall, by the cloud's clock.</summary>
public sealed partial class GlobalBossManager
{
    public const int Podium = 3;

    // The entrance, in seconds: the boss comes up to the wall, the warning is shown, and he speaks.
    const float Approach = 10;
    const float Warning = 2.5f;
    const float Greeting = 4;

    /// <summary>Seconds from the boss's fall until the podium is shown.</summary>
    const float UntilPodium = 5;

    /// <summary>The room's start time as text. It is empty when no fight is announced, and null until the cloud has answered.</summary>
    string? currentBossStartTime;
    DateTime timeToStartBoss;

    /// <summary>How far the cloud's clock is ahead of this machine's.</summary>
    TimeSpan clockOffset;
    Routine? entrance;

    public TimeSpan timeToStart => timeToStartBoss - Now;

    /// <summary>The part of the fight that is still to come, from 1 down to 0.</summary>
    public float FightLeft => (float)Math.Clamp((FightEnd - Now) / BossRoom.FightLength, 0, 1);

    /// <summary>The first three, best first. An empty place is null.</summary>
    public IReadOnlyList<BossLeader?> Leaders { get; private set; } = new BossLeader?[Podium];

    DateTime Now => World.Current.Device.Now().ToUniversalTime() + clockOffset;
    DateTime FightEnd => timeToStartBoss + BossRoom.FightLength;
    bool IsScheduled => currentBossStartTime is { Length: > 0 };

    IEnumerator<Wait> InitializeGlobalTime() =>
        TimeFetcher.GetUtcTimeCoroutine(now => clockOffset = now - World.Current.Device.Now().ToUniversalTime(), noFail: false);

    void OnBossStartTime(Node node)
    {
        var text = node.ToString();
        if (Destroyed || text == currentBossStartTime)
            return;
        var start = BossRoom.ParseTime(text) ?? Now.AddDays(1);
        if (text.Length > 0 && currentBossStartTime is not null && IsAnotherFight(start))
        {
            Leave();
            return;
        }
        lastAnswer = World.Current.Real.Now;
        currentBossStartTime = text;
        if (IsScheduled)
            timeToStartBoss = start;
        else if (Phase == BossPhase.Standby)
            End();
    }

    Routine AskForBoss() => Start(Insist<GlobalBossSettings>(Manager.GetCurrentBossInfo, TakeBoss));

    /// <summary>Whoever has fallen stays the boss of this fight, also when the next one is announced.</summary>
    void TakeBoss(GlobalBossSettings settings)
    {
        if (Phase < BossPhase.Defeat && settings.uniqueName != bossSettings?.uniqueName)
            bossSettings = settings;
    }

    /// <summary>A game that slept or was offline has missed the pause between two fights, and sees only that the time has jumped.</summary>
    bool IsAnotherFight(DateTime start) => !IsScheduled || (Now >= FightEnd && start >= FightEnd);

    void OnBossStart(Node flag)
    {
        var started = flag.Truth == true;
        switch (Phase)
        {
            case BossPhase.Loading:
                Begin(started);
                break;
            case BossPhase.Standby when started:
                Arrive();
                break;
            case BossPhase.Arrival or BossPhase.Fight when !started:
                Fall();
                break;
        }
    }

    /// <summary>Leaves the loading phase. A player who has a total in the room has joined before, and is put back into the fight.</summary>
    void Begin(bool started)
    {
        if (started)
            BeginFight();
        else if (IsScheduled)
            BeginStandby();
        else
            Phase = BossPhase.Over;
        TakeCountedDamage();
        if (curTotalDamage > 0)
            Join(countBossJoin: false);
        if (!joined && !IsOpen)
            Destroy();
    }

    void BeginStandby()
    {
        Phase = BossPhase.Standby;
        WriteScore();
        Manager.database.Set(OwnPositionPath, BossRoom.Unranked);
    }

    void Arrive()
    {
        if (!HasComeFarEnough)
            Leave();
        else if (IsOpen)
            entrance = Start(SetStandby());
        else
            BeginFight();
    }

    IEnumerator<Wait> SetStandby()
    {
        Phase = BossPhase.Arrival;
        yield return Wait.Seconds(Approach);
        Screen?.Warn();
        yield return Wait.Seconds(Warning);
        Speak();
        yield return Wait.Seconds(Greeting);
        BeginFight();
    }

    void BeginFight()
    {
        entrance?.Stop();
        Phase = BossPhase.Fight;
        WriteScore();
    }

    void Fall()
    {
        entrance?.Stop();
        joined = false;
        Phase = BossPhase.Defeat;
        // The last count may reach the listener only after this object has gone.
        Manager.database.Get(BossRoom.Tops, OnTopsUpdate);
        if (!IsOpen)
        {
            Destroy();
            return;
        }
        // The seconds after the last report did not count, so the podium shows the room's total.
        Manager.database.Get(
            OwnDamagePath,
            total =>
            {
                TakeLastSendScore(total);
                TakeCountedDamage();
            }
        );
        After(UntilPodium, End);
    }

    void End()
    {
        joined = false;
        Phase = BossPhase.Over;
        if (!IsOpen)
            Destroy();
    }

    void OnTopsUpdate(Node? tops)
    {
        if (tops is null)
            return;
        Leaders = [.. Enumerable.Range(0, Podium).Select(place => BossLeader.Parse($"{tops.Children.ElementAtOrDefault(place)}"))];
        if (Leaders.Any(leader => leader?.Uid == Manager.GetUserID))
            Hub.wasTop3WorldBoss = true;
        TakeCountedDamage();
    }

    /// <summary>A report that reached the room after the count is in the player's total, but not on the podium. There is one figure.</summary>
    void TakeCountedDamage()
    {
        if (
            Phase is BossPhase.Defeat or BossPhase.Over
            && Leaders.FirstOrDefault(leader => leader?.Uid == Manager.GetUserID) is { } counted
        )
            curTotalDamage = counted.Damage;
    }
}
