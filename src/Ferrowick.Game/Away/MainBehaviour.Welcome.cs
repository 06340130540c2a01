using System.Globalization;

namespace Ferrowick;

/// <summary>The player starts the game again: what the town did since the last save, and what of it he finds at once or on the welcome screen.</summary>
public sealed partial class MainBehaviour
{
    const string UnclaimedFinds = "LastOfflineItems";
    const float SecondsToAskTimeAtStart = 3;
    const double ShownFrom = 600;
    const int DaysInAFrame = 2000;

    // What the welcome screen offers. It is saved, and stays owed until the player takes it.
    public BigInteger unclaimedRubies { get; set; }
    public int unclaimedSeconds { get; set; }

    IEnumerator<Wait> Simulate(DateTime lastSimulate)
    {
        if (lastSimulate != default)
        {
            var secondsAway = SecondsBetween(lastSimulate, World.Current.Device.Now());
            yield return Wait.For(Start(MeasureClockLead(SecondsToAskTimeAtStart, lead => secondsAway -= lead)));
            yield return Wait.For(Start(PlayThrough(Math.Max(0, secondsAway))));
        }
        finishedSimulate = true;
        Battle.Day = Battle.Day;
    }

    IEnumerator<Wait> PlayThrough(double passedTime)
    {
        var finds = FindsWhileAway(passedTime);
        var seconds = Math.Min(passedTime, TotalOfflineTime);
        FutureTravellerBehaviour.instance!.Waited(seconds);
        Lands.AdvancePortal(seconds);
        var rubies = EarnAway(seconds);
        var firstDay = Battle.Day;
        var wonHorns = 0;
        if (MaxReachedDay >= FirstSimulatedDay && !Story.AnyHistoryOrQuest(Battle.Day))
        {
            var battle = new DaysAtOnce(Math.Min(seconds, TotalOfflineTimeBattle));
            while (!battle.Fight(DaysInAFrame))
                yield return Wait.Frame;
            finds = FindsAfter(battle, finds);
            Battle.Day = battle.day;
            horns += wonHorns = battle.horns;
        }
        AgePotions(seconds);

        if (unclaimedSeconds > 0 || (seconds > ShownFrom && (rubies > 0 || finds > 0)))
        {
            var awayInAll = unclaimedSeconds + passedTime;
            unclaimedRubies += rubies;
            unclaimedSeconds = (int)(unclaimedSeconds + seconds);
            Welcome(new(awayInAll, unclaimedSeconds, unclaimedRubies, Battle.Day - firstDay, wonHorns, Unclaimed(finds)));
        }
        else
        {
            AddRubies(rubies, showEffect: false);
            GiveFinds(finds);
        }
    }

    /// <summary>Nothing is the player's before he takes it: whoever leaves now finds it again, with what has come since.</summary>
    void Welcome(TimeAway away) =>
        SimulateScreenManager.Show(
            away,
            video =>
            {
                unclaimedRubies = 0;
                unclaimedSeconds = 0;
                AddRubies(away.Rubies, showEffect: true);
                foreach (var (item, count) in away.Finds)
                    Bag.AddAnItem(item, count);
                World.Current.Device.Preferences.Delete(UnclaimedFinds);
                SaveGameManager.instance?.Save(uploadToCloud: false);
                if (away.Finds.Count > 0)
                    Calls.BagFound(allBagItems[away.Finds[^1].Item]);
                if (video)
                    Videos.ShowAd(watched =>
                    {
                        if (!watched)
                            return;
                        AddRubies(away.Rubies, showEffect: true);
                        Analytics.LogEvent("dobrou_rubis_coletados_offline");
                    });
            }
        );

    /// <summary>What was found on an earlier start and never taken waits still; only then is anything new looked for.</summary>
    static IReadOnlyList<(string Item, int Count)> Unclaimed(int finds)
    {
        var preferences = World.Current.Device.Preferences;
        var waiting = preferences.Get(UnclaimedFinds);
        if (waiting.Length == 0)
        {
            var drawn = Enumerable.Range(0, finds).Select(_ => Bag.AddAnItem(justReturn: true).name).ToList();
            waiting = string.Concat(drawn.Distinct().Select(item => $"{item};{drawn.Count(other => other == item)}|"));
            preferences.Set(UnclaimedFinds, waiting);
        }
        return
        [
            .. from find in waiting.Split('|')
            let parts = find.Split(';')
            where parts.Length == 2 && allBagItems.ContainsKey(parts[0])
            select (parts[0], int.TryParse(parts[1], CultureInfo.InvariantCulture, out var count) ? count : 1),
        ];
    }
}

/// <summary>What the town did while its player was away.</summary>
/// <param name="Paid">seconds of it that count</param>
public sealed record TimeAway(
    double Seconds,
    double Paid,
    BigInteger Rubies,
    int Days,
    int Horns,
    IReadOnlyList<(string Item, int Count)> Finds
);
