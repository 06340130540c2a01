namespace Ferrowick;

/// <summary>Mounts and wings: which the player has, how many stars they have, and what they add together.</summary>
public sealed partial class MainBehaviour
{
    public static Dictionary<string, EffectiveItem> effectiveItems => EffectiveItemTable.Rows;

    /// <summary>The names of the mounts and wings that the player owns.</summary>
    public List<string> allPlayerEffectiveItems { get; set; } = [];

    /// <summary>The mounts that are for sale in the shop.</summary>
    public List<string> allUnlockedEfectiveItems { get; set; } = [];

    /// <summary>The stars of each mount that the player owns.</summary>
    public Dictionary<string, int> mountEvolves { get; set; } = [];

    /// <summary>The stars of each pair of wings that the player owns.</summary>
    public Dictionary<string, int> wingEvolves { get; set; } = [];
    public List<string> buyedWings { get; set; } = [];

    // The mount that the player rides and the wings that he wears, or "".
    public string MountId { get; set; } = "";
    public string WingId { get; set; } = "";

    /// <summary>The stars of the mount that the player rides; 0 on foot.</summary>
    public int MountLevel => mountEvolves.GetValueOrDefault(MountId);

    // The dots that point to a new mount, to new wings, and to a new mount in the shop.
    public bool CheckNewMountAlert { get; set; }
    public bool CheckNewWingAlert { get; set; }
    public bool CheckNewMountShopAlert { get; set; }

    /// <summary>All mounts and wings, the rarest last.</summary>
    public static IReadOnlyList<EffectiveItem> EffectiveItemsSorted { get; } =
    [.. EffectiveItemTable.Rows.Values.OrderBy(item => item.rarity)];

    /// <summary>Gives the player the wings with at least their starting stars. Old saves list wings without any stars.</summary>
    public void OwnWing(string name)
    {
        if (!effectiveItems.TryGetValue(name, out var wing))
            return;
        if (!wing.Has)
            allPlayerEffectiveItems.Add(name);
        wingEvolves[name] = Math.Max(wing.Stars, wing.FirstStars);
    }

    /// <summary>There is a new mount, wing or talent, or a mount or wing can gain a star: the player's row shows a dot.</summary>
    public bool OffersRide =>
        CheckNewMountAlert || CheckNewWingAlert || CheckNewSkillAlert || CanEvolveAny(ItemType.MOUNT) || CanEvolveAny(ItemType.WING);

    public bool CanEvolveAny(ItemType kind) =>
        allPlayerEffectiveItems.Exists(name => effectiveItems.TryGetValue(name, out var item) && item.slotType == kind && item.CanEvolve());

    /// <summary>Buys the next star with fragments of the item's rarity.</summary>
    public void Evolve(EffectiveItem item)
    {
        if (!item.CanEvolve())
            return;
        RemoveFragments(item.rarity, FragmentToEvolve(item.rarity));
        (item.slotType == ItemType.MOUNT ? mountEvolves : wingEvolves)[item.name] = item.Stars + 1;
        RecalculatEffectiveAttrs();
    }

    /// <summary>Recalculates what all mounts and wings add, after one was gained or evolved.</summary>
    public void RecalculatEffectiveAttrs()
    {
        totalMountExtraDamage = 0;
        totalEffectiveExtraAtkSpeed = 0;
        totalEnemiesSpawnSpeedReduction = 0;
        foreach (var name in mountEvolves.Keys.Concat(wingEvolves.Keys))
        {
            if (!effectiveItems.TryGetValue(name, out var item))
                continue;
            totalMountExtraDamage += item.GetAttr(Attr.ATK);
            totalEffectiveExtraAtkSpeed += item.GetAttr(Attr.ATK_SPEED);
            if (item.slotType == ItemType.MOUNT)
                totalEnemiesSpawnSpeedReduction += item.GetAttr(Attr.ENEMIES_SPAWN_SPEED);
        }
        ResetCachedHeroCount();
    }

    /// <summary>The share of mounts and wings in the combat power.</summary>
    int MountsPower
    {
        get
        {
            var power = 0;
            foreach (var name in allPlayerEffectiveItems)
                if (effectiveItems.TryGetValue(name, out var item))
                    power += (int)item.GetAttr(Attr.CP);
            return power;
        }
    }
}
