namespace Ferrowick;

/// <summary>
/// Somebody speaks to the player. It lies over the street alone: the battle waits, but the stone and the lists stay in the player's hands.
/// How it is laid out stands in the file beside this one, and so does the question whom he misses.
/// </summary>
public sealed partial class DialogueScreenManager : Single<DialogueScreenManager>
{
    const float Breath = 0.25f,
        Leaving = 0.5f;

    readonly Action<bool>? finished;
    Dialogue dialogue;
    int line;
    bool closing,
        lockNext;

    /// <summary>None comes during a rebirth. One that is open already takes the new words.</summary>
    public static DialogueScreenManager? Show(Dialogue dialogue, Action<bool>? onFinish = null)
    {
        if (Hub.rebirthing)
            return null;
        if (instance is { } open)
            open.Destroy();
        Hub.Calls.Sound(Sfx.Popup);
        return MainCanvas.instance!.screenArea.Add(new DialogueScreenManager(dialogue, onFinish));
    }

    SerializableDialogue Line => dialogue.lines[line];

    protected override void OnCreated()
    {
        Battle.Talking = true;
        Story.currentDialogue = DialogueTable.IsStory(dialogue) ? dialogue.name : "";
        Move("Show");
        Build();
        if (Line.advanced is { genderEditor: true })
            Ask();
    }

    protected override void OnDestroyed()
    {
        if (instance == null)
            Battle.Talking = false;
    }

    void Build()
    {
        Dress();
        Line.advanced?.Process();
        After(
            World.Current.Real,
            Breath,
            () =>
            {
                if (!closing)
                    DoTypewriteEffect();
            }
        );
    }

    void DoTypewriteEffect()
    {
        typewritter.Wipe();
        typewritter.DoTypewriteEffect($"Dialogues/{Line.description}", Line.voice, () => nextIndicator.Active = !lockNext);
    }

    /// <summary>A tap: the whole line at once, or the next one.</summary>
    void ClickNext()
    {
        if (lockNext || closing)
            return;
        if (!nextIndicator.Active)
        {
            typewritter.StopTypewriter();
            return;
        }
        nextIndicator.Active = false;
        Hub.Calls.Sound("som_proximo_dialogo");
        if (line + 1 == dialogue.lines.Length)
        {
            EndDialogue();
            return;
        }
        line++;
        Build();
    }

    void EndDialogue()
    {
        if (DialogueTable.IsStory(dialogue))
            Story.Heard(dialogue);
        Hide();
    }

    void Hide()
    {
        closing = true;
        Touchable = false;
        Battle.Talking = false;
        Story.currentDialogue = "";
        Hub.Calls.Sound(Sfx.Popup);
        Move("Hide");
        After(World.Current.Real, Leaving, Destroy);
        finished?.Invoke(true);
    }
}
