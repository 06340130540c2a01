namespace Ferrowick;

public enum RarityItemEnum
{
    COMUN,
    INCOMUM,
    RARO,
    LENDARIO,
}

/// <summary>An item of the loot bag. Using it starts its effect for a while.</summary>
/// <param name="seconds">How long the effect lasts, before rebirth upgrades lengthen it.</param>
/// <param name="valueEffect">The strength of the effect. Its meaning is up to the code that asks for this item.</param>
/// <param name="dropChance">Its weight in the draw.</param>
public sealed record BagItem(string name, RarityItemEnum rarity, float seconds, float valueEffect, float dropChance, string image)
{
    public string desc => $"{name}_desc";
    public string imgPath => $"Images/UI/ItemsBag/ItemImg/{image}";
    public string background => $"Kit/slot-{(int)rarity + 1}";
    public float effectTime => seconds * (1 + Hub.TotalRebirthExtraPotionEffectTime);

    /// <summary>In the order in which the draw walks through them.</summary>
    // csharpier-ignore
    public static readonly BagItem[] Rows =
    [
        new("pocao_calice",        RarityItemEnum.COMUN,     90, 0.1f,  550, "calice"),
        new("pocao_chocolate",     RarityItemEnum.COMUN,    120, 0.2f,  550, "chocolate"),
        new("pocao_amuleto",       RarityItemEnum.RARO,     120, 0.3f,  200, "amuleto"),
        new("pocao_maca",          RarityItemEnum.COMUN,    120, 0.3f,  550, "maca"),
        new("pocao_pao_velho",     RarityItemEnum.COMUN,     30, 5,     550, "pao"),
        new("pocao_forca_pequena", RarityItemEnum.COMUN,     90, 0.3f,  550, "pocao1"),
        new("pocao_forca_media",   RarityItemEnum.INCOMUM,   90, 1,     400, "pocao4"),
        new("pocao_forca_grande",  RarityItemEnum.RARO,      30, 5,     200, "pocao2"),
        new("pocao_esfera_azul",   RarityItemEnum.INCOMUM,  180, 0.5f,  400, "orb1"),
        new("pocao_esfera_roxa",   RarityItemEnum.INCOMUM,  180, 0.5f,  400, "orb2"),
        new("pocao_asa",           RarityItemEnum.LENDARIO, 300, 1,      30, "pocao3"),
        new("pocao_olho",          RarityItemEnum.LENDARIO, 180, 0.3f,   30, "olho"),
        new("pocao_sabao",         RarityItemEnum.INCOMUM,  180, 0.25f, 400, "sabao"),
        new("pocao_chupeta",       RarityItemEnum.RARO,     180, 0.1f,  200, "chupeta"),
    ];
}
