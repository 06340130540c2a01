namespace Ferrowick;

/// <summary>What the player is asked before a rebirth and a fast advance, and what he sees of them.</summary>
public sealed partial class MainCanvas
{
    void BindRebirth()
    {
        Hub.Calls.AskForRebirth += AskForRebirth;
        Hub.Calls.RebirthBegins = HideTown;
        Hub.Calls.RebirthCounted = CountRebirth;
        DaysFlyBy? days = null;
        Hub.Calls.DaysFlyBy += () => days = topView.street.Add(new DaysFlyBy());
        Hub.Calls.DaysFlown = day => days!.CountUpTo(day);
    }

    static void AskForRebirth(bool journey, Action accepted) =>
        RebirthQuestion.Show(
            journey,
            yes =>
            {
                if (yes)
                    accepted();
            }
        );

    Wait HideTown(bool journey)
    {
        var effect = Add(new RebirthEffect(journey ? Orders.OverLands : Orders.Rebirth));
        return Wait.Until(() => effect.Warped);
    }

    static Wait CountRebirth()
    {
        RebirthCountScreenManager.Show();
        return Wait.Until(() => RebirthCountScreenManager.instance is null);
    }

    public static void ShowFastAdvanceScreen()
    {
        if (!Hub.AcceptInteraction())
            return;
        Hub.Calls.Sound(Sfx.Press);
        FastAdvanceQuestion.Show();
    }
}
