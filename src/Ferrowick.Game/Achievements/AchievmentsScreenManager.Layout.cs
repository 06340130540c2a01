namespace Ferrowick;

/// <summary>The panel with the points stands beside the list in landscape and above it in portrait.</summary>
public sealed partial class AchievmentsScreenManager
{
    const float Top = 74;
    const float Bottom = 44;
    const float RowGap = 14;

    const float PointsPadding = 32;
    const float NoteOverhang = 16;
    const float StarSide = 70;
    const float StarStep = 76;
    const float ButtonOverhang = 4;
    const float PortraitButtonGap = 16;
    const float PortraitButtonsTop = 210;
    const float PortraitButtonHeight = 108;
    const float LandscapeShowAllHeight = 106;
    const float LandscapeShowAllBottomGap = 28;
    const float ShowAllIconSide = 56;
    const float ShowAllLabelPadding = 16;

    const float PulseSeconds = 0.4f;
    const float PulseGrowth = 0.1f;

    static float PopupWidth => Wide ? 1788 : 1040;
    static float PopupHeight => Wide ? 944 : 1720;
    static float PointsWidth => Wide ? 436 : PopupWidth - 2 * Margin;
    static float PointsHeight => Wide ? PopupHeight - Top - Bottom : 340;

    /// <summary>Between the panel with the points and the list.</summary>
    static float PointsGap => Wide ? 26 : 24;
    static float ListLeft => Wide ? Margin + PointsWidth + PointsGap : Margin;
    static float ListTop => Wide ? Top : Top + PointsHeight + PointsGap;
    static float ListWidth => PopupWidth - Margin - ListEdges.ScrollbarWidth - ListLeft;
    static float RowWidth => ListWidth - AchievmentSlot.DotOverhang;

    readonly Slider totalCompleteSlider;
    readonly Animator sliderAnimator;
    readonly Text sliderText;
    readonly Image[] stars;
    readonly PriceButton clainCoinsButton;
    readonly Image alert;
    readonly Column content;

    AchievmentsScreenManager()
        : base("AchievmentsScreen", "achievements", PopupWidth, PopupHeight)
    {
        content = new Column("Content")
        {
            Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
            Gap = RowGap,
            Padding = (0, 8, AchievmentSlot.DotOverhang, 24),
        };
        var list = new ScrollView("List", content, ListEdges.Scrollbar(gap: 4))
        {
            Place = new(ListLeft, ListTop, ListWidth, PopupHeight - Bottom - ListTop),
        };
        list.AddFade();

        // The column of the stars, the bar and the buttons: below the cup in landscape, beside it in portrait.
        var left = Wide ? PointsPadding : 262;
        var width = PointsWidth - left - PointsPadding;
        var starsLeft = left + (width - MainBehaviour.PointsForPay * StarStep) / 2;
        stars =
        [
            .. Enumerable
                .Range(0, MainBehaviour.PointsForPay)
                .Select(i => new Image($"Star{i}") { Place = new(starsLeft + i * StarStep, Wide ? 334 : 68, StarSide, StarSide) }),
        ];
        var (exchangePlace, showAllPlace) = ButtonPlaces(left, width);
        Content =
        [
            new Image("Points", "Kit/panel-inset")
            {
                Place = new(Margin, Top, PointsWidth, PointsHeight),
                Children =
                [
                    new Image("Cup", "Icons/trophy") { Place = Wide ? new(108, 42, 220, 220) : new(30, 34, 200, 200) },
                    new Text("Note", Lettering.Heading with { Size = 34, Align = Align.Centre })
                    {
                        Key = "five_payday",
                        Place = new(left - NoteOverhang, Wide ? 278 : 18, width + 2 * NoteOverhang, 50),
                    },
                    .. stars,
                    totalCompleteSlider = new Slider("TotalCompleteSlider", "Kit/bar-track", "Kit/bar-fill-gold", 6)
                    {
                        Place = new(left, Wide ? 422 : 146, width, 50),
                        Max = MainBehaviour.PointsForPay,
                        Children = [sliderText = new Text("SliderText", Lettering.Button with { Size = 32 }) { Place = Place.Fill }],
                    },
                    clainCoinsButton = new PriceButton("ClainCoinsButton", "Icons/coin")
                    {
                        Place = exchangePlace,
                        Does = Claim,
                        Children = [alert = new Dot { Place = new(-28, -10, 40, 40) { Anchors = new(1, 0, 1, 0) } }],
                    },
                    ShowAllButton(showAllPlace),
                ],
            },
            list,
        ];
        sliderAnimator = totalCompleteSlider.Attach(
            new Animator
            {
                Unscaled = true,
                ["Play"] = new(PulseSeconds, t => totalCompleteSlider.Scale = new(1 + PulseGrowth * MathF.Sin(MathF.PI * t))),
            }
        );
        clainCoinsButton.Show(World.Current.Texts["exchange"], $"+{MainBehaviour.CoinsForPoints}");
    }

    /// <summary>The two buttons stand one above the other in landscape, and side by side in portrait.</summary>
    static (Place Exchange, Place ShowAll) ButtonPlaces(float columnLeft, float columnWidth)
    {
        var left = columnLeft - ButtonOverhang;
        var width = columnWidth + 2 * ButtonOverhang;
        if (Wide)
        {
            var showAllTop = PointsHeight - LandscapeShowAllBottomGap - LandscapeShowAllHeight;
            return (new(left, 500, width, 122), new(left, showAllTop, width, LandscapeShowAllHeight));
        }
        var exchange = new Place(left, PortraitButtonsTop, columnWidth / 2, PortraitButtonHeight);
        var taken = exchange.Width + PortraitButtonGap;
        return (exchange, exchange with { X = left + taken, Width = width - taken });
    }

    static PushButton ShowAllButton(Place place)
    {
        var button = new PushButton("ShowList", "brown", Lettering.Main, "show_all")
        {
            Place = place,
            Does = AchievementsListScreenManager.ShowForAchievements,
        };
        button.Add(new Image("Icon", "Icons/grid") { Place = Place.At(0, 0.5f, ShowAllIconSide, ShowAllIconSide, Wide ? 58 : 34, -4) });
        var labelLeft = Wide ? 112 : 92;
        var labelRightGap = Wide ? 48 : 26;
        button.label.Place = new(labelLeft, ShowAllLabelPadding, -labelLeft - labelRightGap, -2 * ShowAllLabelPadding)
        {
            Anchors = new(0, 0, 1, 1),
        };
        return button;
    }
}
