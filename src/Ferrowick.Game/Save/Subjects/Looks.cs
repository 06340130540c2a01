namespace Ferrowick;

/// <summary>How the player's own fighter looks.</summary>
public sealed partial class SaveFile
{
    void TakeLooks()
    {
        trueGenre = $"{Hub.genre}";
        (hair, hair_color, skin_color) = (Hub.hair, Hub.hair_color, Hub.skin_color);
        (armor, weapon, applyLook, wing) = (Hub.armor, Hub.weapon, Hub.applyLook, Hub.wing);
        (buyedHairColors, buyedBodyColor) = (Hub.buyedHairColors, Hub.buyedBodyColor);
        evolution_id = Hub.evolution_id;
    }

    void GiveLooks()
    {
        Hub.genre = trueGenre == "1" ? 1 : 0;
        (Hub.hair, Hub.hair_color, Hub.skin_color) = (hair, hair_color, skin_color);
        (Hub.armor, Hub.weapon, Hub.applyLook) = (armor, weapon, applyLook);
        if (buyedHairColors.Count > 0) Hub.buyedHairColors = buyedHairColors;
        if (buyedBodyColor.Count > 0) Hub.buyedBodyColor = buyedBodyColor;
        Hub.evolution_id = evolution_id;
    }
}
