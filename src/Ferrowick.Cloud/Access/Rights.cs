namespace Ferrowick.Cloud;

/// <summary>
/// Who may do what, the same wherever the cloud runs. Something is allowed if any row of the table allows it, and else it is refused.
/// A row with "{id}" covers only the caller's own place, so "anybody" there means each player for himself.
/// </summary>
static partial class Rights
{
    const string BuyersChat = $"{Databases.Default}/000-SecretChat/ChatBody";

    // An allowance is a text of fields with ";" between them. A "1" in one of these fields means that he is muted or banned.
    const int MutedField = 1;
    const int BannedField = 2;

    public static bool MayRead(Store store, Caller caller, string path) =>
        RuleFor(store, caller, Step.Get, new(path, []), rule => rule.Read) != null;

    /// <summary>The rule that allows a write; null if none does.</summary>
    public static Rule? Allowing(Store store, Caller caller, Step step, Write write) =>
        RuleFor(store, caller, step, write, rule => rule.Write);

    /// <summary>The path of the record that grants or withdraws the right to read this path; null if that right never changes.</summary>
    public static string? GuardOf(Caller caller, string path) =>
        path == BuyersChat || path.StartsWith(BuyersChat + "/", StringComparison.Ordinal) ? AllowanceOf(caller) : null;

    static Rule? RuleFor(Store store, Caller caller, Step step, Write write, Func<Rule, Func<Attempt, bool>> condition)
    {
        var keys = write.Path.Split('/');
        return Table.FirstOrDefault(rule =>
            rule.Covers(keys, caller.Id) && condition(rule)(new(store, caller, step, write, keys.Length == rule.Depth))
        );
    }

    // Who may read

    static bool Anybody(Attempt attempt) => true;

    static bool Nobody(Attempt attempt) => false;

    static bool TheConsole(Attempt attempt) => attempt.Caller.IsConsole;

    static bool Admitted(Attempt attempt) => TheConsole(attempt) || HasAllowanceWithout(attempt, BannedField);

    // What may be written

    static bool Nothing(Attempt attempt) => false;

    static bool Anything(Attempt attempt) => attempt.Step == Step.Write;

    static bool Removal(Attempt attempt) => attempt is { Step: Step.Write or Step.Take, IsExact: true, Write.Leaves.Count: 0 };

    static bool Taking(Attempt attempt) => attempt is { Step: Step.Take, IsExact: true };

    static bool OneValue(Attempt attempt) =>
        attempt.Step == Step.Write && attempt.IsExact && (attempt.Write.SingleValue != null || Removal(attempt));

    /// <summary>Nobody gives up a place that he has, because everybody in the room would be sent the whole list anew.</summary>
    static bool LastPlace(Attempt attempt) =>
        attempt is { Step: Step.Write or Step.Create, IsExact: true, Write.SingleValue: Standings.Unranked }
        && attempt.Present is { Exists: false } or { Value: Standings.Unranked };

    static bool TimeStamp(Attempt attempt) => OneValue(attempt) && attempt.Write.SingleValue is ServerTime;

    static bool OwnId(Attempt attempt) => OneValue(attempt) && attempt.Written.Text == attempt.Caller.Id;

    static bool OwnReport(Attempt attempt) => OneValue(attempt) && attempt.Written.Text?.Split(" - ")[0] == attempt.Caller.Id;

    static bool NewLine(Attempt attempt) => attempt is { Step: Step.Write, IsExact: true, Write.Leaves.Count: > 0, Present.Exists: false };

    /// <summary>
    /// A new line must carry the server's time. With a time of his own choice a writer could keep his line the newest for ever.
    /// </summary>
    static bool StampedLine(Attempt attempt) => attempt.Written["timestamp"].Value is ServerTime && NewLine(attempt);

    static bool BuyersChatLine(Attempt attempt) =>
        (TheConsole(attempt) || HasAllowanceWithout(attempt, MutedField, BannedField)) && StampedLine(attempt);

    /// <summary>The log is everybody's, also of those who have never asked for the buyers' chat. Whoever is silenced there is silent here too.</summary>
    static bool LogLine(Attempt attempt) => StampedLine(attempt) && !IsSilenced(attempt);

    /// <summary>Every game shows it at once. Nobody may remove it, or a stranger could do so before the others have heard of it.</summary>
    static bool RareFind(Attempt attempt) => OneValue(attempt) && !Removal(attempt) && !IsSilenced(attempt);

    static bool IsSilenced(Attempt attempt) =>
        attempt.Read(AllowanceOf(attempt.Caller)).Exists && !HasAllowanceWithout(attempt, MutedField, BannedField);

    /// <summary>
    /// A player adds and removes his own entry in the bar.
    /// Removing a missing entry is allowed too, because the <see cref="Broom"/> may have removed it first.
    /// </summary>
    static bool OwnPresence(Attempt attempt)
    {
        if (!Removal(attempt))
            return attempt.Written["UID"].Text == attempt.Caller.Id && StampedLine(attempt);
        var present = attempt.Present;
        return !present.Exists || present["UID"].Text == attempt.Caller.Id;
    }

    static bool CountOfZero(Attempt attempt) => attempt is { Step: Step.Create, IsExact: true, Write.SingleValue: 0L };

    /// <summary>Adds 1 to another player's count of invited friends. The <see cref="Session"/> allows each player this only once.</summary>
    static bool OneMoreForAnother(Attempt attempt) =>
        attempt is { Step: Step.Add, IsExact: true, Write.SingleValue: 1L } && attempt.Key != attempt.Caller.Id;

    static string AllowanceOf(Caller caller) => $"{Databases.Default}/000-SecretChat/Allowed/{caller.Id}";

    static bool HasAllowanceWithout(Attempt attempt, params int[] marks)
    {
        var allowance = attempt.Read(AllowanceOf(attempt.Caller));
        var fields = allowance.ToString().Split(';');
        return allowance.Exists && marks.All(mark => fields.ElementAtOrDefault(mark) != "1");
    }
}
