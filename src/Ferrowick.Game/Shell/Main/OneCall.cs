namespace Ferrowick;

/// <summary>
/// Late in the game many things have a red dot at once. Only one of them calls, so that the player sees where to go first. The others wait
/// as small points.
/// </summary>
public sealed class OneCall(TopView town, Tabs tabs) : Component
{
    /// <summary>All red dots outside the lists, in the order in which they call: what is free, what is new, and then the rest.</summary>
    readonly Dot[] dots =
    [
        town.growthButton.alert,
        town.cityThings.achievementsButton.alert,
        town.cityThings.strength.cpAlert,
        town.expeditionButton.alert,
        town.portal.Alert,
        town.cityThings.inviteButton.alert,
        town.cityThings.halloweenObj.alert,
        .. tabs.all.Select(tab => tab.alert),
        town.shopButton.alert,
        town.cityThings.optionsButton.alert,
    ];

    protected override void OnFrame()
    {
        var isCalled = false;
        foreach (var dot in dots)
        {
            dot.Waits = isCalled;
            // A quiet dot calls nobody, nor does that of a button that is still hidden.
            isCalled |= dot is { Running: true, Quiet: false };
        }
    }
}
