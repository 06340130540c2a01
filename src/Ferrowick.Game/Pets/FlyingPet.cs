namespace Ferrowick;

/// <summary>An equipped pet on its cushion. It rocks a little, and hops when it has evolved.</summary>
sealed class FlyingPet : SceneObject
{
    public const float BoxWidth = 220;
    public const float BoxHeight = 260;
    const float HopSeconds = 0.8f;
    const float HopHeight = 70;
    const float RockingDegrees = 2;

    /// <summary>Each pet begins at another point of its rocking, up to so many seconds in, so that they do not move in step.</summary>
    const float LongestHeadStart = 6;

    readonly Figure figure;
    float age;
    float hop = 1;

    public FlyingPet(Pet pet)
        : base("Flying" + pet.petName)
    {
        Pet = pet;
        age = LongestHeadStart * Random.Shared.NextSingle();
        Touchable = false;
        Children =
        [
            figure = new Figure("Pet", "pet " + pet.petName)
            {
                Canvas = MainCanvas.Wide ? 240 : 224,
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
        figure.Turn = RockingDegrees * MathF.Sin(age * 2.2f);
        figure.Shift = new(0, HopHeight * MathF.Abs(MathF.Sin(2 * MathF.PI * hop)) * (1 - hop));
    }
}
