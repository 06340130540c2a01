namespace Ferrowick;

/// <summary>What a pet changes in a duel. Chances are fractions of 1; life, healing and damage are points.</summary>
public enum PetEffect
{
    HP,
    HP_REGEN,
    MINIMAL_DAMAGE,
    MAXIMAL_DAMAGE,
    CRITICAL_CHANCE,
    CRITICAL_DAMAGE,
    DEFENSE_CHANCE,
    FLEE_CHANCE,
    COUNTER_ATTACK_CHANCE,
    SANGRAMENTO_CHANCE,
    ESTANCAMENTO_CHANCE,
    LACERATION_CHANCE,
}

/// <summary>A companion that hatches from an egg. Its level and equip slot are in <see cref="MainBehaviour.petsSettings"/>.</summary>
public sealed record Pet(string petName, PetRarity petRarity, PetEffect lvl25Effect, float Value25, PetEffect lvl50Effect, float Value50)
{
    /// <summary>The highest <see cref="PetLevel"/>. The player is shown one less.</summary>
    public const int MaxLevel = 51;

    // The levels from which a pet has its two effects.
    public const int FirstEffectLevel = 25;
    public const int SecondEffectLevel = 50;

    public string Picture => $"Images/UI/Pets/Pets/{petName}";

    /// <summary>The picture of the orbs that it evolves with, or of its rarity if it needs none.</summary>
    public string OrbPicture => (OrbKind ?? petRarity).Orb();

    public bool HasPet() => Hub.petsSettings.ContainsKey(petName);

    public bool IsEquipped => Hub.petsSettings.GetValueOrDefault(petName).Slot != 0;

    /// <summary>From 1; 0 for one that the player doesn't have.</summary>
    public int PetLevel() => Hub.petsSettings.TryGetValue(petName, out var own) ? own.Level + 1 : 0;

    /// <summary>Its combat power, which counts whether it is equipped or not.</summary>
    public int CP() => PetLevel() * BaseCP();

    public int BaseCP() =>
        petRarity switch
        {
            PetRarity.COMUM => 2,
            PetRarity.INCOMUM => 4,
            PetRarity.EPICO => 6,
            PetRarity.MITICO => 8,
            PetRarity.SECRET => 15,
            PetRarity.ULTRA_SECRET => 20,
            _ => 10,
        };

    /// <summary>What it gives to whoever has it at this level.</summary>
    public float GetEffectValues(PetEffect desired, int level) =>
        (lvl25Effect == desired && level >= FirstEffectLevel ? Value25 : 0)
        + (lvl50Effect == desired && level >= SecondEffectLevel ? Value50 : 0);

    /// <summary>"Life +200", "Counter +3%".</summary>
    public static string Describe(PetEffect effect, float value) =>
        $"{World.Current.Texts[$"PetEffect/{effect}"]} +{(value < 1 ? $"{Math.Round(value * 100, 1)}%" : $"{value}")}";

    // Growth

    /// <summary>
    /// The kind of orbs that it brings and evolves with. Secret pets use divine or demonic orbs; the ultra secret one starts at the highest
    /// level and needs none.
    /// </summary>
    public PetRarity? OrbKind =>
        petName switch
        {
            "Samurai" or "Eren" => PetRarity.DIVINDADE,
            "Armor" or "Bestial" => PetRarity.DEMONIACO,
            _ => petRarity == PetRarity.ULTRA_SECRET ? null : petRarity,
        };

    public int Orbs() => OrbKind is { } kind ? Hub.Orbs(kind) : 0;

    public int OrbsToEvolve => MainBehaviour.OrbsToEvolve(petRarity, PetLevel());
}
