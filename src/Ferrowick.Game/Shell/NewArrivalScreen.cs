using SkiaSharp;

namespace Ferrowick;

/// <summary>Announces a building or a hero after its first level. It closes after a few seconds, or at a press.</summary>
public sealed class NewArrivalScreen : Screen<NewArrivalScreen>
{
    const float SecondsShown = 5,
        Zoom = 1.12f;
    float age;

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
        [new Image("BuildingImg", "Buildings/" + building.name) { Place = Place.At(0.5f, 0.9f, 730 * Zoom, 426 * Zoom) }];

    static SceneObject[] Portrait(Hero hero) =>
        [
            new Image("Street", "Art/backdrop") { Place = new(-255, -222, 1240, 1100) },
            new Image("BuildingImg", hero.heroTopPath) { Place = Place.At(0.5f, 1, 430, 430, 0, 6) },
        ];

    NewArrivalScreen(string title, string answer, string name, string words, SceneObject[] picture, SKColor light)
        : base("NewBuildingAnimation", new SceneObject("Board") { Place = Place.Fill })
    {
        board.Add(new Rays(light) { Place = Place.Inside(-500) });
        board.Add(
            new SceneObject("Stage")
            {
                Place = Place.At(0.5f, 0.5f, 880, 920),
                Children =
                [
                    new Burst("Confetti", 14, 900, 2.2f, 420, 46, "Icons/ruby", "Icons/star") { Place = new(40, 300, 0, 0) },
                    new Burst("Confetti", 14, 900, 2.2f, 420, 46, "Icons/star", "Icons/ruby") { Place = new(840, 300, 0, 0) },
                    new SceneObject("Window")
                    {
                        Place = new(75, 96, 730, 424),
                        Clips = true,
                        Children = picture,
                    },
                    new Image("ImgArea", "Kit/frame-picture") { Place = new(57, 78, 766, 460) },
                    new Image("Ribbon", "Kit/ribbon")
                    {
                        Place = new(114, 0, 652, 106),
                        Children = [new Text("NewBuildingAnim", Type.Title) { Key = title, Place = new(50, 6, 552, 76) }],
                    },
                    new Image("TextArea", "Kit/sign")
                    {
                        Place = new(0, 552, 880, 180),
                        Children =
                        [
                            new Text("BuildingName", Type.Rubies) { Key = name, Place = new(40, 22, 800, 78) },
                            new Text("Desc", Type.Plaque with { Size = 34 }) { Key = words, Place = new(40, 98, 800, 52) },
                        ],
                    },
                    new PushButton("Open", "green", Type.Main, answer) { Place = new(220, 784, 440, 122), Pressed = Close },
                ],
            }
        );
    }

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (age > SecondsShown)
            Close();
    }

    protected override void OnReleased(bool inside) => Close();
}
