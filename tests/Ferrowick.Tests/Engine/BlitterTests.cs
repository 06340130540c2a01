/*
 * What the stage draws through the blitter is compared with what Skia draws from the same scene.
 * Drawn gives the stage a surface whose pixels it can reach, DrawnBySkia a bare canvas, and
 * Difference measures the largest gap between the two results. Both draw into a window cut out of
 * a larger bitmap filled with a guard colour, so a write past the window's edge lands in memory
 * that can be checked. Tests set the image, box and clip of the shared easel before each drawing.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Ferrowick.Tests;

/// <summary>The blitter writes through bare pointers, several pixels at a time. These are the places where that could go wrong.</summary>
public sealed class BlitterTests : IDisposable
{
    // At this size a unit is exactly a sixteenth of a pixel, and the tiles at the right and the lower edge are cut short.
    const int WindowWidth = 120;
    const int WindowHeight = 70;

    /// <summary>Pixels of memory on every side of the window, which must stay as they are.</summary>
    const int Guard = 16;
    static readonly SKColor GuardColour = SKColors.Magenta;
    static readonly SKRectI Window = SKRectI.Create(Guard, Guard, WindowWidth, WindowHeight);

    readonly World world = new();
    readonly Easel easel = new() { Place = Place.Fill };

    /// <summary>
    /// The ground is added before the easel and so lies below it. It is opaque, which gives
    /// translucent pixels a known colour to mix with.
    /// </summary>
    public BlitterTests()
    {
        world.Stage.Resize(WindowWidth, WindowHeight);
        world.Add(new Plain("Ground", SKColors.Teal) { Place = Place.Fill });
        world.Add(easel);
    }

    public void Dispose() => world.Dispose();

    sealed class Easel() : SceneObject("Easel")
    {
        public PackedImage? Image { get; set; }

        /// <summary>In pixels, as is the clip.</summary>
        public SKRect Box { get; set; }
        /// <summary>
        /// The whole window unless a test narrows it.
        /// </summary>
        public SKRect Clip { get; set; } = SKRect.Create(WindowWidth, WindowHeight);

        protected internal override void OnDraw(Painter painter)
        {
            // Units in one pixel. At a scale of 1/16 this is 16, so a box at pixel 13 is drawn at
            // unit 208.
            var unit = 1 / painter.Scale;
            painter.Clip(Clip.Left * unit, Clip.Top * unit, Clip.Width * unit, Clip.Height * unit);
            painter.Image(Image!, Box.Left * unit, Box.Top * unit, Box.Width * unit, Box.Height * unit);
            // Takes back the clip, which would otherwise hold for what is drawn next.
            painter.Restore();
        }
    }

    /// <summary>
    /// Widths of 7, 8 and 9 lie around a group of eight pixels, and 43 leaves a remainder of three,
    /// so both full groups and leftovers are copied.
    /// </summary>
    [Theory]
    [InlineData(1, true, 1)]
    [InlineData(7, false, 1)]
    [InlineData(8, false, 0.5f)]
    [InlineData(9, true, 1)]
    [InlineData(43, true, 0.5f)]
    [InlineData(43, false, 1)]
    public void An_image_that_crosses_the_window_and_a_clip_pixel_by_pixel_is_copied_as_Skia_does(int width, bool opaque, float opacity)
    {
        const int Rounding = 3;
        using var image = Speckles(width, height: 5, opaque);
        easel.Image = image;
        easel.Opacity = opacity;
        // The second clip cuts in from each side. For every x the image also moves down: with a
        // width of 43, x = -43 gives y = -5, just above the window, and x = 120 gives 163 * 75 /
        // 163 - 5 = 70, just below it. So all four edges are crossed at many offsets.
        foreach (var clip in (SKRect[])[SKRect.Create(WindowWidth, WindowHeight), new(13, 2, WindowWidth - 9, WindowHeight - 2)])
            for (var x = -width; x <= WindowWidth; x++)
            {
                // It goes from above the window to below it.
                var y = (x + width) * (WindowHeight + image.Height) / (WindowWidth + width) - image.Height;
                easel.Clip = clip;
                easel.Box = SKRect.Create(x, y, width, image.Height);
                Assert.True(Difference(Drawn(), DrawnBySkia()) <= Rounding, $"at {x}, {y} in {clip}");
            }
    }

    [Fact]
    public void A_shade_over_pictures_lies_above_those_drawn_before_it_and_below_those_after_it()
    {
        const int Rounding = 3;
        using var image = Speckles(43, WindowHeight, opaque: false);
        easel.Image = image;
        easel.Box = SKRect.Create(30, 0, image.Width, image.Height);
        // Translucent, so that the first picture shows through it. The two pictures overlap
        // between x = 50 and 73, where a wrong order of any of the three would change the colours.
        world.Add(new Plain("Shade", SKColors.Navy.WithAlpha(150)) { Place = Place.Fill });
        world.Add(
            new Easel
            {
                Place = Place.Fill,
                Image = image,
                Box = SKRect.Create(50, 0, image.Width, image.Height),
            }
        );

        Assert.InRange(Difference(Drawn(), DrawnBySkia()), 0, Rounding);
    }

    /// <summary>
    /// The same disc is drawn on a clear ground and on one with an alpha of 1. The second has no
    /// fully clear pixels to leave out, so if too much of the first were skipped, the two would
    /// differ by more than the faint ground explains.
    /// </summary>
    [Theory]
    [InlineData(0.7f)]
    [InlineData(1)]
    [InlineData(3.3f)]
    public void The_clear_ends_of_a_stretched_picture_are_left_out_and_nothing_else(float scale)
    {
        const int Side = 20;
        const int Faintest = 1;
        using var disc = Disc(SKColors.Transparent);
        using var discOnFaintGround = Disc(SKColors.Black.WithAlpha(Faintest));
        // The extra pixel of width means that even a scale of 1 stretches the picture, from 20 to
        // 21 pixels.
        easel.Box = SKRect.Create(10, 2, Side * scale + 1, Side * scale);
        easel.Image = disc;
        var drawn = Drawn();
        easel.Image = discOnFaintGround;

        Assert.InRange(Difference(drawn, Drawn()), 0, 2 * Faintest);

        // The integer radius is 6 around the centre at 10, which leaves about four clear columns
        // at each end of a row.
        static PackedImage Disc(SKColor ground) =>
            PackedImage.Paint(
                Side,
                Side,
                canvas =>
                {
                    canvas.Clear(ground);
                    using var white = new SKPaint { Color = SKColors.White };
                    canvas.DrawCircle(Side / 2, Side / 2, Side / 3, white);
                }
            );
    }

    [Theory]
    [InlineData(1, 1, 0)]
    [InlineData(2.5f, 0.3f, 0)]
    [InlineData(-1, 1, 0)]
    [InlineData(1, 1, 37)]
    [InlineData(1e-9f, 1e-9f, 37)]
    [InlineData(1e30f, 1e30f, 0)]
    [InlineData(float.NaN, 1, 0)]
    public void No_place_however_absurd_draws_outside_the_window_or_breaks_the_frame(float scaleX, float scaleY, float turn)
    {
        float[] places = [-1e12f, -3.5f, WindowWidth - 0.5f, float.NaN];
        float[] sizes = [-20, 0, 0.6f, 9, 3e12f, float.PositiveInfinity];
        using var image = Speckles(9, 9, opaque: true);
        easel.Image = image;
        easel.Scale = new(scaleX, scaleY);
        easel.Turn = turn;
        // Four places with six widths and six heights make 144 boxes for each row of data.
        foreach (var box in from place in places from width in sizes from height in sizes select SKRect.Create(place, 1, width, height))
        {
            easel.Box = box;
            using var memory = Drawn();
            using var canvas = new SKCanvas(memory);
            // The window itself is painted over with the guard colour, since anything may have
            // been drawn there. Any other colour that is left must have been written outside it.
            canvas.ClipRect(Window);
            canvas.Clear(GuardColour);
            // As a number an SKColor is ARGB, which in little-endian memory is the byte order of
            // Bgra8888, so whole pixels can be compared. The guard colour is opaque, so
            // premultiplying leaves it as it is.
            Assert.False(MemoryMarshal.Cast<byte, uint>(memory.GetPixelSpan()).ContainsAnyExcept((uint)GuardColour), $"{box}");
        }
        Assert.Empty(world.Errors);
    }

    /// <summary>
    /// Rgb565 has only 5 or 6 bits for a channel, in steps of about 8 or 4 out of 255, and so needs
    /// a wider tolerance.
    /// </summary>
    [Theory]
    [InlineData(SKColorType.Rgba8888, 3)]
    [InlineData(SKColorType.Rgb565, 12)]
    public void A_window_that_keeps_its_colours_in_another_form_shows_the_same_picture(SKColorType form, int rounding)
    {
        using var image = Speckles(43, 20, opaque: false);
        easel.Image = image;
        easel.Box = SKRect.Create(30, 20, image.Width, image.Height);
        using var other = Drawn(form);

        Assert.InRange(Difference(other.Copy(SKColorType.Bgra8888), Drawn()), 0, rounding);
    }

    /// <summary>Short runs of colours by chance. Unless it is opaque, some are translucent and some clear.</summary>
    static PackedImage Speckles(int width, int height, bool opaque)
    {
        // A fixed seed, so a failure can be repeated.
        var random = new Random(1);
        byte[] alphas = opaque ? [255] : [0, 90, 255];
        using var bitmap = new SKBitmap(PackedImage.InfoOf(width, height));
        var colour = SKColors.Orange;
        for (var pixel = 0; pixel < width * height; pixel++)
        {
            bitmap.SetPixel(pixel % width, pixel / width, colour);
            // Half of the time the colour is kept for the next pixel, which makes runs of two on
            // average, some of them going on into the next row.
            if (random.Next(2) == 0)
                colour = new SKColor((uint)random.Next()).WithAlpha(alphas[random.Next(alphas.Length)]);
        }
        using var pixels = bitmap.PeekPixels();
        return PackedImage.Of(pixels, SKRectI.Create(width, height));
    }

    /// <summary>The window's memory with the guard around it, after the stage has drawn there.</summary>
    SKBitmap Drawn(SKColorType form = SKColorType.Bgra8888)
    {
        var memory = GuardedMemory(form);
        using var all = memory.PeekPixels();
        // The window shares the memory and the row length of the whole bitmap, so what is drawn
        // appears in the bitmap that is returned. The caller has to dispose of it.
        using var window = all.ExtractSubset(Window);
        using var surface = SKSurface.Create(window);
        world.Stage.Draw(surface.Canvas);
        return memory;
    }

    /// <summary>The stage cannot reach the pixels of a canvas without a surface, so it leaves everything to Skia.</summary>
    SKBitmap DrawnBySkia()
    {
        var memory = GuardedMemory(SKColorType.Bgra8888);
        using var window = new SKBitmap();
        // The subset points into the same pixels and copies nothing.
        memory.ExtractSubset(window, Window);
        using var canvas = new SKCanvas(window);
        world.Stage.Draw(canvas);
        return memory;
    }

    static SKBitmap GuardedMemory(SKColorType form)
    {
        var memory = new SKBitmap(WindowWidth + 2 * Guard, WindowHeight + 2 * Guard, form, SKAlphaType.Premul);
        memory.Erase(GuardColour);
        return memory;
    }

    /// <summary>The most by which a channel of a pixel differs. Both bitmaps are used up.</summary>
    static int Difference(SKBitmap first, SKBitmap second)
    {
        // Both must have the same size and colour form, since they are compared byte by byte. The
        // guard is compared as well.
        using (first)
        using (second)
        {
            ReadOnlySpan<byte> a = first.GetPixelSpan();
            ReadOnlySpan<byte> b = second.GetPixelSpan();
            var most = 0;
            // Jumps from one differing byte to the next. If the first ten bytes are equal, it
            // starts at 10, compares, and looks on from 11; equal bitmaps give 0 without a single
            // pass.
            for (var at = a.CommonPrefixLength(b); at < a.Length; at += 1 + a[(at + 1)..].CommonPrefixLength(b[(at + 1)..]))
                most = Math.Max(most, Math.Abs(a[at] - b[at]));
            return most;
        }
    }
}
