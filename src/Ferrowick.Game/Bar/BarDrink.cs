using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>A drink that helps in the next duel and costs a video: the glass on the counter, and its card below.</summary>
sealed class BarDrink : SceneObject
{
    const float Across = 320;
    const float Down = 420;
    const float FromMiddle = 170;
    const float AboveCounter = 146;
    const float Glass = 180;

    /// <summary>The glass stands this far from the card's middle, away from the middle of the counter.</summary>
    const float GlassOutwards = 92;

    /// <summary>The glasses are not painted in the middle of their pictures.</summary>
    const float GlassOffCentre = 10;

    const float GlowSide = 244;
    const float CardTop = 212;
    const float CardMargin = 16;
    const float CardInner = Across - 2 * CardMargin;
    const float MarkInset = 30;
    const float MarkRise = 10;
    const float FlameDegrees = 4;

    readonly string bonus;
    readonly float strength;
    readonly SceneObject fire;
    readonly Image card;
    readonly Button order;
    readonly SceneObject drunk;
    readonly Image alert;

    /// <param name="bonus">the attribute that it raises</param>
    /// <param name="side">-1 for the left of the counter, 1 for the right</param>
    public BarDrink(string bonus, float strength, string icon, int side)
        : base(bonus)
    {
        this.bonus = bonus;
        this.strength = strength;
        Place = new(Taproom.Middle + side * FromMiddle - Across / 2, Taproom.CounterTop - AboveCounter, Across, Down);
        var glass = (Across - Glass) / 2 + side * GlassOutwards + GlassOffCentre;
        var flame = new Image("Flame", "Icons/flame") { Place = new(-24, -44, 210, 210), Pivot = new(0.5f, 0.1f) };
        flame.Attach(new Sway(period: 1.2f, steps: 2, t => flame.Turn = t == 0 ? FlameDegrees : -FlameDegrees));
        var glow = new Image("Glow", "Kit/glow") { Place = new(-40, -34, GlowSide, GlowSide), Opacity = 0.8f };
        var button = new Place(CardMargin, 308, CardInner, 84);
        Children =
        [
            fire = Group("Fire", glass, 0, Glass, Glass, glow, flame),
            new Button("Glass", "Icons/" + icon) { Place = new(glass, 0, Glass, Glass), Clicked = WatchToWinBonus },
            card = Piece(
                "cell",
                0,
                CardTop,
                Across,
                196,
                Words($"bar_drink_{bonus}", Lettering.RowName with { Align = Align.Centre }, CardMargin, 12, CardInner, 42),
                Words($"bar_drink_{bonus}_desc", Lettering.Value with { Align = Align.Centre }, CardMargin, 52, CardInner, 38)
            ),
            order = Push("Drink", "bar_drink", "gold", button, WatchToWinBonus, 34, "video"),
            drunk = new("Drunk")
            {
                Place = button,
                Children = [Icon("check", 14, 10, 60), Words("bar_drunk", Lettering.Heading with { Size = 28 }, 80, 0, 200, 80)],
            },
            alert = Mark(Across - MarkInset, CardTop - MarkRise),
        ];
    }

    bool IsDrunk => Hub.activePvpBonuses.ContainsKey(bonus);

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        fire.Active = drunk.Active = IsDrunk;
        order.Active = alert.Active = !IsDrunk;
        card.Picture = IsDrunk ? "Kit/cell-done" : "Kit/cell";
    }

    void WatchToWinBonus()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (IsDrunk)
        {
            Refuse("PVPPets/already_drank");
            return;
        }
        Videos.ShowAd(watched =>
        {
            if (!watched)
                return;
            Hub.activePvpBonuses[bonus] = strength;
            Analytics.LogEvent($"assistiu_pvp_{bonus}");
            OnFrame();
            // The player may have left the bar's room meanwhile.
            if (fire.Running)
                fire.Pop();
        });
    }
}
