using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// A die as the player sees it from above. The object covers the whole table and draws the die and its shadow where they are.
/// </summary>
public sealed class Die(Dice kind) : SceneObject("Die")
{
    /// <summary>Half an edge of the die, on the canvas.</summary>
    const float Unit = 86;

    /// <summary>The die looks larger by this share for each unit that it rises.</summary>
    const float GrowthPerHeight = 0.07f;

    /// <summary>From the middle of the die to a corner, on the canvas.</summary>
    const float Reach = 1.74f * Unit;

    /// <summary>How many units away the eye is. The nearer it is, the larger the nearer corners look.</summary>
    const float EyeDistance = 15;
    const float ViewDegrees = 52;

    /// <summary>From this height on, the shadow grows no larger and no paler.</summary>
    const float ShadowHeight = 6;

    /// <summary>The width of a side's drawing, in its own units.</summary>
    const int SideWidth = 160;

    // The lines around the die and between its sides. Each side covers the inner half of the outline.
    const float OutlineWidth = 12;
    const float EdgeWidth = 5;

    /// <summary>How dark a side is that gets no light, from 0 to 1.</summary>
    const float DeepestShade = 0.36f;
    static readonly (float Sin, float Cos) look = MathF.SinCos(ViewDegrees * MathF.PI / 180);
    static readonly Vector3 eye = new(0, look.Sin, look.Cos);
    static readonly Vector3 light = Vector3.Normalize(new(-0.45f, 1, 0.35f));

    readonly SKPicture[] sides = [.. DiePose.Sides.Select((_, side) => Drawn(kind, side))];
    readonly SKPaint ink = new()
    {
        IsAntialias = true,
        StrokeJoin = SKStrokeJoin.Round,
        Color = Lettering.Ink,
    };

    public DiePose Pose
    {
        get;
        set => SetAndRedraw(ref field, value);
    }

    /// <summary>A factor of its size, above 1 while it presents its result.</summary>
    public float Grown
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = 1;

    /// <summary>How much of its shadow is seen. It has none in the light of its result.</summary>
    public float Shade
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = 1;

    /// <summary>Where a point over the table is on the canvas, from the table's middle; y points down.</summary>
    public static Vector2 OnCanvas(Vector3 at) => Unit * new Vector2(at.X, at.Z * look.Sin - at.Y * look.Cos);

    /// <summary>The reverse: the point at that height over the table which is seen at that place of the canvas.</summary>
    public static Vector3 OverTable(Vector2 canvas, float height) =>
        new(canvas.X / Unit, height, (canvas.Y / Unit + height * look.Cos) / look.Sin);

    /// <summary>The lines and shapes of a side, which stay sharp however it is turned.</summary>
    static SKPicture Drawn(Dice kind, int side)
    {
        var colour = kind.ToString().Split('_')[0].ToLowerInvariant();
        using var recorder = new SKPictureRecorder();
        World
            .Current.Pictures.Drawing($"die {colour} {side}")
            .Paint(recorder.BeginRecording(SKRect.Create(SideWidth, SideWidth)), SideWidth, SideWidth, 1);
        return recorder.EndRecording();
    }

    /// <summary>Turned so that this side looks at the player, with a glimpse of two others.</summary>
    public static Quaternion Facing(int side)
    {
        var normal = DiePose.Sides[side];
        var up = Upright(side);
        var right = Vector3.Cross(up, normal);
        var own = new Matrix4x4(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, normal.X, normal.Y, normal.Z, 0, 0, 0, 0, 1);
        var seen = new Matrix4x4(1, 0, 0, 0, 0, look.Cos, -look.Sin, 0, eye.X, eye.Y, eye.Z, 0, 0, 0, 0, 1);
        return Quaternion.CreateFromRotationMatrix(Matrix4x4.Transpose(own) * Matrix4x4.CreateFromYawPitchRoll(-0.42f, 0.34f, 0) * seen);
    }

    /// <summary>The direction in which the top of a side's picture points.</summary>
    static Vector3 Upright(int side) =>
        side switch
        {
            0 => -Vector3.UnitZ,
            1 => Vector3.UnitZ,
            _ => Vector3.UnitY,
        };

