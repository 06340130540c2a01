namespace Ferrowick;

/// <summary>What the town keeps for the story and for the time traveller.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Whom the player misses: 0 Nella, 1 Otto. The story has a telling for each.</summary>
    public int belovedGenre { get; set; }

    public bool unlockTraveller { get; set; } // he knows the way, from day 100 on
    public bool DoubleTraveller { get; set; } // two at a time

    // Counted for the quest that is on, and begun anew with the program
    public int inTaskBuyBuilding { get; set; }
    public int inTaskOpenCommonChest { get; set; }
    public int inTaskBarFight { get; set; }
    public int inTaskBuyHero { get; set; }
    public int inTaskBuyUpgrades { get; set; }
}
