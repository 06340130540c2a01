using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Draws everybody in the street, from the back row to the front: shadows, fighters, the life bars of the nearest enemies and hit sparks.
/// </summary>
public sealed class BattleField : SceneObject
{
    /// <summary>Where the front row has its feet, from the top of the street.</summary>
    public const float Ground = 620;
    const int MostBars = 4;
    const int MostStars = 8;
    const float StarLife = 0.18f;
    const float BarWidth = 68;
    const float BarHeight = 14;
    static readonly SKColor Dark = new(0x2B, 0x1B, 0x2E);
    static readonly SKColor Empty = new(0x54, 0x42, 0x5C);
    static readonly SKColor Life = new(0xE0, 0x24, 0x4E);
    static readonly SKColor Light = new(0xFF, 0x7A, 0x8C);

    /// <summary>Everybody in drawing order, the farthest first.</summary>
    readonly List<Fighter> standing = [];

    readonly (Vector2 At, float Size, double Since)[] stars = new (Vector2, float, double)[MostStars];
    readonly Painted?[] starPictures = new Painted?[MostStars];
    int nextStar;
    int drawnHash;
    bool lineUp;

    /// <summary>A beaten boss, who lies in the street while the heroes cheer.</summary>
    EnemyEntity? beaten;

    /// <summary>Seconds for which he is still seen after the cheering.</summary>
    float beatenLeft;

    public BattleField()
        : base("ActionArea") => Place = Place.Fill;

    protected override void OnCreated()
    {
        Hub.Calls.EnemyHit += (enemy, _, critical) => Star(enemy, critical);
        Hub.Calls.EnemyFell += enemy =>
        {
            if (enemy.IsBoss)
            {
                beaten = enemy;
                beatenLeft = 1;
            }
        };
    }

    /// <summary>The point over a fighter's head and over those behind him, in this field.</summary>
    public Vector2 Above(Fighter fighter) =>
        new(At(fighter).X, Ground - 0.85f * fighter.size - (standing.Count > 0 && fighter.size < 200 ? standing[0].home.Y : 0));

    /// <summary>Where he has his feet, in this field.</summary>
    public Vector2 At(Fighter fighter) => new(Width / 2 + fighter.position.X, Ground - fighter.position.Y);

    void Star(EnemyEntity enemy, bool critical)
    {
        if (Hub.Sleeping || !Running || !Hub.effectsState || MainCanvas.instance is not { OnTop: true, isMaximized: false })
            return;
        var size = MathF.Round(Math.Clamp(0.42f * enemy.size, 48, 110) * (critical ? 1.3f : 1) / 8) * 8;
        var spread = new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f) * 0.25f * enemy.size;
        stars[nextStar++ % MostStars] = (
            At(enemy) - new Vector2(0.24f * enemy.size, 0.3f * enemy.size) + spread,
            size,
            World.Current.Game.Now
        );
    }

    protected override void OnFrame()
    {
        var stage = World.Current.Stage;
        var lists = MainCanvas.Wide ? ListArea.Across : 0;
        Battle.Edge = ToLocal(new(stage.Width - lists, 0)).X - Width / 2;
        if (lineUp)
            // A hero's height has just been measured.
            Battle.Line();
        lineUp = false;
        if (beaten != null && !Battle.Cheering && (beatenLeft -= World.Current.Game.Delta) <= 0)
            beaten = null;
        standing.Clear();
        foreach (var fighter in Battle.alies.Values)
            standing.Add(fighter);
        foreach (var enemy in Battle.enemies)
            standing.Add(enemy);
        BattleCanvasSorting.Sort(standing);
        var now = new HashCode();
        foreach (var fighter in standing)
        {
            now.Add(fighter.position);
            now.Add((int)(fighter.since * 12));
            now.Add(fighter.shine);
        }
        now.Add((int)(beatenLeft * 20));
        if (now.ToHashCode() is var picture && picture == drawnHash)
            // Nobody has moved, so nothing needs to be drawn again.
            return;
        drawnHash = picture;
        Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        if (Figures.instance is not { } figures)
            return;
        foreach (var fighter in standing)
            fighter.DrawShadow(painter, figures, At(fighter));
        if (beaten != null)
        {
            var leftBehind = new Vector2(Backdrop.Speed * (beatenLeft - 1), 0);
            beaten.Draw(painter, figures, At(beaten), new("die", Posture.End, leftBehind, Math.Min(1, beatenLeft / 0.4f)));
        }
        foreach (var fighter in standing)
            Draw(painter, figures, fighter);
        DrawBars(painter);
        DrawStars(painter);
    }

    /// <summary>Draws a fighter. A hero who is seen standing for the first time is measured, so that the tall ones can go behind.</summary>
    void Draw(Painter painter, Figures figures, Fighter fighter)
    {
        var posture = Posture.Of(fighter);
        var frame = fighter.Draw(painter, figures, At(fighter), posture);
        if (!frame.Exact || fighter is not BattleEntity { tall: 0 } hero || posture.Pose != "idle")
            return;
        hero.tall = -frame.Y / (hero.size * painter.Scale);
        lineUp = true;
    }

    /// <summary>Life bars under the first hurt enemies of the front row. A boss's life is in the day bar instead.</summary>
    void DrawBars(Painter painter)
    {
        var left = MostBars;
        foreach (var enemy in Battle.enemies)
        {
            if (left == 0)
                break;
            if (enemy.row > 0 || enemy.IsBoss || enemy.act == Act.Die || enemy.LifePart >= 1)
                continue;
            left--;
            var (x, y) = (At(enemy).X - BarWidth / 2, Ground + 6);
            painter.Box(Dark, x, y, BarWidth, BarHeight, BarHeight / 2);
            painter.Box(Empty, x + 3, y + 3, BarWidth - 6, BarHeight - 6, 4);
            if ((BarWidth - 6) * enemy.LifePart is var filled && filled < 4)
                continue;
            painter.Box(Life, x + 3, y + 3, filled, BarHeight - 6, 4);
            painter.Box(Light, x + 6, y + 4, Math.Max(0, filled - 6), 2, 1);
        }
    }

    void DrawStars(Painter painter)
    {
        for (var i = 0; i < MostStars; i++)
        {
            var (at, size, since) = stars[i];
            var age = (float)(World.Current.Game.Now - since) / StarLife;
            if (since == 0 || age > 1)
                continue;
            var now =
                age < 0.3f ? size * 0.75f
                : age < 0.7f ? size
                : size * 0.5f;
            painter.Picture(ref starPictures[i], "Art/fx-hit", at.X - now / 2, at.Y - now / 2, now, now);
        }
    }
}
