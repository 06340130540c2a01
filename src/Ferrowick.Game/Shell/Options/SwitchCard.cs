using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// An option that is on or off. The whole card is the switch: switched on, its figure cheers; switched off, it goes grey.
/// </summary>
sealed class SwitchCard : Button
{
    const float Inset = 10;
    const float LightHeight = 172;
    const float FigureSide = 178;
    const float FigureTop = 4;
    const float FigureLeftOfMiddle = 106;
    const float IconRightOfMiddle = 44;
    const float ToggleWidth = 124;

    static readonly SKColor NoLight = new(0x8E, 0x8A, 0xA0);

    readonly Sunburst light;
    readonly Figure figure;
    readonly Image greyFigure;
    readonly Image icon;
    readonly Text note;

    /// <param name="name">in lower case, also how the keys of its two notes begin</param>
    public SwitchCard(string name, string title, string who, string picture, SKColor colour, float width, bool on, Action<bool> changed)
        : base(name, "Kit/cell")
    {
        Travel = 3;
        var lightPlace = new Place(Inset, Inset, width - 2 * Inset, LightHeight);
        var figurePlace = new Place(width / 2 - FigureLeftOfMiddle, FigureTop, FigureSide, FigureSide);
        var toggle = new Toggle($"{name}Btn", "Kit/toggle-off", "Kit/toggle-on")
        {
            On = on,
            Place = new((width - ToggleWidth) / 2, 306, ToggleWidth, 70),
        };
        Children =
        [
            new Sunburst(NoLight) { Place = lightPlace },
            light = new Sunburst(colour) { Place = lightPlace },
            greyFigure = new Image("Off", $"figure {who}") { Place = figurePlace, Grey = true },
            figure = new Figure("On", who)
            {
                Place = figurePlace with { Height = FigureSide - FigureTop },
                Canvas = 205,
                Patient = true,
            },
            icon = new Image("Icon", picture) { Place = new(width / 2 + IconRightOfMiddle, 22, 56, 56) },
            new Text("Title", Lettering.Heading with { Align = Align.Centre })
            {
                Key = title,
                Place = new(Inset, 186, width - 2 * Inset, 44),
            },
            note = new Text($"{name}Text", Lettering.Remark with { Size = 24, Align = Align.Centre, Wrap = true })
            {
                Place = new(Inset, 228, width - 2 * Inset, 76),
            },
            toggle,
        ];
        Show(on);
        Clicked = () => toggle.On = !toggle.On;
        toggle.Changed = now =>
        {
            Show(now);
            if (now)
                figure.Play("cheer");
            changed(now);
        };
    }

    void Show(bool on)
    {
        light.Active = figure.Active = on;
        greyFigure.Active = icon.Grey = !on;
        note.Key = $"{Name.ToLowerInvariant()}_{(on ? "on" : "off")}";
    }
}
