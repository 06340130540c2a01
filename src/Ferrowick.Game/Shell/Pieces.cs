using SkiaSharp;

namespace Ferrowick;

/// <summary>A button of the town: a coloured face that goes down, with words, a picture, or both.</summary>
public class PushButton : Button
{
    const float TextMargin = 16;

    public readonly Text label;

    public PushButton(string name, string colour, TextStyle? style = null, string? key = null)
        : base(name, $"Kit/button-{colour}")
    {
        Down = $"Kit/button-{colour}-pressed";
        Children = [label = new Text("Text", style ?? Lettering.Button) { Place = Place.Inside(TextMargin), Key = key }];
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
    /// <summary>The margin around the icon, as a share of the button's size.</summary>
    const float IconMarginShare = 0.2f;

    /// <summary>The face lies on its shadow, so the icon stands this much above the middle.</summary>
    const float IconLift = 2;
    const float LabelOverhang = 20;
    const float LabelOverlap = 12;
    const float LabelHeight = 36;
    const float AlertSide = 34;
    const float AlertOverlap = 31;
    const float AlertRise = 5;

    public readonly Dot alert;
    protected readonly Image icon;

    public string Icon
    {
        set => icon.Picture = value;
    }

    public Place IconPlace
    {
        set => icon.Place = value;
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

    /// <summary>
    /// A gold ring, like that of a skill that is ready, takes the place of the red dot: for what can be done but is neither new nor free.
    /// </summary>
    public void CallSoftly()
    {
        alert.Picture = "Kit/skill-ring";
        alert.Place = Place.Fill;
        alert.Index = 0;
    }

    public RoundButton(string name, string icon, float size, string? key = null)
        : base(name, "Kit/round")
    {
        Down = "Kit/round-pressed";
        Travel = 4;
        Active = false;
        var inset = size * IconMarginShare;
        Children =
        [
            this.icon = new Image("Icon", icon) { Place = new(inset, inset - IconLift, size - 2 * inset, size - 2 * inset) },
            new Text("Label", Lettering.Label)
            {
                Key = key,
                Active = key != null,
                Place = new(-LabelOverhang, size - LabelOverlap, size + 2 * LabelOverhang, LabelHeight),
            },
            alert = new Dot { Place = new(size - AlertOverlap, -AlertRise, AlertSide, AlertSide) },
        ];
    }
}

/// <summary>Information that lies over the scene: an icon and a number on a plum strip.</summary>
public class Chip : SceneObject
{
    // Shares of the chip's height.
    const float IconLeft = 0.15f;
    const float IconSide = 0.82f;
    const float TextLeft = 1.13f;
    const float TextRight = 0.32f;

    public Chip(string name, string icon, Text value, float height)
        : base(name)
    {
        var side = height * IconSide;
        value.Place = Place.Inside(height * TextLeft, 0, height * TextRight, 0);
        Children =
        [
            new Image("Face", "Kit/chip") { Place = Place.Fill },
            new Image("Icon", icon) { Place = new(height * IconLeft, (height - side) / 2, side, side) },
            value,
        ];
    }
}

/// <summary>A red ribbon with a title, in the middle of a board's width.</summary>
public sealed class TitleRibbon : Image
{
    const float RibbonHeight = 106;

    /// <summary>The folded ends carry no letters.</summary>
    const float EndWidth = 50;

    public readonly Text title;

    public TitleRibbon(string key, float boardWidth, float width, float top)
        : base("Ribbon", "Kit/ribbon")
    {
        Place = new((boardWidth - width) / 2, top, width, RibbonHeight);
        title = Add(new Text("Title", Lettering.Title) { Key = key, Place = new(EndWidth, 6, width - 2 * EndWidth, 76) });
    }
}

/// <summary>A red badge with a number.</summary>
public class CountBadge : Image
{
    public readonly Text number;

    public CountBadge(string name)
        : base(name, "Kit/badge-count") =>
        Children = [number = new Text("Number", Lettering.Small with { Size = 22 }) { Place = Place.Inside(4) }];
}

/// <summary>One flat colour.</summary>
public sealed class Plain(string name, SKColor colour) : SceneObject(name)
{
    /// <summary>Lies over all that steps back behind an open screen.</summary>
    public static Plain Dim(float strength = 0.68f) => new("Dim", new(0x1C, 0x15, 0x30, (byte)(255 * strength))) { Place = Place.Fill };

    protected override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y);
}

/// <summary>The ground of a row.</summary>
sealed class Stripe(SKColor colour) : Slab("Row", colour, corner: 12);

/// <summary>One of several answers side by side. The chosen one is golden.</summary>
public sealed class Segment : Button
{
    readonly Text text;
    Image? padlock;

    public Segment(string name, string words = "")
        : base(name, "Kit/segment") =>
        Children = [text = new Text("Text", Lettering.Step) { Value = words, Place = Place.Inside(left: 8, top: 0, right: 8, bottom: 2) }];

    public string Key
    {
        init => text.Key = value;
    }
    public float LetterSize
    {
        init => text.Style = Lettering.Step with { Size = value };
    }
    public bool Chosen
    {
        set => Picture = value ? "Kit/segment-active" : "Kit/segment";
    }

    /// <summary>It cannot be chosen yet: its word is pale, and a padlock hangs on its corner, above the first letter.</summary>
    public bool Locked
    {
        set
        {
            text.Opacity = value ? 0.5f : 1;
            if (value)
                padlock ??= Add(new Image("Lock", "Kit/lock") { Place = new(-12, -21, 42, 42) });
            padlock?.Active = value;
        }
    }
}
