using SkiaSharp;

namespace Ferrowick;

/// <summary>Shows the player what he has just won. It is his already. Several lie one on another, the newest on top.</summary>
public sealed class WinScreenManager : Screen<WinScreenManager>
{
    const float Prize = 480;
    static readonly SKColor Gold = new(0xE8, 0xC0, 0x62);

    readonly Rays rays;
    readonly Image rewardImg;
    float age;

    /// <param name="unlockedText">key of what it is</param>
    /// <param name="descText">key of a line below it, or ""</param>
    public static void Show(string imgPath, string unlockedText, string descText)
    {
        Open(new WinScreenManager(imgPath, unlockedText, descText));
        Hub.Calls.Sound("claim_rubi");
    }

    WinScreenManager(string imgPath, string unlockedText, string descText)
        : base("WinScreenManager", new SceneObject("Screen") { Place = Place.At(0.5f, 0.5f, 1000, 1000) })
    {
        Add(rays = new Rays(Gold) { Place = Place.Fill }).Index = 1;
        board.Add(rewardImg = new Image("RewardImg", imgPath) { Place = Fit(imgPath) });
        board.Add(
            new Image("Ribbon", "Kit/ribbon")
            {
                Place = new(180, 60, 640, 106),
                Children = [new Text("NewMountTxt", Type.Title) { Key = unlockedText, Place = new(50, 6, 540, 76) }],
            }
        );
        board.Add(
            new Image("Sign", "Kit/sign")
            {
                Place = new(100, 690, 800, 118),
                Children =
                [
                    new Text("NewMountDesc", descText.Length > 0 ? Type.Title : Type.Plaque with { Size = 32 })
                    {
                        Key = descText.Length > 0 ? descText : "reward_note",
                        Place = new(40, 0, 720, 112),
                    },
                ],
            }
        );
        board.Add(new PushButton("CloseButton", "green", Type.Main, "close") { Place = new(280, 840, 440, 122), Pressed = Close });
    }

    static Place Fit(string picture)
    {
        var drawing = World.Current.Pictures.Drawing(picture);
        var scale = Prize / Math.Max(drawing.Width, drawing.Height);
        return Place.At(0.5f, 0.5f, drawing.Width * scale, drawing.Height * scale, 0, -70);
    }

    protected override void OnFirstFrame()
    {
        if (Hub.Sleeping)
            return;
        var burst = board.Add(new Burst("Confetti", 18, 620, 1.1f, 500, 48, "Icons/star", "Icons/ruby"));
        burst.Place = new(500, 430, 0, 0);
        burst.Index = 0;
    }

    protected override void OnFrame()
    {
        rays.Opacity = board.Opacity;
        if (age >= 0.5f)
            return;
        age = Math.Min(0.5f, age + World.Current.Real.Delta);
        rewardImg.Scale = new(Ease.Back(age / 0.5f));
    }
}
