namespace Ferrowick;

/// <summary>What is said to the player, line by line. The save remembers its name once he has read it.</summary>
public sealed record Dialogue(string name, params SerializableDialogue[] lines)
{
    /// <summary>It begins with the question whom the player looks for.</summary>
    public bool Asks => lines[0].advanced is { genderEditor: true };
}

/// <summary>One line of a dialogue. Its three texts are keys below "Dialogues/".</summary>
/// <param name="title">the speaker's name</param>
/// <param name="questTitle">the topic, shown beside the name</param>
/// <param name="description">the words that are typed</param>
/// <param name="characterPath">the speaker's figure in the cast</param>
/// <param name="backgroundPath">the picture behind him, below "Images/HistoryContent/"</param>
public sealed record SerializableDialogue(
    string title,
    string questTitle,
    string description,
    string characterPath,
    string backgroundPath,
    Voice voice
)
{
    /// <summary>What changes in the game when the line is shown.</summary>
    public AdvancedDialogueSettings? advanced { get; init; }
}

/// <summary>
/// When a dialogue comes up, and what follows from it. A dialogue with two names has a version for each answer to the question whom the
/// player looks for.
/// </summary>
public sealed record DialogueConfig(string dialoguePathIfMale, string dialoguePathIfFemale, params DialogueTrigger[] trigger)
{
    public AdvancedDialogueSettings? onEnd { get; init; }

    /// <summary>The name of the version for this player, or of the only one.</summary>
    public string dialoguePath =>
        (Hub.belovedGenre == 1 || dialoguePathIfMale.Length == 0) && dialoguePathIfFemale.Length > 0
            ? dialoguePathIfFemale
            : dialoguePathIfMale;

    public bool Completed(int day = DialogueTrigger.Today) => trigger.Length > 0 && Array.TrueForAll(trigger, t => t.Completed(day));
}

/// <summary>What the player is asked to do. The quest bar shows his progress toward the first of its goals.</summary>
public sealed record Quest(string questName, params DialogueTrigger[] endTrigger)
{
    public AdvancedDialogueSettings onFinished { get; init; } = new();

    public bool Completed(int day = DialogueTrigger.Today) => Array.TrueForAll(endTrigger, t => t.Completed(day));
}
