namespace Ferrowick;

/// <summary>The fox behind his counter, the sheet, the parcel with the gifts, and the arrows.</summary>
public sealed partial class MailboxScreenManager
{
    const float SheetWidth = 860;
    const float SheetHeight = 580;
    const float LongSheetHeight = 796;
    const float SheetMargin = 66;
    const float BodyTop = 266;
    const float BodyBottom = 70;
    const float BodyBarRoom = 30;
    const float BodyWidth = SheetWidth - 2 * SheetMargin - BodyBarRoom;
    const float SenderWidth = 440;

    /// <summary>Spare height for the letter's body: a text that fills its box exactly would be shrunk.</summary>
    const float BodySpareHeight = 16;
    const int LongestText = 4000;

    const float ParcelInset = 10;
    const float AboveParcel = 12;
    const float ParcelWidth = SheetWidth - 2 * ParcelInset;
    const float ClaimWidth = 256;
    const float ClaimRight = 24;
    const float ClaimLeft = ParcelWidth - ClaimRight - ClaimWidth;
    const float GiftsBarRoom = 22;
    const float GiftsWidth = 526;
    const float GiftsHeight = 150;
    const float GiftGap = 10;
    const float CountHeight = 42;

    /// <summary>So many gifts stand side by side. More of them are drawn smaller, in lines that scroll.</summary>
    const int LargeGifts = 4;
    const int SmallGiftsInLine = 3;

    const float ArrowSide = 96;
    const float SlideDistance = 60;
    const float SlideTime = 0.18f;
    const float BetweenGreenCells = 0.05f;

    static readonly TextStyle bodyStyle = Lettering.Body with { Size = 34, Align = Align.Left, Markup = false };

    readonly Figure fox;
    readonly Image sheet;
    readonly Text letterSender;
    readonly Text letterDate;
    readonly Text letterTitle;
    readonly Text letterDesc;
    readonly ScrollView body;
    readonly Image stamp;
    readonly Image senderImg;
    readonly Image rewardArea;
    readonly SceneObject rewardsContent;
    readonly Button claimButton;
    readonly SceneObject claimmed;
    readonly RoundButton previousButton;
    readonly RoundButton nextButton;
    readonly Text pageCountText;
    readonly Animator slide;
    Image[] allRewards = [];

    MailboxScreenManager(Letter[] letters)
        : base("MailboxScreen", "post_office", Wide ? 1540 : 980, Wide ? 920 : 1580)
    {
        this.letters = letters;
        Hides = OptionsScreenManager.instance;
        var office = Wide ? "Art/post-office" : "Art/post-office-tall";
        var corner = Wide ? new Vector2(630, 70) : new Vector2(60, 598);
        var pages = Wide ? new Vector2(333, 736) : new Vector2(490, 1416);
        fox = Wide ? FramedScene.Person("Postman Fox", 290, 640, 400) : FramedScene.Person("Postman Fox", 430, 446, 330);
        letterDesc = new Text("LetterDesc", bodyStyle);
        Content =
        [
            new FramedScene("Office", office, fox, new Image("Counter", $"{office}-front") { Place = Place.Fill })
            {
                Place = Wide ? new(50, 70, 566, 796) : new(62, 70, 856, 516),
            },
            sheet = new Image("Letter")
            {
                Place = new(corner.X, corner.Y, SheetWidth, SheetHeight),
                Children =
                [
                    letterSender = Line("LetterSender", Lettering.Heading with { Size = 36 }, new(SheetMargin, 58, SenderWidth, 48)),
                    letterDate = Line("LetterDate", Lettering.Remark with { Size = 27 }, new(SheetMargin, 106, SenderWidth, 38)),
                    stamp = new Image("Stamp", "Kit/postage")
                    {
                        Place = new(672, 42, 140, 160),
                        Turn = -4,
                        Children = [senderImg = new Image("SenderImg") { Place = new(24, 44, 92, 92) }],
                    },
                    new Image("Postmark", "Kit/postmark") { Place = new(516, 48, 190, 100) },
                    letterTitle = Line(
                        "LetterTitle",
                        Lettering.Heading with
                        {
                            Size = 46,
                            Colour = BarPieces.Wine,
                        },
                        new(SheetMargin, 190, 600, 64)
                    ),
                    body = new ScrollView("Body", new Column("Content") { Place = Across.Of(0, 0), Children = [letterDesc] }, Bar(10)),
                ],
            },
            rewardArea = new Image("RewardArea", "Kit/row-maxed")
            {
                Place = new(corner.X + ParcelInset, corner.Y + SheetHeight + AboveParcel, ParcelWidth, 200),
                Children =
                [
                    rewardsContent = new SceneObject("Rewards") { Place = new(22, 22, GiftsWidth, GiftsHeight) },
                    claimButton = new IconButton("Claim", "green", "Icons/gift", "claim", size: 42)
                    {
                        Place = new(ClaimLeft, 36, ClaimWidth, 124),
                        Does = Claim,
                    },
                    claimmed = new SceneObject("Claimed")
                    {
                        Place = new(ClaimLeft, 40, ClaimWidth, 116),
                        Children =
                        [
                            new Image("Check", "Icons/check") { Place = new(8, 24, 68, 68) },
                            new Text("Text", Lettering.Value with { Size = 38 }) { Key = "letter_claimed", Place = new(82, 24, 174, 68) },
                        ],
                    },
                ],
            },
            new Row("Pages")
            {
                Place = new(pages.X, pages.Y, 0, ArrowSide),
                Align = Align.Centre,
                Gap = 20,
                Children =
                [
                    previousButton = Arrow("Previous", "Icons/back", PrevLetter),
                    new Image("Page", "Kit/chip")
                    {
                        Place = new(0, 14, 180, 64),
                        Children =
                        [
                            pageCountText = new Text("PageCount", Lettering.Counter with { Align = Align.Centre }) { Place = Place.Fill },
                        ],
                    },
                    nextButton = Arrow("Next", "Icons/next", NextLetter),
                ],
            },
        ];
        slide = sheet.Attach(
            new Animator
            {
                Unscaled = true,
                ["Next"] = SlideIn(from: 1),
                ["Previous"] = SlideIn(from: -1),
            }
        );
    }

