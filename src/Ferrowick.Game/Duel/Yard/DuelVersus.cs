using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The two duellists face to face before the fight. Its halves slide in, meet, and part again over the yard; then it is gone.
/// The player has the left half in landscape and the lower one in portrait.
/// </summary>
public sealed class DuelVersus : SceneObject
{
    /// <summary>Seconds from its first frame until it is gone, if the yard is ready by then.</summary>
    const float Length = 2.5f;

    /// <summary>Seconds until the halves have met and cover the screen.</summary>
    public const float Meeting = 0.25f;

    /// <summary>Seconds until the halves part again.</summary>
    const float Parting = 2.1f;

    /// <summary>The halves stay together for up to so many seconds more while there is nothing to show behind them.</summary>
    const float LongestWait = 3;

    public const string Mark = "Art/duel-versus-mark";

    const float MarkLands = 0.45f;
    const float MarkSize = 440;
    const float SmallMarkSize = 170;
    const float DividerWidth = 400;
    const float MarkFalls = 0.15f;

    readonly Half you;
    readonly Half enemy;
    readonly Image div;
    readonly Image vs;
    readonly DuelStage? behind;
    float age,
        waited;

    /// <param name="behind">what comes into view when the halves part</param>
    public DuelVersus(Duel duel, DuelStage? behind = null)
        : base("Versus")
    {
        this.behind = behind;
        Place = Place.Fill;
        Children =
        [
            you = new Half(duel.A, isEnemy: false),
            enemy = new Half(duel.B, isEnemy: true),
            div = new Image("div", Wide ? "Art/duel-divider" : "Art/duel-divider-tall")
            {
                Place = Wide
                    ? Place.At(0.5f, 0.5f, DividerWidth * Stretched.X, Screen.Y)
                    : Place.At(0.5f, 0.5f, Screen.X, DividerWidth * Stretched.Y),
            },
            vs = new Image("vs", Mark) { Place = Place.At(0.5f, 0.5f, MarkSize, MarkSize) },
        ];
    }

    /// <summary>Where the mark stays during the fight, in landscape.</summary>
    public static Place MarkBetweenTheBars => Place.At(0.5f, 0, SmallMarkSize, SmallMarkSize, 0, 6);

    static bool Wide => MainCanvas.Wide;
    static Vector2 Screen => new(World.Current.Stage.Width, World.Current.Stage.Height);

    /// <summary>
    /// How much wider and higher the window is than the drawings, which are stretched to it. The duellists keep their shape,
    /// and move along with the light that they stand in.
    /// </summary>
    static Vector2 Stretched => Screen / ArenaStage.Room;

    static string Background => Wide ? "Art/duel-versus" : "Art/duel-versus-tall";

    /// <summary>
    /// Has the background painted while the player is still being asked and the opponent found. It fills the screen, and would come too late
    /// otherwise. To be called in every frame until the two face each other.
    /// </summary>
    public static void PrepareBackground() => World.Current.Stage.Prepare(Background, Screen);

    protected override void OnCreated() => Pose();

    protected override void OnFrame()
    {
        var passed = World.Current.Game.Delta;
        age += passed;
        if (age > Parting && waited < LongestWait && behind is { IsAwaited: true })
        {
            waited += passed;
            age = Parting;
        }
        if (age < Length)
            Pose();
        else
            Destroy();
    }

    void Pose()
    {
        var parted = Ease.In(Motion.Part(age, Parting, Length - Parting));
        var away = 1 - Ease.Out(Motion.Part(age, 0, Meeting)) + parted;
        you.Pose(age, away);
        enemy.Pose(age, away);
        div.Opacity = age < Meeting ? 0 : 1 - Motion.Part(age, Parting, 0.1f);

        var falling = Motion.Part(age, MarkLands - MarkFalls, MarkFalls);
        var shaking = Hub.effectsState && age > MarkLands ? 1 - Motion.Part(age, MarkLands, 0.3f) : 0;
        div.Shift = new Vector2(14 * shaking * Motion.Wave(age, 0.09f));
        vs.Scale = new(Ease.Between(3, 1, Ease.In(falling)) * Ease.Between(1, SmallMarkSize / MarkSize, parted));
        vs.Opacity = Wide ? falling : falling * (1 - parted);
        vs.Shift = div.Shift + new Vector2(0, Wide ? parted * (Screen.Y / 2 - MarkBetweenTheBars.Y - SmallMarkSize / 2) : 0);
    }

