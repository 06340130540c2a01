namespace Ferrowick;

/// <summary>
/// Shows a dialogue line by line. It covers only the street: the battle waits, but the player can still tap the stone and use the lists.
/// The first question alone covers them too, and is answered with one press.
/// </summary>
public sealed partial class DialogueScreenManager : Single<DialogueScreenManager>
{
    const float SecondsBeforeTyping = 0.25f;
    const float HideSeconds = 0.5f;

    readonly Action<bool>? finished;
    Dialogue dialogue;
    int line;
    bool closing;

    /// <summary>Taps are ignored while the player is asked whom he looks for.</summary>
    bool lockNext;
    FirstQuestion? question;

    /// <summary>Shows nothing during a rebirth. A dialogue that is already open is replaced.</summary>
    public static DialogueScreenManager? Show(Dialogue dialogue, Action<bool>? onFinish = null)
    {
        if (Hub.rebirthing)
            return null;
        instance?.Destroy();
        Hub.Calls.Sound(Sfx.Popup);
        return MainCanvas.instance!.screenArea.Add(new DialogueScreenManager(dialogue, onFinish));
    }

    /// <summary>Where the current line is typed.</summary>
    TypeWriterEffect Words => question?.Words ?? typewritter;

    SerializableDialogue Line => dialogue.lines[line];

    protected override void OnCreated()
    {
        Battle.Talking = true;
        Story.currentDialogue = DialogueTable.IsStory(dialogue) ? dialogue.name : "";
        animator.Play("Show");
        Build();
        if (dialogue.Asks)
            Ask();
    }

    protected override void OnDestroyed()
    {
        if (instance == null)
            Battle.Talking = false;
    }

    void Build()
    {
        ShowSpeaker();
        Line.advanced?.Process();
        After(
            World.Current.Real,
            SecondsBeforeTyping,
            () =>
            {
                // The first question says when its words can be seen.
                if (!closing && question == null)
                    DoTypewriteEffect();
            }
        );
    }

    void DoTypewriteEffect()
    {
        Words.Wipe();
        Words.DoTypewriteEffect($"Dialogues/{Line.description}", Line.voice, () => nextIndicator.Active = !lockNext);
    }

    /// <summary>A tap completes a line that is being typed, and else goes on to the next one.</summary>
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
        animator.Play("Hide");
        After(World.Current.Real, HideSeconds, Destroy);
        finished?.Invoke(true);
    }
}
