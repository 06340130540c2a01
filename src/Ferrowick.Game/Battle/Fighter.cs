namespace Ferrowick;

/// <summary>What somebody on a battle field is doing.</summary>
public enum Act
{
    CharacterStart,
    Idle,
    Go,
    Attack,
    Out,
    Damage,
    Die,
}

/// <summary>
/// Somebody on a battle field: where he stands, how large, and what he is doing. All of it runs by the clock alone, since the rules wait for some of it.
/// Places are units from the middle of the street, at the feet of the front row; y points up.
/// </summary>
public abstract class Fighter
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

    /// <summary>Who of the cast that is.</summary>
    public virtual string who { get; private set; } = "";
    public virtual int stars => 0;

    public Vector2 home { get; private set; } // his place in the formation
    public Vector2 position { get; protected set; }
    public float size { get; private set; } // of the canvas he is drawn on
    public int row { get; private set; }
    public int column { get; private set; }
    public int far { get; private set; } // rows before him in a crowd; few stand close together

    public Act act { get; private set; }
    public float since { get; private set; } // seconds in this act

    public void Play(Act act) => (this.act, since) = (act, 0);

    /// <summary>Told when the formation changes. He walks there by himself.</summary>
    public void Stand(in Formation formation, int place)
    {
        (size, home) = (formation.Size, formation.Place(place));
        (column, row) = formation.Cell(place);
        far = formation.Rows > 2 ? row : 0;
    }

    public virtual void Move(float seconds) => since += seconds;
}
