namespace Ferrowick;

/// <summary>The dwarf sees red and strikes twenty times a second.</summary>
public sealed partial class MainBehaviour
{
    const float Rage = 2.25f,
        BerserkPause = 0.05f;

    IEnumerator<Wait> Berserk()
    {
        Calls.Sound(Arrives);
        Calls.Sound("berserker");
        yield return Wait.RealSeconds(Rage);
        while (true)
        {
            var value = DwarfHitValue(isBerserk: true);
            AddRubies(value, showEffect: false);
            UpdateUI(instantValue: value, rows: false, power: false);
            Calls.BerserkHit(value);
            yield return Wait.Seconds(BerserkPause);
        }
    }
}
