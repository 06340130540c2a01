namespace Ferrowick;

/// <summary>The buildings pay their income once in each second of game time.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Each step is guarded on its own, so that an error in refreshing the screen never stops the income.</summary>
    IEnumerator<Wait> GenerateCookiesOverTime()
    {
        Action[] steps = [CountBoostsDown, () => AddRubies(rubiesPerSecond, showEffect: false), () => UpdateUI(), PossibilityCheck];
        while (true)
        {
            yield return Wait.Seconds(1);
            foreach (var step in steps)
                World.Current.Try(step, this);
        }
    }
}
