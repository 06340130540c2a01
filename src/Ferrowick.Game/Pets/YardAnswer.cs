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
    const float Margin = 28;
    const float TailWidth = 48;
    const float TailHeight = 32;
    const float TailOverlap = 9;

    /// <summary>So faint that nobody sees it, although it is drawn.</summary>
    const float Unseen = 0.002f;

    readonly Image paper;
    bool drawn;
    float age;

    YardAnswer(string text, SceneObject pressed)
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
        var yard = PetsScreenManager.instance!.YardRight;
        var right = middle.X < yard ? yard : stage.Width;
        var left = Math.Clamp(middle.X - size.X / 2, Margin, right - Margin - size.X);
        var tip = stage.Height - middle.Y - pressed.Height / 2;
        Place = new(left, tip - TailHeight - size.Y, size.X, size.Y);
        Pivot = new((middle.X - left) / size.X, 0);
        Children =
        [
            paper = new Image("Face", "Kit/tooltip") { Place = Place.Fill },
            new Image("Tail", "Kit/tooltip-tail")
            {
                Place = new(middle.X - left - TailWidth / 2, size.Y - TailOverlap, TailWidth, TailHeight),
            },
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
            PetSlot place => new(text, place.Speaker),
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
}
