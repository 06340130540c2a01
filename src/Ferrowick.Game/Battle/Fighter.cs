namespace Ferrowick;

/// <summary>
/// Somebody who fights in the street, and his place in its formation. All of it runs by the clock alone, since the rules wait for some of it.
/// Places are units from the middle of the street, at the feet of the front row; y points up.
/// </summary>
public abstract class Fighter : FighterFigure
{
    /// <summary>The name of his picture.</summary>
    public string picture
    {
        get;
        protected set
        {
            field = value;
            who = Cast.Pictures.Find(value)?.What ?? value;
        }
    } = "";

    /// <summary>His place in the formation.</summary>
    public Vector2 home { get; private set; }
    public Vector2 position { get; protected set; }
    public int row { get; private set; }
    public int column { get; private set; }

    /// <summary>Told when the formation changes. He walks there by himself.</summary>
    public void Stand(in Formation formation, int place)
    {
        size = formation.Size;
        home = formation.Place(place);
        (column, row) = formation.Cell(place);
        far = formation.Rows > 2 ? row : 0;
        phase = 0.37f * column + 0.23f * row;
    }
}
