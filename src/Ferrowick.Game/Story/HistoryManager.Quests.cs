namespace Ferrowick;

/// <summary>Quests: what the player is asked to do. The first active one is shown on the quest bar.</summary>
public sealed partial class HistoryManager
{
    public List<string> finishedQuests { get; set; } = [];
    public List<string> activeQuests { get; set; } = [];

    /// <summary>The quest whose goal is reached and which waits for a press of the bar's button.</summary>
    public Quest? waitsForTap { get; private set; }

    /// <summary>The quest on the bar. A save may name quests that this version does not know, and they hold up no others.</summary>
    public Quest? currentQuest
    {
        get
        {
            foreach (var name in activeQuests)
                if (QuestTable.All.TryGetValue(name, out var quest))
                    return quest;
            return null;
        }
    }

    /// <summary>The buy steps and the two boosts stay hidden until the first quests have taught tapping and buying.</summary>
    public bool KnowsTheBasics => finishedQuests.Contains("quest_2_desc");

    /// <summary>Ends one finished quest, or lights the button of one that waits for the player.</summary>
    public void CheckQuests()
    {
        waitsForTap = null;
        foreach (var name in activeQuests)
        {
            if (!QuestTable.All.TryGetValue(name, out var quest) || !quest.Completed())
                continue;
            if (quest.onFinished.needToConfirmToComplete)
            {
                waitsForTap ??= quest;
                continue;
            }
            FinishQuest(quest);
            return;
        }
    }

    /// <summary>The player has pressed the button of a finished quest.</summary>
    public void ForceCompleteTask()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (waitsForTap is not { } quest)
            return;
        waitsForTap = null;
        FinishQuest(quest);
        Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
        if (!Hub.Sleeping)
            MainCanvas.instance!.topView.street.Announce(new TaskDone());
    }

    /// <summary>A quest that is active or finished is not started again.</summary>
    public void StartQuest(string quest)
    {
        if (!QuestTable.All.ContainsKey(quest))
            World.Current.Report(new ArgumentException($"There is no quest {quest}."), this);
        else if (!activeQuests.Contains(quest) && !finishedQuests.Contains(quest))
            activeQuests.Add(quest);
    }

    public void EndQuest(string quest)
    {
        activeQuests.Remove(quest);
        if (!finishedQuests.Contains(quest))
            finishedQuests.Add(quest);
        QuestTable.All.GetValueOrDefault(quest)?.onFinished.Process();
    }

    void FinishQuest(Quest quest)
    {
        EndQuest(quest.questName);
        Analytics.LogEvent($"quest_finalizada_{quest.questName}");
    }

    /// <summary>This and the two below count purchases for the quests that ask for them.</summary>
    public void CountBoughtBuilding(Building building, int levels)
    {
        // Whoever has paid for a building has had the rubies that the first quest asks for, but a quick hand spends them before a check.
        if (IsOn("quest_1_desc"))
            FinishQuest(currentQuest!);
        var isNew = building != Hub.buildingsList[0] && Hub.BuildingCount(building) == levels;
        if (isNew && IsOn("task3_tile"))
            Hub.inTaskBuyBuilding++;
    }

    public void CountHiredHero(Hero hero, int levels)
    {
        var isNew = hero.name != "player" && Hub.HeroCount(hero) == levels;
        if (!isNew)
            return;
        if (hero.name == "mendigo")
            StartQuest("task1_tile");
        if (IsOn("task8_tile"))
            Hub.inTaskBuyHero++;
    }

    public void CountBoughtUpgrade()
    {
        if (IsOn("task9_tile"))
            Hub.inTaskBuyUpgrades++;
    }

    /// <summary>Whether it is the quest on the bar. What a rebirth hands back counts for none.</summary>
    public bool IsOn(string quest) => !Hub.rebirthingConstructionSpawn && currentQuest?.questName == quest;
}
