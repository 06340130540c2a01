using System.Collections.Concurrent;

namespace Ferrowick.Cloud;

/// <summary>
/// The cloud's end of one player's line: it checks each of his calls against the limits and the rights, and does it on the store.
/// It is the same inside the program and in a server. What the store raises is left to the caller.
/// </summary>
/// <param name="player">his id, which has been proven</param>
/// <param name="address">where he calls from</param>
/// <param name="tallies">what he shares with all others who are served here</param>
public sealed class Session(
    Store store,
    Watches watches,
    Func<DateTime> now,
    CallLimits limits,
    Tallies tallies,
    string player,
    string address
) : IDisposable
{
    const string GiftCodes = $"{Databases.Default}/000-Codes/";
    const string Hall = $"{Databases.Default}/{Townsfolk.Hall}/";

    /// <summary>At a party many friends try the same code, and one gets it.</summary>
    const int FreeGuesses = 10;

    readonly Quota quota = new(store, tallies, limits, player, address);
    readonly ConcurrentDictionary<int, IDisposable> listeners = [];
    volatile Caller caller = new(player);

    public Answer Do(Call call)
    {
        if (Judge(call) is not Outcome.Done and var refusal)
            return new(refusal, []);
        var writes = StampedWrites(call);
        switch (call.Step)
        {
            case Step.Get:
                return limits.AnswerWith(store.Read(call.Query!, limits.PortionOf(call.Query!.Path)));
            case Step.Write:
                store.Write(writes);
                return Answer.Done;
            case Step.Add:
                return AddOnce(writes[0]);
            case Step.Create:
                return new(store.Create(writes[0]) ? Outcome.Done : Outcome.AlreadyThere, []);
            case Step.Take:
                return writes[0].Path.StartsWith(GiftCodes, StringComparison.Ordinal)
                    ? TakeCode(writes[0].Path)
                    : new(Outcome.Done, store.Take(writes[0].Path));
            default:
                return ShowCode(call.Code);
        }
    }

    /// <summary>
    /// Starts a listener if the player has the right, and returns whether it did. The listener first hears the present value.
    /// </summary>
    /// <param name="number">by which he can stop this listener</param>
    public bool Listen(int number, Topic topic, Action<News> hear)
    {
        var path = topic.Query.Path;
        if (!limits.Admit(topic.Query) || !topic.Query.IsSound || Files.Holds(path))
            return false;
        if (listeners.Count >= limits.ListenersPerLine || listeners.ContainsKey(number))
            return false;
        if (Rights.GuardOf(caller, path) is { } guard)
            listeners[number] = new GuardedListener(watches, topic, hear, guard, () => Rights.MayRead(store, caller, path), address);
        else if (Rights.MayRead(store, caller, path))
            listeners[number] = watches.Add(topic, hear, address);
        else
            return false;
        return true;
    }

    public void Stop(int number)
    {
        if (listeners.TryRemove(number, out var listener))
            listener.Dispose();
    }

    public void Dispose()
    {
        foreach (var number in listeners.Keys)
            Stop(number);
    }

    /// <summary>Answers "done" for a call that may be made, and else how it is refused.</summary>
    internal Outcome Judge(Call call)
    {
        var isSound = limits.Admit(call) && call.IsSound && (call.Step != Step.Get || Rights.MayRead(store, caller, call.Query!.Path));
        if (!isSound)
            return Outcome.Refused;
        return call.Writes.Count == 0 ? Outcome.Done : JudgeWrites(call);
    }

    internal Write[] StampedWrites(Call call) =>
        [.. call.Writes.Select(write => write.At(now())).SelectMany(write => IsEntering(write) ? EnteringOnce(write) : [write])];

    Outcome JudgeWrites(Call call)
    {
        var allowed = new (Write, Rule)[call.Writes.Count];
        foreach (var (index, write) in call.Writes.Index())
        {
            if (Rights.Allowing(store, caller, call.Step, write) is not { } rule)
                return Outcome.Refused;
            allowed[index] = (write, rule);
        }
        return call.Writes.Count(IsEntering) <= 1 ? quota.Judge(allowed, now()) : Outcome.Refused;
    }

    static bool IsEntering(Write write) => write.Leaves.Count > 0 && write.Path.StartsWith(Hall, StringComparison.Ordinal);

    /// <summary>A player is in the bar once, so his new entry takes the place of the one before.</summary>
    Write[] EnteringOnce(Write entry)
    {
        var mark = $"{Databases.Operators}/InBar/{player}";
        var before = store.Read(new(mark)) is [{ Path: "", Value: string path }] && path != entry.Path ? path : null;
        return [entry, Write.Of(mark, entry.Path), .. before == null ? Array.Empty<Write>() : [new(before, [])]];
    }

    Answer TakeCode(string path)
    {
        var tries = new Tries(new(store, now, Databases.Operators), $"GiftCodes/Tries/{address}", FreeGuesses);
        if (!tries.Count())
            return Answer.TooOften;
        var taken = store.Take(path);
        if (taken.Count > 0)
            tries.Forget();
        return new(Outcome.Done, taken);
    }

    /// <summary>
    /// The only number that a player may add to is his inviter's count of friends, and he is counted only once. He may ask again, because
    /// his program cannot know whether the cloud has counted him when the answer got lost.
    /// </summary>
    Answer AddOnce(Write write)
    {
        var mark = Write.Of($"{Databases.Operators}/Invited/{player}", write.Path);
        var isFirst = false;
        store.Holding(
            [mark.Path, write.Path],
            () =>
            {
                isFirst = store.Create(mark);
                if (isFirst)
                    store.Add(write.Path, (long)write.SingleValue!);
            }
        );
        return isFirst ? Answer.Done : new(Outcome.AlreadyThere, []);
    }

    Answer ShowCode(string code)
    {
        var outcome = ConsoleCode.Check(new(store, now), code, address);
        caller = new(player, IsConsole: outcome == Outcome.Done);
        return new(outcome, []);
    }
}
