namespace Ferrowick;

/// <summary>Who the player is and how his own fighter looks. What he only tried on is not kept.</summary>
public sealed partial class SaveFile
{
    void TakeLooks()
    {
        (playerName, alreadyChooseName) = (Hub.playerName, Hub.alreadyChooseName);
        trueGenre = $"{Hub.genre}";
        (buyedHairs, buyedHairColors, buyedBodyColor) = (Hub.BuyedHairs, Hub.BuyedHairColors, Hub.BuyedBodyColor);
        (buyedArmors, buyedWeapons) = (Hub.allBuyedArmors, Hub.allBuyedWeapons);
        (bordas, titles, backgrounds) = (Hub.bordas, Hub.titles, Hub.backgrounds);

        hair = Owned(LookTables.hairs, Hub.hair);
        hair_color = Owned(LookTables.hairColors, Hub.hair_color);
        skin_color = Owned(LookTables.bodyColor, Hub.skin_color);
        armor = Owned(LookTables.allArmors, Hub.armor);
        weapon = Owned(LookTables.weapons, Hub.weapon);
        (applyLook, wing, evolution_id) = (Hub.applyLook, Hub.wing, Hub.evolution_id);
        borda = Hub.bordas.Contains(Hub.borda) ? Hub.borda : "";
        title = Hub.titles.Contains(Hub.title) ? Hub.title : "";
        background = Hub.background;

        static int Owned(Cosmetic[] looks, int chosen) => chosen < 0 || looks[chosen].Has ? chosen : 0;
    }

    void GiveLooks()
    {
        (Hub.playerName, Hub.alreadyChooseName) = (playerName, alreadyChooseName);
        Hub.genre = trueGenre == "1" ? 1 : 0;
        (Hub.BuyedHairs, Hub.BuyedHairColors, Hub.BuyedBodyColor) = (buyedHairs, buyedHairColors, buyedBodyColor);
        (Hub.allBuyedArmors, Hub.allBuyedWeapons) = (buyedArmors, buyedWeapons);
        (Hub.bordas, Hub.titles, Hub.backgrounds) = (bordas, titles, backgrounds);

        Hub.hair = Known(LookTables.hairs, hair);
        Hub.hair_color = Known(LookTables.hairColors, hair_color);
        Hub.skin_color = Known(LookTables.bodyColor, skin_color);
        Hub.armor = Math.Clamp(armor, -1, LookTables.allArmors.Length - 1);
        Hub.weapon = Math.Clamp(weapon, -1, LookTables.weapons.Length - 1);
        (Hub.applyLook, Hub.evolution_id) = (applyLook, Math.Clamp(evolution_id, 0, LookTables.playerEvolutions.Length - 1));
        (Hub.borda, Hub.title, Hub.background) = (borda, title, background);

        static int Known(Cosmetic[] looks, int chosen) => chosen >= 0 && chosen < looks.Length ? chosen : 0;
    }
}
