using System.Diagnostics;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The cloud's time, which a player cannot change by setting his clock. A callback hears <c>default</c> when there is no answer.
/// Callers that bring the player progress fall back to the machine's clock, so that a missing network costs him nothing.
/// </summary>
public static class TimeFetcher
{
    /// <summary>The local time. Each answer also counts its day as one on which the game was played.</summary>
    public static IEnumerator<Wait> GetTimeCoroutine(Action<DateTime> callback, bool returnLocalTimeOnFailed)
    {
        var asked = Hub.forceOffline ? Task.FromResult<long?>(null) : Ask("");
        if (!asked.IsCompleted)
            yield return Wait.Until(() => asked.IsCompleted);
        if (asked.Result is { } moment)
        {
            var now = Date(moment).ToLocalTime();
            Hub.CountLoginDay(now.DayOfYear);
            callback(now.AddHours(Hub.offsetHours));
        }
        else if (returnLocalTimeOnFailed)
        {
            var now = World.Current.Device.Now();
            Hub.CountLoginDay(now.DayOfYear);
            callback(now);
        }
        else
            callback(default);
    }

    /// <param name="noFail">true: never fall back to the machine's clock</param>
    public static IEnumerator<Wait> GetUtcTimeCoroutine(Action<DateTime> callback, bool noFail)
    {
        var asked = Ask("UTC_");
        if (!asked.IsCompleted)
            yield return Wait.Until(() => asked.IsCompleted);
        callback(
            asked.Result is { } moment ? Date(moment).AddHours(Hub.offsetHours)
            : noFail ? default
            : World.Current.Device.Now().ToUniversalTime()
        );
    }

    /// <summary>Has the cloud write its time stamp into a record, and reads it back. This needs no sign-in.</summary>
    static Task<long?> Ask(string kind)
    {
        if (FirebaseManager.instance is not { cloud.Answers: true } cloud)
            return Task.FromResult<long?>(null);
        var answer = new TaskCompletionSource<long?>();
        var path = $"ServerTime/{kind}{cloud.GetDeviceID}";
        var written = false;
        cloud.database.Set(path, ServerTime.Stamp, done => written = done);
        cloud.database.Get(path, node => answer.SetResult(MomentIn(node, written)));
        return answer.Task;
    }

    /// <summary>After a write that failed, the node still holds an earlier time stamp, which must not count.</summary>
    static long? MomentIn(Node? node, bool written)
    {
        if (!written)
            Trace.TraceWarning("Erro ao definir o valor: no answer");
        else if (node == null)
            Trace.TraceWarning("Erro ao obter o valor: no answer");
        else if (!node.Exists)
            Trace.TraceWarning("Snapshot does not exist");
        return written ? node?.Whole : null;
    }

    static DateTime Date(long moment) => DateTimeOffset.FromUnixTimeMilliseconds(moment).UtcDateTime;
}
