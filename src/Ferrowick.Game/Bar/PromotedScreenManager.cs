/*
 * Celebrates a promotion on a full screen that a tap closes. Show opens it, plays the sound and
 * reports an S to FirebaseManager. The constructor layers the rays and confetti behind the board,
 * and the flash and a screen-wide button over it. OnFirstFrame then starts the timers: the badge
 * lands, FlashAndCheer follows, and later ActiveTapToContinue lets the player leave. OnClosing
 * passes the new rank on to Hub.
 */
using SkiaSharp;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>A duel has lifted the player's rank, and the whole bar drinks to it.</summary>
public sealed class PromotedScreenManager : Screen<PromotedScreenManager>, ICeremony
{
    const float Side = 1000;
    const float Emblem = 620;
    const float GlowSide = 800;
    const float RibbonWidth = 680;
    const float RibbonMargin = 60;
    const float HintWidth = 400;
    const float DrinkersFeet = 940;

    /// <summary>In units a second.</summary>
    const float ConfettiSpeed = 60;

    // In seconds.
    const float BadgeFalls = 0.3f;
    /// <summary>
    /// Longer than the badge's fall, so that a hasty tap can't close the screen before the landing
    /// has been seen.
    /// </summary>
    const float BeforeTapCloses = 2;
    const float ConfettiSinks = 4;

    /// <summary>The rays have the colour of the badge.</summary>
    static readonly Dictionary<string, SKColor> lights = new()
    {
        ["e"] = 0xFFE89A5A,
        ["d"] = 0xFF6CC04A,
        ["c"] = 0xFF2FC7B8,
        ["b"] = 0xFF4F8BF7,
        ["a"] = 0xFFB070F0,
        ["s"] = 0xFFFF4A6E,
    };

    /// <summary>
    /// Lower case, as Show has made it. The colours, the badge's path and the caption's key all
    /// need it so.
    /// </summary>
    readonly string newRank;
    readonly SceneObject backdrop;
    readonly SceneObject confetti;
    readonly Image rankImg;
    readonly Plain flash;
    readonly Text tapToClose;
    readonly Button background;

    /// <param name="rank">"E" to "S"</param>
    public static void Show(string rank)
    {
        Open(new PromotedScreenManager(rank.ToLowerInvariant()));
        Hub.Calls.Sound("som_promoted");
        if (rank.Equals("S", StringComparison.OrdinalIgnoreCase))
            FirebaseManager.instance!._SendRankS();
    }

    PromotedScreenManager(string rank)
        : base("PromotedScreen", new SceneObject("Base") { Place = Place.At(0.5f, 0.5f, Side, Side) })
    {
        newRank = rank;
        // The confetti is drawn for landscape. Portrait gets a smaller sheet of it above and below the badge.
        Place[] sheets = Wide ? [Place.Fill] : [SmallSheet(edge: 0), SmallSheet(edge: 1)];
        confetti = new("Confetti")
        {
            Place = Place.Fill,
            Children = [.. sheets.Select(place => new Image("Sheet", "Art/confetti") { Place = place })],
        };
        // The colour lookup throws for a letter that isn't in the table, so a new rank needs an
        // entry there.
        backdrop = Add(
            new SceneObject("Backdrop") { Place = Place.Fill, Children = [new Rays(lights[rank]) { Place = Place.Fill }, confetti] }
        );
        // Added after the board, the backdrop would cover it. Taking over the board's index puts
        // it behind.
        backdrop.Index = board.Index;

        // The drinkers stand this far to either side of the middle, 500. In landscape that is x =
        // 0 and 1000, the board's edges, and in portrait 120 and 880.
        var apart = Wide ? 500 : 380;
        var toasting = Wide ? 420 : 300;
        var caption = Wide ? 580 : 500;
        var title = Words("bar_promoted", Lettering.Reward with { Size = 66 }, RibbonMargin, 8, RibbonWidth - 2 * RibbonMargin, 94);
        var hint = Lettering.Plaque with { Size = 32, Colour = Lettering.Lilac };
        // Listed from back to front: the glow comes before the badge that it surrounds.
        SceneObject[] parts =
        [
            new Image("Glow", "Kit/glow") { Place = new((Side - GlowSide) / 2, 110, GlowSide, GlowSide), Opacity = 0.55f },
            rankImg = Picture($"Images/UI/RankPromote/{rank}", (Side - Emblem) / 2, 190, Emblem, Emblem),
            Piece("ribbon-gold", (Side - RibbonWidth) / 2, 30, RibbonWidth, 130, title),
            Standing("Berta toasting", Side / 2 - apart, DrinkersFeet, toasting),
            Standing("Regular", Side / 2 + apart, DrinkersFeet, toasting, mirrored: true),
            Words($"bar_promoted_{rank}", Lettering.Button with { Wrap = true }, (Side - caption) / 2, 814, caption, 104),
            tapToClose = Words("bar_tap_to_continue", hint, (Side - HintWidth) / 2, 930, HintWidth, 50),
        ];
        foreach (var part in parts)
            board.Add(part);
        tapToClose.Active = false;
        flash = Add(new Plain("Flash", SKColors.White) { Place = Place.Fill, Opacity = 0 });
        // Added last to lie over everything else and take taps anywhere. It stays dead until
        // ActiveTapToContinue.
        background = Add(
            new Button("BackgroundTapToClose")
            {
                Place = Place.Fill,
                Does = Close,
                Interactable = false,
            }
        );
    }

    static Place SmallSheet(float edge) => Place.At(0.5f, edge, 1280, 720);

    protected override void OnFirstFrame()
    {
        // Set before the effects are checked, because the screen must become closable with effects
        // turned off as well.
        After(World.Current.Real, BeforeTapCloses, ActiveTapToContinue);
        if (!Hub.effectsState)
            return;
        rankImg.Move(BadgeFalls, t => rankImg.Scale = new(Ease.Between(2.2f, 1, Ease.In(t))));
        // A positive shift is upwards. The sheet goes from 60 * 4 * 0.5 = 120 above its place to
        // 120 below it, passing it halfway.
        confetti.Move(ConfettiSinks, t => confetti.Shift = new(0, ConfettiSpeed * ConfettiSinks * (0.5f - t)));
        // The same duration as the fall, so the flash and the cheer come as the badge lands.
        After(World.Current.Real, BadgeFalls, FlashAndCheer);
    }

    void FlashAndCheer()
    {
        // Starts at full white and ends at zero, so nothing is left over the screen.
        flash.Move(0.1f, t => flash.Opacity = 1 - t);
        foreach (var drinker in board.Below<Figure>())
            drinker.Play("cheer");
    }

    void ActiveTapToContinue()
    {
        tapToClose.Active = true;
        tapToClose.Move(0.3f, t => tapToClose.Opacity = t);
        background.Interactable = true;
    }

    /// <summary>
    /// The backdrop is no child of the board, so it has to copy the board's opacity to fade along
    /// with it.
    /// </summary>
    protected override void OnFrame() => backdrop.Opacity = board.Opacity;

    protected override void OnEscape() => background.Click();

    protected override void OnClosing() => Hub.CheckOffers(newRank);
}
