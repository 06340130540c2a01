using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// How many friends have come through the player's Halloween link and his all-year link, and which rewards he has claimed for them.
/// </summary>
public sealed partial class FirebaseManager
{
    Listener? halloweenEventRef;
    Listener? normalInviteEventRef;

    public int HalloweenEventInvitedFriends
    {
        get;
        set
        {
            field = value;
            HalloweenScreenManager.instance?.UpdateLayout();
        }
    }
    public bool HalloweenEventInvitedFriendsReward1 { get; set; }
    public bool HalloweenEventInvitedFriendsReward2 { get; set; }
    public bool HalloweenEventInvitedFriendsReward3 { get; set; }

    public int NormalEventInvitedFriends
    {
        get;
        set
        {
            field = value;
            InviteScreenManager.instance?.UpdateLayout();
        }
    }
    public bool NormalEventInvitedFriendsReward1 { get; set; }
    public bool NormalEventInvitedFriendsReward2 { get; set; }
    public bool NormalEventInvitedFriendsReward3 { get; set; }

    /// <summary>Reads the count once at the start, even outside the season. Without an answer the saved count stays.</summary>
    public void ReadHalloweenInvitations()
    {
        if (!ValidUser)
            return;
        database.Get(
            InviteEvent.Halloween.CounterOf(GetUserID),
            node =>
            {
                if (node is not null)
                    HalloweenEventInvitedFriends = int.TryParse($"{node}", CultureInfo.InvariantCulture, out var count) ? count : 0;
            }
        );
    }

    /// <summary>Starts each listener once; the Halloween one only when its season is on.</summary>
    void ListenToInvitations()
    {
        if (IsSeason("halloween"))
            halloweenEventRef ??= ListenToInviteCount(InviteEvent.Halloween, count => HalloweenEventInvitedFriends = count);
        normalInviteEventRef ??= ListenToInviteCount(InviteEvent.AllYear, count => NormalEventInvitedFriends = count);
    }

    /// <summary>A count that is missing or no number leaves the last one standing.</summary>
    Listener ListenToInviteCount(InviteEvent invitation, Action<int> counted) =>
        database.Listen(
            invitation.CounterOf(GetUserID),
            node =>
            {
                if (int.TryParse(node.ToString(), CultureInfo.InvariantCulture, out var count))
                    counted(count);
            }
        );
}
