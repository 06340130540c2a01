using System.Security.Cryptography;

namespace Ferrowick.Cloud;

/// <summary>The secret code that opens the operators' console. The cloud keeps only a salted hash, where no player can read it.</summary>
public static class ConsoleCode
{
    const string Place = "ConsoleCode";
    const int Rounds = 100_000;
    const int SaltBytes = 16;
    const int HashBytes = 32;

    const int FreeTries = 3;

    /// <summary>An empty code shuts the console.</summary>
    public static void Set(Records records, string code)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        var kept = new Dictionary<string, object?> { ["Salt"] = salt, ["Hash"] = Hash(code, salt) };
        records.In(Databases.Operators).Set(Place, code.Length == 0 ? null : kept);
    }

    /// <param name="caller">
    /// from where the code comes: tries are counted for each address, so that a stranger cannot shut the operators out
    /// </param>
    internal static Outcome Check(Records records, string code, string caller)
    {
        var operators = records.In(Databases.Operators);
        var kept = operators.Get(Place);
        if (kept["Salt"].Bytes is not { } salt || kept["Hash"].Bytes is not { } hash)
            return Outcome.WrongCode;

        var tries = new Tries(operators, $"{Place}/Tries/{caller}", FreeTries);
        if (!tries.Count())
            return Outcome.TooOften;
        if (!CryptographicOperations.FixedTimeEquals(Hash(code, salt), hash))
            return Outcome.WrongCode;
        tries.Forget();
        return Outcome.Done;
    }

    static byte[] Hash(string code, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(code, salt, Rounds, HashAlgorithmName.SHA256, HashBytes);
}
