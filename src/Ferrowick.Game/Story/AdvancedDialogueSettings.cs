namespace Ferrowick;

/// <summary>What a dialogue, one of its lines, or a finished quest changes in the game.</summary>
public sealed record AdvancedDialogueSettings
{
    public bool lockBattle { get; init; }
    public bool unlockBattle { get; init; }
    public bool genderEditor { get; init; } // the line asks whom the player misses
    public string startQuest { get; init; } = "";
    public string endQuest { get; init; } = "";
    public string startDialogue { get; init; } = ""; // only a quest can open one: while a dialogue is open, the next comes by its own triggers
    public string startDialogueIfFemale { get; init; } = "";
    public string endDialogue { get; init; } = "";
    public FingerTutorial fingeTutorialActive { get; init; }
    public bool needToConfirmToComplete { get; init; } // the finished quest waits for a tap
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
        if (
            (Hub.belovedGenre == 0 ? startDialogue : startDialogueIfFemale) is { Length: > 0 } next
            && DialogueScreenManager.instance == null
        )
            Story.Open(next);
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
