using SkiaSharp;

namespace Ferrowick;

/// <summary>A ring on the table in which a die pays twice, once a video has opened it.</summary>
public sealed class BonusAreaControllerUI : SceneObject
{
    public const float Across = 300;
    const float Faded = 0.25f,
        Pop = 0.25f;
    static readonly TextStyle open = Type.Reward with { Size = 92, Colour = new(0xFF, 0xE8, 0x9A) };

    public readonly Button watchButton;
    readonly Image ring,
        border;
    readonly Text multiplayer;
    float popped = 1;

    public BonusAreaControllerUI(Vector2 middle)
        : base("BonusArea")
    {
        Place = Place.At(0.5f, 0.5f, Across, Across, middle.X, middle.Y);
        Children =
        [
            border = new Image("Border", "Kit/glow") { Place = Place.Inside(-110), Active = false },
            ring = new Image("BaseImg") { Place = Place.Fill },
            multiplayer = new Text("MultiplayerImage", open) { Value = "2×" },
            watchButton = new PushButton("WatchButton", "gold", Type.Price, "watch")
            {
                Place = new(42, 168, 216, 84),
                Pressed = WatchToUnlock,
            },
        ];
        var label = ((PushButton)watchButton).label;
        label.Place = new(74, 8, 130, 60);
        watchButton.Add(new Image("Icon", "Icons/video") { Place = new(20, 12, 50, 50) });
        Build();
    }

    public bool Locked { get; private set; } = true;

    /// <summary>Whether the die is in it now. A closed ring doesn't notice.</summary>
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

    /// <summary>A point of the table, from its middle; y points down.</summary>
    public bool Holds(Vector2 at) => Vector2.Distance(at, new(Place.X + Across / 2, Place.Y + Across / 2)) < Across / 2;

    void Build()
    {
        ring.Picture = Locked ? "Kit/zone-locked" : "Kit/zone";
        multiplayer.Colour = Locked ? new SKColor(0xB9, 0xB5, 0xC9) : open.Colour;
        multiplayer.Place = Locked ? new(30, 54, 240, 110) : new(30, 90, 240, 110);
        watchButton.Active = Locked;
    }

    void WatchToUnlock()
    {
        Hub.Calls.Sound(Sfx.Press);
        Videos.ShowAd(watched =>
        {
            if (!watched || !Running || !watchButton.Active)
                return; // the die has left the hand meanwhile
            Locked = false;
            popped = 0;
            Build();
            Hub.Calls.Sound("desbloqueia_novo_menu");
        });
    }

    /// <summary>From now on nothing opens it any more.</summary>
    public void DiceThrow()
    {
        watchButton.Active = false;
        if (Locked)
            Opacity = Faded;
    }

    protected override void OnFrame()
    {
        if (popped >= 1)
            return;
        popped = Math.Min(1, popped + World.Current.Real.Delta / Pop);
        Scale = new(1 + 0.15f * MathF.Sin(popped * MathF.PI));
    }
}
