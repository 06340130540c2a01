using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>
/// Finds out the news for this server's listeners on one thread, and sends it on another. Changes made during one of the first thread's
/// turns are told together in the next.
/// </summary>
sealed class Herald : BackgroundService
{
    const int NewsBetweenPauses = 100;

    /// <summary>A game rarely hears of more at once.</summary>
    const int MostForOneLine = 16;

    static readonly TimeSpan PauseAfterFailure = TimeSpan.FromSeconds(1);

    /// <summary>A short rest lets changes gather, so that a busy server reads them in few statements.</summary>
    static readonly TimeSpan PauseBetweenTurns = TimeSpan.FromMilliseconds(10);

    readonly ManualResetEventSlim hasNews = new();
    readonly TroubleLog troubles;
    readonly TimeSpan pauseInSending;
    readonly int newsPerSecond;
    readonly BlockingCollection<Outbox> turns = [];

    public Herald(Store store, ServerSettings settings, ILogger<Herald> log)
    {
        Watches = new(store, settings.Limits, hasNews.Set);
        troubles = new(log);
        newsPerSecond = settings.NewsPerSecond;
        pauseInSending = TimeSpan.FromSeconds(NewsBetweenPauses) / newsPerSecond;
    }

    public Watches Watches { get; }

    /// <summary>The lines take turns, one piece of news at a time, so that nobody waits for all that another has asked for.</summary>
    public void Send(Outbox line, int listener, News news)
    {
        if (line.Add(listener, news))
            turns.Add(line);
    }

    protected override Task ExecuteAsync(CancellationToken stopping) => Task.WhenAll(Begin(Tell, stopping), Begin(Deliver, stopping));

    static Task Begin(Action<CancellationToken> work, CancellationToken stopping) =>
        Task.Factory.StartNew(() => work(stopping), stopping, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    /// <summary>News for thousands, such as new places, is paced, or every answer would queue behind it.</summary>
    void Deliver(CancellationToken stopping)
    {
        var sentInRow = 0;
        foreach (var line in turns.GetConsumingEnumerable(stopping))
        {
            _ = SendNext(line);
            sentInRow = turns.Count == 0 ? 0 : sentInRow + 1;
            if (sentInRow > 0 && sentInRow % NewsBetweenPauses == 0)
                Thread.Sleep(pauseInSending);
        }
    }

    /// <summary>The sending is not awaited: a slow player must not hold up the others.</summary>
    async Task SendNext(Outbox line)
    {
        if (await line.SendNext())
            turns.Add(line);
    }

    void Tell(CancellationToken stopping)
    {
        while (true)
        {
            hasNews.Wait(stopping);
            hasNews.Reset();
            var pause = PauseBetweenTurns;
            try
            {
                Watches.Tell();
            }
            catch (Exception error)
            {
                troubles.Note("Telling the listeners", error);
                hasNews.Set();
                pause = PauseAfterFailure;
            }
            stopping.WaitHandle.WaitOne(pause);
            LetGoOut(stopping);
            stopping.ThrowIfCancellationRequested();
        }
    }

    /// <summary>
    /// What thousands hear takes a while to go out. Changes gather meanwhile and are told together, or the news would be ever later.
    /// The fewer lines are left, the shorter is the wait, so nobody waits for a few who listen to very much.
    /// </summary>
    void LetGoOut(CancellationToken stopping)
    {
        var began = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(began) < TimeFor(turns.Count))
            if (stopping.WaitHandle.WaitOne(PauseBetweenTurns))
                return;
    }

    /// <summary>The longest time that the news for so many lines takes, if none listens to very much.</summary>
    TimeSpan TimeFor(int lines) => TimeSpan.FromSeconds((double)lines * MostForOneLine / newsPerSecond);
}
