using System.Security.Cryptography;

namespace Ferrowick.Cloud;

/// <summary>The secret code that opens the operators' console. The cloud keeps only a salted hash, where no player can read it.</summary>
public static class ConsoleCode
{
    const string Place = "ConsoleCode";
    const int Rounds = 100_000;
    const int SaltBytes = 16;
    const int HashBytes = 32;

    /// <summary>Each further wrong code doubles the pause before the next try.</summary>
    static readonly TimeSpan FirstPause = TimeSpan.FromSeconds(1);
    static readonly TimeSpan LongestPause = TimeSpan.FromMinutes(1);

    /// <summary>The pauses begin with this many wrong codes in a row. Fewer are taken for typing mistakes.</summary>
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

        var tries = $"{Place}/Tries/{caller}";
        if (!CountTry(operators, tries))
            return Outcome.TooOften;
        if (!CryptographicOperations.FixedTimeEquals(Hash(code, salt), hash))
            return Outcome.WrongCode;
        operators.Remove(tries);
        return Outcome.Done;
    }

    /// <summary>
    /// Counts a try before its code is checked, so that many tries at once cannot get around the pause.
    /// Returns false while the pause lasts.
    /// </summary>
    static bool CountTry(Records operators, string path)
    {
        // Checked outside the transaction first, so that a flood of tries cannot keep the keepers waiting for theirs.
        if (IsPaused(operators.Get(path)))
            return false;

        var mayTry = false;
        operators.Together(() =>
        {
            var tries = operators.Get(path);
            mayTry = !IsPaused(tries);
            if (!mayTry)
                return;
            var count = (tries["Count"].Whole ?? 0) + 1;
            var pause = count < FreeTries ? 0 : Math.Min(FirstPause.Ticks * Math.Pow(2, count - FreeTries), LongestPause.Ticks);
            operators.Set(
                path,
                new Dictionary<string, object?> { ["Count"] = count, ["NextAt"] = pause == 0 ? 0 : operators.Now.Ticks + (long)pause }
            );
        });
        return mayTry;

        bool IsPaused(Node tries) => operators.Now.Ticks < tries["NextAt"].Whole;
    }

    static byte[] Hash(string code, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(code, salt, Rounds, HashAlgorithmName.SHA256, HashBytes);
}
