using SkiaSharp;

namespace Ferrowick;

/// <summary>Twists a picture of the screen into a whirl and darkens it. The rebirth resets the town behind it.</summary>
public sealed class RebirthEffect : Canvas
{
    const float WarpSeconds = 4;
    const float DarkSeconds = 0.5f;
    const float FadeSeconds = 0.8f;

    /// <summary>The rays begin to appear this long before the whirl ends.</summary>
    const float RaysLead = 0.5f;

    /// <summary>The last part of the whirl, in which the picture fades into the night.</summary>
    const float DarkeningPart = 0.4f;

    // The picture lies on a mesh of this many cells.
    const int Columns = 32;
    const int Rows = 20;
    const int CornerCount = (Columns + 1) * (Rows + 1);

    static readonly SKColor Night = new(0x1C, 0x15, 0x30);

    readonly SKPoint[] corners = new SKPoint[CornerCount];
    readonly SKPoint[] movedCorners = new SKPoint[CornerCount];
    readonly ushort[] triangles =
    [
        .. from row in Enumerable.Range(0, Rows)
        from column in Enumerable.Range(0, Columns)
        let at = row * (Columns + 1) + column
        from corner in (int[])[at, at + 1, at + Columns + 1, at + 1, at + Columns + 1, at + Columns + 2]
        select (ushort)corner,
    ];
    readonly SKImage shot = World.Current.Stage.Picture();

    /// <summary>The whirl is drawn at half the window's width and height, or it would stutter.</summary>
    readonly SKSurface halfSize;

    readonly SKPaint paint;
    readonly Rays rays;
    SKImage? whirled;
    float age;
    float faded;
    bool ending;

    public RebirthEffect(int order)
        : base("RebirthEffectArea")
    {
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = order;
        Catches = true;
        Children = [rays = new Rays(new(0x4F, 0xC3, 0xF7)) { Place = Place.Fill, Opacity = 0 }];
        halfSize = SKSurface.Create(new SKImageInfo(shot.Width / 2, shot.Height / 2, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        using var shader = shot.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        paint = new() { Shader = shader };
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new(i % (Columns + 1) * (float)shot.Width / Columns, i / (Columns + 1) * (float)shot.Height / Rows);
    }

    /// <summary>The whirl is over, and nothing of the town can be seen.</summary>
    public bool Warped => age >= WarpSeconds + DarkSeconds;

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        ending |= !Hub.rebirthing;
        // It lets presses through while it fades.
        Touchable = !ending;
        if (ending)
            faded += World.Current.Real.Delta / FadeSeconds;
        Opacity = 1 - Ease.In(Math.Min(1, faded));
        rays.Opacity = Math.Clamp(age - WarpSeconds + RaysLead, 0, 1);
        if (faded >= 1)
            Destroy();
        else if (age < WarpSeconds)
            Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        var (width, height) = (painter.Size.X, painter.Size.Y);
        var t = Math.Min(1, age / WarpSeconds);
        if (t >= 1)
        {
            painter.Box(Night, 0, 0, width, height);
            return;
        }
        Whirl(t, shot.Width / 2f, shot.Height / 2f);
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, movedCorners, corners, null, triangles);
        paint.Color = SKColors.White.WithAlpha((byte)(255 * Math.Min(1, (1 - t) / DarkeningPart)));
        whirled?.Dispose();
        halfSize.Canvas.Clear(Night);
        halfSize.Canvas.DrawVertices(vertices, SKBlendMode.Dst, paint);
        whirled = halfSize.Snapshot();
        painter.Image(whirled, 0, 0, width, height);
    }

    /// <summary>
    /// Moves the corners of the mesh: the nearer to the middle, the further they turn, while the whole grows and ripples.
    /// </summary>
    void Whirl(float t, float width, float height)
    {
        const float radius = 0.62f;
        const float growth = 0.2f;
        const float rippleHeight = 0.05f;
        const float ripplesPerRadius = 16;
        const float rippleSpeed = 9;
        const float greatestTurn = 7;
        var middle = new Vector2(width / 2, height / 2);
        var reach = Math.Max(width, height) * radius;
        for (var i = 0; i < movedCorners.Length; i++)
        {
            var from = new Vector2(corners[i].X / shot.Width * width, corners[i].Y / shot.Height * height) - middle;
            var near = Math.Max(0, 1 - from.Length() / reach);
            var ripple = 1 + growth * t + rippleHeight * t * MathF.Sin(ripplesPerRadius * from.Length() / reach - age * rippleSpeed);
            var to = middle + Vector2.Transform(from * ripple, Matrix3x2.CreateRotation(greatestTurn * t * t * near * near));
            movedCorners[i] = new(to.X, to.Y);
        }
    }

    protected override void OnDestroyed()
    {
        paint.Dispose();
        whirled?.Dispose();
        halfSize.Dispose();
        shot.Dispose();
    }
}
