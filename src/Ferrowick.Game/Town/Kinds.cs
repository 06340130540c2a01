namespace Ferrowick;

// Kinds that several subjects share. Saves hold their numbers: never reorder.

/// <summary>How rare a hero, mount or wing is.</summary>
public enum Rarity
{
    NORMAL,
    RARO,
    SUPER_RARO,
    ULTRA_RARO,
    LENDARIO,
}

public enum PetRarity
{
    COMUM,
    INCOMUM,
    EPICO,
    MITICO,
    DIVINDADE,
    DEMONIACO,
    SECRET,
    ULTRA_SECRET,
}

public enum SystemLanguage
{
    English = 10,
    Korean = 23,
    Portuguese = 28,
    Spanish = 34,
}
