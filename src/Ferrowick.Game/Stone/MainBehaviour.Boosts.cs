namespace Ferrowick;

/// <summary>What makes the town richer or stronger for a while. Times are whole seconds left.</summary>
public sealed partial class MainBehaviour
{
    public int doubleRubyTime
    {
        get;
        set
        {
            var switches = field > 0 != value > 0;
            field = value;
            if (switches) RecalculateRates();
        }
    }

    public int doubleAttackTime
    {
        get;
        set
        {
            var switches = field > 0 != value > 0;
            field = value;
            if (switches) RecalculateRates();
        }
    }

    public int watchHalfEnemiesTime { get; set; }

    public bool berserker { get; set; }             // the dwarf strikes by himself
    public bool megaRuby { get; set; }              // each strike is worth a thousand
    public bool spectralDwarf { get; set; }         // ghosts buy levels

    void CountBoostsDown()
    {
        if (doubleAttackTime > 0) doubleAttackTime--;
        if (doubleRubyTime > 0) doubleRubyTime--;
        if (watchHalfEnemiesTime > 0) watchHalfEnemiesTime--;
    }

    void RecalculateRates()
    {
        RecalculateAtkPerSec();
        RecalculateRubiesPerSec();
    }
}
