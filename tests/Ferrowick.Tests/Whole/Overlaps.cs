using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Ferrowick.Tests.Whole;

/// <summary>
/// Finds texts and buttons that something else lies over. It asks the pixels of the last drawing and not the boxes: a picture covers
/// only where it is solid, so shadows, round corners and frames around a hole are no fault. It also finds buttons that the window's edge
/// cuts off.
/// </summary>
sealed class Overlaps : IDisposable
{
    /// <summary>The share of a text's ink that must be hidden: half a digit.</summary>
    const float LeastInk = 0.03f;

    /// <summary>The share of the smaller of two texts. The letters of neighbouring lines may come close.</summary>
    const float LeastText = 0.06f;

    /// <summary>The share of a button.</summary>
    const float LeastButton = 0.08f;

    /// <summary>From this alpha on a pixel hides what is below it.</summary>
    const byte Solid = 190;

    // Something so many times as large that hides this share of a thing is another page over it.
    const float PageSize = 12;
    const float Page = 0.95f;

    /// <summary>What may lie over anything else, by the name of the thing or of what it is in.</summary>
    static readonly string[] meant =
    [
        // Sparks and numbers fly over everything.
        "EffecAreaUpper",
        "EffectTopArea",
        "ParticleArea",
        "Flight",
        "Explosion",
        // What the town has found hangs over the bag for half a second, then drops into it.
        "Found",
        // A list fades out at its end.
        "Fade",
        // A hand points at a button.
        "Rarirev",
        // The next skill's banner takes the place of the last one's.
        "SkillBanner",
        // A region's lock lies over its whole card, and takes a moment to open.
        "LockedArea",
        // A medal is pinned to the rank, a guard stands before his door, and a wanted man's weapon sticks out of his picture.
        "OwnMedal",
        "Bar guard",
        "LoadedPlayer",
    ];

    /// <summary>All that a thing has drawn in one go.</summary>
    sealed record Part(SceneObject Thing, List<int> Marks)
    {
        public SKRectI Reach;
    }

    sealed record Cover(SceneObject Below, SKRectI Ink, SceneObject Above, SKRectI Reach, float Share);

    readonly SortedDictionary<string, string> found = new(StringComparer.Ordinal);
    readonly HashSet<int> known = [];
    SKBitmap below = new();
    SKBitmap above = new();
    Sketch sketch = null!;

    /// <summary>For each mark the innermost clip or layer around it, or -1.</summary>
    int[] around = [];

    /// <summary>One line for each thing and what covers it.</summary>
    public IEnumerable<string> Found => found.Select(pair => $"{pair.Key}: {pair.Value}");

    /// <summary>What moves or goes by itself does not count: a moment later both must still be in their places.</summary>
    public void LookAt(GameFixture game)
    {
        const int Frames = 3;
        var before = Covers(game.World.Stage);
        var cut = CutOff(game.World).ToList();
        if (before.Count + cut.Count == 0)
            return;
        for (var frame = 0; frame < Frames; frame++)
            game.Step(0.1f);
        game.Look();
        known.Clear();
        var after = Covers(game.World.Stage).ToLookup(cover => (cover.Below, cover.Above));
        foreach (var cover in before)
            if (after[(cover.Below, cover.Above)].Any(now => Stays(cover.Ink, now.Ink) && Stays(cover.Reach, now.Reach)))
                found.TryAdd($"{NameOf(cover.Above)} covers {NameOf(cover.Below)}", $"{cover.Share:0%} {(cover.Below as Text)?.Value}");

        foreach (var button in CutOff(game.World).Intersect(cut))
            found.TryAdd($"The window's edge cuts off {NameOf(button)}", "");

        // A number that counts changes its width a little.
        static bool Stays(SKRectI then, SKRectI now) => Area(SKRectI.Intersect(then, now)) > 0.7f * Math.Max(Area(then), Area(now));
    }

