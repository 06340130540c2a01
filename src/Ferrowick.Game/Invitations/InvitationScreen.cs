namespace Ferrowick;

/// <summary>What both invitation screens do: show the friends who have come, pay the three rewards, and hand out the link.</summary>
public abstract partial class InvitationScreen<T> : Popup<T>
    where T : InvitationScreen<T>
{
    const int CoinIcons = 50;

    readonly InviteEvent invitation;

    public virtual void UpdateLayout()
    {
        foreach (var button in tierButtons)
            button.Show(invitation.Friends, waits: invitation.CanClaim(button.Tier));
        ShowCheck();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowTooltip(tierButtons[^1]);
        UpdateLayout();
        Start(SeatGuests());
    }

    void SelectTooltip(InviteTierButton button)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (invitation.CanClaim(button.Tier))
            Claim(button);
        else
            ShowTooltip(button);
    }

    void Claim(InviteTierButton button)
    {
        var tier = button.Tier;
        Hub.Calls.Sound("explosao_gold");
        tier.MarkClaimed();
        if (tier.Prize is { } give)
            give();
        else
        {
            MainCanvas.instance!.Explosion(button, "Icons/coin");
            Hub.EarnCoins(tier.Coins);
            Hub.Calls.WinEffect("coin", CoinIcons);
        }
        UpdateLayout();
        Close();
        MainCanvas.instance!.UpdateInviteButtons();
    }

    void Invite()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (FirebaseManager.instance!.ValidUser)
            CallShare();
        else
            Hub.Refuse("gplay_login_needed");
    }

    void CallShare()
    {
        var cloud = FirebaseManager.instance!;
        var texts = World.Current.Texts;
        cloud.database.Create(invitation.CounterOf(cloud.GetUserID), 0);
        var link = Hub.Links.WithReferrer($"{invitation.Code}|{cloud.GetUserID}");
        var message = $"{texts[$"{invitation.ShareKeys}_title"]}\n{texts[$"{invitation.ShareKeys}_description"]}\n{link}";
        Hub.Calls.Warning(World.Current.Device.Share(message) ? "share_done" : "share_failed");
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);
}
