namespace Ferrowick;

/// <summary>The first dialogue asks whom the player misses. The answer picks the version of the story and the look of his figure.</summary>
public sealed partial class DialogueScreenManager
{
    const float CheerSeconds = 0.5f;

    /// <summary>The two versions of the first dialogue, by <see cref="MainBehaviour.belovedGenre"/>.</summary>
    static readonly string[] versions = ["Tutorial - 1", "Tutorial - 1_m"];

    void ShowChoice()
    {
        lockNext = true;
        upArea.Active = false;
        chooser.Active = true;
        acceptButton.Active = true;
        LayWords(choosing: true);
        if (Hub.playerName.Length == 0)
            Hub.playerName = MainBehaviour.DefaultName;
        MarkChosen();
    }

    void Choose(int beloved)
    {
        if (Hub.belovedGenre == beloved || !acceptButton.Active)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Hub.belovedGenre = beloved;
        Hub.genre = beloved;
        Hub.hair = Seeker(beloved).hair;
        dialogue = DialogueTable.Find(versions[beloved]);
        Story.currentDialogue = dialogue.name;
        MarkChosen();
        ShowSpeaker();
        DoTypewriteEffect();
    }

    void MarkChosen()
    {
        for (var i = 0; i < pairs.Length; i++)
            pairs[i].Chosen = i == Hub.belovedGenre;
    }

    /// <summary>The player's fighter as he sets out to find the one or the other.</summary>
    static PlayerLook Seeker(int beloved) => Hub.OwnLook with { genre = beloved, hair = CustomScreenManager.FirstHair(beloved) };

    void Accept()
    {
        if (!acceptButton.Active)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Analytics.LogEvent("escolheu_seu_amor");
        Analytics.LogEvent(Hub.belovedGenre == 0 ? "salvar_juliet" : "salvar_dante");
        FirebaseManager.instance?.RestorePurchase();
        acceptButton.Active = false;
        pairs[Hub.belovedGenre].Cheer();
        After(World.Current.Real, CheerSeconds, FixSetGenderLayout);
    }

    /// <summary>The speaker takes the chooser's place, and the dialogue goes on as if it were tapped once.</summary>
    void FixSetGenderLayout()
    {
        upArea.Active = true;
        chooser.Active = false;
        LayWords(choosing: false);
        lockNext = false;
        nextIndicator.Active = !typewritter.writing;
        ClickNext();
    }
}
