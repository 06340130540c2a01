namespace Ferrowick;

/// <summary>A tap on the stone. Ten in a second earn; the rest only ring.</summary>
public sealed partial class MainBehaviour
{
    const float ClickThreshold = 0.1f,
        ClickPeriod = 1;
    const int MaxClicksPerPeriod = 10;

    int clickCount;
    double lastResetTime;

    public BigInteger touchCount { get; set; } // strikes that earned, by hand and by pickaxe

    public void OnCookieClicked()
    {
        if (rebirthing || World.Current.Game.Now - lastResetTime < ClickThreshold)
            return;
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
