using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>A value between two ends, shown as a filled track. With Slides the player can move it.</summary>
public class Slider : Image
{
    readonly float margin;
    Painted? painted;

    public Slider(string name, string track, string fill, float margin = 0)
        : base(name, track)
    {
        Fill = fill;
        this.margin = margin;
    }

    public string Fill
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Redraw();
        }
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

    Painted? knob;

    protected internal override void OnDraw(Painter painter)
    {
        base.OnDraw(painter);
        var (width, height) = (painter.Size.X - 2 * margin, painter.Size.Y - 2 * margin);
        if (Part > 0)
        {
            // The fill is painted once at full length, since a new picture for every step would never be ready. Its left part stays where it is; its round end is moved there.
            var end = MathF.Round(Math.Max(width * Part, height));
            var round = MathF.Round(height / 2);
            painter.Clip(margin, margin, end - round, height);
            painter.Picture(ref painted, Fill, margin, margin, width, height);
            painter.Restore();
            painter.Clip(margin + end - round, margin, round, height);
            painter.Picture(ref painted, Fill, margin + end - width, margin, width, height);
            painter.Restore();
        }
        if (Knob is { } face)
            painter.Picture(
                ref knob,
                face,
                width * Part - painter.Size.Y * 0.7f + margin,
                -painter.Size.Y * 0.2f,
                painter.Size.Y * 1.4f,
                painter.Size.Y * 1.4f
            );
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

/// <summary>On or off.</summary>
public class Toggle : Button
{
    readonly string off,
        on;

    public Toggle(string name, string off, string on)
        : base(name, off)
    {
        (this.off, this.on) = (off, on);
        Travel = 0;
    }

    public bool On
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Picture = value ? on : off;
            Changed?.Invoke(value);
        }
    }
    public Action<bool>? Changed { private get; set; }

    protected internal override void OnReleased(bool inside)
    {
        if (inside && Interactable)
            On = !On;
        base.OnReleased(inside);
    }
}
