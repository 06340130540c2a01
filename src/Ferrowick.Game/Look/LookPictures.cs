namespace Ferrowick;

/// <summary>Hair, armor and weapons as shops, letters, prizes and the wardrobe show them: on somebody who wears them. They follow from what a look adds to a recipe.</summary>
static class LookPictures
{
    const string Somebody = "slim skin:s4 happy",
        Red = "hair:ruby,orange,tear";

    /// <summary>So that a page of hair is not a page of the same head.</summary>
    static readonly string[] dyes =
    [
        "brown",
        "gold",
        "ruby",
        "navy",
        "leaf",
        "black",
        "orange",
        "grey",
        "teal",
        "wood",
        "rose",
        "white",
        "violet",
        "rust",
    ];

    static readonly Dictionary<string, Depiction> all = new(StringComparer.OrdinalIgnoreCase);

    static LookPictures()
    {
        foreach (var (item, i) in ItemTable.Hairs.Items.Select((item, i) => (item, i)))
            Add(item, "portrait", $"{Somebody} hair:{dyes[i % dyes.Length]} tunic:parchment,wood {LookTables.Words(item.name)}");
        foreach (var item in ItemTable.Armors.Items)
            Add(item, "figure", $"{Somebody} {Red} short {LookTables.Words(item.name)}");
        foreach (var item in ItemTable.Weapons.Items)
            Add(item, "item", $"{LookTables.Words(item.name)}");
    }

    static void Add(Item item, string kind, string words)
    {
        foreach (var path in (string[])[item.imgPath, item.smallPath, item.bigPath])
            all[path] = new(kind, words);
    }

    public static Depiction? Find(string name) => all.TryGetValue(name, out var drawn) ? drawn : null;
}
