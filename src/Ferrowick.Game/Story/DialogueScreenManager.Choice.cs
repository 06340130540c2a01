namespace Ferrowick;

/// <summary>The first dialogue asks whom the player looks for. The answer picks the version of the story and the look of his figure.</summary>
public sealed partial class DialogueScreenManager
{
    /// <summary>The two versions of the first dialogue, by <see cref="MainBehaviour.belovedGenre"/>.</summary>
    static readonly string[] versions = ["Tutorial - 1", "Tutorial - 1_m"];

    void Ask()
    {
        lockNext = true;
        board.Active = false;
        if (Hub.playerName.Length == 0)
            Hub.playerName = MainBehaviour.DefaultName;
        question = Add(new FirstQuestion(DoTypewriteEffect, Choose, Accept));
    }

    void Choose(int beloved)
    {
        if (Hub.belovedGenre == beloved)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Hub.belovedGenre = beloved;
        Hub.genre = beloved;
        Hub.hair = Seeker(beloved).hair;
        dialogue = DialogueTable.Find(versions[beloved]);
        Story.currentDialogue = dialogue.name;
        question!.MarkChosen();
        ShowSpeaker();
        DoTypewriteEffect();
    }

    /// <summary>The player's fighter as he sets out to find the one or the other.</summary>
    public static PlayerLook Seeker(int beloved) => Hub.OwnLook with { genre = beloved, hair = CustomScreenManager.FirstHair(beloved) };

    void Accept()
    {
        Hub.Calls.Sound(Sfx.Press);
        Analytics.LogEvent("escolheu_seu_amor");
        Analytics.LogEvent(Hub.belovedGenre == 0 ? "salvar_juliet" : "salvar_dante");
        FirebaseManager.instance?.RestorePurchase();
        question!.Decide();
        After(World.Current.Real, FirstQuestion.DecisionSeconds, FixSetGenderLayout);
    }

    /// <summary>
    /// The speaker takes the question's place, and the dialogue goes on as if it were tapped once. Words that were still being typed are
    /// shown in full first.
    /// </summary>
    void FixSetGenderLayout()
    {
        var isRead = !Words.writing;
        Words.Wipe();
        question!.Leave();
        question = null;
        lockNext = false;
        board.Active = true;
        animator.Play("Show");
        if (isRead)
            nextIndicator.Active = true;
        else
            DoTypewriteEffect();
        ClickNext();
    }
}
