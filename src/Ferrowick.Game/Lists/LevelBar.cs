namespace Ferrowick;

/// <summary>How far it is to the next ten levels, with the level in letters. At the limit it is full and golden.</summary>
public sealed class LevelBar : Slider
{
    readonly Text lvlText;

    public LevelBar(string name) : base(name, "Kit/bar-track", "Kit/bar-fill-green", 5) =>
        Children = [lvlText = new Text("LvlText", Type.Progress) { Place = new(8, 0, -16, 0) { Anchors = new(0, 0, 1, 1) } }];

    public void Show(int level, int limit)
    {
        var (ten, label) = (level / 10 * 10, World.Current.Texts["nv"]);
        var full = level >= limit;
        Fill = full ? "Kit/bar-fill-gold" : "Kit/bar-fill-green";
        (Min, Max, Value) = full ? (0, 1, 1) : (ten, ten + 9, level);
        lvlText.Value = full ? $"{label} {World.Current.Texts["max"]}" : $"{label} {level} / {ten + 10}";
    }
}
