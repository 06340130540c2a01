/*
 * Opens a popup about one hero in the star form that it is given. Show is the way in, since the
 * constructor is private; it opens nothing while a biography is already open. The constructor
 * stacks the picture, the rarity and the description with successive Put calls, so the order of
 * those calls matters.
 */
namespace Ferrowick;

/// <summary>The biography of a hero: his picture and a few words about him. It has one page, so any tap closes it.</summary>
public sealed class HeroScreenManager : Popup<HeroScreenManager>
{
    const float BoardWidth = 820;
    const float FrameHeight = 560;

    public static void Show(Hero hero)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new HeroScreenManager(hero));
    }

    /// <summary>Closes the open biography, if there is one.</summary>
    public static void Hide() => instance?.Close();

    /// <summary>
    /// The title uses originalName, which differs between star forms, while the figure takes the
    /// name that all forms share and gets the stars separately.
    /// </summary>
    HeroScreenManager(Hero hero)
        : base("HeroScreen", "Heroes/" + hero.originalName, BoardWidth)
    {
        board.Catches = false;
        below = 84;
        Put(
            new FramedScene(
                "Picture",
                new Image("Street", "Art/backdrop") { Place = new(-250, -140, 1240, 1100) },
                new Figure("HeroImage", hero.name)
                {
                    Patient = true,
                    Canvas = FrameHeight * 1.04f,
                    Stars = hero.stars,
                    Place = Across.Of(0, 508),
                }
            )
            {
                Rim = 9,
            },
            FrameHeight,
            gap: 14
        );
        Put(new Image("Rarity", hero.rarity.Studs()), 36, gap: 8, across: 172);
        Put(new Text("HeroDescription", Lettering.Body with { Size = 38 }) { Key = "Heroes/" + hero.heroDesc }, 130);
        EndParchment(68);
        board.Add(new NextMark { Place = Place.At(1, 1, NextMark.Side, NextMark.Side, -40, -44) });
    }

    protected override void OnReleased(bool inside) => Close();
}
