/*
 * Translates between keys and the names that players see, through one table built when the class
 * is first used. Of looks a name up by key, while Find searches the values and therefore needs
 * each name to be unique. Other code treats an empty name as a refusal: MainBehaviour.MayOpenLists
 * turns down a key that has none.
 */
namespace Ferrowick;

/// <summary>What a player reads and types for the keys that can be chosen. A key without a name cannot be chosen.</summary>
public static class KeyNames
{
    static readonly Dictionary<Key, string> names = All();

    /// <summary>Empty for a key without a name.</summary>
    public static string Of(Key key) => names.GetValueOrDefault(key, "");

    /// <summary>The key of this name, in large or small letters, or none.</summary>
    public static Key Find(string name) => names.FirstOrDefault(key => key.Value.Equals(name, StringComparison.OrdinalIgnoreCase)).Key;

    /// <summary>
    /// Writes the irregular names out and lets loops add the letters, function keys and digits.
    /// </summary>
    static Dictionary<Key, string> All()
    {
        // These spellings equal the entries of MainBehaviour.keyNames, so a key reads the same by
        // either way. Change them in both places.
        Dictionary<Key, string> all = new()
        {
            [Key.Space] = "SPACE",
            [Key.Enter] = "ENTER",
            [Key.Tab] = "TAB",
            [Key.Backspace] = "DEL (Backspace)",
            [Key.Escape] = "ESCAPE (ESC)",
            [Key.Left] = "DPAD_LEFT",
            [Key.Right] = "DPAD_RIGHT",
            [Key.Up] = "DPAD_UP",
            [Key.Down] = "DPAD_DOWN",
            [Key.Backquote] = "GRAVE (`)",
            [Key.Minus] = "MINUS (-)",
            [Key.Equals] = "EQUALS (=)",
            [Key.LeftBracket] = "LEFT_BRACKET ([)",
            [Key.RightBracket] = "RIGHT_BRACKET (])",
            [Key.Backslash] = "BACKSLASH (\\)",
            [Key.Semicolon] = "SEMICOLON (;)",
            [Key.Quote] = "APOSTROPHE (')",
            [Key.Comma] = "COMMA (,)",
            [Key.Period] = "PERIOD (.)",
            [Key.Slash] = "SLASH (/)",
            [Key.LeftShift] = "SHIFT_LEFT",
            [Key.RightShift] = "SHIFT_RIGHT",
            [Key.LeftAlt] = "ALT_LEFT",
            [Key.RightAlt] = "ALT_RIGHT",
            [Key.LeftControl] = "CTRL_LEFT",
            [Key.RightControl] = "CTRL_RIGHT",
            [Key.LeftMeta] = "META_LEFT",
            [Key.RightMeta] = "META_RIGHT",
            [Key.CapsLock] = "CAPS_LOCK",
            [Key.NumLock] = "NUM_LOCK",
            [Key.ScrollLock] = "SCROLL_LOCK",
            [Key.Insert] = "INSERT",
            [Key.Delete] = "FORWARD_DEL (Delete)",
            [Key.Home] = "MOVE_HOME",
            [Key.End] = "MOVE_END",
            [Key.PageUp] = "PAGE_UP",
            [Key.PageDown] = "PAGE_DOWN",
            [Key.PadEnter] = "NUMPAD_ENTER",
            [Key.PadDivide] = "NUMPAD_DIVIDE (/)",
            [Key.PadMultiply] = "NUMPAD_MULTIPLY (*)",
            [Key.PadPlus] = "NUMPAD_ADD (+)",
            [Key.PadMinus] = "NUMPAD_SUBTRACT (-)",
            [Key.PadPeriod] = "NUMPAD_DOT (.)",
            [Key.PadEquals] = "NUMPAD_EQUALS (=)",
        };
        // The name is the enum member's own, so Key.Q becomes "Q". The loop needs A to Z to be
        // consecutive in Key.
        for (var letter = Key.A; letter <= Key.Z; letter++)
            all[letter] = $"{letter}";
        for (var key = Key.F1; key <= Key.F12; key++)
            all[key] = $"{key}";
        // Digits cannot use the member's name, which would give "D7". For 7 this stores "7" under
        // Key.D7 and "NUMPAD_7" under Key.Pad7.
        for (var digit = 0; digit <= 9; digit++)
            (all[Key.D0 + digit], all[Key.Pad0 + digit]) = ($"{digit}", $"NUMPAD_{digit}");
        return all;
    }
}
