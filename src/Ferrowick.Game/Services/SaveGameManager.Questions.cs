namespace Ferrowick;

/// <summary>The dialogs in which the player chooses between the game on this machine and the one in the cloud.</summary>
public sealed partial class SaveGameManager
{
    /// <summary>At the start, when there is no save on this machine but one in the cloud.</summary>
    void AskForCloudSave()
    {
        CloudSaveQuestion.Show(TimeSpan.FromSeconds(cloudSaveFile!.playtime), Answered);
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
        Question.Show("new_game", "new_game_desc", "no", "new_game", FixConflict, remark: "new_game_sure");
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
            OpenCloudCopy();
        Preferred = newGame ? BesideOther : "";
        conflictFixed = true;
    }

    /// <summary>An upload was held back, because the copy in the cloud is another game, or has gone on without this one.</summary>
    void TellOfOtherGame()
    {
        if (MsgScreenManager.instance != null)
            return;
        toldOfOtherGame = true;
        ErrorMessage.Show(
            "has_playtime_with_more_time_title",
            Preferred == BesideOther ? "other_game_in_cloud_desc" : "has_playtime_with_more_time_desc",
            "has_playtime_with_more_time",
            CloudSaveQuestion.CloudPicture,
            yes: "save",
            answered: save =>
            {
                if (save)
                    WarnOfOverwriting();
                else
                    OfferRestoring();
            }
        );

        void WarnOfOverwriting() =>
            ErrorMessage.Show(
                "you_will_lost_save_title",
                "you_will_lost_save_desc",
                "you_will_lost_save",
                ErrorMessage.WarningPicture,
                yes: "save",
                answered: Overwrite
            );

        void Overwrite(bool sure)
        {
            if (!sure)
                return;
            // If the line fails now, a later upload makes up for it.
            Preferred = InsteadOfOther;
            SaveOnRequest(ended: () => { });
        }

        void OfferRestoring() =>
            Question.Show(
                "you_want_to_recover_save_title",
                "you_want_to_recover_save_desc",
                "close",
                "restart",
                Restore,
                remark: "you_want_to_recover_save"
            );

        void Restore(bool sure)
        {
            if (sure)
                RecoverySave(FirebaseManager.instance!.GetUserID);
        }
    }
}
