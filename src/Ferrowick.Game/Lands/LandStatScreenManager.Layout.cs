using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The road to the land, its bonus on a medal below it, and the one button that its state allows.</summary>
public sealed partial class LandStatScreenManager
{
    const float Inner = LandStepScene.SceneWidth;
    const float BoardWidth = Inner + 2 * Margin;
    const float LevelWidth = 240;
    const float LevelOverlap = 30;
    const float FallHeight = 140;
    const float FallSeconds = 0.3f;
    static readonly SKColor PriceShade = new(0, 0, 0, 56);

    LandStatScreenManager(LandItem land)
        : base("LandStatScreenManager", TitleOf(land.land), BoardWidth)
    {
        reference = land;
        levelText = new Text("LevelText", Lettering.Counter with { Size = 30 });
        conquestedIcon = new Image("ConquestedIcon") { Place = new(39, 31, 94, 94) };
        var bonusStyle = Lettering.Heading with { Size = Land.IsExpeditionLandUpgrade ? 29 : 34, Wrap = true };
        bonusDesc = new Text("BonusDesc", bonusStyle) { Place = Across.Between(176, 20, 12, 132) };
        costText = new Text("CostText", Lettering.Main) { Place = new(404, 20, 122, 74) };
        dailyRevealLimit = new Text("DailyRevealLimit", Lettering.Step with { Size = 25 }) { Place = new(130, 66, 390, 34) };
        buyButton = new PushButton("Buy", "green")
        {
            Place = Place.Fill,
            Clicked = Reconquest,
            Children =
            [
                Caption("land_step", Lettering.Main, new(30, 16, 290, 80)),
                new Slab("Price", PriceShade, corner: 24) { Place = new(330, 20, 206, 74) },
                Decor("Icons/horn", 342, 27, 60),
                costText,
            ],
        };
        revealButton = new PushButton("Reveal", "gold")
        {
            Place = Place.Fill,
            Clicked = RevealOnce,
            Children =
            [
                Decor("Icons/video", 44, 20, 76),
                Caption("land_ask_bird", Lettering.Main, new(130, 14, 390, 54)),
                dailyRevealLimit,
            ],
        };
        doneButton = new PushButton("Done", "green", Lettering.Main) { Place = Place.Fill, Clicked = Close };

        below = 78;
        Put(Framed("View", default, scene = new LandStepScene(Land)), LandStepScene.SceneHeight);
        board.Add(Tag("Icons/flag", levelText, (BoardWidth - LevelWidth) / 2, below - LevelOverlap, LevelWidth));
        below += 44;
        Put(
            new Image("Bonus", "Kit/panel-inset") { Children = [Decor("Art/map-medal", 14, 8, 144), conquestedIcon, bonusDesc] },
            156,
            gap: 20
        );
        Put(new SceneObject("Buttons") { Children = [buyButton, revealButton, doneButton] }, 122, across: Inner - 2 * 104);
        EndParchment(52);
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
