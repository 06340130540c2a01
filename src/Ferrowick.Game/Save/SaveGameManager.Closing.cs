using System.Diagnostics;

namespace Ferrowick;

/// <summary>The end of a session: the last save, its copy in the cloud, and the question when the disk refuses it.</summary>
public sealed partial class SaveGameManager
{
    static readonly TimeSpan LongestLastAnswer = TimeSpan.FromSeconds(2);

    /// <summary>Sooner than this, a second press on the window's cross is only the other half of a double click.</summary>
    static readonly TimeSpan TimeToSeeQuestion = TimeSpan.FromSeconds(1);

    bool askingToClose;
    DateTime askedToClose;

    /// <summary>
    /// Saves, and returns whether the window may close. If the save fails the player is asked first; closing a second time counts as a yes.
    /// </summary>
    public bool AcceptClosing()
    {
        if (askingToClose)
            return World.Current.Device.Now() - askedToClose >= TimeToSeeQuestion;
        Write();
        if (WaitForDisk())
            return true;
        askingToClose = true;
        askedToClose = World.Current.Device.Now();
        Start(AskToCloseUnsaved());
        return false;
    }

    IEnumerator<Wait> AskToCloseUnsaved()
    {
        // No dialog opens during a rebirth.
        while (Hub.rebirthing)
            yield return Wait.Frame;
        SleepModeScreen.Hide();
        Question.Show(
            "saved_game_title",
            "close_unsaved",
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

    /// <summary>
    /// Outstanding answers of the cloud may change the game, so they are awaited before the save. The upload is awaited after it.
    /// </summary>
    public void SaveForClosing()
    {
        HearLastAnswers();
        Save(uploadToCloud: true, forceUpload: true);
        HearLastAnswers();
        if (!Close())
            World.Current.ClosingTrouble = World.Current.Texts["closed_unsaved"];
    }

    /// <summary>Waits until the save and the preferences are written, and returns whether the save succeeded.</summary>
    public bool Close()
    {
        World.Current.Device.Preferences.Save();
        return WaitForDisk();
    }

    /// <summary>
    /// A closing game has no more frames, so the cloud's answers are delivered here. Each may start the next call of an upload.
    /// </summary>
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
