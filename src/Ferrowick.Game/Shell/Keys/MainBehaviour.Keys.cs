namespace Ferrowick;

/// <summary>The actions that have a key, the player's own choice of keys, and the dispatch of key presses.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>What can be done by key, and the key that does it until the player chooses another.</summary>
    public static readonly (string Label, Key Key)[] keyActions =
    [
        ("Screen 1", Key.D1),
        ("Screen 2", Key.D2),
        ("Screen 3", Key.D3),
        ("Screen 4", Key.D4),
        ("Screen 5", Key.D5),
        ("Close Screen / Show Settings Screen", Key.Escape),
    ];

    /// <summary>The keys that the player has chosen, by action.</summary>
    public readonly Dictionary<int, Key> currentMappingKeys = [];
    public readonly List<HotkeyController> hotkeyControllers = [];

    /// <summary>
    /// Gives an action another key. Its default key keeps working unless another action takes it. Escape cannot be taken, and two actions
    /// never share a key.
    /// </summary>
    public bool Remap(int action, Key key)
    {
        if (action < 0 || action >= keyActions.Length || key == Key.None || (key == Key.Escape && keyActions[action].Key != Key.Escape))
            return false;
        if (currentMappingKeys.Any(other => other.Key != action && other.Value == key))
            return false;
        currentMappingKeys[action] = key;
        return true;
    }

    /// <summary>Whether these keys may open the lists: each has a name, none comes twice, and none is Escape.</summary>
    public static bool MayOpenLists(Key[] keys) =>
        keys.Length <= PetsTab && keys.Distinct().Count() == keys.Length && keys.All(key => key != Key.Escape && KeyNames.Of(key) != "");

    void DispatchKeys()
    {
        foreach (var key in World.Current.Input.Keys)
        {
            var action = Array.FindIndex(keyActions, own => own.Key == key);
            foreach (var (chosen, mapped) in currentMappingKeys)
                if (mapped == key)
                    action = chosen;
            if (action >= 0)
                hotkeyControllers.FindLast(hotkey => hotkey.GPGInputID == action && hotkey.CanInvoke())?.OnKeyPressed();
        }
    }
}
