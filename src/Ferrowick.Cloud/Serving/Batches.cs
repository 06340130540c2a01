namespace Ferrowick.Cloud;

/// <summary>
/// Does the simple reads and writes of many players with one trip to the store. Each call is still checked by its own session.
/// </summary>
public static class Batches
{
    /// <summary>Whether the call reads or writes all that is at one path. Files are too large to share a trip.</summary>
    public static bool Takes(Call call) =>
        call switch
        {
            { Step: Step.Get, Query: { IsWhole: true } query } => !Files.Holds(query.Path),
            { Step: Step.Write, Writes: [var only] } => !Files.Holds(only.Path),
            _ => false,
        };

    /// <summary>The answers, in the order of the calls.</summary>
    /// <param name="calls">those that <see cref="Takes"/> chooses, at most one of each session, since their order is not kept</param>
    public static Answer[] Do(Store store, CallLimits limits, IReadOnlyList<(Session Session, Call Call)> calls)
    {
        var outcomes = calls.Select(asked => asked.Session.Judge(asked.Call)).ToArray();
        var admitted = calls.Where((_, index) => outcomes[index] == Outcome.Done).ToLookup(asked => asked.Call.Step);

        string[] paths = [.. admitted[Step.Get].Select(asked => asked.Call.Query!.Path).Distinct()];
        var read = paths.Zip(store.ReadEach(paths, new(limits.ValuesInAnswer, limits.BytesInAnswer))).ToDictionary();
        store.Write([.. admitted[Step.Write].SelectMany(asked => asked.Session.StampedWrites(asked.Call))]);

        return [.. calls.Select((asked, index) => outcomes[index] == Outcome.Done ? AnswerTo(asked.Call) : new(outcomes[index], []))];

        Answer AnswerTo(Call call) => call.Step == Step.Get ? limits.AnswerWith(read[call.Query!.Path]) : Answer.Done;
    }
}
