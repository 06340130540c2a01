namespace Ferrowick;

/// <summary>Where the story lets the hand point.</summary>
public enum FingerTutorial
{
    NONE,
    IN_STONE,
    IN_JAVALI,
    IN_HEROES,
}

/// <summary>
/// Shows a new player the way: a hand at the next thing to press, gone as soon as it is done. The story, a new task and a press on the
/// task say where. There is one hand, and it waits while somebody speaks, another screen is open or a rebirth whirls the town away.
/// </summary>
public sealed class Tutorial : SceneObject
{
    // The hand leaves the stone once the player has more rubies than this.
    const int RubiesToLeaveStone = 5;

    /// <summary>A new player who lacks rubies and has not struck the stone for so long is reminded of it.</summary>
    const float SecondsToReminder = 3;

    /// <summary>After the first lessons, the hand shows the place of a task for so long and then leaves the player alone.</summary>
    const float SecondsAtTask = 8;

    readonly List<Way> ways = [];
    Finger? hand;
    double struck;

    /// <summary>The task that the hand leads to, or has led to. It is known once the save has been read.</summary>
    (bool Known, Quest? Quest) task;

    public Tutorial()
        : base("Tutorial")
    {
        Place = Place.Fill;
        Touchable = false;
    }

    static SceneObject Stone => MainCanvas.instance!.topView.cave.mark;

    protected override void OnCreated() => Hub.Calls.StoneHit += _ => struck = World.Current.Real.Now;

    protected override void OnFirstFrame()
    {
        Start(GoOn());
        Start(PointAtGrowthFund());
    }

    /// <summary>A player who left in the middle of the first lessons finds the hand where it was. Later tasks he knows already.</summary>
    IEnumerator<Wait> GoOn()
    {
        yield return Wait.Until(() => Hub.isSecureToSave);
        task = (true, Story.KnowsTheBasics ? Story.currentQuest : null);
        if (Story.finishedQuests.Count > 0 && QuestTable.All.TryGetValue(Story.finishedQuests[^1], out var last))
            SetTutorialFinger(last.onFinished.fingeTutorialActive);
    }

    /// <summary>
    /// From the first step of the growth fund that is reached, until the fund has been opened once on this machine. Its dot stays when the
    /// hand has left.
    /// </summary>
    IEnumerator<Wait> PointAtGrowthFund()
    {
        yield return Wait.Until(() => Hub.isSecureToSave && Hub.HasNewGrowthRewards);
        ways.Add(new(() => MainCanvas.instance!.topView.growthButton.Find("Icon"), () => !Hub.growthPrefsState, SecondsAtTask));
    }

    public void SetTutorialFinger(FingerTutorial finger)
    {
        if (finger == FingerTutorial.IN_STONE)
            ways.Add(new(() => Stone, () => Hub.rubiesCount > RubiesToLeaveStone));
        if (finger == FingerTutorial.IN_JAVALI)
            ways.Add(new(() => Next(Row(MainScreens.RUBI, "javali")), () => Hub.BuildingCount("javali") > 0));
        if (finger == FingerTutorial.IN_HEROES)
            ways.Add(new(() => Next(Row(MainScreens.HEROIS, "mendigo")), () => Hub.HeroCount("mendigo") > 0));
    }

    /// <summary>While there is nothing else to press. Before the first task and after the first lessons, nobody is reminded.</summary>
    bool NeedsReminder => Story is { KnowsTheBasics: false, currentQuest: not null } && World.Current.Real.Now - struck > SecondsToReminder;

    /// <summary>The player has pressed his task: the list or the screen where it is done opens, and the hand points at what he needs.</summary>
    public void ShowTheWay(Quest quest)
    {
        Hub.Calls.Sound(Sfx.Press);
        var place = PlaceOf(quest);
        if (place is Button door)
        {
            door.Click();
            return;
        }
        if (place is ListRow row)
        {
            var list = ListOf(row);
            Hub.SwitchScreen(list);
            if (Hub.curScreen != list)
                return;
            MainCanvas.instance!.listAreas[list].list.Reveal(row);
            place = row.buyButton;
        }
        // An older hint would go on when this one is over.
        ways.RemoveAll(way => way.IsHint);
        ways.Insert(0, new(() => place, () => Story.currentQuest != quest, SecondsAtTask));
    }

