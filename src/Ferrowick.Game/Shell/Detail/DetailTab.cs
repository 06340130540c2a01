namespace Ferrowick;

/// <summary>A tab over the details. The chosen one covers the edge of the panel, the others end at it.</summary>
public sealed class DetailTab : Button
{
    /// <summary>A tab narrower than this has smaller letters and margins.</summary>
    const float SmallBelow = 240;

    // The face of a tab that is not chosen is a little smaller, and is cut off just below the panel's edge.
    const float AwayMargin = 4;
    const float AwayTop = 10;
    const float AwayOverlap = 3;

    /// <summary>How far each face reaches below the tab.</summary>
    const float FaceOverlap = 20;
    const float IconSide = 56;
    const float TextHeight = 60;
    const float TextRight = 18;
    const float AlertOverlap = 32;

    public readonly Image alert;
    readonly Image padlock;
    readonly SceneObject here,
        away;

    public DetailTab(string key, string icon, float width, float height, Action? pressed = null)
        : base("Tab" + key)
    {
        Place = new(0, 0, width, height);
        Travel = 0;
        Does = pressed;
        var small = width < SmallBelow;
        var awayWidth = width - 2 * AwayMargin;
        var iconLeft = small ? 14 : 22;
        var textLeft = small ? 74 : 84;
        Children =
        [
            away = new SceneObject("Away")
            {
                Place = new(AwayMargin, AwayTop, awayWidth, height - AwayTop + AwayOverlap),
                Clips = true,
                Children =
                [
                    new Image("Face", "Kit/tab-inactive") { Place = new(0, 0, awayWidth, height - AwayTop + FaceOverlap) },
                    .. Words(Lettering.Cream, top: 14),
                ],
            },
            here = new SceneObject("Here")
            {
                Place = new(0, 0, width, height + FaceOverlap),
                Active = false,
                Children = [new Image("Face", "Kit/tab-active") { Place = Place.Fill }, .. Words(Lettering.Brown, top: 16)],
            },
            padlock = new Image("Lock", "Kit/lock") { Place = new(small ? 40 : 52, 50, 40, 40), Active = false },
            alert = new Dot { Place = new(width - AlertOverlap, -2, 36, 36) },
        ];

        SceneObject[] Words(SkiaSharp.SKColor colour, float top) =>
            [
                new Image("Icon", "Icons/" + icon) { Place = new(iconLeft, top, IconSide, IconSide) },
                new Text("Text", Lettering.Heading with { Colour = colour, Size = small ? 27 : 31 })
                {
                    Key = key,
                    Place = new(textLeft, top + (IconSide - TextHeight) / 2, width - textLeft - TextRight, TextHeight),
                },
            ];
    }

    /// <summary>It looks like a locked tab of the main screen, and still takes a press to say what it waits for.</summary>
    public bool Locked
    {
        set
        {
            padlock.Active = value;
            ((Image)away.Find("Face")!).Picture = value ? "Kit/tab-locked" : "Kit/tab-inactive";
            ((Image)away.Find("Icon")!).Grey = value;
        }
    }

    public bool Chosen
    {
        set
        {
            away.Active = !value;
            here.Active = value;
        }
    }
}
