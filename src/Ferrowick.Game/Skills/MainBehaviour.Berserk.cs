namespace Ferrowick;

/// <summary>The berserk skill: after its opening animation the dwarf hits the stone by himself, twenty times a second.</summary>
public sealed partial class MainBehaviour
{
    const float BerserkOpeningSeconds = 2.25f;
    const float SecondsBetweenBerserkHits = 0.05f;

    IEnumerator<Wait> Berserk()
    {
        Calls.Sound(SkillStartSound);
        Calls.Sound("berserker");
        yield return Wait.RealSeconds(BerserkOpeningSeconds);
        while (true)
        {
            var value = DwarfHitValue(isBerserk: true);
            AddRubies(value, showEffect: false);
            UpdateUI(instantValue: value, rows: false, power: false);
            Calls.BerserkHit(value);
            yield return Wait.Seconds(SecondsBetweenBerserkHits);
        }
    }
}
