using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;

namespace Ferrowick.Cloud;

/// <summary>
/// All listeners of one store. They are found by their paths, and those of one topic share one read and one message.
/// Any thread may add listeners and write to the store, but nobody hears anything until the one thread that owns this calls
/// <see cref="Tell"/>. Whoever listens to much is served after those who listen to little, so that he can only make himself wait.
/// </summary>
public sealed class Watches
{
    /// <summary>At most this many new listeners are served before pending changes are sent again.</summary>
    const int NewcomersAtOnce = 256;

    /// <summary>So many topics share one trip to the store.</summary>
    const int ReadTogether = 64;

    /// <summary>News of at most this size is kept for those who come later. Larger news is kept for a moment and then read again.</summary>
    const int BytesKept = 16 * 1024;

    /// <summary>So long the thread works for those who listen to much before it looks after the others again.</summary>
    static readonly TimeSpan TurnOfBusyOnes = TimeSpan.FromMilliseconds(5);
    static readonly TimeSpan LongTurn = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan MuchWork = TimeSpan.FromMilliseconds(100);

    readonly Store store;
    readonly Portion most;
    readonly Action wake;

    readonly ConcurrentQueue<string> changes = [];
    readonly ConcurrentQueue<Subscriber> joining = [];
    readonly ConcurrentQueue<Subscriber> leaving = [];

    // Only the thread that calls Tell uses these.
    // Entries stay in "stale" and in the queues of newcomers until they are sent, so that nothing is lost when the store fails.
    readonly PathTree<Watch> tree = new();
    readonly Dictionary<Topic, Watch> byTopic = [];
    readonly HashSet<Watch> stale = [];
    readonly List<Watch> keepingMuch = [];
    readonly Queue<Subscriber> newcomers = [];
    readonly Queue<Subscriber> busyNewcomers = [];
    readonly Queue<Watch> busyWatches = [];
    readonly Dictionary<string, Household> households = [];
    readonly Queue<string> deserted = [];
    readonly RecentWork everybody = new();
    long watchesMade;
    long turnBegan;
    bool isInterrupted;

