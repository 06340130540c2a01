using SkiaSharp;

namespace Ferrowick;

/// <summary>The card at the top of the rebirth list: the tears that a rebirth would bring now, and the button that starts one.</summary>
public sealed class RebirthCard : Image
{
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
            new Text("YouGet", Type.Remark with { Colour = new(0xCF, 0xC3, 0xF0) }) { Key = "rebirth_get", Place = Words(16, 34) },
            new Image("Tear", "Icons/tear") { Place = new(198, 54, 62, 62) },
            new Reading<BigInteger>(
                "LagrimaToWinText",
                Type.Reward with
                {
                    Size = 54,
                    Align = Align.Left,
                },
                () => Hub.LagrimaWinOnRebirth,
                tears => $"+{MainBehaviour.FormatNumber(tears, true, false)}"
            )
            {
                Place = new(268, 50, -290, 70) { Anchors = new(0, 0, 1, 0) },
            },
            new Reading<(int, int)>(
                "Counts",
                Type.Remark with
                {
                    Colour = new(0xCF, 0xC3, 0xF0),
                    Size = 24,
                },
                () => (Hub.TotalRebirths, Hub.MaxReachedDay),
                now => World.Current.Texts["rebirth_count"].Replace("value1", $"{now.Item2}").Replace("value", $"{now.Item1}")
            )
            {
                Place = Words(132, 36),
            },
            new PushButton("RebirthButton", "green", Type.Main, "rebirth")
            {
                Pressed = () => Hub.ClickRebirth(),
                Place = MainCanvas.Wide
                    ? new(20, 184, -40, 104) { Anchors = new(0, 0, 1, 0) }
                    : new(-374, 44, 350, 106) { Anchors = new(1, 0, 1, 0) },
                Children = [rebirtIndicator = new Alert("Alert", MainScreens.RENASCER) { Place = Place.At(1, 0, 36, 36, 8, -8) }],
            },
        ];
    }

    static Place Words(float y, float height) => new(204, y, -226, height) { Anchors = new(0, 0, 1, 0) };

    /// <summary>Moonlight behind the ghost.</summary>
    protected override void OnDraw(Painter painter)
    {
        base.OnDraw(painter);
        const int rays = 11;
        const float x = 100,
            y = 96,
            reach = 330;
        var canvas = painter.Free();
        using var glow = SKShader.CreateRadialGradient(
            new(x, y),
            reach,
            [new(0x8F, 0xB4, 0xFF, 110), new(0x8F, 0xB4, 0xFF, 0)],
            SKShaderTileMode.Clamp
        );
        using var light = new SKPaint { IsAntialias = true, Shader = glow };
        using var path = Rays.Path(new(x, y), reach, rays);
        canvas.Save();
        canvas.ClipRoundRect(new(SKRect.Create(9, 9, painter.Size.X - 18, painter.Size.Y - 20), 20), antialias: true);
        canvas.DrawPath(path, light);
        canvas.DrawCircle(x, y, reach, light);
        canvas.Restore();
    }
}
