namespace Ferrowick;

/// <summary>A land of the map. It is conquered in eight steps, and each step is worth an eighth of its bonus.</summary>
/// <param name="tier">how much a step costs</param>
/// <param name="affected">what the last step brings besides: chests, mounts, throws of the golden die, another land; or the building that begins each life with levels</param>
public sealed record LandUpgrade(string upgradeName, UpgradeTier tier, float increasePercentMax, string image, string affected = "")
{
    public const int Steps = 8;

    public float ValueAt(int steps) => increasePercentMax * Math.Min(1, steps * 0.125f);
}
