using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>Where a session ends by taking the screen away, as X11 does it, the program is ended from inside whatever it just asked of the screen. The game is saved before.</summary>
static unsafe partial class LostScreen
{
    static Action? last;

    public static void Call(Action save)
    {
        if (SDL_GetCurrentVideoDriver() != "x11")
            return;
        last = save;
        try
        {
            XSetIOErrorHandler(&Gone);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Gone(nint display)
    {
        last?.Invoke();
        return 0; // the library ends the program now
    }
}
