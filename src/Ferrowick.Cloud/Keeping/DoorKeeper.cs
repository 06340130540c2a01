namespace Ferrowick.Cloud;

/// <summary>
/// Admits to the buyers' chat everybody who has asked.
/// An allowance that is there stays, and with it an operator's mute or ban.
/// </summary>
static class DoorKeeper
{
    const string Requests = "000-SecretChat/Requests";
    const string Allowances = "000-SecretChat/Allowed";

    /// <summary>A remark, then whether he is muted and whether he is banned.</summary>
    const string Admitted = "admitted;0;0";

    public static void Keep(Records records)
    {
        foreach (var request in records.Walk(Requests))
        {
            records.Create($"{Allowances}/{request.Key}", Admitted);
            records.Remove($"{Requests}/{request.Key}");
        }
    }
}
