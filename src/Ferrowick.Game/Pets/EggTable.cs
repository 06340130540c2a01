using static Ferrowick.PetRarity;

namespace Ferrowick;

/// <summary>
/// The odds of what hatches from an egg, and the cost of its growth. The odds of a row are weights and need not add up to 100.
/// </summary>
public static class EggTable
{
    public const int Levels = 40;
    public const int FirstPaid = 26;

    /// <summary>In the order in which the draw walks through them.</summary>
    public static readonly PetRarity[] Rarities = [COMUM, INCOMUM, EPICO, MITICO, DEMONIACO, DIVINDADE, SECRET, ULTRA_SECRET];

    /// <summary>How likely each rarity is in an egg of that level, 1 to 40.</summary>
    public static IEnumerable<(PetRarity Rarity, int Weight)> EggPetRarityChance(EggType kind, int level)
    {
        var plain = Plain[level - 1];
        var primordial = Primordial[level - 1];
        int[] weights = kind switch
        {
            EggType.DEMONIC => [.. plain[..4], plain[4], 0, plain[5], 0],
            EggType.ANGELIC => [.. plain[..4], 0, plain[4], plain[5], 0],
            _ => [0, 0, primordial[0], primordial[1], primordial[2], primordial[2], primordial[3], primordial[4]],
        };
        return Rarities.Zip(weights);
    }

    /// <summary>
    /// What it costs to grow an egg to that level, in the named payment. Levels below <see cref="FirstPaid"/> cost only love.
    /// </summary>
    public static int EggEvolveCost(EggType kind, int level, string payment) =>
        Costs[level - FirstPaid][Array.IndexOf(Payments, payment)] * (kind == EggType.PRIMORDIAL ? 2 : 1);

    public static readonly string[] Payments = ["gold", "fragment_n", "fragmento_r", "fragmento_sr", "fragmento_ur"];

    // A row for each paid level, a column for each payment
    // csharpier-ignore
    static readonly int[][] Costs =
    [
        [ 10,   5,   3,   2,   1],
        [ 15,  10,   7,   4,   2],
        [ 25,  15,  10,   7,   3],
        [ 40,  20,  15,  10,   4],
        [ 60,  30,  20,  13,   5],
        [ 80,  40,  25,  15,   5],
        [110,  50,  30,  18,   6],
        [140,  60,  35,  20,   6],
        [175,  65,  40,  23,   7],
        [210,  70,  40,  25,   8],
        [250,  75,  45,  28,   9],
        [285,  80,  50,  30,  10],
        [320,  85,  55,  33,  10],
        [350,  95,  60,  35,  12],
        [430, 100,  65,  37,  12],
    ];

    // Common, uncommon, epic, mythic, the egg's own kind (demonic or divine), secret
    // csharpier-ignore
    static readonly int[][] Plain =
    [
        [100,   0,   0,   0,   0,   0],
        [ 94,   6,   0,   0,   0,   0],
        [ 88,  12,   0,   0,   0,   0],
        [ 82,  18,   0,   0,   0,   0],
        [ 75,  25,   0,   0,   0,   0],
        [ 71,  26,   3,   0,   0,   0],
        [ 67,  27,   6,   0,   0,   0],
        [ 63,  28,   9,   0,   0,   0],
        [ 59,  29,  12,   0,   0,   0],
        [ 55,  30,  15,   0,   0,   0],
        [ 52,  31,  16,   0,   0,   0],
        [ 50,  32,  17,   0,   0,   0],
        [ 47,  33,  18,   1,   0,   0],
        [ 45,  34,  19,   1,   0,   0],
        [ 43,  35,  20,   2,   0,   0],
        [ 40,  36,  21,   2,   0,   0],
        [ 38,  37,  22,   3,   0,   0],
        [ 35,  38,  23,   3,   0,   0],
        [ 33,  39,  24,   4,   0,   0],
        [ 30,  40,  25,   5,   0,   0],
        [ 24,  38,  28,   6,   0,   0],
        [ 18,  36,  31,   7,   0,   0],
        [ 12,  34,  34,   8,   0,   0],
        [  6,  32,  37,   9,   0,   0],
        [  0,  30,  40,  10,   1,   0],
        [  0,  29,  38,  12,   2,   0],
        [  0,  28,  37,  14,   3,   0],
        [  0,  26,  35,  16,   4,   0],
        [  0,  25,  34,  19,   5,   0],
        [  0,  24,  32,  21,   6,   0],
        [  0,  22,  31,  22,   7,   0],
        [  0,  21,  30,  24,   8,   0],
        [  0,  20,  28,  26,   9,   0],
        [  0,  19,  27,  28,  10,   0],
        [  0,  18,  26,  30,  11,   0],
        [  0,  18,  25,  32,  12,   0],
        [  0,  16,  24,  34,  14,   0],
        [  0,  14,  22,  36,  16,   0],
        [  0,  12,  21,  38,  18,   0],
        [  0,   0,  20,  45,  24,   1],
    ];

