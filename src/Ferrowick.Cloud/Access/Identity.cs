using System.Buffers.Binary;
using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ferrowick.Cloud;

/// <summary>
/// A player is a key pair that was made on his machine. His id comes from the public key, so nobody can take another's id on any
/// server, and no server keeps a secret of his.
/// </summary>
public sealed class Identity
{
    public const string FileName = "identity.json";
    const string KeyField = "privateKey";

    /// <summary>A virus scanner or a backup may hold the file for so long, just when the game starts.</summary>
    static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(1);
    static readonly TimeSpan BetweenTries = TimeSpan.FromMilliseconds(50);

    readonly ECDsa key;

    Identity(ECDsa key)
    {
        this.key = key;
        PublicKey = key.ExportSubjectPublicKeyInfo();
        Id = IdOf(PublicKey);
    }

    /// <summary>"a_" and decimal digits.</summary>
    public string Id { get; }

    /// <summary>Whether the key was made just now, for whatever reason. The player then has a new id.</summary>
    public bool IsNew { get; private init; }

    /// <summary>Whether the key file was damaged and has been set aside.</summary>
    public bool ReplacesDamaged { get; private init; }

    /// <summary>Whether the key file exists but could not be read. The player then has a temporary id until the program ends.</summary>
    public bool IsUnreadable { get; private init; }

    internal byte[] PublicKey { get; }

    /// <summary>A new identity that is not saved anywhere.</summary>
    public static Identity Create() => new(NewKey()) { IsNew = true };

    /// <summary>Reads the identity in a data folder. If the folder has none yet, one is created and saved there.</summary>
    public static Identity Open(string folder)
    {
        var file = Path.Combine(folder, FileName);
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(BetweenTries))
            try
            {
                return ReadOrCreate(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (!File.Exists(file) || waited.Elapsed >= LongestHold)
                    return new(NewKey()) { IsNew = true, IsUnreadable = File.Exists(file) };
            }
    }

    static Identity ReadOrCreate(string file)
    {
        var hadFile = File.Exists(file);
        if (hadFile && ReadKey(File.ReadAllText(file)) is { } kept)
            return new(kept);
        if (hadFile)
            File.Move(file, $"{file}.broken-{DateTime.UtcNow.Ticks}");
        var key = NewKey();
        WriteKey(file, key);
        return new(key) { IsNew = true, ReplacesDamaged = hadFile };
    }

    /// <summary>
    /// Writes the key file again if it is missing: the folder was removed during play, or the disk was full at the start.
    /// </summary>
    public void KeepIn(string folder)
    {
        var file = Path.Combine(folder, FileName);
        try
        {
            if (!File.Exists(file))
                lock (key)
                    WriteKey(file, key);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The next call tries again.
        }
    }

    /// <summary>The first 128 bits of the key's hash.</summary>
    internal static string IdOf(byte[] publicKey) =>
        "a_" + BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(publicKey)).ToString(CultureInfo.InvariantCulture);

    internal byte[] Sign(byte[] message)
    {
        lock (key)
            return key.SignData(message, HashAlgorithmName.SHA256);
    }

    static ECDsa NewKey() => ECDsa.Create(ECCurve.NamedCurves.nistP256);

    static ECDsa? ReadKey(string json)
    {
        try
        {
            var key = ECDsa.Create();
            key.ImportPkcs8PrivateKey(Convert.FromBase64String((string?)JsonNode.Parse(json)?[KeyField] ?? ""), out _);
            return key;
        }
        catch (Exception error)
            when (error is JsonException or FormatException or InvalidOperationException or ArgumentException or CryptographicException)
        {
            return null;
        }
    }

    static void WriteKey(string file, ECDsa key)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var temporary = file + ".new";
        File.Delete(temporary);

        // On Windows the data folder is in the player's profile, which other users cannot read anyway.
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(temporary, options))
        {
            using (var writer = new Utf8JsonWriter(stream))
                new JsonObject { [KeyField] = Convert.ToBase64String(key.ExportPkcs8PrivateKey()) }.WriteTo(writer);
            stream.Flush(flushToDisk: true);
        }
        File.Move(temporary, file);
    }
}
