namespace Ferrowick;

/// <summary>
/// A hero or enemy in the street, with his place in its formation. He moves by the clock alone, drawn or not, because the rules wait for
/// his movements. Positions are in units from the middle of the street at the feet of the front row; y points up.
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

    /// <summary>How far back he is drawn. Who is farther is drawn first. The whole street is sorted by it in each frame.</summary>
    public float distance => position.Y - forward;

    /// <summary>He is drawn as if he stood so much nearer.</summary>
    protected float forward { private get; set; }
    public int row { get; private set; }
    public int column { get; private set; }

    /// <summary>Gives him a place in a formation. It only sets <see cref="home"/>: he walks there by himself.</summary>
    public void Stand(in Formation formation, int place)
    {
        size = formation.SizeAt(place);
        home = formation.Place(place);
        (column, row) = formation.Cell(place);
        // Enemies are few in the street at a time, and are seen best in their full colours.
        far = formation.Rows > 2 && !facesLeft ? row : 0;

        // Uneven steps, so that no two neighbours breathe in time.
        phase = 0.37f * column + 0.23f * row;
    }
}
