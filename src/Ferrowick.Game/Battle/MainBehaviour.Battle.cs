namespace Ferrowick;

/// <summary>What the town knows of the battle, and the battle of the town.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The time away has been played through.</summary>
    public bool finishedSimulate { get; set; }

    /// <summary>Only half of a wave comes, for good.</summary>
    public bool HalfEnemies { get; set; }

    /// <summary>A won day may open the next treasure of a land beyond the town.</summary>
    public void OfferLandTreasure(int day)
    {
        if (Lands.CurrentExpedition is not (1 or 2))
            return;
        var land = Lands.CurrentExpedition == 1 ? "forest" : "snow";
        foreach (var (treasure, from) in (ReadOnlySpan<(int, int)>)[(1, 10), (2, 100), (4, 1000)])
        {
            var offer = $"stolen_treasure_{treasure}_{land}";
            if (WasOffered(offer))
                continue;
            if (day >= from)
                Offer(offer);
            return;
        }
    }
}
