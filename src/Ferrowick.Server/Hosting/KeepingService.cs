using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>Every second it looks what an operator's command has written, and lets the keepers make a round.</summary>
sealed class KeepingService(Action<Records> keep, Store store, Records records, Visitors visitors, ILogger<KeepingService> log)
    : BackgroundService
{
    static readonly TimeSpan BetweenRounds = TimeSpan.FromSeconds(1);

    readonly TroubleLog troubles = new(log);

    protected override Task ExecuteAsync(CancellationToken stopping) =>
        Task.Factory.StartNew(() => Keep(stopping), stopping, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    void Keep(CancellationToken stopping)
    {
        do
        {
            try
            {
                store.LookForChanges();
                visitors.Refresh(records);
                keep(records);
            }
            catch (Exception error)
            {
                troubles.Note("A round of the keepers", error);
            }
        } while (!stopping.WaitHandle.WaitOne(BetweenRounds));
    }
}
