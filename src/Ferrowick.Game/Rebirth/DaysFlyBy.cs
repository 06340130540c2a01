using SkiaSharp;

namespace Ferrowick;

/// <summary>The overlay of the fast advance: sun and moon circle over the street while the days count up.</summary>
public sealed class DaysFlyBy : SceneObject
{
    /// <summary>The seconds from sunrise to sunset.</summary>
    public const float HalfADay = 0.55f;

    const float CountingSeconds = 2.6f;
    const float SecondsOnLastDay = 0.6f;
    const float OrbitWidth = 430;
    const float OrbitHeight = 0.8f * OrbitWidth;
    const float OrbitBelowStreet = 60;

    /// <summary>The night reaches this far beyond the street's top and sides, because the sky fills a larger window.</summary>
    const float Overhang = 400;

    const byte DarkestNight = 190;
    static readonly SKColor Night = new(0x1C, 0x1B, 0x4A);

    readonly Image sun;
    readonly Image moon;
    readonly Text number;
    readonly int firstDay = Battle.Day;
    int lastDay = Battle.Day;
    float age;

    /// <summary>Null while the days are still being simulated.</summary>
    float? secondsCounted;

    public DaysFlyBy()
        : base("AdvanceRebirthSimulation")
    {
        Place = Place.Fill;
        Catches = true;
        Children =
        [
            sun = new Image("Sun", "Icons/sun") { Place = Place.At(0.5f, 1, 150, 150) },
            moon = new Image("Moon", "Icons/moon") { Place = Place.At(0.5f, 1, 130, 130) },
            new Image("Board", "Kit/ribbon-gold")
            {
                Place = Place.At(0.5f, 0.5f, 640, 106, 0, 40),
                Children = [number = new Text("Day", Lettering.Title with { Size = 60, Rim = 6 }) { Place = new(60, 4, 520, 80) }],
            },
        ];
    }

    /// <summary>Counts up to the day that the simulation has reached, and answers with the wait until the player has seen it.</summary>
    public Wait CountUpTo(int day)
    {
        lastDay = day;
        secondsCounted = 0;
        return Wait.Until(() => Over);
    }

    bool Over => secondsCounted >= CountingSeconds + SecondsOnLastDay;

    /// <summary>0 at sunrise, and half a turn at sunset.</summary>
    float SunAngle => MathF.PI * age / HalfADay;

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        secondsCounted += World.Current.Real.Delta;
        if (Over || !Hub.fastAdvancing)
        {
            Destroy();
            return;
        }
        var part = Ease.Out(Math.Min(1, (secondsCounted ?? 0) / CountingSeconds));
        var day = firstDay + (int)MathF.Round((lastDay - firstDay) * part);
        number.Value = $"{World.Current.Texts["day"].ToUpper(World.Current.Texts.Culture)} {day}";
        PutOnOrbit(sun, SunAngle);
        PutOnOrbit(moon, SunAngle + MathF.PI);
        Redraw();
    }

    /// <summary>It fades as it sinks below the street, so that it does not travel through the mine.</summary>
    static void PutOnOrbit(Image body, float angle)
    {
        var aboveStreet = OrbitHeight * MathF.Sin(angle) - OrbitBelowStreet;
        body.Shift = new(-OrbitWidth * MathF.Cos(angle), aboveStreet);
        body.Opacity = Math.Clamp(1 + aboveStreet / OrbitBelowStreet, 0, 1);
    }

    /// <summary>Darkens the street as the sun sinks.</summary>
    protected override void OnDraw(Painter painter)
    {
        var darkness = (1 - MathF.Sin(SunAngle)) / 2;
        var shade = Night.WithAlpha((byte)(DarkestNight * darkness));
        painter.Box(shade, -Overhang, -Overhang, painter.Size.X + 2 * Overhang, painter.Size.Y + Overhang);
    }
}
