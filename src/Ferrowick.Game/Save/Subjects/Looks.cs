namespace Ferrowick;

/// <summary>The player's name and looks. A look that he has only tried on is not saved.</summary>
public sealed partial class SaveFile
{
    const string Nameless = "Player";

    void TakeLooks()
    {
        playerName = Hub.playerName.Length > 0 ? Hub.playerName : Nameless;
        alreadyChooseName = Hub.alreadyChooseName;
        trueGenre = $"{Hub.genre}";
        buyedHairs = Hub.BuyedHairs;
        buyedHairColors = Hub.BuyedHairColors;
        buyedBodyColor = Hub.BuyedBodyColor;
        buyedArmors = Hub.allBuyedArmors;
        buyedWeapons = Hub.allBuyedWeapons;
        bordas = Hub.bordas;
        titles = Hub.titles;
        backgrounds = Hub.backgrounds;

        // While the wardrobe is open, the look to go back to is saved, because the game may end before the wardrobe is closed.
        var wardrobe = NewCustomScreenManager.instance;
        applyLook = Hub.applyLook && wardrobe is not { keepsOwnOutfit: false };
        hair = Owned(LookTables.hairs, Hub.hair);
        hair_color = Owned(LookTables.hairColors, Hub.hair_color);
        skin_color = Owned(LookTables.bodyColor, Hub.skin_color);
        armor = applyLook ? Owned(LookTables.allArmors, Hub.armor) : -1;
        weapon = applyLook ? Owned(LookTables.weapons, Hub.weapon) : -1;
        wing = Hub.wing;
        evolution_id = Hub.evolution_id;
        borda = OwnedName(CustomItemType.BORDER, Hub.borda) ?? "";
        title = OwnedName(CustomItemType.TITLES, Hub.title) ?? "";
        background = OwnedName(CustomItemType.BACKGROUNDS, Hub.background) ?? MainBehaviour.DefaultBackground;

        int Owned(Cosmetic[] looks, int chosen) =>
            chosen < 0 || looks[chosen].Has ? chosen : wardrobe?.LookToGoBackTo(looks[chosen].kind).Position ?? 0;

        string? OwnedName(CustomItemType kind, string chosen) =>
            Hub.Owned(kind).Contains(chosen) ? chosen : wardrobe?.LookToGoBackTo(kind).name;
    }

    void GiveLooks()
    {
        // A player who has never chosen a name keeps the default one of his language.
        Hub.playerName = playerName == Nameless && !alreadyChooseName ? "" : playerName;
        Hub.alreadyChooseName = alreadyChooseName;
        Hub.genre = trueGenre == "1" ? 1 : 0;
        Hub.BuyedHairs = buyedHairs;
        Hub.BuyedHairColors = buyedHairColors;
        Hub.BuyedBodyColor = buyedBodyColor;
        Hub.allBuyedArmors = buyedArmors;
        Hub.allBuyedWeapons = buyedWeapons;
        Hub.bordas = bordas;
        Hub.titles = titles;
        // The first background was once called "arena", and everybody owns it.
        Hub.backgrounds = [.. backgrounds.Where(name => name != "arena").Union(["background_arena"])];

        Hub.hair = Known(LookTables.hairs, hair);
        Hub.hair_color = Known(LookTables.hairColors, hair_color);
        Hub.skin_color = Known(LookTables.bodyColor, skin_color);
        Hub.armor = Math.Clamp(armor, -1, LookTables.allArmors.Length - 1);
        Hub.weapon = Math.Clamp(weapon, -1, LookTables.weapons.Length - 1);
        Hub.applyLook = applyLook;
        Hub.evolution_id = Math.Clamp(evolution_id, 0, LookTables.playerEvolutions.Length - 1);
        Hub.borda = borda;
        Hub.title = title;
        Hub.background = background;

        static int Known(Cosmetic[] looks, int chosen) => chosen >= 0 && chosen < looks.Length ? chosen : 0;
    }
}
