namespace Ferrowick;

/// <summary>The ribbon that announces a won day. It takes the place of the day's bar, so that it covers neither the task nor an offer.</summary>
public sealed class VictoryScreen : Banner
{
    const float Top = 104;
    const float RibbonHeight = 74;
    const float TextMargin = 60;

    static float RibbonWidth => MainCanvas.Wide ? 640 : 596;

    public VictoryScreen()
        : base("VictoryScreen", BattleBehaviour.VictorySeconds)
    {
        Place = Place.At(0.5f, 0, RibbonWidth, RibbonHeight, 0, Top);
        Children =
        [
            new Image("Ribbon", "Kit/ribbon-gold")
            {
                Place = Place.Fill,
                Children =
                [
                    new Text("Title", Lettering.Title with { Size = 46 })
                    {
                        Key = "victory",
                        Place = new(TextMargin, 4, RibbonWidth - 2 * TextMargin, 52),
                    },
                ],
            },
        ];
    }
}

/// <summary>
/// A board that warns of a boss, or says that he was too strong today. It hangs between him and the task, which are so close in portrait that
/// it has no room for the skull.
/// </summary>
public sealed class WarningScreenView : Banner
{
    const float Top = 226;
    const float Left = 352;
    const float Margin = 24;
    const float SkullSide = 96;
    const float SkullGap = 10;
    const float TextWidth = 320;

    public WarningScreenView(string title, string text, float life)
        : base("WarningScreenView", life)
    {
        var textLeft = MainCanvas.Wide ? Margin + SkullSide + SkullGap : Margin;
        Place = new(Left, Top + Lower, textLeft + TextWidth + Margin, 170);
        Children =
        [
            new Image("Board", "Kit/board-danger") { Place = Place.Fill },
            new Image("Skull", "Icons/skull") { Place = new(Margin, 32, SkullSide, SkullSide), Active = MainCanvas.Wide },
            new Text("Title", Lettering.Title with { Size = 54, Colour = new(0xFF, 0x8A, 0x3D) })
            {
                Key = title,
                Place = new(textLeft, 20, TextWidth, 60),
            },
            new Text("Text", Lettering.Toast with { Size = 27, Weight = Weight.SemiBold, Wrap = true })
            {
                Value = text,
                Place = new(textLeft, 80, TextWidth, 58),
            },
        ];
    }
}

/// <summary>A notice over the street that jumps in, fades and removes itself after <c>life</c> seconds of game time.</summary>
public abstract class Banner(string name, float life) : SceneObject(name)
{
    const float ArriveSeconds = 0.3f;
    const float FadeInSeconds = 0.1f;
    const float FadeSeconds = 0.2f;
    const float FirstScale = 0.7f;

    float age;

    /// <summary>In portrait the day bar reaches further into the street, so banners hang lower.</summary>
    protected static float Lower => MainCanvas.Wide ? 0 : 50;

    protected override void OnCreated()
    {
        Touchable = false;
        Scale = new(FirstScale);
    }

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (age >= life || Hub.Sleeping)
        {
            Destroy();
            return;
        }
        Scale = new(Ease.Between(FirstScale, 1, Ease.Back(Math.Min(1, age / ArriveSeconds))));
        Opacity = Math.Min(Math.Min(1, age / FadeInSeconds), (life - age) / FadeSeconds);
    }
}
