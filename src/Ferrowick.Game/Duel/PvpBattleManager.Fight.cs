namespace Ferrowick;

/// <summary>The duel from the moment the two face each other until the screen closes.</summary>
public sealed partial class PvpBattleManager
{
    const string BarFightQuest = "task7_tile";

    /// <summary>Seconds after the last blow. A result that comes sooner needs no word about the wait.</summary>
    const float QuietWait = 1;

    Routine? duelRoutine;
    DuelStage? stage;
    readonly Image waitingSign = WaitingSign();
    bool resultShown;

    IEnumerable<Wait> StartBattle(SocialPlayer enemy)
    {
        Hub.Calls.Sound(Sfx.Arrival);
        if (Story.IsOn(BarFightQuest))
            Hub.inTaskBarFight++;
        var duel = Hub.OpenDuel(enemy, bspRef?.Debuffs);
        var isHunted = BountyBoard.IsHunted(enemy.uid);
        var shown = stage = new DuelStage(duel) { Opacity = 0 };
        board.Add(shown);
        var versus = board.Add(new DuelVersus(duel, shown));
        fighting = true;
        FirebaseManager.instance!.LogEvent(isVastoLord ? "vasto_lord_fight" : "pvp_battle", 1, EventSendType.PVP_BATTLE);

        // The yard is drawn, hidden by the two halves, from the moment they have met: so its pictures are ready when they part.
        yield return Wait.Seconds(DuelVersus.Meeting);
        loadingBG?.Destroy();
        shown.Opacity = 1;
        // A potion makes game time run faster, so the halves may have met before this screen has faded in.
        After(World.Current.Real, Leaving, CoverWhatIsBelow);
        yield return Wait.Until(() => versus.Destroyed);

        Hub.Calls.Sound("ringue");
        shown.ShowFighters();
        board.Add(skipButton).Active = true;
        duel.Seen = sight => World.Current.Try(() => shown.Play(sight), shown);
        foreach (var pause in duel.Fight())
            yield return Wait.Seconds(pause);

        fighting = false;
        skipButton.Active = false;
        After(World.Current.Real, QuietWait, () => board.Add(waitingSign).Active = !resultShown);
        // The hub settles the duel, so that it is counted whole even if this screen is closed meanwhile.
        yield return Wait.For(Hub.Start(Hub.SettleDuel(duel, isHunted)));
        BarScreenManager.instance?.DuelEnded();
    }

    /// <summary>
    /// However the duel ends, the screen closes: a failure must not keep the player in it, or cost him points for leaving.
    /// </summary>
    IEnumerator<Wait> Guarded(IEnumerable<Wait> duel)
    {
        using var steps = duel.GetEnumerator();
        while (TryStep(steps))
            yield return steps.Current;
        CloseBattle();
    }

    bool TryStep(IEnumerator<Wait> steps)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception error)
        {
            World.Current.Report(new InvalidOperationException("MANUAL: " + error.Message, error), this);
            return false;
        }
    }

    /// <summary>The result is shown: the yard goes dark, and the duellists make room for it.</summary>
    public void ShowEnd(SceneObject light)
    {
        resultShown = true;
        waitingSign.Active = false;
        stage?.ShowEnd(light);
    }

    /// <summary>Stands where the skip button was, while the cloud is asked what the duel is worth.</summary>
    static Image WaitingSign() =>
        new("Waiting", "Kit/chip")
        {
            Active = false,
            Place = Place.At(0.5f, 1, 560, 84, 0, Wide ? -26 : -62),
            Children =
            [
                new WaitingRing(20, 14, 56),
                new Text("Text", Lettering.Chip with { Size = 34 }) { Key = "duel_waiting", Place = new(92, 8, 444, 66) },
            ],
        };
}
