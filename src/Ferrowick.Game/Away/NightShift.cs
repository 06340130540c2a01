using SkiaSharp;

namespace Ferrowick;

/// <summary>The picture on the welcome screen: the dwarf asleep over his beer, his mate at work, and a heap of rubies.</summary>
sealed class NightShift : SceneObject
{
    const float Corner = 26;
    const float Rim = 6;
    const float RubySize = 62;
    const float ChestSize = 118;
    const string Sleeper = "stout skin:s2 hair:orange burns beard.dwarf bulb miner:gold overalls:wood,ruby mug calm";
    const string Mate = "small skin:s6 hair:black big miner:tear overalls:navy,gold pickaxe happy";

    static readonly SKPaint line = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = Rim,
        Color = Lettering.Ink,
    };
    Painted? mine,
        ruby,
        chest;

    public NightShift()
        : base("NightShift")
    {
        const float aboveFloor = 30;
        const float mateScale = 0.76f;
        const float letterSize = 40;
        var floor = new System.Numerics.Vector4(0, 1, 0, 1);
        var size = MainCanvas.Wide ? 246 : 320;
        var figure = new Place(16, -aboveFloor - size, size, size) { Anchors = floor };
        var firstLetter = new Place(size * 0.74f, -size - 2, letterSize, letterSize) { Anchors = floor };
        var toSecondLetter = new Vector2(24, -26);
        Children =
        [
            new Figure("Sleeper", Sleeper)
            {
                Canvas = size,
                Speed = 0.4f,
                Place = figure,
            },
            new Figure("Mate", Mate) { Canvas = size * mateScale, Place = figure with { X = size * mateScale } },
            new Snore("z", size: 34, delay: 0) { Place = firstLetter },
            new Snore("Z", size: 46, delay: 0.5f)
            {
                Place = firstLetter with { X = firstLetter.X + toSecondLetter.X, Y = firstLetter.Y + toSecondLetter.Y },
            },
        ];
    }

    protected override void OnDraw(Painter painter)
    {
        // The frame shows the bottom of the main screen's backdrop. Heap and chest keep to its lower right corner.
        const float backdropAboveBottom = 1072;
        var (width, height) = (painter.Size.X, painter.Size.Y);
        var heapFoot = painter.Size - new Vector2(228, 34);
        var chestCorner = painter.Size - new Vector2(144, 142);
        using var frame = new SKRoundRect(SKRect.Create(Rim / 2, Rim / 2, width - Rim, height - Rim), Corner);
        using var outline = new SKPathBuilder();
        outline.AddRoundRect(frame);
        painter.Clip(outline.Detach());
        painter.Picture(ref mine, "Art/backdrop", -236, height - backdropAboveBottom, 1240, 1100);
        DrawHeap(painter, heapFoot);
        painter.Picture(ref chest, "Icons/chest-gold", chestCorner.X, chestCorner.Y, ChestSize, ChestSize);
        painter.Restore();
        painter.FreeCanvas().DrawRoundRect(frame, line);
    }

    /// <summary>Draws the rows from the top down, so that each row overlaps the one above it.</summary>
    void DrawHeap(Painter painter, Vector2 foot)
    {
        const float columnStep = 0.68f * RubySize;
        const float rowStep = 0.58f * RubySize;
        var rows = MainCanvas.Wide ? 6 : 7;
        for (var row = 0; row < rows; row++)
        {
            var number = 1 + row * 3 / 2;
            for (var i = 0; i < number; i++)
            {
                var at = foot + new Vector2((i - number / 2f) * columnStep, -(rows - row - 1) * rowStep - RubySize) + Scatter(row, i);
                painter.Picture(ref ruby, "Icons/ruby", at.X, at.Y, RubySize, RubySize);
            }
        }
    }

    /// <summary>A few units of disorder that are the same in every frame. The factors are arbitrary primes.</summary>
    static Vector2 Scatter(int row, int column) => new((column * 37 + row * 53) % 11 - 5, (column * 29 + row * 17) % 9 - 4);

    /// <summary>A letter that rises and fades with each breath of the sleeper.</summary>
    /// <param name="delay">The part of a breath by which it comes later.</param>
    sealed class Snore(string letter, float size, float delay) : Text("Snore", Lettering.Price with { Size = size })
    {
        const float BreathSeconds = 2.4f;

        protected override void OnCreated() => Value = letter;

        protected override void OnFrame()
        {
            var t = (float)(World.Current.Real.Now / BreathSeconds + 1 - delay) % 1;
            Shift = new(4 * MathF.Sin(t * MathF.Tau), 14 * t);
            Opacity = Math.Min(1, 3 * (1 - t));
        }
    }
}
