using Microsoft.Extensions.Logging;

namespace Ferrowick.Server;

/// <summary>Logs what fails, though not thousands of times a second while a database is away.</summary>
sealed class TroubleLog(ILogger log)
{
    const int QuietMilliseconds = 5000;

    long quietUntil;

    public void Note(string what, Exception error)
    {
        var now = Environment.TickCount64;
        if (now < Volatile.Read(ref quietUntil))
            return;
        Volatile.Write(ref quietUntil, now + QuietMilliseconds);
        log.LogError(error, "{What} failed.", what);
    }
}
