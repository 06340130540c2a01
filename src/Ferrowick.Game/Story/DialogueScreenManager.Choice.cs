namespace Ferrowick;

/// <summary>The first dialogue asks whom the player misses. The story is told after the answer, and his own fighter looks after it too.</summary>
public sealed partial class DialogueScreenManager
{
    const int HisHair = 0,
        HerHair = 15;
    const float CheerSeconds = 0.5f;
    static readonly string[] tellings = ["Tutorial - 1", "Tutorial - 1_m"];

    void Ask()
    {
        lockNext = true;
        upArea.Active = false;
        chooser.Active = true;
        acceptButton.Active = true;
        if (Hub.playerName.Length == 0)
            Hub.playerName = MainBehaviour.DefaultName;
        Light();
    }

    void Choose(int beloved)
    {
        if (Hub.belovedGenre == beloved || !acceptButton.Active)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Hub.belovedGenre = beloved;
        Hub.genre = beloved;
        Hub.hair = beloved == 0 ? HisHair : HerHair;
        dialogue = DialogueTable.Find(tellings[beloved]);
        Story.currentDialogue = dialogue.name;
        Light();
        Dress();
        DoTypewriteEffect();
    }

    void Light()
    {
        for (var i = 0; i < candidates.Length; i++)
            candidates[i].Chosen = i == Hub.belovedGenre;
    }

    void Accept()
    {
        if (!acceptButton.Active)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Analytics.LogEvent("escolheu_seu_amor");
        Analytics.LogEvent(Hub.belovedGenre == 0 ? "salvar_juliet" : "salvar_dante");
        FirebaseManager.instance?.RestorePurchase();
        acceptButton.Active = false;
        candidates[Hub.belovedGenre].Cheer();
        After(World.Current.Real, CheerSeconds, FixSetGenderLayout);
    }

    /// <summary>The speaker takes the chooser's place, and the dialogue goes on as if it were tapped once.</summary>
    void FixSetGenderLayout()
    {
        upArea.Active = true;
        chooser.Active = false;
        lockNext = false;
        nextIndicator.Active = !typewritter.writing;
        ClickNext();
    }
}
