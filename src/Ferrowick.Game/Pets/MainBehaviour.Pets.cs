namespace Ferrowick;

/// <summary>The player's pets: which he owns, which are equipped, and how they evolve.</summary>
public sealed partial class MainBehaviour
{
    public const int PetSlots = 5;
    const int PowerForThirdPet = 10_000;
    const int PowerForFourthPet = 15_000;
    const int LandsToSeePetsTab = 2;
    const int LandsToEnterPetsTab = 51;

    public static readonly Dictionary<string, Pet> pets = PetTable.Rows.ToDictionary(pet => pet.petName);

    /// <summary>The owned pets by name. Levels count from 0 here, and slot 0 means not equipped.</summary>
    public Dictionary<string, (int Level, int Slot)> petsSettings { get; set; } = [];

    IEnumerable<Pet> OwnPets => petsSettings.Keys.Where(pets.ContainsKey).Select(name => pets[name]);
    int PetsPower => OwnPets.Sum(pet => pet.CP());

    /// <summary>Conquered lands first show the pets' tab, and later let the player enter it.</summary>
    void OpenPets()
    {
        if (!unlockedPetsMenu && TotalConqueredLands >= LandsToSeePetsTab)
            unlockedPetsMenu = true;
        if (canAcessPets || TotalConqueredLands < LandsToEnterPetsTab)
            return;
        canAcessPets = true;
        Calls.Unlocked(Novelty.IncubatorUpgrade);
    }

    // Equip slots

    public Pet? PetIn(int slot)
    {
        foreach (var (name, own) in petsSettings)
            if (own.Slot == slot && pets.TryGetValue(name, out var pet))
                return pet;
        return null;
    }

    public bool IsPetSlotOpen(int slot) =>
        slot switch
        {
            3 => unlockPetSlot3,
            4 => unlockPetSlot4,
            5 => unlockPetSlot5,
            _ => true,
        };

    /// <summary>The combat power that opens the slot. There is none for a slot that is open from the beginning, or comes with a letter.</summary>
    public static int? PowerForPetSlot(int slot) =>
        slot switch
        {
            3 => PowerForThirdPet,
            4 => PowerForFourthPet,
            _ => null,
        };

    /// <summary>
    /// Opens the slots that combat power has earned. Called at the start and on the pets screen; a slot never closes again.
    /// </summary>
    public void OpenPetSlots()
    {
        unlockPetSlot3 |= CombatPower >= PowerForThirdPet;
        unlockPetSlot4 |= CombatPower >= PowerForFourthPet;
    }

    /// <summary>Equips the pet in the first free slot, or unequips it if it is equipped.</summary>
    public void TryEquip(Pet pet)
    {
        var slot = pet.IsEquipped
            ? 0
            : Enumerable.Range(1, PetSlots).FirstOrDefault(slot => IsPetSlotOpen(slot) && PetIn(slot) is null, -1);
        if (slot < 0)
        {
            Refuse("dont_have_empty_slot");
            return;
        }
        petsSettings[pet.petName] = petsSettings[pet.petName] with { Slot = slot };
        Calls.Sound("trocar_armadura");
    }

    // Growth

    /// <summary>Spends orbs to raise the pet by one level.</summary>
    public bool TryEvolve(Pet pet)
    {
        if (pet.PetLevel() >= Pet.MaxLevel)
            return Refuse("max_level_reached");
        if (pet.OrbKind is not { } kind || pet.Orbs() < pet.OrbsToEvolve)
            return Refuse("not_enought_orbs");
        RemoveOrbs(kind, pet.OrbsToEvolve);
        petsSettings[pet.petName] = petsSettings[pet.petName] with { Level = pet.PetLevel() };
        UpdateCombatPower();
        return true;
    }
}
