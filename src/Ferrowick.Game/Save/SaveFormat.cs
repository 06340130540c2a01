using System.IO.Compression;
using Ferrowick.Format;

namespace Ferrowick;

/// <summary>
/// Packs the record into bytes: one object graph, compressed with GZip. The local file and its cloud copies hold these bytes.
/// </summary>
public static class SaveFormat
{
    public const int MostBytes = 10 << 20;

    /// <summary>A late game takes about a hundredth of it. Decoding costs up to twenty times the bytes in memory.</summary>
    const int MostUnpacked = 8 << 20;

    const int ChunkBytes = 64 << 10;
    const int ZipBufferBytes = 16 << 10;

    public static byte[] Pack(SaveFile file)
    {
        var packed = new MemoryStream(ChunkBytes);
        using (var zip = new BufferedStream(new GZipStream(packed, CompressionLevel.Fastest), ZipBufferBytes))
            GraphWriter.Write(zip, file);
        return packed.ToArray();
    }

    /// <summary>Throws if the bytes are truncated, too many, or not a save.</summary>
    public static SaveFile Unpack(byte[] bytes)
    {
        if (bytes.Length > MostBytes)
            throw new InvalidDataException($"{bytes.Length} bytes are too many for a save.");
        using var zip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        var plain = new MemoryStream();
        var part = new byte[ChunkBytes];
        for (int read; (read = zip.Read(part)) > 0; plain.Write(part, 0, read))
            if (plain.Length > MostUnpacked)
                throw new InvalidDataException("The file unpacks to more bytes than any save has.");
        plain.Position = 0;
        return GraphReader.Read<SaveFile>(plain);
    }
}
