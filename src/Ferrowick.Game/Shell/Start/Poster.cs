using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The street as a ready-made bitmap. It loads much faster than any drawing can be painted, so it is the first thing shown.
/// </summary>
/// <param name="middle">where the middle of the street lies in this object's box</param>
/// <param name="top">where the upper edge of the picture lies</param>
/// <param name="size">units for each of its pixels</param>
sealed class Poster(float middle, float top, float size) : SceneObject("Poster")
{
    static readonly SKColor Sky = new(0x7E, 0x9B, 0xD6),
        Dusk = new(0xE9, 0xB0, 0x9C),
        Earth = new(0x50, 0x39, 0x4C);
    const float Kerb = 1000;

    /// <summary>The picture that <see cref="Warm"/> decodes. The first poster of the process takes it and disposes of it.</summary>
    static Task<SKImage>? decodedAhead;

    Task<SKImage>? loading;
    (float Scale, float Window) loadedFor;

    /// <summary>Begins to decode the file before there is a world or a window.</summary>
    public static Task Warm() => decodedAhead = Task.Run(Decode);

    protected override void OnDraw(Painter painter)
    {
        var scale = size * painter.Scale;
        var stage = painter.World.Stage;
        var window = stage.Width * painter.Scale;

        // The first drawing, which goes to a window that is still hidden, only starts the loading. The next one waits for it, and begins anew
        // if the window has come up in another size.
        var isFirst = loading is null;
        if (loadedFor != (scale, window))
        {
            Forget();
            loadedFor = (scale, window);

            // It gets a thread of its own, because the pool is busy during the start.
            loading = Task.Factory.StartNew(
                () => Load(scale, window, stage),
                default,
                TaskCreationOptions.LongRunning,
                TaskScheduler.Default
            );
        }
        if (!isFirst)
            Task.WaitAny(loading!);
        var image = loading is { IsCompletedSuccessfully: true } ? loading.Result : null;
        var at = ToLocal(new(0, stage.Height));
        var kerb = top + Kerb * size;
        painter.Box(image is null ? Dusk : Sky, at.X, at.Y, stage.Width, kerb - at.Y);
        painter.Box(Earth, at.X, kerb, stage.Width, at.Y + stage.Height - kerb);
        if (image is null)
            return;
        var (width, height) = (image.Width / scale * size, image.Height / scale * size);
        painter.Image(image, middle - width / 2, top, width, height);
    }

    /// <summary>
    /// Loads the bitmap and scales it once to the size shown, so that drawing it is a plain copy. In a window that is wider, the street goes
    /// on mirrored on both sides.
    /// </summary>
    static SKImage Load(float scale, float window, Stage stage)
    {
        using var whole = Interlocked.Exchange(ref decodedAhead, null)?.Result ?? Decode();
        var street = whole.Width * scale;
        var width = (int)Math.Max(street, window);
        using var surface = SKSurface.Create(new SKImageInfo(width, (int)(whole.Height * scale), SKColorType.Bgra8888, SKAlphaType.Opaque));
        var canvas = surface.Canvas;
        canvas.Translate((width - street) / 2, 0);
        DrawStreet();
        foreach (var end in (float[])[0, street])
        {
            canvas.Save();
            canvas.Scale(-1, 1, end, 0);
            DrawStreet();
            canvas.Restore();
        }
        stage.Touch();
        return surface.Snapshot();

        void DrawStreet() =>
            canvas.DrawImage(whole, new SKRect(0, 0, street, whole.Height * scale), new SKSamplingOptions(SKFilterMode.Linear));
    }

    static SKImage Decode()
    {
        using var bitmap = SKBitmap.Decode(Path.Combine(AppContext.BaseDirectory, "assets", "Images", "Art", "street.webp"));

        // An image shares the pixels of a bitmap that cannot change, and copies those of any other.
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    protected override void OnDestroyed() => Forget();

    void Forget() => loading?.ContinueWith(done => done.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
}
