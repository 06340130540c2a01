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

    /// <summary>
    /// An offer opens over any other screen, but it never bursts in on something that the player has just won, nor on a fight that he watches
    /// or on somebody who speaks.
    /// </summary>
    bool OffersWait => InCeremony || Battle.Talking || PvpBattleManager.instance is not null || GlobalBossScreen.instance is not null;

    IEnumerator<Wait> ShowNewOffer(string offer)
    {
        if (offer == "stolen_treasure_2")
            yield return Wait.Seconds(SecondsToGreetHero);
        while (OffersWait)
        {
            yield return Wait.Until(() => !OffersWait);
            yield return Wait.RealSeconds(SecondsAfterCeremony);
        }

        // The player may have opened it by its button meanwhile.
        if (!Hub.Sleeping && Hub.IsOnOffer(offer) && !PromoScreenManager.IsOpen(offer))
            PromoScreenManager.Show(offer);
    }
}
