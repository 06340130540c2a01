using System.Text.RegularExpressions;

namespace Ferrowick;

/// <summary>
/// A goal on one of the player's counters. The goals on a counter form a chain, and the player sees the first that he has not claimed.
/// </summary>
/// <param name="stem">names the chain</param>
/// <param name="position">its place in the chain, from 1</param>
public sealed partial record Achievement(string stem, int position, string imgPath, AchievementTrigger trigger, BigInteger value)
{
    const int Tiers = 8;

    /// <summary>The name by which a save remembers it.</summary>
    public string name { get; } = $"{stem}_{position}";

    public bool Claimed => Hub.completedAchievements.Contains(name);

    public bool CanClaim() => trigger.Met(value);

    public float GetProgress() => (float)((double)trigger.Now() / (double)value);

    /// <summary>The player's progress as a text. <see cref="Goal"/> is the number to reach.</summary>
    public string GetGoal() => trigger.NowText();

    /// <summary>The next one of its chain that is still to be claimed.</summary>
    public Achievement? Next() => Hub.OpenAchievements.FirstOrDefault(other => other.trigger == trigger);

    // Its picture and its texts

    public string Frame => $"Kit/tier-{(position - 1) % Tiers + 1}";

    /// <summary>It gains a star each time the eight frames start over.</summary>
    public int Stars => (position - 1) / Tiers;

    public string ChainTitle => Translate("Achievements/" + stem);
    public string Title => $"{ChainTitle} - {position}";
    public string Description => Translate($"Achievements/{stem}_desc", Goal);
    public string Goal =>
        trigger == AchievementTrigger.PLAYTIME ? Durations.InUnits((long)value) : MainBehaviour.FormatNumber(value, true, true);

    /// <summary>The goal without needless noughts: "4K", "1h".</summary>
    public string BriefGoal => trigger == AchievementTrigger.PLAYTIME ? Noughts().Replace(Goal, "") : Brief(value);
    public string BriefDescription => Translate($"Achievements/{stem}_desc", BriefGoal);

    /// <summary>A round number as short as it can be: "4K", "2.5K".</summary>
    public static string Brief(BigInteger number) => Noughts().Replace(MainBehaviour.FormatNumber(number, true, false), "");

    [GeneratedRegex(@"\.00|(?<=\.\d)0| 0[hm]")]
    private static partial Regex Noughts();
}
