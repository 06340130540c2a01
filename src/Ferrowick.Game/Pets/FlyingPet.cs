namespace Ferrowick;

/// <summary>An equipped pet in the yard. It hovers, and hops when it has evolved.</summary>
sealed class FlyingPet : SceneObject
{
    public const float BoxWidth = 240;
    public const float BoxHeight = 300;
    const float HopSeconds = 0.8f;

    /// <summary>Each pet begins at another point of its hovering, up to so many seconds in, so that they do not move in step.</summary>
    const float LongestHeadStart = 6;

    readonly Figure figure;
    float age;
    float hop = 1;

    public FlyingPet(Pet pet)
        : base("Flying" + pet.petName)
    {
        Pet = pet;
        age = LongestHeadStart * Random.Shared.NextSingle();
        Children =
        [
            new Image("Shadow", "Art/shadow") { Place = new(25, 280, 190, 26), Opacity = 0.6f },
            figure = new Figure("Pet", "pet " + pet.petName)
            {
                Canvas = MainCanvas.Wide ? 250 : 220,
                Patient = true,
                Place = Place.Fill,
            },
        ];
    }

    public Pet Pet { get; }

    public void Cheer() => hop = 0;

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        hop = Math.Min(1, hop + World.Current.Game.Delta / HopSeconds);
        figure.Shift = new(0, 22 + 10 * MathF.Sin(age * 2.2f) + 70 * MathF.Abs(MathF.Sin(2 * MathF.PI * hop)) * (1 - hop));
    }
}
