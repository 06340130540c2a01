namespace Ferrowick.Engine;

/// <summary>A picture by its name, made for just this size.</summary>
public class Image(string name, string picture = "") : SceneObject(name)
{
    // csharpier-ignore
    static readonly SKColorFilter Bright = SKColorFilter.CreateColorMatrix([
        1.06f, 0,     0,     0, 0.01f,
        0,     1.06f, 0,     0, 0.01f,
        0,     0,     1.06f, 0, 0.01f,
        0,     0,     0,     1, 0,
    ]);
    Painted? painted;

    public string Picture
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = picture;
    public SKColor Tint
    {
        get;
        set => SetAndRedraw(ref field, value);
    }
    public bool Grey
    {
        get;
        set => SetAndRedraw(ref field, value);
    }
    public bool Mirrored
    {
        get;
        set => SetAndRedraw(ref field, value);
    }

    /// <summary>So much of its box stays free below the picture.</summary>
    protected float FreeBelow
    {
        get;
        set => SetAndRedraw(ref field, value);
    }

    /// <summary>How much of it shows, from the left; or, for a sector, clockwise from the top.</summary>
    public float Filled
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            Redraw();
        }
    } = 1;
    public bool Radial { get; init; }

    /// <summary>It has been drawn, but its picture is still being painted, and so its place is empty.</summary>
    public bool IsAwaited => painted is { Dropped: false, Image: null };

    protected internal bool Lit
    {
        get;
        set => SetAndRedraw(ref field, value);
    }

    protected internal override void OnDraw(Painter painter) => Show(painter, Picture);

    protected void Show(Painter painter, string picture)
    {
        if (Filled <= 0 || picture.Length == 0)
            return;
        var (width, height) = (painter.Size.X, painter.Size.Y - FreeBelow);
        if (Filled < 1)
            Cut(painter, width, height);
        painter.Picture(ref painted, picture, 0, 0, width, height, new Ink(Tint, Grey, Mirrored));
        if (Lit && painted?.Image is { } image)
            painter.Image(image, 0, 0, width, height, filter: Bright);
        if (Filled < 1)
            painter.Restore();
    }

    void Cut(Painter painter, float width, float height)
    {
        if (!Radial)
        {
            painter.Clip(0, 0, width * Filled, height);
            return;
        }
        using var sector = new SKPathBuilder();
        var reach = width + height;
        sector.MoveTo(width / 2, height / 2);
        sector.ArcTo(SKRect.Create(width / 2 - reach, height / 2 - reach, 2 * reach, 2 * reach), -90, 360 * Filled, false);
        sector.Close();
        painter.Clip(sector.Detach());
    }
}
