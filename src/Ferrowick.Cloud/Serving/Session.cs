using System.Collections.Concurrent;

namespace Ferrowick.Cloud;

/// <summary>
/// The cloud's end of one player's line: it checks each of his calls against the limits and the rights, and does it on the store.
/// It is the same inside the program and in a server. What the store raises is left to the caller.
/// </summary>
/// <param name="player">his id, which has been proven</param>
/// <param name="address">where he calls from</param>
public sealed class Session(Store store, Watches watches, Func<DateTime> now, CallLimits limits, string player, string address)
    : IDisposable
{
    readonly ConcurrentDictionary<int, IDisposable> listeners = [];
    volatile Caller caller = new(player);

    public Answer Do(Call call)
    {
        if (!Allows(call))
            return Answer.Refused;
        var writes = StampedWrites(call);
        switch (call.Step)
        {
            case Step.Get:
                return limits.AnswerWith(store.Read(call.Query!, limits.ValuesInAnswer));
            case Step.Write:
                store.Write(writes);
                return Answer.Done;
            case Step.Add:
                return AddOnce(writes[0]);
            case Step.Create:
                return new(store.Create(writes[0]) ? Outcome.Done : Outcome.AlreadyThere, []);
            case Step.Take:
                return new(Outcome.Done, store.Take(writes[0].Path));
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
            listeners[number] = new GuardedListener(watches, topic, hear, guard, () => Rights.MayRead(store, caller, path));
        else if (Rights.MayRead(store, caller, path))
            listeners[number] = watches.Add(topic, hear);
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

    internal bool Allows(Call call) =>
        limits.Admit(call)
        && call.IsSound
        && (call.Step != Step.Get || Rights.MayRead(store, caller, call.Query!.Path))
        && call.Writes.All(write => Rights.MayWrite(store, caller, call.Step, write));

    internal Write[] StampedWrites(Call call) => [.. call.Writes.Select(write => write.At(now()))];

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
