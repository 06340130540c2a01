using System.Collections.Concurrent;

namespace Ferrowick.Cloud;

/// <summary>
/// All listeners of one store. They are found by their paths, and those of one topic share one read and one message.
/// Any thread may add listeners and write to the store, but nobody hears anything until the one thread that owns this calls
/// <see cref="Tell"/>.
/// </summary>
public sealed class Watches
{
    /// <summary>At most this many new listeners are served before pending changes are sent again.</summary>
    const int NewcomersAtOnce = 256;

    readonly Store store;
    readonly int mostValues;
    readonly Action wake;

    readonly ConcurrentQueue<string> changes = [];
    readonly ConcurrentQueue<Subscriber> joining = [];
    readonly ConcurrentQueue<Subscriber> leaving = [];

    // Only the thread that calls Tell uses these.
    // Entries stay in "stale" and "newcomers" until they are sent, so that nothing is lost when the store fails.
    readonly PathTree<Watch> tree = new();
    readonly Dictionary<Topic, Watch> byTopic = [];
    readonly HashSet<Watch> stale = [];
    readonly Queue<Subscriber> newcomers = [];
    long watchesMade;

    /// <param name="wake">is called on any thread when there is something to tell</param>
    public Watches(Store store, CallLimits limits, Action wake)
    {
        this.store = store;
        this.wake = wake;
        mostValues = limits.ValuesInAnswer;
        store.Changed += paths =>
        {
            foreach (var path in paths)
                changes.Enqueue(path);
            wake();
        };
    }

    /// <summary>Tells new listeners what is there, in the order in which they came, and the others what has changed.</summary>
    public void Tell()
    {
        do
        {
            while (leaving.TryDequeue(out var subscriber))
                Remove(subscriber);
            while (newcomers.Count < NewcomersAtOnce && joining.TryDequeue(out var subscriber))
                Admit(subscriber);
            for (var count = changes.Count; count > 0 && changes.TryDequeue(out var path); count--)
                MarkStale(path);
            TellChanges();
            TellNewcomers();
        } while (!joining.IsEmpty);
    }

    internal IDisposable Add(Topic topic, Action<News> hear)
    {
        var subscriber = new Subscriber(topic, hear);
        joining.Enqueue(subscriber);
        wake();
        return new Ending(() =>
        {
            subscriber.HasLeft = true;
            leaving.Enqueue(subscriber);
            wake();
        });
    }

    void Admit(Subscriber subscriber)
    {
        if (subscriber.HasLeft)
            return;
        if (!byTopic.TryGetValue(subscriber.Topic, out var watch))
        {
            byTopic[subscriber.Topic] = watch = new(subscriber.Topic, watchesMade++);
            tree.Add(watch.Path, watch);
            stale.Add(watch);
        }
        watch.Subscribers.Add(subscriber);
        newcomers.Enqueue(subscriber);
    }

    void Remove(Subscriber subscriber)
    {
        if (!byTopic.TryGetValue(subscriber.Topic, out var watch) || !watch.Subscribers.Remove(subscriber) || watch.Subscribers.Count > 0)
            return;
        byTopic.Remove(watch.Topic);
        tree.Remove(watch.Path, watch);
        stale.Remove(watch);
    }

    void MarkStale(string written)
    {
        foreach (var watch in tree.Touching(written))
        {
            stale.Add(watch);
            if (watch.Topic.ForNew && written.Length > watch.Path.Length)
                watch.WrittenChildren.Add(written[(watch.Path.Length + 1)..].Split('/')[0]);
            else
                watch.MayHaveMissed = true;
        }
    }

    void TellChanges()
    {
        var due = stale.OrderBy(watch => watch.Number).ToList();
        var whole = due.FindAll(watch => !watch.Topic.ForNew && watch.Topic.Query.IsWhole);
        var readTogether = whole.Zip(store.ReadEach(whole.ConvertAll(watch => watch.Path), mostValues)).ToDictionary();
        foreach (var watch in due)
        {
            if (watch.Topic.ForNew)
                TellWrittenChildren(watch);
            else
                TellIfChanged(watch, readTogether.GetValueOrDefault(watch) ?? store.Read(watch.Topic.Query, mostValues));
            stale.Remove(watch);
        }
    }

    void TellWrittenChildren(Watch watch)
    {
        if (watch.MayHaveMissed)
            TellIfChanged(watch, store.Read(watch.Topic.CatchingUp.Query, mostValues));
        var keys = watch.WrittenChildren.ToList();
        var children = store.ReadEach(keys.ConvertAll(key => $"{watch.Path}/{key}"), mostValues);
        var leaves = keys.Zip(children, (key, child) => child.Select(leaf => leaf with { Path = Paths.Join(key, leaf.Path) }));
        var news = new News([.. leaves.SelectMany(child => child)]);
        if (news.Leaves.Count > 0)
            TellAll(watch, news);
        watch.WrittenChildren.Clear();
        watch.MayHaveMissed = false;
    }

    void TellIfChanged(Watch watch, List<Leaf> leaves)
    {
        var news = new News(leaves);
        if (news.SaysTheSameAs(watch.Last))
            return;
        TellAll(watch, news);
        watch.Last = news;
    }

    void TellAll(Watch watch, News news)
    {
        foreach (var subscriber in watch.Subscribers.Where(subscriber => subscriber.IsWelcomed))
            TellOne(subscriber, news);
    }

    void TellNewcomers()
    {
        Dictionary<Topic, News> windows = [];
        while (newcomers.TryPeek(out var subscriber))
        {
            var topic = subscriber.Topic;
            if (topic.ForNew && !windows.ContainsKey(topic))
                windows[topic] = new(store.Read(topic.Query, mostValues));
            if (!subscriber.HasLeft)
                TellOne(subscriber, topic.ForNew ? windows[topic] : byTopic[topic].Last!);
            subscriber.IsWelcomed = true;
            newcomers.Dequeue();
        }
    }

    /// <summary>News that is too large for an answer is not sent, because the listener would mistake a part of it for the whole.</summary>
    void TellOne(Subscriber subscriber, News news)
    {
        if (!subscriber.HasLeft && news.Leaves.Count <= mostValues)
            subscriber.Hear(news);
    }

    sealed class Subscriber(Topic topic, Action<News> hear)
    {
        public volatile bool HasLeft;

        public Topic Topic => topic;
        public Action<News> Hear => hear;

        /// <summary>Whether he has been told what was there when he came.</summary>
        public bool IsWelcomed { get; set; }
    }

    /// <summary>One topic and all who listen to it.</summary>
    sealed class Watch(Topic topic, long number)
    {
        public Topic Topic => topic;
        public string Path => topic.Query.Path;

        /// <summary>Of topics that change at once, the one that was listened to first is told first.</summary>
        public long Number => number;
        public HashSet<Subscriber> Subscribers { get; } = [];
        public News? Last { get; set; }

        // For a topic of new children: which were written, and whether others may have been.
        public HashSet<string> WrittenChildren { get; } = [];
        public bool MayHaveMissed { get; set; }
    }
}
