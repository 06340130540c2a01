using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The road to the land, its bonus on a medal below it, and the one button that its state allows.</summary>
public sealed partial class LandStatScreenManager
{
    const float Inner = LandStepScene.SceneWidth;
    const float BoardWidth = Inner + 2 * Margin;
    const float SceneTop = 78;
    const float SceneBottom = SceneTop + LandStepScene.SceneHeight;
    const float LevelOverlap = 30;
    const float BelowScene = 44;
    const float BonusTop = SceneBottom + BelowScene;
    const float BonusHeight = 156;
    const float BelowBonus = 20;
    const float ButtonTop = BonusTop + BonusHeight + BelowBonus;
    const float ButtonInset = 104;
    const float ButtonHeight = 122;
    const float BelowButton = 52;
    const float LevelWidth = 240;
    const float FallHeight = 140;
    const float FallSeconds = 0.3f;
    static readonly Place ButtonPlace = new(Margin + ButtonInset, ButtonTop, Inner - 2 * ButtonInset, ButtonHeight);
    static readonly SKColor PriceShade = new(0, 0, 0, 56);

    LandStatScreenManager(LandItem land)
        : base("LandStatScreenManager", TitleOf(land.land), BoardWidth, ButtonTop + ButtonHeight + BelowButton)
    {
        reference = land;
        var bonusStyle = Lettering.Heading with { Size = Land.IsExpeditionLandUpgrade ? 29 : 34, Wrap = true };
        Content =
        [
            Framed("View", new(Margin, SceneTop, Inner, LandStepScene.SceneHeight), scene = new LandStepScene(Land)),
            Tag(
                "Icons/flag",
                levelText = new Text("LevelText", Lettering.Counter with { Size = 30 }),
                (BoardWidth - LevelWidth) / 2,
                SceneBottom - LevelOverlap,
                LevelWidth
            ),
            new Image("Bonus", "Kit/panel-inset")
            {
                Place = new(Margin, BonusTop, Inner, BonusHeight),
                Children =
                [
                    Decor("Art/map-medal", 14, 8, 144),
                    conquestedIcon = new Image("ConquestedIcon") { Place = new(39, 31, 94, 94) },
                    bonusDesc = new Text("BonusDesc", bonusStyle) { Place = Across.Between(176, 20, 12, 132) },
                ],
            },
            buyButton = new PushButton("Buy", "green")
            {
                Place = ButtonPlace,
                Clicked = Reconquest,
                Children =
                [
                    Caption("land_step", Lettering.Main, new(30, 16, 290, 80)),
                    new Slab("Price", PriceShade, corner: 24) { Place = new(330, 20, 206, 74) },
                    Decor("Icons/horn", 342, 27, 60),
                    costText = new Text("CostText", Lettering.Main) { Place = new(404, 20, 122, 74) },
                ],
            },
            revealButton = new PushButton("Reveal", "gold")
            {
                Place = ButtonPlace,
                Clicked = RevealOnce,
                Children =
                [
                    Decor("Icons/video", 44, 20, 76),
                    Caption("land_ask_bird", Lettering.Main, new(130, 14, 390, 54)),
                    dailyRevealLimit = new Text("DailyRevealLimit", Lettering.Step with { Size = 25 }) { Place = new(130, 66, 390, 34) },
                ],
            },
            doneButton = new PushButton("Done", "green", Lettering.Main) { Place = ButtonPlace, Clicked = Close },
        ];
        conquestedFallButton = doneButton.Attach(
            new Animator { Unscaled = true, ["Fall"] = new(FallSeconds, t => doneButton.Shift = new(0, FallHeight * (1 - Ease.In(t)))) }
        );
        Build();
    }

    static string TitleOf(LandUpgrade land) =>
        land.IsExpeditionLandUpgrade ? $"Territorios/{land.upgradeName}_expedition"
        : Hub.IsConquered(land) ? "land_conquered"
        : Hub.IsReached(land) ? "land_contested"
        : "land_unknown";
}
