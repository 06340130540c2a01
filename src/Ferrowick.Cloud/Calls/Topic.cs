namespace Ferrowick.Cloud;

/// <summary>What a listener listens to.</summary>
/// <param name="ForNew">whether he is told only the children that were written, and not all that the query chooses</param>
public sealed record Topic(Query Query, bool ForNew)
{
    /// <summary>At most this many children that were added while a listener was disconnected are reported to him afterwards.</summary>
    const int MostMissed = 100;

    /// <summary>The topic with which to catch up after a time in which changes went unheard.</summary>
    public Topic CatchingUp => ForNew && Query.Last < MostMissed ? this with { Query = Query with { Last = MostMissed } } : this;
}

/// <summary>What the listeners of one topic are told. They all share it, and so it is serialised only once.</summary>
public sealed class News
{
    internal News(IReadOnlyList<Leaf> leaves) => Leaves = leaves;

    /// <summary>Takes the bytes that came from a server. They are unpacked only when <see cref="Leaves"/> is read.</summary>
    internal News(byte[] bytes) => Bytes = bytes;

    public IReadOnlyList<Leaf> Leaves => field ??= Wire.UnpackLeaves(Bytes);

    public byte[] Bytes => field ??= Wire.Pack(Leaves);

    internal bool SaysTheSameAs(News? other) => other != null && Bytes.AsSpan().SequenceEqual(other.Bytes);
}
