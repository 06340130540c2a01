using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>A region that cannot be entered yet: dusk, fog and chains over its card.</summary>
public sealed class RegionLock : Button
{
    const float OpeningSeconds = 1.4f;

    /// <summary>The share of the opening for which the lock only shakes.</summary>
    const float Shaking = 0.45f;
    const float ChainLengthPerHeight = 12.3f;
    const float PadlockSide = 180;

    /// <summary>From the top of the padlock to where the chains cross.</summary>
    const float PadlockRise = 104;
    static readonly SKColor Dusk = new(0x2A, 0x21, 0x40, 150);

    readonly Image padlock;
    readonly Image[] chains;
    readonly Image why;

    public RegionLock(Expedition region, Vector2 card)
        : base("LockedArea")
    {
        var wide = MainCanvas.Wide;
        var middle = new Vector2(card.X / 2, card.Y * (wide ? 0.44f : 0.4f));
        var chainLength = wide ? 640 : 1040;
        var chainHeight = chainLength / ChainLengthPerHeight;
        var chainPlace = new Place(middle.X - chainLength / 2, middle.Y - chainHeight / 2, chainLength, chainHeight);
        var slant = wide ? 32 : 14;
        Place = Place.Fill;
        Travel = 0;
        FadesWhole = true;
        Clicked = () => Hub.Refuse("should_defeat_boss");
        chains =
        [
            new Image("Chain", "Art/chain") { Place = chainPlace, Turn = -slant },
            new Image("Chain", "Art/chain") { Place = chainPlace, Turn = slant },
        ];
        padlock = Decor("Kit/lock", middle.X - PadlockSide / 2, middle.Y - PadlockRise, PadlockSide);
        why = new Image("Why", "Kit/tooltip")
        {
            Place = wide ? Across.Of(570, 180, margin: 36) : Across.Of(352, 124, margin: 110),
            Children =
            [
                Caption("should_defeat_boss", Lettering.Heading with { Size = 30, Align = Align.Centre, Wrap = true }, Place.Inside(18)),
            ],
        };
        Add(
            Framed(
                "View",
                Place.Fill,
                [
                    new Plain("Ground", Lettering.Ink) { Place = Place.Fill },
                    Country(region.id, wide ? 640 : card.Y, wide ? 380 : 50),
                    new Plain("Dusk", Dusk) { Place = Place.Fill },
                    .. chains,
                    wide ? Decor("Art/fog-bank", -150, 470, 900, 328) : Decor("Art/fog-bank", 0, 280, card.X, 336),
                    padlock,
                    why,
                ]
            )
        );
    }

    /// <summary>The lock shakes, the chains slide off both ways, and the dusk fades.</summary>
    public void Open()
    {
        Touchable = false;
        why.Active = false;
        Attach(new Animator { Unscaled = true, ["Open"] = new(OpeningSeconds, Opening) }).Play("Open", ended: Destroy);
    }

    void Opening(float t)
    {
        var gone = Math.Clamp((t - Shaking) / (1 - Shaking), 0, 1);
        var slid = Width * gone * gone;
        padlock.Turn = gone > 0 ? 0 : 12 * MathF.Sin(t * 50);
        padlock.Shift = new(0, -slid);
        chains[0].Shift = new(slid, 0);
        chains[1].Shift = new(-slid, 0);
        Opacity = 1 - Ease.In(gone);
    }
}
