namespace Ferrowick;

/// <summary>The chest with the hero who comes out of it, and his card: beside them in landscape, below them in portrait.</summary>
public sealed partial class OpenChestScreenManager
{
    const float StageWidth = 800;
    const float StageHeight = 1000;
    const float ChestSize = 400;
    const float HeroSize = 620;
    const float CardWidth = 690;
    const float CardHeight = 640;
    const float CardPadding = 36;
    const float RowWidth = CardWidth - 2 * CardPadding;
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
    static readonly SkiaSharp.SKColor WaitingLight = new(0x35, 0x8A, 0xA8);

    readonly SceneObject stage;
    readonly SceneObject info;
    readonly SceneObject person;
    readonly SceneObject fragments;
    readonly Image bottom;
    readonly Image lid;
    readonly Image ribbon;
    readonly Image heroImage;
    readonly Image rarityStuds;
    readonly Image heroFragmentImage;
    readonly EvolveArrow arrowImage;
    readonly SceneObject floor;
    readonly Plain flash;
    readonly Text heroName;
    readonly Text rarityName;
    readonly Text note;
    readonly Text heroDesc;
    readonly Text heroFragmentWon;
    readonly Text heroFragmentText;
    readonly Text tapToOpen;
    readonly Text[] facts;
    readonly Slider heroFragmentSlider;
    readonly PushButton confirm;

    // For several chests: which of them this is, and the way out before the last one.
    readonly Text count;
    readonly CloseCross leave;
    Rays rays;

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
        board.Add(rays = new Rays(WaitingLight, WaitingRays) { Place = Place.Fill });
        board.Add(
            stage = new SceneObject("Stage")
            {
                Place = Wide ? InLandscape(HeroAcross, -520, StageWidth, StageHeight) : Place.At(0.5f, 0, StageWidth, StageHeight, 0, 70),
                Children =
                [
                    floor = new SceneObject("Floor")
                    {
                        Place = Place.Fill,
                        Children =
                        [
                            new Image("Glow", "Kit/glow") { Place = new(40, 400, 720, 720), Opacity = 0.45f },
                            new Image("Shadow", "Art/shadow") { Place = new(150, 880, 500, 84) },
                        ],
                    },
                    lid = new Image("ChestTop", $"Art/chest-{metal}-lid") { Place = ChestPlace, Pivot = new(0.5f, 0.5f) },
                    person = new SceneObject("Person")
                    {
                        Place = new((StageWidth - HeroSize) / 2, 160, HeroSize, HeroSize),
                        Children = [heroImage = new Image("HeroImage") { Place = Place.Fill }],
                    },
                    bottom = new Image("ChestBottom", $"Art/chest-{metal}-bottom") { Place = ChestPlace },
                    ribbon = new Image("Ribbon")
                    {
                        Place = new(80, 40, 640, 106),
                        Children = [heroName = new Text("HeroName", Lettering.Title) { Place = new(50, 6, 540, 76) }],
                    },
                    tapToOpen = new Text("TapToOpen", Lettering.Title) { Key = "chest_tap", Place = new(0, 400, StageWidth, 90) },
                ],
            }
        );
        board.Add(
            info = new Image("CharInfoArea", "Kit/panel")
            {
                Place = Wide ? InLandscape(CardAcross, -380, CardWidth, CardHeight) : Place.At(0.5f, 1, CardWidth, CardHeight, 0, -200),
                Children =
                [
                    rarityStuds = new Image("Rarity") { Place = new(44, 44, 172, 36) },
                    rarityName = new Text("RarityName", Lettering.Heading with { Size = 46 }) { Place = new(232, 32, 410, 60) },
                    new Column("Facts")
                    {
                        Place = new(CardPadding, 108, RowWidth, 0),
                        Gap = 8,
                        Children = Rows(out facts),
                    },
                    note = new Text("Note", Lettering.Remark with { Size = 27 }) { Place = new(44, 462, 600, 40) },
                    heroDesc = new Text("HeroDesc", Lettering.Remark with { Size = 30, Colour = Lettering.Brown, Wrap = true })
                    {
                        Place = new(44, 506, 600, 100),
                    },
                    fragments = new Image("Fragments", "Kit/panel-inset")
                    {
                        Place = new(CardPadding, 510, RowWidth, 96),
                        Children =
                        [
                            heroFragmentImage = new Image("FragmentIcon") { Place = new(16, 16, 64, 64) },
                            heroFragmentWon = new Text("FragmentWon", Lettering.Value with { Size = 42 }) { Place = new(92, 18, 110, 60) },
                            heroFragmentSlider = new Slider("FragmentSlider", "Kit/bar-track", "Kit/bar-fill-blue", 6)
                            {
                                Place = new(206, 26, 320, 44),
                                Children = [heroFragmentText = new Text("Text", Lettering.Progress) { Place = Place.Fill }],
                                Components = [new Pulse<int>(() => shownFragments)],
                            },
                            arrowImage = new EvolveArrow { Place = new(540, 18, 60, 60) },
                        ],
                    },
                ],
            }
        );
        board.Add(
            confirm = new PushButton("Confirm", "green", Lettering.Main, "close")
            {
                Place = Wide
                    ? InLandscape(CardAcross, 290, ButtonWidth, ButtonHeight)
                    : Place.At(0.5f, 1, ButtonWidth, ButtonHeight, 0, -50),
                Does = Close,
            }
        );
        board.Add(
            new Chip("Count", $"Icons/chest-{metal}", count = new Text("Value", Lettering.Counter), CountHeight)
            {
                Active = prizes.Length > 1,
                Place = new(CountMargin, CountMargin, CountWidth, CountHeight),
            }
        );
        board.Add(leave = new CloseCross(CloseCross.InTheCorner) { Active = prizes.Length > 1, Does = Close });
        board.Add(
            flash = new Plain("Flash", SkiaSharp.SKColors.White)
            {
                Place = Place.Fill,
                Touchable = false,
                Opacity = 0,
            }
        );
        info.Active = confirm.Active = person.Active = tapToOpen.Active = ribbon.Active = false;
    }

    /// <summary>A box that is centred at that share of the window's width. Its top counts from the window's middle.</summary>
    static Place InLandscape(float across, float top, float width, float height) =>
        new(-width / 2, top, width, height) { Anchors = new(across, 0.5f, across, 0.5f) };

    static Image[] Rows(out Text[] values)
    {
        (string Icon, string Key)[] lines =
        [
            ("sword", "chest_damage"),
            ("speed", "chest_speed"),
            ("bolt", "chest_critical"),
            ("star", "chest_chance"),
        ];
        var texts = values = new Text[lines.Length];
        return
        [
            .. lines.Select(
                (line, i) =>
                    new Image("Row", "Kit/row")
                    {
                        Place = new(0, 0, RowWidth, 80),
                        Children =
                        [
                            new Image("Icon", $"Icons/{line.Icon}") { Place = new(20, 13, 50, 50) },
                            new Text("Name", Lettering.Remark with { Size = 30, Colour = Lettering.Brown })
                            {
                                Key = line.Key,
                                Place = new(86, 14, 300, 48),
                            },
                            texts[i] = new Text("Value", Lettering.RowName with { Size = 34, Align = Align.Right })
                            {
                                Place = new(390, 14, 200, 48),
                            },
                        ],
                    }
            ),
        ];
    }
}
