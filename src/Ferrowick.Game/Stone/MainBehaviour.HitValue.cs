namespace Ferrowick;

/// <summary>What one strike of the dwarf is worth.</summary>
public sealed partial class MainBehaviour
{
    public const int MegaRubyFactor = 1000;
    public const int GoldenDwarfFactor = 10;

    /// <param name="isBerserk">in berserk every percent of the dwarf's upgrades counts; otherwise only whole hundreds do</param>
    public BigInteger DwarfHitValue(bool isBerserk = false) => HitValue(isBerserk, megaRuby);

    /// <summary>The value of a tap that the dwarf's row shows, which leaves the mega ruby out.</summary>
    public BigInteger ShownTapValue => HitValue(isBerserk: false, onMegaRuby: false);

    BigInteger HitValue(bool isBerserk, bool onMegaRuby)
    {
        var dwarf = buildingsList[0];
        var strike = (BigInteger)MathF.Round(dwarf.TensFactor * (BuildingCount(dwarf) + 1));
        if (dwarf.extraRubiPerSecond is not 0 and var percent)
            strike = isBerserk ? (BigInteger)MathF.Round((float)strike * (percent / 100)) : strike * (int)(percent / 100);

        strike *=
            RubyFactor
            * (1 + LandExtraDwarfRubyProduction)
            * (1 + LandExtraDwarfRubyProductionPerLandConquered)
            * (1 + LandExtraDwarfRubyProductionPerHero)
            * (1 + LandExtraDwarfRubyProductionPer100Level)
            * (1 + LandExtraDwarfRubyProdPerMagicPickaxe);
        if (dwarf.IsEvolved)
            strike *= (BigInteger)(1 + LandExtraRubyProductionOfEvolvedBuilding) * (1 + LandExtraGoldenDwarfRubyProduction);
        if (dwarf.name == "anao1")
            strike *= GoldenDwarfFactor;

        if (onMegaRuby)
            strike *= MegaRubyFactor;
        if (doubleRubyTime > 0)
            strike *= 2;
        strike *= (int)PotionValue("pocao_pao_velho") + 1;
        return (BigDecimal)strike * (PotionValue("pocao_maca") + 1);
    }
}
