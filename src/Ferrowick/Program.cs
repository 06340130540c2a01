using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>The program around the game: it opens the window and the sound device, and runs until the player has enough.</summary>
static unsafe class Program
{
    static int Main(string[] words)
    {
        if (Arguments.Read(words) is not { } wishes) return 2;
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);      // else the window's memory goes through OpenGL, at six times the price
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_APP_ID, "ferrowick"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.Error.WriteLine($"There is no screen to play on: {SDL_GetError()}");
            return 1;
        }
        // A system that shuts down asks this way. Closing as usual saves the game.
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);

        var world = new World();
        world.Left += () => Console.WriteLine($"left"); world.Away += s => Console.WriteLine($"away {s}"); world.Quit += () => Console.WriteLine("quit");//DEBUG
        using (var screen = new Screen("Ferrowick", wishes.Width, wishes.Height, wishes.OpenGl))
        using (var speaker = new Speaker(new Mixer()))
        {
            new Loop(world, screen, speaker, wishes).Run();
            world.Quit?.Invoke();
        }
        SDL_Quit();
        return world.Errors.Count == 0 ? 0 : 1;
    }

    static void Close(PosixSignalContext signal)
    {
        signal.Cancel = true;
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
    }
}
