using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>
/// The one thread that sends news to this server's listeners. Changes made during one of its turns are sent together in the next.
/// </summary>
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
    /// Only the herald's own thread calls this. News for thousands, such as new places, is paced, or every answer would queue behind it.
    /// The sending is not awaited: a slow player must not hold up the others, and SignalR drops a line whose buffer stays full.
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
