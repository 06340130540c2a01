namespace Ferrowick;

/// <summary>When a key may press its button.</summary>
public enum TriggerCondition
{
    NONE,
    ONLY_IN_PRIORITY_SCREEN,
    ONLY_WITHOUT_PRIORITY_SCREEN,
}

/// <summary>
/// Answers a key, or the one that the player has put in its place. The newest open screen has the keys first, so Escape closes one
/// screen after the other and then opens the options.
/// </summary>
/// <param name="answer">what the key does; without it, the key presses the button that this component is attached to</param>
public sealed class HotkeyController(Key key, TriggerCondition triggerType, Action? answer = null) : Component
{
    public readonly int GPGInputID = Array.FindIndex(MainBehaviour.keyActions, action => action.Key == key);

    public void OnKeyPressed() => (answer ?? ((Button)Object).Click)();

    public bool CanInvoke()
    {
        var open = MainCanvas.instance!.priotyScreens;
        var isItsTurn = triggerType switch
        {
            TriggerCondition.ONLY_IN_PRIORITY_SCREEN => open.Count > 0 && Within(open[^1]),
            TriggerCondition.ONLY_WITHOUT_PRIORITY_SCREEN => open.Count == 0 && LoadingScreenManager.instance == null,
            _ => true,
        };
        return isItsTurn && CanBePressed;
    }

    protected override void OnEnabled() => Hub.hotkeyControllers.Add(this);

    protected override void OnDisabled() => Hub.hotkeyControllers.Remove(this);

    bool Within(SceneObject screen)
    {
        for (var at = Object; at != null; at = at.Parent)
            if (at == screen)
                return true;
        return false;
    }

    bool CanBePressed
    {
        get
        {
            for (var at = Object; at != null; at = at.Parent)
                if (at.Opacity <= 0 || !at.Touchable || !at.InView)
                    return false;
            return true;
        }
    }
}