    /// <summary>One duellist on his half of the background, with his name and his power.</summary>
    sealed class Half : SceneObject
    {
        const float LandscapeFromMiddle = 540;
        const float NameMargin = 60;
        const float PowerWidth = 264;
        const float PowerHeight = 76;
        const float ShadowWidth = 510;
        const float ShadowAboveFeet = 54;

        /// <summary>Where the feet are in his picture, as a share of its height.</summary>
        const float FeetInPicture = 0.95f;

        // The colours of the two halves, shown while their picture is being painted.
        static readonly SKColor Blue = new(0x25, 0x87, 0xC4);
        static readonly SKColor Red = new(0xE0, 0x24, 0x4E);

        readonly Vector2 outwards;
        readonly Image portrait;
        readonly Image plate;

        public Half(Duellist duellist, bool isEnemy)
            : base(isEnemy ? "Enemy" : "You")
        {
            var side = isEnemy ? 1 : -1;
            outwards = Wide ? new(side, 0) : new(0, side);
            Clips = true;
            // The anchors of this half in the screen, and of the screen's middle in this half.
            var (anchors, middle) = (Wide, isEnemy) switch
            {
                (true, false) => (new Vector4(0, 0, 0.5f, 1), new Vector2(1, 0.5f)),
                (true, true) => (new(0.5f, 0, 1, 1), new(0, 0.5f)),
                (false, false) => (new(0, 0.5f, 1, 1), new(0.5f, 0)),
                (false, true) => (new(0, 0, 1, 0.5f), new(0.5f, 1)),
            };
            Place = Place.Fill with { Anchors = anchors };

            // Places count from the middle of the screen.
            var feet = Stretched * (Wide ? new Vector2(side * LandscapeFromMiddle, 290) : (isEnemy ? new(220, -260) : new(-200, 840)));
            var sign = Stretched * (Wide ? new Vector2(side * LandscapeFromMiddle, 312) : (isEnemy ? new(-260, -400) : new(260, 710)));
            var size = Wide ? 800f : 700f;
            var width = Wide ? 660f : 520f;
            var power = new Text("Pos", Lettering.Counter with { Size = 48, Colour = Lettering.Gold })
            {
                Value = $"{duellist.Player.totalDamage}",
            };
            portrait = new Image("Portrait", "figure " + duellist.Recipe)
            {
                Place = new(feet.X - size / 2, feet.Y - FeetInPicture * size, size, size),
                Mirrored = isEnemy,
            };
            plate = new Image("Plate", isEnemy ? "Kit/ribbon" : "Kit/ribbon-blue")
            {
                Place = new(sign.X - width / 2, sign.Y, width, 124),
                Children =
                [
                    new Text("PlayerName", Lettering.Title with { Size = 58, Rim = 6, Markup = false })
                    {
                        Value = duellist.Name,
                        Place = new(NameMargin, 8, width - 2 * NameMargin, 86),
                    },
                    new Chip("Power", "Icons/power", power, PowerHeight)
                    {
                        Place = new((width - PowerWidth) / 2, 108, PowerWidth, PowerHeight),
                    },
                ],
            };
            Add(new Plain("Colour", isEnemy ? Red : Blue) { Place = Place.Fill });
            Add(
                new SceneObject("Middle")
                {
                    Place = Place.At(middle.X, middle.Y, 0, 0),
                    Children =
                    [
                        new Image("vsActionBG", Background) { Place = Motion.Around(Screen.X, Screen.Y) },
                        new Image("Shadow", DuelProp.Shadow.Picture)
                        {
                            Place = new(feet.X - ShadowWidth / 2, feet.Y - ShadowAboveFeet, ShadowWidth, 109),
                        },
                        portrait,
                        plate,
                    ],
                }
            );
        }

        /// <param name="away">0 when the half is in its place, 1 when it is off the screen.</param>
        public void Pose(float age, float away)
        {
            Shift = outwards * Screen / 2 * away;
            portrait.Shift = outwards * 400 * (1 - Ease.Back(Motion.Part(age, 0.1f, 0.4f)));
            plate.Scale = new(Ease.Out(Motion.Part(age, MarkLands, 0.25f)), 1);
        }
    }
}
