using SkiaSharp;

namespace Ferrowick;

/// <summary>Announces a prize that has already been granted. Several of these screens can be open at once, the newest on top.</summary>
public sealed class WinScreenManager : Screen<WinScreenManager>, ICeremony
{
    const float BoardSide = 1000;
    const float PrizeSide = 480;

    /// <summary>How far the prize stands above the middle of the board.</summary>
    const float PrizeLift = 70;
    const float GrowSeconds = 0.5f;
    static readonly Place RibbonPlace = new(180, 60, 640, 106);
    static readonly Place SignPlace = new(100, 690, 800, 118);
    static readonly Place ButtonPlace = new(280, 840, 440, 122);
    static readonly SKColor Gold = new(0xE8, 0xC0, 0x62);

    readonly Rays rays;
    readonly Image rewardImg;
    float age;

    /// <param name="unlockedText">the key of the heading, which says what kind of prize it is</param>
    /// <param name="descText">the key of the prize's name, or ""</param>
    public static void Show(string imgPath, string unlockedText, string descText)
    {
        Open(new WinScreenManager(imgPath, unlockedText, descText));
        Hub.Calls.Sound("claim_rubi");
    }

    WinScreenManager(string imgPath, string unlockedText, string descText)
        : base("WinScreenManager", new SceneObject("Screen") { Place = Place.At(0.5f, 0.5f, BoardSide, BoardSide) })
    {
        Add(rays = new Rays(Gold) { Place = Place.Fill }).Index = 1;
        board.Add(rewardImg = new Image("RewardImg", imgPath) { Place = Fit(imgPath) });
        board.Add(
            new Image("Ribbon", "Kit/ribbon")
            {
                Place = RibbonPlace,
                Children = [new Text("NewMountTxt", Lettering.Title) { Key = unlockedText, Place = new(50, 6, 540, 76) }],
            }
        );
        board.Add(
            new Image("Sign", "Kit/sign")
            {
                Place = SignPlace,
                Children =
                [
                    new Text("NewMountDesc", descText.Length > 0 ? Lettering.Title : Lettering.Plaque with { Size = 32 })
                    {
                        Key = descText.Length > 0 ? descText : "reward_note",
                        Place = new(40, 0, 720, 112),
                    },
                ],
            }
        );
        board.Add(new PushButton("CloseButton", "green", Lettering.Main, "close") { Place = ButtonPlace, Does = Close });
    }

    /// <summary>The prize keeps its shape, whatever that is.</summary>
    static Place Fit(string picture)
    {
        var drawing = World.Current.Pictures.Drawing(picture);
        var scale = PrizeSide / Math.Max(drawing.Width, drawing.Height);
        return Place.At(0.5f, 0.5f, drawing.Width * scale, drawing.Height * scale, 0, -PrizeLift);
    }

    protected override void OnFirstFrame()
    {
        if (Hub.Sleeping)
            return;
        var burst = board.Add(
            new Burst("Confetti", number: 18, spread: 620, life: 1.1f, gravity: 500, size: 48, "Icons/star", "Icons/ruby")
        );
        burst.Place = new(BoardSide / 2, BoardSide / 2 - PrizeLift, 0, 0);
        burst.Index = 0;
    }

    protected override void OnFrame()
    {
        rays.Opacity = board.Opacity;
        if (age >= GrowSeconds)
            return;
        age = Math.Min(GrowSeconds, age + World.Current.Real.Delta);
        rewardImg.Scale = new(Ease.Back(age / GrowSeconds));
    }
}
