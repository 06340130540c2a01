using System.Collections.Concurrent;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>
/// Who is on this server. It closes the lines of players and addresses that an operator has shut out, and tells him in the log who is
/// refused often.
/// </summary>
sealed class Visitors(ILogger<Visitors> log)
{
    /// <summary>Honest games are refused now and then, for example while a chat rests.</summary>
    const int ManyRefusals = 500;

    static readonly TimeSpan BetweenReports = TimeSpan.FromMinutes(1);

    readonly ConcurrentDictionary<HubCallerContext, Visitor> present = [];
    readonly ConcurrentDictionary<Visitor, int> refusals = [];
    HashSet<string> shutOut = [];
    long reportedAt = Environment.TickCount64;

    /// <param name="Address">as <see cref="Admission.AddressOf(System.Net.IPAddress)"/> writes it</param>
    public readonly record struct Visitor(string Player, string Address);

    public bool MayEnter(Visitor visitor)
    {
        var now = Volatile.Read(ref shutOut);
        return !now.Contains(visitor.Player) && !now.Contains(visitor.Address);
    }

    public void Enter(HubCallerContext line, Visitor visitor) => present[line] = visitor;

    public void Leave(HubCallerContext line) => present.TryRemove(line, out _);

    public void CountRefusal(HubCallerContext line)
    {
        if (present.TryGetValue(line, out var visitor))
            refusals.AddOrUpdate(visitor, 1, (_, count) => count + 1);
    }

    /// <summary>Looks whom the operators have shut out. Call it about every second.</summary>
    public void Refresh(Records records)
    {
        Volatile.Write(ref shutOut, ShutOut.Read(records));
        foreach (var (line, visitor) in present)
            if (!MayEnter(visitor))
                line.Abort();
        if (Environment.TickCount64 - reportedAt >= BetweenReports.TotalMilliseconds)
            Report();
    }

    void Report()
    {
        reportedAt = Environment.TickCount64;
        foreach (var (visitor, count) in refusals.ToArray())
        {
            refusals.TryRemove(visitor, out _);
            if (count >= ManyRefusals)
                log.LogWarning("{Player} at {Address} was refused {Count} times in a minute.", visitor.Player, visitor.Address, count);
        }
    }
}
