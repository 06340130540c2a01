using System.Buffers.Text;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Ferrowick.Cloud;

/// <summary>
/// How a player shows a server who he is: his public key, and his signature over the server's time and the host name that he dialled.
/// It travels in the Authorization header, never in an address, and must not be logged.
/// </summary>
public static class Proof
{
    public const string Header = "Authorization";
    const string Scheme = "Ferrowick ";

    public static readonly TimeSpan Life = TimeSpan.FromMinutes(5);

    public static string Make(Identity player, DateTime serverTime, string host)
    {
        var time = serverTime.Ticks.ToString(CultureInfo.InvariantCulture);
        return $"{Scheme}{time}.{Base64Url.EncodeToString(player.PublicKey)}.{Base64Url.EncodeToString(player.Sign(Signed(time, host)))}";
    }

    /// <summary>The player's id if the proof is valid for this host at this time; otherwise null.</summary>
    public static string? Check(string proof, DateTime now, string host)
    {
        if (
            !proof.StartsWith(Scheme, StringComparison.Ordinal)
            || proof[Scheme.Length..].Split('.') is not [var time, var key, var signature]
        )
            return null;
        if (
            !long.TryParse(time, NumberStyles.None, CultureInfo.InvariantCulture, out var ticks)
            || Math.Abs(now.Ticks - ticks) > Life.Ticks
        )
            return null;
        try
        {
            var publicKey = Base64Url.DecodeFromChars(key);
            using var checker = ECDsa.Create();
            checker.ImportSubjectPublicKeyInfo(publicKey, out _);
            var isSigned = checker.VerifyData(Signed(time, host), Base64Url.DecodeFromChars(signature), HashAlgorithmName.SHA256);
            return isSigned ? Identity.IdOf(publicKey) : null;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or PlatformNotSupportedException)
        {
            return null;
        }
    }

    /// <summary>The bytes that are signed. The host's letter case and the brackets of an IPv6 address make no difference.</summary>
    static byte[] Signed(string time, string host) => Encoding.UTF8.GetBytes($"{Scheme}{time} {host.Trim('[', ']').ToLowerInvariant()}");
}
