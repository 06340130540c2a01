namespace Ferrowick;

/// <summary>Progress through the current ten levels. It flashes when a ten is complete, and stays full and golden at the limit.</summary>
public sealed class LevelBar : Slider
{
    const float FillSeconds = 0.3f,
        FlashSeconds = 0.4f;

    readonly Text lvlText;
    readonly Image flash;
    float from,
        to,
        run = 1;

    public LevelBar(string name)
        : base(name, "Kit/bar-track", "Kit/bar-fill-green", 5) =>
        Children = [
            flash = new Image("Flash", "Kit/bar-fill-gold") { Place = Place.Inside(5), Opacity = 0 },
            lvlText = new Text("LvlText", Type.Progress) { Place = new(8, 0, -16, 0) { Anchors = new(0, 0, 1, 1) } },
        ];

    public void Show(PermanentUpgrade upgrade) => Show(upgrade.level, upgrade.limit > 0 ? upgrade.limit : int.MaxValue);

    public void Show(int level, int limit)
    {
        var ten = level / 10 * 10;
        var label = World.Current.Texts["nv"];
        var full = level >= limit;
        var (least, most, now) = full ? (0, 1, 1) : (ten, ten + 9, level);
        Fill = full ? "Kit/bar-fill-gold" : "Kit/bar-fill-green";
        lvlText.Value = full ? $"{label} {World.Current.Texts["max"]}" : $"{label} {level} / {ten + 10}";
        if ((Min, Max, to) == (least, most, now))
            return;
        var known = lvlText.Running && (Min, Max) != (0, 1);
        if (known && least > Min)
            flash.Opacity = 1;
        (from, run) = known && least == Min ? (Value, 0) : (now, 1);
        Min = least;
        Max = most;
        to = now;
        Value = from;
    }

    protected override void OnFrame()
    {
        if (run < 1)
        {
            run = Math.Min(1, run + World.Current.Real.Delta / FillSeconds);
            Value = Ease.Between(from, to, Ease.Out(run));
        }
        if (flash.Opacity > 0)
            flash.Opacity = Math.Max(0, flash.Opacity - World.Current.Real.Delta / FlashSeconds);
    }
}
