using System.Diagnostics;
using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>How an event is written to the cloud.</summary>
public enum EventSendType
{
    /// <summary>A count that is added to the player's videos of the day.</summary>
    WATCH_ADS,

    /// <summary>"currency|amount"; the event's name is the pack's id.</summary>
    PURCHASES,

    /// <summary>The player's first opening. The value is ignored.</summary>
    STARTER_VALUES,

    /// <summary>Any value that the cloud can hold.</summary>
    NORMAL_LOG,

    /// <summary>A count that is added to the player's duels of the day.</summary>
    PVP_BATTLE,
}

/// <summary>
/// The statistics that the operators' console reads. They go to the cloud that the player has chosen and nowhere else.
/// Events wait in memory until they are written, one after the other.
/// </summary>
public sealed partial class FirebaseManager
{
    /// <summary>The referrer of a player who came without a link.</summary>
    const string DirectReferrer = "direct";

    const float BetweenReadinessChecks = 1;
    const float AfterFailedEvent = 10;

    readonly Action<Action> postToMainThread = World.Current.Post;
    readonly OrderedDictionary<string, (object Value, EventSendType Type)> toLogEvents = [];
    bool eventFailed;

    public bool sendingEvents { get; private set; }

    bool CanSendEvents => initializedDatabase && Reachable && SaveGameManager.instance is { Loaded: true };

    string OwnEvents => $"Events/General/{GetUserID}";

    /// <summary>
    /// May be called from any thread. Counts of videos add up while they wait; any other event replaces a waiting one of the same name.
    /// </summary>
    public void LogEvent(string eventName, object eventValue, EventSendType type) =>
        postToMainThread(() =>
        {
            if (type == EventSendType.WATCH_ADS && toLogEvents.GetValueOrDefault(eventName).Value is int pending)
                eventValue = pending + (int)eventValue;
            toLogEvents[eventName] = (eventValue, type);
            SendEvents();
        });

    /// <summary>
    /// Runs at every start, so that each cloud that the player joins hears of him. A cloud that knows him counts nothing.
    /// </summary>
    IEnumerator<Wait> ReportFirstOpen()
    {
        yield return Wait.Until(() => SaveGameManager.instance is { AllOk: true });
        TakeReferrer();
        yield return Wait.Until(() => CanSendEvents);
        SendUserValues();
        LogEvent("starter_values", 0, EventSendType.STARTER_VALUES);
    }

    void DelayedFirstValuesSend() => LogEvent("install_referrer", Hub.InstallReferrer, EventSendType.NORMAL_LOG);

    void SendEvents()
    {
        if (!sendingEvents)
            Start(SendEvent());
    }

    /// <summary>
    /// Sends the waiting events and stops at the first failure. That event is tried again a little later, or when the next one is logged.
    /// </summary>
    IEnumerator<Wait> SendEvent()
    {
        sendingEvents = true;
        try
        {
            while (toLogEvents.Count > 0)
            {
                while (!CanSendEvents)
                    yield return Wait.RealSeconds(BetweenReadinessChecks);
                var (name, (value, type)) = toLogEvents.GetAt(0);
                eventFailed = false;
                yield return Wait.For(Start(Send(name, value, type)));
                if (eventFailed)
                {
                    Trace.TraceError("Failed To Load");
                    After(World.Current.Real, AfterFailedEvent, SendEvents);
                    yield break;
                }
                toLogEvents.Remove(name);
                Trace.TraceInformation("Event Sent");
            }
        }
        finally
        {
            sendingEvents = false;
        }
    }

    IEnumerator<Wait> Send(string name, object value, EventSendType type) =>
        type switch
        {
            EventSendType.WATCH_ADS => SendDayCount("Ads", (int)value),
            EventSendType.PVP_BATTLE => SendDayCount("PvpBattle", (int)value),
            EventSendType.PURCHASES => SendPurchaseEvent(name, (string)value),
            EventSendType.STARTER_VALUES => SendFirstOpen(),
            _ => SendGeneralValue(name, value),
        };

