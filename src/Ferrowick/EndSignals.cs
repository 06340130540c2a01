using System.Runtime.InteropServices;

namespace Ferrowick;

/// <summary>A system that shuts down asks by a signal. While this lives, the loop then ends as usual, so the game is saved.</summary>
sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration[] registrations;
    volatile bool consoleCloses;

    public EndSignals() =>
        registrations = [
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndLoop),
            PosixSignalRegistration.Create(PosixSignal.SIGINT, EndLoop),
            PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndLoop),
        ];

    public void Dispose()
    {
        // Windows would let this wait for the call below, which never returns.
        if (consoleCloses)
            return;
        foreach (var registration in registrations)
            registration.Dispose();
    }

    void EndLoop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        consoleCloses = OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT;
        Loop.End();

        // When the console closes in which the game was started, Windows ends the program as soon as this returns. So it does not return,
        // and the program ends by itself once the game is saved.
        if (consoleCloses)
            Thread.Sleep(Timeout.Infinite);
    }
}
