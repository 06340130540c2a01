namespace Ferrowick;

/// <summary>The two buttons of the main screen that lead to the invitations.</summary>
public sealed partial class MainCanvas
{
    const float BetweenInviteChecks = 1 / 3f;

    void BindInvitations()
    {
        topView.cityThings.inviteButton.Opens = InviteScreenManager.Show;
        topView.cityThings.halloweenObj.Clicked = HalloweenScreenManager.Show;
        Hub.Calls.PackGiven += _ => InviteScreenManager.instance?.CheckIfHasGoldenWing();
        Every(0, BetweenInviteChecks, UpdateInviteButtons);
    }

    /// <summary>The postbox stands open while a reward waits.</summary>
    public void UpdateInviteButtons()
    {
        if (FirebaseManager.instance is null)
            return;
        var waits = InviteEvent.AllYear.HasRewardWaiting;
        topView.cityThings.inviteButton.alert.Active = waits;
        topView.cityThings.inviteButton.Icon = waits ? "Images/UI/Mailbox_open" : "Images/UI/mailbox_close";
        topView.cityThings.halloweenObj.Active = MyIAPManager.IsHalloween;
        topView.cityThings.halloweenObj.alert.Active = InviteEvent.Halloween.HasRewardWaiting;
    }
}
