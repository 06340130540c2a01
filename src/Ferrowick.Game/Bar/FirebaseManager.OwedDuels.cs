namespace Ferrowick;

/// <summary>
/// Duels on their way into the player's score. Each is noted on this machine from its last blow on. Its points are counted when the cloud
/// has told both ranks, and the new score then waits in the <see cref="outbox"/>. So neither a bad line nor a restart costs a point.
/// </summary>
public sealed partial class FirebaseManager
{
    const float BetweenScoreTries = 3;

    bool settlingDuels;

    /// <summary>The preference that holds them.</summary>
    string OwedDuelsKey => OwnPreference("OwedDuels");

    /// <summary>The oldest comes first.</summary>
    List<OwedDuel> OwedDuels => field ??= [.. device.Preferences.Get(OwedDuelsKey).Split('|').Select(OwedDuel.Read).OfType<OwedDuel>()];

    /// <summary>The caller saves the preferences, so that what this duel replaces there goes from the disk in the same moment.</summary>
    void Owe(OwedDuel duel)
    {
        OwedDuels.Add(duel);
        NoteOwedDuels();
        SettleOwedDuels();
    }

    void NoteOwedDuels()
    {
        if (OwedDuels.Count == 0)
            device.Preferences.Delete(OwedDuelsKey);
        else
            device.Preferences.Set(OwedDuelsKey, string.Join('|', OwedDuels));
    }

    void SettleOwedDuels()
    {
        if (!settlingDuels)
            Start(SettleDuels());
    }

    /// <summary>One after the other, because each changes the score from which the next one counts.</summary>
    IEnumerator<Wait> SettleDuels()
    {
        settlingDuels = true;
        try
        {
            while (OwedDuels is [var duel, ..])
            {
                string? mine = null;
                string? his = null;
                var countsHisRank = duel.Won && duel.Opponent.Length > 0;
                PegarRankDoPlayer(duel.Player, rank => mine = rank);
                if (countsHisRank)
                    PegarRankDoPlayer(duel.Opponent, rank => his = rank);
                yield return Wait.Until(() => mine is not null && (his is not null || !countsHisRank));

                // A text that is no rank must not hold up the player's points. In the place of his own counts the last that could be read.
                var own = mine != PvpRank.Failed && PvpRank.Read(mine!) is null ? Hub.myPVPRankValues : mine!;
                var readable = his is not null && PvpRank.Read(his) is not null ? his : null;
                if (his != PvpRank.Failed && PvpRank.After(duel.Won, own, readable, duel.Extra) is { } outcome)
                {
                    Count(duel, own, outcome);
                    continue;
                }
                OwedDuels.ForEach(waiting => waiting.IsLate = true);
                yield return Wait.RealSeconds(BetweenScoreTries);
            }
        }
        finally
        {
            settlingDuels = false;
        }
    }

    void Count(OwedDuel duel, string before, (int Points, PvpRank Rank) outcome)
    {
        duel.Outcome = outcome;
        OwedDuels.Remove(duel);
        NoteOwedDuels();
        outbox.Change(ScoreOf(duel.Player), before, outcome.Rank.ToString());
        if (!duel.IsLate)
            return;
        MainCanvas.ShowWarning(Translate("duel_points_counted", $"{outcome.Points:+0;-0;0}"));
        BarScreenManager.instance?.UpdateFameSum(outcome.Rank.Score);
    }
}
