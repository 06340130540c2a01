using SkiaSharp;

namespace Ferrowick;

/// <summary>A button of the town: a coloured face that goes down, with words, a picture, or both.</summary>
public class PushButton : Button
{
    public readonly Text label;

    public PushButton(string name, string colour, TextStyle? style = null, string? key = null)
        : base(name, $"Kit/button-{colour}")
    {
        Down = $"Kit/button-{colour}-pressed";
        Children = [label = new Text("Text", style ?? Type.Button) { Place = Place.Inside(16), Key = key }];
    }

    /// <summary>Green can be had, grey cannot yet, gold is a reward, brown goes back, red is dangerous.</summary>
    public string Face
    {
        set
        {
            Picture = $"Kit/button-{value}";
            Down = $"Kit/button-{value}-pressed";
        }
    }
}

/// <summary>A round brass button with an icon, a badge, and its name below where there is room.</summary>
public class RoundButton : Button
{
    public readonly Image alert;
    readonly Image icon;

    public string Icon
    {
        set => icon.Picture = value;
    }

    /// <summary>Binds what the button opens, and shows it. A round button starts hidden.</summary>
    public Action Opens
    {
        set
        {
            Clicked = value;
            Active = true;
        }
    }

    public RoundButton(string name, string icon, float size, string? key = null)
        : base(name, "Kit/round")
    {
        Down = "Kit/round-pressed";
        Travel = 4;
        Active = false;
        var inset = size * 0.2f;
        Children =
        [
            this.icon = new Image("Icon", icon) { Place = new(inset, inset - 2, size - 2 * inset, size - 2 * inset) },
            new Text("Label", Type.Label)
            {
                Key = key,
                Active = key != null,
                Place = new(-20, size - 12, size + 40, 36),
            },
            alert = new Image("Alert", "Kit/badge") { Place = new(size - 34, -8, 40, 40), Active = false },
        ];
    }
}

/// <summary>Information that lies over the scene: an icon and a number on a plum strip.</summary>
public class Chip : SceneObject
{
    public Chip(string name, string icon, Text value, float height)
        : base(name) =>
        Children = [
            new Image("Face", "Kit/chip") { Place = Place.Fill },
            new Image("Icon", icon) { Place = new(height * 0.15f, height * 0.09f, height * 0.82f, height * 0.82f) },
            Placed(value, height),
        ];

    static Text Placed(Text value, float height)
    {
        value.Place = new(height * 1.13f, 0, -height * 1.45f, 0) { Anchors = new(0, 0, 1, 1) };
        return value;
    }
}

/// <summary>A red badge with a number.</summary>
public class CountBadge : Image
{
    public readonly Text number;

    public CountBadge(string name)
        : base(name, "Kit/badge-count") =>
        Children = [number = new Text("Number", Type.Small with { Size = 22 }) { Place = Place.Inside(4) }];
}

/// <summary>One flat colour.</summary>
public sealed class Plain(string name, SKColor colour) : SceneObject(name)
{
    protected override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y);
}

/// <summary>The ground of a row.</summary>
sealed class Stripe(SKColor colour) : SceneObject("Row")
{
    protected override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y, 12);
}

/// <summary>One of several answers side by side. The chosen one is golden.</summary>
public sealed class Segment : Button
{
    readonly Text text;
    Image? padlock;

    public Segment(string name, string words = "")
        : base(name, "Kit/segment") =>
        Children = [
            text = new Text("Text", Type.Step)
            {
                Value = words,
                Place = new(8, 0, -16, -2) { Anchors = new(0, 0, 1, 1) },
            },
        ];

    public string Key
    {
        init => text.Key = value;
    }
    public float Letters
    {
        init => text.Style = Type.Step with { Size = value };
    }
    public bool Chosen
    {
        set => Picture = value ? "Kit/segment-active" : "Kit/segment";
    }

    /// <summary>It cannot be chosen yet: its word is pale, and a padlock hangs on its corner.</summary>
    public bool Locked
    {
        set
        {
            text.Opacity = value ? 0.5f : 1;
            if (value)
                padlock ??= Add(new Image("Lock", "Kit/lock") { Place = new(-8, -12, 42, 42) });
            padlock?.Active = value;
        }
    }
}
