namespace Ferrowick;

/// <summary>A line that tells the player something and is gone after a second. A new one covers the last.</summary>
public sealed class Toast : Canvas
{
    const float Life = 1,
        In = 0.25f,
        Out = 0.2f,
        ToastHeight = 92,
        Margin = 24,
        SlideDistance = 130;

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
        atTop = overScreen && World.Current.Input.Pointer.Y < World.Current.Stage.Height * 2 / 3;
        var aside = MainCanvas.Wide && !overScreen ? -ListArea.Across / 2 : 0;
        Place = atTop ? Place.At(0.5f, 0, width, ToastHeight, 0, Margin) : Place.At(0.5f, 1, width, ToastHeight, aside, -Margin);
        Children =
        [
            new Image("Face", "Kit/toast") { Place = Place.Fill },
            new Text("WarningText", Type.Toast) { Value = text, Place = Place.Inside(20) },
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
        var away = age < In ? 1 - Ease.Back(age / In) : Ease.In(Math.Max(0, (age - Life + Out) / Out));
        Shift = new(0, (atTop ? SlideDistance : -SlideDistance) * away);
        Opacity = Math.Min(1, age / 0.1f);
    }
}