    /// <summary>Leads to a task that has just begun, until the first step toward its goal.</summary>
    void Lead(Quest quest)
    {
        if (quest.endTrigger[0].triggerType is TriggerType.DAY_REACHED)
            return;
        var reached = quest.endTrigger[0].Current();
        ways.Add(
            new(
                () => PlaceOf(quest) is var place and not ListRow { Payable: false } ? Next(place) : null,
                () => Story.currentQuest != quest || quest.endTrigger[0].Current() > reached,
                Story.KnowsTheBasics ? SecondsAtTask : float.MaxValue
            )
        );
    }

    /// <summary>Where a task is done: a row of a list, the button of a screen, or the stone.</summary>
    static SceneObject? PlaceOf(Quest quest) =>
        quest.endTrigger[0].triggerType switch
        {
            TriggerType.RUBI_COLLECTED => Stone,
            TriggerType.HAS_JAVALI_COUNT => Row(MainScreens.RUBI, "javali"),
            TriggerType.NAKED_DWARF_LVL => Row(MainScreens.RUBI, "anao"),
            TriggerType.BUY_NEW_CONSTRUCTION => Row(MainScreens.RUBI, Hub.allBuyedBuildings.FirstOrDefault(IsNew).Key?.originalName),
            TriggerType.HIRE_NEW_HERO => Row(MainScreens.HEROIS, Hub.allBuyedHeroes.FirstOrDefault(IsNew).Key?.name),
            TriggerType.BUY_UPGRADES => MainCanvas.instance!.listAreas[(int)MainScreens.UPGRADE].content.Children.FirstOrDefault()
                ?? MainCanvas.instance.tabs.all[(int)MainScreens.UPGRADE],
            TriggerType.OPEN_COMMON_CHEST => MainCanvas.instance!.topView.shopButton,
            TriggerType.FIGHT_IN_BAR => MainCanvas.instance!.topView.barButton,
            // A stronger fighter wins the days sooner.
            _ => Row(MainScreens.HEROIS, "player"),
        };

    static bool IsNew<T>(KeyValuePair<T, int> owned) => owned.Value == 0;

    static SceneObject? Row(MainScreens list, string? name) =>
        name is null ? null : MainCanvas.instance!.listAreas[(int)list].content.Find(name);

    static int ListOf(ListRow row) => Array.FindIndex(MainCanvas.instance!.listAreas, area => area.content == row.Parent);

    /// <summary>The next press on the way to a place. To a price that cannot be paid yet there is none.</summary>
    static SceneObject? Next(SceneObject? place)
    {
        if (place is not ListRow row)
            return place;
        var list = ListOf(row);
        if (Hub.curScreen != list)
            return MainCanvas.instance!.tabs.all[list];
        return row.Payable ? row.buyButton : null;
    }

    protected override void OnFrame()
    {
        if (task.Known && task.Quest != Story.currentQuest)
        {
            task.Quest = Story.currentQuest;
            if (task.Quest != null)
                Lead(task.Quest);
        }
        if (ways.Count == 0 && hand == null && Story.KnowsTheBasics)
            return;
        ways.RemoveAll(way => way.IsOver);
        var isFree = MainCanvas.instance!.OnTop && DialogueScreenManager.instance == null && !Hub.rebirthing;
        var taken = isFree ? ways.Find(way => InSight(way.Next())) : null;
        taken?.Shown += World.Current.Real.Delta;
        var goal = taken?.Next() ?? (isFree && NeedsReminder ? Stone : null);
        if (goal == hand?.Goal)
            return;
        hand?.Destroy();
        hand = goal == null ? null : Add(new Finger(goal));
    }

    static bool InSight(SceneObject? at)
    {
        if (at is not { Running: true })
            return false;
        for (; at != null; at = at.Parent)
            if (!at.InView || at is Canvas { Shows: false })
                return false;
        return true;
    }

    /// <summary>Something to do, and the next press on the way to it. It is over when that is done, or was shown for long enough.</summary>
    sealed class Way(Func<SceneObject?> next, Func<bool> done, float seconds = float.MaxValue)
    {
        public Func<SceneObject?> Next => next;
        public float Shown { get; set; }
        public bool IsHint => seconds < float.MaxValue;
        public bool IsOver => Shown > seconds || done();
    }
}
