/*
 * Shows the portal's button whenever the state in Lands calls for it, checked anew each frame.
 * PortalCloseAnim overrides that through the collapsing flag, which holds the button visible and
 * its alert off until the animation has ended.
 */
namespace Ferrowick;

/// <summary>The portal among the doors of the mine, with the time until it opens. When the boss behind it is beaten it falls into itself.</summary>
public sealed class LandPortal : SceneObject
{
    const float Collapsing = 1.2f;

    readonly RoundButton button;
    readonly Animator animator;
    bool collapsing;

    public LandPortal()
        : base("Portal")
    {
        Children =
        [
            button = new Door("PortalBtn", "Icons/portal")
            {
                Place = Place.Fill,
                Clicked = () => Lands.ShowBossScreen(),
                Children =
                [
                    new Reading<int>("BossTimerText", Door.LabelStyle, () => Lands.SecondsToPortal, _ => Lands.bossTimerText)
                    {
                        Place = Door.LabelPlace,
                        Components = [new Pulse<int>(() => Lands.SecondsToPortal)],
                    },
                ],
            },
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["PortalColapse"] = new(
                    Collapsing,
                    t =>
                    {
                        button.Turn = 1080 * t * t;
                        // Swells from 1 to 1.25 in the first quarter, then shrinks to the floor of
                        // 0.01. At t = 0.1 the scale is 1.1.
                        button.Scale = new(Math.Max(0.01f, t < 0.25f ? 1 + t : 1.25f * (1 - Ease.In((t - 0.25f) / 0.75f))));
                    }
                ),
            }
        );
    }

    protected override void OnFrame()
    {
        button.Active = collapsing || Lands.HasPortal || ExpeditionBossScreenManager.instance != null;
        button.alert.Active = Lands.PortalIsOpen && !collapsing;
    }

    /// <summary>Once the player is back in the street to see it.</summary>
    public void PortalCloseAnim()
    {
        // Set before the one-second wait, or OnFrame could hide the button before the collapse
        // begins.
        collapsing = true;
        After(
            1,
            () =>
            {
                Hub.Calls.Sound("portal_fechando");
                animator.Play(
                    "PortalColapse",
                    ended: () =>
                    {
                        collapsing = false;
                        // The same button serves the next portal, so the turn and the tiny scale
                        // left by the last step must be undone.
                        button.Turn = 0;
                        button.Scale = Vector2.One;
                    }
                );
            }
        );
    }
}
