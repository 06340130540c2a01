namespace Ferrowick;

/// <summary>Where the pointing hand stands.</summary>
public enum FingerTutorial
{
    NONE,
    IN_STONE,
    IN_JAVALI,
    IN_HEROES,
}

/// <summary>Shows a new player the way: a hand at the next thing to press, gone as soon as it is done. The story says where.</summary>
public sealed class Tutorial : SceneObject
{
    // The hand points at the dwarf's buy button for at most this long.
    const float DwarfHintSeconds = 3.4f;
    const int RubiesForDwarfHint = 25;

    // The hand leaves the stone once the player has more rubies than this.
    const int RubiesToLeaveStone = 5;

    // What the hand can point at.

    const int Stone = 0;
    const int HeroesTab = 1;
    const int FirstBuilding = 2;
    const int FirstHero = 3;
    const int DwarfRow = 4;
    const int GrowthFund = 5;

    /// <summary>The hint at the dwarf's row is over, or never comes, so the hand may go on to the first building.</summary>
    bool dwarfHintIsOver;

    public Tutorial()
        : base("Tutorial")
    {
        Place = Place.Fill;
        Touchable = false;
    }

    /// <summary>The object that the hand points at.</summary>
    static SceneObject? rarirevPoint(int index)
    {
        var canvas = MainCanvas.instance!;
        return index switch
        {
            Stone => canvas.topView.cave.mark,
            HeroesTab => canvas.tabs.all[(int)MainScreens.HEROIS],
            FirstBuilding => canvas.listAreas[(int)MainScreens.RUBI].content.Find("javali/BuyButton"),
            FirstHero => canvas.listAreas[(int)MainScreens.HEROIS].content.Find("mendigo/BuyButton"),
            GrowthFund => canvas.topView.growthButton.Find("Icon"),
            _ => canvas.listAreas[(int)MainScreens.RUBI].content.Find("anao/BuyButton"),
        };
    }

    protected override void OnFirstFrame()
    {
        Start(FirstLevel());
        Start(PointAtGrowthFund());
    }

    /// <summary>From the first step of the growth fund that is reached, until the fund has been opened once on this machine.</summary>
    IEnumerator<Wait> PointAtGrowthFund()
    {
        yield return Wait.Until(() => Hub.isSecureToSave && Hub.HasNewGrowthRewards);
        yield return Wait.For(Start(Point(GrowthFund, () => !Hub.growthPrefsState)));
    }

    /// <summary>
    /// Points at the dwarf's buy button once, when a new player can first pay it. While his task is to save rubies, the hand does not ask him
    /// to spend them.
    /// </summary>
    IEnumerator<Wait> FirstLevel()
    {
        yield return Wait.Until(() => Hub.isSecureToSave);
        if (!HasYard && Hub.TotalRebirths == 0)
        {
            yield return Wait.Until(() => (Hub.rubiesCount >= RubiesForDwarfHint && !IsSaving) || HasYard);
            if (Hub.BuildingCount("anao") == 0)
                yield return Wait.For(Start(Point(DwarfRow, () => Hub.BuildingCount("anao") > 0, DwarfHintSeconds)));
        }
        dwarfHintIsOver = true;
    }

    static bool IsSaving => Story.currentQuest?.endTrigger[0].triggerType == TriggerType.RUBI_COLLECTED;

    IEnumerator<Wait> PointAtFirstBuilding()
    {
        yield return Wait.Until(() => dwarfHintIsOver);
        yield return Wait.For(Start(Point(FirstBuilding, () => HasYard)));
    }

    static bool HasYard => Hub.BuildingCount("javali") > 0;

    public void SetTutorialFinger(FingerTutorial finger)
    {
        if (finger == FingerTutorial.IN_STONE)
            Start(Point(Stone, () => Hub.rubiesCount > RubiesToLeaveStone));
        if (finger == FingerTutorial.IN_JAVALI)
            Start(PointAtFirstBuilding());
        if (finger == FingerTutorial.IN_HEROES)
            Start(PointAtHeroes());
    }

    IEnumerator<Wait> PointAtHeroes()
    {
        yield return Wait.For(Start(Point(HeroesTab, () => MainCanvas.instance!.listAreas[(int)MainScreens.HEROIS].Running)));
        yield return Wait.For(Start(Point(FirstHero, () => Hub.HeroCount("mendigo") > 0)));
    }

    /// <summary>Shows the hand until the goal is met. If it is met already, no hand appears.</summary>
    IEnumerator<Wait> Point(int point, Func<bool> done, float atMost = float.MaxValue)
    {
        if (done())
            yield break;
        var end = World.Current.Real.Now + atMost;
        var hand = Add(new Finger(() => rarirevPoint(point)) { ShowsTaps = point == Stone, PointsRight = point == GrowthFund });
        yield return Wait.Until(() => done() || World.Current.Real.Now > end);
        hand.Destroy();
    }
}

/// <summary>The pointing hand. It follows its goal, and hides while that can't be seen.</summary>
sealed class Finger : Image
{
    const float HandSide = 104;
    const float SecondsPerTap = 0.9f;
    const float TapDistance = 20;
    const float SparkSide = 110;
    const float FadeInSeconds = 0.2f;

    /// <summary>How far into its goal the fingertip reaches, as a share of the goal's size.</summary>
    const float Reach = 0.2f;

    readonly Func<SceneObject?> goal;
    float time;

    public Finger(Func<SceneObject?> goal)
        : base("RarirevTutorial", "Icons/hand")
    {
        this.goal = goal;
        Opacity = 0;
        Place = new(0, 0, HandSide, HandSide);
        // The pivot is the fingertip.
        Pivot = new(0.44f, 0.93f);
    }

    /// <summary>Each time it comes down it shows what a tap does, with a spark and a knock.</summary>
    public bool ShowsTaps { private get; init; }

    /// <summary>It stands at the left of its goal instead of below it, where it would hide the goal's name.</summary>
    public bool PointsRight
    {
        private get;
        init
        {
            field = value;
            Turn = value ? -90 : 0;
        }
    }

    protected override void OnFrame()
    {
        if (goal() is not { Running: true } at || !InSight(at))
        {
            Opacity = 0;
            return;
        }
        var beats = (int)(time / SecondsPerTap);
        time += World.Current.Real.Delta;
        Opacity = Math.Min(1, Opacity + World.Current.Real.Delta / FadeInSeconds);
        var away = MathF.Abs(MathF.Sin(time / SecondsPerTap * MathF.PI)) * TapDistance;
        var touched = PointsRight ? new Vector2(Reach, 0.5f) : new(0.5f, Reach);
        var back = PointsRight ? new Vector2(away, 0) : new(0, away);
        Position = at.Position + (touched - at.Pivot) * new Vector2(at.Width, at.Height) - back;
        if (ShowsTaps && (int)(time / SecondsPerTap) > beats)
            SimulateFakeTouch();
    }

    void SimulateFakeTouch()
    {
        Hub.Calls.TownSound("som_tutorial_animacao_topo");
        MainCanvas.instance!.particleArea.Add(new HitStar(SparkSide)).Position = Position;
    }

    static bool InSight(SceneObject? at)
    {
        for (; at != null; at = at.Parent)
            if (!at.InView || at is Canvas { Shows: false })
                return false;
        return true;
    }
}
