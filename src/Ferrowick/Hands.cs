using SDL;

namespace Ferrowick;

/// <summary>Translates SDL's mouse and keyboard events for the engine.</summary>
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
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !happened.key.repeat || input.Writer != null:
                input.KeyDown(Of(happened.key.scancode));
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Typed(System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)happened.text.text) ?? "");
                return true;
            default:
                return false;
        }
    }

    /// <summary>Stretches of keys that SDL and the engine number in the same order.</summary>
    static readonly (SDL_Scancode First, Key Same, int Count)[] runs =
    [
        (SDL_Scancode.SDL_SCANCODE_A, Key.A, 26),
        (SDL_Scancode.SDL_SCANCODE_1, Key.D1, 9),
        (SDL_Scancode.SDL_SCANCODE_F1, Key.F1, 12),
        (SDL_Scancode.SDL_SCANCODE_KP_1, Key.Pad1, 9),
    ];

    static Key Of(SDL_Scancode code)
    {
        foreach (var (first, same, count) in runs)
            if (code >= first && code < first + count)
                return same + (code - first);
        return code switch
        {
            SDL_Scancode.SDL_SCANCODE_0 => Key.D0,
            SDL_Scancode.SDL_SCANCODE_ESCAPE => Key.Escape,
            SDL_Scancode.SDL_SCANCODE_RETURN => Key.Enter,
            SDL_Scancode.SDL_SCANCODE_SPACE => Key.Space,
            SDL_Scancode.SDL_SCANCODE_TAB => Key.Tab,
            SDL_Scancode.SDL_SCANCODE_BACKSPACE => Key.Backspace,
            SDL_Scancode.SDL_SCANCODE_INSERT => Key.Insert,
            SDL_Scancode.SDL_SCANCODE_DELETE => Key.Delete,
            SDL_Scancode.SDL_SCANCODE_HOME => Key.Home,
            SDL_Scancode.SDL_SCANCODE_END => Key.End,
            SDL_Scancode.SDL_SCANCODE_PAGEUP => Key.PageUp,
            SDL_Scancode.SDL_SCANCODE_PAGEDOWN => Key.PageDown,
            SDL_Scancode.SDL_SCANCODE_LEFT => Key.Left,
            SDL_Scancode.SDL_SCANCODE_RIGHT => Key.Right,
            SDL_Scancode.SDL_SCANCODE_UP => Key.Up,
            SDL_Scancode.SDL_SCANCODE_DOWN => Key.Down,
            SDL_Scancode.SDL_SCANCODE_MINUS => Key.Minus,
            SDL_Scancode.SDL_SCANCODE_EQUALS => Key.Equals,
            SDL_Scancode.SDL_SCANCODE_LEFTBRACKET => Key.LeftBracket,
            SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET => Key.RightBracket,
            SDL_Scancode.SDL_SCANCODE_BACKSLASH => Key.Backslash,
            SDL_Scancode.SDL_SCANCODE_SEMICOLON => Key.Semicolon,
            SDL_Scancode.SDL_SCANCODE_APOSTROPHE => Key.Quote,
            SDL_Scancode.SDL_SCANCODE_GRAVE => Key.Backquote,
            SDL_Scancode.SDL_SCANCODE_COMMA => Key.Comma,
            SDL_Scancode.SDL_SCANCODE_PERIOD => Key.Period,
            SDL_Scancode.SDL_SCANCODE_SLASH => Key.Slash,
            SDL_Scancode.SDL_SCANCODE_CAPSLOCK => Key.CapsLock,
            SDL_Scancode.SDL_SCANCODE_SCROLLLOCK => Key.ScrollLock,
            SDL_Scancode.SDL_SCANCODE_NUMLOCKCLEAR => Key.NumLock,
            SDL_Scancode.SDL_SCANCODE_PRINTSCREEN => Key.PrintScreen,
            SDL_Scancode.SDL_SCANCODE_PAUSE => Key.Pause,
            SDL_Scancode.SDL_SCANCODE_APPLICATION => Key.Menu,
            SDL_Scancode.SDL_SCANCODE_LSHIFT => Key.LeftShift,
            SDL_Scancode.SDL_SCANCODE_RSHIFT => Key.RightShift,
            SDL_Scancode.SDL_SCANCODE_LCTRL => Key.LeftControl,
            SDL_Scancode.SDL_SCANCODE_RCTRL => Key.RightControl,
            SDL_Scancode.SDL_SCANCODE_LALT => Key.LeftAlt,
            SDL_Scancode.SDL_SCANCODE_RALT => Key.RightAlt,
            SDL_Scancode.SDL_SCANCODE_LGUI => Key.LeftMeta,
            SDL_Scancode.SDL_SCANCODE_RGUI => Key.RightMeta,
            SDL_Scancode.SDL_SCANCODE_KP_0 => Key.Pad0,
            SDL_Scancode.SDL_SCANCODE_KP_PERIOD => Key.PadPeriod,
            SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.PadEnter,
            SDL_Scancode.SDL_SCANCODE_KP_PLUS => Key.PadPlus,
            SDL_Scancode.SDL_SCANCODE_KP_MINUS => Key.PadMinus,
            SDL_Scancode.SDL_SCANCODE_KP_MULTIPLY => Key.PadMultiply,
            SDL_Scancode.SDL_SCANCODE_KP_DIVIDE => Key.PadDivide,
            SDL_Scancode.SDL_SCANCODE_KP_EQUALS => Key.PadEquals,
            _ => Key.None,
        };
    }
}
