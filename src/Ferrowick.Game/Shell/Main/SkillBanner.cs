using SkiaSharp;

namespace Ferrowick;

/// <summary>A band across the foot of the mine that says which skill begins. It leaves by itself.</summary>
public sealed class SkillBanner : SceneObject
{
    const float Life = 2;
    const float OpenSeconds = 0.25f;
    const float CloseSeconds = 0.2f;
    const float BandTop = 206;
    const float BandHeight = 112;
    const float EdgeHeight = 6;

    // The words slide in from the left, and then drift on slowly.
    const float SlideDistance = 500;
    const float DriftPerSecond = 30;

    static readonly SKColor Band = new(0x2A, 0x21, 0x40, 225),
        Edge = new(0xFF, 0xC8, 0x3D);

    readonly SceneObject words;
    float age;

    public SkillBanner(Skill skill, string icon)
        : base("SkillBanner")
    {
        Place = Across.Of(BandTop, BandHeight);
        Clips = true;
        Children =
        [
            new Plain("Band", Band) { Place = Place.Fill },
            new Plain("Top", Edge) { Place = Across.Of(0, EdgeHeight) },
            new Plain("Bottom", Edge) { Place = new(0, -EdgeHeight, 0, EdgeHeight) { Anchors = new(0, 1, 1, 1) } },
            words = new SceneObject("Words")
            {
                Place = Place.Fill,
                Children =
                [
                    new Image("Icon", icon) { Place = Place.At(0.5f, 0.5f, 92, 92, -330) },
                    new Text("Name", Type.Reward with { Size = 66, Align = Align.Left })
                    {
                        Key = $"skill_{skill}",
                        Place = Place.At(0.5f, 0.5f, 620, 100, 50),
                    },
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
