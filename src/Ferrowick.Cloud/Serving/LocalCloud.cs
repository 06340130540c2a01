namespace Ferrowick.Cloud;

/// <summary>
/// The cloud inside the program.
/// It keeps one SQLite file, which other windows may share, and does all its work in order, off the game's thread.
/// </summary>
public sealed class LocalCloud : ICloud, IDisposable
{
    const string Address = "local";
    static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(2);

    /// <summary>All who play here share one machine, so nobody has to wait before he may begin.</summary>
    static readonly CallLimits Limits = new() { NewPlayersPerHour = int.MaxValue };

    readonly SqliteStore store;
    readonly Tallies tallies = new(Limits);
    readonly Watches watches;
    readonly Func<DateTime> now;
    readonly Action<Records>? keep;

    readonly Lock gate = new();
    readonly List<Line> lines = [];
    Task queue = Task.CompletedTask;
    int tellingIsQueued;
    int refreshIsQueued;

    /// <param name="file">null keeps the records in memory, until the last line is closed</param>
    /// <param name="now">its clock, in universal time</param>
    /// <param name="keep">one round of the keepers, which is made whenever a line is refreshed</param>
    public LocalCloud(string? file, Func<DateTime> now, Action<Records>? keep = null)
    {
        this.now = now;
        this.keep = keep;
        store = new(file) { BeginsWith = $"{Databases.Default}/{SeasonKeeper.CurrentSeason}", Begun = TellOfBeginning };
        watches = new(store, Limits, QueueTelling);
        Records = new(store, now);
    }

    /// <summary>Direct access to all its records, without any check of rights.</summary>
    public Records Records { get; }

    public bool Busy
    {
        get
        {
            lock (gate)
                return !queue.IsCompleted;
        }
    }

    /// <summary>Is called when a new file has been begun.</summary>
    public event Action? Begun;

    void TellOfBeginning(bool damagedIsKept)
    {
        Begun?.Invoke();
        lock (gate)
            lines.ForEach(line => line.Trouble(new RecordsBegunException(Records, damagedIsKept)));
    }

    public ILine Connect(Task<Identity> player, Action<Exception> trouble)
    {
        var line = new Line(this, player, trouble);
        lock (gate)
            lines.Add(line);
        return line;
    }

    /// <summary>Looks what other programs have written to the file, and lets the keepers make a round.</summary>
    public void Refresh()
    {
        if (Interlocked.Exchange(ref refreshIsQueued, 1) == 1)
            return;
        Queue(() =>
        {
            Volatile.Write(ref refreshIsQueued, 0);
            store.LookForChanges();
            keep?.Invoke(Records);
            watches.Tell();
        });
    }

    /// <summary>Waits a limited time for the work that is under way, and closes the file.</summary>
    public void Dispose() => Queue(store.Dispose).Wait(LongestClosing);

    void QueueTelling()
    {
        if (Interlocked.Exchange(ref tellingIsQueued, 1) == 1)
            return;
        Queue(() =>
        {
            Volatile.Write(ref tellingIsQueued, 0);
            watches.Tell();
        });
    }

    Task Queue(Action work)
    {
        lock (gate)
            return queue = queue.ContinueWith(_ => Try(work), TaskScheduler.Default);
    }

    /// <summary>An error of the disk or of a keeper ends only this piece of work, and is reported to every line.</summary>
    void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            lock (gate)
                lines.ForEach(line => line.Trouble(error));
        }
    }

    sealed class Line(LocalCloud cloud, Task<Identity> player, Action<Exception> trouble) : ILine
    {
        int listenersMade;
        bool isClosed;

        public Action<Exception> Trouble => trouble;
        public bool IsUp => true;
        public bool Busy => cloud.Busy;
        public DateTime Now => cloud.now();

        /// <summary>Only the cloud's queue uses it, so the game's thread never waits for the player's key to be read.</summary>
        Session Session => field ??= new(cloud.store, cloud.watches, cloud.now, Limits, cloud.tallies, player.Result.Id, Address);

        public void Ask(Call call, CancellationToken givenUp, Action<Answer> answer)
        {
            if (isClosed)
            {
                answer(Answer.None);
                return;
            }
            cloud.Queue(() =>
            {
                var reply = Answer.None;
                if (!givenUp.IsCancellationRequested)
                    cloud.Try(() => reply = Session.Do(call));

                // A writer's own listeners have heard of a write by the time it is answered.
                cloud.Try(cloud.watches.Tell);
                answer(reply);
            });
        }

        public IDisposable Listen(Topic topic, Action<News> hear)
        {
            var number = ++listenersMade;
            cloud.Queue(() =>
            {
                if (!Session.Listen(number, topic, hear))
                    trouble(new RefusedException($"Listen {topic.Query.Path}"));
                cloud.watches.Tell();
            });
            return new Ending(() => cloud.Queue(() => Session.Stop(number)));
        }

        public void Refresh()
        {
            if (!isClosed)
                cloud.Refresh();
        }

        public void Dispose()
        {
            isClosed = true;
            var closing = cloud.Queue(() =>
            {
                Session.Dispose();
                bool wasLast;
                lock (cloud.gate)
                    wasLast = cloud.lines.Remove(this) && cloud.lines.Count == 0;
                if (wasLast)
                    cloud.store.Dispose();
            });
            closing.Wait(LongestClosing);
        }
    }
}

/// <summary>
/// The cloud inside the program has begun a new file. That is as it should be at a first start. At any other, its records are lost.
/// </summary>
/// <param name="records">the new records, for whoever knows what stood in the old ones</param>
/// <param name="damagedIsKept">whether there was a file that could not be read, which has been set aside</param>
public sealed class RecordsBegunException(Records records, bool damagedIsKept) : Exception("The own cloud has begun a new file.")
{
    public Records Records => records;
    public bool DamagedIsKept => damagedIsKept;
}
