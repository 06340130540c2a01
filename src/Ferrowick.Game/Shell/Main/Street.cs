namespace Ferrowick;

/// <summary>The street above the mine, where the day's battle is fought.</summary>
public sealed class Street : SceneObject
{
    public readonly SceneObject allies, enemies, middleBattlePoint;

    public Street() : base("CityArea") => Children =
    [
        new SceneObject("ActionArea")
        {
            Place = Place.Fill,
            Children =
            [
                enemies = new SceneObject("Enemies") { Place = Place.Fill },
                allies = new SceneObject("Allies") { Place = Place.Fill },
                middleBattlePoint = new SceneObject("Middle") { Place = Place.At(0.5f, 0.9f, 2, 2) },
            ],
        },
    ];
}
