using static Ferrowick.TravellerDialog;

namespace Ferrowick;

/// <summary>All visits of the time traveller. Each of his presents comes once; a few plain visits come again and again.</summary>
public static class TravellerTable
{
    const string Take = "traveller_take";
    const string Double = "traveller_double";
    const string Yes = "traveller_yes";
    const string No = "traveller_no";

    // csharpier-ignore
    public static readonly TravellerDialog[] Rows =
    [
        Says("Traveller 1", Coins, 20) with { forceAppearAt = 1 },

        // He asks the player to rate the game, asks once more after a no, and gives thanks for a yes
        Says("Traveller 5") with { forceAppearAt = 5, buttonRecieve = "", buttonRecieveDoubled = "", buttonRate = Yes, buttonDontRate = No },
        Says("Traveller 19") with { startLocked = true, appearOnce = true, buttonRecieve = "", buttonRecieveDoubled = "", buttonRate = Yes, buttonDontRate = No },
        Says("Traveller 6", Coins, 50) with { startLocked = true, appearOnce = true },
        Says("Traveller 20", Coins, 50) with { startLocked = true, appearOnce = true },

        // Visits that can come any number of times
        Says("Traveller 30", Coins, 15),
        Says("Traveller 31", Rubies, 15),
        Says("Traveller 32", Horns, 2),
        Says("Traveller 33", Coins, 25) with { specialCondition = ["evolved_building;helga"] },
        Says("Traveller 34", Rubies, 30) with { specialCondition = ["evolved_building;javali"] },

        // Presents that a building needs for its evolution
        Brings("isqueiro",         Coins,  20),
        Brings("coroa",            Rubies, 10),
        Brings("britadeira",       Coins,  20),
        Brings("agulha",           Rubies, 10),
        Brings("dinamite",         Coins,  20),
        Brings("cruz",             Rubies, 10),
        Brings("videogame",        Coins,  20),
        Brings("motoserra",        Rubies, 10),
        Brings("algema",           Horns,   2),
        Brings("camisinha",        Coins,  20),
        Brings("tesoura",          Rubies, 10),
        Brings("fogao",            Coins,  20),
        Brings("bonecavoodoo",     Horns,   2),
        Brings("capacete",         Coins,  20),
        Brings("telescopio",       Rubies, 10),

        // Presents that are only collected
        Brings("barril_fechado",   Coins,  25) with { toUnlock = ["barril_aberto"] },
        Brings("barril_aberto",    Coins,  25) with { startLocked = true },
        Brings("chocolate",        Rubies, 15),
        Brings("maquina_de_lavar", Coins,  25),
        Brings("oculos_espirita",  Horns,   3),
        Brings("pizza",            Rubies, 15),
        Brings("donuts",           Coins,  25),
        Brings("parafuso",         Coins,  25) with { toUnlock = ["motor"] },
        Brings("motor",            Coins,  40) with { startLocked = true },
        Brings("bola",             Rubies, 15),
        Brings("guarda-chuva",     Coins,  25),
        Brings("celular",          Rubies, 15),
        Brings("tv",               Coins,  25),
        Brings("caixa_de_bombom",  Horns,   3),
        Brings("camera1",          Rubies, 15) with { toUnlock = ["camera2"] },
        Brings("camera2",          Coins,  25) with { startLocked = true },
        Brings("minisaia",         Coins,  25),
    ];

    static TravellerDialog Says(string tag, string reward = "", float value = 0) =>
        new(tag)
        {
            description = $"Traveller/{tag}",
            rewardIcon = reward,
            rewardValue = value,
            buttonRecieve = Take,
            buttonRecieveDoubled = Double,
        };

    static TravellerDialog Brings(string present, string reward, float value) =>
        Says(present, reward, value) with
        {
            description = $"Viajante Futuro/{present}",
            largeDescription = $"Traveller/{present}",
            giftIcon = present,
            appearOnce = true,
        };
}
