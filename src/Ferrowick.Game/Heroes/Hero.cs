namespace Ferrowick;

public sealed class Hero(string name, string originalName, Rarity rarity)
{
    public string name { get; } = name;                     // the same for all four star forms: "mimic"
    public string originalName { get; } = originalName;     // of this form: "mimic2"
    public Rarity rarity { get; } = rarity;
    public int levelUpTimes { get; set; }

    public void ResetAtkCache() { }
}
