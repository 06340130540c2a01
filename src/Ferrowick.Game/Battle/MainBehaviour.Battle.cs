namespace Ferrowick;

/// <summary>What the town knows of the battle, and the battle of the town.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The time away has been played through.</summary>
    public bool finishedSimulate { get; set; }

    /// <summary>Only half of a wave comes, for good.</summary>
    public bool HalfEnemies { get; set; }

    // Treasures of the lands beyond the town. Each is offered once, in this order, and its date says until when
    public DateTime stolenTreasure1Forest { get; set; }
    public DateTime stolenTreasure2Forest { get; set; }
    public DateTime stolenTreasure4Forest { get; set; }
    public DateTime stolenTreasure1Snow { get; set; }
    public DateTime stolenTreasure2Snow { get; set; }
    public DateTime stolenTreasure4Snow { get; set; }

    /// <summary>A won day may open the next treasure of the land.</summary>
    public void OfferLandTreasure(int day)
    {
        var (name, from) = Lands.CurrentExpedition switch
        {
            1 => stolenTreasure1Forest == default ? ("stolen_treasure_1_forest", 10) : stolenTreasure2Forest == default ? ("stolen_treasure_2_forest", 100)
                : stolenTreasure4Forest == default ? ("stolen_treasure_4_forest", 1000) : ("", 0),
            2 => stolenTreasure1Snow == default ? ("stolen_treasure_1_snow", 10) : stolenTreasure2Snow == default ? ("stolen_treasure_2_snow", 100)
                : stolenTreasure4Snow == default ? ("stolen_treasure_4_snow", 1000) : ("", 0),
            _ => ("", 0),
        };
        if (name.Length > 0 && day >= from) Calls.Offer(name);
    }
}
