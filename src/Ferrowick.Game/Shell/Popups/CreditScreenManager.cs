namespace Ferrowick;

/// <summary>The credits, with thanks to the libraries that the game uses.</summary>
public sealed class CreditScreenManager : Popup<CreditScreenManager>
{
    const float Across = 888;
    const float Inner = Across - 2 * Margin;
    const float DwarfWidth = 240;
    const string Tools = "SDL, Skia, Svg.Skia, SkiaSharp, Open Sans";

    public static void Show()
    {
        Open(new CreditScreenManager());
        Hub.Calls.Sound("papel");
    }

    CreditScreenManager()
        : base("CreditScreenManager", "credits", Across, 780)
    {
        Hides = OptionsScreenManager.instance;
        Content =
        [
            new Figure("Dwarf", "Dwarf") { Canvas = 300, Place = new((Across - DwarfWidth) / 2, 70, DwarfWidth, 226) },
            new Text("Town", Lettering.Body) { Key = "credits_town", Place = new(Margin, 310, Inner, 270) },
            new Text("Thanks", Lettering.Remark with { Size = 27, Align = Align.Centre, Wrap = true })
            {
                Value = World.Current.Texts["credits_thanks"].Replace("value", Tools) + ".",
                Place = new(Margin, 600, Inner, 120),
            },
        ];
    }
}
