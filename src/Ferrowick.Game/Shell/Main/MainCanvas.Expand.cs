namespace Ferrowick;

/// <summary>
/// In portrait the lists have half the window, and the player can expand them over the street. The mine moves up with them, so that he can
/// go on tapping.
/// </summary>
public sealed partial class MainCanvas
{
    const float ExpandDistance = 360;
    const float ExpandSeconds = 0.25f;

    float risen;

    /// <summary>Whether the lists are expanded over the street.</summary>
    public bool isMaximized { get; private set; }

    public void ToggleExpandView()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (LootBagPanel.IsOpen)
            LootBagPanel.Switch();
        Expand(!isMaximized);
    }

    void Expand(bool on)
    {
        isMaximized = on;
        foreach (var area in listAreas)
            area.expand.Icon = on ? ListArea.Shrink : ListArea.Spread;
    }

    protected override void OnFrame()
    {
        // The open bag lies over the street and needs that room.
        if (isMaximized && LootBagPanel.IsOpen)
            Expand(false);
        // The pets' yard replaces street and mine, and keeps the tabs in their usual place.
        var pets = Hub.curScreen == MainBehaviour.PetsTab;
        // A speaker stands in front of the street, and must not cover the stone.
        var spoken = DialogueScreenManager.instance != null;
        var goal = isMaximized && !pets && !spoken ? 1 : 0;
        if (risen == goal)
            return;
        // The button, the tabs and the stone are about to leave the player's hand, and a row or a door comes under it.
        if (risen is 0 or 1)
            OutlastDoubleClick();
        var step = pets ? 1 : World.Current.Real.Delta / ExpandSeconds;
        risen = goal > risen ? Math.Min(goal, risen + step) : Math.Max(goal, risen - step);
        var by = MathF.Round(ExpandDistance * Ease.Out(risen));
        topView.Rise(by, risen);
        tabs.Shift = new(0, by);
        foreach (var area in listAreas)
            area.Rise(by);
    }
}
