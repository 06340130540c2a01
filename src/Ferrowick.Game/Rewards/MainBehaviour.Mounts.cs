namespace Ferrowick;

/// <summary>Mounts and wings: which the player has, how many stars they have, and what they add together.</summary>
public sealed partial class MainBehaviour
{
    public static Dictionary<string, EffectiveItem> effectiveItems => EffectiveItemTable.Rows;

    public List<string> allPlayerEffectiveItems { get; set; } = [];
    public List<string> allUnlockedEfectiveItems { get; set; } = []; // for sale
    public Dictionary<string, int> mountEvolves { get; set; } = []; // stars of the mounts he has
    public Dictionary<string, int> wingEvolves { get; set; } = [];
    public List<string> buyedWings { get; set; } = [];

    // What he rides and wears, or ""
    public string MountId { get; set; } = "";
    public string WingId { get; set; } = "";

    /// <summary>The stars of what he rides; 0 on foot.</summary>
    public int MountLevel => mountEvolves.GetValueOrDefault(MountId);

    // Something new to look at
    public bool CheckNewMountAlert { get; set; }
    public bool CheckNewWingAlert { get; set; }
    public bool CheckNewMountShopAlert { get; set; }

    /// <summary>All of them, the rarest last.</summary>
    public static IReadOnlyList<EffectiveItem> EffectiveItemsSorted { get; } =
    [.. EffectiveItemTable.Rows.Values.OrderBy(item => item.rarity)];

    /// <summary>Wings come with their first stars and never lose one. Old saves list them without.</summary>
    public void OwnWing(string name)
    {
        if (!effectiveItems.TryGetValue(name, out var wing))
            return;
        if (!wing.Has)
            allPlayerEffectiveItems.Add(name);
        wingEvolves[name] = Math.Max(wing.Stars, wing.FirstStars);
    }

    /// <summary>Something about his mounts, wings or talents wants to be seen.</summary>
    public bool OffersRide =>
        CheckNewMountAlert || CheckNewWingAlert || CheckNewSkillAlert || CanEvolveAny(ItemType.MOUNT) || CanEvolveAny(ItemType.WING);

    public bool CanEvolveAny(ItemType kind) =>
        allPlayerEffectiveItems.Exists(name => effectiveItems.TryGetValue(name, out var item) && item.slotType == kind && item.CanEvolve());

    /// <summary>Another star, for fragments of its rarity.</summary>
    public void Evolve(EffectiveItem item)
    {
        if (!item.CanEvolve())
            return;
        RemoveFragments(item.rarity, FragmentToEvolve(item.rarity));
        (item.slotType == ItemType.MOUNT ? mountEvolves : wingEvolves)[item.name] = item.Stars + 1;
        if (item.slotType == ItemType.MOUNT)
            ResetConqueredLandChache();
        RecalculatEffectiveAttrs();
        RecalculateRates();
        GetOnlineTotalStrenght(false);
    }

    /// <summary>A mount or a pair of wings has come or has gained a star.</summary>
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
        RecalculateAtkPerSec();
    }

    /// <summary>Their part of the combat power.</summary>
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
