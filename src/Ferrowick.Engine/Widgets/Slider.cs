using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>A value between two ends, shown as a filled track. With Slides the player can move it.</summary>
public class Slider : Image
{
    /// <summary>The knob's size, in heights of the track.</summary>
    const float KnobToTrack = 1.4f;

    readonly float margin;
    Painted? painted;
    Painted? knob;

    public Slider(string name, string track, string fill, float margin = 0)
        : base(name, track)
    {
        Fill = fill;
        this.margin = margin;
    }

    public string Fill
    {
        get;
        set => SetAndRedraw(ref field, value);
    }
    public string? Knob { get; init; }
    public float Min
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }
    public float Max
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = 1;
    public float Value
    {
        get => Math.Clamp(field, Min, Math.Max(Min, Max));
        set
        {
            if (field == value)
                return;
            field = value;
            Redraw();
        }
    }
    public bool Slides
    {
        get;
        init
        {
            field = value;
            Catches = value;
        }
    }
    public Action<float>? Moved { private get; set; }
    public float Part => Max > Min ? (Value - Min) / (Max - Min) : 0;

    protected internal override void OnDraw(Painter painter)
    {
        base.OnDraw(painter);
        var (width, height) = (painter.Size.X - 2 * margin, painter.Size.Y - 2 * margin);
        if (Part > 0)
        {
            // The fill is painted once at full length, since a new picture for every value would never be ready in time.
            // It is drawn in two pieces: the left part where it is, and the round right end moved to the value.
            var end = MathF.Round(Math.Max(width * Part, height));
            var round = MathF.Round(height / 2);
            painter.Clip(margin, margin, end - round, height);
            painter.Picture(ref painted, Fill, margin, margin, width, height);
            painter.Restore();
            painter.Clip(margin + end - round, margin, round, height);
            painter.Picture(ref painted, Fill, margin + end - width, margin, width, height);
            painter.Restore();
        }
        if (Knob is not { } face)
            return;
        var side = painter.Size.Y * KnobToTrack;
        painter.Picture(ref knob, face, margin + width * Part - side / 2, (painter.Size.Y - side) / 2, side, side);
    }

    protected internal override void OnPressed(Vector2 at) => Take(at);

    protected internal override void OnDragged(Vector2 by) => Take(World.Current.Input.Pointer);

    void Take(Vector2 at)
    {
        if (!Slides)
            return;
        Value = Min + (Max - Min) * Math.Clamp(ToLocal(at).X / Math.Max(1, Width), 0, 1);
        Moved?.Invoke(Value);
    }
}
