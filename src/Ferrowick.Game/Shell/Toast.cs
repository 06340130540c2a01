namespace Ferrowick;

/// <summary>A line that tells the player something and is gone after a second. A new one covers the last.</summary>
public sealed class Toast : Canvas
{
    const float Life = 1;
    const float SlideInSeconds = 0.25f;
    const float SlideOutSeconds = 0.2f;
    const float FadeInSeconds = 0.1f;
    const float SlideDistance = 130;
    const float ToastHeight = 92;
    const float Margin = 24;

    /// <summary>In the pets' yard it hangs in the sky, over the note below the sign. The buttons are above and below it.</summary>
    public const float YardTop = 206;

    /// <summary>A pointer higher than this share of the window counts as being at its top.</summary>
    const float TopBegins = 2 / 3f;

    /// <summary>In the town the words need no more room than this on each side.</summary>
    const float SideMargin = 44;

    readonly bool atTop;
    float age;

    public Toast(string text, int order)
        : base("WarningScreen")
    {
        Layer = Layer.Front;
        Order = order;
        Touchable = false;
        float width = MainCanvas.Wide ? 900 : 980;
        var words = new Text("WarningText", Lettering.Toast) { Value = text, Place = new(0, 0, width - 2 * SideMargin, ToastHeight) };

        // In the town it hangs in the free air of the street, clear of the stone, the task and the prices. Screens have their buttons
        // at the foot, so over a screen it comes from above, unless something up there was just pressed.
        var overScreen = MainCanvas.instance is { OnTop: false };
        var overYard = !overScreen && PetsScreenManager.instance is not null;
        var overTown = !overScreen && !overYard && MainCanvas.instance is { isMaximized: false };
        var pressedLow = World.Current.Input.Pointer.Y < World.Current.Stage.Height * TopBegins;
        float? top =
            overTown ? MainCanvas.instance!.topView.Top + TopView.AirTop
            : overYard ? YardTop
            : overScreen && pressedLow ? Margin
            : null;
        atTop = top is not null;
        var aside = MainCanvas.Wide && !overScreen ? -ListArea.Across / 2 : 0;
        if (overTown)
            width = Math.Min(width, words.Ink.X + 2 * SideMargin);
        Place = Place.At(0.5f, atTop ? 0 : 1, width, ToastHeight, aside, top ?? -Margin);
        words.Place = Place.Inside(20);
        Children = [new Image("Face", "Kit/toast") { Place = Place.Fill }, words];
    }

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (age >= Life)
        {
            Destroy();
            return;
        }
        var away =
            age < SlideInSeconds
                ? 1 - Ease.Back(age / SlideInSeconds)
                : Ease.In(Math.Max(0, (age - Life + SlideOutSeconds) / SlideOutSeconds));
        Shift = new(0, (atTop ? SlideDistance : -SlideDistance) * away);
        Opacity = Math.Min(1, age / FadeInSeconds);
    }
}
