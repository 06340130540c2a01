using SkiaSharp;

namespace Ferrowick;

/// <summary>A picture from the cloud's storage. An hourglass turns until it is there, and a stand-in shows if it cannot be had.</summary>
public sealed class StorageImage : Image
{
    /// <summary>Larger pictures are refused: a small file could claim a size that fills all memory.</summary>
    const int LongestSide = 4096;
    const float SpinnerSize = 120;

    readonly Spinner spinner;

    public StorageImage(string name, string storageUrl)
        : base(name)
    {
        StorageUrl = storageUrl;
        spinner = Add(new Spinner { Place = Place.At(0.5f, 0.5f, SpinnerSize, SpinnerSize) });
    }

    string StorageUrl { get; }
    public required string StandIn { get; init; }
    public SKColor StandInTint { get; init; }

    string PictureName => $"storage {StorageUrl}";

    protected override void OnEnabled() => LoadImage();

    void LoadImage()
    {
        if (World.Current.Pictures.Knows(PictureName))
            Show();
        else
            Start(StorageFile.Load(StorageUrl, World.Current.Device.Cache, Decode, Arrive));
    }

    void Arrive(Drawing? drawing)
    {
        if (drawing is not null)
        {
            World.Current.Pictures.Define(PictureName, drawing);
            Show();
            return;
        }
        spinner.Active = false;
        Picture = StandIn;
        Tint = StandInTint;
    }

    void Show()
    {
        spinner.Active = false;
        Picture = PictureName;
        Tint = default;
    }

    /// <summary>The picture keeps its shape, and stands on the lower edge of its box.</summary>
    static Drawing? Decode(byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is not { Info: { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide } })
            return null;
        using var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) != SKCodecResult.Success)
            return null;
        var image = SKImage.FromBitmap(bitmap);
        return new(image.Width, image.Height, Paint);

        void Paint(SKCanvas canvas, int width, int height, float scale)
        {
            var fit = Math.Min((float)width / image.Width, (float)height / image.Height);
            var size = new SKSize(image.Width * fit, image.Height * fit);
            var box = SKRect.Create(new SKPoint((width - size.Width) / 2, height - size.Height), size);
            canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
    }
}
