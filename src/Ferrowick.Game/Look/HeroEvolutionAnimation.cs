namespace Ferrowick;

/// <summary>The player's fighter has earned new clothes: the whole street sees them, and hears what he is called now.</summary>
public sealed class HeroEvolutionAnimation : Banner
{
    const float Life = 2.8f;

    public HeroEvolutionAnimation(PlayerEvolution stage)
        : base("HeroEvolutionAnimation", Life)
    {
        Place = Place.At(0.5f, 0, 440, 310, 236, 186 + 2 * Lower); // beside the fighter himself
        Children =
        [
            new Image("Glow", "Kit/glow") { Place = new(40, -50, 360, 360) },
            new Image("Clothes", "figure " + (Hub.OwnLook with { armor = -1, weapon = -1, mount = "" }).Recipe())
            {
                Place = new(105, 0, 230, 230),
            },
            new Image("Ribbon", "Kit/ribbon-gold")
            {
                Place = new(0, 212, 440, 94),
                Children = [new Text("Title", Type.Title with { Size = 36 }) { Key = stage.evolutionName, Place = new(46, 4, 348, 68) }],
            },
        ];
    }
}
