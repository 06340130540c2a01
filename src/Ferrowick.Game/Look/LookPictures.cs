namespace Ferrowick;

/// <summary>
/// The pictures of hairs, armors and weapons in shops, letters, prizes and the wardrobe. They are painted from each look's words:
/// hairs and armors on a model, weapons by themselves.
/// </summary>
static class LookPictures
{
    const string Model = "slim skin:s4 happy";
    const string ModelHair = "hair:ruby,orange,tear short";

    /// <summary>The hairs take these colours in turn, so that they are easy to tell apart in a list.</summary>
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
        foreach (var (i, item) in ItemTable.Hairs.Items.Index())
            Add(item, "portrait", $"{Model} hair:{dyes[i % dyes.Length]} {LookTables.PlainShirt} {LookTables.Words(item.name)}");
        foreach (var item in ItemTable.Armors.Items)
            Add(item, "figure", $"{Model} {ModelHair} {LookTables.Words(item.name)}");
        foreach (var item in ItemTable.Weapons.Items)
            Add(item, "item", LookTables.Words(item.name));
    }

    static void Add(Item item, string kind, string words)
    {
        foreach (var path in (string[])[item.imgPath, item.smallPath, item.bigPath])
            all[path] = new(kind, words);
    }

    public static Depiction? Find(string name) => all.TryGetValue(name, out var drawn) ? drawn : null;
}
