namespace Ferrowick;

/// <summary>What came out of an egg, and the orbs that it brought.</summary>
public readonly record struct Hatchling(Pet Pet, int Orbs);

/// <summary>Hatching. The egg's kind and level decide the odds of the rarities; within a rarity each pet is equally likely.</summary>
public sealed partial class MainBehaviour
{
    // The orbs that a hatched pet brings.
    const int UsualOrbs = 10;
    const int SecretPetOrbs = 30;
    const int UltraSecretPetOrbs = 50;

    // Eggs that have hatched
    public int totalOpenDevilEggs { get; set; }
    public int totalOpenAngelicEggs { get; set; }
    public int totalOpenPrimordialEggs { get; set; }

    public static string GetEggPet(EggSettings egg)
    {
        var random = World.Current.Device.Random;
        var odds = EggTable.EggPetRarityChance(egg.eggType, egg.growthLevel + 1).ToList();
        var roll = random.Range(0, odds.Sum(rarity => rarity.Weight));
        var drawn = odds.First(rarity => (roll -= rarity.Weight) < 0).Rarity;
        return random.Pick([.. PetTable.Rows.Where(pet => pet.petRarity == drawn)]).petName;
    }

    /// <summary>
    /// Takes the egg from its incubator and grants the pet in one step, so closing the game at any moment loses neither.
    /// </summary>
    public Hatchling Hatch(int incubator)
    {
        hatchingEgg.Remove(incubator, out var egg);
        CountEgg(egg.eggType);
        var pet = pets[GetEggPet(egg)];
        petsSettings.TryAdd(pet.petName, (pet.petRarity == PetRarity.ULTRA_SECRET ? Pet.MaxLevel - 1 : 0, 0));
        var orbs = BringOrbs(pet);
        UpdateCombatPower();
        Analytics.LogEvent($"egg_win_pet_rarity{pet.petRarity}");
        Analytics.LogEvent($"egg_win_pet_{pet.petName}");
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
        FirebaseManager.instance?.LogEgg(pet);
        return new(pet, orbs);
    }

    void CountEgg(EggType kind)
    {
        Analytics.LogEvent($"open_egg_{kind}");
        if (kind == EggType.DEMONIC)
            totalOpenDevilEggs++;
        else if (kind == EggType.ANGELIC)
            totalOpenAngelicEggs++;
        else
            totalOpenPrimordialEggs++;
    }

    int BringOrbs(Pet pet)
    {
        var (orbs, kinds) = pet.petRarity switch
        {
            PetRarity.ULTRA_SECRET => (UltraSecretPetOrbs, (PetRarity[])[PetRarity.DEMONIACO, PetRarity.DIVINDADE]),
            PetRarity.SECRET => (SecretPetOrbs, [pet.OrbKind!.Value]),
            _ => (UsualOrbs, [pet.petRarity]),
        };
        foreach (var kind in kinds)
            AddOrbs(kind, orbs, showWinEffect: false, delayedEffect: false);
        return orbs;
    }
}
