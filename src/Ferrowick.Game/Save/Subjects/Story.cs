namespace Ferrowick;

/// <summary>What has been told, and what the player is asked to do.</summary>
public sealed partial class SaveFile
{
    void TakeStory()
    {
        genre = Hub.belovedGenre;
        (finishedDialogues, finishedQuests, activeQuests) = (Story.finishedDialogues, Story.finishedQuests, Story.activeQuests);
        currentDialogue = Story.currentDialogue;
    }

    void GiveStory()
    {
        Hub.belovedGenre = genre;
        (Story.finishedDialogues, Story.finishedQuests, Story.activeQuests) = (finishedDialogues, finishedQuests, activeQuests);
        Story.currentDialogue = currentDialogue;
    }
}
