namespace Ferrowick;

/// <summary>What the town keeps for the story.</summary>
public sealed partial class MainBehaviour
{
    // Counted for the quest that is on, and begun anew with the program
    public int inTaskBuyBuilding { get; set; }
    public int inTaskOpenCommonChest { get; set; }
    public int inTaskBarFight { get; set; }
    public int inTaskBuyHero { get; set; }
    public int inTaskBuyUpgrades { get; set; }
}
