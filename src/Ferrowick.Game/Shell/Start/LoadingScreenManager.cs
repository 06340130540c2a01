namespace Ferrowick;

/// <summary>
/// Covers the town until the player's game is loaded and all that will be seen is painted. It goes as soon as both are done,
/// and lets presses through while it slides away, so that the first tap counts.
/// </summary>
public sealed partial class LoadingScreenManager : Single<LoadingScreenManager>
{
    const float ShortestSeconds = 0.25f;
    const float LongestSeconds = 6;
    const float LeaveSeconds = 0.55f;

    /// <summary>If the cloud has not sent the player's game after so long, this screen says what it waits for.</summary>
    const float QuietSeconds = 1;
    const float SecondsPerDot = 0.5f;

    // How far the bar fills for each stage of the start. The rest is for painting the town.
    const float PartForOwnPictures = 0.3f;
    const float PartForSave = 0.5f;
    const float NearlyFull = 0.98f;

    // The share of its way to the goal that the bar covers, per second.
    const float BarSpeed = 9;
    const float FinalBarSpeed = 25;

    float age,
        value;
    bool drawn,
        dressed,
        whole;

    /// <summary>This screen is built before the town, so that it can be shown early. This call tells it that the town stands.</summary>
    public void CoverTown()
    {
        // The main screen is hidden for now, so that this screen's pictures are painted first.
        MainCanvas.instance!.InView = false;
        Start(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        Say("loading_check1");

        // The player may first have to choose his game, so the comic of the first start waits with him.
        var comic = HQScreenManager.instance;
        comic?.Active = false;
        yield return Wait.Until(() => drawn ? guests.All(g => g.Ready) || age > LongestSeconds / 2 : SaveIsLoaded);
        var seen = age;
        MainCanvas.instance!.InView = true;
        if (!drawn)
        {
            comic?.Active = true;
            Destroy();
            yield break;
        }
        while (!SaveIsLoaded)
        {
            if (age > QuietSeconds && SaveGameManager.instance is { AsksCloud: true })
                Say("loading_cloud");
            yield return Wait.Frame;
        }
        comic?.Active = true;
        Say("loading_check2");
        yield return Wait.Until(() => (Painted >= 1 && age > seen + ShortestSeconds) || age > LongestSeconds);
        if (HQScreenManager.instance != null)
        {
            // The comic lies over this screen, and fades straight to the town.
            Opacity = 0;
            yield return Wait.Until(() => HQScreenManager.instance == null);
            Destroy();
            yield break;
        }
        Say("loading_check3");
        whole = true;
        yield return Wait.Until(() => value > NearlyFull);
        Touchable = false;
        for (var t = 0f; t < 1; t += World.Current.Real.Delta / LeaveSeconds)
        {
            // It rises like a curtain, so the stone is the first thing of the town to be seen.
            Shift = new(0, Height * Ease.In(t));
            yield return Wait.Frame;
        }
        Destroy();
    }

    static bool SaveIsLoaded => Hub.isSecureToSave;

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
        if (!dressed)
            ShowWords(drawn && World.Current.Pictures is var pictures && pictures.Done >= pictures.Asked);
        var goal =
            whole ? 1
            : !MainCanvas.instance!.InView ? PartForOwnPictures
            : !SaveIsLoaded ? PartForSave
            : Ease.Between(PartForSave, 1, Painted * Math.Min(1, age / ShortestSeconds));
        value += (goal - value) * Math.Min(1, (whole ? FinalBarSpeed : BarSpeed) * passed);
        Show(value);
        dots.Value = "..."[..(1 + (int)(age / SecondsPerDot + 1) % 3)];
    }

    /// <summary>No word is shown before the boards on which they are written.</summary>
    void ShowWords(bool shows)
    {
        dressed = shows;
        sign.IsPainted = percent.Active = feedback.Active = dots.Active = shows;
    }

    /// <summary>The dots find their place in the next frame, when the new text has been measured.</summary>
    void Say(string key)
    {
        if (feedback.Key == key)
            return;
        feedback.Key = key;
        dots.Value = "";
    }
}
