using System.Globalization;
using System.Reflection;

namespace Ferrowick.Tests.Duels;

/// <summary>Duels whose random draws are given by the test.</summary>
static class Script
{
    /// <summary>Every draw that is not given is this high, so that nearly nothing happens by chance.</summary>
    public const double High = 0.99;

    /// <summary>A draw of another name never comes, so a test that gives one would not test what it says.</summary>
    static readonly HashSet<string> Names =
    [
        .. ((Type[])[typeof(DuelDraw), typeof(DuelAttr), typeof(TalentId), typeof(PetId)])
            .SelectMany(names => names.GetFields(BindingFlags.Public | BindingFlags.Static))
            .Where(name => name.IsLiteral)
            .Select(name => (string)name.GetRawConstantValue()!),
    ];

    /// <param name="given">names and values, such as "damage .5 damage 0 counter_atk .01"</param>
    public static RandomSource Draws(string given = "")
    {
        var random = new RandomSource(1);
        random.Feed([.. Enumerable.Repeat(High, 20_000)]);
        foreach (var draw in given.Split(' ', StringSplitOptions.RemoveEmptyEntries).Chunk(2))
        {
            Assert.Contains(draw[0], Names);
            random.Feed(draw[0], double.Parse(draw[1], CultureInfo.InvariantCulture));
        }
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
