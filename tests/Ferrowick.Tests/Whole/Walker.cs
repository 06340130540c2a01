namespace Ferrowick.Tests.Whole;

/// <summary>
/// A curious player who presses every button and row once, the newest first.
/// When one has gone out of sight, because a tab was changed or its screen has closed, he takes the same way to it again.
/// </summary>
sealed class Walker(GameFixture game, Sightings seen)
{
    /// <summary>One row of a long list opens like another, so he tries only so many.</summary>
    public const int RowsOfAList = 2;

    const int RowsOfAShortList = 12;
    const int MostPages = 5;
    const int MostPausesForAStar = 30;
    const int MostSteps = 3000;

    // A pause of these frames is long enough for any screen to open or to go.
    const int FramesOfAPause = 6;
    const float Frame = 0.1f;

    // These answers take the town away from him for a while or for good.
    static readonly string[] fatefulAnswers = ["Rebirth", "Rebirthx2", "Advance", "Advancex2"];

    /// <summary>For the path of each thing that can be pressed, the path of the one whose press first showed it.</summary>
    readonly Dictionary<string, string?> shownBy = [];

    /// <summary>The paths that he has still to press. The topmost is his goal.</summary>
    readonly Stack<string> unpressed = [];

    /// <summary>What he has pressed on the way to his goal. No way is tried twice.</summary>
    readonly HashSet<string> tried = [];

    string lastRow = "";

    static SceneObject? TopScreen => DialogueScreenManager.instance ?? MainCanvas.instance!.priotyScreens.LastOrDefault();

    public void Look() => seen.LookAt(game);

    public void Pause()
    {
        for (var frame = 0; frame < FramesOfAPause; frame++)
            game.Step(Frame);
    }

    /// <summary>Goes on until he stands on the main screen and nothing is left that he has not pressed.</summary>
    public void PressEverything()
    {
        Pause();
        Look();
        string? lastPressed = null;
        for (var step = 0; step < MostSteps; step++)
        {
            SleepModeScreen.Hide();
            // A row that the game has rolled out of sight would never become a goal.
            foreach (var area in MainCanvas.instance!.listAreas)
                area.list.Offset = 0;
            var inSight = InSight();
            foreach (var path in inSight.Keys.Reverse())
                if (shownBy.TryAdd(path, lastPressed))
                    unpressed.Push(path);
            if (unpressed.Count == 0 && TopScreen is null)
                return;
            lastPressed = TakeStep(inSight);
        }
        throw new InvalidOperationException("The walk goes in circles.");
    }

    /// <summary>Answers the path that he has pressed, if any.</summary>
    string? TakeStep(OrderedDictionary<string, SceneObject> inSight)
    {
        unpressed.TryPeek(out var goal);
        var path = WayBackFrom(goal).FirstOrDefault(path => inSight.ContainsKey(path) && !tried.Contains(path));
        if (path is null)
        {
            // On the main screen there is no other way: the goal is gone for good, as a reward is once it has been claimed.
            if (TopScreen is { } screen)
                Leave(screen);
            else if (!TurnToListOf(goal!))
                TurnToNextGoal();
        }
        else if (path == goal)
        {
            Explore(inSight[path]);
            TurnToNextGoal();
        }
        else
        {
            tried.Add(path);
            Press(inSight[path]);
        }
        return path;
    }

    /// <summary>The time traveller, once called, leads to another list and far down in it. The row may still be at the top of its own.</summary>
    bool TurnToListOf(string goal)
    {
        var tab = Array.FindIndex(ListArea.Names, goal.Contains);
        if (tab < 0 || !tried.Add(ListArea.Names[tab]))
            return false;
        Hub.SwitchScreen(tab);
        MainCanvas.instance!.listAreas[tab].list.Offset = 0;
        Pause();
        return true;
    }

    IEnumerable<string> WayBackFrom(string? goal)
    {
        for (var path = goal; path is not null; path = shownBy[path])
            yield return path;
    }

    void TurnToNextGoal()
    {
        unpressed.Pop();
        tried.Clear();
    }

    /// <summary>Presses it and looks at what comes. He leafs through all the pages of a book.</summary>
    void Explore(SceneObject thing)
    {
        var presses = thing.Name == "Next" ? MostPages : 1;
        for (var press = 0; press < presses; press++)
        {
            Press(thing);
            Look();
        }
        WatchStarBeingWon();
    }

    /// <summary>The details take no press until the star has landed.</summary>
    void WatchStarBeingWon()
    {
        for (var pause = 0; pause < MostPausesForAStar && StatsScreen.instance is { Busy: true }; pause++)
        {
            Pause();
            Look();
        }
    }

    void Press(SceneObject thing)
    {
        if (thing is Button button)
            button.Click();
        else
        {
            lastRow = thing.Name;

            // A row that is only partly in sight could be missed, and so could its middle while the time traveller walks below its card.
            thing.Above<ScrollView>()?.Reveal(thing);
            game.TryClick(((ListRow)thing).nameText);
        }
        Pause();
    }

    /// <summary>Closes the screen by force. An unthrown die is dropped first, or it would open its table again.</summary>
    void Leave(SceneObject screen)
    {
        Hub.dieInHand = null;
        screen.Destroy();
        Pause();
    }

    /// <summary>What can be pressed on the topmost screen, by its path, in the order in which he presses it.</summary>
    OrderedDictionary<string, SceneObject> InSight()
    {
        OrderedDictionary<string, SceneObject> inSight = [];
        foreach (var thing in Sightings.PartsOf(TopScreen ?? game.World).Where(IsWorthPressing).OrderBy(LeadsAway))
            inSight.TryAdd(PathOf(thing), thing);
        return inSight;
    }

    /// <summary>Each row's details count apart, because the player's, a hero's and a building's lead to different places.</summary>
    string PathOf(SceneObject thing) => thing.Above<StatsScreen>() is null ? thing.Where : $"{thing.Where} of {lastRow}";

    static bool LeadsAway(SceneObject thing) => thing.Name is "Close" or "EvolutionButton" or "NextScreen" or "PreviousScreen";

    static bool IsWorthPressing(SceneObject thing) =>
        thing is (Button { Interactable: true } or ListRow { InView: true }) and { Running: true }
        && !fatefulAnswers.Contains(thing.Name)
        && !ChangesLanguageOrLayout(thing)
        && !IsFarDownAList(thing);

    static bool ChangesLanguageOrLayout(SceneObject thing) => thing is Segment && thing.Above<OptionsScreenManager>() is not null;

    static bool IsFarDownAList(SceneObject thing)
    {
        for (var row = thing; row.Parent is { } list; row = list)
            if (
                (row is ListRow || list.Name == "Content")
                && list.Children.Count > RowsOfAShortList
                && RowsOfItsKindAbove(row) >= RowsOfAList
            )
                return true;
        return false;
    }

    static int RowsOfItsKindAbove(SceneObject row) => row.Parent!.Children.Take(row.Index).Count(other => other.GetType() == row.GetType());
}
