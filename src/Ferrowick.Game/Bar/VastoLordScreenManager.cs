/*
 * Shows a gallery of lords that two arrows page through in a circle. The constructor lays a square
 * board over a backdrop that fills the screen, and SetVasto fills in the lord at the current
 * index. TurnPage moves the index, calls SetVasto and then slides and fades the image in. Sway
 * components keep the lord and the drifting things in motion.
 */
using SkiaSharp;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The Void Lords, one at a time, among the things that the town has lost. One whom the player has not met is a shadow.</summary>
public sealed class VastoLordScreenManager : Screen<VastoLordScreenManager>
{
    const float Side = 1080;
    const float Lord = 760;
    const float Arrow = 120;
    const float Slide = 60;
    const float Hover = 10;
    const float ArrowsTop = 480;
    const float PlinthWidth = 800;
    const float NameWidth = 540;
    const float NameMargin = 30;
    const float DriftDegrees = 15;
    const float SlideSeconds = 0.18f;

    static readonly SKColor Unmet = new(0x30, 0x22, 0x5C);
    static readonly SKColor Far = new(0xB8, 0xA4, 0xEE);

    /// <summary>What drifts by. Its place is given in parts of the screen's width and height.</summary>
    // csharpier-ignore
    static readonly (string Icon, float X, float Y, float Size, float Turn)[] lostThings =
    [
        ("sock",              0.08f, 0.18f, 150,  24),
        ("key",               0.23f, 0.10f, 100, -30),
        ("gift-guarda-chuva", 0.87f, 0.24f, 160, -24),
        ("coin",              0.76f, 0.10f,  70,   0),
        ("letter",            0.10f, 0.80f, 130,  18),
        ("comb",              0.22f, 0.92f,  90, -20),
        ("cup",               0.90f, 0.80f, 130, -28),
        ("dice",              0.78f, 0.91f,  90,  16),
        ("horseshoe",         0.04f, 0.50f,  80,  40),
        ("quill",             0.96f, 0.52f,  90,  10),
    ];

    readonly Image backdrop;
    readonly Image vastoLordImage;
    readonly Text vastoLordName;
    int index;

    public static void Show()
    {
        Hub.Calls.Sound(Sfx.Press);
        // Only one gallery is open at a time; a further call just plays the sound.
        if (instance is null)
            Open(new VastoLordScreenManager());
    }

    VastoLordScreenManager()
        : base("VastoLordScreenManager", new SceneObject("Base") { Place = Place.At(0.5f, 0.5f, Side, Side) })
    {
        backdrop = Add(
            new Image("Void", "Art/void")
            {
                Place = Place.Fill,
                Children = [.. lostThings.Select(Adrift), new CloseCross(CloseCross.InTheCorner) { Does = Close }],
            }
        );
        // Added after the board, the backdrop would cover it, so it takes over the board's index
        // to lie behind.
        backdrop.Index = board.Index;

        vastoLordImage = new("Lord") { Place = new((Side - Lord) / 2, 130, Lord, Lord) };
        var plinth = Picture("Art/void-plinth", (Side - PlinthWidth) / 2, 800, PlinthWidth, 244);
        var floating = board.Add(Group("Floating", 0, 0, Side, Side, plinth, vastoLordImage));
        // Plinth and lord share one group and so bob together, up to 10 either way, in steps of a
        // tenth of a second.
        floating.Attach(new Sway(period: 3, steps: 30, t => floating.Shift = new(0, Hover * Sway.Wave(t))));

        // Measured from the board's middle. The left arrow starts at 480 - 540 = -60 in a wide
        // window, outside the board, and at 480 - 456 = 24 otherwise.
        var reach = Wide ? 540 : 456;
        vastoLordName = Blank("LordName", Lettering.Title, NameMargin, 20, NameWidth - 2 * NameMargin, 74);
        board.Add(Piece("board-danger", (Side - NameWidth) / 2, 16, NameWidth, 120, vastoLordName));
        board.Add(Round("Previous", "back", null, (Side - Arrow) / 2 - reach, ArrowsTop, () => TurnPage(-1), Arrow));
        board.Add(Round("Next", "next", null, (Side - Arrow) / 2 + reach, ArrowsTop, () => TurnPage(1), Arrow));
        SetVasto();
    }

    static Image Adrift((string Icon, float X, float Y, float Size, float Turn) thing)
    {
        var image = new Image("Lost", "Icons/" + thing.Icon)
        {
            Place = Place.At(thing.X, thing.Y, thing.Size, thing.Size),
            Turn = thing.Turn,
            Tint = Far,
            Opacity = 0.7f,
        };
        // Adding X shifts the phase, so things at different places do not swing in unison. The
        // sock, turned by 24, swings between 9 and 39 degrees.
        image.Attach(new Sway(period: 12, steps: 120, t => image.Turn = thing.Turn + DriftDegrees * Sway.Wave(t + thing.X)));
        return image;
    }

    void TurnPage(int by)
    {
        Hub.Calls.Sound(Sfx.Press);
        var count = VastoLord.InOrder.Count;
        // Adding the count keeps the remainder from going negative: with five lords, stepping back
        // from 0 gives (0 - 1 + 5) % 5 = 4.
        index = (index + by + count) % count;
        SetVasto();
        // The next lord comes in from the right, the previous one from the left. With effects off,
        // only the fade is left.
        var slide = Hub.effectsState ? by * Slide : 0;
        vastoLordImage.Move(
            SlideSeconds,
            t =>
            {
                vastoLordImage.Shift = new(slide * (1 - Ease.Out(t)), 0);
                vastoLordImage.Opacity = t;
            }
        );
    }

    void SetVasto()
    {
        var lord = VastoLord.InOrder[index];
        var met = Hub.knownVastoLords.Contains(lord.uid);
        vastoLordImage.Picture = met ? lord.FullArt : lord.UnknownArt;
        // One image serves all lords, so the tint must be reset for one who is met.
        vastoLordImage.Tint = met ? default : Unmet;
        vastoLordName.Value = Translate("vasto_lord_number", index + 1);
    }

    /// <summary>
    /// The backdrop is not a child of the board, so it copies the opacity to fade along with it.
    /// </summary>
    protected override void OnFrame() => backdrop.Opacity = board.Opacity;

    protected override void OnClosing()
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound("doorOpen");
    }
}
