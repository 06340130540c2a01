namespace Ferrowick;

/// <summary>Somebody who strikes at the world boss for show. His blows count for nothing.</summary>
/// <param name="atkSpeed">seconds between two blows</param>
/// <param name="fakeCritical">his chance of a critical blow, in percent</param>
public sealed record BossParticipant(string Recipe, float atkSpeed, int fakeDamage, float fakeCritical)
{
    public const int CrowdSize = 16;

    const float Quickest = 0.5f;
    const float Slowest = 3;
    const int MostDamage = 8000;
    const int CriticalChanceBelow = 80;

    /// <summary>The player's own figure shows the damage that he really adds in a second.</summary>
    public static BossParticipant Own()
    {
        var hero = Hub.Heroes["player"];
        return new(Hub.OwnRecipe, hero.atkSpeed, Hub.GetOnlineTotalStrenght(isForWorldBoss: true), hero.TrueCriticalChance);
    }

    public static List<BossParticipant> DrawCrowd()
    {
        var random = World.Current.Device.Random;
        return [.. Enumerable.Range(0, CrowdSize).Select(_ => Stranger())];

        BossParticipant Stranger() =>
            new(
                SocialPlayer.RandomizePlayer().Recipe(canBeMounted: false),
                random.Range(Quickest, Slowest),
                (int)(random.Value * MostDamage),
                random.Range(0, CriticalChanceBelow)
            );
    }

    public BigInteger RollBlow(out bool critical)
    {
        critical = fakeCritical >= World.Current.Device.Random.Range(0, 100);
        return (BigInteger)fakeDamage * (critical ? 2 : 1);
    }
}
