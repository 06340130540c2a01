namespace Ferrowick;

/// <summary>The two buttons of the main screen that lead to the invitations.</summary>
public sealed partial class MainCanvas
{
    const float BetweenInviteChecks = 1 / 3f;

    void BindInvitations()
    {
        topView.inviteButton.Opens = InviteScreenManager.Show;
        topView.halloweenObj.Clicked = HalloweenScreenManager.Show;
        Hub.Calls.PackGiven += _ => InviteScreenManager.instance?.CheckIfHasGoldenWing();
        Every(0, BetweenInviteChecks, UpdateInviteButtons);
    }

    /// <summary>The postbox stands open while a reward waits.</summary>
    public void UpdateInviteButtons()
    {
        if (FirebaseManager.instance is null)
            return;
        var waits = InviteEvent.AllYear.HasRewardWaiting;
        topView.inviteButton.alert.Active = waits;
        topView.inviteButton.Icon = waits ? "Images/UI/Mailbox_open" : "Images/UI/mailbox_close";
        topView.halloweenObj.Active = MyIAPManager.IsHalloween;
        topView.halloweenObj.alert.Active = InviteEvent.Halloween.HasRewardWaiting;
    }
}
