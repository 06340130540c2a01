namespace Ferrowick;

/// <summary>The finished dialogues and quests, and those under way.</summary>
public sealed partial class SaveFile
{
    void TakeStory()
    {
        genre = Hub.belovedGenre;
        finishedDialogues = Story.finishedDialogues;
        finishedQuests = Story.finishedQuests;
        activeQuests = Story.activeQuests;
        currentDialogue = Story.currentDialogue;
    }

    void GiveStory()
    {
        Hub.belovedGenre = genre;
        Story.finishedDialogues = finishedDialogues;
        Story.finishedQuests = finishedQuests;
        Story.activeQuests = activeQuests;
        Story.currentDialogue = currentDialogue;
    }
}
