namespace Ferrowick;

/// <summary>The panel with the points stands beside the list in landscape and above it in portrait.</summary>
public sealed partial class AchievmentsScreenManager
{
    const float Top = 74,
        Bar = 20,
        // Room for the dot that sticks out of a row.
        Edge = 14;

    static float Across => Wide ? 1788 : 1040;
    static float Down => Wide ? 944 : 1720;
    static (float Width, float Height) Points => Wide ? (436, Down - Top - 44) : (Across - 2 * Margin, 340);
    static float RowWidth => Across - 2 * Margin - Bar - 14 - (Wide ? Points.Width + 26 : 0);

    readonly Slider totalCompleteSlider;
    readonly Animator sliderAnimator;
    readonly Text sliderText;
    readonly Image[] stars;
    readonly PriceButton clainCoinsButton;
    readonly Image alert;
    readonly Column content;

    AchievmentsScreenManager()
        : base("AchievmentsScreen", "achievements", Across, Down)
    {
        // Where the stars, the bar and the buttons begin: below the cup in landscape, beside it in portrait.
        var left = Wide ? 32f : 262;
        var width = Points.Width - left - 32;
        var list = new ScrollView(
            "List",
            content = new Column("Content")
            {
                Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
                Gap = 14,
                Padding = (0, 8, Edge, 24),
            },
            new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb")
            {
                Place = new(4, 0, Bar, 0) { Anchors = new(1, 0, 1, 1) },
            }
        )
        {
            Place = Wide
                ? new(Margin + Points.Width + 26, Top, RowWidth + Edge, Points.Height)
                : new(Margin, Top + Points.Height + 24, RowWidth + Edge, Down - Top - Points.Height - 24 - 44),
        };
        list.Add(new Fade(list) { Place = new(-4, -44, 8, 44) { Anchors = new(0, 1, 1, 1) } });
        PushButton showList;
        Content =
        [
            new Image("Points", "Kit/panel-inset")
            {
                Place = new(Margin, Top, Points.Width, Points.Height),
                Children =
                [
                    new Image("Cup", "Icons/trophy") { Place = Wide ? new(108, 42, 220, 220) : new(30, 34, 200, 200) },
                    new Text("Note", Type.Heading with { Size = 34, Align = Align.Centre })
                    {
                        Key = "five_payday",
                        Place = new(left - 16, Wide ? 278 : 18, width + 32, 50),
                    },
                    .. stars = [
                        .. Enumerable
                            .Range(0, MainBehaviour.PointsForPay)
                            .Select(i => new Image($"Star{i}") { Place = new(left + width / 2 - 190 + 76 * i, Wide ? 334 : 68, 70, 70) }),
                    ],
                    totalCompleteSlider = new Slider("TotalCompleteSlider", "Kit/bar-track", "Kit/bar-fill-gold", 6)
                    {
                        Place = new(left, Wide ? 422 : 146, width, 50),
                        Max = MainBehaviour.PointsForPay,
                        Children = [sliderText = new Text("SliderText", Type.Button with { Size = 32 }) { Place = Place.Fill }],
                    },
                    clainCoinsButton = new PriceButton("ClainCoinsButton", "Icons/coin")
                    {
                        Place = Wide ? new(left - 4, 500, width + 8, 122) : new(left - 4, 210, width / 2, 108),
                        Pressed = Claim,
                        Children =
                        [
                            alert = new Image("Alert", "Kit/badge") { Place = new(-28, -10, 40, 40) { Anchors = new(1, 0, 1, 0) } },
                        ],
                    },
                    showList = new PushButton("ShowList", "brown", Type.Main, "show_all")
                    {
                        Place = Wide
                            ? new(left - 4, Points.Height - 134, width + 8, 106)
                            : new(left + width / 2 + 12, 210, width / 2 - 8, 108),
                        Pressed = AchievementsListScreenManager.ShowForAchievements,
                    },
                ],
            },
            list,
        ];
        sliderAnimator = totalCompleteSlider.Attach(
            new Animator { Unscaled = true, ["Play"] = new(0.4f, t => totalCompleteSlider.Scale = new(1 + 0.1f * MathF.Sin(MathF.PI * t))) }
        );
        showList.Add(new Image("Icon", "Icons/grid") { Place = Place.At(0, 0.5f, 56, 56, Wide ? 58 : 34, -4) });
        showList.label.Place = new(Wide ? 112 : 92, 16, Wide ? -160 : -118, -32) { Anchors = new(0, 0, 1, 1) };
        clainCoinsButton.Show(World.Current.Texts["exchange"], $"+{MainBehaviour.CoinsForPoints}");
    }
}
