namespace Ferrowick;

/// <summary>A tab over the details. The chosen one covers the edge of the panel, the others end at it.</summary>
public sealed class DetailTab : Button
{
    public readonly Image alert;
    readonly Image padlock;
    readonly SceneObject here,
        away;

    public DetailTab(string key, string icon, float width, float height, Action? pressed = null)
        : base("Tab" + key)
    {
        Travel = 0;
        Pressed = pressed;
        var small = width < 240;
        Children =
        [
            away = new SceneObject("Away")
            {
                Place = new(4, 10, width - 8, height - 7),
                Clips = true,
                Children = [new Image("Face", "Kit/tab-inactive") { Place = new(0, 0, width - 8, height + 10) }, .. Words(Type.Cream, 14)],
            },
            here = new SceneObject("Here")
            {
                Place = new(0, 0, width, height + 20),
                Active = false,
                Children = [new Image("Face", "Kit/tab-active") { Place = Place.Fill }, .. Words(Type.Brown, 16)],
            },
            padlock = new Image("Lock", "Kit/lock") { Place = new(small ? 40 : 52, 50, 40, 40), Active = false },
            alert = new Image("Alert", "Kit/badge") { Place = new(width - 32, -2, 36, 36), Active = false },
        ];

        SceneObject[] Words(SkiaSharp.SKColor colour, float top) =>
            [
                new Image("Icon", "Icons/" + icon) { Place = new(small ? 14 : 22, top, 56, 56) },
                new Text("Text", Type.Heading with { Colour = colour, Size = small ? 27 : 31 })
                {
                    Key = key,
                    Place = new(small ? 74 : 84, top - 2, width - (small ? 92 : 102), 60),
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
