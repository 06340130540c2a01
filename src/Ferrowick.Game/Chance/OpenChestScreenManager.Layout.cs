using SkiaSharp;

namespace Ferrowick;

/// <summary>The chest with the hero who comes out of it, and his card: beside them in landscape, below them in portrait.</summary>
public sealed partial class OpenChestScreenManager
{
    const float StageWidth = 800;
    const float StageHeight = 1000;
    const float ChestSize = 400;
    const float HeroSize = 620;
    const float ButtonWidth = 430;
    const float ButtonHeight = 122;

    /// <summary>Where across a landscape window the hero stands beside his card. The closed chest waits in the middle.</summary>
    const float HeroAcross = 0.325f;
    const float CardAcross = 0.78f;

    /// <summary>In landscape the closed chest waits so much higher than it stands once it is open.</summary>
    const float ChestLift = 250;
    const int WaitingRays = 14;
    const float CountMargin = 24;
    const float CountWidth = 220;
    const float CountHeight = 76;
    static readonly Place ChestPlace = new((StageWidth - ChestSize) / 2, 560, ChestSize, ChestSize);
    static readonly SKColor WaitingLight = new(0x35, 0x8A, 0xA8);

    // On the stage, from the back to the front
    readonly SceneObject stage;
    readonly SceneObject floor;
    readonly Image lid;
    readonly SceneObject person;
    readonly Image heroImage;
    readonly Image bottom;
    readonly Image ribbon;
    readonly Text heroName;
    readonly Text tapToOpen;

    readonly ChestCard info;
    readonly PushButton confirm;
    readonly Plain flash;
    Rays rays;

    // For several chests: which of them this is, and the way out before the last one.
    readonly Text count;
    readonly CloseCross leave;

    OpenChestScreenManager(ChestType kind, ChestPrize[] prizes)
        : base("OpenChestScreenManager", new SceneObject("Screen") { Place = Place.Fill })
    {
        this.prizes = prizes;
        chestType = kind;
        Order = Orders.ChestOpening;
        var metal = kind switch
        {
            ChestType.Normal => "wood",
            ChestType.Rare => "silver",
            _ => "gold",
        };
        heroImage = new Image("HeroImage") { Place = Place.Fill };
        heroName = new Text("HeroName", Lettering.Title) { Place = new(50, 6, 540, 76) };
        count = new Text("Value", Lettering.Counter);
        SceneObject[] parts =
        [
            rays = new Rays(WaitingLight, WaitingRays) { Place = Place.Fill },
            stage = new SceneObject("Stage")
            {
                Place = Wide ? InLandscape(HeroAcross, -520, StageWidth, StageHeight) : Place.At(0.5f, 0, StageWidth, StageHeight, 0, 70),
                Children =
                [
                    floor = Floor(),
                    lid = new Image("ChestTop", $"Art/chest-{metal}-lid") { Place = ChestPlace, Pivot = new(0.5f, 0.5f) },
                    person = new SceneObject("Person")
                    {
                        Place = new((StageWidth - HeroSize) / 2, 160, HeroSize, HeroSize),
                        Children = [heroImage],
                    },
                    bottom = new Image("ChestBottom", $"Art/chest-{metal}-bottom") { Place = ChestPlace },
                    ribbon = new Image("Ribbon") { Place = new(80, 40, 640, 106), Children = [heroName] },
                    tapToOpen = new Text("TapToOpen", Lettering.Title) { Key = "chest_tap", Place = new(0, 400, StageWidth, 90) },
                ],
            },
            info = new ChestCard
            {
                Place = Wide
                    ? InLandscape(CardAcross, -380, ChestCard.CardWidth, ChestCard.CardHeight)
                    : Place.At(0.5f, 1, ChestCard.CardWidth, ChestCard.CardHeight, 0, -200),
            },
            confirm = new PushButton("Confirm", "green", Lettering.Main, "close")
            {
                Place = Wide
                    ? InLandscape(CardAcross, 290, ButtonWidth, ButtonHeight)
                    : Place.At(0.5f, 1, ButtonWidth, ButtonHeight, 0, -50),
                Does = Close,
            },
            new Chip("Count", $"Icons/chest-{metal}", count, CountHeight)
            {
                Active = prizes.Length > 1,
                Place = new(CountMargin, CountMargin, CountWidth, CountHeight),
            },
            leave = new CloseCross(CloseCross.InTheCorner) { Active = prizes.Length > 1, Does = Close },
            flash = new Plain("Flash", SKColors.White)
            {
                Place = Place.Fill,
                Touchable = false,
                Opacity = 0,
            },
        ];
        foreach (var part in parts)
            board.Add(part);
        info.Active = confirm.Active = person.Active = tapToOpen.Active = ribbon.Active = false;
    }

    /// <summary>A box that is centred at that share of the window's width. Its top counts from the window's middle.</summary>
    static Place InLandscape(float across, float top, float width, float height) =>
        new(-width / 2, top, width, height) { Anchors = new(across, 0.5f, across, 0.5f) };

    static SceneObject Floor() =>
        new("Floor")
        {
            Place = Place.Fill,
            Children =
            [
                new Image("Glow", "Kit/glow") { Place = new(40, 400, 720, 720), Opacity = 0.45f },
                new Image("Shadow", "Art/shadow") { Place = new(150, 880, 500, 84) },
            ],
        };

    /// <summary>Tells from whom the chest is, until it is opened. In landscape there is room only below it.</summary>
    /// <param name="from">the key of the heading</param>
    /// <param name="why">the key of the sentence below it</param>
    public void SayWhy(string from, string why)
    {
        const float Wider = 120;
        var top = Wide ? 560 : -290;
        tapToOpen.Add(
            new Text("From", Lettering.Title with { Colour = Lettering.Gold }) { Key = from, Place = Across.Of(top, 80, -Wider) }
        );
        tapToOpen.Add(
            new Text("Why", Lettering.Main with { Size = 34, Wrap = true }) { Key = why, Place = Across.Of(top + 85, 110, -Wider) }
        );
    }
}
