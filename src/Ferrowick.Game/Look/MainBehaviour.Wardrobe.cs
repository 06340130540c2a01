namespace Ferrowick;

/// <summary>The names of the looks that the player owns, how he pays for another, and which kind of look a name belongs to.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The hair of a made-up player when the owned one that was drawn is in no table.</summary>
    const int FallbackHair = 1;

    static readonly string[] freeHairs =
    [
        "Hair_1",
        "Hair_2",
        "Hair_3",
        "Hair_5",
        "Hair_8",
        "Hair_9",
        "Hair_10",
        "Hair_12",
        "Hair_15",
        "Hair_16",
        "Hair_17",
        "Hair_18",
        "Hair_19",
        "Hair_22",
    ];
    static readonly string[] freeHairColors = [.. LookTables.hairColors.Select(colour => colour.name)],
        freeBodyColors = [.. LookTables.bodyColor.Select(colour => colour.name)];

    // Reading one of these three lists while it is empty fills it with the free looks.
    public List<string> BuyedHairs
    {
        get => Seeded(field, freeHairs);
        set;
    } = [];
    public List<string> BuyedHairColors
    {
        get => Seeded(field, freeHairColors);
        set;
    } = [];
    public List<string> BuyedBodyColor
    {
        get => Seeded(field, freeBodyColors);
        set;
    } = [];
    public List<string> allBuyedArmors { get; set; } = [];
    public List<string> allBuyedWeapons { get; set; } = [];
    public List<string> bordas { get; set; } = [];
    public List<string> titles { get; set; } = [];
    public List<string> backgrounds { get; set; } = [];

    static List<string> Seeded(List<string> owned, string[] free)
    {
        if (owned.Count == 0)
            owned.AddRange(free);
        return owned;
    }

    public List<string> Owned(CustomItemType kind) =>
        kind switch
        {
            CustomItemType.SKIN_COLOR => BuyedBodyColor,
            CustomItemType.HAIR_COLOR => BuyedHairColors,
            CustomItemType.HAIR_STYLE => BuyedHairs,
            CustomItemType.ARMOR_SKIN => allBuyedArmors,
            CustomItemType.WEAPON_SKIN => allBuyedWeapons,
            CustomItemType.BORDER => bordas,
            CustomItemType.TITLES => titles,
            _ => backgrounds,
        };

    /// <summary>Some look can be claimed for free.</summary>
    public bool CanUnlockAnyCustom => Array.Exists(CustomItemTypes.All, HasNew);

    /// <summary>Armor and weapons wait until the player can open their tab.</summary>
    public static bool HasNew(CustomItemType kind) =>
        (Hub.WardrobeOpen || !kind.IsOutfit()) && Array.Exists(LookTables.All(kind), look => look.IsNew);

    // Paying

    /// <summary>How much the player has of a currency.</summary>
    public BigInteger Purse(BuyType type) =>
        type switch
        {
            BuyType.RUBI => rubiesCount,
            BuyType.TEAR => lagrima,
            BuyType.COIN => gold,
            BuyType.BOSS_HORN => horns,
            >= BuyType.FRAGMENT_N => Fragments(type.FragmentRarity()),
            _ => 0,
        };

    public void Pay(BuyType type, int price)
    {
        switch (type)
        {
            case BuyType.RUBI:
                AddRubies(-price, showEffect: false);
                break;
            case BuyType.TEAR:
                lagrima -= price;
                break;
            case BuyType.COIN:
                gold -= price;
                break;
            case BuyType.BOSS_HORN:
                horns -= price;
                break;
            case >= BuyType.FRAGMENT_N:
                RemoveFragments(type.FragmentRarity(), price);
                break;
        }
    }

    /// <summary>The position of a random hair that the player owns. Made-up players wear it.</summary>
    public int GetRandomValidHair
    {
        get
        {
            var picked = World.Current.Device.Random.Pick(BuyedHairs);
            return Array.FindIndex(LookTables.hairs, hair => hair.name == picked) is >= 0 and var found ? found : FallbackHair;
        }
    }

    // Which kind of look a reward's name belongs to

    static bool IsHair(string name) => Array.Exists(LookTables.hairs, hair => hair.name.Equals(name, StringComparison.OrdinalIgnoreCase));

    static bool IsArmor(string name) => Is(name, LookTables.allArmors);

    public static bool IsBorder(string name) => Is(name, LookTables.borders);

    static bool IsWeapon(string name) => Is(name, LookTables.weapons);

    static bool IsBackground(string name) => Is(name, LookTables.allBackgrounds);

    public static bool IsWing(string name) => effectiveItems.GetValueOrDefault(name)?.slotType == ItemType.WING;

    static bool Is(string name, Cosmetic[] looks) => Array.Exists(looks, look => look.name == name);

    /// <summary>What the owned looks add to the combat power.</summary>
    int LooksPower
    {
        get
        {
            var power = 0;
            foreach (var kind in CustomItemTypes.All)
            foreach (var look in LookTables.All(kind))
                if (look.CPEarned > 0 && Owned(kind).Contains(look.name))
                    power += look.CPEarned;
            return power;
        }
    }
}
