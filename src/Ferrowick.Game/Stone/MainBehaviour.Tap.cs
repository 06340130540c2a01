namespace Ferrowick;

/// <summary>A tap on the stone. Only the first ten taps of each second earn rubies; further ones are shown but earn nothing.</summary>
public sealed partial class MainBehaviour
{
    const float ClickThreshold = 0.1f;
    const float ClickPeriod = 1;
    const int MaxClicksPerPeriod = 10;

    int clickCount;
    double lastResetTime;

    /// <summary>The hits that earned rubies, by taps and by magic pickaxes.</summary>
    public BigInteger touchCount { get; set; }

    /// <summary>Answers whether the tap earned rubies.</summary>
    public bool OnCookieClicked()
    {
        if (rebirthing || World.Current.Game.Now - lastResetTime < ClickThreshold)
            return false;
        var earns = clickCount++ < MaxClicksPerPeriod;
        var value = DwarfHitValue();
        if (earns)
        {
            AddRubies(value, showEffect: false);
            UpdateUI(instantValue: value, rows: false);
            PossibilityCheck();
            touchCount++;
        }
        Calls.StoneHit(value);
        return earns;
    }

    void RestartTapWindow()
    {
        var now = World.Current.Game.Now;
        if (!Sleeping && now - lastResetTime > ClickPeriod)
        {
            lastResetTime = now;
            clickCount = 0;
        }
    }
}
