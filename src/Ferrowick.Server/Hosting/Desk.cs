using System.Collections.Concurrent;
using System.Data.Common;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>
/// Does the players' calls. The store blocks its callers, so a fixed number of worker threads calls it: the lines stay quick, and the
/// database sees a bounded number of connections however many players there are. Calls that have piled up are done in
/// <see cref="Batches"/>, so a server that has fallen behind pays less for each and catches up.
/// </summary>
sealed class Desk : IDisposable
{
    /// <summary>PostgreSQL locks up to so many paths one by one. With more, the batches would wait for each other.</summary>
    const int MostInBatch = PathLocks.MostPathsAtOnce;

    /// <summary>A cheap read of a path that is public and always empty.</summary>
    static readonly Call HealthCheck = new(Step.Get) { Query = new($"{Databases.Default}/000-WorldEvents/Health") };

    readonly ServerSettings settings;
    readonly Store store;
    readonly Records records;
    readonly Herald herald;
    readonly TroubleLog troubles;
    readonly BlockingCollection<Job> waiting = [];
    readonly Thread[] workers;

    sealed record Job(Session Session, Call Call)
    {
        public TaskCompletionSource<Answer> Answer { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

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
    public Session Open(HttpContext context) => Open(Admission.PlayerOf(context), Admission.AddressOf(context));

    /// <summary>A session must have its answer before it makes its next call.</summary>
    public Task<Answer> Do(Session session, Call call)
    {
        var job = new Job(session, call);
        waiting.Add(job);
        return job.Answer.Task;
    }

    /// <summary>A server is healthy if its store answers.</summary>
    public async Task<IResult> Health()
    {
        using var session = Open(player: "nobody", address: "nowhere");
        var answer = await Do(session, HealthCheck);
        return answer.IsDone
            ? Results.Text("ok")
            : Results.Text("The store does not answer.", statusCode: StatusCodes.Status503ServiceUnavailable);
    }

    /// <summary>Finishes the calls that are waiting, and ends the workers.</summary>
    public void Dispose()
    {
        waiting.CompleteAdding();
        foreach (var worker in workers)
            worker.Join();
    }

    Session Open(string player, string address) => new(store, herald.Watches, () => records.Now, settings.Limits, player, address);

    void Work()
    {
        foreach (var first in waiting.GetConsumingEnumerable())
        {
            List<Job> jobs = [first];
            while (jobs.Count < MostInBatch && Batches.Takes(jobs[^1].Call) && waiting.TryTake(out var next))
                jobs.Add(next);

            // Reads come first, because they need not wait for the disk.
            var plain = jobs.FindAll(job => Batches.Takes(job.Call));
            Finish(plain.FindAll(job => job.Call.Step == Step.Get));
            Finish(plain.FindAll(job => job.Call.Step == Step.Write));
            Finish(jobs[plain.Count..]);
        }
    }

    /// <summary>Answers every one of the jobs, whatever goes wrong.</summary>
    void Finish(List<Job> jobs)
    {
        if (jobs.Count == 0)
            return;
        try
        {
            var answers = jobs is [var only]
                ? [only.Session.Do(only.Call)]
                : Batches.Do(store, settings.Limits, jobs.ConvertAll(job => (job.Session, job.Call)));
            foreach (var (job, answer) in jobs.Zip(answers))
                job.Answer.SetResult(answer);
        }
        catch (Exception error) when (jobs.Count > 1 && error is not DbException { IsTransient: true })
        {
            // One player's call may be to blame, and the others must not fail with it.
            jobs.ForEach(job => Finish([job]));
        }
        catch (Exception error)
        {
            troubles.Note("A call", error);
            jobs.ForEach(job => job.Answer.SetResult(Answer.None));
        }
    }
}
