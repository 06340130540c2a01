using SkiaSharp;

namespace Ferrowick;

/// <summary>Progress through the current ten levels. It flashes when a ten is complete, and stays full and golden at the limit.</summary>
public sealed class LevelBar : Slider
{
    const float FillSeconds = 0.3f;
    const float FlashSeconds = 0.4f;
    const float TrackRim = 5;
    const float TextMargin = 8;
    const int Levels = 10;

    readonly Text lvlText;
    readonly Image flash;
    float from,
        to,
        run = 1;

    public LevelBar(string name)
        : base(name, "Kit/bar-track", "Kit/bar-fill-moss", TrackRim) =>
        Children = [
            flash = new Image("Flash", "Kit/bar-fill-gold") { Place = Place.Inside(TrackRim), Opacity = 0 },
            lvlText = new Text("LvlText", Lettering.Progress with { Rim = 0 }) { Place = Place.Inside(TextMargin, 0, TextMargin, 0) },
        ];

    public void Show(PermanentUpgrade upgrade) => Show(upgrade.level, upgrade.limit > 0 ? upgrade.limit : int.MaxValue);

    public void Show(int level, int limit)
    {
        var ten = level / Levels * Levels;
        var label = World.Current.Texts["nv"];
        var full = level >= limit;
        var (least, most, now) = full ? (0, 1, 1) : (ten, ten + Levels - 1, level);
        Fill = full ? "Kit/bar-fill-gold" : "Kit/bar-fill-moss";
        lvlText.Colour = full ? Lettering.Brown : SKColors.White;
        lvlText.Value = full ? $"{label} {World.Current.Texts["max"]}" : $"{label} {level} / {ten + Levels}";
        if ((Min, Max, to) == (least, most, now))
            return;

        // The bar moves or flashes only if the player has seen it before. A range of 0 to 1 is that of a new or a full bar.
        var wasSeen = lvlText.Running && (Min, Max) != (0, 1);
        if (wasSeen && least > Min)
            flash.Opacity = 1;
        var fillsSlowly = wasSeen && least == Min;
        from = fillsSlowly ? Value : now;
        run = fillsSlowly ? 0 : 1;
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
