using SkiaSharp;

namespace Ferrowick;

/// <summary>A band across the street that says which skill begins. It leaves by itself.</summary>
public sealed class SkillBanner : SceneObject
{
    const float Life = 2;
    const float OpenSeconds = 0.25f;
    const float CloseSeconds = 0.2f;
    const float BandHeight = 92;
    const float EdgeHeight = 6;

    /// <summary>How far the band goes on at both sides, which is enough for the widest window.</summary>
    const float Overhang = 2000;

    // The words slide in from the left, and then drift on slowly.
    const float SlideDistance = 500;
    const float DriftPerSecond = 30;

    const float IconSide = 76;
    const float IconGap = 14;

    /// <summary>What stays free at both ends of the words.</summary>
    const float Margin = 24;

    static readonly SKColor Band = new(0x2A, 0x21, 0x40, 225),
        Edge = new(0xFF, 0xC8, 0x3D);

    static readonly Vector4 Middle = new(0.5f, 0, 0.5f, 0);

    readonly SceneObject words;
    float age;

    public SkillBanner(Skill skill, string icon)
        : base("SkillBanner")
    {
        Touchable = false;
        Place = Across.Of(0, BandHeight, margin: -Overhang);
        Clips = true;
        var name = new Text("Name", Lettering.Reward with { Size = 58, Align = Align.Left })
        {
            Key = $"skill_{skill}",
            Place = new(0, 0, CityThings.BesideOffers - DriftPerSecond * Life - 2 * Margin - IconSide - IconGap, BandHeight),
        };
        // Icon and name are centred together at half of their way.
        var left = -(IconSide + IconGap + name.Ink.X + DriftPerSecond * Life) / 2;
        name.Place = name.Place with { X = left + IconSide + IconGap, Anchors = Middle };
        Children =
        [
            new Plain("Band", Band) { Place = Place.Fill },
            new Plain("Top", Edge) { Place = Across.Of(0, EdgeHeight) },
            new Plain("Bottom", Edge) { Place = new(0, -EdgeHeight, 0, EdgeHeight) { Anchors = new(0, 1, 1, 1) } },
            words = new SceneObject("Words")
            {
                Place = new(Overhang, 0, CityThings.BesideOffers, BandHeight),
                Children =
                [
                    new Image("Icon", icon) { Place = new(left, (BandHeight - IconSide) / 2, IconSide, IconSide) { Anchors = Middle } },
                    name,
                ],
            },
        ];
    }

    protected override void OnCreated() => OnFrame();

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (age >= Life)
        {
            Destroy();
            return;
        }
        var opened = Ease.Out(Math.Min(1, age / OpenSeconds));
        var closed = Ease.In(Math.Clamp((age - Life + CloseSeconds) / CloseSeconds, 0, 1));
        Scale = new(1, opened * (1 - closed));
        words.Shift = new(-SlideDistance * (1 - opened) + DriftPerSecond * age, 0);
    }
}
