namespace Ferrowick;

/// <summary>
/// Covers the town until the player's game is loaded and all that will be seen is painted. It goes as soon as both are done,
/// and takes no presses on its way up: the first tap counts.
/// </summary>
public sealed partial class LoadingScreenManager : Single<LoadingScreenManager>
{
    const float Shortest = 0.25f,
        Longest = 6,
        Leaving = 0.55f,
        Dots = 0.5f;

    float age,
        value;
    bool drawn,
        whole;

    protected override void OnCreated()
    {
        if (MainCanvas.instance is { } canvas)
            canvas.InView = false; // its pictures come after those of this screen
        Start(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        Say("loading_check1");
        yield return Wait.Until(() => drawn ? guests.All(g => g.Ready) || age > Longest / 2 : Saved);
        var seen = age;
        MainCanvas.instance!.InView = true;
        if (!drawn)
        {
            Destroy();
            yield break;
        } // nobody is looking
        yield return Wait.Until(() => Saved);
        Say("loading_check2");
        yield return Wait.Until(() => (Painted >= 1 && age > seen + Shortest) || age > Longest);
        if (HQScreenManager.instance != null)
        {
            // The comic of the first start lies over this screen, and fades straight to the town.
            Opacity = 0;
            yield return Wait.Until(() => HQScreenManager.instance == null);
            Destroy();
            yield break;
        }
        Say("loading_check3");
        whole = true;
        yield return Wait.Until(() => value > 0.98f);
        Touchable = false;
        for (var t = 0f; t < 1; t += World.Current.Real.Delta / Leaving)
        {
            Shift = new(0, Height * Ease.In(t)); // the look goes down, from the street to the stone
            yield return Wait.Frame;
        }
        Destroy();
    }

    static bool Saved => Hub.isSecureToSave;

    /// <summary>How much of what is on the screen has its picture.</summary>
    static float Painted =>
        Figures.instance is { Waiting: > 0 } ? 0.5f
        : World.Current.Pictures is { Asked: > 0 } pictures ? (float)pictures.Done / pictures.Asked
        : 0;

    protected override void OnDraw(Painter painter) => drawn = true;

    protected override void OnFrame()
    {
        var passed = World.Current.Real.Delta;
        age += passed;
        var goal =
            whole ? 1
            : !MainCanvas.instance!.InView ? 0.3f
            : !Saved ? 0.5f
            : 0.5f + 0.5f * Painted * Math.Min(1, age / Shortest);
        value += (goal - value) * Math.Min(1, (whole ? 25 : 9) * passed);
        Show(value);
        dots.Value = "..."[..(1 + (int)(age / Dots + 1) % 3)];
    }

    void Say(string key) => feedback.Key = key;
}
