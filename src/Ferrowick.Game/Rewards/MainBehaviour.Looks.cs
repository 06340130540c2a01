namespace Ferrowick;

/// <summary>The looks that the player owns, by name, and how a name tells what kind of look it is.</summary>
public sealed partial class MainBehaviour
{
    static readonly string[] freeHairs =
        ["Hair_1", "Hair_2", "Hair_3", "Hair_5", "Hair_8", "Hair_9", "Hair_10", "Hair_12", "Hair_15", "Hair_16", "Hair_17", "Hair_18", "Hair_19", "Hair_22"];

    public List<string> BuyedHairs { get { if (field.Count == 0) field.AddRange(freeHairs); return field; } set; } = [];
    public List<string> allBuyedArmors { get; set; } = [];
    public List<string> allBuyedWeapons { get; set; } = [];
    public List<string> bordas { get; set; } = [];
    public List<string> backgrounds { get; set; } = [];

    public static bool IsHair(string name) => ItemTable.Hairs.Names.Split(", ").Contains(name, StringComparer.OrdinalIgnoreCase);
    public static bool IsArmor(string name) => ItemTable.Armors.Has(name) || name == "asta" || name.StartsWith("armor_");
    public static bool IsBorder(string name) => ItemTable.Borders.Has(name) || name == "none";
    public static bool IsWeapon(string name) => ItemTable.Weapons.Has(name);
    public static bool IsBackground(string name) => ItemTable.Backgrounds.Has(name);
    public static bool IsWing(string name) => effectiveItems.GetValueOrDefault(name)?.slotType == ItemType.WING;

    /// <summary>What splendour adds to the combat power.</summary>
    int LooksPower => 300 * allBuyedArmors.Count(armor => !armor.StartsWith("armor_")) + 15 * bordas.Count(border => border != "none");
}
