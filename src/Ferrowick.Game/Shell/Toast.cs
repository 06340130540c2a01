namespace Ferrowick;

/// <summary>A line that tells the player something and is gone after a second. A new one covers the last.</summary>
public sealed class Toast : Canvas
{
    const float Life = 1,
        In = 0.25f,
        Out = 0.2f;
    float age;

    public Toast(string text, int order)
        : base("WarningScreen")
    {
        Layer = Layer.Front;
        Order = order;
        Touchable = false;
        var width = MainCanvas.Wide ? 900 : 980;
        Place = Place.At(0.5f, 1, width, 92, MainCanvas.Wide ? -370 : 0, -24);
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
        Shift = new(0, -130 * away);
        Opacity = Math.Min(1, age / 0.1f);
    }
}
