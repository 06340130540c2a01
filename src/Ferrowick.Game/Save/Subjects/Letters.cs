namespace Ferrowick;

/// <summary>The letters that were read and claimed, and two other gifts that come only once.</summary>
public sealed partial class SaveFile
{
    void TakeLetters()
    {
        kingAwayPopup = Hub.KingAwayPopup;
        if (FirebaseManager.instance is { } cloud)
            purchaseRestored = cloud.PurchaseRestored;
        if (MailBoxBehaviour.instance is not { } mailBox)
            return;
        readLetters = [.. mailBox.ReadLetters];
        claimedLetters = [.. mailBox.ClaimedLetters];
    }

    void GiveLetters()
    {
        Hub.KingAwayPopup = kingAwayPopup;
        if (purchaseRestored)
            FirebaseManager.instance?.SetRestoredPurchaseTrue();
        if (MailBoxBehaviour.instance is not { } mailBox)
            return;
        mailBox.ReadLetters = [.. readLetters];
        mailBox.ClaimedLetters = [.. claimedLetters];
    }
}
