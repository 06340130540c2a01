namespace Ferrowick;

/// <summary>The rewards for combat power: which the player has claimed, and which comes next.</summary>
public sealed partial class MainBehaviour
{
    public static IReadOnlyList<CPReward> cPRewardItems => CPReward.Rows;
    public List<string> BuyiedCpRewards { get; set; } = [];
    public bool HasCPRewardToClaim => Array.Exists(CPReward.Rows, reward => reward.CanClaim());

    /// <summary>The first one that the player is not strong enough for. In the end there is none left.</summary>
    public CPReward? NextCPReward => Array.Find(CPReward.Rows, reward => CombatPower < reward.minCPToReach);

    /// <summary>How far he has come toward it, from 0 to 1.</summary>
    public float WayToNextCPReward => NextCPReward is { } next ? (float)CombatPower / next.minCPToReach : 1;
}
