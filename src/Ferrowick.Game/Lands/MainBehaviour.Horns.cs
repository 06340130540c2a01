namespace Ferrowick;

/// <summary>Horns: what a boss drops, and what the lands of the map cost. A land is conquered in eight steps.</summary>
public sealed partial class MainBehaviour
{
    public static readonly IReadOnlyDictionary<string, LandUpgrade> landUpgrades = LandUpgradeTable.Rows.ToDictionary(land =>
        land.upgradeName
    );
    public Dictionary<string, int> allBuyedLandUpgrades { get; set; } = []; // steps that the player holds

    /// <summary>Horns that the boss of a day drops. Later days are richer.</summary>
    public static int GetHornDropQuantity(int currentDay)
    {
        var horns = Lands.CurrentExpeditionSettings.bossHornDropFactor;
        if (currentDay > 1000)
            horns = (horns + Hub.PotionValue("pocao_esfera_roxa")) * Math.Min(currentDay / 1000 + 3, 12);
        else if (currentDay > 500)
            horns *= 3;
        return (int)MathF.Round(horns);
    }

    /// <summary>Horns for the first step and, were there one, the ninth.</summary>
    public (float First, float Last) GetLandCost(UpgradeTier tier) =>
        tier switch
        {
            UpgradeTier.T1 => (1, 8),
            UpgradeTier.T2 => (6, 30),
            UpgradeTier.T3 => (10, 75),
            UpgradeTier.T4 => (14, 140),
            UpgradeTier.T5 => (24, 240),
            UpgradeTier.T6 => (50, 450),
            UpgradeTier.FOREST => (1040, 8000),
            UpgradeTier.SNOW => (1710, 12000),
            _ => (999999, 999999),
        };

    public int LandStepPrice(UpgradeTier tier, int steps)
    {
        var (first, last) = GetLandCost(tier);
        return (int)MathF.Round(first + (last - first) * Math.Min(1, steps * 0.125f));
    }

    /// <summary>The map has something to offer: the first steps, which are free, or a next step that the horns can pay.</summary>
    public bool CanPayLandStep
    {
        get
        {
            if (allBuyedLandUpgrades.Count == 0)
                return true;
            foreach (var land in LandUpgradeTable.Rows)
                if (CanPayNextStep(land))
                    return true;
            return false;
        }
    }
}
