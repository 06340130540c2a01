namespace Ferrowick;

/// <summary>
/// The stage of a boss's fight. What matters is laid out in <see cref="Block"/>, which has the canvas's usual size and stands on the lower
/// edge of the window. The scenery behind it grows to cover a window of any other shape.
/// </summary>
public class ArenaStage : SceneObject
{
    // The measures of every arena picture.
    public const float PictureWidth = 1920;
    public const float PictureHeight = 1600;
    public const float PictureHorizon = 1000;

    public const float LedgeHeight = 520;

    readonly Image scenery;
    readonly float horizon;
    readonly float size;
    readonly float aside;

    /// <param name="horizon">how far below the block's upper edge the picture's horizon lies</param>
    /// <param name="size">how much the picture is enlarged in a window of the usual shape</param>
    /// <param name="aside">how far the middle of the picture lies right of the middle of the block</param>
    public ArenaStage(string name, string picture, float horizon, float size = 1, float aside = 0)
        : base(name)
    {
        this.horizon = horizon;
        this.size = size;
        this.aside = aside;
        Place = Place.Fill;
        Clips = true;
        scenery = Add(new Image("Scenario", picture));
        Block = Add(new SceneObject("Stage") { Place = Place.At(0.5f, 1, Room.X, Room.Y) });
    }

    public SceneObject Block { get; }

    public static Vector2 Room => Wide ? new(1920, 1080) : new(1080, 1920);
    protected static bool Wide => MainCanvas.Wide;

    public static string Short(BigInteger number) => MainBehaviour.FormatNumber(number, resume: true, useCache: false);

    /// <summary>The kerb and the earth under the fighters.</summary>
    public static SceneObject Ledge(float top) => Masonry("Ledge", "Art/ledge", top, LedgeHeight);

    /// <summary>A picture across the block that goes on to both sides, mirrored, for windows that are wider.</summary>
    public static SceneObject Masonry(string name, string picture, float top, float height) =>
        new(name)
        {
            Place = Place.Fill,
            Children =
            [
                .. new[] { -1, 0, 1 }.Select(tile => new Image("Picture", picture)
                {
                    Mirrored = tile != 0,
                    Place = Place.At(0.5f, 0, PictureWidth, height, tile * PictureWidth, top),
                }),
            ],
        };

    /// <summary>
    /// Where a crowd stands: a honeycomb of <paramref name="rows"/> rows, from the place next to the boss to the far end.
    /// The first place is in front and nearest to him.
    /// </summary>
    public static Vector2 PlaceInCrowd(int index, int count, float near, float far, float feet, float size, int rows)
    {
        const float WidestStep = 0.8f;
        const float RowDepth = 0.44f;
        var columns = (count + rows - 1) / rows;
        var step = Math.Clamp((far - near) / (columns - 0.5f), -WidestStep * size, WidestStep * size);
        var (column, row) = (index / rows, index % rows);
        return new(near + step * (column + row % 2 * 0.5f), feet - RowDepth * size * row);
    }

    /// <summary>Puts a fighter into a crowd, behind those whose feet are lower.</summary>
    public static FighterView Stand(SceneObject crowd, string name, FighterFigure figure, Vector2 feet)
    {
        var fighter = crowd.Add(new FighterView(name, figure) { Unscaled = true, Place = new(feet.X, feet.Y, 0, 0) });
        fighter.Index = crowd.Children.Count(other => other != fighter && other.Place.Y <= feet.Y);
        return fighter;
    }

    protected override void OnEnabled() => CoverWindow();

    protected override void OnFrame() => CoverWindow();

    void CoverWindow()
    {
        var spare = Size - Room;
        var widthNeeded = spare.X + (Wide ? PictureWidth * size : Room.X + 2 * Math.Abs(aside));
        var skyNeeded = spare.Y + horizon;
        var grown = Math.Max(size, Math.Max(widthNeeded / PictureWidth, skyNeeded / PictureHorizon));
        scenery.Place = Place.At(0.5f, 0, PictureWidth * grown, PictureHeight * grown, aside, skyNeeded - PictureHorizon * grown);
    }
}

/// <summary>The word across an arena that says how the fight has ended.</summary>
public sealed class ResultRibbon : Image
{
    const float RibbonWidth = 760;
    const float RibbonHeight = 126;
    const float AboutHeight = 50;
    const float ArriveSeconds = 0.35f;

    /// <param name="about">a line below the word, for which the ribbon grows</param>
    public ResultRibbon(string key, bool won, Vector2 middle, string? about = null)
        : base("Result", won ? "Kit/ribbon-gold" : "Kit/ribbon")
    {
        var height = about is null ? RibbonHeight : RibbonHeight + AboutHeight;
        Place = new(middle.X - RibbonWidth / 2, middle.Y - RibbonHeight / 2, RibbonWidth, height);
        Scale = Vector2.Zero;
        if (won)
            Add(
                new Burst("Confetti", number: 30, spread: 700, life: 1.4f, gravity: 500, size: 52, "Icons/star", "Icons/flag", "Icons/horn")
                {
                    Place = Place.At(0.5f, 0.5f, 0, 0),
                }
            );
        Add(
            new Text("VictoryText", Lettering.Title with { Size = 64, Rim = 6 })
            {
                Key = key,
                Place = Across.Of(y: 6, height: 92, margin: 70),
            }
        );
        if (about is not null)
            Add(
                new Text("About", Lettering.Heading with { Size = 36, Align = Align.Centre })
                {
                    Key = about,
                    Place = Across.Of(y: 92, AboutHeight, margin: 70),
                }
            );
        Attach(new Animator { Unscaled = true, ["Show"] = new(ArriveSeconds, t => Scale = new(Ease.Back(t))) }).Play("Show");
    }
}
