using System.Runtime.ExceptionServices;

namespace Ferrowick.Cloud;

/// <summary>
/// The periodic jobs that maintain the shared records, such as seasons, boards and the world boss. Each keeper works out from the clock and
/// the records what should be there now: he does not rely on having run before, and a second turn changes nothing. They leave alone what an
/// operator has set.
/// </summary>
public sealed class Keepers
{
    static readonly TimeSpan LongestPauseAfterFailure = TimeSpan.FromSeconds(10);

    readonly Lock oneRoundAtATime = new();
    readonly Lease lease;
    readonly Duty[] duties;

    /// <exception cref="ArgumentException">The settings cannot be used.</exception>
    public Keepers(KeeperSettings settings)
    {
        if (settings.Fault is { } fault)
            throw new ArgumentException(fault);
        var every = settings.Every;
        var townsfolk = settings.Townsfolk ? new Townsfolk(settings.Folder) : null;
        var firstRecords = new FirstRecords(settings);
        var calendar = new CalendarKeeper(settings.Zone, townsfolk);
        var seasons = new SeasonKeeper(settings);
        var room = new RoomKeeper(settings, townsfolk);
        var broom = new Broom(settings);
        lease = new(settings.Holder, settings.Lease);

        // Each duty may build on those before it.
        // The switches need no lease, so that a newer version can enter itself among the allowed versions at once.
        Duty[] all =
        [
            new(every.Switches, firstRecords.WriteSwitches) { NeedsLease = false },
            new(every.Calendar, calendar.Keep),
            new(every.Feast, calendar.KeepFeast),
            new(every.FirstRecords, firstRecords.WriteBossesAndLetters),
            new(every.FirstRecords, records => townsfolk?.MoveIn(records)),
            new(every.Seasons, seasons.Keep),
            new(every.Room, room.Keep),
            new(every.Townsfolk, records => townsfolk?.Keep(records)),
            new(every.Recount, room.Recount),
            new(every.Boards, BoardKeeper.Keep),
            new(every.Door, DoorKeeper.Keep),
            new(every.Broom, broom.Sweep),
        ];
        duties = [.. all.Where(duty => duty.Pause > TimeSpan.Zero)];
    }

    /// <summary>One round, in which those keepers act whose turn has come. Call it about every second.</summary>
    public void Keep(Records records) => Round(records, everybody: false);

    /// <summary>A round in which every keeper acts, whenever his last turn was.</summary>
    public void KeepAll(Records records) => Round(records, everybody: true);

    /// <summary>A keeper who fails does not hold up the others: the first failure is raised when the round is over.</summary>
    void Round(Records records, bool everybody)
    {
        lock (oneRoundAtATime)
        {
            ExceptionDispatchInfo? firstFailure = null;
            foreach (var duty in duties)
            {
                var now = records.Now;
                if (!everybody && !duty.IsDue(now))
                    continue;
                if (duty.NeedsLease && !lease.Hold(records))
                    break;
                try
                {
                    duty.Work(records);
                    duty.Rest(now, duty.Pause);
                }
                catch (Exception failure)
                {
                    firstFailure ??= ExceptionDispatchInfo.Capture(failure);
                    duty.Rest(now, duty.Pause < LongestPauseAfterFailure ? duty.Pause : LongestPauseAfterFailure);
                }
            }
            firstFailure?.Throw();
        }
    }

    sealed record Duty(TimeSpan Pause, Action<Records> Work)
    {
        DateTime restsFrom;
        DateTime restsUntil;

        public bool NeedsLease { get; init; } = true;

        /// <summary>A clock that was set back ends the rest too.</summary>
        public bool IsDue(DateTime now) => now >= restsUntil || now < restsFrom;

        public void Rest(DateTime from, TimeSpan pause)
        {
            restsFrom = from;
            restsUntil = from + pause;
        }
    }
}
