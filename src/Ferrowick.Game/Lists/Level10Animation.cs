namespace Ferrowick;

/// <summary>A row has reached another ten levels: its edge shines, and a golden word jumps out of its picture.</summary>
public sealed class Level10Animation : SceneObject
{
    const float Life = 2.5f,
        In = 0.3f,
        Out = 0.4f,
        PulsesASecond = 2;

    readonly Image edge;
    readonly Text word;
    float age;

    /// <param name="pictureRight">where the row's picture ends</param>
    public Level10Animation(string words, float pictureRight)
        : base(nameof(Level10Animation))
    {
        Place = Place.Fill;
        Touchable = false;
        Children =
        [
            edge = new Image("Edge", "Kit/select") { Place = Place.Fill },
            word = new Text("Word", Type.Title with { Colour = Type.Gold, Size = 44 })
            {
                Value = words,
                Place = new(6, 30, pictureRight + 4, 64),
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
        word.Scale = new(Ease.Back(Math.Min(1, age / In)));
        edge.Opacity = 0.7f + 0.3f * MathF.Cos(age * PulsesASecond * MathF.Tau);
        Opacity = Math.Clamp((Life - age) / Out, 0, 1);
    }
}
