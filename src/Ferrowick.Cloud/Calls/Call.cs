namespace Ferrowick.Cloud;

/// <summary>The kinds of <see cref="Call"/>. They are sent as numbers, so new ones must go at the end.</summary>
public enum Step : byte
{
    Get,
    Write,
    Add,
    Create,
    Take,
    ShowCode,
}

/// <summary>One request to the cloud. A read has a query, the console's call has a code, and all others have writes.</summary>
public sealed record Call(Step Step)
{
    public Query? Query { get; init; }
    public IReadOnlyList<Write> Writes { get; init; } = [];
    public string Code { get; init; } = "";

    public bool IsSound =>
        Step switch
        {
            Step.Get => Query is { IsSound: true } && Writes.Count == 0,
            Step.Write => Writes.All(write => write.IsSound),
            Step.Add => Writes is [{ IsSound: true, SingleValue: long }],
            Step.Create => Writes is [{ IsSound: true, Leaves.Count: > 0 }],
            Step.Take => Writes is [{ IsSound: true, Leaves.Count: 0 }],
            Step.ShowCode => Writes.Count == 0,
            _ => false,
        };

    /// <summary>
    /// For logs and errors, so it shows no value and no code. The last key of a taken path is left out too, because it is a gift code.
    /// </summary>
    public override string ToString() =>
        $"{Step} {Query?.Path}{string.Join(", ", Writes.Select(write => Step == Step.Take ? Paths.Parent(write.Path) : write.Path))}";
}

/// <summary>How a call ended. Outcomes are sent as numbers, so new ones must go at the end.</summary>
public enum Outcome : byte
{
    Done,
    NoAnswer,
    Refused,
    TooOften,
    AlreadyThere,
    WrongCode,
}

/// <param name="Leaves">what was read or taken</param>
public sealed record Answer(Outcome Outcome, IReadOnlyList<Leaf> Leaves)
{
    public static readonly Answer Done = new(Outcome.Done, []);
    public static readonly Answer None = new(Outcome.NoAnswer, []);
    public static readonly Answer Refused = new(Outcome.Refused, []);
    public static readonly Answer TooOften = new(Outcome.TooOften, []);

    /// <summary>How much was read for an answer that then was too long. It is not sent.</summary>
    public long BytesRead { get; init; }

    public bool IsDone => Outcome == Outcome.Done;
}
