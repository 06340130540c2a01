namespace Ferrowick;

/// <summary>What other players learn of this one.</summary>
public sealed partial class SaveFile
{
    void TakeStanding()
    {
        installReferrer = Hub.InstallReferrer;
        myPVPRankValues = Hub.myPVPRankValues;
        lastBardsSing = Hub.lastBardsSing;
    }

    void GiveStanding()
    {
        Hub.InstallReferrer = installReferrer;
        Hub.myPVPRankValues = myPVPRankValues;
        Hub.lastBardsSing = lastBardsSing;
    }
}
