namespace Ferrowick;

public sealed partial class CustomScreenManager
{
    const float Across = 880,
        Down = 770,
        Inner = Across - 2 * Margin,
        Half = (Inner - 24) / 2;

    readonly InputField playerName;
    readonly Button[] genres;
    readonly Image[] genreCheck;
    readonly PushButton confirmButton;
    readonly PriceButton confirmButtonPrice;

    CustomScreenManager()
        : base("CustomScreenManager", "who_are_you", Across, Down)
    {
        genreCheck = [.. Enumerable.Range(0, 2).Select(_ => new Image("Check", "Icons/check") { Place = new(Half - 66, 14, 52, 52) })];
        genres = [Person("He", "he", 0, His), Person("She", "she", 1, Hers)];
        Content =
        [
            new Text("NameTitle", Type.Heading) { Key = "your_name", Place = new(Margin, 70, Half, 46) },
            new Text("NameRule", Type.Remark with { Align = Align.Right })
            {
                Key = "name_rule",
                Place = new(Across - Margin - Half, 74, Half, 42),
            },
            playerName = new InputField("PlayerName", "Kit/input", Type.Heading with { Size = 44 })
            {
                Limit = Longest,
                Accepts = char.IsLetterOrDigit,
                Entered = Confirm,
                Value = Hub.playerName,
                Place = new(Margin, 120, Inner, 98),
                Children = [new Image("Quill", "Icons/quill") { Place = new(Inner - 78, 20, 54, 54) }],
            },
            .. genres,
            new Text("FreeChangesTxt", Type.Body with { Size = 30 })
            {
                Value = World.Current.Texts["free_custom"].Replace("value", Hub.alreadyChooseName ? "0" : "1"),
                Place = new(Margin, 516, Inner, 46),
            },
            confirmButton = new PushButton("ConfirmButton", "green", Type.Main, "confirm")
            {
                Active = !Hub.alreadyChooseName,
                Place = new(Margin, 574, Inner, 122),
                Pressed = Confirm,
            },
            confirmButtonPrice = new PriceButton("ConfirmButtonPrice", "Icons/coin")
            {
                Active = Hub.alreadyChooseName,
                Place = new(Margin, 574, Inner, 122),
                Pressed = Confirm,
            },
        ];
        confirmButtonPrice.Show(World.Current.Texts["confirm"], $"{Price}");
        Mark();
    }

    Button Person(string name, string key, int genre, int hair) =>
        new(name)
        {
            Place = new(Margin + genre * (Half + 24), 240, Half, 262),
            Pressed = () => ChooseGenre(genre),
            Children =
            [
                new Image("Frame", "Kit/frame-common") { Place = new((Half - 190) / 2, 14, 190, 178) },
                new SceneObject("Window")
                {
                    Place = new((Half - 190) / 2 + 22, 36, 146, 128),
                    Clips = true,
                    Children =
                    [
                        new Image("Head", "portrait " + (Hub.OwnLook with { genre = genre, hair = hair }).Wearing("plate:tear"))
                        {
                            Place = new(-2, -8, 150, 150),
                        },
                    ],
                },
                new Text("Text", Type.Heading with { Size = 36, Align = Align.Centre }) { Key = key, Place = new(20, 194, Half - 40, 50) },
                genreCheck[genre],
            ],
        };
}
