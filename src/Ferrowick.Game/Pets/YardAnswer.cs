namespace Ferrowick;

/// <summary>What something in the pets' yard answers to a press, in a bubble right over it. Like a toast it is gone after a second.</summary>
sealed class YardAnswer : Canvas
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

    /// <summary>Over a place for a pet it leans so far to the middle of the yard, and leaves the neighbour free.</summary>
    const float PullToMiddle = 0.3f;

    float age;

    YardAnswer(string text, SceneObject pressed, float pull = 0)
        : base("WarningScreen")
    {
        Layer = Layer.Front;
        Order = Orders.Toast;
        Touchable = false;
        var words = new Text("WarningText", Lettering.Body with { Size = 30, Weight = Weight.ExtraBold })
        {
            Value = text,
            Place = new(0, 0, WidestWords, 100),
        };
        var size = words.Ink + new Vector2(2 * Padding);
        words.Place = Place.Inside(Padding / 2);

        var stage = World.Current.Stage;
        var middle = MainCanvas.Middle(pressed);
        var towardMiddle = pull * (PetsScreenManager.YardWidth / 2 - middle.X);
        var left = Math.Clamp(middle.X + towardMiddle - size.X / 2, WindowMargin, stage.Width - WindowMargin - size.X);
        var tip = stage.Height - middle.Y - pressed.Height / 2;
        Place = new(left, tip - TailHeight - size.Y, size.X, size.Y);
        Pivot = new((middle.X - left) / size.X, 0);
        Children =
        [
            new Image("Face", "Kit/tooltip") { Place = Place.Fill },
            new Image("Tail", "Kit/tooltip-tail")
            {
                Place = new(middle.X - left - TailWidth / 2, size.Y - TailOverlap, TailWidth, TailHeight),
            },
            words,
        ];
    }

    /// <summary>An answer of what has just been pressed, or null if that is nothing in the yard.</summary>
    public static YardAnswer? To(string text) =>
        PetsScreenManager.instance is null || MainCanvas.instance is not { OnTop: true }
            ? null
            : World.Current.Input.Released switch
            {
                PetSlot place => new(text, place.Seen, PullToMiddle),
                Button button => new(text, button),
                _ => null,
            };

    protected override void OnFrame()
    {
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
