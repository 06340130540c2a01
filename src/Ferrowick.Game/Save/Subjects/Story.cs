namespace Ferrowick;

/// <summary>What has been told, and what the player is asked to do.</summary>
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
