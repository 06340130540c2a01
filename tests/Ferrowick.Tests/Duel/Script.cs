namespace Ferrowick.Tests.Duels;

/// <summary>Duels whose random draws are given by the test.</summary>
static class Script
{
    /// <summary>Every draw after the given ones is this high, so that nearly nothing happens by chance.</summary>
    public const double High = 0.99;

    public static RandomSource Draws(params double[] first)
    {
        var random = new RandomSource(1);
        random.Feed([.. first, .. Enumerable.Repeat(High, 20_000)]);
        return random;
    }

    /// <summary>Pets of level 1, which give nothing by level: "Bear Fox".</summary>
    public static SocialPlayer Player(string talents = "", string pets = "", int power = 0, string uid = "") =>
        new()
        {
            uid = uid,
            totalDamage = power,
            innateAbillities = talents.Replace(' ', ';'),
            equippedPets = string.Concat(pets.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select((pet, i) => $"{pet};0;{i + 1}|")),
        };

    /// <summary>Fights to the end and answers how long it took.</summary>
    public static float ToTheEnd(this Duel duel) => (float)duel.Fight().Sum(pause => (double)pause);
}
