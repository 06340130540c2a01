namespace Ferrowick;

/// <summary>What an entry in the bar says of its player.</summary>
public sealed partial class BarSocialPlayer
{
    const long ValidMilliseconds = 30 * 60 * 1000;

    /// <summary>The player, from an entry that carries his whole record. Null when it can't be read.</summary>
    public SocialPlayer? GetSocialPlayerValues() => updates is null ? null : SocialPlayer.FromPresence(updates);

    /// <summary>Whether he came in within the last half hour.</summary>
    /// <param name="currentTimestamp">milliseconds since 1970, by the cloud's clock</param>
    public bool StillValid(long currentTimestamp) => Timestamp > 0 && Timestamp >= currentTimestamp - ValidMilliseconds;
}
