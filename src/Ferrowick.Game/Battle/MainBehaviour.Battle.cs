namespace Ferrowick;

/// <summary>The hub's state and offers that belong to the battle.</summary>
public sealed partial class MainBehaviour
{
    static readonly (int Treasure, int FromDay)[] RegionTreasureDays = [(1, 10), (2, 100), (4, 1000)];

    /// <summary>The time away has been simulated, so the battle may run.</summary>
    public bool finishedSimulate { get; set; }

    /// <summary>The lasting perk that halves every wave.</summary>
    public bool HalfEnemies { get; set; }

    /// <summary>In the forest and the snow, a won day opens the region's next treasure offer once its day is reached.</summary>
    public void OfferRegionTreasure(int day)
    {
        if (Lands.CurrentExpedition is not (1 or 2))
            return;
        var region = Lands.CurrentExpedition == 1 ? "forest" : "snow";
        foreach (var (treasure, from) in RegionTreasureDays)
        {
            var offer = $"stolen_treasure_{treasure}_{region}";
            if (WasOffered(offer))
                continue;
            if (day >= from)
                Offer(offer);
            return;
        }
    }
}
