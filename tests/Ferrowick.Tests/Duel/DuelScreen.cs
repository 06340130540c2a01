namespace Ferrowick.Tests.Duels;

/// <summary>What the tests of the duel's screen do again and again.</summary>
static class DuelScreen
{
    public static readonly SocialPlayer Ann = new() { uid = "a_7", name = "Ann" };

    /// <summary>A new game that has heard from its cloud, so that the gate lets it through.</summary>
    public static GameFixture Online(int? width = null, int? height = null)
    {
        var game = new GameFixture(width: width, height: height);
        Assert.True(game.Until(() => FirebaseManager.instance!.WorldEventsSnapshot is not null, 5));
        return game;
    }

    /// <summary>Shows every word and picture of a duel once, for the walk through every screen.</summary>
    public static void ShowEverything(GameFixture game)
    {
        var everything = Ann with { innateAbillities = string.Join(';', InnateAbility.Rows.Select(talent => talent.attrName)) };
        var duel = new Duel(everything, VastoLord.Rows["VastoLord5"].Player, new(1));
        foreach (var row in StatusIcon.Rows)
            duel.A.Statuses.Add(row.Status, 3);
        var screen = MainCanvas.instance!.screenArea.Add(new SceneObject("Duel") { Place = Place.Fill });
        var stage = screen.Add(new DuelStage(duel));
        stage.ShowFighters();
        foreach (var (effect, _) in DuelEffectTable.Rows)
        {
            stage.Play(new(SightKind.EFFECT, duel.A, effect));
            LayOutTexts(screen);
            // The ribbon of a talent waits for the one before it.
            game.World.Step(1);
        }
        screen.Add(new DuelSearch(Hub.OwnRecipe));
        screen.Add(new DuelVersus(duel));
        stage.Play(new(SightKind.EFFECT, duel.A, EffectId.Domain, State: EffectState.DomainBegins));
        stage.Play(new(SightKind.EFFECT, duel.A, EffectId.Combo));
        LayOutTexts(screen);
        PvpResult[] results = [new(true, 360, 0, false), new(true, 30, 50, false), new(true, 30, 0, true), new(false, -11, 0, false)];
        foreach (var result in results)
            screen.Add(new DuelResult(result, againstLord: false));
        screen.Add(new DuelResult(new(true, null, 0, false), againstLord: true));
        game.Play(1);
        game.Look();
        screen.Destroy();

        static void LayOutTexts(SceneObject top) => _ = top.Below<Text>().Sum(text => text.Ink.X);
    }

    /// <summary>Opens a duel against somebody whose record the bar already has.</summary>
    public static void Challenge(SocialPlayer opponent, int hisDuelsToday = 0) =>
        PvpBattleManager.Show(opponent, BarSocialPlayer.Of(opponent.uid, 1L, hisDuelsToday), isVastoLord: false);

    /// <summary>Plays until the two stand in the ring, before the first blow.</summary>
    public static (Duellist Player, Duellist Opponent) UntilTheBell(this GameFixture game)
    {
        Assert.True(game.Until(() => game.Shown<DuelFighter>().Any(), 5), "nobody comes into the ring");
        var player = game.Shown<DuelFighter>().Single(fighter => !fighter.Mirrored).Duellist;
        return (player, player.Other);
    }

    /// <summary>Ends the duel before its first turn.</summary>
    public static void Decide(this GameFixture game, bool win)
    {
        var (player, opponent) = game.UntilTheBell();
        var loser = win ? opponent : player;
        loser.DealDamage(loser.curLife);
    }

    public static void UntilTheResult(this GameFixture game) =>
        Assert.True(game.Until(() => game.Shown<DuelResult>().Any(), 120), "no result is shown");

    public static void UntilItCloses(this GameFixture game, float within = 120)
    {
        Assert.True(game.Until(IsOver, within), "the duel does not end");
        Assert.Equal(1, game.World.TimeScale);

        static bool IsOver()
        {
            // One win in 2000 brings an odd fruit, and the duel waits until it is taken.
            FruitOpenScreenManager.instance?.Close();
            return PvpBattleManager.instance is null;
        }
    }

    public static IEnumerable<T> Shown<T>(this GameFixture game)
        where T : SceneObject => MainCanvas.instance!.screenArea.Below<T>().Where(thing => thing.Running);

    public static string Reads(this GameFixture game, string path) => ((Text)game.Named(path)).Value;

    /// <summary>The player's score and letter as the cloud has them.</summary>
    public static string Rank(this GameFixture game) => game.Records.Get($"000-PVPTop/{game.Id}").ToString();
}
