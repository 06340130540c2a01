namespace Ferrowick;

/// <summary>The time that all may trust: a player who moves his clock does not move it. Until there is a cloud to ask, the machine answers. <c>default</c> is no answer.</summary>
public static class TimeFetcher
{
    public static IEnumerator<Wait> GetTimeCoroutine(Action<DateTime> callback, bool returnLocalTimeOnFailed)
    {
        var device = World.Current.Device;
        var now = device.Now();
        if (device.Online()) Hub.CountLoginDay(now.DayOfYear);
        callback(device.Online() || returnLocalTimeOnFailed ? now : default);
        yield break;
    }

    /// <param name="noFail">no answer is better than the machine's own clock</param>
    public static IEnumerator<Wait> GetUtcTimeCoroutine(Action<DateTime> callback, bool noFail)
    {
        var device = World.Current.Device;
        callback(device.Online() || !noFail ? device.Now().ToUniversalTime() : default);
        yield break;
    }
}
