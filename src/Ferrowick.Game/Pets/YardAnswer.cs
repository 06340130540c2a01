using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// What something in the pets' yard answers to a press, in a bubble right over it. It is gone after a second, or with the next answer.
/// </summary>
sealed class YardAnswer : Single<YardAnswer>
{
    const float Life = 1;
    const float PopSeconds = 0.2f;
    const float FadeOutSeconds = 0.15f;

    // The words run over two lines if they are longer than this.
    const float WidestWords = 470;
    const float Padding = 26;
    const float WindowMargin = 16;
    const float TailWidth = 48;
    const float TailHeight = 32;
    const float TailOverlap = 9;

    /// <summary>So faint that nobody sees it, although it is drawn.</summary>
    const float Unseen = 0.002f;

    readonly Image paper;
    bool drawn;
    float age;

    /// <param name="tail">how high over it the bubble hangs</param>
    YardAnswer(string text, SceneObject pressed, float tail = TailHeight)
        : base("WarningScreen")
    {
        Layer = Layer.Front;
        Order = Orders.Toast;
        Touchable = false;
        Opacity = Unseen;
        var words = new Text("WarningText", Lettering.Body with { Size = 30, Weight = Weight.ExtraBold })
        {
            Value = text,
            Place = new(0, 0, WidestWords, 100),
        };
        var size = words.Ink + new Vector2(2 * Padding);
        words.Place = Place.Inside(Padding / 2);

        var stage = World.Current.Stage;
        var middle = MainCanvas.Middle(pressed);
        var left = Math.Clamp(middle.X - size.X / 2, WindowMargin, stage.Width - WindowMargin - size.X);
        var tip = stage.Height - middle.Y - pressed.Height / 2;
        Place = new(left, tip - tail - size.Y, size.X, size.Y);
        Pivot = new((middle.X - left) / size.X, 0);
        Children =
        [
            paper = new Image("Face", "Kit/tooltip") { Place = Place.Fill },
            new Tail { Place = new(middle.X - left - TailWidth / 2, size.Y - TailOverlap, TailWidth, tail) },
            words,
        ];
    }

    /// <summary>An answer of what has just been pressed, or null if that is nothing in the yard.</summary>
    public static YardAnswer? To(string text)
    {
        if (PetsScreenManager.instance is null || MainCanvas.instance is not { OnTop: true })
            return null;
        instance?.Destroy();
        return World.Current.Input.Released switch
        {
            PetSlot place => new(text, place.Seen, tail: place.HeadRoom),
            Button button => new(text, button),
            _ => null,
        };
    }

    protected override void OnFrame()
    {
        // The words wait for their paper, which is painted once the bubble has been drawn.
        if (!drawn || paper.IsAwaited)
        {
            drawn = true;
            return;
        }
        age += World.Current.Real.Delta;
        if (age >= Life)
        {
            Destroy();
            return;
        }
        Scale = new(Ease.Back(Math.Min(1, age / PopSeconds)));
        Opacity = Math.Min(1, (Life - age) / FadeOutSeconds);
    }

    /// <summary>It is as long as it must be to reach what answers.</summary>
    sealed class Tail() : StillImage("Tail")
    {
        const float LineWidth = 6;
        static readonly SKColor Paper = new(0xFF, 0xF6, 0xE2);

        protected override void Paint(SKCanvas canvas, int width, int height, float scale)
        {
            canvas.Scale(scale);
            var (right, down) = (width / scale - LineWidth / 2, height / scale - LineWidth);
            using var outline = new SKPathBuilder();
            outline.MoveTo(LineWidth / 2, 0);
            outline.LineTo(right / 2, down);
            outline.LineTo(right, 0);
            using var path = outline.Detach();
            using var paint = new SKPaint { IsAntialias = true, Color = Paper };
            canvas.DrawPath(path, paint);
            paint.Color = Lettering.Ink;
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = LineWidth;
            paint.StrokeJoin = SKStrokeJoin.Round;
            canvas.DrawPath(path, paint);
        }
    }
}
