using SkiaSharp;

namespace Ferrowick;

/// <summary>The old town, as it looked a moment ago, is drawn into a whirl and goes dark. Below it the new one is made ready.</summary>
public sealed class RebirthEffect : Canvas
{
    const float Warp = 4,
        Stay = 0.5f,
        Dawn = 0.8f;
    const int Columns = 32,
        Rows = 20;
    static readonly SKColor Night = new(0x1C, 0x15, 0x30);

    readonly SKPoint[] corners = new SKPoint[(Columns + 1) * (Rows + 1)],
        places = new SKPoint[(Columns + 1) * (Rows + 1)];
    readonly ushort[] triangles =
    [
        .. from row in Enumerable.Range(0, Rows)
        from column in Enumerable.Range(0, Columns)
        let at = row * (Columns + 1) + column
        from corner in (int[])[at, at + 1, at + Columns + 1, at + 1, at + Columns + 1, at + Columns + 2]
        select (ushort)corner,
    ];
    readonly SKImage shot = World.Current.Stage.Picture();
    readonly SKSurface small; // half as wide and high: nobody looks closely at a whirl, and it must not stutter
    readonly SKPaint paint;
    readonly Rays rays;
    SKImage? whirled;
    float age,
        gone;
    bool ending;

    public RebirthEffect(int order)
        : base("RebirthEffectArea")
    {
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = order;
        Catches = true;
        Children = [rays = new Rays(new(0x4F, 0xC3, 0xF7)) { Place = Place.Fill, Opacity = 0 }];
        small = SKSurface.Create(new SKImageInfo(shot.Width / 2, shot.Height / 2, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        using var shader = shot.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        paint = new() { Shader = shader };
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new(i % (Columns + 1) * (float)shot.Width / Columns, i / (Columns + 1) * (float)shot.Height / Rows);
    }

    public bool Warped => age >= Warp + Stay;

    /// <summary>Lets the new day in.</summary>
    public void End()
    {
        ending = true;
        Touchable = false;
    }

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (ending)
            gone += World.Current.Real.Delta / Dawn;
        Opacity = 1 - Ease.In(Math.Min(1, gone));
        rays.Opacity = Math.Clamp(age - Warp + 0.5f, 0, 1);
        if (gone >= 1)
            Destroy();
        else if (age < Warp)
            Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        var (width, height) = (painter.Size.X, painter.Size.Y);
        var t = Math.Min(1, age / Warp);
        if (t >= 1)
        {
            painter.Box(Night, 0, 0, width, height);
            return;
        }
        Whirl(t, shot.Width / 2f, shot.Height / 2f);
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, places, corners, null, triangles);
        paint.Color = SKColors.White.WithAlpha((byte)(255 * Math.Min(1, 2.5f * (1 - t))));
        whirled?.Dispose();
        small.Canvas.Clear(Night);
        small.Canvas.DrawVertices(vertices, SKBlendMode.Dst, paint);
        whirled = small.Snapshot();
        painter.Image(whirled, 0, 0, width, height);
    }

    /// <summary>The nearer to the middle, the further it turns; all of it grows a little.</summary>
    void Whirl(float t, float width, float height)
    {
        var middle = new Vector2(width / 2, height / 2);
        var reach = Math.Max(width, height) * 0.62f;
        for (var i = 0; i < places.Length; i++)
        {
            var from = new Vector2(corners[i].X / shot.Width * width, corners[i].Y / shot.Height * height) - middle;
            var near = Math.Max(0, 1 - from.Length() / reach);
            var ripple = 1 + 0.2f * t + 0.05f * t * MathF.Sin(16 * from.Length() / reach - age * 9);
            var to = middle + Vector2.Transform(from * ripple, Matrix3x2.CreateRotation(7 * t * t * near * near));
            places[i] = new(to.X, to.Y);
        }
    }

    protected override void OnDestroyed()
    {
        paint.Dispose();
        whirled?.Dispose();
        small.Dispose();
        shot.Dispose();
    }
}
