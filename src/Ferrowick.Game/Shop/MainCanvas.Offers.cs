namespace Ferrowick;

/// <summary>Opens an offer: by the number of its button, or by itself when it begins.</summary>
public sealed partial class MainCanvas
{
    /// <summary>The offer that comes with a new hero waits so long, so that the hero is seen to arrive first.</summary>
    const float SecondsToGreetHero = 2;

    /// <summary>Some ceremonies end on the screen below: a conquered land uncovers its neighbours on the map.</summary>
    const float SecondsAfterCeremony = 1.5f;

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

    /// <summary>The preference that is set while an offer waits to be shown.</summary>
    static string Delayed(string offer) => "delayed_" + offer;

    /// <summary>Something else has opened by itself, and an offer would lie over it.</summary>
    static bool IsAnnouncing => PromoScreenManager.instance is not null || NewSeasonScreenManager.instance is not null;

    /// <summary>Offers that still waited when the game was closed.</summary>
    IEnumerator<Wait> ShowDelayedOffers()
    {
        yield return Wait.Until(() => Hub.isSecureToSave && LoadingScreenManager.instance is null);
        foreach (var offer in NumberedOffers)
            if (World.Current.Device.Preferences.Get(Delayed(offer), 0) != 0)
                Start(ShowNewOffer(offer));
    }

    /// <summary>
    /// An offer opens over any screen that the player has opened, but it never bursts in on something that he has just won, on a fight or on
    /// somebody who speaks. Offers that begin together follow each other.
    /// </summary>
    IEnumerator<Wait> ShowNewOffer(string offer)
    {
        var preferences = World.Current.Device.Preferences;
        preferences.Set(Delayed(offer), 1);
        if (offer == "stolen_treasure_2")
            yield return Wait.Seconds(SecondsToGreetHero);
        while (IsEngrossed || IsAnnouncing)
        {
            var pause = IsEngrossed ? SecondsAfterCeremony : 0;
            yield return Wait.Until(() => !IsEngrossed && !IsAnnouncing);
            yield return Wait.RealSeconds(pause);
        }
        preferences.Delete(Delayed(offer));

        // The player may have opened it by its button meanwhile.
        if (!Hub.Sleeping && Hub.IsOnOffer(offer) && !PromoScreenManager.IsOpen(offer))
            PromoScreenManager.Show(offer);
    }
}
