namespace Ferrowick;

/// <summary>The town crier's board as long as there is no news: all that hangs there is his own notice, and what nobody takes down.</summary>
sealed class NoticeBoard : Image
{
    /// <summary>The crier while he gets his voice ready.</summary>
    public const string Gargling = "Town crier gargling";

    const float WidestSlip = 200;
    const float SlipMargin = 36;
    const float SlipShape = 1.2f;
    const float SlipFromEdge = 74;

    // Shares of the sheet's width
    const float SheetShape = 4 / 3f;
    const float FigureSide = 0.8f;
    const float FigureFeet = 0.9f;
    const float WordsMargin = 0.09f;
    const float WordsTop = 0.93f;
    const float WordsHeight = 0.29f;
    const float Letters = 0.066f;

    public NoticeBoard(float width)
        : base("NoticeBoard", "Kit/notice-board")
    {
        var sheet = MainCanvas.Wide ? 420f : 510f;
        var slip = Math.Min(WidestSlip, (width - sheet) / 2 - SlipMargin);
        Place = Place.Fill;
        Touchable = false;
        Children =
        [
            new Image("Sock", "Art/notice-sock") { Place = Place.At(0, 0, slip, slip * SlipShape, SlipMargin, SlipFromEdge) },
            new Image("Goose", "Art/notice-goose") { Place = Place.At(1, 1, slip, slip * SlipShape, -SlipMargin, -SlipFromEdge) },
            new Image("Sheet", "Art/notice-sheet")
            {
                Place = Place.At(0.5f, 0.5f, sheet, sheet * SheetShape),
                Children =
                [
                    FramedScene.Person(Gargling, sheet / 2, sheet * FigureFeet, sheet * FigureSide),
                    new Text("Quiet", Lettering.Body with { Size = sheet * Letters })
                    {
                        Key = "crier_away",
                        Place = new(sheet * WordsMargin, sheet * WordsTop, sheet * (1 - 2 * WordsMargin), sheet * WordsHeight),
                    },
                ],
            },
        ];
    }
}