    /// <param name="wake">is called on any thread when there is something to tell</param>
    public Watches(Store store, CallLimits limits, Action wake)
    {
        this.store = store;
        this.wake = wake;
        most = new(limits.ValuesInAnswer, limits.BytesInAnswer);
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
            ForgetDeserted();
            while (joining.TryDequeue(out var subscriber))
                Admit(subscriber);
            for (var count = changes.Count; count > 0 && changes.TryDequeue(out var path); count--)
                MarkStale(path);
            turnBegan = Stopwatch.GetTimestamp();

            // Whoever has just come hears what has changed before he hears what is there.
            isInterrupted = false;
            TellChanges();
            TellNewcomers();
            TellBusyOnes();
            keepingMuch.ForEach(watch => watch.Last = null);
            keepingMuch.Clear();
        } while (isInterrupted || !joining.IsEmpty || newcomers.Count + busyNewcomers.Count + busyWatches.Count > 0);
    }

    /// <param name="address">where the listener is. All who are there share one turn</param>
    internal IDisposable Add(Topic topic, Action<News> hear, string address)
    {
        var subscriber = new Subscriber(topic, hear, address);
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
        if (!households.TryGetValue(subscriber.Address, out var household))
            households[subscriber.Address] = household = new();
        household.Members++;
        if (!byTopic.TryGetValue(subscriber.Topic, out var watch))
        {
            byTopic[subscriber.Topic] = watch = new(subscriber.Topic, watchesMade++, household);
            tree.Add(watch.Path, watch);
            stale.Add(watch);
        }
        else if (watch.Household != household)
            watch.Household = null;
        watch.Subscribers.Add(subscriber);
        newcomers.Enqueue(subscriber);
    }

    void Remove(Subscriber subscriber)
    {
        if (!byTopic.TryGetValue(subscriber.Topic, out var watch) || !watch.Subscribers.Remove(subscriber))
            return;
        if (--households[subscriber.Address].Members == 0)
            deserted.Enqueue(subscriber.Address);
        if (watch.Subscribers.Count > 0)
            return;
        byTopic.Remove(watch.Topic);
        tree.Remove(watch.Path, watch);
        stale.Remove(watch);
    }

    /// <summary>An address that has caused much work is remembered for some seconds more, so that nobody escapes by dialling again.</summary>
    void ForgetDeserted()
    {
        while (deserted.TryPeek(out var address) && households.GetValueOrDefault(address) is var household && !IsBusy(household))
        {
            deserted.Dequeue();
            if (household?.Members == 0)
                households.Remove(address);
        }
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

    /// <summary>
    /// Whether somebody listens to much is asked again before each watch: it may show only now, when all that he has just begun to listen to
    /// is read for the first time.
    /// </summary>
    void TellChanges()
    {
        foreach (var group in stale.OrderBy(watch => watch.Number).Chunk(ReadTogether))
        {
            var whole = Array.FindAll(group, watch => !watch.Topic.ForNew && watch.Topic.Query.IsWhole && !IsBusy(watch.Household));
            var read = whole.Zip(store.ReadEach(Array.ConvertAll(whole, watch => watch.Path), most)).ToDictionary();
            foreach (var watch in group)
            {
                if (MustLookUp())
                    return;
                if (!IsBusy(watch.Household))
                    TellChange(watch, read.GetValueOrDefault(watch));
                else if (!watch.IsWaiting)
                {
                    watch.IsWaiting = true;
                    busyWatches.Enqueue(watch);
                }
            }
        }
    }

    /// <summary>
    /// Whether a turn has become long while others have come. One who was alone may have begun to listen to much, and holds them up.
    /// </summary>
    bool MustLookUp() => isInterrupted |= !joining.IsEmpty && Stopwatch.GetElapsedTime(turnBegan) > LongTurn;

    /// <summary>Whoever causes much work, and more than others do. Where all are at one address, nobody is held up by it.</summary>
    bool IsBusy(Household? household) =>
        household != null && household.Work.Recent > MuchWork && household.Work.Recent > everybody.Recent / households.Count;

    void Charge(Household? household, long began)
    {
        var time = Stopwatch.GetElapsedTime(began);
        household?.Work.Add(time);
        everybody.Add(time);
    }

    /// <param name="read">what is there now, if that has been read already</param>
    void TellChange(Watch watch, Reading? read = null)
    {
        var began = Stopwatch.GetTimestamp();
        if (watch.Topic.ForNew)
            TellWrittenChildren(watch);
        else
            TellIfChanged(watch, read ?? store.Read(watch.Topic.Query, most));
        stale.Remove(watch);
        Charge(watch.Household, began);
    }

    void TellWrittenChildren(Watch watch)
    {
        if (watch.MayHaveMissed)
            TellIfChanged(watch, store.Read(watch.Topic.CatchingUp.Query, most));
        var keys = watch.WrittenChildren.ToList();
        var children = store.ReadEach(keys.ConvertAll(key => $"{watch.Path}/{key}"), most);
        var leaves = keys.Zip(children)
            .Where(child => !child.Second.IsCut)
            .Select(child => child.Second.Select(leaf => leaf with { Path = Paths.Join(child.First, leaf.Path) }));
        var news = new News([.. leaves.SelectMany(child => child)]);
        if (news.Leaves.Count > 0)
            TellAll(watch, news);
        watch.WrittenChildren.Clear();
        watch.MayHaveMissed = false;
    }

    /// <summary>News that is too large for an answer is not sent, because the listener would mistake a part of it for the whole.</summary>
    void TellIfChanged(Watch watch, Reading read)
    {
        if (read.IsCut)
            return;
        var news = new News(read);
        var digest = SHA256.HashData(news.Bytes);
        if (digest.AsSpan().SequenceEqual(watch.DigestOfLast))
            return;
        TellAll(watch, news);
        watch.DigestOfLast = digest;
        watch.Last = news;
        if (news.Bytes.Length > BytesKept)
            keepingMuch.Add(watch);
    }

    static void TellAll(Watch watch, News news)
    {
        foreach (var subscriber in watch.Subscribers.Where(subscriber => subscriber.IsWelcomed))
            TellOne(subscriber, news);
    }

    void TellNewcomers()
    {
        Dictionary<Topic, News?> read = [];
        for (var served = 0; served < NewcomersAtOnce && !MustLookUp() && newcomers.TryPeek(out var subscriber); served++)
        {
            if (!subscriber.HasLeft && IsBusy(households[subscriber.Address]))
                busyNewcomers.Enqueue(subscriber);
            else
                Welcome(subscriber, read);
            newcomers.Dequeue();
        }
    }

    /// <param name="read">what has just been read for others who came with him</param>
    void Welcome(Subscriber subscriber, Dictionary<Topic, News?> read)
    {
        if (!subscriber.HasLeft)
        {
            var began = Stopwatch.GetTimestamp();
            var topic = subscriber.Topic;
            var watch = byTopic[topic];
            if (!topic.ForNew && stale.Contains(watch))
                TellChange(watch);
            if (((topic.ForNew ? null : watch.Last) ?? read.GetValueOrDefault(topic)) is not { } news)
            {
                var leaves = store.Read(topic.Query, most);
                read[topic] = news = leaves.IsCut ? null : new News(leaves);
            }
            if (news != null)
                TellOne(subscriber, news);
            Charge(households[subscriber.Address], began);
        }
        subscriber.IsWelcomed = true;
    }

    void TellBusyOnes()
    {
        var began = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(began) < TurnOfBusyOnes && busyWatches.TryPeek(out var watch))
        {
            if (stale.Contains(watch))
                TellChange(watch);
            busyWatches.Dequeue().IsWaiting = false;
        }
        while (Stopwatch.GetElapsedTime(began) < TurnOfBusyOnes && busyNewcomers.TryPeek(out var subscriber))
        {
            Welcome(subscriber, []);
            busyNewcomers.Dequeue();
        }
    }

    static void TellOne(Subscriber subscriber, News news)
    {
        if (!subscriber.HasLeft)
            subscriber.Hear(news);
    }

    sealed class Subscriber(Topic topic, Action<News> hear, string address)
    {
        public volatile bool HasLeft;

        public Topic Topic => topic;
        public Action<News> Hear => hear;
        public string Address => address;

        /// <summary>Whether he has been told what was there when he came.</summary>
        public bool IsWelcomed { get; set; }
    }

    /// <summary>All listeners at one address.</summary>
    sealed class Household
    {
        public int Members { get; set; }
        public RecentWork Work { get; } = new();
    }

    /// <summary>How long the thread has worked for somebody lately. Old work counts half after each half-life.</summary>
    sealed class RecentWork
    {
        static readonly TimeSpan HalfLife = TimeSpan.FromSeconds(2);

        long countedAt = Stopwatch.GetTimestamp();
        TimeSpan counted;

        public TimeSpan Recent =>
            counted == TimeSpan.Zero ? counted : counted * Math.Pow(0.5, Stopwatch.GetElapsedTime(countedAt) / HalfLife);

        public void Add(TimeSpan time)
        {
            counted = Recent + time;
            countedAt = Stopwatch.GetTimestamp();
        }
    }

    /// <summary>One topic and all who listen to it.</summary>
    sealed class Watch(Topic topic, long number, Household household)
    {
        public Topic Topic => topic;
        public string Path => topic.Query.Path;

        /// <summary>Of topics that change at once, the one that was listened to first is told first.</summary>
        public long Number => number;
        public HashSet<Subscriber> Subscribers { get; } = [];

        /// <summary>Where all who listen to this are. It is null once others have joined them: what many hear is never put off.</summary>
        public Household? Household { get; set; } = household;

        /// <summary>Whether it stands in the queue of those who listen to much.</summary>
        public bool IsWaiting { get; set; }
        public byte[] DigestOfLast { get; set; } = [];
        public News? Last { get; set; }

        // For a topic of new children: which were written, and whether others may have been.
        public HashSet<string> WrittenChildren { get; } = [];
        public bool MayHaveMissed { get; set; }
    }
}
