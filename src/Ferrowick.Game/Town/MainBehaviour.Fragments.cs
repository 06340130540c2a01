namespace Ferrowick;

/// <summary>
/// Fragments buy the next star of a hero, mount or wing, and orbs buy the next level of a pet. Both are counted per rarity.
/// </summary>
public sealed partial class MainBehaviour
{
    const float FragmentEffectDelay = 1;
    const int FirstDearPetLevel = 26;

    readonly Dictionary<Rarity, int> fragments = [];
    readonly Dictionary<PetRarity, int> orbs = [];

    public int Fragments(Rarity rarity) => fragments.GetValueOrDefault(Pool(rarity));

    public void SetFragments(Rarity rarity, int value) => fragments[Pool(rarity)] = value;

    void RemoveFragments(Rarity rarity, int amount) => SetFragments(rarity, Math.Max(0, Fragments(rarity) - amount));

    public void AddFragments(Rarity rarity, int amount, bool showWinEffect, bool delayedEffect)
    {
        SetFragments(rarity, Fragments(rarity) + amount);
        if (showWinEffect)
            ShowFragments(delayedEffect);
    }

    public static int FragmentToEvolve(Rarity rarity) =>
        rarity switch
        {
            Rarity.NORMAL => 300,
            Rarity.RARO => 250,
            Rarity.SUPER_RARO => 200,
            Rarity.ULTRA_RARO => 100,
            _ => 0, // A legendary one arrives with all three stars.
        };

    public int Orbs(PetRarity rarity) => orbs.GetValueOrDefault(rarity);

    public void SetOrbs(PetRarity rarity, int value) => orbs[rarity] = value;

    void RemoveOrbs(PetRarity rarity, int amount) => SetOrbs(rarity, Orbs(rarity) - amount);

    public void AddOrbs(PetRarity rarity, int amount, bool showWinEffect, bool delayedEffect)
    {
        SetOrbs(rarity, Orbs(rarity) + amount);
        if (showWinEffect)
            ShowFragments(delayedEffect);
    }

    /// <summary>Orbs for a pet's next level: twice as many from level 26 on.</summary>
    public static int OrbsToEvolve(PetRarity rarity, int petLevel) =>
        (petLevel < FirstDearPetLevel ? 1 : 2)
        * rarity switch
        {
            PetRarity.COMUM => 15,
            PetRarity.INCOMUM => 12,
            PetRarity.EPICO => 10,
            PetRarity.MITICO => 7,
            _ => 5,
        };

    /// <summary>Legendary and ultra rare share one kind of fragment.</summary>
    static Rarity Pool(Rarity rarity) => rarity == Rarity.LENDARIO ? Rarity.ULTRA_RARO : rarity;

    void ShowFragments(bool delayed)
    {
        if (delayed)
            After(FragmentEffectDelay, () => ShowFragments(delayed: false));
        else
            Calls.WinEffect("fragment_ultra_raro", FlyingIcons);
    }
}
