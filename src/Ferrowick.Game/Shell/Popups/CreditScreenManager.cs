/*
 * Shows the credits on a parchment filled from top to bottom: the start height is set in below,
 * each Put adds a piece, and EndParchment comes after the last.
 */
namespace Ferrowick;

/// <summary>The credits, with thanks to the libraries that the game uses.</summary>
public sealed class CreditScreenManager : Popup<CreditScreenManager>
{
    const string Tools = "SDL, Skia, Svg.Skia, SkiaSharp, Open Sans";

    public static void Show()
    {
        Open(new CreditScreenManager());
        Hub.Calls.Sound("papel");
    }

    CreditScreenManager()
        : base("CreditScreenManager", "credits", 888)
    {
        Hides = OptionsScreenManager.instance;
        below = 70;
        Put(new Figure("Dwarf", "Dwarf") { Canvas = 300 }, 226, gap: 14, across: 240);
        Put(new Text("Town", Lettering.Body) { Key = "credits_town" }, 270, gap: 20);
        Put(
            new Text("Thanks", Lettering.Remark with { Size = 27, Align = Align.Centre, Wrap = true })
            {
                // Set as Value and not as Key, because the list of tools has to be put into the
                // translated sentence.
                Value = Translate("credits_thanks", Tools) + ".",
            },
            120
        );
        EndParchment(Margin);
    }
}