    /// <summary>What is in a list or on the map can be rolled or dragged into sight.</summary>
    static IEnumerable<Button> CutOff(World world)
    {
        const float MostOutside = 0.2f;
        var window = new SKRect(0, 0, world.Stage.Width, world.Stage.Height);
        return Sightings.PartsOf(world).OfType<Button>().Where(button => button.Running && button.Catches && IsOutside(button));

        bool IsOutside(Button button)
        {
            var (corner, end) = (Vector2.Transform(default, button.ToStage()), Vector2.Transform(button.Size, button.ToStage()));
            var seen = SKRect.Intersect(window, new(corner.X, corner.Y, end.X, end.Y));
            var share = seen.IsEmpty ? 0 : seen.Width * seen.Height / ((end.X - corner.X) * (end.Y - corner.Y));
            return share < 1 - MostOutside && !Line(button).Any(at => at.Clips || !at.InView || at.Name == "Map");
        }
    }

    List<Cover> Covers(Stage stage)
    {
        sketch = stage.sketch;
        if ((below.Width, below.Height) != (stage.PixelWidth, stage.PixelHeight))
        {
            Dispose();
            var info = new SKImageInfo(stage.PixelWidth, stage.PixelHeight, SKColorType.Alpha8, SKAlphaType.Premul);
            (below, above) = (new(info), new(info));
        }
        var parts = Parts();
        List<Cover> covers = [];
        foreach (var (number, part) in parts.Index())
            if (part.Thing is Text { Value.Length: > 0 } or Button { Catches: true })
                covers.AddRange(CoversOf(part, parts[(number + 1)..], stage));
        return covers;
    }

    List<Part> Parts()
    {
        List<Part> parts = [];
        around = new int[sketch.marks.Count];
        var open = -1;
        foreach (var (number, mark) in sketch.marks.Index())
        {
            around[number] = open;
            if (mark.Kind is MarkKind.Clip or MarkKind.Layer)
                open = number;
            else if (mark.Kind is MarkKind.Restore)
                open = around[open];
            else if (mark is { Thing: { } thing, Reach: { Width: > 0, Height: > 0 }, What: not PackedImage { IsDisposed: true } })
            {
                if (parts.Count == 0 || parts[^1].Thing != thing)
                    parts.Add(new(thing, []) { Reach = mark.Reach });
                parts[^1].Marks.Add(number);
                parts[^1].Reach = SKRectI.Union(parts[^1].Reach, mark.Reach);
            }
        }
        return parts;
    }

    IEnumerable<Cover> CoversOf(Part part, List<Part> later, Stage stage)
    {
        var sheet = SheetOf(part.Thing);
        later =
        [
            .. later.Where(other =>
                other.Reach.IntersectsWith(part.Reach)
                && !IsIn(other.Thing, part.Thing)
                && !IsIn(part.Thing, other.Thing)
                && !IsMeant(other.Thing)
                && SheetOf(other.Thing) == sheet
            ),
        ];
        if (later.Count == 0 || !known.Add(PrintOf(part, later)))
            yield break;
        DrawAlone([part], below, part.Reach);
        var (ink, box) = InkOf(below, part.Reach);
        if (ink == 0)
            yield break;
        DrawAlone([.. later.Where(other => Area(other.Reach) > PageSize * Area(box))], above, box);
        if (HiddenInk(box) > Page * ink)
            yield break;
        foreach (var other in later)
        {
            DrawAlone([other], above, box);
            var share = (float)HiddenInk(box) / ink;
            var least = part.Thing is Text ? LeastInk : LeastButton;
            if (other.Thing is Text)
            {
                DrawAlone([other], above, other.Reach);
                var (_, letters) = InkOf(above, other.Reach);
                var (low, high) = (WithoutRim(box, part.Thing, stage), WithoutRim(letters, other.Thing, stage));
                share = Area(SKRectI.Intersect(low, high)) / Math.Max(1, Math.Min(Area(low), Area(high)));
                least = LeastText;
            }
            if (share >= least)
                yield return new(part.Thing, box, other.Thing, other.Reach, share);
        }
    }

