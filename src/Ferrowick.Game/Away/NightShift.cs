using SkiaSharp;

namespace Ferrowick;

/// <summary>The mine at night: the dwarf has nodded off over his beer, his mate goes on, and the heap has grown.</summary>
sealed class NightShift : SceneObject
{
    const float Corner = 26,
        Rim = 6,
        Ruby = 62;
    const string Sleeper = "stout skin:s2 hair:orange burns beard.dwarf bulb miner:gold overalls:wood,ruby mug calm";
    const string Mate = "small skin:s6 hair:black big miner:tear overalls:navy,gold pickaxe happy";

    static readonly SKPaint line = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = Rim,
        Color = Type.Ink,
    };
    Painted? mine,
        ruby,
        chest;

    public NightShift()
        : base("NightShift")
    {
        var floor = new System.Numerics.Vector4(0, 1, 0, 1);
        var size = MainCanvas.Wide ? 246 : 320;
        Children =
        [
            new Figure("Sleeper", Sleeper)
            {
                Canvas = size,
                Speed = 0.4f,
                Place = new(16, -30 - size, size, size) { Anchors = floor },
            },
            new Figure("Mate", Mate)
            {
                Canvas = size * 0.76f,
                Place = new(size * 0.76f, -30 - size, size, size) { Anchors = floor },
            },
            new Snore("z", 34, 0) { Place = new(size * 0.74f, -size - 2, 40, 40) { Anchors = floor } },
            new Snore("Z", 46, 0.5f) { Place = new(size * 0.74f + 24, -size - 28, 40, 40) { Anchors = floor } },
        ];
    }

    protected override void OnDraw(Painter painter)
    {
        var (width, height) = (painter.Size.X, painter.Size.Y);
        using var frame = new SKRoundRect(SKRect.Create(Rim / 2, Rim / 2, width - Rim, height - Rim), Corner);
        using var outline = new SKPathBuilder();
        outline.AddRoundRect(frame);
        painter.Clip(outline.Detach());
        painter.Picture(ref mine, "Art/backdrop", -236, height - 1072, 1240, 1100);
        Heap(painter, width - 228, height - 34);
        painter.Picture(ref chest, "Icons/chest-gold", width - 144, height - 142, 118, 118);
        painter.Restore();
        painter.Free().DrawRoundRect(frame, line);
    }

    /// <summary>From the top down, so that each ruby leans on those below.</summary>
    void Heap(Painter painter, float middle, float floor)
    {
        var rows = MainCanvas.Wide ? 6 : 7;
        for (var row = 0; row < rows; row++)
        {
            var number = 1 + row * 3 / 2;
            for (var i = 0; i < number; i++)
            {
                var aside = (i * 37 + row * 53) % 11 - 5;
                var lower = (i * 29 + row * 17) % 9 - 4;
                painter.Picture(
                    ref ruby,
                    "Icons/ruby",
                    middle + (i - number / 2f) * Ruby * 0.68f + aside,
                    floor - (rows - row - 1) * Ruby * 0.58f - Ruby + lower,
                    Ruby,
                    Ruby
                );
            }
        }
    }

    /// <summary>One breath of a sleeper.</summary>
    sealed class Snore(string letter, float size, float late) : Text("Snore", Type.Price with { Size = size })
    {
        const float Breath = 2.4f;

        protected override void OnCreated() => Value = letter;

        protected override void OnFrame()
        {
            var t = (float)(World.Current.Real.Now / Breath + 1 - late) % 1;
            Shift = new(4 * MathF.Sin(t * MathF.Tau), 14 * t);
            Opacity = Math.Min(1, 3 * (1 - t));
        }
    }
}
