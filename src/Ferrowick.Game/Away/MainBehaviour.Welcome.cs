using System.Globalization;

namespace Ferrowick;

/// <summary>
/// Simulates the time since the last save when the game starts. A short absence is paid at once, a long one on the welcome screen.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <summary>It holds "name;count|" for each kind of item.</summary>
    const string UnclaimedFindsPreference = "LastOfflineItems";

    const float SecondsToAskTimeAtStart = 3;
    const double LongestAbsenceWithoutScreen = 600;
    const int AttemptsPerFrame = 2000;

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

        // The setter unlocks what the day brings, also where no day was simulated.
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
            while (!battle.Fight(AttemptsPerFrame))
                yield return Wait.Frame;
            finds = FindsAfter(battle, finds);
            Battle.Day = battle.day;
            wonHorns = battle.horns;
            horns += wonHorns;
        }
        AgePotions(seconds);

        if (unclaimedSeconds > 0 || (seconds > LongestAbsenceWithoutScreen && (rubies > 0 || finds > 0)))
        {
            var awayInAll = unclaimedSeconds + passedTime;
            unclaimedRubies += rubies;
            unclaimedSeconds = (int)(unclaimedSeconds + seconds);
            Welcome(new(awayInAll, unclaimedSeconds, unclaimedRubies, Battle.Day - firstDay, wonHorns, FindsToClaim(finds)));
        }
        else
        {
            AddRubies(rubies, showEffect: false);
            GiveFinds(finds);
        }
    }

    /// <summary>Welcomes the player. The reward stays owed until it is claimed, also across a restart.</summary>
    void Welcome(TimeAway away) =>
        Calls.Welcome(
            away,
            video =>
            {
                unclaimedRubies = 0;
                unclaimedSeconds = 0;
                AddRubies(away.Rubies, showEffect: true);
                foreach (var (item, count) in away.Finds)
                    Bag.AddAnItem(item, count);
                World.Current.Device.Preferences.Delete(UnclaimedFindsPreference);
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

    /// <summary>The items for the welcome screen. New ones are drawn only if none are left unclaimed from an earlier start.</summary>
    static IReadOnlyList<(string Item, int Count)> FindsToClaim(int finds)
    {
        var preferences = World.Current.Device.Preferences;
        var waiting = preferences.Get(UnclaimedFindsPreference);
        if (waiting.Length == 0)
        {
            var drawn = Enumerable.Range(0, finds).Select(_ => Bag.AddAnItem(justReturn: true).name).ToList();
            waiting = string.Concat(drawn.Distinct().Select(item => $"{item};{drawn.Count(other => other == item)}|"));
            preferences.Set(UnclaimedFindsPreference, waiting);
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

/// <summary>What the town has earned in the player's absence.</summary>
/// <param name="Seconds">The whole absence.</param>
/// <param name="Paid">The part of those seconds that is paid.</param>
public sealed record TimeAway(
    double Seconds,
    double Paid,
    BigInteger Rubies,
    int Days,
    int Horns,
    IReadOnlyList<(string Item, int Count)> Finds
);
