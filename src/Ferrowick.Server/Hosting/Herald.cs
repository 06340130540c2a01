using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>The one thread that tells this server's listeners. What is written while it reads is told together in its next turn.</summary>
sealed class Herald : BackgroundService
{
    const int NewsBetweenPauses = 100;

    static readonly TimeSpan PauseAfterFailure = TimeSpan.FromSeconds(1);

    /// <summary>A short rest lets changes gather, so that a busy server reads them in few statements.</summary>
    static readonly TimeSpan PauseBetweenTurns = TimeSpan.FromMilliseconds(10);

    readonly ManualResetEventSlim hasNews = new();
    readonly TroubleLog troubles;
    readonly TimeSpan pauseInTurn;
    int sentInTurn;

    public Herald(Store store, ServerSettings settings, ILogger<Herald> log)
    {
        Watches = new(store, settings.Limits, hasNews.Set);
        troubles = new(log);
        pauseInTurn = TimeSpan.FromSeconds(NewsBetweenPauses) / settings.NewsPerSecond;
    }

    public Watches Watches { get; }

    /// <summary>
    /// For the herald's own thread. News for thousands, such as new places, is spread out, or every answer would queue behind it.
    /// Nobody waits for it to arrive: a slow player must not hold up the others, and SignalR drops a line that stays full.
    /// </summary>
    public void Send(IClientProxy player, int listener, News news)
    {
        _ = player.SendAsync(Protocol.News, listener, news.Bytes);
        if (++sentInTurn % NewsBetweenPauses == 0)
            Thread.Sleep(pauseInTurn);
    }

    protected override Task ExecuteAsync(CancellationToken stopping) =>
        Task.Factory.StartNew(() => Tell(stopping), stopping, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    void Tell(CancellationToken stopping)
    {
        while (true)
        {
            hasNews.Wait(stopping);
            hasNews.Reset();
            sentInTurn = 0;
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
            stopping.ThrowIfCancellationRequested();
        }
    }
}
