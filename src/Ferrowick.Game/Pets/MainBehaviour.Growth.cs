namespace Ferrowick;

/// <summary>
/// An egg grows by love, and from level 25 on it also wants coins or fragments. The further it has grown, the rarer the pet in it.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <summary>The highest <c>growthLevel</c>, which counts from 0.</summary>
    const int Grown = EggTable.Levels - 1;

    const int LoveForFirstLevel = 50;
    const int MoreLovePerLevel = 5;

    /// <summary>Love for the next level; a grown egg needs none.</summary>
    public static int GetGrowthLoveRequire(EggSettings egg) => IsGrown(egg) ? 0 : LoveForFirstLevel + MoreLovePerLevel * egg.growthLevel;

    /// <summary>The egg is at its highest level.</summary>
    public static bool IsGrown(EggSettings egg) => egg.growthLevel >= Grown;

    /// <summary>Its next level costs coins or fragments as well as love.</summary>
    public static bool MustPay(EggSettings egg) => egg.timeToHatch > 0 && egg.growthLevel >= EggTable.FirstPaid - 1 && !IsGrown(egg);

    /// <summary>What the next level of an egg that <see cref="MustPay"/> costs in the named payment.</summary>
    public static int GrowthCost(EggSettings egg, string payment) => EggTable.EggEvolveCost(egg.eggType, egg.growthLevel + 1, payment);

    public void IncreaseLove(int incubator)
    {
        if (hatchingEgg.TryGetValue(incubator, out var egg))
            hatchingEgg[incubator] = egg with { love = egg.love + 1 };
    }

    /// <summary>What the player has of a payment: coins, or fragments of one rarity.</summary>
    public BigInteger Has(string payment) => Reward.FragmentOf(payment) is { } rarity ? Fragments(rarity) : gold;

    /// <returns>whether the egg has reached its next level</returns>
    public bool TryGrowthEgg(int incubator, string payment)
    {
        if (!hatchingEgg.TryGetValue(incubator, out var egg))
            return Refuse("dont_has_egg");
        if (IsGrown(egg))
            return Refuse("wait_to_hatch");
        var love = GetGrowthLoveRequire(egg);
        if (egg.love < love)
            return Refuse("not_enough_love");
        if (MustPay(egg) && !Pay(payment, GrowthCost(egg, payment)))
            return Refuse("not_enough_resources");
        hatchingEgg[incubator] = egg with { love = egg.love - love, growthLevel = egg.growthLevel + 1 };
        return true;
    }

    bool Pay(string payment, int cost)
    {
        if (Has(payment) < cost)
            return false;
        if (Reward.FragmentOf(payment) is { } rarity)
            RemoveFragments(rarity, cost);
        else
            gold -= cost;
        return true;
    }
}
