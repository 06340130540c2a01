namespace Ferrowick;

/// <summary>What is reported about the player: where he came from, his duel rank and his last announced purchase.</summary>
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
