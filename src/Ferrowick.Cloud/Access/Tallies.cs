using System.Collections.Concurrent;

namespace Ferrowick.Cloud;

/// <summary>
/// What each player and each address has used up of the limits that hold for all their lines together. A restart forgets it, and several
/// servers each keep their own.
/// </summary>
public sealed class Tallies(CallLimits limits)
{
    /// <summary>
    /// Where all players write one value, each change counts as so many: it takes the place of another player's, perhaps before thousands have
    /// heard of that.
    /// </summary>
    const int WeightOfSharedChange = 30;

    static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    readonly Allowance entries = EntriesOf(limits);
    readonly Allowance changes = EntriesOf(limits);
    readonly Allowance bytes = new(limits.BytesOfPlayer, TimeSpan.FromDays(1));
    readonly Allowance bytesFrom = new(limits.FileBytesPerHour, Hour);
    readonly Allowance written = new(limits.BytesPerMinute, TimeSpan.FromMinutes(1));
    readonly Allowance newPlayers = new(limits.NewPlayersPerHour, Hour);
    readonly ConcurrentDictionary<string, DateTime> newcomers = [];
    DateTime newcomersSweptAt;

    /// <summary>Whether somebody at this address may add one more line to the chats, the log, the hall and the feeds.</summary>
    internal bool TakeEntry(string address, DateTime now) => entries.Take(address, 1, now);

    /// <summary>
    /// Whether somebody at this address may change the value at a place that everybody may read. It is told as often as such a line. Each
    /// address is counted for itself, or whoever writes all the time where others write too would keep them from it.
    /// </summary>
    /// <param name="isShared">whether all players write at this one place</param>
    internal bool TakeChange(string place, bool isShared, string address, DateTime now) =>
        changes.Take($"{place} {address}", isShared ? Math.Min(WeightOfSharedChange, limits.EntriesAtOnce) : 1, now);

    /// <summary>Whether a player may add so much at places that he chooses himself.</summary>
    internal bool TakeBytes(string player, string address, long count, DateTime now) =>
        bytes.Take(player, count, now) && TakeBytes(address, count, now);

    /// <summary>Whether the players of an address may add so much together. One that makes up new players all the time could add ever more.</summary>
    internal bool TakeBytes(string address, long count, DateTime now) => bytesFrom.Take(address, count, now);

    /// <summary>Whether so much may be written from an address, even if it adds nothing.</summary>
    internal bool TakeWriting(string address, long count, DateTime now) => written.Take(address, count, now);

    /// <summary>Whether a file of this size may come from an address. It is asked before the file is read.</summary>
    public bool TakeFile(string address, long size, DateTime now) => bytesFrom.Take(address, size, now);

    /// <summary>What an upload announced and did not bring comes back to its address.</summary>
    /// <param name="began">when it was taken</param>
    public void GiveBack(string address, long size, DateTime began, DateTime now) => bytesFrom.GiveBack(address, size, began, now);

    /// <summary>Whether a player of whom nothing is known may begin to write.</summary>
    internal bool Admit(string newcomer, string address, DateTime now)
    {
        if (newcomers.ContainsKey(newcomer))
            return true;
        if (!newPlayers.Take(address, 1, now))
            return false;
        newcomers[newcomer] = now;
        if ((now - newcomersSweptAt).Duration() > Hour)
        {
            newcomersSweptAt = now;
            foreach (var (old, _) in newcomers.Where(one => (now - one.Value).Duration() > Hour))
                newcomers.TryRemove(old, out _);
        }
        return true;
    }

    static Allowance EntriesOf(CallLimits limits) =>
        new(limits.EntriesAtOnce, TimeSpan.FromSeconds(limits.EntriesAtOnce / (double)limits.EntriesPerSecond));

    /// <summary>An amount that each may use at once, and that comes back bit by bit.</summary>
    /// <param name="refill">how long it takes until all of it is back</param>
    sealed class Allowance(double atOnce, TimeSpan refill)
    {
        static readonly TimeSpan BetweenSweeps = TimeSpan.FromMinutes(1);

        /// <summary>Calls that are judged side by side may be counted in another order than they came in, so that time seems to step back.</summary>
        static readonly TimeSpan LongestJudging = TimeSpan.FromMinutes(1);

        readonly Lock gate = new();

        /// <summary>For each who has used some, the moment at which all is back.</summary>
        readonly Dictionary<string, DateTime> fullAt = [];
        DateTime sweptAt;

        public bool Take(string whose, double amount, DateTime now)
        {
            // A file may be announced with a length for which there is no time.
            if (amount > atOnce)
                return false;
            lock (gate)
            {
                // Whoever would wait much longer than a whole refill was counted while the clock was ahead.
                var isCounted = fullAt.TryGetValue(whose, out var full) && full > now && full - now <= refill + LongestJudging;
                var fullAgain = (isCounted ? full : now) + refill * (amount / atOnce);
                if (fullAgain - now > refill)
                    return false;
                fullAt[whose] = fullAgain;
                if ((now - sweptAt).Duration() > BetweenSweeps)
                    Sweep(now);
                return true;
            }
        }

        /// <summary>
        /// Gives back what was taken and not used, less what has come back by itself since. Else somebody could put off taking what he uses,
        /// and have more at once than the whole.
        /// </summary>
        public void GiveBack(string whose, double amount, DateTime taken, DateTime now)
        {
            var waiting = refill * (amount / atOnce) - (now - taken).Duration();
            lock (gate)
                if (waiting > TimeSpan.Zero && fullAt.TryGetValue(whose, out var full))
                    fullAt[whose] = full - waiting;
        }

        /// <summary>Forgets all who have everything back. Else each who ever came would take memory for ever.</summary>
        void Sweep(DateTime now)
        {
            foreach (var (whose, _) in fullAt.Where(one => one.Value <= now).ToList())
                fullAt.Remove(whose);
            fullAt.TrimExcess();
            sweptAt = now;
        }
    }
}
