namespace Ferrowick;

/// <summary>The pictures and the name of each rarity of pets.</summary>
static class PetRarityLooks
{
    public static string Orb(this PetRarity rarity) => $"Images/UI/Pets/layout/orb_{rarity}";

    public static string Card(this PetRarity rarity) => $"Images/UI/Pets/layout/pet_{rarity}";

    public static string NameKey(this PetRarity rarity) => rarity.ToString().ToLowerInvariant();
}
