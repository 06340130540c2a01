using System.Globalization;

namespace Ferrowick;

/// <summary>A land of the map. It is conquered in eight steps, and each step is worth an eighth of its bonus.</summary>
/// <param name="tier">how much a step costs</param>
/// <param name="affected">what the last step brings besides: chests, mounts, throws of the golden die, another land; or the building that begins each life with levels</param>
public sealed record LandUpgrade(string upgradeName, UpgradeTier tier, float increasePercentMax, string image, string affected = "")
{
    public const int Steps = 8;

    public float ValueAt(int steps) => increasePercentMax * Math.Min(1, steps * 0.125f);

    public string upgradeImgPath =>
        IsExpeditionLandUpgrade ? $"Images/UI/LandScreen/{image}" : $"Images/UI/LandScreen/herois-upgrades/{image}";

    /// <summary>A way to another land.</summary>
    public bool IsExpeditionLandUpgrade => MainBehaviour.landUpgradesExpeditionLand.Contains(upgradeName);

    /// <summary>A witch sells her mounts here.</summary>
    public bool IsWitchShopLandUpgrade => image == "bruxa";

    /// <summary>Its cell on the map, where <see cref="KingdomMap"/> counts them. The name ends with it.</summary>
    public int Cell { get; } =
        upgradeName switch
        {
            "t_forest" => 116,
            "t_snow" => 138,
            _ => int.Parse(upgradeName.AsSpan(upgradeName.LastIndexOf('_') + 1), CultureInfo.InvariantCulture),
        };
}
