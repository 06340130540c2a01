using SkiaSharp;

namespace Ferrowick;

/// <summary>Announces a building or a hero after its first level. It closes after a few seconds, or at a press.</summary>
public sealed class NewArrivalScreen : Screen<NewArrivalScreen>, ICeremony
{
    const float SecondsShown = 5;

    /// <summary>It stays so long after the pointer has moved, or it could vanish from under a hand on its way to the button.</summary>
    const float SecondsAfterMove = 1;
    const float StageWidth = 880;
    const float StageHeight = 920;
    const float WindowTop = 96;
    const float WindowWidth = 730;
    const float WindowHeight = 424;
    const float FrameRim = 18;
    const float RibbonWidth = 652;
    const float ButtonWidth = 440;
    const float Margin = 40;
    const float TextWidth = StageWidth - 2 * Margin;

    // A building's picture is enlarged, so that the window cuts off its edges.
    const float BuildingHeight = 426;
    const float Zoom = 1.12f;

    float age;
    Vector2 pointer = World.Current.Input.Pointer;

    public static void Show(Building building) =>
        Show(
            "new_building",
            "open",
            $"Buildings/{building.name}",
            "Buildings/" + building.buildingDesc,
            Scene(building),
            Rarity.LENDARIO.Light()
        );

    public static void Show(Hero hero) =>
        Show("new_follower", "welcome", $"Heroes/{hero.originalName}", "Heroes/" + hero.heroDesc, Portrait(hero), hero.rarity.Light());

    static void Show(string title, string answer, string name, string words, SceneObject[] picture, SKColor light)
    {
        // A newer announcement replaces one that is still open.
        instance?.Destroy();
        Open(new NewArrivalScreen(title, answer, name, words, picture, light), "");
    }

    static SceneObject[] Scene(Building building) =>
        [
            new Image("BuildingImg", "Buildings/" + building.name)
            {
                Place = Place.At(0.5f, 0.9f, WindowWidth * Zoom, BuildingHeight * Zoom),
            },
        ];

    static SceneObject[] Portrait(Hero hero) =>
        [
            Staging.StreetBehind(WindowWidth, top: -222),
            new Image("BuildingImg", hero.heroTopPath) { Place = Place.At(0.5f, 1, 430, 430, 0, 6) },
        ];

    NewArrivalScreen(string title, string answer, string name, string words, SceneObject[] picture, SKColor light)
        : base("NewBuildingAnimation", new SceneObject("Board") { Place = Place.Fill })
    {
        SecondsToSee = DoubleClickSeconds;
        board.Add(new Rays(light) { Place = Rays.BeyondWindow });
        board.Add(
            new SceneObject("Stage")
            {
                Place = Place.At(0.5f, 0.5f, StageWidth, StageHeight),
                Children =
                [
                    Confetti(Margin, "Icons/ruby", "Icons/star"),
                    Confetti(StageWidth - Margin, "Icons/star", "Icons/ruby"),
                    new FramedScene("ImgArea", picture)
                    {
                        Rim = FrameRim,
                        Place = Centred(WindowTop - FrameRim, WindowWidth + 2 * FrameRim, WindowHeight + 2 * FrameRim),
                    },
                    new TitleRibbon(title, StageWidth, RibbonWidth, top: 0),
                    new Image("TextArea", "Kit/sign")
                    {
                        Place = new(0, 552, StageWidth, 180),
                        Children =
                        [
                            new Text("BuildingName", Lettering.Rubies) { Key = name, Place = Centred(22, TextWidth, 78) },
                            new Text("Desc", Lettering.Plaque with { Size = 34 }) { Key = words, Place = Centred(98, TextWidth, 52) },
                        ],
                    },
                    new PushButton("Open", "green", Lettering.Main, answer) { Place = Centred(784, ButtonWidth, 122), Does = Close },
                ],
            }
        );
    }

    static Place Centred(float top, float width, float height) => new((StageWidth - width) / 2, top, width, height);

    static Burst Confetti(float x, params string[] pieces) =>
        new("Confetti", number: 14, spread: 900, life: 2.2f, gravity: 420, size: 46, pieces) { Place = new(x, 300, 0, 0) };

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (World.Current.Input.Pointer != pointer)
        {
            pointer = World.Current.Input.Pointer;
            age = Math.Min(age, SecondsShown - SecondsAfterMove);
        }
        if (age > SecondsShown)
            Close();
    }

    protected override void OnReleased(bool inside) => Close();
}
