namespace Ferrowick;

/// <summary>What a dialogue, one of its lines, or a finished quest changes in the game.</summary>
public sealed record AdvancedDialogueSettings
{
    public bool lockBattle { get; init; }
    public bool unlockBattle { get; init; }

    /// <summary>The line asks the player whom he looks for, which picks the version of the story.</summary>
    public bool genderEditor { get; init; }
    public string startQuest { get; init; } = "";
    public string endQuest { get; init; } = "";

    /// <summary>Works only at the end of a quest. While a dialogue is open, the next one has to come by its own triggers.</summary>
    public string startDialogue { get; init; } = "";
    public string startDialogueIfFemale { get; init; } = "";
    public string endDialogue { get; init; } = "";
    public FingerTutorial fingeTutorialActive { get; init; }

    /// <summary>A quest whose goal is reached ends only when the player presses its button.</summary>
    public bool needToConfirmToComplete { get; init; }
    public bool unlockHeroes { get; init; }
    public bool unlockUpgrades { get; init; }
    public bool unlockRebirth { get; init; }
    public bool unlockShop { get; init; }

    public void Process()
    {
        if (lockBattle)
            Battle.battleLocked = true;
        if (unlockBattle)
            Battle.battleLocked = false;
        if (startQuest.Length > 0)
            Story.StartQuest(startQuest);
        if (endQuest.Length > 0)
            Story.EndQuest(endQuest);
        var nextDialogue = Hub.belovedGenre == 0 ? startDialogue : startDialogueIfFemale;
        if (nextDialogue.Length > 0 && DialogueScreenManager.instance == null)
            Story.Open(nextDialogue);
        if (endDialogue.Length > 0)
            Story.ForceEndDialogue(endDialogue);
        if (fingeTutorialActive != FingerTutorial.NONE)
            MainCanvas.instance!.tutorial.SetTutorialFinger(fingeTutorialActive);
        if (unlockHeroes)
            Hub.unlockedHeroesMenu = true;
        if (unlockUpgrades)
            Hub.unlockedUpgradesMenu = true;
        if (unlockRebirth)
            Hub.unlockedRebirthMenu = true;
        if (unlockShop)
            Hub.unlockedShopMenu = true;
    }
}
