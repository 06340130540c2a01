using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>What the mail asks of the cloud, and the index in which operators find the id to write to.</summary>
public sealed partial class FirebaseManager
{
    string OwnLetters => $"000-MailBoxIndividual/{GetUserID}";

    IEnumerator<Wait> ListenToLetters()
    {
        if (MailBoxBehaviour.instance is not { } mailBox)
            yield break;
        database.Listen("000-MailBox", mailBox.OnMailBox);
        yield return Wait.RealSeconds(BetweenListeners);
        yield return Wait.Until(() => Authenticated && SaveGameManager.instance is { AllOk: true });
        var claimed = mailBox.ClaimedLetters.ToList();
        database.Listen(OwnLetters, Hear);

        void Hear(Node letters)
        {
            mailBox.OnIndividualMailBox(letters);

            // A claim that the disk refused at first leaves its letter in the cloud. By now the loaded save holds the claim.
            claimed.ForEach(RemoveIndividualLetter);
            claimed.Clear();
        }
    }

    /// <summary>
    /// Removes only a letter that the cloud has listed as personal. The uid of a global letter is free text and must not become a path.
    /// </summary>
    public void RemoveIndividualLetter(string letterKey)
    {
        if (MailBoxBehaviour.instance!.IndividualLetters.ContainsKey(letterKey))
            outbox.Set($"{OwnLetters}/{letterKey}", null);
    }

    /// <summary>Whether that removal still waits for the line.</summary>
    public bool IsLeaving(string letterKey) => outbox.Holds($"{OwnLetters}/{letterKey}");

    /// <summary>Tells the operators of a reward that names nothing. It replaces this player's last report.</summary>
    public void SendUserRewardError(string itemError, string quantityError) =>
        SetUnderUserName("000-MailBoxRewardError", $"{GetUserID} - {ForeignText.Line(itemError)};{ForeignText.Line(quantityError)}");

    void SendUserValues() => SetUnderUserName("000-Users", GetUserID);

    /// <summary>A player whose name is empty once the characters of a path are removed is filed under his id.</summary>
    void SetUnderUserName(string record, string value)
    {
        var name = ForeignText.Line(GetUserName);
        if (Authenticated)
            outbox.Set($"{record}/{(name.Length > 0 ? name : GetUserID)}", value);
    }

    /// <summary>
    /// Reads a code's value and removes it in one step, so that only one player ever gets it. The answer is empty when there is no such
    /// code or the cloud does not answer.
    /// </summary>
    public void TakeCode(string code, Action<string> answer)
    {
        var isOneKey = code.Length > 0 && ValidadeName(ForeignText.Line(code)) == code;
        if (isOneKey && Authenticated)
            database.Take($"000-Codes/{code}", value => answer($"{value}"));
        else
            answer("");
    }
}