    protected override void OnDraw(Painter painter)
    {
        var canvas = painter.FreeCanvas();
        canvas.Save();
        canvas.Translate(painter.Size.X / 2, painter.Size.Y / 2);
        Shadow(canvas);

        // A high bounce at the far end would leave the window.
        var grown = Grown * (1 + GrowthPerHeight * Math.Max(0, Pose.At.Y - 1));
        var at = OnCanvas(Pose.At);
        canvas.Translate(at.X, Math.Max(at.Y, Reach * grown - painter.Size.Y / 2));
        canvas.Scale(grown);

        foreach (var outline in (ReadOnlySpan<bool>)[true, false])
            for (var side = 0; side < DiePose.Sides.Count; side++)
                if (Corners(side) is { } corners)
                    Side(canvas, side, corners, outline);
        canvas.Restore();
    }

    void Shadow(SKCanvas canvas)
    {
        var lifted = Math.Clamp((Pose.At.Y - 1) / ShadowHeight, 0, 1);
        var at = OnCanvas(Pose.At with { Y = 0 }) + new Vector2(8, 14);
        var grown = Unit * (1.45f + lifted * 0.7f);
        ink.Style = SKPaintStyle.Fill;
        ink.Color = Lettering.Ink.WithAlpha((byte)(Shade * (120 - 50 * lifted)));
        canvas.DrawOval(at.X, at.Y, grown, grown * look.Sin, ink);
        ink.Color = Lettering.Ink;
    }

    /// <summary>The corners of a side's picture, clockwise from the upper left, or null if the side faces away.</summary>
    SKPoint[]? Corners(int side)
    {
        var normal = DiePose.Sides[side];
        var up = Upright(side);
        var right = Vector3.Cross(up, normal);
        SKPoint[] corners = [Seen(normal + up - right), Seen(normal + up + right), Seen(normal - up + right), Seen(normal - up - right)];
        var (a, b) = (corners[1] - corners[0], corners[3] - corners[0]);
        return a.X * b.Y - a.Y * b.X > 1 ? corners : null;

        SKPoint Seen(Vector3 corner)
        {
            corner = Vector3.Transform(corner, Pose.Turn);
            var near = EyeDistance / (EyeDistance - Vector3.Dot(corner, eye));
            var point = near * OnCanvas(corner);
            return new(point.X, point.Y);
        }
    }

    void Side(SKCanvas canvas, int side, SKPoint[] corners, bool outline)
    {
        using var shape = new SKPathBuilder();
        shape.AddPoly(corners, true);
        using var path = shape.Detach();
        if (outline)
        {
            ink.Style = SKPaintStyle.StrokeAndFill;
            ink.StrokeWidth = OutlineWidth;
            canvas.DrawPath(path, ink);
            return;
        }
        canvas.Save();
        canvas.Concat(Onto(corners));
        canvas.DrawPicture(sides[side]);
        canvas.Restore();

        var shade = DeepestShade * (1 - Math.Max(0, Vector3.Dot(Vector3.Transform(DiePose.Sides[side], Pose.Turn), light)));
        ink.Style = SKPaintStyle.Fill;
        ink.Color = Lettering.Ink.WithAlpha((byte)(255 * shade));
        canvas.DrawPath(path, ink);
        ink.Color = Lettering.Ink;
        ink.Style = SKPaintStyle.Stroke;
        ink.StrokeWidth = EdgeWidth;
        canvas.DrawPath(path, ink);
    }

    /// <summary>The perspective matrix that maps a side's square drawing onto its four corners.</summary>
    static SKMatrix Onto(SKPoint[] to)
    {
        var (a, b, c) = (to[1] - to[2], to[3] - to[2], to[0] - to[1] + to[2] - to[3]);
        var area = a.X * b.Y - b.X * a.Y;
        var (g, h) = ((c.X * b.Y - b.X * c.Y) / area, (a.X * c.Y - c.X * a.Y) / area);
        return new(
            (to[1].X - to[0].X + g * to[1].X) / SideWidth,
            (to[3].X - to[0].X + h * to[3].X) / SideWidth,
            to[0].X,
            (to[1].Y - to[0].Y + g * to[1].Y) / SideWidth,
            (to[3].Y - to[0].Y + h * to[3].Y) / SideWidth,
            to[0].Y,
            g / SideWidth,
            h / SideWidth,
            1
        );
    }

    protected override void OnDestroyed()
    {
        ink.Dispose();
        foreach (var side in sides)
            side.Dispose();
    }
}
