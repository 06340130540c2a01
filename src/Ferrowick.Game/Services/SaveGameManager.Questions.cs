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

    /// <summary>A stored copy takes the place of the game, and the game opens anew. Before it is known to be whole nothing is touched.</summary>
    public void RecoverySave(string name) =>
        FirebaseManager.instance?.LoadFromPath(
            name,
            bytes =>
            {
                try
                {
                    var playtime = SaveFormat.Unpack(bytes ?? []).playtime;
                    WaitForDisk();
                    store?.Write(bytes!);
                    lockSave = true;
                    FirebaseManager.instance.UploadFile(bytes!, playtime, _ => World.Current.Again = true); // else the start would find a longer game in the cloud
                }
                catch (Exception) // of a copy that isn't there, or isn't a save, or finds no room
                {
                    Tell("recover_save_error");
                }
            }
        );
}
