using System.Collections.Concurrent;
using System.Data.Common;
using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using Npgsql;

namespace Ferrowick.Server;

/// <summary>
/// How the programs on one PostgreSQL tell each other what they have written. Only paths travel, by LISTEN and NOTIFY. They are gathered
/// and sent outside the writers' transactions, because a commit that notifies takes a lock on the whole database.
/// A notice is its sender's name and then a path on each line.
/// </summary>
sealed class ChangeNotices : IDisposable
{
    const string Channel = "ferrowick";
    const int MostBytesInNotice = 7900;

    /// <summary>When more paths than this have changed, as when a board is renumbered, their parents are sent instead.</summary>
    const int MostPathsAtOnce = 2000;

    static readonly TimeSpan Gathering = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan PauseAfterFailure = TimeSpan.FromSeconds(1);

    // Every program sends at least an empty notice at this pace.
    // One that falls silent may have died between a write and its notice, so the others then treat everything as changed.
    static readonly TimeSpan Heartbeat = TimeSpan.FromSeconds(1);
    static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(4);

    readonly string name = Guid.NewGuid().ToString("N");
    readonly NpgsqlDataSource source;
    readonly Action<IReadOnlyList<string>> changed;
    readonly ConcurrentQueue<IReadOnlyList<string>> written = [];
    readonly Dictionary<string, long> lastHeard = [];
    readonly CancellationTokenSource closed = new();
    readonly Task sending;
    readonly Task listening;

    /// <param name="changed">hears the paths that others have written, or <see cref="Paths.Everything"/> if notices may be lost</param>
    public ChangeNotices(string connectionString, Action<IReadOnlyList<string>> changed)
    {
        this.changed = changed;
        source = NpgsqlDataSource.Create(connectionString);
        sending = Task.Run(KeepSending);
        listening = Task.Run(KeepListening);
    }

    public void Send(IReadOnlyList<string> paths) => written.Enqueue(paths);

    /// <summary>What has been gathered is still sent.</summary>
    public void Dispose()
    {
        closed.Cancel();
        Task.WaitAll(sending, listening);
        source.Dispose();
    }

    async Task KeepSending()
    {
        HashSet<string> unsent = [];
        var lastSent = 0L;
        for (var isLast = false; !isLast; await Pause(Gathering))
        {
            isLast = closed.IsCancellationRequested;
            while (written.TryDequeue(out var paths))
                unsent.UnionWith(paths);
            if (unsent.Count == 0 && (isLast || Stopwatch.GetElapsedTime(lastSent) < Heartbeat))
                continue;
            try
            {
                await using var command = source.CreateCommand($"SELECT pg_notify('{Channel}', notice) FROM unnest($1) AS notice");
                command.Parameters.Add(new() { Value = NoticesOf(Paths.Coarsen(unsent, MostPathsAtOnce)).ToArray() });
                await command.ExecuteNonQueryAsync();
                unsent.Clear();
                lastSent = Stopwatch.GetTimestamp();
            }
            catch (Exception error) when (IsLostLine(error))
            {
                await Pause(PauseAfterFailure);
            }
        }
    }

    IEnumerable<string> NoticesOf(IEnumerable<string> paths)
    {
        var notice = new StringBuilder(name);
        var bytes = name.Length;
        foreach (var path in paths)
        {
            // An operator's path has no limit to its length.
            var line = "\n" + (Encoding.UTF8.GetByteCount(path) < MostBytesInNotice / 2 ? path : Paths.Everything);
            if (bytes + Encoding.UTF8.GetByteCount(line) > MostBytesInNotice)
            {
                yield return notice.ToString();
                notice.Length = bytes = name.Length;
            }
            notice.Append(line);
            bytes += Encoding.UTF8.GetByteCount(line);
        }
        yield return notice.ToString();
    }

    async Task KeepListening()
    {
        while (!closed.IsCancellationRequested)
        {
            try
            {
                await ListenOnOneLine();
            }
            catch (Exception error) when (IsLostLine(error) || closed.IsCancellationRequested)
            {
                await Pause(PauseAfterFailure);
            }
        }
    }

    async Task ListenOnOneLine()
    {
        await using var connection = await source.OpenConnectionAsync(closed.Token);
        connection.Notification += (_, notice) => Hear(notice.Payload.Split('\n'));
        await using (var listen = new NpgsqlCommand($"LISTEN {Channel}", connection))
            await listen.ExecuteNonQueryAsync(closed.Token);
        changed([Paths.Everything]);

        // Our own heartbeat comes back to us, so silence means that the line is dead.
        while (await connection.WaitAsync(LongestSilence, closed.Token))
        {
            foreach (var (silent, _) in lastHeard.Where(sender => Stopwatch.GetElapsedTime(sender.Value) > LongestSilence).ToList())
            {
                lastHeard.Remove(silent);
                changed([Paths.Everything]);
            }
        }
    }

    void Hear(string[] lines)
    {
        if (lines[0] == name)
            return;
        lastHeard[lines[0]] = Stopwatch.GetTimestamp();
        if (lines.Length > 1)
            changed(lines[1..]);
    }

    /// <summary>These errors are not logged here, because the players' calls run into the same ones and log them.</summary>
    static bool IsLostLine(Exception error) => error is DbException or IOException or SocketException or TimeoutException;

    async Task Pause(TimeSpan time) => await Task.Delay(time, closed.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
}
