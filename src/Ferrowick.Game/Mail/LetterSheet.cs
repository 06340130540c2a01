namespace Ferrowick;

/// <summary>The sheet of a letter: its sender, date and title, a stamp, and the text, which scrolls when it is long.</summary>
sealed class LetterSheet : Image
{
    public const float SheetWidth = 860;
    public const float SheetHeight = 580;
    const float LongSheetHeight = 796;
    const float Margin = 66;
    const float SenderWidth = 440;

    const float BodyTop = 266;
    const float BodyBottom = 70;
    const float BodyBarRoom = 30;
    const float BodyWidth = SheetWidth - 2 * Margin - BodyBarRoom;

    /// <summary>Spare height for the letter's body: a text that fills its box exactly would be shrunk.</summary>
    const float BodySpareHeight = 16;
    const int LongestText = 4000;

    const float SlideDistance = 60;
    const float SlideTime = 0.18f;

    static readonly TextStyle bodyStyle = Lettering.Body with { Size = 34, Align = Align.Left, Markup = false };

    readonly Text letterSender;
    readonly Text letterDate;
    readonly Text letterTitle;
    readonly Text letterDesc;
    readonly ScrollView body;
    readonly Image stamp;
    readonly Image senderImg;
    readonly Animator slide;

    public LetterSheet()
        : base("Letter")
    {
        letterDesc = new Text("LetterDesc", bodyStyle);
        Children =
        [
            letterSender = Line("LetterSender", Lettering.Heading with { Size = 36 }, new(Margin, 58, SenderWidth, 48)),
            letterDate = Line("LetterDate", Lettering.Remark with { Size = 27 }, new(Margin, 106, SenderWidth, 38)),
            stamp = new Image("Stamp", "Kit/postage")
            {
                Place = new(672, 42, 140, 160),
                Turn = -4,
                Children = [senderImg = new Image("SenderImg") { Place = new(24, 44, 92, 92) }],
            },
            new Image("Postmark", "Kit/postmark") { Place = new(516, 48, 190, 100) },
            letterTitle = Line("LetterTitle", Lettering.Heading with { Size = 46, Colour = BarPieces.Wine }, new(Margin, 190, 600, 64)),
            body = new ScrollView(
                "Body",
                new Column("Content") { Place = Across.Of(0, 0), Children = [letterDesc] },
                ListEdges.Scrollbar(gap: 10)
            ),
        ];
        slide = Attach(
            new Animator
            {
                Unscaled = true,
                ["Next"] = SlideIn(from: 1),
                ["Previous"] = SlideIn(from: -1),
            }
        );
    }

    static Text Line(string name, TextStyle style, Place place) => new(name, style with { Markup = false }) { Place = place };

    Clip SlideIn(int from) => new(SlideTime, t => Shift = new(from * SlideDistance * (1 - Ease.Out(t)), 0));

    /// <param name="step">1 for the next letter, -1 for the previous one</param>
    public void Slide(int step) => slide.Play(step > 0 ? "Next" : "Previous");

    /// <summary>Without gifts the sheet is longer and takes their place.</summary>
    public void Write(Letter letter)
    {
        var hasGifts = letter.rewards.Length > 0;
        var height = hasGifts ? SheetHeight : LongSheetHeight;
        Picture = hasGifts ? "Art/letter-sheet" : "Art/letter-sheet-long";
        Place = Place with { Height = height };

        letterSender.Value = Words(letter.sender);
        letterDate.Value = Words(letter.date);
        letterTitle.Value = Words(letter.title);
        letterDesc.Value = Words(letter.desc);
        var bodyHeight = TextLayout.Make(letterDesc.Value, bodyStyle, BodyWidth, height: 0).Height + BodySpareHeight;
        letterDesc.Place = new(0, 0, BodyWidth, bodyHeight);
        body.Place = new(Margin, BodyTop, BodyWidth, height - BodyTop - BodyBottom);
        body.Offset = 0;

        senderImg.Picture = MainBehaviour.MailBoxSenders.GetValueOrDefault(letter.sender_img, "");
        stamp.Active = senderImg.Picture.Length > 0;

        string Words(string written)
        {
            var text = letter.IsPersonal ? World.Current.Texts[written] : written;
            return text.Length > LongestText ? text[..LongestText] : text;
        }
    }
}
