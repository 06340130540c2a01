/*
 * Builds one comic panel and lets it jump onto the page. The constructor lays an ink slab, puts a
 * clipping window inside it and runs the one draw method that fits the beat, which fills the
 * window back to front with scenery, people and words. Locking is decided once: the draw methods
 * stay the same, while the helpers for people and words swap in their substitutes. The jump is
 * separate and starts only when JumpInAfter is called on the finished panel.
 */
using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>Every hero's page tells the same four beats.</summary>
public enum ComicBeat
{
    /// <summary>What he does on an ordinary day.</summary>
    Habit,

    /// <summary>A guest says one wrong sentence.</summary>
    Guest,

    /// <summary>The hero strikes, with a big sound word.</summary>
    Noise,

    /// <summary>How the two have lived since.</summary>
    Since,
}

/// <summary>One panel of a hero's comic. A locked one has grey shapes for its people and scribbles for its words.</summary>
public sealed class HeroComicPanel : SceneObject
{
    const float Border = 7;
    const float JumpSeconds = 0.25f;
    const float ShakeSeconds = 0.2f;
    const float LargestFigure = 380;
    const float FeetAboveEdge = 16;
    const float NoteMargin = 14;
    const float BubbleMargin = 16;
    const float PlaceHeightPerWidth = 140 / 240f;
    static readonly SKColor NotePaper = new(0xFF, 0xE9, 0xA0);
    /// <summary>
    /// The last number is the opacity out of 255, so this tints the scenery by about a fifth.
    /// </summary>
    static readonly SKColor Evening = new(0xFF, 0x7A, 0x2F, 50);
    static readonly SKColor Veil = new(0xF1, 0xEE, 0xFB, 120);

    readonly ComicCast cast;
    readonly ComicBeat beat;
    readonly bool locked;
    readonly SceneObject window;
    /// <summary>
    /// Width and height measure the inside of the border, so a place 400 wide leaves 386. The draw
    /// methods place everything by them.
    /// </summary>
    readonly float width;
    readonly float height;

    public HeroComicPanel(ComicCast cast, ComicBeat beat, Place place, bool locked)
        : base($"{beat}")
    {
        // The draw methods read these fields, the size and the window, so all must be set before
        // draw() runs.
        this.cast = cast;
        this.beat = beat;
        this.locked = locked;
        (width, height) = (place.Width - 2 * Border, place.Height - 2 * Border);
        Place = place;
        Add(new Slab("Border", Lettering.Ink, corner: 10) { Place = Place.Fill });
        window = Add(new SceneObject("Window") { Place = Place.Inside(Border), Clips = true });
        Action draw = beat switch
        {
            ComicBeat.Habit => DrawHabit,
            ComicBeat.Guest => DrawGuest,
            ComicBeat.Noise => DrawNoise,
            _ => DrawSince,
        };
        // The veil is added after the drawing so that it lies over all of it.
        draw();
        if (locked)
            window.Add(new Plain("Veil", Veil) { Place = Place.Fill });
    }

    /// <summary>
    /// Asked only while the panel is built, so a finished panel keeps its layout if the canvas
    /// changes.
    /// </summary>
    static bool Wide => MainCanvas.Wide;
    float Feet => height - FeetAboveEdge;
    /// <summary>
    /// Four fifths of the height until the cap takes over at a height of 475.
    /// </summary>
    float FigureSize => Math.Min(height * 0.8f, LargestFigure);
    /// <summary>
    /// Null when locked, which makes AddNote draw its scribble.
    /// </summary>
    string? WordsKey => locked ? null : cast.KeyOf(beat);

