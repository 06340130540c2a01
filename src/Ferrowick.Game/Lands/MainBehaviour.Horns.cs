namespace Ferrowick;

/// <summary>Horns: what a boss drops, and what the lands of the map cost.</summary>
public sealed partial class MainBehaviour
{
    // After the first of these days a boss drops three times the horns. After the second the factor grows by one with each thousand days.
    const int RichDay = 500;
    const int RichFactor = 3;
    const int RicherDay = 1000;
    const int HighestHornFactor = 12;

    public static readonly IReadOnlyDictionary<string, LandUpgrade> landUpgrades = LandUpgradeTable.Rows.ToDictionary(land =>
        land.upgradeName
    );

    /// <summary>The steps that the player holds in each land. A land that he has not reached has no entry.</summary>
    public Dictionary<string, int> allBuyedLandUpgrades { get; set; } = [];

    /// <summary>Horns that the boss of a day drops. Later days are richer.</summary>
    public static int GetHornDropQuantity(int currentDay)
    {
        var horns = Lands.CurrentExpeditionSettings.bossHornDropFactor;
        if (currentDay > RicherDay)
            horns = (horns + Hub.PotionValue("pocao_esfera_roxa")) * Math.Min(currentDay / RicherDay + RichFactor, HighestHornFactor);
        else if (currentDay > RichDay)
            horns *= RichFactor;
        return (int)MathF.Round(horns);
    }

    /// <summary>The price of a step rises evenly from First, with no step taken, to Last, with all eight.</summary>
    (float First, float Last) GetLandCost(UpgradeTier tier) =>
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
        return (int)MathF.Round(first + (last - first) * LandUpgrade.ShareAt(steps));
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
