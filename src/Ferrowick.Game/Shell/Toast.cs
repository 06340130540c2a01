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
    const float YardTop = 206;

    /// <summary>A pointer higher than this share of the window counts as being at its top.</summary>
    const float TopBegins = 2 / 3f;

    readonly bool atTop;
    float age;

    public Toast(string text, int order)
        : base("WarningScreen")
    {
        Layer = Layer.Front;
        Order = order;
        Touchable = false;
        var width = MainCanvas.Wide ? 900 : 980;

        // In the town it lies under the mine, clear of the prices. Screens have their buttons at the foot,
        // so over a screen it comes from above, unless something up there was just pressed.
        var overScreen = MainCanvas.instance is { OnTop: false };
        var overYard = !overScreen && PetsScreenManager.instance is not null;
        atTop = overYard || overScreen && World.Current.Input.Pointer.Y < World.Current.Stage.Height * TopBegins;
        var aside = MainCanvas.Wide && !overScreen ? -ListArea.Across / 2 : 0;
        Place = atTop
            ? Place.At(0.5f, 0, width, ToastHeight, aside, overYard ? YardTop : Margin)
            : Place.At(0.5f, 1, width, ToastHeight, aside, -Margin);
        Children =
        [
            new Image("Face", "Kit/toast") { Place = Place.Fill },
            new Text("WarningText", Lettering.Toast) { Value = text, Place = Place.Inside(20) },
        ];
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
