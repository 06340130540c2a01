using SDL;

namespace Ferrowick;

/// <summary>What the player's hands do, in the engine's words. The mouse is the first touch.</summary>
static unsafe class Hands
{
    /// <summary>Answers whether the player did anything.</summary>
    public static bool Tell(Input input, in SDL_Event happened, float density)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.Move(happened.motion.x * density, happened.motion.y * density);
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                input.Move(happened.button.x * density, happened.button.y * density);
                input.Press();
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                input.Move(happened.button.x * density, happened.button.y * density);
                input.Release();
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.Wheel(happened.wheel.y);
                return true;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !happened.key.repeat:
                input.KeyDown(Of(happened.key.scancode));
                return true;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                input.KeyUp(Of(happened.key.scancode));
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Typed(System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)happened.text.text) ?? "");
                return true;
            default:
                return false;
        }
    }

    static Key Of(SDL_Scancode code) => code switch
    {
        >= SDL_Scancode.SDL_SCANCODE_A and <= SDL_Scancode.SDL_SCANCODE_C => Key.A + (code - SDL_Scancode.SDL_SCANCODE_A),
        SDL_Scancode.SDL_SCANCODE_ESCAPE => Key.Escape,
        _ => Key.None,
    };
}
