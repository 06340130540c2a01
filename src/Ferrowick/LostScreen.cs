using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>
/// When an X11 session ends, its library ends the program from inside the call that has just failed. This saves the game first.
/// </summary>
static unsafe partial class LostScreen
{
    static Action? onLoss;

    public static void SaveWith(Action save)
    {
        if (SDL_GetCurrentVideoDriver() != "x11")
            return;
        onLoss = save;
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
        onLoss?.Invoke();
        // The library ends the program after this.
        return 0;
    }
}
