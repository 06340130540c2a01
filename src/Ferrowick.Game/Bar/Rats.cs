/*
 * Draws the foreground of the bar's street and answers taps on its two groups of rats. The stone's
 * rats squeak and blink at each tap. Taps on the barrel are counted in hitCount until the couple
 * has had enough: then a saved preference marks them as gone, an achievement is reported and
 * WalkOff plays. OnEnabled reads that preference, so they stay away on later visits.
 */
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The street's foreground: rats under a stone, and two at supper on a barrel, who leave for good if tapped too often.</summary>
sealed class Rats : SceneObject
{
    const string GonePreference = "empata_foda";
    /// <summary>
    /// Taps 1 to 10 make the couple jump, and the 11th drives them off.
    /// </summary>
    const int TapsTolerated = 10;
    const float Jump = 24;
    const float WayOut = 700;
    const float BarrelWidth = 210;
    const float BarrelHeight = 220;

    /// <summary>How far above the barrel the rats can still be tapped.</summary>
    const float SupperHeight = 70;

    const float StartleSeconds = 0.2f;
    const float WalkOffSeconds = 2.5f;
    const int Squeaks = 3;

    readonly Button stone;
    readonly Plain eyelids;
    readonly SceneObject couple;
    readonly Image supper;
    /// <summary>
    /// Kept in this object alone, so a newly built street starts again from zero.
    /// </summary>
    int hitCount;

    public Rats()
        : base("ParallaxEffect2")
    {
        Children =
        [
            stone = new Button("ForegroundPedra", "Art/bar-stone")
            {
                Place = new(96, 880, 280, 170),
                Travel = 0,
                Clicked = EmpataFodaDosRatoJustForTouch,
                Children = [eyelids = new Plain("Eyelids", new(0x1C, 0x15, 0x30)) { Place = new(83, 113, 87, 25), Active = false }],
            },
            Group(
                "ForegroundBarril1",
                904,
                846,
                BarrelWidth,
                BarrelHeight,
                Picture("Art/bar-barrel", 0, 0, BarrelWidth, BarrelHeight),
                supper = Picture("Art/bar-supper", 72, -44, 66, 95),
                couple = Group(
                    "Ratos",
                    0,
                    0,
                    BarrelWidth,
                    40,
                    FramedScene.Person("Rat gentleman", 42, 38, 124),
                    FramedScene.Person("Rat lady", 168, 38, 116, mirrored: true)
                ),
                new Button("Supper")
                {
                    Place = new(0, -SupperHeight, BarrelWidth, SupperHeight + BarrelHeight),
                    Clicked = EmpataFodaDosRato,
                }
            ),
        ];
    }

    static bool Gone => World.Current.Device.Preferences.Get(GonePreference, 0) == 1;

    /// <summary>
    /// The barrel and its button stay in place without the rats. EmpataFodaDosRato ignores taps
    /// from then on.
    /// </summary>
    protected override void OnEnabled() => couple.Active = supper.Active = !Gone;

    void EmpataFodaDosRatoJustForTouch()
    {
        Squeak();
        stone.Wobble();
        // The eyelids cover the eyes while the move runs, and its last step, at t = 1, hides them
        // again.
        this.Move(StartleSeconds, t => eyelids.Active = t < 1);
    }

    void EmpataFodaDosRato()
    {
        if (Gone)
            return;
        if (hitCount < TapsTolerated)
        {
            hitCount++;
            Squeak();
            // Half a sine wave: the couple is on the barrel at t = 0 and t = 1, and 24 units up at
            // t = 0.5.
            couple.Move(StartleSeconds, t => couple.Shift = new(0, Jump * MathF.Sin(MathF.PI * t)));
            return;
        }
        // Saved before the walk starts, so that further taps during it are ignored and leaving
        // midway doesn't bring the rats back.
        World.Current.Device.Preferences.Set(GonePreference, 1);
        Hub.ReportAchievement("achievement_kill_joy");
        WalkOff();
    }

    void WalkOff()
    {
        const float ToTheGround = 170;
        supper.Active = false;
        foreach (var rat in couple.Below<Figure>())
        {
            // The lady was mirrored to face her companion. Now both look the same way for the
            // walk.
            rat.Mirrored = false;
            rat.Rest = "walk";
        }
        this.Move(
            WalkOffSeconds,
            t =>
            {
                // The drop of 170 takes the first quarter of the time, about 0.6 seconds, while
                // the 700 sideways take all 2.5.
                couple.Shift = new(WayOut * t, -ToTheGround * Ease.In(Math.Min(1, 4 * t)));
                couple.Active = t < 1;
            }
        );
    }

    /// <summary>
    /// Next gives 0 to 2, so the sounds are numbered 1 to 3.
    /// </summary>
    static void Squeak() => Hub.Calls.Sound($"rat_squish_{Random.Shared.Next(Squeaks) + 1}");
}
