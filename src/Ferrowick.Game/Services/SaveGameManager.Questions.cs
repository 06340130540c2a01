namespace Ferrowick;

/// <summary>The dialogs in which the player chooses between the game on this machine and the one in the cloud.</summary>
public sealed partial class SaveGameManager
{
    const string CloudPicture = "Images/UI/icone_cloud";
    const string WarningPicture = "Images/UI/BossMundial/incompativelversao_icone";

    /// <summary>At the start, when there is no save on this machine but one in the cloud.</summary>
    void AskForCloudSave()
    {
        MsgScreenManager.Show("saved_game", "cloud_find", "cloud_find_desc", "no", "load", Answered, CloudPicture, showPlayTime: true);
        MsgScreenManager.instance!.Order = Orders.QuestionWhileLoading;

        void Answered(bool load)
        {
            if (load)
                FixConflict(newGame: false);
            else
                AskForNewGame();
        }
    }

    void AskForNewGame()
    {
        MsgScreenManager.Show("new_game", "new_game_desc", "new_game_sure", "no", "new_game", FixConflict);
        MsgScreenManager.instance!.Order = Orders.QuestionWhileLoading;
    }

    void FixConflict(bool newGame)
    {
        if (newGame)
        {
            BeginNewGame();
            // He has just been told that the old game stays in the cloud.
            toldOfOtherGame = true;
        }
        else
            Choose(cloudSaveFile!);
        Preferred = newGame ? BesideOther : "";
        cloudCopyOpened = !newGame;
        conflictFixed = true;
    }

    /// <summary>An upload was held back, because the copy in the cloud is another game, or has been played longer than this one.</summary>
    void TellOfOtherGame(bool isLonger)
    {
        if (MsgScreenManager.instance != null)
            return;
        toldOfOtherGame = true;
        var description = isLonger ? "has_playtime_with_more_time_desc" : "other_game_in_cloud_desc";
        Ask("has_playtime_with_more_time", "save", WarnOfOverwriting, OfferRestoring, CloudPicture, description);

        void WarnOfOverwriting() => Ask("you_will_lost_save", "save", Overwrite, errorPicture: WarningPicture);

        void Overwrite()
        {
            // If the line fails now, a later upload makes up for it.
            Preferred = InsteadOfOther;
            SaveOnRequest(ended: () => { });
        }

        void OfferRestoring() => Ask("you_want_to_recover_save", "restart", () => RecoverySave(FirebaseManager.instance!.GetUserID));
    }

    /// <param name="key">the key of the dialog's last line, and the beginning of the keys of its title and its text</param>
    /// <param name="errorPicture">with a picture, the dialog has the style of an error</param>
    /// <param name="description">the key of another text for the same question</param>
    static void Ask(
        string key,
        string yesKey,
        Action onYes,
        Action? onClose = null,
        string errorPicture = "",
        string? description = null
    ) =>
        MsgScreenManager.Show(
            $"{key}_title",
            description ?? $"{key}_desc",
            key,
            "close",
            yesKey,
            yes => (yes ? onYes : onClose)?.Invoke(),
            errorPicture,
            isError: errorPicture.Length > 0
        );
}
