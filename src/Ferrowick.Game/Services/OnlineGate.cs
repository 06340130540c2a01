namespace Ferrowick;

/// <summary>
/// What must hold before the player meets others, in the bar, in a duel or at the world boss: he is signed in, the cloud answers,
/// its settings have come, and they allow this version. A dialog names the first check that fails.
/// </summary>
public static class OnlineGate
{
    const string BarVersionNote = "outdated_version_bar_desc_desc";
    const string NetworkIcon = "Images/UI/BossMundial/seminternet_icone";
    const float BeforeAskingAgain = 2;

    static FirebaseManager Manager => FirebaseManager.instance!;

    /// <summary>Runs all checks. The player can retry a missing connection from its dialog, so the answer may take any time.</summary>
    /// <param name="versionNote">key of the line that says what an update would open</param>
    /// <param name="silent">the player did not ask to come in, so only a missing sign-in is worth a dialog</param>
    public static IEnumerator<Wait> Check(Action<bool> passed, string versionNote = BarVersionNote, bool silent = false)
    {
        if (!Manager.Authenticated)
        {
            ShowSignInNeeded();
            passed(false);
            yield break;
        }

        while (!Manager.Reachable)
        {
            var question = new RetryQuestion();
            if (!silent)
                yield return question.Ask("no_internet_boss");
            if (!question.Retried)
            {
                passed(false);
                yield break;
            }
            if (!Manager.Reachable)
                yield return Wait.RealSeconds(BeforeAskingAgain);
        }
        yield return Wait.Frame;

        if (Manager.WorldEventsSnapshot is null && !silent)
        {
            var question = new RetryQuestion();
            yield return question.Ask("unstable_internet_boss");
            if (!question.Retried)
            {
                passed(false);
                yield break;
            }
            if (Manager.WorldEventsSnapshot is null)
                ShowUnstable("unstable_internet_boss_desc_down");
        }
        passed(Manager.WorldEventsSnapshot is not null && SettingsAllow(versionNote, silent));
    }

    static bool SettingsAllow(string versionNote, bool silent)
    {
        if (!Manager.IsAllowedVersion())
        {
            if (!silent)
                ShowOutdated(versionNote);
            return false;
        }
        if (!Manager.GlobalBossEnabled)
        {
            if (!silent)
                ErrorMessage.Show(
                    "boss_inst_started",
                    "boss_inst_started_desc",
                    "boss_inst_started_desc_down",
                    ErrorMessage.WarningPicture
                );
            return false;
        }
        return true;
    }

    static void ShowSignInNeeded() => ErrorMessage.Show("need_to_be_auth_title", "need_to_be_auth_ios_desc", "", NetworkIcon, yes: "retry");

    /// <summary>The line has dropped in the middle of the fight against the world boss.</summary>
    /// <param name="answered">hears true for "retry" and false for "leave"</param>
    public static void AskToWait(Action<bool> answered) =>
        ErrorMessage.Show("no_internet_boss", "no_internet_boss_desc", "boss_line_lost", NetworkIcon, "leave", "retry", answered);

    public static void ShowInvalidUser() => ErrorMessage.Show("need_to_be_auth_title", "cant_validade_user", "", NetworkIcon, yes: "retry");

    public static void ShowNoConnection() =>
        ErrorMessage.Show("no_internet_boss", "no_internet_boss_desc", "no_internet_boss_desc_down", NetworkIcon);

    /// <summary>Says that the cloud did not answer. Many calls may fail at once, so no second dialog opens over the first.</summary>
    /// <param name="again">what the player was about to do</param>
    public static void ShowNoAnswer(Action again)
    {
        if (MsgScreenManager.instance is not { closing: false })
            ShowUnstable("unstable_pvp_score_desc_down", again);
    }

    /// <summary>A duel is over, and the cloud did not answer what it was worth.</summary>
    public static void ShowPointsFollow() => ShowUnstable("duel_points_follow");

    /// <param name="again">without it the dialog has no button to try again</param>
    static void ShowUnstable(string note, Action? again = null)
    {
        var isProtected = Manager.IsOwnFileProtected;
        ErrorMessage.Show(
            isProtected ? "cloud_title" : "unstable_internet_boss",
            isProtected ? FirebaseManager.OwnFileProtected : "unstable_internet_boss_desc",
            note,
            NetworkIcon,
            yes: again is null ? "" : "retry",
            answered: Answered
        );

        void Answered(bool retry)
        {
            if (retry)
                again?.Invoke();
        }
    }

    /// <summary>A build without a store page has nowhere to send the player, and shows no button for it.</summary>
    public static void ShowOutdated(string note, string text = "outdated_version_boss_desc")
    {
        var store = Hub.Links.Store;
        var update = Links.CanOpen(store) ? "update" : "";
        ErrorMessage.Show("outdated_version_boss", text, note, ErrorMessage.WarningPicture, yes: update, answered: OpenStore);

        void OpenStore(bool yes)
        {
            if (yes)
                Links.Open(store);
        }
    }

    /// <summary>A dialog with "close" and "retry" that a routine waits for.</summary>
    sealed class RetryQuestion
    {
        bool? answer;

        public bool Retried => answer == true;

        /// <summary>A dialog that goes away unanswered counts as "close".</summary>
        public Wait Ask(string title)
        {
            ErrorMessage.Show(title, title + "_desc", title + "_desc_down", NetworkIcon, yes: "retry", answered: yes => answer = yes);
            return Wait.Until(() => answer is not null || MsgScreenManager.instance is null);
        }
    }
}
