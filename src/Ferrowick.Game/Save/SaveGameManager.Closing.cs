using System.Diagnostics;

namespace Ferrowick;

/// <summary>The end of a session: the last save, its copy in the cloud, and the question when the disk refuses it.</summary>
public sealed partial class SaveGameManager
{
    static readonly TimeSpan LongestLastAnswer = TimeSpan.FromSeconds(2);

    bool askingToClose;

    /// <summary>The player closes the window. When that would lose his play he is asked first; closing it a second time is an answer too.</summary>
    public bool AcceptClosing()
    {
        if (askingToClose)
            return true;
        Write();
        if (WaitForDisk())
            return true;
        askingToClose = true;
        Start(AskToCloseUnsaved());
        return false;
    }

    IEnumerator<Wait> AskToCloseUnsaved()
    {
        // No dialog opens during a rebirth.
        while (Hub.rebirthing)
            yield return Wait.Frame;
        SleepModeScreen.Hide();
        MsgScreenManager.Show(
            "saved_game_title",
            "close_unsaved",
            "",
            "close_unsaved_quit",
            "close_unsaved_stay",
            stay =>
            {
                askingToClose = false;
                World.Current.Over = !stay;
            }
        );
        MsgScreenManager.instance!.Order = Orders.QuestionWhileLoading;
    }

    /// <summary>What the cloud still has to say may change the game, so that comes before the save, and the upload after it.</summary>
    public void SaveForClosing()
    {
        HearLastAnswers();
        Save(uploadToCloud: true, forceUpload: true);
        HearLastAnswers();
        if (!Close())
            World.Current.ClosingTrouble = World.Current.Texts["closed_unsaved"];
    }

    /// <summary>Waits until the disk has the save and the preferences, and answers whether it has taken the save.</summary>
    public bool Close()
    {
        World.Current.Device.Preferences.Save();
        return WaitForDisk();
    }

    /// <summary>The world takes no more steps, and an upload is several questions, each asked when the last is answered.</summary>
    static void HearLastAnswers()
    {
        var waited = Stopwatch.StartNew();
        do
        {
            SpinWait.SpinUntil(() => !CloudIsBusy() || waited.Elapsed >= LongestLastAnswer);
            World.Current.RunPosted();
        } while (CloudIsBusy() && waited.Elapsed < LongestLastAnswer);

        static bool CloudIsBusy() => FirebaseManager.instance is { Busy: true };
    }
}
