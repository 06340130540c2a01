using SkiaSharp;

namespace Ferrowick;

/// <summary>A ring on the dice table in which a die pays double, once a video has unlocked it.</summary>
public sealed class BonusAreaControllerUI : SceneObject
{
    public const float Across = 300;
    const float Faded = 0.25f;
    const float PopSeconds = 0.25f;
    const float PopSwell = 0.15f;
    static readonly SKColor Shining = new(0xFF, 0xE8, 0x9A);

    // What it says, in the middle of the ring, or over the button.
    static readonly TextStyle Lit = Lettering.Reward with { Size = 112, Colour = Shining };
    static readonly TextStyle Dark = Lettering.Reward with { Size = 96, Colour = Lettering.Sand };

    public readonly PushButton watchButton;
    readonly Image ring;
    readonly Image border;
    readonly Text multiplayer;
    float popped = 1;

    public BonusAreaControllerUI(Vector2 middle)
        : base("BonusArea")
    {
        Middle = middle;
        Children =
        [
            border = new Image("Border", "Kit/glow") { Place = Place.Inside(-110), Active = false },
            ring = new Image("BaseImg") { Place = Place.Fill },
            multiplayer = new Text("MultiplayerImage", Dark) { Value = "2×" },
            watchButton = new PushButton("WatchButton", "gold", Lettering.Price)
            {
                Place = Place.At(0.5f, 1, 116, 88, 0, -26),
                Does = WatchToUnlock,
                Children = [new Image("Icon", "Icons/video") { Place = Place.At(0.5f, 0.5f, 64, 64, 0, -5) }],
            },
        ];
        Build();
    }

    /// <summary>Counted from the middle of the table; y points down.</summary>
    public Vector2 Middle
    {
        get => new(Place.X + Across / 2, Place.Y + Across / 2);
        set => Place = Place.At(0.5f, 0.5f, Across, Across, value.X, value.Y);
    }

    public bool Locked { get; private set; } = true;

    /// <summary>Whether the die is in the ring now. Always false while the ring is locked.</summary>
    public bool Inside
    {
        get;
        set
        {
            value &= !Locked;
            if (field == value)
                return;
            field = border.Active = value;
            popped = 0;
            Hub.Calls.Sound("pop");
            if (value)
                Hub.Calls.Sound("dadoEncimaDoBonus");
        }
    }

    /// <summary>Whether a point lies in the ring. It is counted as its middle is.</summary>
    public bool Holds(Vector2 at) => Vector2.Distance(at, Middle) < Across / 2;

    void Build()
    {
        ring.Picture = Locked ? "Kit/zone-locked" : "Kit/zone";
        multiplayer.Style = Locked ? Dark : Lit;
        multiplayer.Place = Locked ? Place.Inside(30, 62, 30, 126) : Place.Inside(30, 80, 30, 84);
        watchButton.Active = Locked;
    }

    void WatchToUnlock()
    {
        Hub.Calls.Sound(Sfx.Press);
        Videos.ShowAd(watched =>
        {
            // The die may have been thrown while the video ran.
            if (!watched || !Running || !watchButton.Active)
                return;
            Locked = false;
            popped = 0;
            Build();
            Hub.Calls.Sound("desbloqueia_novo_menu");
        });
    }

    /// <summary>After the throw the ring can no longer be unlocked, and a locked one fades.</summary>
    public void DiceThrow()
    {
        watchButton.Active = false;
        if (!Locked)
            return;
        Opacity = Faded;
        multiplayer.Place = Place.Inside(30, 90, 30, 94);
    }

    protected override void OnFrame()
    {
        if (popped >= 1)
            return;
        popped = Math.Min(1, popped + World.Current.Real.Delta / PopSeconds);
        Scale = new(1 + PopSwell * MathF.Sin(popped * MathF.PI));
    }
}
