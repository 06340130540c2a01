namespace Ferrowick;

/// <summary>
/// How one side stands: in staggered rows, so that each head shows in a gap. The more there are, the smaller they are drawn. Places are
/// counted from where the sides meet outwards, column by column, each from the front to the back.
/// </summary>
public readonly record struct Formation(int Rows, int Columns, float Size, float Depth, float Step, int Side)
{
    /// <summary>How far from where the sides meet the first column stands.</summary>
    const float FreeMiddle = 58;

    // A large troop needs more room, and so it pushes the enemies back from the middle of the street, a little with each hero.
    const int StrongTroop = 24;
    const float PushedByEach = 6;
    const float FurthestPushed = 90;

    /// <summary>What stays free at the edge of the street.</summary>
    const float Margin = 24;

    /// <summary>From so many rows on, a side is a crowd.</summary>
    const int CrowdRows = 4;

    const float LandscapeHalf = 590;
    const float PortraitHalf = 540;

    /// <summary>How far from the edge a boss stands.</summary>
    const float BossEdge = 250;
    const float BossSize = 430;

    // Shares of a fighter's size: how far he reaches beyond his place, and the limits of the step between two columns.
    const float Overhang = 0.35f;
    const float NarrowestStep = 0.42f;
    const float WidestStep = 0.8f;

    /// <summary>
    /// How far the rows of a crowd are apart, as a share of a fighter's size. The heroes look out over the hats in front of them. The
    /// enemies come one by one, so that nobody hides the feet of the last row: it still stands on the paving.
    /// </summary>
    const float BetweenHeroes = 0.54f;
    const float BetweenEnemies = 0.38f;

    /// <summary>The player himself is drawn no smaller, however many heroes he has.</summary>
    const float SmallestLeader = 126;

    /// <summary>How far the player stands before a crowd of heroes, as a share of their size.</summary>
    const float LeadShare = 0.45f;

    /// <summary>Half the width of the street.</summary>
    public static float Half => World.Current.Stage.Wide ? LandscapeHalf : PortraitHalf;

    /// <param name="side">-1 for the heroes on the left, 1 for the enemies on the right.</param>
    /// <param name="heroes">how many there are on the left</param>
    public static Formation For(int number, int side, int heroes)
    {
        // A crowd fills its side of the street, so it is smaller where that is narrower.
        var narrow = Half / LandscapeHalf;
        var between = side < 0 ? BetweenHeroes : BetweenEnemies;
        var (rows, size, depth) = number switch
        {
            <= 3 => (1, 184f, 0f),
            <= 8 => (2, 168f, 72f),
            <= 15 => (3, 138f, 58f),
            <= 24 => (4, 118f, 50f),
            <= 40 => (4, 104 * narrow, 104 * narrow * between),
            <= 48 => (4, 92 * narrow, 92 * narrow * between),
            _ => (5, 92 * narrow, 92 * narrow * between),
        };
        var columns = (number + rows - 1) / rows;
        var lead = side < 0 && rows > 2 ? LeadShare * size : 0;
        var front = Math.Clamp((heroes - StrongTroop) * PushedByEach, 0, FurthestPushed);
        var room = (Half - side * front - Margin - FreeMiddle - lead - Overhang * size) / Math.Max(1, columns - 0.5f);
        return new(rows, columns, size, depth, Math.Clamp(room, NarrowestStep * size, WidestStep * size), side)
        {
            Lead = lead,
            Front = front,
        };
    }

    /// <summary>How far the player stands before all others.</summary>
    public float Lead { get; private init; }

    /// <summary>Where the sides meet, from the middle of the street to the right.</summary>
    public float Front { get; private init; }

    public static Formation Boss => new(Rows: 1, Columns: 1, BossSize, Depth: 0, Step: 0, Side: 0);

    public (int Column, int Row) Cell(int place) => Side > 0 && Rows >= CrowdRows ? LooseCell(place) : (place / Rows, place % Rows);

    /// <summary>
    /// A crowd of enemies comes one by one, and seldom are all there at once. So every other column and row is taken first, that nobody
    /// hides his neighbour, and the gaps between them afterwards.
    /// </summary>
    (int Column, int Row) LooseCell(int place)
    {
        var looseRows = (Rows + 1) / 2;
        var loose = (Columns + 1) / 2 * looseRows;
        if (place < loose)
            return (place / looseRows * 2, place % looseRows * 2);

        // Of each two columns, the first has gaps between its rows, and the second is still empty.
        var gaps = Rows - looseRows;
        var (pair, next) = Math.DivRem(place - loose, gaps + Rows);
        return next < gaps ? (2 * pair, 2 * next + 1) : (2 * pair + 1, next - gaps);
    }

    public Vector2 Place(int place)
    {
        if (Side == 0)
            return new(Half - BossEdge, 2);
        var (column, row) = Cell(place);
        var lead = place == 0 ? 0 : Lead;
        return new(Front + Side * (FreeMiddle + lead + Step * (column + row % 2 * 0.5f)), Depth * row);
    }

    public float SizeAt(int place) => place == 0 && Side < 0 ? Math.Max(Size, SmallestLeader) : Size;
}