    public void JumpInAfter(float seconds)
    {
        Opacity = 0;
        // The wait is kept above zero even if seconds is 0 or less. The shake makes three full
        // swings that die away: at t = 1/12 the panel is 11 to the right, and at t = 1 it is back
        // at 0.
        var animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Wait"] = new(Math.Max(0.01f, seconds), _ => { }),
                ["Jump"] = new(JumpSeconds, Jump),
                ["Shake"] = new(ShakeSeconds, t => Shift = new(12 * (1 - t) * MathF.Sin(3 * t * MathF.Tau), 0)),
            }
        );
        animator.Play("Wait", ended: () => animator.Play("Jump", ended: Landed));

        void Landed()
        {
            // Only the blow has a sound and a shake, and both wait until the panel has landed.
            if (beat != ComicBeat.Noise)
                return;
            Hub.Calls.Sound("atk1");
            animator.Play("Shake");
        }
    }

    void Jump(float t)
    {
        Opacity = 1;
        Scale = new(Ease.Between(0.6f, 1, Ease.Back(t)));
    }

    void DrawHabit()
    {
        // The rear prop stands higher and smaller than the front one, which makes it look more
        // distant.
        const float FurtherBack = 30;
        AddPlace();
        AddActor(cast.Prop, width * 0.89f, Feet - FurtherBack, FigureSize * 0.5f);
        AddActor(cast.Prop, width * 0.71f, Feet, FigureSize * 0.66f);
        AddActor(cast.Figure, width * (Wide ? 0.47f : 0.3f), Feet, FigureSize);
        AddNote(Wide ? new(NoteMargin, NoteMargin, 290, 190) : new(NoteMargin, NoteMargin, width - 2 * NoteMargin, 76));
    }

    void DrawGuest()
    {
        // Puts the feet below the window's lower edge, where clipping cuts them off.
        const float CutOffFeet = 8;
        window.Add(new Image("Dots", "Art/comic-dots") { Place = Place.Fill });
        AddActor(cast.Guest, width * (Wide ? 0.7f : 0.52f), height + CutOffFeet, FigureSize * (Wide ? 1.25f : 1.1f), facesLeft: true);
        window.Add(SpeechBubble(WordsKey, new(BubbleMargin, 18, Wide ? 290 : width - 2 * BubbleMargin, 124), tail: 220, letters: 32));
    }

    void DrawNoise()
    {
        const float KnockedUp = 20;
        window.Add(new Image("Rays", "Art/comic-action") { Place = Place.Fill });
        // AddActor gives null on a locked panel, so the pose is skipped there.
        AddActor(cast.Figure, width * 0.3f, Feet, FigureSize * (Wide ? 1.05f : 0.8f))?.FrozenIn("attack", 0.45f);
        AddActor(cast.Guest, width * 0.8f, Feet - KnockedUp, FigureSize * (Wide ? 0.8f : 0.62f), facesLeft: true)?.FrozenIn("hit", 0.3f);
        var bang = window.Add(new Image("Bang", "Art/comic-bang") { Place = Place.At(1, 0, 320, 200, -20), Turn = -8 });
        // As a child of the tilted bang, the word tilts with it.
        bang.Add(
            new Text("Words", Lettering.Rubies with { Size = 54 })
            {
                Key = WordsKey,
                Upper = true,
                Place = new(40, 56, 240, 84),
            }
        );
    }

    void DrawSince()
    {
        AddPlace();
        // Added between the scenery and the people, so it colours only the scenery.
        window.Add(new Plain("Evening", Evening) { Place = Place.Fill });
        AddActor(cast.Figure, width * 0.19f, Feet, FigureSize * 0.95f)?.FrozenIn("cheer", 0.45f);
        AddActor(cast.Prop, width * 0.52f, Feet, FigureSize * 0.58f);
        AddActor($"{cast.Guest} + {cast.GuestWears}", width * 0.8f, Feet, FigureSize * 0.76f, facesLeft: true);
        AddNote(Place.At(1, 0, 580, 104, -NoteMargin, NoteMargin));
    }

    /// <summary>
    /// The height follows from the width: 600 wide gives 350 high.
    /// </summary>
    void AddPlace() =>
        window.Add(new Image("Place", "Art/place-" + cast.Place) { Place = Place.At(0.5f, 1, width, width * PlaceHeightPerWidth) });

    /// <summary>Returns null on a locked page, where the actor is only a grey shape that cannot pose.</summary>
    Standing? AddActor(string who, float x, float feet, float size, bool facesLeft = false)
    {
        if (!locked)
            return window.Add(new Standing(who, x, feet, size, facesLeft));
        // The shape is a square centred on x, a little larger than the figure: size 300 gives side
        // 324, from 300 above the feet to 24 below them.
        var side = size * 1.08f;
        window.Add(new Image("Shape", "locked " + who) { Mirrored = facesLeft, Place = new(x - side / 2, feet - size, side, side) });
        return null;
    }

    void AddNote(Place place)
    {
        // The paper lies 5 inside this ink slab, whose visible rim becomes the outline.
        var note = window.Add(new Slab("Note", Lettering.Ink, corner: 8) { Place = place });
        note.Add(new Slab("Paper", NotePaper, corner: 4) { Place = Place.Inside(5) });
        if (WordsKey is { } key)
            note.Add(Caption(key, Lettering.Body with { Size = 31, Align = Align.Left }, Place.Inside(8) with { X = 20, Width = -36 }));
        else
            note.Add(new Image("Scribble", "Art/comic-scribble") { Place = Place.At(0.5f, 0.5f, 240, 48) });
    }
}
