using System.Buffers.Binary;
using SkiaSharp;

namespace Ferrowick;

/// <summary>One frame of an animation, cut down to what can be seen. X and Y lead from the feet to its corner.</summary>
public readonly record struct Cell(SKImage Image, int X, int Y);

/// <summary>
/// The frames of one animation as a file: a PNG with the frames side by side, and behind it a table of where each one belongs.
/// The table comes last, so a file that was cut short has none and doesn't count.
/// </summary>
static class Sheet
{
    const int Mark = 0x46574B31; // "FWK1"

    public static void Save(string file, Cell[] cells)
    {
        int width = cells.Sum(c => c.Image.Width + 1),
            height = cells.Max(c => c.Image.Height);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var table = new byte[cells.Length * 16 + 8];
        int x = 0,
            at = 0;
        void Write(int number) => BinaryPrimitives.WriteInt32LittleEndian(table.AsSpan((at += 4) - 4), number);
        foreach (var cell in cells)
        {
            surface.Canvas.DrawImage(cell.Image, x, 0, SKSamplingOptions.Default);
            x += cell.Image.Width + 1;
            foreach (var number in (ReadOnlySpan<int>)[cell.X, cell.Y, cell.Image.Width, cell.Image.Height])
                Write(number);
        }
        Write(cells.Length);
        Write(Mark);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        using var png =
            pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3))
            ?? throw new IOException("The frames could not be packed.");
        // Two painters may finish the same sheet at once, for the two sides of the street.
        var part = $"{file}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}";
        try
        {
            using (var stream = File.Create(part))
            {
                stream.Write(png.AsSpan());
                stream.Write(table);
            }
            File.Move(part, file, overwrite: true);
        }
        finally
        {
            File.Delete(part);
        }
    }

    /// <summary>The frames of a file, or null when it isn't there or isn't whole.</summary>
    public static Cell[]? Load(string file)
    {
        if (!File.Exists(file))
            return null;
        var bytes = File.ReadAllBytes(file);
        int Read(int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at));
        if (bytes.Length < 24 || Read(bytes.Length - 4) != Mark)
            return null;
        int count = Read(bytes.Length - 8),
            table = bytes.Length - 8 - 16 * count;
        if (count is < 1 or > 64 || table < 8)
            return null;
        using var sheet = SKBitmap.Decode(bytes.AsSpan(0, table));
        if (sheet == null)
            return null;
        var cells = new Cell[count];
        for (int i = 0, x = 0; i < count; i++)
        {
            int at = table + 16 * i,
                width = Read(at + 8),
                height = Read(at + 12);
            if (width < 1 || height < 1 || x + width > sheet.Width || height > sheet.Height)
                return null;
            cells[i] = new(Cut(sheet, SKRectI.Create(x, 0, width, height)), Read(at), Read(at + 4));
            x += width + 1;
        }
        return cells;
    }

    /// <summary>A part of a picture for itself. An image made straight from the part would keep whole rows of the picture, and the library's own copy takes milliseconds.</summary>
    public static SKImage Cut(SKBitmap from, SKRectI box)
    {
        using var own = new SKBitmap(new SKImageInfo(box.Width, box.Height, from.ColorType, from.AlphaType));
        ReadOnlySpan<byte> source = from.GetPixelSpan();
        var target = own.GetPixelSpan();
        int length = box.Width * from.BytesPerPixel;
        for (int y = 0; y < box.Height; y++)
            source.Slice((box.Top + y) * from.RowBytes + box.Left * from.BytesPerPixel, length).CopyTo(target[(y * own.RowBytes)..]);
        own.SetImmutable();
        return SKImage.FromBitmap(own);
    }
}