    // Epic, mythic, demonic and divine each, secret, ultra secret
    // csharpier-ignore
    static readonly int[][] Primordial =
    [
        [88, 10,  1,  0,  0],
        [86, 12,  1,  0,  0],
        [83, 13,  2,  0,  0],
        [80, 16,  2,  0,  0],
        [75, 19,  3,  0,  0],
        [74, 20,  3,  0,  0],
        [70, 22,  4,  0,  0],
        [68, 24,  4,  0,  0],
        [64, 26,  5,  0,  0],
        [62, 28,  5,  0,  0],
        [58, 30,  6,  0,  0],
        [56, 32,  6,  0,  0],
        [52, 34,  7,  0,  0],
        [50, 36,  7,  0,  0],
        [46, 38,  8,  0,  0],
        [39, 45,  8,  0,  0],
        [36, 46,  9,  0,  0],
        [34, 48,  9,  0,  0],
        [30, 50, 10,  0,  0],
        [26, 52, 11,  0,  0],
        [23, 53, 12,  0,  0],
        [20, 54, 13,  0,  0],
        [17, 55, 14,  0,  0],
        [14, 56, 15,  0,  0],
        [11, 57, 16,  0,  0],
        [ 9, 57, 17,  0,  0],
        [ 6, 58, 18,  0,  0],
        [ 4, 58, 19,  0,  0],
        [ 0, 60, 20,  0,  0],
        [ 0, 57, 21,  1,  0],
        [ 0, 55, 22,  1,  0],
        [ 0, 52, 23,  2,  0],
        [ 0, 50, 24,  2,  0],
        [ 0, 47, 25,  3,  0],
        [ 0, 45, 26,  3,  0],
        [ 0, 42, 27,  4,  0],
        [ 0, 40, 28,  4,  0],
        [ 0, 37, 29,  5,  0],
        [ 0, 35, 30,  5,  0],
        [ 0, 20, 35, 10,  1],
    ];

    /// <summary>The odds as the player reads them: whole percents that add up to 100. The ultra secret pet is left out.</summary>
    public static (PetRarity Rarity, int Percent)[] Shares(EggType kind, int level)
    {
        const int Whole = 100;
        var weights = EggPetRarityChance(kind, level).Where(row => row.Rarity != PetRarity.ULTRA_SECRET).ToList();
        var total = weights.Sum(row => row.Weight);
        // What rounding down leaves over goes to the rarities that lost most by it.
        var leftOver = Whole - weights.Sum(row => Whole * row.Weight / total);
        var roundedUp = weights.OrderByDescending(row => Whole * row.Weight % total).Take(leftOver).ToList();
        return [.. weights.Select(row => (row.Rarity, Whole * row.Weight / total + (roundedUp.Contains(row) ? 1 : 0)))];
    }
}
