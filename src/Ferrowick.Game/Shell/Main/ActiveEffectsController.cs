namespace Ferrowick;

/// <summary>What works at the moment besides the boosts of the earth strip: half waves, and what was taken from the bag. Held, an icon says what it does.</summary>
public sealed class ActiveEffectsController : SceneObject
{
    const int Look = 20, Line = 4;              // frames between two looks; icons side by side
    const float Face = 48, Step = 53;

    readonly (Button Icon, Func<bool> Works)[] effects;

    public ActiveEffectsController() : base("ActiveEffects") => Children = [.. (effects =
    [
        (Icon("Amaterasu", "Icons/scroll-half", "half_enemies"), () => Hub.HalfEnemies),
        (Icon("AmaterasuFake", "Icons/video", "fewer_enemies"), () => Hub.watchHalfEnemiesTime > 0),
        .. BagItem.Rows.Select(item => (Icon(item.name, item.imgPath, $"Misc/{item.name}"), (Func<bool>)(() => Bag.ActiveEffect(item.name)))),
    ]).Select(effect => effect.Icon)];

    static Button Icon(string name, string picture, string key)
    {
        var button = new Button(name, "Kit/round-dark") { Travel = 0, Active = false, Children = [new Image("Icon", picture) { Place = Place.Inside(9) }] };
        button.Touched = () => InfoArea.Show(button, key, $"{key}_desc");
        return button;
    }

    protected override void OnFrame()
    {
        if (World.Current.FrameNumber % Look == 0 && World.Current.TimeScale <= 5) CheckActiveEffects();
    }

    /// <summary>From the right, in the order of the list.</summary>
    public void CheckActiveEffects()
    {
        var shown = 0;
        foreach (var (icon, works) in effects)
            if (icon.Active = works())
            {
                icon.Place = new(Width - Face - shown % Line * Step, shown / Line * Step, Face, Face);
                shown++;
            }
    }
}
