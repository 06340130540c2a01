namespace Ferrowick;

/// <summary>What somebody says to the player, line by line. Its name is remembered once it has been heard.</summary>
public sealed record Dialogue(string name, params SerializableDialogue[] lines);

/// <summary>One line. Its three texts are keys below "Dialogues/".</summary>
/// <param name="title">who speaks</param>
/// <param name="questTitle">what it is about</param>
/// <param name="characterPath">the speaker's name in the cast</param>
/// <param name="backgroundPath">where he stands: a picture below "Images/HistoryContent/"</param>
public sealed record SerializableDialogue(
    string title,
    string questTitle,
    string description,
    string characterPath,
    string backgroundPath,
    Voice voice
)
{
    public AdvancedDialogueSettings? advanced { get; init; } // happens when the line is shown
}

/// <summary>When a dialogue comes up, and what follows from it. Two of them are told in two ways, after whom the player misses.</summary>
public sealed record DialogueConfig(string dialoguePathIfMale, string dialoguePathIfFemale, params DialogueTrigger[] trigger)
{
    public AdvancedDialogueSettings? onEnd { get; init; }

    public string dialoguePath =>
        (Hub.belovedGenre == 1 || dialoguePathIfMale.Length == 0) && dialoguePathIfFemale.Length > 0
            ? dialoguePathIfFemale
            : dialoguePathIfMale;

    public bool Completed(int day = -1) => trigger.Length > 0 && Array.TrueForAll(trigger, t => t.Completed(day));
}

/// <summary>What the player is asked to do. The bar over the battle shows how far the first goal is.</summary>
public sealed record Quest(string questName, params DialogueTrigger[] endTrigger)
{
    public AdvancedDialogueSettings onFinished { get; init; } = new();

    public bool Completed(int day = -1) => Array.TrueForAll(endTrigger, t => t.Completed(day));
}
