namespace Ferrowick.Cloud;

/// <summary>
/// The line to the cloud. Whatever is asked is answered later on the caller's own thread: once, and never inside the call.
/// By default the cloud lives in the program itself and keeps one file.
/// </summary>
/// <param name="file">none: it forgets all when the program ends</param>
/// <param name="post">does work on the caller's thread</param>
/// <param name="now">the cloud's clock, in universal time</param>
public sealed class CloudService(string? file, Action<Action> post, Func<DateTime> now)
{
    readonly Lock gate = new();
    readonly List<Listener> listeners = []; // like the store, only for the work in the queue
    Task queue = Task.CompletedTask;
    Store? store;

    /// <summary>Who hears nothing for so long is told that there is no answer.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>Hears on the caller's thread why there was no answer.</summary>
    public Action<Exception>? Trouble { get; set; }

    /// <summary>Whether something that was asked is still under way.</summary>
    public bool Busy
    {
        get
        {
            lock (gate)
                return !queue.IsCompleted;
        }
    }

    internal DateTime Now => now();

    /// <summary>Databases know nothing of each other. One that is new is empty.</summary>
    public Database Open(string name) => new(this, name);

    /// <summary>Looks whether other programs at the same file have news for the listeners. Call it about every second.</summary>
    public void Refresh()
    {
        if (!Busy)
            Ask(
                open =>
                {
                    if (open.ChangedElsewhere)
                        Tell(open, null, _ => true);
                    return true;
                },
                false,
                _ => { }
            );
    }

    /// <summary>Waits for what is under way, though not for ever, and lets go of the file.</summary>
    public void Close()
    {
        Task last;
        lock (gate)
            last = queue = queue.ContinueWith(
                _ =>
                {
                    store?.Dispose();
                    store = null;
                },
                TaskScheduler.Default
            );
        last.Wait(TimeSpan.FromSeconds(2));
    }

    internal void Ask<T>(Func<Store, T> work, T unanswered, Action<T> answer)
    {
        var answered = 0;
        Timer? timer = null;
        timer = new(_ => Answer(unanswered), null, Patience, Timeout.InfiniteTimeSpan);
        lock (gate)
            queue = queue.ContinueWith(_ => Work(), TaskScheduler.Default);

        void Work()
        {
            if (Volatile.Read(ref answered) == 1)
                return; // it was given up: nobody expects that it still happens
            try
            {
                Answer(work(store ??= Store.Open(file)));
            }
            catch (Exception error) // of a disk, of a file, of a change: the caller goes on without an answer
            {
                Complain(error);
                Answer(unanswered);
            }
        }

        void Answer(T value)
        {
            if (Interlocked.Exchange(ref answered, 1) == 1)
                return;
            timer?.Dispose();
            post(() => answer(value));
        }
    }

    internal void Listen(Listener listener) =>
        Ask(
            open =>
            {
                listeners.Add(listener);
                Tell(open, null, other => other == listener);
                return true;
            },
            false,
            _ => { }
        );

    /// <summary>Shows the listeners of a place what was written there, above or below.</summary>
    internal void Tell(Store open, string place, string path) =>
        Tell(open, path, listener => listener.Place == place && (Holds(path, listener.Path) || Holds(listener.Path, path)));

    void Tell(Store open, string? written, Func<Listener, bool> concerned)
    {
        listeners.RemoveAll(listener => listener.Stopped);
        foreach (var listener in listeners.Where(concerned))
            try
            {
                if (listener.Look(open, written) is { } news)
                    post(() =>
                    {
                        if (!listener.Stopped)
                            news();
                    });
            }
            catch (Exception error)
            {
                Complain(error);
            } // what was written is written; he sees it the next time
    }

    void Complain(Exception error) => post(() => Trouble?.Invoke(error));

    static bool Holds(string path, string other) =>
        other.StartsWith(path, StringComparison.Ordinal) && (other.Length == path.Length || other[path.Length] == '/');
}

/// <summary>Somebody who wants to know what happens at a place.</summary>
public sealed class Listener
{
    internal Listener(string place, string path, Func<Store, string?, Action?> look) => (Place, Path, Look) = (place, path, look);

    internal string Place { get; }
    internal string Path { get; }

    /// <summary>What is new since the last look, as something to do on the caller's thread. Given is the path that was written, or none when it may be any.</summary>
    internal Func<Store, string?, Action?> Look { get; }

    internal volatile bool Stopped;

    /// <summary>He hears no more, not even what is already on its way.</summary>
    public void Stop() => Stopped = true;
}
