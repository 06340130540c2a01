namespace Ferrowick;

/// <summary>Opens an offer: by the number of its button, or by itself when it begins.</summary>
public sealed partial class MainCanvas
{
    /// <summary>The offer that comes with a new hero waits so long, so that the hero is seen to arrive first.</summary>
    const float SecondsToGreetHero = 2;

    /// <summary>
    /// An offer that had to wait leaves the player so long to look around. Some ceremonies end on the screen below: a conquered land uncovers
    /// its neighbours on the map.
    /// </summary>
    const float SecondsToLookAround = 1.5f;

    /// <summary>The offers in the order of their buttons, which count from 1.</summary>
    // csharpier-ignore
    public static readonly IReadOnlyList<string> NumberedOffers =
    [
        "stolen_treasure_1", "stolen_treasure_2", "stolen_treasure_3", "stolen_treasure_4", "stolen_treasure_5",
        "dark_treasure_1", "dark_treasure_2", "dark_treasure_3", "dark_treasure_4", "dark_treasure_5",
        "champion_treasure_1", "champion_treasure_2", "champion_treasure_3", "champion_treasure_4",
        "stolen_treasure_1_forest", "stolen_treasure_2_forest", "stolen_treasure_1_snow", "stolen_treasure_2_snow",
        "stolen_treasure_4_forest", "stolen_treasure_4_snow",
    ];

    /// <param name="index">the button's number; one that no offer has opens nothing</param>
    public static void OpenPromoScreen(int index)
    {
        if (Hub.AcceptInteraction() && NumberedOffers.ElementAtOrDefault(index - 1) is { } offer)
            PromoScreenManager.Show(offer);
    }

    /// <summary>The preference that is set from an offer's beginning until the player has seen it.</summary>
    public static string Delayed(string offer) => "delayed_" + offer;

    /// <summary>Offers that still waited when the game was closed.</summary>
    IEnumerator<Wait> ShowDelayedOffers()
    {
        yield return Wait.Until(() => Hub.isSecureToSave && LoadingScreenManager.instance is null);
        foreach (var offer in NumberedOffers)
            if (World.Current.Device.Preferences.Get(Delayed(offer), 0) != 0)
                Start(ShowNewOffer(offer));
    }

    /// <summary>
    /// An offer opens over any list or page that the player has opened, but not as long as <see cref="IsEngrossed"/> is true. So offers that
    /// begin together follow each other.
    /// </summary>
    IEnumerator<Wait> ShowNewOffer(string offer)
    {
        var preferences = World.Current.Device.Preferences;
        preferences.Set(Delayed(offer), 1);
        if (offer == "stolen_treasure_2")
            yield return Wait.Seconds(SecondsToGreetHero);
        while (IsEngrossed)
        {
            yield return Wait.Until(() => !IsEngrossed);
            yield return Wait.RealSeconds(SecondsToLookAround);
        }

        // The player may have opened it by its button meanwhile.
        if (preferences.Get(Delayed(offer), 0) == 0)
            yield break;
        preferences.Delete(Delayed(offer));
        if (!Hub.Sleeping && Hub.IsOnOffer(offer))
            PromoScreenManager.Show(offer);
    }
}
