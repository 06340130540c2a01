namespace Ferrowick;

/// <summary>The panel of one tab: a line of text and the buy steps, and below them the list.</summary>
public sealed class ListArea : SceneObject
{
    /// <summary>The width that the lists take at the right in landscape.</summary>
    public const float Across = 740;

    /// <summary>What stays free at each side of the panel.</summary>
    const float Margin = 34;
    const float WindowMargin = 4;
    const float LandscapePanelTop = 8;
    const float LandscapePanelWidth = 726;
    const float PortraitWidth = 1080;
    const float PortraitPanelTop = 1022;
    const float PortraitPanelWidth = 1076;
    const float PortraitBackTop = 1036;

    // From the upper edge of the tabs.
    const float FaceTop = 102;
    const float ListTop = 208;

    const float ListBottomMargin = 36;
    const float ScrollbarRoom = 32;
    const float ScrollbarGap = 14;
    const float ExpandSide = 64;
    const float ExpandGap = 16;
    const float SlideSeconds = 0.18f;
    const float SlideDistance = 24;

    public static readonly string[] Names = ["RubiViewArea", "HeoresViewArea", "UpgradesViewArea", "RebirthViewArea", "StoreViewArea"];

    /// <summary>The place of the tabs and the panel together: at the right edge in landscape, at the bottom in portrait.</summary>
    public static Place Panel =>
        MainCanvas.Wide
            ? new(-LandscapePanelWidth - WindowMargin, LandscapePanelTop, LandscapePanelWidth, -LandscapePanelTop - WindowMargin)
            {
                Anchors = new(1, 0, 1, 1),
            }
            : DownToFoot(PortraitPanelWidth, PortraitPanelTop, WindowMargin);

    /// <summary>What lies behind tabs and panel.</summary>
    public static SceneObject Back =>
        new Plain("Back", Lettering.Earth)
        {
            Place = MainCanvas.Wide
                ? new(-Across, 0, Across, 0) { Anchors = new(1, 0, 1, 1) }
                : DownToFoot(PortraitWidth, PortraitBackTop, 0),
        };

    /// <summary>A place in the middle of the window's width that reaches down to its lower edge, less a margin.</summary>
    static Place DownToFoot(float width, float top, float margin) =>
        new(-width / 2, top, width, -top - margin) { Anchors = new(0.5f, 0, 0.5f, 1) };

    public readonly Column content;
    public readonly ScrollView list;
    public readonly SceneObject panel;
    public readonly RowList rows;

    // Expands the list over the street. It is shown only in portrait: in landscape the list has the full height anyway.
    public readonly RoundButton expand;
    readonly SceneObject back,
        middleView;
    float slid = 1,
        side,
        risen,
        footer;

    /// <summary>What the expand button takes from the right end of the line over the list.</summary>
    public static float ExpandRoom => MainCanvas.Wide ? 0 : ExpandSide + ExpandGap;

    public const string Spread = "Icons/expand";
    public const string Shrink = "Icons/shrink";

    public ListArea(string name)
        : base(name)
    {
        Place = Place.Fill;
        Children =
        [
            new Canvas("BottonView")
            {
                Place = Place.Fill,
                Children =
                [
                    back = Back,
                    panel = new SceneObject("Panel")
                    {
                        Place = Panel,
                        Catches = true,
                        Children = [new Image("Face", "Kit/panel-tabbed") { Place = Place.Inside(0, FaceTop, 0, 0) }],
                    },
                    list = new ScrollView(
                        "BuildingAreas",
                        content = new Column("Content")
                        {
                            Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
                            Gap = 10,
                            Padding = (0, 4, 0, 24),
                        },
                        ListEdges.Scrollbar(ScrollbarGap)
                    )
                    {
                        Place = Inner,
                    },
                ],
            },
            middleView = new SceneObject("MiddleView")
            {
                Place = Panel,
                Children =
                [
                    new SceneObject("BorderMiddle")
                    {
                        Place = Place.Fill,
                        Children =
                        [
                            new SceneObject("BorderMiddle")
                            {
                                Place = Place.Fill,
                                Children =
                                [
                                    expand = new RoundButton("Btn", Spread, ExpandSide)
                                    {
                                        Place = Place.At(1, 0, ExpandSide, ExpandSide, -Margin, 130),
                                    },
                                ],
                            },
                        ],
                    },
                ],
            },
        ];
        if (!MainCanvas.Wide)
            expand.Opens = () => MainCanvas.instance!.ToggleExpandView();
        list.AddFade();
        rows = (MainScreens)Array.IndexOf(Names, name) switch
        {
            MainScreens.RUBI => new BuildingList(this),
            MainScreens.HEROIS => new HeroList(this),
            MainScreens.UPGRADE => new UpgradeList(this),
            MainScreens.RENASCER => new RebirthList(this),
            _ => new StoreList(this),
        };
    }

    /// <summary>Fills the line above the list with a heading and, if wanted, the buy steps.</summary>
    public void Head(Text heading, bool steps)
    {
        const float Left = 38;
        const float WidthBesideSteps = 260;
        const float BeforeSteps = 10;
        var fullWidth = MainCanvas.Wide ? 640 : 530;
        heading.Place = new(Left, 138, steps ? WidthBesideSteps : fullWidth, 50);
        panel.Add(heading);
        if (!steps)
            return;
        var right = Margin + ExpandRoom;
        var room = Panel.Width - Left - WidthBesideSteps - BeforeSteps - right;
        panel.Add(new BuySteps(room) { Place = Place.At(1, 0, room, BuySteps.StepHeight, -right, 134) });
    }

    /// <summary>Raises its upper edge by that distance above the usual place.</summary>
    public void Rise(float by)
    {
        risen = by;
        Fit();
    }

    /// <summary>Leaves that much room free below the panel.</summary>
    public void LeaveFooter(float height)
    {
        footer = height;
        Fit();
    }

    /// <summary>The room left free under the panel, which the pets' panel leaves free too.</summary>
    public float Footer => footer;

    void Fit()
    {
        back.Place = Stretched(Back.Place, 0);
        panel.Place = middleView.Place = Stretched(Panel, footer);
        list.Place = Stretched(Inner, footer);

        Place Stretched(Place place, float free) => place with { Y = place.Y - risen, Height = place.Height + risen - free };
    }

    /// <summary>Slides the rows in: from the right for 1, from the left for -1.</summary>
    public void SlideIn(int side)
    {
        slid = 0;
        this.side = side;
        list.Opacity = 0;
    }

    protected override void OnEnabled() => rows.Opened();

    protected override void OnFrame()
    {
        if (slid >= 1)
            return;
        slid = Math.Min(1, slid + World.Current.Real.Delta / SlideSeconds);
        list.Shift = new(SlideDistance * side * (1 - Ease.Out(slid)), 0);
        list.Opacity = slid;
    }

    public static float RowWidth => Inner.Width;

    static Place Inner =>
        Panel with
        {
            X = Panel.X + Margin,
            Y = Panel.Y + ListTop,
            Width = Panel.Width - 2 * Margin - ScrollbarRoom,
            Height = Panel.Height - ListTop - ListBottomMargin,
        };
}