    static RoundButton Arrow(string name, string icon, Action turn) =>
        new(name, icon, ArrowSide) { Opens = turn, Place = new(0, 0, ArrowSide, ArrowSide) };

    static Text Line(string name, TextStyle style, Place place) => new(name, style with { Markup = false }) { Place = place };

    /// <param name="beside">how far it stands to the right of its list</param>
    static Scrollbar Bar(float beside) =>
        new("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb") { Place = new(beside, 0, 18, 0) { Anchors = new(1, 0, 1, 1) } };

    Clip SlideIn(int from) => new(SlideTime, t => sheet.Shift = new(from * SlideDistance * (1 - Ease.Out(t)), 0));

    void SlideSheet(int step) => slide.Play(step > 0 ? "Next" : "Previous");

    /// <summary>Without gifts the sheet is longer and takes their place.</summary>
    void WriteLetter(Letter letter)
    {
        var hasGifts = letter.rewards.Length > 0;
        var height = hasGifts ? SheetHeight : LongSheetHeight;
        sheet.Picture = hasGifts ? "Art/letter-sheet" : "Art/letter-sheet-long";
        sheet.Place = sheet.Place with { Height = height };

        letterSender.Value = Words(letter.sender);
        letterDate.Value = Words(letter.date);
        letterTitle.Value = Words(letter.title);
        letterDesc.Value = Words(letter.desc);
        letterDesc.Place = new(
            0,
            0,
            BodyWidth,
            TextLayout.Make(letterDesc.Value, bodyStyle, BodyWidth, height: 0).Height + BodySpareHeight
        );
        body.Place = new(SheetMargin, BodyTop, BodyWidth, height - BodyTop - BodyBottom);
        body.Offset = 0;

        senderImg.Picture = MainBehaviour.MailBoxSenders.GetValueOrDefault(letter.sender_img, "");
        stamp.Active = senderImg.Picture.Length > 0;

        string Words(string written)
        {
            var text = letter.IsPersonal ? World.Current.Texts[written] : written;
            return text.Length > LongestText ? text[..LongestText] : text;
        }
    }

    void ShowGifts(string[] rewards, bool claimed)
    {
        var small = rewards.Length > LargeGifts;
        var columns = small ? SmallGiftsInLine : LargeGifts;
        var room = small ? GiftsWidth - GiftsBarRoom : GiftsWidth;
        var cell = new Vector2(Arrangement.Share(room, columns, GiftGap), Arrangement.Share(GiftsHeight, small ? 2 : 1, GiftGap));
        allRewards = Array.ConvertAll(rewards, text => GiftCell(new LetterReward(text), small, claimed));
        var grid = new Grid("Content", columns, cell.X, cell.Y)
        {
            Place = Across.Of(0, 0),
            Gap = GiftGap,
            Children = allRewards,
        };
        rewardsContent.Clear();
        rewardsContent.Add(new ScrollView("Gifts", grid, Bar(6)) { Place = new(0, 0, room, GiftsHeight) });
        rewardArea.Active = rewards.Length > 0;
        ShowClaimed(claimed);
    }

    static Image GiftCell(LetterReward reward, bool small, bool claimed) =>
        new(reward.Code, claimed ? "Kit/cell-done" : "Kit/cell")
        {
            Children =
            [
                new Image("Img", reward.Picture) { Place = small ? new(10, 8, 52, 52) : new(20, 12, 84, 84) },
                new Text("Count", Lettering.RowName with { Align = Align.Centre, Markup = false })
                {
                    Value = ForeignText.Line(reward.Amount),
                    Place = small ? Across.Between(left: 64, right: 10, 12, CountHeight) : Across.Of(96, CountHeight, margin: 8),
                },
            ],
        };

    void ShowClaimed(bool claimed)
    {
        claimButton.Active = !claimed;
        claimmed.Active = claimed;
    }

    void Celebrate()
    {
        ShowClaimed(true);
        fox.Play("cheer");
        foreach (var (index, cell) in allRewards.Index())
            After(World.Current.Real, index * BetweenGreenCells, () => cell.Picture = "Kit/cell-done");
    }

    /// <summary>The toast, with a dozing fox, that shows in place of an empty mailbox.</summary>
    static void ShowNoLetters()
    {
        var toast = new Toast(World.Current.Texts["no_letters_found"], Orders.Toast);
        toast.Find("WarningText")!.Place = Across.Between(left: 180, right: 30, y: 20, height: 52);
        toast.Add(FramedScene.Person("Dozing fox", 70, 80, 134));
        toast.Add(new Text("Snore", Lettering.Label) { Value = "z", Place = new(118, 10, 30, 36) });
        toast.Add(new Text("Snore", Lettering.Label with { Size = 36 }) { Value = "Z", Place = new(138, -18, 40, 48) });
        MainCanvas.instance!.effectArea.Add(toast);
    }
}
