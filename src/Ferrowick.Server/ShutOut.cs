using System.Net;

namespace Ferrowick.Server;

/// <summary>The players and addresses that an operator has shut out, as the store keeps them for all servers.</summary>
public static class ShutOut
{
    const string Place = "ShutOut";

    /// <param name="who">a player's id or an IP address</param>
    public static void Set(Records records, string who, bool isOut) =>
        records.In(Databases.Operators).Set($"{Place}/{KeyOf(who)}", isOut ? Moment.Milliseconds(records.Now) : null);

    public static HashSet<string> Read(Records records) => [.. records.In(Databases.Operators).Get(Place).Children.Select(one => one.Key)];

    static string KeyOf(string who)
    {
        if (who.StartsWith("a_", StringComparison.Ordinal) && who[2..].All(char.IsAsciiDigit))
            return who;
        return IPAddress.TryParse(who, out var address)
            ? Admission.AddressOf(address)
            : throw new UsageException($"\"{who}\" is neither a player's id, such as a_123, nor an IP address.");
    }
}
