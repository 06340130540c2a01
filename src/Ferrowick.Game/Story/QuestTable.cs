using static Ferrowick.TriggerType;

namespace Ferrowick;

/// <summary>
/// The quests, each of which starts the next; "task1_tile" starts when the first hero is hired. Few wait for a day or for a press,
/// because a simulation of days stops at those. The chest and the bar come last, so that they hold up no other quest.
/// </summary>
public static class QuestTable
{
    // csharpier-ignore
    public static readonly Dictionary<string, Quest> All = new[]
    {
        // As many as the first thing costs that can be bought, so that nothing tempts the player to spend what he is asked to have.
        Ask("quest_1_desc", RUBI_COLLECTED,        25, new() { startQuest = "quest_dwarf" }),
        Ask("quest_dwarf",  NAKED_DWARF_LVL,        1, new() { startQuest = "quest_2_desc", fingeTutorialActive = FingerTutorial.IN_JAVALI }),
        Ask("quest_2_desc", HAS_JAVALI_COUNT,       1, new() { unlockHeroes = true, fingeTutorialActive = FingerTutorial.IN_HEROES }),
        Ask("task1_tile",   DAY_REACHED,            5, new() { startQuest = "task2_tile" }),
        Ask("task2_tile",   NAKED_DWARF_LVL,       10, new() { startQuest = "task3_tile" }),
        Ask("task3_tile",   BUY_NEW_CONSTRUCTION,   1, new() { startQuest = "task4_tile", needToConfirmToComplete = true }),
        Ask("task4_tile",   EVOLVE_YOU_LVL,        10, new() { startQuest = "task6_tile" }),
        Ask("task6_tile",   NAKED_DWARF_LVL,       50, new() { startQuest = "task8_tile" }),
        Ask("task8_tile",   HIRE_NEW_HERO,          1, new() { startQuest = "task9_tile", needToConfirmToComplete = true }),
        Ask("task9_tile",   BUY_UPGRADES,           3, new() { startQuest = "task10_tile", needToConfirmToComplete = true }),
        Ask("task10_tile",  EVOLVE_YOU_LVL,        50, new() { startQuest = "task5_tile" }),
        Ask("task5_tile",   OPEN_COMMON_CHEST,      1, new() { startQuest = "task7_tile", needToConfirmToComplete = true }),
        Ask("task7_tile",   FIGHT_IN_BAR,           1, new() { needToConfirmToComplete = true }),
    }.ToDictionary(quest => quest.questName);

    static Quest Ask(string name, TriggerType goal, int value, AdvancedDialogueSettings after) =>
        new(name, new DialogueTrigger(goal, value)) { onFinished = after };
}
