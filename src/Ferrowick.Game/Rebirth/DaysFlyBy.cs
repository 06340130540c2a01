using SkiaSharp;

namespace Ferrowick;

/// <summary>Sun and moon chase each other over the street, and the days count up.</summary>
public sealed class DaysFlyBy : SceneObject
{
    public const float HalfADay = 0.55f;
    const float Counting = 2.6f,
        Stays = 0.6f,
        Path = 430;
    static readonly SKColor Night = new(0x1C, 0x1B, 0x4A);

    readonly Image sun,
        moon;
    readonly Text number;
    readonly int first = Battle.Day;
    int last = Battle.Day;
    float age,
        counted = -1;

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
                Children = [number = new Text("Day", Type.Title with { Size = 60, Rim = 6 }) { Place = new(60, 4, 520, 80) }],
            },
        ];
    }

    /// <summary>All days are fought: now they may be shown.</summary>
    public void Until(int day)
    {
        last = day;
        counted = 0;
    }

    public bool Over => counted >= Counting + Stays;

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (counted >= 0)
            counted += World.Current.Real.Delta;
        var day = first + (int)MathF.Round((last - first) * Ease.Out(Math.Clamp(counted / Counting, 0, 1)));
        number.Value = $"{World.Current.Texts["day"].ToUpper(World.Current.Texts.Culture)} {day}";
        sun.Shift = On(0);
        moon.Shift = On(0.5f);
        Redraw();
    }

    Vector2 On(float late)
    {
        var angle = MathF.Tau * (age / HalfADay / 2 + late);
        return new(-Path * MathF.Cos(angle), 0.8f * Path * MathF.Sin(angle) - 60);
    }

    /// <summary>The lower the sun, the darker.</summary>
    protected override void OnDraw(Painter painter)
    {
        var dark = 0.5f - 0.5f * MathF.Sin(MathF.Tau * age / HalfADay / 2);
        painter.Box(Night.WithAlpha((byte)(190 * dark)), -400, -400, painter.Size.X + 800, painter.Size.Y + 400);
    }
}
