using System.Buffers;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Ferrowick;

/// <summary>
/// The frames of one animation as a compressed file: their number, then the place, size and packed pixels of each, and a mark.
/// The mark comes last, so a file that was cut short has none and doesn't count.
/// </summary>
static class Sheet
{
    /// <summary>It changes with the format, so that files which can no longer be read are known by their names, and removed.</summary>
    public const string Extension = ".sheet4";

    /// <summary>The letters "FWK4", of which the last counts the versions of this format.</summary>
    const int Mark = 0x46574B34;
    const int MostCells = 64;
    const int MostBytes = 16 << 20;

    public static void Save(string file, Cell[] cells)
    {
        // Two painters may finish the same sheet at once, for the two sides of the street.
        var part = $"{file}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}";
        try
        {
            using (var writer = new BinaryWriter(new GZipStream(File.Create(part), CompressionLevel.Fastest)))
            {
                writer.Write(cells.Length);
                foreach (var cell in cells)
                {
                    writer.Write(MemoryMarshal.AsBytes<int>([cell.X, cell.Y, cell.Image.Width, cell.Image.Height, cell.Image.Bytes]));
                    writer.Write(cell.Image.Data);
                }
                writer.Write(Mark);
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
        try
        {
            using var reader = new BinaryReader(new GZipStream(File.OpenRead(file), CompressionMode.Decompress));
            var cells = new Cell[ReadCount(reader, MostCells)];
            for (var i = 0; i < cells.Length; i++)
                cells[i] = ReadCell(reader);
            // Reading past the end makes the stream check its sum.
            return reader.ReadInt32() == Mark && reader.BaseStream.ReadByte() < 0 ? cells : null;
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
        {
            return null;
        }
    }

    static Cell ReadCell(BinaryReader reader)
    {
        var (x, y) = (reader.ReadInt32(), reader.ReadInt32());
        var (width, height) = (ReadCount(reader, short.MaxValue), ReadCount(reader, short.MaxValue));
        var bytes = ReadCount(reader, MostBytes);
        using var buffer = MemoryPool<byte>.Shared.Rent(bytes);
        var data = buffer.Memory.Span[..bytes];
        reader.BaseStream.ReadExactly(data);
        return new(new(width, height, data), x, y);
    }

    static int ReadCount(BinaryReader reader, int most) =>
        reader.ReadInt32() is > 0 and var count && count <= most ? count : throw new InvalidDataException("A count is out of range.");
}
