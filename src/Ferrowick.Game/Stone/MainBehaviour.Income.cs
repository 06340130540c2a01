namespace Ferrowick;

/// <summary>Once a second of game time the town pays.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The payment stands apart from all that tells the screen about it, so that an error there never stops the town.</summary>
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
