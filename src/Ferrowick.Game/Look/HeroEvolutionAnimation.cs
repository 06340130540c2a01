namespace Ferrowick;

/// <summary>The banner in the street that shows the clothes and the name of the stage that the player's fighter has reached.</summary>
public sealed class HeroEvolutionAnimation : Banner
{
    const float Seconds = 2.8f;
    const float BannerWidth = 440;
    const float BannerTop = 186;
    const float GlowSide = 360;
    const float FigureSide = 230;

    /// <summary>The banner stands this far right of the middle, so that it does not cover the fighter.</summary>
    const float Aside = 236;

    public HeroEvolutionAnimation(PlayerEvolution stage)
        : base("HeroEvolutionAnimation", Seconds)
    {
        Place = Place.At(0.5f, 0, BannerWidth, 310, Aside, BannerTop + 2 * Lower);
        var inStageClothes = Hub.OwnLook with { armor = PlayerLook.OfStage, weapon = PlayerLook.OfStage, mount = "" };
        Children =
        [
            new Image("Glow", "Kit/glow") { Place = new((BannerWidth - GlowSide) / 2, -50, GlowSide, GlowSide) },
            new Image("Clothes", "figure " + inStageClothes.Recipe())
            {
                Place = new((BannerWidth - FigureSide) / 2, 0, FigureSide, FigureSide),
            },
            new Image("Ribbon", "Kit/ribbon-gold")
            {
                Place = new(0, 212, BannerWidth, 94),
                Children =
                [
                    new Text("Title", Lettering.Title with { Size = 36 }) { Key = stage.evolutionName, Place = new(46, 4, 348, 68) },
                ],
            },
        ];
    }
}
