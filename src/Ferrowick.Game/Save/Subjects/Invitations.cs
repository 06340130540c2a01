namespace Ferrowick;

/// <summary>The friends who were invited, and the rewards that were taken for them.</summary>
public sealed partial class SaveFile
{
    void TakeInvitations()
    {
        if (FirebaseManager.instance is not { } cloud)
            return;
        halloweenEventInvitedFriends = cloud.HalloweenEventInvitedFriends;
        halloweenEventInvitedFriendsReward1 = cloud.HalloweenEventInvitedFriendsReward1;
        halloweenEventInvitedFriendsReward2 = cloud.HalloweenEventInvitedFriendsReward2;
        halloweenEventInvitedFriendsReward3 = cloud.HalloweenEventInvitedFriendsReward3;
        normalEventInvitedFriends = cloud.NormalEventInvitedFriends;
        normalEventInvitedFriendsReward1 = cloud.NormalEventInvitedFriendsReward1;
        normalEventInvitedFriendsReward2 = cloud.NormalEventInvitedFriendsReward2;
        normalEventInvitedFriendsReward3 = cloud.NormalEventInvitedFriendsReward3;
    }

    /// <summary>Counts only rise, and the cloud may have told a newer one before the save was read.</summary>
    void GiveInvitations()
    {
        if (FirebaseManager.instance is not { } cloud)
            return;
        cloud.HalloweenEventInvitedFriends = Math.Max(cloud.HalloweenEventInvitedFriends, halloweenEventInvitedFriends);
        cloud.HalloweenEventInvitedFriendsReward1 = halloweenEventInvitedFriendsReward1;
        cloud.HalloweenEventInvitedFriendsReward2 = halloweenEventInvitedFriendsReward2;
        cloud.HalloweenEventInvitedFriendsReward3 = halloweenEventInvitedFriendsReward3;
        cloud.NormalEventInvitedFriends = Math.Max(cloud.NormalEventInvitedFriends, normalEventInvitedFriends);
        cloud.NormalEventInvitedFriendsReward1 = normalEventInvitedFriendsReward1;
        cloud.NormalEventInvitedFriendsReward2 = normalEventInvitedFriendsReward2;
        cloud.NormalEventInvitedFriendsReward3 = normalEventInvitedFriendsReward3;
    }
}
