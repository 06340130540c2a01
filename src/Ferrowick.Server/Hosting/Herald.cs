using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>The one thread that tells this server's listeners. What is written while it reads is told together in its next turn.</summary>
sealed class Herald : BackgroundService
{
    static readonly TimeSpan PauseAfterFailure = TimeSpan.FromSeconds(1);

    /// <summary>A short rest lets changes gather, so that a busy server reads them in few statements.</summary>
    static readonly TimeSpan PauseBetweenTurns = TimeSpan.FromMilliseconds(10);

    readonly ManualResetEventSlim hasNews = new();
    readonly TroubleLog troubles;

    public Herald(Store store, ServerSettings settings, ILogger<Herald> log)
    {
        Watches = new(store, settings.Limits, hasNews.Set);
        troubles = new(log);
    }

    public Watches Watches { get; }

    protected override Task ExecuteAsync(CancellationToken stopping) =>
        Task.Factory.StartNew(() => Tell(stopping), stopping, TaskCreationOptions.LongRunning, TaskScheduler.Default);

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
            stopping.ThrowIfCancellationRequested();
        }
    }
}
