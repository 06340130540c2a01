namespace Ferrowick;

/// <summary>The player's pets: which he has, which come along, and how they grow.</summary>
public sealed partial class MainBehaviour
{
    public const int PetSlots = 5;

    public static readonly Dictionary<string, Pet> pets = PetTable.Rows.ToDictionary(pet => pet.petName);

    /// <summary>Those he has, by name. Levels count from 0 here; slot 0 is at home.</summary>
    public Dictionary<string, (int Level, int Slot)> petsSettings { get; set; } = [];

    IEnumerable<Pet> OwnPets => petsSettings.Keys.Where(pets.ContainsKey).Select(name => pets[name]);
    int PetsPower => OwnPets.Sum(pet => pet.CP());

    /// <summary>The way to the pets is long: the first lands show it, and half a map opens it.</summary>
    void OpenPets()
    {
        if (!unlockedPetsMenu && TotalConqueredLands > 1)
            unlockedPetsMenu = true;
        if (canAcessPets || TotalConqueredLands <= 50)
            return;
        canAcessPets = true;
        if (LandScreenManager.instance != null)
            Calls.Unlocked(Novelty.IncubatorUpgrade);
    }

    // Places beside the player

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

    /// <summary>A strong player has room for more. This is looked at when the game starts and in the pets' yard; a slot never closes again.</summary>
    public void OpenPetSlots()
    {
        unlockPetSlot3 |= CombatPower >= 10_000;
        unlockPetSlot4 |= CombatPower >= 15_000;
    }

    /// <summary>Takes a pet along, or leaves one at home that came along.</summary>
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

    /// <summary>Orbs make a pet one level better.</summary>
    public bool TryEvolve(Pet pet)
    {
        if (pet.PetLevel() >= Pet.MaxLevel)
            return Refuse("max_level_reached");
        if (pet.OrbKind is not { } kind || pet.Orbs() < pet.OrbsToEvolve)
            return Refuse("not_enought_orbs");
        RemoveOrbs(kind, pet.OrbsToEvolve);
        petsSettings[pet.petName] = petsSettings[pet.petName] with { Level = pet.PetLevel() };
        GetOnlineTotalStrenght(false);
        return true;
    }
}
