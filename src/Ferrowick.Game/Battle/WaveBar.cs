/*
 * Draws the state of the battle as a bar, and swaps its parts as that state changes. WaveBar's
 * constructor builds the tree once and keeps the changing parts in fields; from then on OnFrame
 * sets their values and shows or hides them. Both classes only read Battle, so a new day or a
 * fallen enemy needs no call to them. Boss chooses between the ordinary face and the boss's for
 * Write, the clock and OnFrame alike. Each DayMark keeps a fixed distance from today and redraws
 * itself when the day it stands for changes.
 */
namespace Ferrowick;

/// <summary>
/// The day bar at the top of the street: how much of the wave is left, and below it a ruler of the days before and after. On a boss day it
/// shows his life and his timer.
/// </summary>
public sealed class WaveBar : SceneObject
{
    /// <summary>The ruler shows this many days before today, and as many after.</summary>
    public const int DaysAround = 2;
    /// <summary>
    /// Two days before, today and two after make 5 marks, so the ruler is 5 * 64 + 4 * 6 = 344
    /// wide. The mark for tomorrow begins at (1 + 2) * (64 + 6) = 210.
    /// </summary>
    const int Marks = 2 * DaysAround + 1;
    const float MarkWidth = 64;
    const float Gap = 6;
    const float MarkHeight = 36;
    /// <summary>
    /// Also sets where the timer's bar begins: 150 + 6 = 156, just right of the clock.
    /// </summary>
    const float ClockWidth = 150;
    const float ClockHeight = 48;
    const float TimerRight = 130;
    const float TrackRim = 7;

    /// <summary>The text is written again when the life has changed by one of so many steps.</summary>
    const int LifeSteps = 1000;

    readonly Slider life;
    readonly Slider speed;
    readonly Slider time;
    readonly Image skull;
    readonly SceneObject ruler;
    readonly SceneObject clock;

    /// <summary>
    /// Some parts share their space: life and speed both fill the bar, and the ruler (58 to 94
    /// down) overlaps the timer (64 to 90). OnFrame has to keep each pair from showing together.
    /// </summary>
    public WaveBar()
        : base("TopInfo") =>
        Children = [
            life = new Slider("WaveInfo", "Kit/bar-track", "Kit/bar-fill-gold", TrackRim)
            {
                Place = Place.Fill,
                Children =
                [
                    new Reading<(int, BigInteger, BigInteger, bool, int)>(
                        "Day",
                        Lettering.Price with
                        {
                            Size = 31,
                        },
                        () => (Battle.Day, Battle.enemiesCount, Battle.allEnemies, Boss != null, (int)(Battle.LifePart * LifeSteps)),
                        _ => Write()
                    )
                    {
                        Place = Place.Inside(6),
                        Components = [new Pulse<BigInteger>(() => Battle.dayCurLife)],
                    },
                    skull = new Image("Skull", "Icons/skull") { Place = new(10, -6, 64, 64), Active = false },
                ],
            },
            speed = new Slider("WaveInfoSpeed", "Kit/bar-track", "Kit/bar-fill-blue", TrackRim) { Place = Place.Fill, Active = false },
            ruler = new SceneObject("Days")
            {
                Place = Place.At(0.5f, 0, Marks * MarkWidth + (Marks - 1) * Gap, MarkHeight, 0, 58),
                Children =
                [
                    .. Enumerable
                        .Range(-DaysAround, Marks)
                        .Select(from => new DayMark(from)
                        {
                            Place = new((from + DaysAround) * (MarkWidth + Gap), 0, MarkWidth, MarkHeight),
                        }),
                ],
            },
            time = new Slider("BossTimer", "Kit/bar-track", "Kit/bar-fill-gold", 4)
            {
                Place = Across.Between(ClockWidth + Gap, TimerRight, y: 64, height: 26),
                Active = false,
            },
            clock = new Chip(
                "BossClock",
                "Icons/clock",
                new Reading<int>(
                    "Value",
                    Lettering.Chip with
                    {
                        Colour = Lettering.Sand,
                    },
                    () => (int)MathF.Ceiling(Boss?.TimeLeft ?? 0),
                    left => Durations.Remaining(left)
                ),
                ClockHeight
            )
            {
                Place = new(0, 54, ClockWidth, ClockHeight),
                Active = false,
            },
        ];

