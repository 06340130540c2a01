namespace Ferrowick;

public enum CrossPromotionScreenType
{
    BRACKENFALL,
    DISCORD,
    INSTAGRAM,
}

/// <summary>A link out of the game that the time traveller recommends. Following it pays coins once.</summary>
/// <param name="Tag">the tag of the traveller's visit that recommends it</param>
/// <param name="Keys">the prefix of its text keys</param>
/// <param name="Statistic">the event that is logged when the player follows the link</param>
public sealed record CrossPromotion(CrossPromotionScreenType Type, string Tag, string Keys, string Statistic)
{
    public const int Coins = 50;
    const int FlyingCoins = 20;

    /// <summary>Up to this day of the main region, the links show no red dot in the options.</summary>
    const int LastQuietDay = 99;

    // csharpier-ignore
    public static readonly CrossPromotion[] Rows =
    [
        new(CrossPromotionScreenType.BRACKENFALL, "Traveller Crosspromotion",           "crosspromotion", "brackenfall_crosspromotion"),
        new(CrossPromotionScreenType.DISCORD,     "Traveller Crosspromotion Discord",   "discord",        "join_discord"),
        new(CrossPromotionScreenType.INSTAGRAM,   "Traveller Crosspromotion Instagram", "instagram",      "join_instagram"),
    ];

    public bool Followed => Hub.followedCrossPromotions.Contains(Type);
    public bool WearsDot => !Followed && Lands.MaxReachedDayExpeditions[0] > LastQuietDay;

    public string Address =>
        Type switch
        {
            CrossPromotionScreenType.BRACKENFALL => Hub.Links.Brackenfall,
            CrossPromotionScreenType.DISCORD => Hub.Links.Community,
            _ => Hub.Links.Pictures,
        };

    public TravellerDialog Visit =>
        new(Tag)
        {
            title = $"{Keys}_title",
            largeDescription = $"{Keys}_desc",
            rewardIcon = TravellerDialog.Coins,
            rewardValue = Coins,
            buttonDontRate = "no",
            buttonRate = "download_bkfl",
            appearOnce = true,
        };

    public void Open()
    {
        if (Links.CanOpen(Address))
            Links.Open(Address);
        else
            Hub.Calls.Warning("link_not_set");
    }

    /// <summary>The coins are paid for the wish to go there, even if no road leads there yet.</summary>
    public void Follow()
    {
        Analytics.LogEvent(Statistic);
        Open();
        if (!Hub.followedCrossPromotions.Add(Type))
            return;
        Hub.gold += Coins; // not counted in the total of all time
        Hub.Calls.WinEffect("coin", FlyingCoins);
        SaveGameManager.instance?.Save(uploadToCloud: false);
    }
}
