namespace Ferrowick;

/// <summary>Opens an offer by the number of its button.</summary>
public sealed partial class MainCanvas
{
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
}
