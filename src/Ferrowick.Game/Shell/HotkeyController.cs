namespace Ferrowick;

/// <summary>When a key may press its button.</summary>
public enum TriggerCondition { NONE, ONLY_IN_PRIORITY_SCREEN, ONLY_WITHOUT_PRIORITY_SCREEN }

/// <summary>Presses the button it hangs on when its key goes down. The newest open screen has the keys first: Escape closes one after the other and then opens the options.</summary>
public sealed class HotkeyController(Key key, TriggerCondition triggerType) : Component
{
    public bool CanInvoke()
    {
        var open = MainCanvas.instance!.priotyScreens;
        return triggerType switch
        {
            TriggerCondition.ONLY_IN_PRIORITY_SCREEN => open.Count > 0 && Within(open[^1]),
            TriggerCondition.ONLY_WITHOUT_PRIORITY_SCREEN => open.Count == 0,
            _ => true,
        } && Seen;
    }

    protected override void OnFrame()
    {
        if (World.Current.Input.Keys.Contains(key) && CanInvoke()) ((Button)Object).Click();
    }

    bool Within(SceneObject screen)
    {
        for (var at = Object; at != null; at = at.Parent) if (at == screen) return true;
        return false;
    }

    bool Seen
    {
        get
        {
            for (var at = Object; at != null; at = at.Parent) if (at.Opacity <= 0 || !at.Touchable) return false;
            return true;
        }
    }
}
