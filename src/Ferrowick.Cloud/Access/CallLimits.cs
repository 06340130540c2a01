namespace Ferrowick.Cloud;

/// <summary>How much one player may ask at once. A server reads these from its settings.</summary>
public record CallLimits
{
    /// <summary>Characters in a full path. PostgreSQL cannot index much more.</summary>
    public int PathLength { get; init; } = 400;

    /// <summary>Keys in a full path.</summary>
    public int Depth { get; init; } = 12;

    public int TextLength { get; init; } = 4096;
    public int ValuesInWrite { get; init; } = 256;
    public int ValuesInAnswer { get; init; } = 20_000;
    public int ListenersPerLine { get; init; } = 256;

    internal bool Admit(Call call) =>
        (call.Query == null || Admit(call.Query))
        && call.Code.Length <= TextLength
        && call.Writes.Sum(write => Math.Max(1, write.Leaves.Count)) <= ValuesInWrite
        && call.Writes.All(write =>
            AdmitPath(write.Path) && write.Leaves.All(leaf => Admit(Paths.Join(write.Path, leaf.Path), leaf.Value))
        );

    internal bool Admit(Query query) => AdmitPath(Paths.Join(query.Path, query.ByChild ?? ""));

    /// <summary>An answer that is too large is refused, because the caller would mistake a part of it for the whole.</summary>
    internal Answer AnswerWith(List<Leaf> read) => read.Count > ValuesInAnswer ? Answer.Refused : new(Outcome.Done, read);

    bool AdmitPath(string path) => path.Length <= PathLength && path.AsSpan().Count('/') < Depth;

    /// <summary>A file must be an array of bytes, and no other value may be one.</summary>
    bool Admit(string path, object value)
    {
        if (!AdmitPath(path))
            return false;
        if (Files.Holds(path))
            return value is byte[] { Length: <= Files.MostBytes };
        return value is string text ? text.Length <= TextLength : value is not byte[];
    }
}
