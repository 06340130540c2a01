namespace Ferrowick;

/// <summary>How a player uses an item. None is NONE or PET.</summary>
public enum ItemType
{
    NONE,
    MOUNT,
    PET,
    WING,
}

/// <summary>What a mount or a pair of wings can change. No item has any of those from LIFE to BLEEDY_RESIST.</summary>
public enum Attr
{
    CP,
    ATK,
    ATK_SPEED,
    ENEMIES_SPAWN_SPEED,
    LIFE,
    LIFE_REGEN,
    DEF,
    FLEE,
    COUNTER_ATK,
    COUNTER_ATK_RESIST,
    BLEEDY,
    BLEEDY_RESIST,
    ONLINE_DAMAGE,
    REBIRTH_SIMULATION,
}

/// <summary>A mount or a pair of wings. Its stars raise what it gives; power and spawn speed follow from rarity and stars alone.</summary>
public sealed class EffectiveItem
{
    public const int MostStars = 3;

    const float OnlineDamagePerStar = 0.25f;
    const float SimulationSecondsPerStar = 1800;

    /// <summary>Another player's ultra rare mount deals this much more at exactly one star.</summary>
    const float FirstUltraRareStarBonus = 3;

    public required string name { get; init; }
    public required Rarity rarity { get; init; }
    public required ItemType slotType { get; init; }
    public required string imgPathLow { get; init; }
    public required string imgPathHigh { get; init; }
    public required int goldPrice { get; init; }

    /// <summary>Its base values. An attribute that is not listed is 0, except for combat power and spawn speed.</summary>
    public required IReadOnlyDictionary<Attr, float> attrs { get; init; }

    /// <summary>The small picture, for lists.</summary>
    public string Picture => slotType == ItemType.MOUNT ? "Images/UI/Avatars/ICONES_HEROIS_0006_" + name : imgPathLow;

    // Ownership

    public bool Has => Hub.allPlayerEffectiveItems.Contains(name);
    public int Stars =>
        slotType switch
        {
            ItemType.MOUNT => Hub.mountEvolves.GetValueOrDefault(name),
            ItemType.WING => Hub.wingEvolves.GetValueOrDefault(name),
            _ => 0,
        };

    /// <summary>The stars that it has when the player gets it.</summary>
    public int FirstStars =>
        rarity switch
        {
            Rarity.LENDARIO => MostStars,
            Rarity.ULTRA_RARO => 1,
            _ => 0,
        };

    /// <summary>It is for sale in the shop.</summary>
    public bool IsUnlocked() => Hub.allUnlockedEfectiveItems.Contains(name);

    public void Unlock()
    {
        if (IsUnlocked())
            return;
        Hub.allUnlockedEfectiveItems.Add(name);
        Hub.CheckNewMountShopAlert = true;
    }

    public void EquipMount()
    {
        if (slotType == ItemType.MOUNT)
            Hub.MountId = name;
    }

    public bool CanEvolve() =>
        (slotType is ItemType.MOUNT or ItemType.WING)
        && Stars < MostStars
        && Hub.Fragments(rarity) >= MainBehaviour.FragmentToEvolve(rarity);

    // Attributes. The tables are by rarity, then by stars. A legendary one always has the values of three stars.

    public static readonly int[][] PowerByStars =
    [
        [5, 14, 25, 50],
        [20, 40, 100, 200],
        [50, 100, 250, 500],
        [200, 200, 500, 1000],
        [1500, 1500, 1500, 1500],
    ];
    static readonly int[,] spawnSpeed =
    {
        { 10, 14, 18, 22 },
        { 12, 16, 20, 24 },
        { 14, 18, 22, 26 },
        { 22, 22, 26, 30 },
        { 40, 40, 40, 40 },
    };

    /// <summary>The factor on damage and attack speed, by stars.</summary>
    static readonly float[] growth = [1, 1.5f, 2, 2.84f];

    /// <summary>An attribute as the player has it, or as he will have it when he gets the item.</summary>
    public float ShownAttr(Attr attr) => Has ? GetAttr(attr) : At(FirstStars, attr);

    /// <summary>An attribute at the item's stars, or what it will be with one star more.</summary>
    public float GetAttr(Attr attr, bool getNextLevel = false) => At(Math.Clamp(Stars + (getNextLevel ? 1 : 0), 0, MostStars), attr);

    /// <summary>
    /// An attribute of another player's item, by the stars in his record. His wings always count as having no stars.
    /// Nothing asks for it yet: in a duel, both players' items count with the stars that they have here.
    /// </summary>
    public float GetAttr(Attr attr, IReadOnlyDictionary<string, int> mountEvolves)
    {
        var stars = slotType == ItemType.MOUNT ? Math.Clamp(mountEvolves.GetValueOrDefault(name), 0, MostStars) : 0;
        var value = At(stars, attr);
        if (attr == Attr.REBIRTH_SIMULATION)
            return value + SimulationSecondsPerStar * CountedStars(stars);
        return attr == Attr.ONLINE_DAMAGE && rarity == Rarity.ULTRA_RARO && stars == 1 ? value + FirstUltraRareStarBonus : value;
    }

    int CountedStars(int stars) => rarity == Rarity.LENDARIO ? MostStars : stars;

    float At(int stars, Attr attr)
    {
        var row = (int)rarity;
        var listed = attrs.GetValueOrDefault(attr);
        return attr switch
        {
            Attr.CP => PowerByStars[row][stars],
            Attr.ENEMIES_SPAWN_SPEED => spawnSpeed[row, stars],
            Attr.ATK or Attr.ATK_SPEED => listed * growth[CountedStars(stars)],
            Attr.ONLINE_DAMAGE => listed + OnlineDamagePerStar * CountedStars(stars),
            _ => listed,
        };
    }
}
