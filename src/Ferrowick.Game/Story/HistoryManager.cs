namespace Ferrowick;

/// <summary>
/// Tells the story while the days pass: a dialogue comes up as soon as all is reached that it waits for. Quests have a file beside this one,
/// and what is said and asked stands in <see cref="DialogueTable"/> and <see cref="QuestTable"/>.
/// </summary>
public sealed partial class HistoryManager() : Single<HistoryManager>("Story")
{
    const int Check = 20; // frames between two looks
    const float FirstLook = 0.5f; // the player sees his town before anybody speaks

    readonly List<DialogueConfig> pending = [];
    (int, int) seen = (-1, 0);
    bool begun;

    public List<string> finishedDialogues { get; set; } = [];

    /// <summary>The one that is open. Who leaves in the middle of it hears it again.</summary>
    public string currentDialogue { get; set; } = "";

    /// <summary>What has not been heard yet, in the order of the story.</summary>
    public List<DialogueConfig> DialogueList
    {
        get
        {
            if (seen == (finishedDialogues.Count, Hub.belovedGenre))
                return pending;
            seen = (finishedDialogues.Count, Hub.belovedGenre);
            pending.Clear();
            pending.AddRange(DialogueTable.Rows.Where(config => !finishedDialogues.Contains(config.dialoguePath)));
            return pending;
        }
    }

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() =>
            Hub.isSecureToSave && !Hub.ComicShown && LoadingScreenManager.instance == null && MainCanvas.instance != null
        );
        yield return Wait.RealSeconds(FirstLook);
        begun = true;
        if (currentDialogue.Length > 0)
            Open(currentDialogue);
    }

    protected override void OnFrame()
    {
        if (World.Current.FrameNumber % Check == 0 && World.Current.TimeScale <= 5)
            CheckHistoryAndQuests();
    }

    public void CheckHistoryAndQuests()
    {
        if (!begun)
            return;
        CheckHistory();
        CheckQuests();
    }

    /// <summary>Brings up the first dialogue that is due, over whatever is open. Only the name screen holds it back.</summary>
    public void CheckHistory()
    {
        if (
            DialogueScreenManager.instance == null
            && CustomScreenManager.instance == null
            && DialogueList.Find(config => config.Completed()) is { } due
        )
            Open(due.dialoguePath);
    }

    public void Open(string dialogue)
    {
        if (DialogueList.Exists(config => config.dialoguePath == dialogue))
            DialogueScreenManager.Show(DialogueTable.Find(dialogue));
        else
            currentDialogue = "";
    }

    /// <summary>It has been heard to its end.</summary>
    public void Heard(Dialogue dialogue)
    {
        var config = DialogueList.Find(config => config.dialoguePath == dialogue.name);
        config?.onEnd?.Process();
        finishedDialogues.Add(dialogue.name);
        if (dialogue.lines[0].advanced is { genderEditor: true } && config != null) // the other telling is over as well
            finishedDialogues.AddRange(new[] { config.dialoguePathIfMale, config.dialoguePathIfFemale }.Where(name => name != dialogue.name));
    }

    /// <summary>Ends one that nobody has to hear any more.</summary>
    public void ForceEndDialogue(string dialogue)
    {
        DialogueList.Find(config => config.dialoguePath == dialogue)?.onEnd?.Process();
        finishedDialogues.Add(dialogue);
    }

    /// <summary>Whether the story has a word to say on that day. Days that are played at once end there.</summary>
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
