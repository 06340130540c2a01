namespace Ferrowick;

/// <summary>What a day brings: how many enemies, and their life together.</summary>
public sealed record BattlePhase(BigInteger totalLife, BigInteger totalEnemies);
