namespace Ferrowick;

/// <summary>The actions that have a key, the player's own choice of keys, and the dispatch of key presses.</summary>
public sealed partial class MainBehaviour
{
    const int Escape = 111;

    /// <summary>The code of the key "1". The digits after it have the following codes.</summary>
    const int Digit1 = 8;

    /// <summary>What can be done by key, and the code of the key that does it until the player chooses another.</summary>
    public static readonly (string Label, int Key)[] keyActions =
    [
        ("Screen 1", Digit1),
        ("Screen 2", Digit1 + 1),
        ("Screen 3", Digit1 + 2),
        ("Screen 4", Digit1 + 3),
        ("Screen 5", Digit1 + 4),
        ("Close Screen / Show Settings Screen", Escape),
    ];

    /// <summary>The keys that the player has chosen, by action.</summary>
    public readonly Dictionary<int, int> currentMappingKeys = [];
    public readonly List<HotkeyController> hotkeyControllers = [];

    /// <summary>
    /// Gives an action another key. Its default key keeps working unless another action takes it. Escape cannot be taken, and two actions
    /// never share a key.
    /// </summary>
    public bool Remap(int action, int keycode)
    {
        if (action < 0 || action >= keyActions.Length || keycode < 0 || (keycode == Escape && keyActions[action].Key != Escape))
            return false;
        if (currentMappingKeys.Any(other => other.Key != action && other.Value == keycode))
            return false;
        currentMappingKeys[action] = keycode;
        return true;
    }

    /// <summary>Whether these keys may open the lists: each exists on the keyboard, none comes twice, and none is Escape.</summary>
    public static bool MayOpenLists(int[] keycodes) =>
        keycodes.Length <= PetsTab
        && keycodes.Distinct().Count() == keycodes.Length
        && keycodes.All(code => code != Escape && s_KeyToAndroidKeyCode.ContainsValue(code));

    void DispatchKeys()
    {
        foreach (var key in World.Current.Input.Keys)
        {
            var code = ToAndroidKeyCode(key);
            if (code < 0)
                continue;
            var action = Array.FindIndex(keyActions, own => own.Key == code);
            foreach (var (chosen, mapped) in currentMappingKeys)
                if (mapped == code)
                    action = chosen;
            if (action >= 0)
                hotkeyControllers.FindLast(hotkey => hotkey.GPGInputID == action && hotkey.CanInvoke())?.OnKeyPressed();
        }
    }
}
