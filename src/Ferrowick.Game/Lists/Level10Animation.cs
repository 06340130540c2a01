namespace Ferrowick;

/// <summary>A row has reached another ten levels: its edge shines, and a golden word jumps up at the foot of its picture.</summary>
public sealed class Level10Animation : SceneObject
{
    const float Life = 2.5f;
    const float GrowSeconds = 0.3f;
    const float FadeSeconds = 0.4f;
    const float PulsesASecond = 2;
    const float WordLeft = 6;
    const float WordHeight = 44;

    /// <summary>How far the word hangs below the picture, so that whoever is in there keeps his face.</summary>
    const float WordSinks = 10;

    /// <summary>How far the word may reach beyond the picture.</summary>
    const float WordOverhang = 10;

    readonly Image edge;
    readonly Text word;
    float age;

    public Level10Animation(string words, Place picture)
        : base(nameof(Level10Animation))
    {
        Touchable = false;
        Children =
        [
            edge = new Image("Edge", "Kit/select") { Place = Place.Fill },
            word = new Text("Word", Lettering.Title with { Colour = Lettering.Gold, Size = 34 })
            {
                Value = words,
                Place = new(
                    WordLeft,
                    picture.Y + picture.Height + WordSinks - WordHeight,
                    picture.X + picture.Width + WordOverhang - WordLeft,
                    WordHeight
                ),
            },
        ];
    }

    protected override void OnCreated()
    {
        word.Scale = Vector2.Zero;
        After(Life, Destroy);
    }

    protected override void OnDisabled() => Destroy();

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        word.Scale = new(Ease.Back(Math.Min(1, age / GrowSeconds)));
        edge.Opacity = 0.7f + 0.3f * MathF.Cos(age * PulsesASecond * MathF.Tau);
        Opacity = Math.Clamp((Life - age) / FadeSeconds, 0, 1);
    }
}
