using System.Runtime.InteropServices;
using SkiaSharp;

namespace Ferrowick.Tests;

public class PackedImageTests
{
    const int WindowWidth = 320;
    const int WindowHeight = 180;

    [Theory]
    [InlineData(1, 1, 0)]
    [InlineData(7, 3, 1)]
    [InlineData(64, 40, 0.5)]
    [InlineData(133, 21, 0.1)]
    [InlineData(1999, 600, 0.01)]
    public void A_packed_image_has_every_pixel_as_it_was_painted(int width, int height, double shareOfChanges)
    {
        var random = new Random(1);
        using var painted = new SKBitmap(PackedImage.InfoOf(width, height));
        uint colour = 0;
        foreach (ref var pixel in MemoryMarshal.Cast<byte, uint>(painted.GetPixelSpan()))
        {
            if (random.NextDouble() < shareOfChanges)
                colour = random.Next(3) == 0 ? 0 : 0xFF000000 | (uint)random.Next();
            pixel = colour;
        }
        using var source = SKImage.FromBitmap(painted);

        using var packed = PackedImage.Paint(width, height, canvas => canvas.DrawImage(source, 0, 0, SKSamplingOptions.Default));

        using var unpacked = packed.Unpack();
        using var pixels = unpacked.PeekPixels();
        Assert.True(pixels.GetPixelSpan().SequenceEqual(painted.GetPixelSpan()));
    }

    [Theory]
    [InlineData(301, 203, 1, 1, 0, 1)]
    [InlineData(-111, -57, 1, 1, 0, 1)]
    [InlineData(1700, 950, 1, 1, 0, 0.4f)]
    [InlineData(1902, 300, 1, 1, 0, 1)]
    [InlineData(301, 203, 1.3f, 0.8f, 0, 1)]
    [InlineData(700, 300, 6, 6, 0, 0.7f)]
    [InlineData(301, 203, -1, 1, 0, 1)]
    [InlineData(301, 203, 1, 1, 2, 1)]
    [InlineData(-90, 900, 1.5f, 1.5f, 130, 0.6f)]
    public void A_picture_put_straight_into_the_window_looks_as_Skia_draws_it(
        float x,
        float y,
        float scaleX,
        float scaleY,
        float turn,
        float opacity
    )
    {
        // Skia weighs neighbouring pixels in sixteenths only.
        const int Unseen = 18;
        using var world = new World(pictures: new(_ => new(1, 1, PaintDiscs)));
        world.Stage.Resize(WindowWidth, WindowHeight);
        world.Add(new Plain("Ground", SKColors.Teal) { Place = Place.Fill });
        world.Add(
            new Image("Discs", "discs")
            {
                Place = new(x, y, 402, 330),
                Scale = new(scaleX, scaleY),
                Turn = turn,
                Opacity = opacity,
            }
        );
        world.Stage.Picture().Dispose();
        world.Pictures.Finish();

        using var straight = SKBitmap.FromImage(world.Stage.Picture());
        // The stage cannot reach the pixels of a canvas without a surface, so it leaves everything to Skia.
        using var bySkia = new SKBitmap(straight.Info);
        using var canvas = new SKCanvas(bySkia);
        world.Stage.Draw(canvas);

        Assert.Contains(straight.Pixels, pixel => pixel != SKColors.Teal);
        Assert.InRange(straight.Bytes.Zip(bySkia.Bytes, (ours, theirs) => Math.Abs(ours - theirs)).Max(), 0, Unseen);

        static void PaintDiscs(SKCanvas canvas, int width, int height, float scale)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Orange };
            canvas.DrawOval(SKRect.Create(1, 1, width - 2, height - 12), paint);
            paint.Color = SKColors.Navy.WithAlpha(140);
            canvas.DrawCircle(width - 22, height - 22, 20, paint);
        }
    }
}
