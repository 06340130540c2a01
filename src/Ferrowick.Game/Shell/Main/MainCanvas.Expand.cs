namespace Ferrowick;

/// <summary>Standing, the lists have half the window. The player can spread them over the street: the mine moves up with them, so that he can go on tapping.</summary>
public sealed partial class MainCanvas
{
    const float Rises = 360,
        Takes = 0.25f;
    float risen;

    /// <summary>A list is spread over the street.</summary>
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
        if (isMaximized && LootBagPanel.IsOpen)
            Expand(false); // the bag lies over the street and needs its room
        var pets = Hub.curScreen == MainBehaviour.PetsTab; // they have a yard in place of street and mine, and the tabs lie below it as always
        var spoken = DialogueScreenManager.instance != null; // who speaks stands before the street, and the stone must stay free
        var goal = isMaximized && !pets && !spoken ? 1 : 0;
        if (risen == goal)
            return;
        var step = pets ? 1 : World.Current.Real.Delta / Takes;
        risen = goal > risen ? Math.Min(goal, risen + step) : Math.Max(goal, risen - step);
        var by = MathF.Round(Rises * Ease.Out(risen));
        topView.Rise(by, risen);
        tabs.Shift = new(0, by);
        foreach (var area in listAreas)
            area.Rise(by);
    }
}
