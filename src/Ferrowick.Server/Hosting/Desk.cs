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

    const int MillisecondsBetweenChecks = 1000;

    readonly ServerSettings settings;
    readonly Store store;
    readonly Records records;
    readonly Herald herald;
    readonly Tallies tallies;
    readonly TroubleLog troubles;
    readonly BlockingCollection<Job> waiting = [];
    readonly Thread[] workers;
    long checkedAt = -MillisecondsBetweenChecks;
    Task<bool> lastCheck = Task.FromResult(true);

    sealed record Job(Session Session, Call Call)
    {
        public TaskCompletionSource<Answer> Answer { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    public Desk(ServerSettings settings, Store store, Records records, Herald herald, Tallies tallies, ILogger<Desk> log)
    {
        this.settings = settings;
        this.store = store;
        this.records = records;
        this.herald = herald;
        this.tallies = tallies;
        troubles = new(log);
        workers = [.. Enumerable.Range(0, settings.Workers).Select(_ => new Thread(Work) { IsBackground = true, Name = "Desk" })];
        foreach (var worker in workers)
            worker.Start();
    }

    /// <summary>For a request that has been admitted.</summary>
    public Session Open(HttpContext context) =>
        new(store, herald.Watches, () => records.Now, settings.Limits, tallies, Admission.PlayerOf(context), Admission.AddressOf(context));

    /// <summary>A session must have its answer before it makes its next call.</summary>
    public Task<Answer> Do(Session session, Call call)
    {
        var job = new Job(session, call);
        waiting.Add(job);
        return job.Answer.Task;
    }

    /// <summary>
    /// A server is healthy if its store takes what is written: on a full disk it would still answer. However many ask, it is tried once a
    /// second.
    /// </summary>
    public async Task<IResult> Health()
    {
        var now = Environment.TickCount64;
        if (now - Volatile.Read(ref checkedAt) >= MillisecondsBetweenChecks)
        {
            Volatile.Write(ref checkedAt, now);
            lastCheck = Task.Run(TakesRecords);
        }
        return await lastCheck
            ? Results.Text("ok")
            : Results.Text("The store takes no records.", statusCode: StatusCodes.Status503ServiceUnavailable);
    }

    /// <summary>Finishes the calls that are waiting, and ends the workers.</summary>
    public void Dispose()
    {
        waiting.CompleteAdding();
        foreach (var worker in workers)
            worker.Join();
    }

    bool TakesRecords()
    {
        try
        {
            records.In(Databases.Operators).Set("Health", Moment.Milliseconds(records.Now));
            return true;
        }
        catch (Exception error)
        {
            troubles.Note("Writing to the store", error);
            return false;
        }
    }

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
