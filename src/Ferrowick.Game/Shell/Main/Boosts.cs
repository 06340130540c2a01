namespace Ferrowick;

/// <summary>The two boosts beside the ruby board.</summary>
public sealed class Boosts : SceneObject
{
    public const float ButtonWidth = 236;
    public const float ButtonHeight = 50;
    public const float BothHeight = 2 * ButtonHeight + Gap;
    const float Gap = 10;

    public Boosts()
        : base("Boosts") =>
        Children = [
            new BoostButton("DoubleRuby", "Icons/ruby", () => Hub.doubleRubyTime, () => Hub.DuplicateRubyProd())
            {
                Place = new(0, 0, ButtonWidth, ButtonHeight),
            },
            new BoostButton("DoubleAttack", "Icons/sword", () => Hub.doubleAttackTime, () => Hub.DuplicateAttackPower())
            {
                Place = new(0, ButtonHeight + Gap, ButtonWidth, ButtonHeight),
            },
        ];

    protected override void OnFrame()
    {
        for (var i = 0; i < Children.Count; i++)
            Children[i].Active = Story.KnowsTheBasics;
    }
}

/// <summary>Twice the rubies or twice the damage for a video: how long it still lasts, or that a video would start it.</summary>
public sealed class BoostButton : Button
{
    const float SwellSeconds = 0.25f;

    readonly Func<int> time;
    readonly Image icon,
        video,
        alert;
    readonly Text left;
    float swollen = 1;
    string shown = "";
    int? shownSeconds;

    public BoostButton(string name, string icon, Func<int> time, Action watch)
        : base(name, "Kit/chip")
    {
        this.time = time;
        Travel = 2;
        Reach = 4;
        Does = watch;
        Children =
        [
            this.icon = new Image("Icon", icon) { Place = new(8, 4, 42, 42) },
            new Text("Times", Lettering.Chip with { Colour = Lettering.Mint, Align = Align.Left })
            {
                Value = "×2",
                Place = new(56, 0, 44, Boosts.ButtonHeight),
            },
            left = new Text("Time", Lettering.Chip with { Align = Align.Right }) { Place = new(96, 0, 124, Boosts.ButtonHeight) },
            // The light behind the film says that it can be seen now.
            alert = new Image("Alert", "Kit/glow") { Place = new(172, -3, 56, 56) },
            video = new Image("Video", "Icons/video") { Place = new(180, 5, 40, 40) },
        ];
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var seconds = time();
        left.Active = seconds > 0;
        video.Active = seconds <= 0;
        alert.Active = seconds <= 0;
        var text = seconds == shownSeconds ? shown : Durations.HoursAndMinutes(seconds);
        shownSeconds = seconds;
        if (text != shown)
        {
            swollen = shown.Length == 0 ? 1 : 0;
            shown = text;
            left.Value = text;
        }
        if (swollen >= 1)
            return;
        swollen = Math.Min(1, swollen + World.Current.Real.Delta / SwellSeconds);
        left.Scale = icon.Scale = Flourish.Swell(swollen);
    }
}
