namespace Ferrowick;

/// <summary>The fox behind his counter, the letter with its gifts, and the arrows to the other letters.</summary>
public sealed partial class MailboxScreenManager
{
    const float GiftsInset = 10;
    const float AboveGifts = 12;
    const float GiftsHeight = 200;
    const float ArrowSide = 96;

    readonly Figure fox;
    readonly LetterSheet sheet;
    readonly LetterGifts gifts;
    readonly RoundButton previousButton;
    readonly RoundButton nextButton;
    readonly Text pageCountText;

    MailboxScreenManager(Letter[] letters)
        : base("MailboxScreen", "post_office", Wide ? 1540 : 980, Wide ? 920 : 1580)
    {
        this.letters = letters;
        Hides = OptionsScreenManager.instance;
        var office = Wide ? "Art/post-office" : "Art/post-office-tall";
        var (left, top) = Wide ? (630, 70) : (60, 598);
        var giftsTop = top + LetterSheet.SheetHeight + AboveGifts;
        fox = Wide ? FramedScene.Person("Postman Fox", 290, 640, 400) : FramedScene.Person("Postman Fox", 430, 446, 330);
        pageCountText = new Text("PageCount", Lettering.Counter with { Align = Align.Centre }) { Place = Place.Fill };
        Content =
        [
            new FramedScene("Office", office, fox, new Image("Counter", $"{office}-front") { Place = Place.Fill })
            {
                Place = Wide ? new(50, 70, 566, 796) : new(62, 70, 856, 516),
            },
            sheet = new LetterSheet { Place = new(left, top, LetterSheet.SheetWidth, LetterSheet.SheetHeight) },
            gifts = new LetterGifts(Claim) { Place = new(left + GiftsInset, giftsTop, LetterGifts.ParcelWidth, GiftsHeight) },
            new Row("Pages")
            {
                Place = Wide ? new(333, 736, 0, ArrowSide) : new(490, 1416, 0, ArrowSide),
                Align = Align.Centre,
                Gap = 20,
                Children =
                [
                    previousButton = Arrow("Previous", "Icons/back", PrevLetter),
                    new Image("Page", "Kit/chip") { Place = new(0, 14, 180, 64), Children = [pageCountText] },
                    nextButton = Arrow("Next", "Icons/next", NextLetter),
                ],
            },
        ];
    }

    static RoundButton Arrow(string name, string icon, Action turn) =>
        new(name, icon, ArrowSide) { Opens = turn, Place = new(0, 0, ArrowSide, ArrowSide) };

    /// <summary>The toast, with a dozing fox, that shows while there is no letter to open.</summary>
    /// <param name="reason">the key of its text</param>
    static void ShowClosedOffice(string reason)
    {
        var toast = new Toast(World.Current.Texts[reason], Orders.Toast);
        toast.Find("WarningText")!.Place = Across.Between(left: 180, right: 30, y: 20, height: 52);
        toast.Add(FramedScene.Person("Dozing fox", 70, 80, 134));
        toast.Add(new Text("Snore", Lettering.Label) { Value = "z", Place = new(118, 10, 30, 36) });
        toast.Add(new Text("Snore", Lettering.Label with { Size = 36 }) { Value = "Z", Place = new(138, -18, 40, 48) });
        MainCanvas.instance!.effectArea.Add(toast);
    }
}
