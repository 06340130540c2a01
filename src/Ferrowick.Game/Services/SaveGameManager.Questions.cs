namespace Ferrowick;

/// <summary>Two games of one player: which one shall stay is for him to say.</summary>
public sealed partial class SaveGameManager
{
    const string CloudPicture = "Images/UI/icone_cloud",
        WarningPicture = "Images/UI/BossMundial/incompativelversao_icone";

    /// <summary>There is no save here, but there is one in the cloud.</summary>
    void AskForCloudSave() =>
        AskAtStart(
            "saved_game",
            "cloud_find",
            "cloud_find_desc",
            "load",
            load =>
            {
                if (load)
                    Begin(() => Choose(cloudSaveFile!));
                else
                    AskAtStart(
                        "new_game",
                        "new_game_desc",
                        "new_game_sure",
                        "new_game",
                        anew => Begin(anew ? BeginNewGame : () => Choose(cloudSaveFile!))
                    );
            }
        );

    void Begin(Action choice)
    {
        choice();
        conflictFixed = true;
    }

    static void AskAtStart(string title, string text, string detail, string yes, Action<bool> answer)
    {
        MsgScreenManager.Show(title, text, detail, "no", yes, answer, yes == "load" ? CloudPicture : "", showPlayTime: yes == "load");
        MsgScreenManager.instance!.Order = Orders.QuestionWhileLoading;
    }

    void TellOfLongerGame(Action upload)
    {
        if (MsgScreenManager.instance != null)
            return;
        toldOfLongerGame = true;
        MsgScreenManager.Show(
            "has_playtime_with_more_time_title",
            "has_playtime_with_more_time_desc",
            "has_playtime_with_more_time",
            "close",
            "save",
            save =>
            {
                if (save)
                    MsgScreenManager.Show(
                        "you_will_lost_save_title",
                        "you_will_lost_save_desc",
                        "you_will_lost_save",
                        "close",
                        "save",
                        sure =>
                        {
                            if (sure)
                                upload();
                        },
                        WarningPicture,
                        isError: true
                    );
                else
                    MsgScreenManager.Show(
                        "you_want_to_recover_save_title",
                        "you_want_to_recover_save_desc",
                        "you_want_to_recover_save",
                        "close",
                        "restart",
                        restore =>
                        {
                            if (restore)
                                RecoverySave(FirebaseManager.instance!.GetUserID);
                        }
                    );
            },
            CloudPicture,
            isError: true
        );
    }
}
