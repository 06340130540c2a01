namespace Ferrowick;

/// <summary>What the hub keeps for the story and for the time traveller.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Whom the player looks for: 0 Nella, 1 Otto. The story has a version for each.</summary>
    public int belovedGenre { get; set; }

    /// <summary>The time traveller comes at all, which he does from day 100 on.</summary>
    public bool unlockTraveller { get; set; }

    /// <summary>Two travellers come at a time. A pack grants this.</summary>
    public bool DoubleTraveller { get; set; }

    // Each counts only while its quest is on the bar. They are not saved.
    public int inTaskBuyBuilding { get; set; }
    public int inTaskOpenCommonChest { get; private set; }
    public int inTaskBarFight { get; set; }
    public int inTaskBuyHero { get; set; }
    public int inTaskBuyUpgrades { get; set; }

    /// <summary>The neighbours outside the game whom the player has followed.</summary>
    public HashSet<CrossPromotionScreenType> followedCrossPromotions { get; } = [];
}
