namespace Ferrowick;

/// <summary>The street above the mine, where the day's battle is fought.</summary>
public sealed class Street : SceneObject
{
    public readonly BattleField field;
    public readonly SceneObject middleBattlePoint;

    public Street() : base("CityArea") => Children =
    [
        field = new BattleField { Children = [middleBattlePoint = new SceneObject("Middle") { Place = Place.At(0.5f, 0.85f, 2, 2) }] },
    ];
}