    /// <summary>
    /// The boss counts only while he is the single enemy. With none, or with a second one beside
    /// him, this is null and the bar shows an ordinary wave. The count is tested first, so the
    /// index can't fail on an empty list.
    /// </summary>
    public static EnemyEntity? Boss => Battle.enemies.Count == 1 && Battle.enemies[0] is { IsBoss: true } boss ? boss : null;

    /// <summary>
    /// Whatever this text depends on in the battle belongs in the tuple of the "Day" reading too,
    /// or a change of it alone won't write the text again.
    /// </summary>
    static string Write()
    {
        var texts = World.Current.Texts;
        if (Boss is { } boss)
            return $"{texts["boss"]} · {MainBehaviour.FormatNumber(boss.currentLife, true, true)}";
        // Capitals follow the language of the texts, since some languages raise a letter
        // differently, as Turkish does with i.
        var day = $"{texts["day"].ToUpper(texts.Culture)} {Battle.Day}";
        // At the start no wave has come yet.
        if (Battle.allEnemies.IsZero)
            return day;
        var enemies = texts["enemies"].ToUpper(texts.Culture);
        return $"{day} · {enemies} {Battle.enemiesCount}/{Battle.allEnemies}";
    }

    protected override void OnFrame()
    {
        var boss = Boss;
        life.Value = Battle.LifePart;
        life.Fill = boss != null ? "Kit/bar-fill-ruby" : "Kit/bar-fill-gold";
        skull.Active = boss != null;
        clock.Active = time.Active = boss is { IsBossWithTimer: true };
        speed.Active = Hub.fastAdvancing;
        life.Active = !Hub.fastAdvancing && !Battle.Cheering;
        // The fraction left after whole spans of HalfADay: 2.25 spans fill a quarter. The bar thus
        // fills and starts over for as long as the days fly by.
        speed.Value = (float)(World.Current.Real.Now / DaysFlyBy.HalfADay) % 1;
        // Reads what was just set for the timer and the speed bar, so it must come after both.
        ruler.Active = !time.Active && !Battle.Cheering && !speed.Active;
        time.Value = boss?.TimePart ?? 0;
    }
}

/// <summary>One day of the ruler: its number, or a skull when a boss comes.</summary>
sealed class DayMark : Image
{
    readonly int from;
    readonly Text number;
    readonly Image boss;
    /// <summary>
    /// No real day has this value, so the first frame always fills the mark in.
    /// </summary>
    int shown = int.MinValue;

    /// <param name="from">how many days after today it is; negative for past days</param>
    public DayMark(int from)
        : base("Mark", from == 0 ? "Kit/segment-active" : "Kit/chip")
    {
        this.from = from;
        Opacity = Math.Abs(from) == WaveBar.DaysAround ? 0.75f : 1;
        Children =
        [
            number = new Text(
                "Number",
                Lettering.Small with
                {
                    Size = 23,
                    Rim = from == 0 ? 0 : 2.6f,
                    Colour = from == 0 ? Lettering.Brown : Lettering.Small.Colour,
                }
            )
            {
                Place = Place.Inside(4),
            },
            boss = new Image("Boss", "Images/UI/icone_wave_boss") { Place = Place.At(0.5f, 0.5f, 40, 40) },
        ];
    }

    protected override void OnFrame()
    {
        // On day 12 the five marks stand for 10 to 14. The marks stay where they are and only
        // their days move on.
        var day = Battle.Day + from;
        if (day == shown)
            return;
        shown = day;
        boss.Active = Battle.IsBossDay(day);
        number.Active = !Battle.IsBossDay(day);
        // On day 1 the leftmost mark would be day -1, so it loses its picture and number. Day 0 is
        // still shown.
        Picture =
            day < 0 ? ""
            : from == 0 ? "Kit/segment-active"
            : "Kit/chip";
        number.Value = day < 0 ? "" : $"{day}";
    }
}
