using static Ferrowick.Expedition;

namespace Ferrowick;

/// <summary>A number in which a region can differ from the usual, and how its info screen shows the difference.</summary>
/// <param name="Key">the prefix of its two text keys</param>
/// <param name="Shown">the number is multiplied by this for its text: 100 for a percentage</param>
sealed record RegionRule(string Key, Func<Expedition, float> Read, float Usual, float Shown, string IconIfMore, string IconIfLess)
{
    bool LessIsBetter { get; init; }

    /// <summary>Its texts name the opposite of the number: more time between two blows is less speed.</summary>
    bool Inverse { get; init; }

    // csharpier-ignore
    public static readonly RegionRule[] Rows =
    [
        new("ruby_production", region => region.rubyProdutionFactor, 1,               100, "30icones_",  "30icones_ 1"),
        new("monster_life",    region => region.monsterLifeFactor,   1,                 1, "29icones_",  "29icones_ 1") { LessIsBetter = true },
        new("level_max",       region => region.heroesLevelLimit,    UsualLevelLimit,   1, "28icones_",  "28icones_ 1"),
        new("atk_speed",       region => region.atkSpeedFactor,      1,               100, "1icones_",   "1icones_ 1")  { LessIsBetter = true, Inverse = true },
        new("boss_horn_drop",  region => region.bossHornDropFactor,  1,               100, "131icones_", "128icones_"),
        new("lagrima_drop",    region => region.lagrimaDropFactor,   1,               100, "123icones_", "122icones_"),
        new("wave_quantity",   region => region.waveMonsterLimit,    UsualWaveLimit,    1, "27icones_",  "27icones_1")  { LessIsBetter = true },
    ];

    public bool Differs(Expedition region) => Read(region) != Usual;

    public (string Icon, string Text, bool Good) Describe(Expedition region)
    {
        var isMore = Read(region) > Usual;
        var direction = isMore != Inverse ? "increase" : "decrease";
        var value = MainBehaviour.InFull((BigInteger)MathF.Round(Shown * Read(region)));
        var icon = $"Images/UI/Expedicao/Asset {(isMore ? IconIfMore : IconIfLess)}";
        return (icon, Translate($"{Key}_{direction}_expedition", value), isMore != LessIsBetter);
    }
}
