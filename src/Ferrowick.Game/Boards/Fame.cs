namespace Ferrowick;

/// <summary>
/// The score of the fame board: the days of every region, raised by rebirths, heroes and pets.
/// The shares are added in single precision on purpose: every player's program must come to the same number.
/// </summary>
public static class Fame
{
    const int LastRegion = 19;

    /// <summary>Each day beyond this one adds only a thousandth of a point.</summary>
    const int FullDays = 100_000;

    /// <summary>This many rebirths double the worth of the days.</summary>
    const float RebirthsToDouble = 500;

    const int PetLevelsInATier = 25;

    /// <summary>What a hero adds without a star, and with one, two or three.</summary>
    // csharpier-ignore
    static readonly Dictionary<Rarity, float[]> heroShares = new()
    {
        [Rarity.NORMAL]     = [0.005f, 0.01f, 0.03f, 0.06f],
        [Rarity.RARO]       = [0.015f, 0.02f, 0.04f, 0.07f],
        [Rarity.SUPER_RARO] = [0.02f,  0.03f, 0.05f, 0.08f],
        [Rarity.ULTRA_RARO] = [0.04f,  0.04f, 0.06f, 0.09f],
        [Rarity.LENDARIO]   = [0.12f,  0.12f, 0.12f, 0.12f],
    };

    /// <summary>What a pet adds in each of its three tiers of levels.</summary>
    // csharpier-ignore
    static readonly Dictionary<PetRarity, float[]> petShares = new()
    {
        [PetRarity.COMUM]        = [0.001f,  0.002f, 0.004f],
        [PetRarity.INCOMUM]      = [0.002f,  0.004f, 0.008f],
        [PetRarity.EPICO]        = [0.003f,  0.006f, 0.012f],
        [PetRarity.MITICO]       = [0.004f,  0.008f, 0.016f],
        [PetRarity.DIVINDADE]    = [0.005f,  0.01f,  0.02f],
        [PetRarity.DEMONIACO]    = [0.005f,  0.01f,  0.02f],
        [PetRarity.SECRET]       = [0.0075f, 0.015f, 0.03f],
        [PetRarity.ULTRA_SECRET] = [0.01f,   0.02f,  0.04f],
    };

    public static BigInteger OfThePlayer() =>
        Score(
            Lands.MaxReachedDayExpeditions.Where(region => region.Key is >= 0 and <= LastRegion).Select(region => region.Value),
            Hub.TotalRebirths,
            HeroesFamePercentage(),
            PetsShare()
        );

    /// <param name="bestDays">one for each region</param>
    public static BigInteger Score(IEnumerable<int> bestDays, int rebirths, float heroesShare, float petsShare)
    {
        var rebirthsPerMille = (long)MathF.Round(rebirths / RebirthsToDouble * 1000, MidpointRounding.ToEven);
        var heroesPercent = (long)(heroesShare * 100);
        BigInteger fame = 0;
        foreach (var bestDay in bestDays)
        {
            var days = WorthOfDays(Math.Min(bestDay, FullDays));
            var beyond = Math.Max(0, bestDay - FullDays);
            fame += days + (days * rebirthsPerMille + beyond) / 1000 + days * heroesPercent / 100;
        }
        return (BigDecimal)fame + (BigDecimal)fame * petsShare;
    }

    /// <summary>The first day is worth nothing, the next ten 1 each, the ten after them 2 each, and so on.</summary>
    static BigInteger WorthOfDays(int days)
    {
        if (days < 1)
            return 0;
        var (tens, rest) = Math.DivRem(days - 1, 10);
        return (BigInteger)(tens + 1) * (5 * tens + rest);
    }

    public static float HeroesFamePercentage()
    {
        var share = 0f;
        foreach (var (hero, level) in Hub.allBuyedHeroes)
            if (level >= 1 && heroShares.TryGetValue(hero.rarity, out var shares))
                share += shares[StarsInName(hero.originalName)];
        return share;
    }

    static int StarsInName(string name) =>
        name.Contains('3') ? 3
        : name.Contains('2') ? 2
        : name.Contains('1') ? 1
        : 0;

    static float PetsShare()
    {
        var share = 0f;
        foreach (var (name, settings) in Hub.petsSettings)
            if (MainBehaviour.pets.TryGetValue(name, out var pet) && petShares.TryGetValue(pet.petRarity, out var shares))
                share += shares[Math.Clamp(settings.Level / PetLevelsInATier, 0, shares.Length - 1)];
        return share;
    }
}