    /// <summary>The same things in the same places need no second look.</summary>
    static int PrintOf(Part part, List<Part> later)
    {
        var print = new HashCode();
        foreach (var (thing, reach) in later.Prepend(part).Select(one => (one.Thing, one.Reach)))
        {
            print.Add(RuntimeHelpers.GetHashCode(thing));
            print.Add(reach);
        }
        return print.ToHashCode();
    }

    void DrawAlone(List<Part> parts, SKBitmap onto, SKRectI box)
    {
        using var canvas = new SKCanvas(onto);
        canvas.ClipRect(box);
        canvas.Clear();
        foreach (var number in parts.SelectMany(part => part.Marks))
        {
            if (!sketch.marks[number].Reach.IntersectsWith(box))
                continue;
            var depth = canvas.Save();
            Open(canvas, around[number]);
            sketch.Draw(canvas, sketch.marks[number]);
            canvas.RestoreToCount(depth);
        }
    }

    void Open(SKCanvas canvas, int clip)
    {
        if (clip < 0)
            return;
        Open(canvas, around[clip]);
        sketch.Draw(canvas, sketch.marks[clip]);
    }

    static ReadOnlySpan<byte> Row(SKBitmap map, int y, SKRectI box) => map.GetPixelSpan().Slice(y * map.RowBytes + box.Left, box.Width);

    /// <summary>The sum of all alphas, and the box around what can be seen.</summary>
    static (long Ink, SKRectI Box) InkOf(SKBitmap map, SKRectI box)
    {
        const byte Seen = 100;
        long ink = 0;
        var seen = SKRectI.Empty;
        for (var y = box.Top; y < box.Bottom; y++)
        {
            var row = Row(map, y, box);
            foreach (var alpha in row)
                ink += alpha;
            var first = row.IndexOfAnyInRange(Seen, byte.MaxValue);
            if (first < 0)
                continue;
            var line = new SKRectI(box.Left + first, y, box.Left + row.LastIndexOfAnyInRange(Seen, byte.MaxValue) + 1, y + 1);
            seen = seen.IsEmpty ? line : SKRectI.Union(seen, line);
        }
        return seen.IsEmpty ? default : (ink, seen);
    }

    /// <summary>The rims of two lines may touch.</summary>
    static SKRectI WithoutRim(SKRectI box, SceneObject thing, Stage stage)
    {
        var rim = thing is Text text ? (int)MathF.Ceiling(text.Style.Rim * stage.Scale) : 0;
        box.Inflate(-rim, -rim);
        return box;
    }

    long HiddenInk(SKRectI box)
    {
        long hidden = 0;
        for (var y = box.Top; y < box.Bottom; y++)
        {
            var low = Row(below, y, box);
            var high = Row(above, y, box);
            for (var x = 0; x < low.Length; x++)
                if (high[x] >= Solid)
                    hidden += low[x];
        }
        return hidden;
    }

    static float Area(SKRectI box) => Math.Max(0, box.Width) * (float)Math.Max(0, box.Height);

    /// <summary>The tabs of a panel are tucked under it, and the map is dragged about below its offers.</summary>
    static bool IsMeant(SceneObject above) =>
        above is Image { Picture: "Kit/panel-tabbed" }
        || Line(above).Any(at => at is Burst or { Name: "Offers", Parent.Name: "Map" } || meant.Contains(at.Name));

    static bool IsIn(SceneObject inner, SceneObject outer) => Line(inner).Contains(outer);

    /// <summary>The screen that a thing is part of. One screen may lie over another.</summary>
    static SceneObject? SheetOf(SceneObject thing) =>
        Line(thing).FirstOrDefault(at => at is Canvas { Order: not null } || at.Parent?.Name == "ScreenArea");

    static IEnumerable<SceneObject> Line(SceneObject thing)
    {
        for (SceneObject? at = thing; at is not null; at = at.Parent)
            yield return at;
    }

    /// <summary>Its way from the top, with a list's rows under one name and without numbers.</summary>
    static string NameOf(SceneObject thing) =>
        string.Join('/', Line(thing).SkipLast(1).Reverse().Select(at => at is ListRow || at.Name == "" ? at.GetType().Name : at.Name));

    public void Dispose()
    {
        below.Dispose();
        above.Dispose();
    }
}
