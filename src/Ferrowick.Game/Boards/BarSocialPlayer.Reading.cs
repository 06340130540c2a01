namespace Ferrowick;

/// <summary>What an entry in the bar says of its player.</summary>
public sealed partial class BarSocialPlayer
{
    /// <summary>The player, from an entry that carries his whole record. Null when it can't be read.</summary>
    public SocialPlayer? GetSocialPlayerValues() => updates is null ? null : SocialPlayer.FromPresence(updates);
}