    IEnumerator<Wait> SendDayCount(string counter, int count)
    {
        DateTime now = default;
        yield return Wait.For(Start(TimeFetcher.GetUtcTimeCoroutine(time => now = time, noFail: false)));
        var path = $"{OwnEvents}/{counter}/{EventDayKey(now)}";
        Node? stored = null;
        yield return TrackedRead(path, node => stored = node);
        if (stored is null)
            yield break;

        // A counter that is missing or holds no whole number starts anew.
        var total = count + (long.TryParse(stored.ToString(), CultureInfo.InvariantCulture, out var before) ? before : 0);
        yield return Tracked(answer => database.Set(path, total, answer));
        if (eventFailed)
            yield break;
        foreach (var index in EventIndexes(now, counter))
            database.Set(index, total);
    }

    IEnumerator<Wait> SendPurchaseEvent(string iapID, string values)
    {
        DateTime now = default;
        yield return Wait.For(Start(TimeFetcher.GetUtcTimeCoroutine(time => now = time, noFail: false)));
        yield return Tracked(answer =>
            database.Push($"{OwnEvents}/Purchases/{EventDayKey(now)}", $"{iapID}|{CurrencyAndAmount(values)}", answer)
        );

        // A purchase that failed is sent again, and the dashboard would then count it twice.
        if (eventFailed)
            yield break;
        foreach (var index in EventIndexes(now, "Purchases"))
            database.Push(index, $"{iapID} | {values}");
        ConsoleLogPurchase(now, iapID, values);
    }

    IEnumerator<Wait> SendFirstOpen()
    {
        Node? known = null;
        yield return TrackedRead($"{OwnEvents}/first_open", node => known = node);
        if (known is not { Exists: false })
            yield break;

        DateTime now = default;
        yield return Wait.For(Start(TimeFetcher.GetUtcTimeCoroutine(time => now = time, noFail: false)));
        var record = new Dictionary<string, object?>
        {
            ["first_open"] = EventTime(now),
            ["os"] = "android_google_play",
            ["version"] = device.Version,
            ["device"] = device.Model,
            ["country"] = device.Region,
            ["language"] = device.Language,
            ["platform"] = device.Platform,
            ["username"] = GetUserName,
        };

        // Once he is on record he is never new again, so what depends on it has to be safe before.
        CountReferral();

        // Writing the whole node would erase the videos and purchases that were sent earlier.
        var values = record.ToDictionary(entry => $"{OwnEvents}/{entry.Key}", entry => entry.Value);
        foreach (var index in EventIndexes(now, "FirstOpen"))
            values[index] = GetUserName;
        yield return Tracked(answer => database.Update(values, answer));
        if (eventFailed)
            yield break;
        Start(ConsoleFirstOpen(now));
    }

    IEnumerator<Wait> SendGeneralValue(string name, object value)
    {
        yield return Tracked(answer => database.Set($"{OwnEvents}/{name}", value, answer));
    }

    /// <summary>Makes a call to the cloud, waits for its answer, and notes a failure in <see cref="eventFailed"/>.</summary>
    Wait Tracked(Action<Action<bool>> call)
    {
        var answered = false;
        call(done =>
        {
            eventFailed = !done;
            answered = true;
        });
        return Wait.Until(() => answered);
    }

    Wait TrackedRead(string path, Action<Node?> read) =>
        Tracked(answer =>
            database.Get(
                path,
                node =>
                {
                    read(node);
                    answer(node != null);
                }
            )
        );

    /// <summary>The paths of the player's entries in the console's lists by day, by system and by country.</summary>
    string[] EventIndexes(DateTime time, string subject) =>
        [
            $"Events/Day/{EventDayKey(time)}/{subject}/{GetUserID}",
            $"Events/OS/Android/{subject}/{GetUserID}",
            $"Events/Country/{ValidadeName(device.Region)}/{subject}/{GetUserID}",
        ];

    string EventTime(DateTime time) => time.ToString("dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    static string EventDayKey(DateTime time) => time.ToString("dd-MM-yyyy", CultureInfo.InvariantCulture);

    static string CurrencyAndAmount(string values) => string.Join('|', values.Split('|').Take(2));
}
