namespace Ferrowick;

/// <summary>A reward for reaching a combat power. Each is given once.</summary>
/// <param name="uid">the id under which the save remembers that it was claimed</param>
/// <param name="priority">picks the card's background: 0 for an ordinary reward, 1 for a large one, 2 for a rare one</param>
public sealed record CPReward(string uid, Item item, int quantity, int minCPToReach, int priority = 0)
{
    /// <summary>What it asks for, as the player reads it.</summary>
    public string Goal => $"CP: {minCPToReach}";

    public bool Claimed() => Hub.BuyiedCpRewards.Contains(uid);

    public bool CanClaim() => !Claimed() && Hub.CombatPower >= minCPToReach;

    public void Claim()
    {
        Hub.BuyiedCpRewards.Add(uid);
        item.RecieveItem(quantity);
    }

    /// <param name="picture">a path below the interface's pictures, or the number of one of the combat power screen's icons</param>
    static CPReward Row(int uid, string name, string picture, int quantity, int minCPToReach, int priority = 0) =>
        new(
            $"reward{uid}",
            new(name, picture.Contains('/') ? $"Images/UI/{picture}" : $"Images/UI/CPScreen/Asset {picture}icones_"),
            quantity,
            minCPToReach,
            priority
        );

    // csharpier-ignore
    public static readonly CPReward[] Rows =
    [
        Row( 2, "bau_normal",    "9",                                    1,   100),
        Row( 1, "gold",          "12",                                  10,   200),
        Row( 3, "gold",          "12",                                  25,   300),
        Row( 4, "golden_d_dice", "4",                                    1,   400),
        Row( 5, "gold",          "12",                                  50,   500),
        Row( 6, "boss_horn",     "6",                                   50,   750),
        Row( 7, "fragment_n",    "1",                                   10,  1000),
        Row( 8, "gold",          "12",                                  75,  1250),
        Row( 9, "boss_horn",     "6",                                  100,  1500),
        Row(10, "gold",          "Loja/pacote_ouro_3",                 500,  1750, 1),
        Row(11, "bau_raro",      "8",                                    1,  2000),
        Row(12, "fragmento_r",   "2",                                   10,  2500),
        Row(13, "gold",          "12",                                 100,  3000),
        Row(14, "golden_d_dice", "4",                                    1,  3500),
        Row(15, "fragmento_sr",  "3",                                   10,  4000),
        Row(16, "gold",          "12",                                 125,  4500),
        Row(17, "bau_lendario",  "5",                                    1,  5000),
        Row(18, "fragmento_ur",  "7",                                   10,  6000),
        Row(19, "boss_horn",     "6",                                  200,  7000),
        Row(20, "nimbus",        "Avatars/ICONES_HEROIS_0006_nimbus",    1,  8000, 2),
        Row(21, "gold",          "12",                                 150,  9000),
        Row(22, "pet_slot_3",    "Pets/layout/cp_slot_pet",              3, 10000, 2),
        Row(23, "fragment_n",    "1",                                   20, 11000),
        Row(24, "boss_horn",     "6",                                  300, 12000),
        Row(25, "bau_normal",    "9",                                    2, 13000),
        Row(26, "golden_d_dice", "4",                                    1, 14000),
        Row(27, "pet_slot_4",    "Pets/layout/cp_slot_pet",              4, 15000, 2),
    ];
}
