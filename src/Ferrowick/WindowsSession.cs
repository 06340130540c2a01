using System.Runtime.InteropServices;

namespace Ferrowick;

/// <summary>
/// When a player signs out of Windows or shuts it down, Windows tells the window and then ends the program. SDL does not pass that on, so
/// this reads the window's messages before SDL does, and saves the game.
/// </summary>
static unsafe partial class WindowsSession
{
    /// <summary>WM_ENDSESSION. Its first value is 0 if the session goes on after all.</summary>
    const uint SessionEnds = 0x16;

    /// <summary>GWLP_WNDPROC, the place of the function that gets a window's messages.</summary>
    const int Receiver = -4;

    static nint receiverOfSdl;
    static Action? save;

    public static void SaveWith(Window window, Action save)
    {
        if (!OperatingSystem.IsWindows())
            return;
        WindowsSession.save = save;
        if (receiverOfSdl == 0)
            receiverOfSdl = SetWindowLongPtr(
                window.WindowsHandle,
                Receiver,
                (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Receive
            );
    }

    [UnmanagedCallersOnly]
    static nint Receive(nint window, uint message, nint first, nint second)
    {
        if (message == SessionEnds && first != 0)
        {
            save?.Invoke();
            // Should Windows leave the program alive for a while, nothing more is played that would be lost.
            Loop.End();
        }
        return CallWindowProc(receiverOfSdl, window, message, first, second);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int place, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint receiver, nint window, uint message, nint first, nint second);
}
