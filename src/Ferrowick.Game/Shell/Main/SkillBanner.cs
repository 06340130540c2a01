using SkiaSharp;

namespace Ferrowick;

/// <summary>A band across the foot of the mine that says which skill begins. It leaves by itself.</summary>
public sealed class SkillBanner : SceneObject
{
    const float Life = 2,
        In = 0.25f,
        Out = 0.2f,
        Tall = 112;
    static readonly SKColor Band = new(0x2A, 0x21, 0x40, 225),
        Edge = new(0xFF, 0xC8, 0x3D);

    readonly SceneObject words;
    float age;

    public SkillBanner(Skill skill, string icon)
        : base("SkillBanner")
    {
        Place = new(0, 206, 0, Tall) { Anchors = new(0, 0, 1, 0) };
        Clips = true;
        Children =
        [
            new Plain("Band", Band) { Place = Place.Fill },
            new Plain("Top", Edge) { Place = new(0, 0, 0, 6) { Anchors = new(0, 0, 1, 0) } },
            new Plain("Bottom", Edge) { Place = new(0, -6, 0, 6) { Anchors = new(0, 1, 1, 1) } },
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
        var (come, go) = (Ease.Out(Math.Min(1, age / In)), Ease.In(Math.Clamp((age - Life + Out) / Out, 0, 1)));
        Scale = new(1, come * (1 - go));
        words.Shift = new(-500 * (1 - come) + 30 * age, 0);
    }
}
