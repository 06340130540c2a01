/*
 * Converts keys to Android key codes, and those codes to readable names and back. The position of
 * a name in keyNames is its code, so a name added or removed in the middle shifts all that follow
 * and breaks their match with the numbers in Codes. The text is split at double spaces and at line
 * ends, which keeps names with a single space, such as "STAR (*)", in one piece. A key goes
 * through ToAndroidKeyCode first, and its code then through AndroidKeycodeToReadableString.
 */
namespace Ferrowick;

/// <summary>The codes by which keys are mapped, and what a player reads for them.</summary>
public sealed partial class MainBehaviour
{
    // In the order of their codes, two spaces between them.
    static readonly string[] keyNames = """
        UNKNOWN  SOFT_LEFT  SOFT_RIGHT  HOME  BACK  CALL  ENDCALL  0  1  2  3  4  5  6  7  8  9  STAR (*)  POUND (#)  DPAD_UP  DPAD_DOWN  DPAD_LEFT  DPAD_RIGHT  DPAD_CENTER  VOLUME_UP  VOLUME_DOWN  POWER  CAMERA  CLEAR
        A  B  C  D  E  F  G  H  I  J  K  L  M  N  O  P  Q  R  S  T  U  V  W  X  Y  Z  COMMA (,)  PERIOD (.)  ALT_LEFT  ALT_RIGHT  SHIFT_LEFT  SHIFT_RIGHT  TAB  SPACE  SYM  EXPLORER  ENVELOPE  ENTER  DEL (Backspace)
        GRAVE (`)  MINUS (-)  EQUALS (=)  LEFT_BRACKET ([)  RIGHT_BRACKET (])  BACKSLASH (\)  SEMICOLON (;)  APOSTROPHE (')  SLASH (/)  AT (@)  NUM  HEADSETHOOK  FOCUS (Camera focus)  PLUS (+)  MENU  NOTIFICATION  SEARCH
        MEDIA_PLAY_PAUSE  MEDIA_STOP  MEDIA_NEXT  MEDIA_PREVIOUS  MEDIA_REWIND  MEDIA_FAST_FORWARD  MUTE  PAGE_UP  PAGE_DOWN  PICTSYMBOLS  SWITCH_CHARSET
        BUTTON_A  BUTTON_B  BUTTON_C  BUTTON_X  BUTTON_Y  BUTTON_Z  BUTTON_L1  BUTTON_R1  BUTTON_L2  BUTTON_R2  BUTTON_THUMBL  BUTTON_THUMBR  BUTTON_START  BUTTON_SELECT  BUTTON_MODE
        ESCAPE (ESC)  FORWARD_DEL (Delete)  CTRL_LEFT  CTRL_RIGHT  CAPS_LOCK  SCROLL_LOCK  META_LEFT  META_RIGHT  FUNCTION  SYSRQ  BREAK  MOVE_HOME  MOVE_END  INSERT  FORWARD
        MEDIA_PLAY  MEDIA_PAUSE  MEDIA_CLOSE  MEDIA_EJECT  MEDIA_RECORD  F1  F2  F3  F4  F5  F6  F7  F8  F9  F10  F11  F12  NUM_LOCK
        NUMPAD_0  NUMPAD_1  NUMPAD_2  NUMPAD_3  NUMPAD_4  NUMPAD_5  NUMPAD_6  NUMPAD_7  NUMPAD_8  NUMPAD_9  NUMPAD_DIVIDE (/)  NUMPAD_MULTIPLY (*)  NUMPAD_SUBTRACT (-)  NUMPAD_ADD (+)  NUMPAD_DOT (.)  NUMPAD_COMMA (,)
        NUMPAD_ENTER  NUMPAD_EQUALS (=)  NUMPAD_LEFT_PAREN (()  NUMPAD_RIGHT_PAREN ())  VOLUME_MUTE  INFO  CHANNEL_UP  CHANNEL_DOWN  ZOOM_IN  ZOOM_OUT  TV  WINDOW  GUIDE  DVR  BOOKMARK  CAPTIONS  SETTINGS
        TV_POWER  TV_INPUT  STB_POWER  STB_INPUT  AVR_POWER  AVR_INPUT  PROG_RED  PROG_GREEN  PROG_YELLOW  PROG_BLUE  APP_SWITCH
        BUTTON_1  BUTTON_2  BUTTON_3  BUTTON_4  BUTTON_5  BUTTON_6  BUTTON_7  BUTTON_8  BUTTON_9  BUTTON_10  BUTTON_11  BUTTON_12  BUTTON_13  BUTTON_14  BUTTON_15  BUTTON_16
        LANGUAGE_SWITCH  MANNER_MODE  3D_MODE  CONTACTS  CALENDAR  MUSIC  CALCULATOR  ZENKAKU_HANKAKU  EISU  MUHENKAN  HENKAN  KATAKANA_HIRAGANA  YEN  RO  KANA  ASSIST  BRIGHTNESS_DOWN  BRIGHTNESS_UP
        MEDIA_AUDIO_TRACK  SLEEP  WAKEUP  PAIRING  MEDIA_TOP_MENU  11  12  LAST_CHANNEL  TV_DATA_SERVICE  VOICE_ASSIST  TV_RADIO_SERVICE  TV_TELETEXT  TV_NUMBER_ENTRY  TV_TERRESTRIAL_ANALOG  TV_TERRESTRIAL_DIGITAL
        TV_SATELLITE  TV_SATELLITE_BS  TV_SATELLITE_CS  TV_SATELLITE_SERVICE  TV_NETWORK  TV_ANTENNA_CABLE  TV_INPUT_HDMI_1  TV_INPUT_HDMI_2  TV_INPUT_HDMI_3  TV_INPUT_HDMI_4
        TV_INPUT_COMPOSITE_1  TV_INPUT_COMPOSITE_2  TV_INPUT_COMPONENT_1  TV_INPUT_COMPONENT_2  TV_INPUT_VGA_1  TV_AUDIO_DESCRIPTION  TV_AUDIO_DESCRIPTION_MIX_UP  TV_AUDIO_DESCRIPTION_MIX_DOWN
        TV_ZOOM_MODE  TV_CONTENTS_MENU  TV_MEDIA_CONTEXT_MENU  TV_TIMER_PROGRAMMING  HELP  NAVIGATE_PREVIOUS  NAVIGATE_NEXT  NAVIGATE_IN  NAVIGATE_OUT  STEM_PRIMARY  STEM_1  STEM_2  STEM_3
        DPAD_UP_LEFT  DPAD_DOWN_LEFT  DPAD_UP_RIGHT  DPAD_DOWN_RIGHT  MEDIA_SKIP_FORWARD  MEDIA_SKIP_BACKWARD  MEDIA_STEP_FORWARD  MEDIA_STEP_BACKWARD  SOFT_SLEEP  CUT  COPY  PASTE
        SYSTEM_NAVIGATION_UP  SYSTEM_NAVIGATION_DOWN  SYSTEM_NAVIGATION_LEFT  SYSTEM_NAVIGATION_RIGHT  ALL_APPS  REFRESH  THUMBS_UP  THUMBS_DOWN  PROFILE_SWITCH
        """.Split(["  ", "\n", "\r\n"], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Filled once, when the type is initialised. Codes reads no other static field, so it does not
    /// matter whether this stands before or after keyNames.
    /// </summary>
    static readonly Dictionary<Key, int> s_KeyToAndroidKeyCode = Codes();

    /// <summary>-1 for a key that cannot be mapped.</summary>
    public static int ToAndroidKeyCode(Key key) => s_KeyToAndroidKeyCode.GetValueOrDefault(key, -1);

    /// <summary>
    /// The range check also catches the -1 of a key that cannot be mapped, which becomes
    /// "KEYCODE_-1" instead of an exception. Code 62 gives "SPACE".
    /// </summary>
    public static string AndroidKeycodeToReadableString(int keycode) =>
        keycode >= 0 && keycode < keyNames.Length ? keyNames[keycode] : $"KEYCODE_{keycode}";

    /// <summary>
    /// The position found is the code, so "A" gives 29. The spelling must match exactly, capitals
    /// and bracketed part included, unlike in KeyNames.Find. Anything else gives -1, even a
    /// "KEYCODE_" text made by the method above for a code past the end of the table.
    /// </summary>
    public static int AndroidReadableStringToKeycode(string readableKey) => Array.IndexOf(keyNames, readableKey);

    /// <summary>
    /// Joins single keys, whose codes follow no common rule, with four runs that can be counted
    /// through.
    /// </summary>
    static Dictionary<Key, int> Codes()
    {
        // Each number is the index of the key's name in keyNames: Key.Enter has 66, and
        // keyNames[66] is "ENTER". The keys are the same as in KeyNames.All, so a key added to one
        // table belongs in the other too, or it would have a name without a code or a code without
        // a name.
        Dictionary<Key, int> codes = new()
        {
            [Key.Space] = 62,
            [Key.Enter] = 66,
            [Key.Tab] = 61,
            [Key.Backspace] = 67,
            [Key.Escape] = 111,
            [Key.Left] = 21,
            [Key.Right] = 22,
            [Key.Up] = 19,
            [Key.Down] = 20,
            [Key.Backquote] = 68,
            [Key.Minus] = 69,
            [Key.Equals] = 70,
            [Key.LeftBracket] = 71,
            [Key.RightBracket] = 72,
            [Key.Backslash] = 73,
            [Key.Semicolon] = 74,
            [Key.Quote] = 75,
            [Key.Comma] = 55,
            [Key.Period] = 56,
            [Key.Slash] = 76,
            [Key.LeftShift] = 59,
            [Key.RightShift] = 60,
            [Key.LeftAlt] = 57,
            [Key.RightAlt] = 58,
            [Key.LeftControl] = 113,
            [Key.RightControl] = 114,
            [Key.LeftMeta] = 117,
            [Key.RightMeta] = 118,
            [Key.CapsLock] = 115,
            [Key.NumLock] = 143,
            [Key.ScrollLock] = 116,
            [Key.Insert] = 124,
            [Key.Delete] = 112,
            [Key.Home] = 122,
            [Key.End] = 123,
            [Key.PageUp] = 92,
            [Key.PageDown] = 93,
            [Key.PadEnter] = 160,
            [Key.PadDivide] = 154,
            [Key.PadMultiply] = 155,
            [Key.PadPlus] = 157,
            [Key.PadMinus] = 156,
            [Key.PadPeriod] = 158,
            [Key.PadEquals] = 161,
        };
        // Each run gives its first key, its last key and the code of the first. The distance from
        // the first key is added to that code: Key.F5 is 4 after Key.F1, so it gets 131 + 4 = 135,
        // and Key.Pad9 gets 144 + 9 = 153. This holds only while the keys of a run are consecutive
        // in Key, as their codes are in keyNames.
        foreach (
            var (first, last, code) in new[] { (Key.D0, Key.D9, 7), (Key.A, Key.Z, 29), (Key.F1, Key.F12, 131), (Key.Pad0, Key.Pad9, 144) }
        )
            for (var key = first; key <= last; key++)
                codes[key] = code + (key - first);
        return codes;
    }
}
