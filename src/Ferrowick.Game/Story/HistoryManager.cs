namespace Ferrowick;

/// <summary>
/// Tells the story while the days pass: a dialogue comes up as soon as all its triggers hold. The content is in
/// <see cref="DialogueTable"/> and <see cref="QuestTable"/>.
/// </summary>
public sealed partial class HistoryManager() : Single<HistoryManager>("Story")
{
    const int FramesBetweenChecks = 20;

    /// <summary>The player sees his town for so long before anybody speaks.</summary>
    const float SecondsBeforeFirstDialogue = 0.5f;

    readonly List<DialogueConfig> pending = [];

    /// <summary>What <see cref="pending"/> was made for. It is made anew when either changes.</summary>
    (int Finished, int Beloved) pendingFor = (-1, 0);
    bool begun;

    public List<string> finishedDialogues { get; set; } = [];

    /// <summary>The name of the open dialogue. It is saved, so that a player who quits in the middle sees it again.</summary>
    public string currentDialogue { get; set; } = "";

    /// <summary>The dialogues that are not finished yet, in the order of the story.</summary>
    public List<DialogueConfig> DialogueList
    {
        get
        {
            if (pendingFor == (finishedDialogues.Count, Hub.belovedGenre))
                return pending;
            pendingFor = (finishedDialogues.Count, Hub.belovedGenre);
            pending.Clear();
            pending.AddRange(DialogueTable.Rows.Where(config => !finishedDialogues.Contains(config.dialoguePath)));
            return pending;
        }
    }

    /// <summary>Somebody speaks, or will do so at the next check.</summary>
    public bool HasTheWord => DialogueScreenManager.instance != null || DialogueList.Exists(config => config.Completed());

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() =>
            Hub.isSecureToSave && !Hub.ComicShown && LoadingScreenManager.instance == null && MainCanvas.instance != null
        );
        yield return Wait.RealSeconds(SecondsBeforeFirstDialogue);
        yield return Wait.Until(() => !MainCanvas.instance!.InCeremony);
        begun = true;
        if (currentDialogue.Length > 0)
            Open(currentDialogue);
    }

    protected override void OnFrame()
    {
        if (World.Current.FrameNumber % FramesBetweenChecks == 0 && World.Current.TimeScale <= BattleBehaviour.FastestTimeScale)
            CheckHistoryAndQuests();
    }

    public void CheckHistoryAndQuests()
    {
        if (!begun)
            return;
        CheckHistory();
        CheckQuests();
    }

    /// <summary>
    /// Brings up the first dialogue that is due. Only the name screen, a fight, the days that fly by and what the player has just won hold it
    /// back.
    /// </summary>
    public void CheckHistory()
    {
        if (
            DialogueScreenManager.instance == null
            && CustomScreenManager.instance == null
            && !Hub.fastAdvancing
            && MainCanvas.instance is { InCeremony: false }
            && DialogueList.Find(config => config.Completed()) is { } due
        )
            Open(due.dialoguePath);
    }

    public void Open(string name)
    {
        if (!DialogueList.Exists(config => config.dialoguePath == name))
        {
            currentDialogue = "";
            return;
        }
        var dialogue = DialogueTable.Find(name);

        // The question fills the window, so it waits until the player has closed what is open. The next check asks again.
        if (!dialogue.Asks || MainCanvas.instance!.OnTop)
            DialogueScreenManager.Show(dialogue);
    }

    /// <summary>The player has read the dialogue to its end.</summary>
    public void Heard(Dialogue dialogue)
    {
        var config = DialogueList.Find(config => config.dialoguePath == dialogue.name);
        config?.onEnd?.Process();
        finishedDialogues.Add(dialogue.name);

        // The first dialogue has two versions, and both are over now.
        if (dialogue.Asks && config != null)
            finishedDialogues.AddRange(
                new[] { config.dialoguePathIfMale, config.dialoguePathIfFemale }.Where(name => name != dialogue.name)
            );
    }

    /// <summary>Ends a dialogue without showing it.</summary>
    public void ForceEndDialogue(string dialogue)
    {
        DialogueList.Find(config => config.dialoguePath == dialogue)?.onEnd?.Process();
        finishedDialogues.Add(dialogue);
    }

    /// <summary>Whether a dialogue is due or a quest complete on that day. A simulation of days stops there.</summary>
    public bool AnyHistoryOrQuest(int day)
    {
        foreach (var config in DialogueList)
            if (config.Completed(day))
                return true;
        foreach (var name in activeQuests)
            if (QuestTable.All.TryGetValue(name, out var quest) && quest.Completed(day))
                return true;
        return false;
    }
}
