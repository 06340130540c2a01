using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>A system that shuts down asks by a signal. While this lives, the loop then ends as usual, so the game is saved.</summary>
sealed unsafe class EndSignals : IDisposable
{
    readonly PosixSignalRegistration[] registrations =
    [
        PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndLoop),
        PosixSignalRegistration.Create(PosixSignal.SIGINT, EndLoop),
        PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndLoop),
    ];

    public void Dispose()
    {
        foreach (var registration in registrations)
            registration.Dispose();
    }

    static void EndLoop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        var quit = new SDL_Event { type = (uint)Loop.SystemEnds };
        SDL_PushEvent(&quit);
    }
}
