namespace Ferrowick;

/// <summary>The order in which the street draws its fighters: the lower somebody stands, the further in front he is.</summary>
public static class BattleCanvasSorting
{
    /// <summary>Puts the farthest first. Those who stand equally far keep their order, and nothing is allocated.</summary>
    public static void Sort(List<Fighter> fighters)
    {
        for (var i = 1; i < fighters.Count; i++)
        {
            var fighter = fighters[i];
            var at = i;
            for (; at > 0 && fighters[at - 1].distance < fighter.distance; at--)
                fighters[at] = fighters[at - 1];
            fighters[at] = fighter;
        }
    }
}
