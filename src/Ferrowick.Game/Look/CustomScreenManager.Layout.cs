namespace Ferrowick;

public sealed partial class CustomScreenManager
{
    const float PopupWidth = 880;
    const float PopupHeight = 770;
    const float InnerWidth = PopupWidth - 2 * Margin;
    const float CardGap = 24;
    const float CardWidth = (InnerWidth - CardGap) / 2;
    const float CardTop = 240;
    const float CardHeight = 262;
    const float CardPadding = 14;
    const float CardTextPadding = 20;
    const float CheckSide = 52;
    const float QuillSide = 54;
    const float QuillRightGap = 24;
    const float PortraitFrameWidth = 190;
    const float PortraitFrameRim = 22;
    const float PortraitFrameLeft = (CardWidth - PortraitFrameWidth) / 2;
    static readonly Place ConfirmPlace = new(Margin, 574, InnerWidth, 122);

    readonly InputField playerName;
    readonly Button[] genres;
    readonly Image[] genreCheck;
    readonly PriceButton confirmButtonPrice;

    CustomScreenManager()
        : base("CustomScreenManager", "who_are_you", PopupWidth, PopupHeight)
    {
        genreCheck = [CheckMark(), CheckMark()];
        genres = [GenderCard("He", "he", PlayerLook.Male), GenderCard("She", "she", PlayerLook.Female)];
        Content =
        [
            new Text("NameTitle", Lettering.Heading) { Key = "your_name", Place = new(Margin, 70, CardWidth, 46) },
            new Text("NameRule", Lettering.Remark with { Align = Align.Right })
            {
                Key = "name_rule",
                Place = new(PopupWidth - Margin - CardWidth, 74, CardWidth, 42),
            },
            playerName = new InputField("PlayerName", "Kit/input", Lettering.Heading with { Size = 44 })
            {
                Limit = LongestName,
                Accepts = char.IsLetterOrDigit,
                Entered = Confirm,
                Value = Hub.playerName == MainBehaviour.DefaultName ? "" : Hub.playerName,
                Place = new(Margin, 120, InnerWidth, 98),
                Children =
                [
                    new Image("Quill", "Icons/quill") { Place = new(InnerWidth - QuillRightGap - QuillSide, 20, QuillSide, QuillSide) },
                ],
            },
            .. genres,
            new Text("FreeChangesTxt", Lettering.Body with { Size = 30 })
            {
                Value = Translate("free_custom", Hub.alreadyChooseName ? "0" : "1"),
                Place = new(Margin, 516, InnerWidth, 46),
            },
            new PushButton("ConfirmButton", "green", Lettering.Main, "confirm")
            {
                Active = !Hub.alreadyChooseName,
                Place = ConfirmPlace,
                Does = Confirm,
            },
            confirmButtonPrice = new PriceButton("ConfirmButtonPrice", "Icons/coin")
            {
                Active = Hub.alreadyChooseName,
                Place = ConfirmPlace,
                Does = Confirm,
            },
        ];
        confirmButtonPrice.Show(World.Current.Texts["confirm"], $"{Price}");
        MarkChosenGender();
    }

    static Image CheckMark() =>
        new("Check", "Icons/check") { Place = new(CardWidth - CardPadding - CheckSide, CardPadding, CheckSide, CheckSide) };

    Button GenderCard(string name, string key, int genre) =>
        new(name)
        {
            Place = new(Margin + genre * (CardWidth + CardGap), CardTop, CardWidth, CardHeight),
            Does = () => ChooseGenre(genre),
            Children =
            [
                new Image("Frame", "Kit/frame-common") { Place = new(PortraitFrameLeft, CardPadding, PortraitFrameWidth, 178) },
                new SceneObject("Window")
                {
                    Place = new(
                        PortraitFrameLeft + PortraitFrameRim,
                        CardPadding + PortraitFrameRim,
                        PortraitFrameWidth - 2 * PortraitFrameRim,
                        128
                    ),
                    Clips = true,
                    Children =
                    [
                        new Image(
                            "Head",
                            Avatar.HeadPicture((Hub.OwnLook with { genre = genre, hair = FirstHair(genre) }).Wearing("plate:tear"))
                        )
                        {
                            Place = new(-2, -8, 150, 150),
                        },
                    ],
                },
                new Text("Text", Lettering.Heading with { Size = 36, Align = Align.Centre })
                {
                    Key = key,
                    Place = new(CardTextPadding, 194, CardWidth - 2 * CardTextPadding, 50),
                },
                genreCheck[genre],
            ],
        };
}
