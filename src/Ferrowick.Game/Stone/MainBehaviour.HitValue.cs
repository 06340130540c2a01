namespace Ferrowick;

/// <summary>What one strike of the dwarf is worth.</summary>
public sealed partial class MainBehaviour
{
    /// <param name="isBerserk">in berserk every percent of the dwarf's upgrades counts; otherwise only whole hundreds do</param>
    public BigInteger DwarfHitValue(bool isBerserk = false) => HitValue(isBerserk, megaRuby);

    /// <summary>The value of a tap that the dwarf's row shows, which leaves the mega ruby out.</summary>
    public BigInteger ShownTapValue => HitValue(isBerserk: false, onMegaRuby: false);

    BigInteger HitValue(bool isBerserk, bool onMegaRuby)
    {
        var dwarf = buildingsList[0];
        var strike = (BigInteger)MathF.Round((dwarf.levelUpTimes * 0.2f + 1) * (BuildingCount(dwarf) + 1));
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
            strike *= 10;

        if (onMegaRuby)
            strike *= 1000;
        if (doubleRubyTime > 0)
            strike *= 2;
        strike *= (int)PotionValue("pocao_pao_velho") + 1;
        return (BigDecimal)strike * (PotionValue("pocao_maca") + 1);
    }
}
