namespace Ferrowick;

/// <summary>The portal's button in the mine, with the time until it opens. It collapses when the boss behind it is beaten.</summary>
public sealed class RegionPortal : SceneObject
{
    const float SecondsBeforeCollapse = 1;
    const float CollapseSeconds = 1.2f;

    // The time stands on a plate at the button's lower rim, between the portal and the button's name.
    const float TimeLetters = 21;
    const float PlateWidth = 84;
    const float PlateHeight = 29;
    const float PlateTop = 62;
    const float IconSide = 48;
    const float IconTop = 13;

    readonly RoundButton button;
    readonly Image plate;
    readonly Animator animator;
    bool collapsing;

    public Dot Alert => button.alert;

    public RegionPortal()
        : base("Portal")
    {
        Children =
        [
            button = new Door("PortalBtn", "Icons/portal", "portal")
            {
                Place = Place.Fill,
                IconPlace = Place.At(0.5f, 0, IconSide, IconSide, 0, IconTop),
                Clicked = () => Lands.ShowBossScreen(),
                Children =
                [
                    plate = new Image("Plate", "Kit/chip")
                    {
                        Place = Place.At(0.5f, 0, PlateWidth, PlateHeight, 0, PlateTop),
                        Children =
                        [
                            new Reading<int>(
                                "BossTimerText",
                                Lettering.Small with
                                {
                                    Size = TimeLetters,
                                },
                                () => Lands.SecondsToPortal,
                                _ => Lands.bossTimerText
                            )
                            {
                                Place = Place.Inside(6, 0, 6, 0),
                                Components = [new Pulse<int>(() => Lands.SecondsToPortal)],
                            },
                        ],
                    },
                ],
            },
        ];
        animator = Attach(new Animator { Unscaled = true, ["PortalColapse"] = new(CollapseSeconds, Collapse) });
    }

    protected override void OnFrame()
    {
        button.Active = collapsing || Lands.HasPortal || ExpeditionBossScreenManager.instance != null;
        button.alert.Active = Lands.PortalIsOpen && !collapsing;
        plate.Active = !collapsing;
    }

    /// <summary>Lets it collapse a moment later, when the fight's screen is gone and the player can see it.</summary>
    public void PortalCloseAnim()
    {
        collapsing = true;
        After(SecondsBeforeCollapse, StartCollapse);
    }

    void StartCollapse()
    {
        Hub.Calls.Sound("portal_fechando");
        animator.Play("PortalColapse", ended: EndCollapse);
    }

    /// <summary>It spins ever faster, swells for the first quarter, and then shrinks to nothing.</summary>
    void Collapse(float t)
    {
        const float Swelling = 0.25f;
        var size = t < Swelling ? 1 + t : (1 + Swelling) * (1 - Ease.In((t - Swelling) / (1 - Swelling)));
        button.Turn = 1080 * t * t;
        button.Scale = new(Math.Max(0.01f, size));
    }

    /// <summary>The same button serves the next region.</summary>
    void EndCollapse()
    {
        collapsing = false;
        button.Turn = 0;
        button.Scale = Vector2.One;
    }
}
