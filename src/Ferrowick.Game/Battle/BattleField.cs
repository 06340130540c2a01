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
    const float BarWidth = 68;
    const float BarHeight = 14;
    const float BarBelowGround = 6;
    const float BarRim = 3;
    const float BarCorner = 4;
    const float GleamInset = 3;

    // The star of a hit. Its size comes in steps, so that few pictures of it need to be painted.
    const int MostStars = 8;
    const float StarLife = 0.18f;
    const float SmallestStar = 48;
    const float LargestStar = 110;
    const float StarSizeStep = 8;
    const float CriticalStarScale = 1.3f;

    // Shares of a fighter's size.
    const float HeadHeight = 0.85f;
    const float StarShare = 0.42f;
    const float StarSpread = 0.25f;

    // The ring around the player's feet: its width for his size, and its height for its width.
    const float OwnPlaceWidth = 0.85f;
    const float OwnPlaceFlatness = 0.35f;

    static readonly Vector2 StarFromFeet = new(-0.24f, -0.3f);

    /// <summary>Somebody smaller than this may stand in a crowd, with rows behind him.</summary>
    const float CrowdSize = 200;

    const float NumberWidth = 230;

    // A beaten boss stays for a while after the cheering, and fades at the end of it.
    const float BeatenSeconds = 1;
    const float BeatenFadeSeconds = 0.4f;
    const int BeatenStepsPerSecond = 20;

    // When the heroes' cheering is painted ahead, in real seconds. The first ones are left to the loading screen.
    const double FirstCheerAt = 3;
    const double BetweenCheers = 0.5;

    static readonly SKColor Dark = new(0x2B, 0x1B, 0x2E);
    static readonly SKColor Empty = new(0x54, 0x42, 0x5C);
    static readonly SKColor Life = new(0xE0, 0x24, 0x4E);
    static readonly SKColor Light = new(0xFF, 0x7A, 0x8C);

    /// <summary>Everybody in drawing order, the farthest first.</summary>
    readonly List<Fighter> standing = [];

    readonly (Vector2 At, float Size, double Since)[] stars = new (Vector2, float, double)[MostStars];
    readonly Painted?[] starPictures = new Painted?[MostStars];
    Painted? ownPlace;
    int nextStar;
    int drawnHash;
    int cheersPrepared;
    double nextCheerAt = FirstCheerAt;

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
                beatenLeft = BeatenSeconds;
            }
        };
    }

    /// <summary>The point over a fighter's head and over all others whom a number or two would cover there, in this field.</summary>
    public Vector2 Above(Fighter fighter)
    {
        var farthest = 0f;
        if (fighter.size < CrowdSize)
            foreach (var other in standing)
                if (other.position.X - fighter.position.X is > -NumberWidth / 2 and < 1.5f * NumberWidth)
                    farthest = Math.Max(farthest, other.position.Y);
        return new(At(fighter).X, Ground - HeadHeight * fighter.size - farthest);
    }

    /// <summary>Where he has his feet, in this field.</summary>
    public Vector2 At(Fighter fighter) => new(Width / 2 + fighter.position.X, Ground - fighter.position.Y);

    void Star(EnemyEntity enemy, bool critical)
    {
        if (Hub.Sleeping || !Running || !Hub.effectsState || MainCanvas.instance is not { OnTop: true, isMaximized: false })
            return;
        var exactSize = Math.Clamp(StarShare * enemy.size, SmallestStar, LargestStar) * (critical ? CriticalStarScale : 1);
        var size = MathF.Round(exactSize / StarSizeStep) * StarSizeStep;
        var spread = new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f) * StarSpread;
        stars[nextStar++ % MostStars] = (At(enemy) + (StarFromFeet + spread) * enemy.size, size, World.Current.Game.Now);
    }

    protected override void OnFrame()
    {
        var stage = World.Current.Stage;
        var lists = MainCanvas.Wide ? ListArea.Across : 0;
        Battle.Edge = ToLocal(new(stage.Width - lists, 0)).X - Width / 2;

        MeasureNewcomers();
        if (beaten != null && !Battle.Cheering)
        {
            beatenLeft -= World.Current.Game.Delta;
            if (beatenLeft <= 0)
                beaten = null;
        }
        standing.Clear();
        foreach (var fighter in Battle.alies.Values)
            standing.Add(fighter);
        foreach (var enemy in Battle.enemies)
            standing.Add(enemy);
        BattleCanvasSorting.Sort(standing);
        RedrawIfAnybodyMoved();
    }

    /// <summary>Once a hero is painted he is measured, so that the tall ones can go behind.</summary>
    static void MeasureNewcomers()
    {
        var haveCome = false;
        foreach (var hero in Battle.alies.Values)
        {
            if (hero.tall > 0)
                continue;
            hero.tall = Figures.instance?.HeightOf(hero.who) ?? 0;
            haveCome |= hero.tall > 0;
        }
        if (haveCome)
            Battle.Line();
    }

    void RedrawIfAnybodyMoved()
    {
        var now = new HashCode();
        foreach (var fighter in standing)
        {
            now.Add(fighter.position);
            now.Add((int)(fighter.since * FighterFigure.PicturesPerSecond));
            now.Add(fighter.shine);
        }
        now.Add((int)(beatenLeft * BeatenStepsPerSecond));
        var picture = now.ToHashCode();
        if (picture == drawnHash)
            return;
        drawnHash = picture;
        Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        if (Figures.instance is not { } figures)
            return;
        DrawOwnPlace(painter);
        foreach (var fighter in standing)
            fighter.DrawShadow(painter, figures, At(fighter));
        if (beaten != null)
        {
            var leftBehind = new Vector2(Backdrop.Speed * (beatenLeft - BeatenSeconds), 0);
            beaten.Draw(painter, figures, At(beaten), new("die", Posture.End, leftBehind, Math.Min(1, beatenLeft / BeatenFadeSeconds)));
        }
        foreach (var fighter in standing)
            fighter.Draw(painter, figures, At(fighter), Posture.Of(fighter));
        DrawBars(painter);
        DrawStars(painter);
        PrepareNextCheer(painter, figures);
    }

    /// <summary>A ring of light on the ground, by which the player finds himself among his heroes.</summary>
    void DrawOwnPlace(Painter painter)
    {
        if (!Battle.alies.TryGetValue("player", out var player))
            return;
        var width = OwnPlaceWidth * player.size;
        var height = OwnPlaceFlatness * width;
        var feet = At(player);
        painter.Picture(ref ownPlace, "Art/own-place", feet.X - width / 2, feet.Y - height / 2, width, height);
    }

    /// <summary>
    /// Has the heroes' cheering painted, one by one. Left to their first victory, all would be painted at once, and be late for it.
    /// </summary>
    void PrepareNextCheer(Painter painter, Figures figures)
    {
        var now = World.Current.Real.Now;
        if (now < nextCheerAt || cheersPrepared >= Battle.alies.Count)
            return;
        nextCheerAt = now + BetweenCheers;
        Battle.alies.Values.ElementAt(cheersPrepared++).Prepare(painter, figures, "cheer");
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
            DrawBar(painter, At(enemy).X, enemy.LifePart);
        }
    }

    static void DrawBar(Painter painter, float middle, float part)
    {
        const float innerWidth = BarWidth - 2 * BarRim;
        const float innerHeight = BarHeight - 2 * BarRim;
        const float top = Ground + BarBelowGround;
        const float innerTop = top + BarRim;
        const float gleamTop = innerTop + 1;
        var left = middle - innerWidth / 2;
        painter.Box(Dark, middle - BarWidth / 2, top, BarWidth, BarHeight, BarHeight / 2);
        painter.Box(Empty, left, innerTop, innerWidth, innerHeight, BarCorner);
        var filled = innerWidth * part;
        if (filled < BarCorner)
            return;
        painter.Box(Life, left, innerTop, filled, innerHeight, BarCorner);
        painter.Box(Light, left + GleamInset, gleamTop, Math.Max(0, filled - 2 * GleamInset), 2, 1);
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
