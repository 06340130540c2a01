namespace Ferrowick;

/// <summary>Once a second of game time the town pays.</summary>
public sealed partial class MainBehaviour
{
    IEnumerator<Wait> GenerateCookiesOverTime()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            CountBoostsDown();
            AddRubies(rubiesPerSecond, showEffect: false);
            UpdateUI();
            PossibilityCheck();
        }
    }
}
