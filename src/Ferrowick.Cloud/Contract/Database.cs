namespace Ferrowick.Cloud;

/// <summary>
/// One database of the cloud as a player sees it: a tree of values by paths such as "000-Social/a_123/name".
/// A read answers with a node, which may not exist, or with null if it was refused or not answered. A write answers whether it was done.
/// </summary>
public sealed class Database(CloudService cloud, string name)
{
    public void Get(string path, Action<Node?> answer) =>
        cloud.Ask(new(Step.Get) { Query = new Query(path).In(name) }, reply => answer(NodeOf(path, reply)));

    /// <summary>Only what the query chooses, in its order.</summary>
    public void Get(Query query, Action<IReadOnlyList<Node>?> answer) =>
        cloud.Ask(
            new(Step.Get) { Query = query.In(name) },
            reply => answer(NodeOf(query.Path, reply) is { } node ? query.Choose(node) : null)
        );

    /// <summary>
    /// Reads a list of any length page by page, in the order of its keys. Each page is told when it has come. An empty page is the end, and
    /// null says that the rest could not be read.
    /// </summary>
    public void GetPages(string path, Action<IReadOnlyList<Node>?> page)
    {
        GetAfter("");

        void GetAfter(string key) =>
            cloud.AskInTurn(
                new(Step.Get) { Query = new Query(path) { After = key }.In(name) },
                reply =>
                {
                    var children = NodeOf(path, reply)?.Children;
                    page(children);
                    if (children is { Count: > 0 })
                        GetAfter(children[^1].Key);
                }
            );
    }

    /// <param name="value">
    /// a bool, a number, a text, <see cref="ServerTime.Stamp"/> or a map of these and of maps. It replaces all that is there; null removes.
    /// </param>
    public void Set(string path, object? value, Action<bool>? answer = null) =>
        Ask(Step.Write, path, value, reply => answer?.Invoke(reply.IsDone));

    public void Remove(string path, Action<bool>? answer = null) => Set(path, null, answer);

    /// <summary>Adds a child under a new key, which comes after all earlier ones, and returns that key.</summary>
    public string Push(string path, object value, Action<bool>? answer = null)
    {
        var key = NewKey();
        Set($"{path}/{key}", value, answer);
        return key;
    }

    /// <summary>The key for a child that will be written later.</summary>
    public string NewKey() => cloud.NextKey();

    /// <summary>Sets several paths. Everybody else sees all of it or nothing.</summary>
    public void Update(IReadOnlyDictionary<string, object?> values, Action<bool>? answer = null) =>
        cloud.Ask(
            new(Step.Write) { Writes = [.. values.Select(entry => Write.Of($"{name}/{entry.Key}", entry.Value))] },
            reply => answer?.Invoke(reply.IsDone)
        );

    /// <summary>Adds to a whole number atomically. A missing number counts as 0.</summary>
    public void Add(string path, long amount, Action<bool>? answer = null) =>
        Ask(Step.Add, path, amount, reply => answer?.Invoke(reply.IsDone));

    /// <summary>Sets a path only if nothing is there. Answers true if it did, false if something was there, and else null.</summary>
    public void Create(string path, object value, Action<bool?>? answer = null) =>
        Ask(Step.Create, path, value, reply => answer?.Invoke(reply.Outcome is Outcome.Done or Outcome.AlreadyThere ? reply.IsDone : null));

    /// <summary>
    /// Makes one write, and answers whether the cloud has decided on it, be it with a refusal. If it has not, another try is worth while.
    /// </summary>
    public void Settle(Step step, string path, object? value, Action<bool> settled) =>
        Ask(step, path, value, reply => settled(reply.Outcome is not (Outcome.NoAnswer or Outcome.TooOften)));

    /// <summary>Reads and removes in one step: of many who take the same thing, one gets it.</summary>
    public void Take(string path, Action<Node?> answer) => Ask(Step.Take, path, null, reply => answer(NodeOf(path, reply)));

    /// <summary>Reports the present value, even if there is none, and from then on each change.</summary>
    public Listener Listen(string path, Action<Node> changed) => ListenForChanges(new(path), changed);

    /// <summary>Tells what the query chooses, and again whenever that changes.</summary>
    public Listener Listen(Query query, Action<IReadOnlyList<Node>> changed) =>
        ListenForChanges(query, node => changed(query.Choose(node)));

    /// <summary>Tells each child that the query chooses, in its order, and from then on each new one, once.</summary>
    public Listener ListenForNew(Query query, Action<Node> added)
    {
        var listener = new Listener();
        var children = new NewChildren(query, () => cloud.Now);
        cloud.Listen(
            listener,
            new(query.In(name), ForNew: true),
            news =>
            {
                foreach (var child in children.Among(new(Paths.LastKey(query.Path), news.Leaves)).TakeWhile(_ => !listener.Stopped))
                    added(child);
            }
        );
        return listener;
    }

    Listener ListenForChanges(Query query, Action<Node> changed)
    {
        var listener = new Listener();
        News? last = null;
        cloud.Listen(
            listener,
            new(query.In(name), ForNew: false),
            news =>
            {
                // After a reconnect the cloud sends the present state again, which may be unchanged.
                if (news.SaysTheSameAs(last))
                    return;
                last = news;
                changed(new(Paths.LastKey(query.Path), news.Leaves));
            }
        );
        return listener;
    }

    void Ask(Step step, string path, object? value, Action<Answer> answer) =>
        cloud.Ask(new(step) { Writes = [Write.Of($"{name}/{path}", value)] }, answer);

    static Node? NodeOf(string path, Answer answer) => answer.IsDone ? new(Paths.LastKey(path), answer.Leaves) : null;
}
