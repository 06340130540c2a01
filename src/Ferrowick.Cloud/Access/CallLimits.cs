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

    /// <summary>What is longer comes in pages.</summary>
    public int BytesInAnswer { get; init; } = 1024 * 1024;

    /// <summary>A player's public record. Others read it for each row of a board.</summary>
    public int RecordBytes { get; init; } = 16 * 1024;

    /// <summary>A line of a chat, the log or a feed, which everybody hears.</summary>
    public int LineBytes { get; init; } = 1024;

    /// <summary>Any other value that is written at once.</summary>
    public int ValueBytes { get; init; } = 64 * 1024;

    /// <summary>
    /// What a player may keep at any of his places, and what he may add in a day under keys that he chooses. His files are three.
    /// </summary>
    public int BytesOfPlayer { get; init; } = 1024 * 1024;

    /// <summary>
    /// Lines of chats, log, hall and feeds from one address: so many at once, as when sixty guests start their games and enter the bar together.
    /// A value that everybody may read changes as often, unless all players write at its one place.
    /// </summary>
    public int EntriesAtOnce { get; init; } = 120;

    /// <summary>The sustained rate of such lines and changes.</summary>
    public int EntriesPerSecond { get; init; } = 3;

    /// <summary>Files from one address, and what its players add to the records, in bytes. A late save has some fifty thousand.</summary>
    public int FileBytesPerHour { get; init; } = 100 * 1024 * 1024;

    /// <summary>
    /// What one address may write into private and public records, also where it takes the place of something. PostgreSQL clears out what was
    /// there only when it finds the time.
    /// </summary>
    public int BytesPerMinute { get; init; } = 20 * 1024 * 1024;

    /// <summary>
    /// New players from one address who may begin to write. All fit who may play there at once, a flood of made-up ones does not.
    /// </summary>
    public int NewPlayersPerHour { get; init; } = 100;

    public int ListenersPerLine { get; init; } = 256;

    internal bool Admit(Call call) =>
        (call.Query == null || Admit(call.Query))
        && call.Code.Length <= TextLength
        && call.Writes.Sum(write => Math.Max(1, write.Leaves.Count)) <= ValuesInWrite
        && call.Writes.All(write =>
            AdmitPath(write.Path) && write.Leaves.All(leaf => Admit(Paths.Join(write.Path, leaf.Path), leaf.Value))
        );

    internal bool Admit(Query query) => AdmitPath(Paths.Join(query.Path, query.ByChild ?? ""));

    /// <summary>How much is read for one answer. A file is one value, and has a limit of its own.</summary>
    internal Portion PortionOf(string path) => new(ValuesInAnswer, Files.Holds(path) ? long.MaxValue : BytesInAnswer);

    /// <summary>An answer that is too large is refused, because the caller would mistake a part of it for the whole.</summary>
    internal Answer AnswerWith(Reading read) => read.IsCut ? Answer.Refused with { BytesRead = BytesInAnswer } : new(Outcome.Done, read);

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
