using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>The letters as the cloud last sent them, and which of them the player has read and claimed.</summary>
public sealed class MailBoxBehaviour() : Single<MailBoxBehaviour>("MailBox")
{
    /// <summary>The letters to all players, in every language, by their keys in the cloud.</summary>
    public OrderedDictionary<string, Letter> Letters { get; } = [];
    public OrderedDictionary<string, Letter> IndividualLetters { get; } = [];

    // Both hold uids, and both are saved.
    public HashSet<string> ReadLetters { get; set; } = [];
    public HashSet<string> ClaimedLetters { get; set; } = [];

    // Whether the cloud has told the letters to all, and the player's own.
    bool heardOfAll;
    bool heardOfOwn;

    /// <summary>What the key of a letter to all contains when it is written in the player's language.</summary>
    static string LanguageTag =>
        Hub.language switch
        {
            SystemLanguage.English => "EN-US",
            SystemLanguage.Korean => "KOR",
            SystemLanguage.Spanish => "ES-EU",
            _ => "PT-BR",
        };

    public static void ShowMailBox() => MailboxScreenManager.Show();

    /// <summary>Whether the cloud has told which letters there are, and still answers. If not, there may be others.</summary>
    public bool KnowsAll => heardOfAll && heardOfOwn && FirebaseManager.CloudAnswers;

    public void OnMailBox(Node snapshot)
    {
        heardOfAll = true;
        Replace(Letters, snapshot, Letter.ReadGlobal);
    }

    /// <summary>A letter that has restored this game is still to leave the cloud, but must not do so again.</summary>
    public void OnIndividualMailBox(Node snapshot)
    {
        heardOfOwn = true;
        Replace(
            IndividualLetters,
            snapshot,
            record =>
                ClaimedLetters.Contains(record.Key) || !FirebaseManager.instance!.IsLeaving(record.Key) ? Letter.ReadPersonal(record) : null
        );
    }

    /// <summary>Whether any letter that the player can open still waits for him.</summary>
    public bool HasLetter() => Array.Exists(LettersOnOffer(), Waits);

    /// <summary>A letter waits until it has been read and its gift, if it has one, has been claimed.</summary>
    public bool Waits(Letter letter) =>
        !ReadLetters.Contains(letter.uid) || (letter.rewards.Length > 0 && !ClaimedLetters.Contains(letter.uid));

    /// <summary>What the post office shows: the letters to all in the player's language, then his own.</summary>
    public Letter[] LettersOnOffer() =>
        [
            .. Letters.Where(entry => entry.Value.uid.Length > 0 && entry.Key.Contains(LanguageTag)).Select(entry => entry.Value),
            .. IndividualLetters.Values,
        ];

    /// <summary>An emptied record changes nothing, so the last letter can still be read after its claim.</summary>
    static void Replace(OrderedDictionary<string, Letter> letters, Node snapshot, Func<Node, Letter?> read)
    {
        if (!snapshot.Exists)
            return;
        letters.Clear();
        foreach (var record in snapshot.Children)
            if (read(record) is { } letter)
                letters[record.Key] = letter;
        OptionsScreenManager.instance?.UpdateMailAlert();
    }
}
