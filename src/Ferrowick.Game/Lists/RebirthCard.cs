using SkiaSharp;

namespace Ferrowick;

/// <summary>The card at the top of the rebirth list: the tears that a rebirth would bring now, and the button that starts one.</summary>
public sealed class RebirthCard : Image
{
    const float WordsLeft = 204;
    const float WordsRight = 22;

    // In portrait the button stands beside the words.
    const float ButtonWidth = 350;
    const float ButtonRight = 24;

    // The rim of the panel, inside which the moonlight stays.
    const float Rim = 9;
    const float BottomRim = 11;
    const float Corner = 20;

    static readonly SKColor RemarkColour = new(0xCF, 0xC3, 0xF0);

    /// <summary>Lit from the day on which a rebirth is possible.</summary>
    public readonly Alert rebirtIndicator;

    public RebirthCard()
        : base("RebirthCard", "Kit/panel-dark")
    {
        Place = new(0, 0, 0, MainCanvas.Wide ? 306 : 196);
        Children =
        [
            new Figure("Ghost", "Ghost dwarf")
            {
                Patient = true,
                Canvas = 214,
                Place = new(16, 0, 170, 176),
            },
            new Text("YouGet", Lettering.Remark with { Colour = RemarkColour }) { Key = "rebirth_get", Place = Words(16, 34) },
            new Image("Tear", "Icons/tear") { Place = new(198, 54, 62, 62) },
            new Reading<BigInteger>(
                "LagrimaToWinText",
                Lettering.Reward with
                {
                    Size = 54,
                    Align = Align.Left,
                },
                () => Hub.TearsOfRebirth,
                tears => $"+{MainBehaviour.FormatNumber(tears, true, false)}"
            )
            {
                Place = Across.Between(left: 268, WordsRight, y: 50, height: 70),
            },
            new Reading<(int Rebirths, int BestDay)>(
                "Counts",
                Lettering.Remark with
                {
                    Colour = RemarkColour,
                    Size = 24,
                },
                () => (Hub.TotalRebirths, Hub.MaxReachedDay),
                now => Translate("rebirth_count", now.Rebirths, now.BestDay)
            )
            {
                Place = Across.Between(
                    WordsLeft,
                    MainCanvas.Wide ? WordsRight : ButtonWidth + ButtonRight + WordsRight,
                    y: 132,
                    height: 36
                ),
            },
            new PushButton("RebirthButton", "green", Lettering.Main, "rebirth")
            {
                Does = () => Hub.ClickRebirth(),
                Components = [new DayGate(() => Battle.OffersRebirth ? null : Battle.CurrentRebirthDay)],
                Place = MainCanvas.Wide ? Across.Of(y: 184, height: 104, margin: 20) : Place.At(1, 0, ButtonWidth, 106, -ButtonRight, 44),
                Children =
                [
                    rebirtIndicator = new Alert("Alert", MainScreens.RENASCER) { Place = Place.At(1, 0, 36, 36, 8, -8), Quiet = true },
                ],
            },
        ];
    }

    static Place Words(float y, float height) => Across.Between(WordsLeft, WordsRight, y, height);

    /// <summary>Moonlight behind the ghost.</summary>
    protected override void OnDraw(Painter painter)
    {
        base.OnDraw(painter);
        const int rays = 11;
        const float x = 100,
            y = 96,
            reach = 330;
        var canvas = painter.FreeCanvas();
        using var glow = SKShader.CreateRadialGradient(
            new(x, y),
            reach,
            [new(0x8F, 0xB4, 0xFF, 110), new(0x8F, 0xB4, 0xFF, 0)],
            SKShaderTileMode.Clamp
        );
        using var light = new SKPaint { IsAntialias = true, Shader = glow };
        using var path = Rays.Path(new(x, y), reach, rays);
        canvas.Save();
        canvas.ClipRoundRect(new(new SKRect(Rim, Rim, painter.Size.X - Rim, painter.Size.Y - BottomRim), Corner), antialias: true);
        canvas.DrawPath(path, light);
        canvas.DrawCircle(x, y, reach, light);
        canvas.Restore();
    }
}
