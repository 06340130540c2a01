using System.Numerics;
using System.Security.Cryptography;

namespace Ferrowick.Cloud;

/// <summary>
/// Wine has no keys on elliptic curves, without which no player has an id. In a build for Wine the cloud's code finds this class in place of
/// the system's. It can make keys and sign on the curve P-256, slowly, and it keeps no secret from a listener: it is for trials alone.
/// </summary>
sealed class ECDsa : System.Security.Cryptography.ECDsa
{
    const int Bytes = 32;

    static readonly BigInteger field = Number("FFFFFFFF00000001000000000000000000000000FFFFFFFFFFFFFFFFFFFFFFFF");
    static readonly BigInteger order = Number("FFFFFFFF00000000FFFFFFFFFFFFFFFFBCE6FAADA7179E84F3B9CAC2FC632551");
    static readonly Point generator = new(
        Number("6B17D1F2E12C4247F8BCE6E563A440F277037D812DEB33A0F4A13945D898C296"),
        Number("4FE342E2FE1A7F9B8EE7EB4A7C0F9E162BCE33576B315ECECBB6406837BF51F5")
    );

    BigInteger secret = Random();

    public static new ECDsa Create() => new();

    public static new ECDsa Create(ECCurve _) => new();

    public override byte[] SignHash(byte[] hash)
    {
        var once = Random();
        var first = Times(once, generator).X % order;
        var second = Inverse(once, order) * (Number(hash) + first * secret) % order;
        return [.. Written(first), .. Written(second)];
    }

    public override bool VerifyHash(byte[] hash, byte[] signature) => throw new NotSupportedException("Only servers check signatures.");

    public override ECParameters ExportParameters(bool includePrivateParameters)
    {
        var open = Times(secret, generator);
        return new()
        {
            Curve = ECCurve.NamedCurves.nistP256,
            Q = new() { X = Written(open.X), Y = Written(open.Y) },
            D = includePrivateParameters ? Written(secret) : null,
        };
    }

    public override void ImportParameters(ECParameters parameters) => secret = Number(parameters.D!);

    static Point Times(BigInteger factor, Point point)
    {
        Point? sum = null;
        for (var bit = (int)factor.GetBitLength() - 1; bit >= 0; bit--)
        {
            if (sum is { } half)
                sum = Sum(half, half);
            if (!(factor >> bit).IsEven)
                sum = sum is { } other ? Sum(other, point) : point;
        }
        return sum!.Value;
    }

    /// <summary>The factors that come up here never add a point to its opposite.</summary>
    static Point Sum(Point one, Point other)
    {
        var slope =
            one == other ? 3 * (one.X * one.X - 1) * Inverse(2 * one.Y, field) : (other.Y - one.Y) * Inverse(other.X - one.X, field);
        var x = Rest(slope * slope - one.X - other.X);
        return new(x, Rest(slope * (one.X - x) - one.Y));
    }

    static BigInteger Rest(BigInteger value) => (value % field + field) % field;

    static BigInteger Inverse(BigInteger value, BigInteger prime) => BigInteger.ModPow((value % prime + prime) % prime, prime - 2, prime);

    static BigInteger Random() => Number(RandomNumberGenerator.GetBytes(Bytes)) % (order - 1) + 1;

    static BigInteger Number(string digits) => Number(Convert.FromHexString(digits));

    static BigInteger Number(byte[] bytes) => new(bytes, isUnsigned: true, isBigEndian: true);

    static byte[] Written(BigInteger value)
    {
        var bytes = value.ToByteArray(isUnsigned: true, isBigEndian: true);
        return [.. new byte[Bytes - bytes.Length], .. bytes];
    }

    readonly record struct Point(BigInteger X, BigInteger Y);
}
