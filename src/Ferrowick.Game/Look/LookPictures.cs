namespace Ferrowick;

/// <summary>Hair, armor and weapons as shops, letters and prizes show them: on somebody who wears them. They follow from what a look adds to a recipe.</summary>
static class LookPictures
{
    const string Somebody = "slim skin:s4 hair:ruby,orange,tear happy";

    static readonly Dictionary<string, Depiction> all = new(StringComparer.OrdinalIgnoreCase);

    static LookPictures()
    {
        foreach (var item in ItemTable.Hairs.Items) Add(item, "portrait", $"tunic:parchment,wood {LookTables.hairs.First(hair => hair.hairTag == item.name).words}");
        foreach (var item in ItemTable.Armors.Items) Add(item, "figure", $"short {LookTables.allArmors.First(armor => armor.armorTag == item.name).words}");
        foreach (var item in ItemTable.Weapons.Items) Add(item, "item", LookTables.weapons.First(weapon => weapon.weaponTag == item.name).words, alone: true);
    }

    static void Add(Item item, string kind, string words, bool alone = false)
    {
        foreach (var path in (string[])[item.imgPath, item.smallPath, item.bigPath]) all[path] = new(kind, alone ? words : $"{Somebody} {words}");
    }

    public static Depiction? Find(string name) => all.TryGetValue(name, out var drawn) ? drawn : null;
}
