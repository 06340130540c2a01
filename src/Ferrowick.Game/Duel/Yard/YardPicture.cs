using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The yard behind the bar with all who watch, painted as one picture: drawing its layers and its two dozen people every frame would cost
/// more than the fight. The drawings are one square, of which the landscape layout shows a band and the portrait layout a column.
/// </summary>
public static class YardPicture
{
    public enum Mood
    {
        Empty,
        Calm,
        Cheering,
        Parlour,
    }

    // Measures in the square, from its top left corner.
    public const float Side = 1920;
    public const float Ground = 1404;
    public const float Gallery = 870;
    const float Middle = Side / 2;
    const float Crowd = 1116;
    const float CrowdStep = 122;
    const float Gangway = 64;
    const float CrowdStagger = 12;
    const float LandscapeLift = 60;

    // The canvases on which the people are drawn.
    const float CrowdSize = 200;
    const float GallerySize = 176;

    // The rig's own canvas, and where the feet are in it.
    const float RigSize = 276;
    static readonly SKPoint RigFeet = new(128, 238);

    // csharpier-ignore
    static readonly string[] crowd =
    [
        "Camper", "Guard", "Yard fan", "Nella", "Ale taster", "Cobbler", "Bard (she)", "Stone seller",
        "Priest", "Lamp Witch", "Otto", "Yard fan 2", "Skeleton camper", "Stone buyer", "Guard 2", "Bard",
    ];

    // csharpier-ignore
    static readonly (string Who, float X)[] gallery =
    [
        ("Knitter", 470), ("Berta", 680), ("Kitchen boy", 810), ("Yard clerk", 1110), ("Dwarf", 1240), ("Knitter 2", 1450),
    ];

    /// <summary>How far below the middle of the screen the duellists have their feet.</summary>
    public static float GroundBelowMiddle(bool wide) => Ground - Middle - (wide ? LandscapeLift : 0);

    /// <summary>The name by which an <see cref="Image"/> asks for it.</summary>
    public static string Name(Mood mood) => $"yard {mood} {(MainCanvas.Wide ? "landscape" : "portrait")}";

    /// <param name="what">The mood and the layout, as <see cref="Name"/> writes them.</param>
    public static Drawing Draw(string what, Func<string, Drawing?> file)
    {
        var words = what.Split(' ');
        var mood = Enum.Parse<Mood>(words[0]);
        var groundBelowMiddle = GroundBelowMiddle(words[1] == "landscape");
        return new(
            Side,
            Side,
            (canvas, width, height, scale) =>
            {
                // A window of an odd shape gets a larger yard. It grows from the ground, so that the fighters keep standing in the ring.
                var groundY = height / 2f + groundBelowMiddle * scale;
                var covering = Math.Max(width / Side, Math.Max(groundY / Ground, (height - groundY) / (Side - Ground)));
                canvas.Translate(width / 2f, groundY);
                canvas.Scale(Math.Max(scale, covering));
                canvas.Translate(-Middle, -Ground);
                Paint(canvas, mood, file);
            }
        );
    }

    static void Paint(SKCanvas canvas, Mood mood, Func<string, Drawing?> file)
    {
        if (mood == Mood.Parlour)
        {
            Layer("Art/duel-parlour");
            return;
        }
        var cheering = mood == Mood.Cheering;
        Layer("Art/duel-yard");
        foreach (var (who, x) in gallery)
            Person(canvas, who, x, Gallery, GallerySize, cheering);
        for (var i = 0; i < crowd.Length && mood != Mood.Empty; i++)
        {
            var fromMiddle = (i - (crowd.Length - 1) / 2f) * CrowdStep;
            var x = Middle + fromMiddle + Math.Sign(fromMiddle) * Gangway;
            Person(canvas, crowd[i], x, Crowd + i % 2 * CrowdStagger, CrowdSize, cheering && i % 3 != 0);
        }
        Layer("Art/duel-ring");

        void Layer(string name)
        {
            canvas.Save();
            file(name)?.Paint(canvas, (int)Side, (int)Side, 1);
            canvas.Restore();
        }
    }

    /// <summary>Everybody looks towards the middle.</summary>
    static void Person(SKCanvas canvas, string who, float x, float y, float size, bool cheers)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(x > Middle ? -size / RigSize : size / RigSize, size / RigSize);
        canvas.Translate(-RigFeet.X, -RigFeet.Y);
        Cast.Composer.Paint(canvas, Cast.Recipes[who], new(Pose: cheers ? "cheer" : "idle", Time: 0.5f), bold: true);
        canvas.Restore();
    }
}
