using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>
/// Where players' calls are done. The store makes its callers wait, so a fixed number of threads does that waiting:
/// the lines stay quick, and the database sees a bounded number of connections however many players there are.
/// </summary>
sealed class Desk : IDisposable
{
    readonly ServerSettings settings;
    readonly Store store;
    readonly Records records;
    readonly Herald herald;
    readonly TroubleLog troubles;
    readonly BlockingCollection<Action> waiting = [];
    readonly Thread[] workers;

    public Desk(ServerSettings settings, Store store, Records records, Herald herald, ILogger<Desk> log)
    {
        this.settings = settings;
        this.store = store;
        this.records = records;
        this.herald = herald;
        troubles = new(log);
        workers = [.. Enumerable.Range(0, settings.Workers).Select(_ => new Thread(Work) { IsBackground = true, Name = "Desk" })];
        foreach (var worker in workers)
            worker.Start();
    }

    /// <summary>For a request that has been admitted.</summary>
    public Session Open(HttpContext context) =>
        new(store, herald.Watches, () => records.Now, settings.Limits, Admission.PlayerOf(context), Admission.AddressOf(context));

    public Task<Answer> Do(Session session, Call call) => Queue(() => session.Do(call));

    /// <summary>A server is healthy if its store answers.</summary>
    public async Task<IResult> Health()
    {
        var answer = await Queue(() => new(Outcome.Done, store.Read(new($"{Databases.Operators}/Health"))));
        return answer.IsDone
            ? Results.Text("ok")
            : Results.Text("The store does not answer.", statusCode: StatusCodes.Status503ServiceUnavailable);
    }

    /// <summary>What is waiting is still done.</summary>
    public void Dispose()
    {
        waiting.CompleteAdding();
        foreach (var worker in workers)
            worker.Join();
    }

    Task<Answer> Queue(Func<Answer> work)
    {
        var answer = new TaskCompletionSource<Answer>(TaskCreationOptions.RunContinuationsAsynchronously);
        waiting.Add(() =>
        {
            try
            {
                answer.SetResult(work());
            }
            catch (Exception error)
            {
                troubles.Note("A call", error);
                answer.SetResult(Answer.None);
            }
        });
        return answer.Task;
    }

    void Work()
    {
        foreach (var work in waiting.GetConsumingEnumerable())
            work();
    }
}
