using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// A chain of achievements in the album: its name, how near the player is to its next goal, and below that a road along which all its
/// goals lie. It is golden as far as he has come.
/// </summary>
/// <param name="next">the first that he has not claimed, if there is one</param>
sealed class ChainRoad(Achievement[] chain, Achievement? next)
{
    const float CellGap = 27;
    const float RoadHeight = 14;

    const float HeadingTop = 18;
    const float HeadingBottom = 12;
    const float FaceSide = 88;
    const float WordsLeft = FaceSide + 18;
    const float WordsHeight = FaceSide / 2;
    const float BarWidth = 310;
    const float BarHeight = 48;
    const float BarGap = 24;

    /// <summary>Between two lines of signs. Below pictures there is twice as much.</summary>
    public const float LineGap = 12;

    static readonly SKColor walked = new(0xF0, 0xB0, 0x30),
        ahead = new(0xE0, 0xC9, 0x9A);

    static int Columns => MainCanvas.Wide ? 12 : 6;

    /// <summary>So many lines are shown behind that of the next goal. The last sign there counts the rest.</summary>
    const int LinesAhead = 1;

    public static float Width => Columns * (AlbumCell.Side + CellGap) - CellGap;

    /// <summary>Each line is a row of the list, so that only those in view are drawn.</summary>
    public IEnumerable<SceneObject> Lines => chain.Take(shown).Chunk(Columns).Select(Line).Prepend(Heading());

    /// <summary>How many goals have their own place on the road, or share the last one there.</summary>
    readonly int shown = CountShown(chain, next);

    static int CountShown(Achievement[] chain, Achievement? next)
    {
        var reached = Math.Max(Array.FindLastIndex(chain, goal => goal.Claimed), Array.IndexOf(chain, next));
        var most = (reached / Columns + 1 + LinesAhead) * Columns;

        // What fits into one more line is not worth counting.
        return chain.Length <= most + Columns ? chain.Length : most;
    }

    SceneObject Heading()
    {
        var wordsWidth = Width - BarWidth - BarGap - WordsLeft;
        return new("Heading")
        {
            Place = new(AlbumCell.FrameOverhang, 0, Width, HeadingTop + FaceSide + HeadingBottom),
            Children =
            [
                new Image("Face", "Chains/" + chain[0].stem) { Place = new(0, HeadingTop, FaceSide, FaceSide) },
                new Text("Name", Lettering.Heading with { Size = 34 })
                {
                    Value = chain[0].ChainTitle,
                    Place = new(WordsLeft, HeadingTop, wordsWidth, WordsHeight),
                },
                new Text("Next", Lettering.Remark with { Size = 28 })
                {
                    Value = (next ?? chain[^1]).BriefDescription,
                    Place = new(WordsLeft, HeadingTop + WordsHeight, wordsWidth, WordsHeight),
                },
                Progress(new(Width - BarWidth, HeadingTop + (FaceSide - BarHeight) / 2, BarWidth, BarHeight)),
            ],
        };
    }

    /// <summary>The way to the next goal. Where all are claimed, the bar is full and counts them.</summary>
    Slider Progress(Place place)
    {
        var words = next is null ? $"{chain.Length} / {chain.Length}" : $"{next.GetGoal()} / {next.BriefGoal}";
        var isReady = next is null || next.CanClaim();
        var text = new Text("Text", Lettering.Progress with { Size = 29 }) { Value = words };
        var bar = Staging.Gauge("Progress", isReady ? "green" : "gold", text, place);
        bar.Value = next?.GetProgress() ?? 1;
        return bar;
    }

    Row Line(Achievement[] goals)
    {
        var lastClaimed = Array.FindLastIndex(goals, goal => goal.Claimed);
        var hasPictures = lastClaimed >= 0 || goals.Contains(next);
        var height = hasPictures ? AlbumCell.Side : AlbumCell.SignHeight;
        var row = new Row("Line")
        {
            Place = new(AlbumCell.FrameOverhang, 0, Width, hasPictures ? height + AlbumCell.GoalDrop + LineGap : height),
            Gap = CellGap,
            Fits = false,
        };

        // A road that goes on in the next line runs to the edge.
        var left = goals[0] == chain[0] ? Middle(0) : -AlbumCell.FrameOverhang;
        var right = goals[^1] == chain[^1] ? Middle(goals.Length - 1) : Width + AlbumCell.FrameOverhang;
        row.Add(Road(ahead, right));
        if (lastClaimed >= 0)
            row.Add(Road(walked, lastClaimed == goals.Length - 1 ? right : Middle(lastClaimed)));
        foreach (var goal in goals)
            row.Add(Cell(goal, height));
        return row;

        Slab Road(SKColor colour, float end) =>
            new("Road", colour, RoadHeight / 2) { Apart = true, Place = new(left, (height - RoadHeight) / 2, end - left, RoadHeight) };
    }

    static float Middle(int column) => column * (AlbumCell.Side + CellGap) + AlbumCell.Side / 2;

    Button Cell(Achievement goal, float lineHeight)
    {
        if (goal.Claimed)
            return AlbumCell.Claimed(goal);
        if (goal == next)
            return AlbumCell.Next(goal);
        var top = (lineHeight - AlbumCell.SignHeight) / 2;
        var rest = chain.Length - goal.position + 1;
        return goal.position == shown && rest > 1 ? AlbumCell.Rest(rest, top) : AlbumCell.Later(goal, top);
    }
}
