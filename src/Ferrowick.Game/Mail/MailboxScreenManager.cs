namespace Ferrowick;

/// <summary>The post office: one letter at a time. Letters that arrive while it is open wait for the next visit.</summary>
public sealed partial class MailboxScreenManager : Popup<MailboxScreenManager>
{
    /// <summary>The preference that names a letter which has restored the game, and still has gifts for it.</summary>
    const string HalfClaimed = "HalfClaimedLetter";

    readonly Letter[] letters;
    int letterIndex;

    static MailBoxBehaviour MailBox => MailBoxBehaviour.instance!;

    Letter Shown => letters[letterIndex];

    public static void Show()
    {
        if (instance is not null)
            return;
        var letters = MailBox.LettersOnOffer();
        if (letters.Length > 0)
        {
            Open(new MailboxScreenManager(letters)).BuildLetter();
            return;
        }
        ShowClosedOffice(MailBox.KnowsAll ? "no_letters_found" : "letters_no_answer");
        Hub.Calls.Sound(Sfx.Refused);
    }

    void BuildLetter()
    {
        MailBox.ReadLetters.Add(Shown.uid);
        sheet.Write(Shown);
        gifts.Show(Shown.rewards, claimed: MailBox.ClaimedLetters.Contains(Shown.uid));
        pageCountText.Value = $"{letterIndex + 1}/{letters.Length}";
        previousButton.alert.Active = nextButton.alert.Active = Array.Exists(letters, letter => letter != Shown && MailBox.Waits(letter));
        OptionsScreenManager.instance?.UpdateMailAlert();
    }

    void NextLetter() => TurnPage(1);

    void PrevLetter() => TurnPage(-1);

    void TurnPage(int step)
    {
        Hub.Calls.Sound(Sfx.Press);
        letterIndex = (letterIndex + step + letters.Length) % letters.Length;
        BuildLetter();
        sheet.Slide(step);
    }

    void Claim()
    {
        if (closing || MailBox.ClaimedLetters.Contains(Shown.uid))
            return;
        Hub.Calls.Sound(Sfx.Press);
        var rewards = Array.ConvertAll(Shown.rewards, text => new LetterReward(text));
        if (Array.Find(rewards, reward => reward.IsRecovery) is { } recovery && !HasRestored(Shown))
            Restore(Shown, recovery.Amount, hasGifts: rewards.Length > 1);
        else
        {
            Hub.Calls.Sound("claim_rubi");
            ProcessReward(Shown, rewards);
            fox.Play("cheer");
            gifts.Celebrate();
        }
        Close();
        if (OptionsScreenManager.instance is not { } options)
            return;
        // They were hidden behind this screen, and must not flash up on their way out.
        options.Close();
        options.Opacity = 0;
    }

    static bool HasRestored(Letter letter) => World.Current.Device.Preferences.Get(HalfClaimed) == letter.uid;

    /// <summary>
    /// The letter is used up only when the restored game is safe; until then it can be claimed again. Its other gifts would be lost with
    /// the old game, so they wait for the restored one.
    /// </summary>
    static void Restore(Letter letter, string copy, bool hasGifts) =>
        SaveGameManager.instance!.RecoverySave(
            copy,
            restored: () =>
            {
                if (hasGifts)
                    World.Current.Device.Preferences.Set(HalfClaimed, letter.uid);
                else if (letter.IsPersonal)
                    FirebaseManager.instance!.RemoveIndividualLetter(letter.uid);
            }
        );

    /// <summary>
    /// The claimed mark and all gifts reach the disk in one save, and only then does the letter leave the cloud.
    /// Wherever the program is killed, the letter is afterwards either unclaimed and unpaid, or claimed and paid in full.
    /// </summary>
    static void ProcessReward(Letter letter, LetterReward[] rewards)
    {
        var saved = SaveGameManager.instance!.SaveAsOneStep(
            () =>
            {
                MailBox.ClaimedLetters.Add(letter.uid);
                foreach (var reward in rewards.Where(reward => !reward.IsRecovery))
                    World.Current.Try(() => GrantOrReport(reward), MailBox);
            },
            uploadToCloud: true
        );
        if (!saved)
            return;
        World.Current.Device.Preferences.Delete(HalfClaimed);
        if (letter.IsPersonal)
            FirebaseManager.instance!.RemoveIndividualLetter(letter.uid);
    }

    static void GrantOrReport(LetterReward reward)
    {
        if (reward.Grant())
            return;
        FirebaseManager.instance!.SendUserRewardError(reward.Code, reward.Amount);
        ErrorMessage.Show(
            "no_reward_found",
            "no_reward_found_desc",
            "no_reward_found_desc_down",
            ErrorMessage.WarningPicture,
            no: "",
            yes: "close"
        );
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);
}
