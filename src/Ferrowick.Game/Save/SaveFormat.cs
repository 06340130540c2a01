using System.IO.Compression;
using Ferrowick.Format;

namespace Ferrowick;

/// <summary>The record as bytes: GZip around one graph. The local file and every copy of it are these bytes.</summary>
public static class SaveFormat
{
    public const int MostBytes = 10 << 20;

    /// <summary>A late game takes about a hundredth of it. Decoding costs up to twenty times the bytes in memory.</summary>
    const int MostUnpacked = 8 << 20;

    public static byte[] Pack(SaveFile file)
    {
        var packed = new MemoryStream(1 << 16);
        using (var zip = new BufferedStream(new GZipStream(packed, CompressionLevel.Fastest), 1 << 14))
            GraphWriter.Write(zip, file);
        return packed.ToArray();
    }

    /// <summary>Throws when the bytes are cut, foreign or too many.</summary>
    public static SaveFile Unpack(byte[] bytes)
    {
        if (bytes.Length > MostBytes)
            throw new InvalidDataException($"{bytes.Length} bytes are no save.");
        using var zip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        var plain = new MemoryStream();
        var part = new byte[1 << 16];
        for (int read; (read = zip.Read(part)) > 0; plain.Write(part, 0, read))
            if (plain.Length > MostUnpacked)
                throw new InvalidDataException("It swells beyond any save.");
        plain.Position = 0;
        return GraphReader.Read<SaveFile>(plain);
    }
}
