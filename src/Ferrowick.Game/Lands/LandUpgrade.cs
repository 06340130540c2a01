using System.Globalization;

namespace Ferrowick;

/// <summary>A land of the map. It is conquered in eight steps, and each step is worth an eighth of its bonus.</summary>
/// <param name="tier">picks the price of its steps</param>
/// <param name="increasePercentMax">its bonus after all eight steps</param>
/// <param name="affected">
/// what the last step brings (chests, mounts, golden dice or a region), or the building that starts with levels after each rebirth
/// </param>
/// <param name="whole">its bonus counts in whole numbers at each step. So does every bonus that says what it affects</param>
public sealed record LandUpgrade(
    string upgradeName,
    UpgradeTier tier,
    float increasePercentMax,
    string image,
    string affected = "",
    bool whole = false
)
{
    public const int Steps = 8;

    /// <summary>How far a land is conquered after so many steps, from 0 to 1.</summary>
    public static float ShareAt(int steps) => Math.Min(1, (float)steps / Steps);

    /// <summary>What it gives after so many steps. Halves of whole numbers go to the even neighbour: no building starts with 12.5 levels.</summary>
    public float ValueAt(int steps)
    {
        var value = increasePercentMax * ShareAt(steps);
        return whole || affected.Length > 0 ? MathF.Round(value) : value;
    }

    public string upgradeImgPath =>
        IsExpeditionLandUpgrade ? $"Images/UI/LandScreen/{image}" : $"Images/UI/LandScreen/herois-upgrades/{image}";

    /// <summary>Conquering it opens another region.</summary>
    public bool IsExpeditionLandUpgrade => MainBehaviour.landUpgradesExpeditionLand.Contains(upgradeName);

    /// <summary>A witch sells her mounts here.</summary>
    public bool IsWitchShopLandUpgrade => image == "bruxa";

    /// <summary>The number of its cell, as <see cref="KingdomMap"/> counts them. Most names end with that number.</summary>
    public int Cell { get; } =
        upgradeName switch
        {
            "t_forest" => 116,
            "t_snow" => 138,
            _ => int.Parse(upgradeName.AsSpan(upgradeName.LastIndexOf('_') + 1), CultureInfo.InvariantCulture),
        };
}
