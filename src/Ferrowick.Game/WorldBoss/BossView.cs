namespace Ferrowick;

/// <summary>One of the three scenes of the world boss's screen, with the pieces that they share.</summary>
public abstract class BossView(string name, GlobalBossManager fight, float horizon, float size = 1, float aside = 0)
    : ArenaStage(name, fight.bossSettings.Background, horizon, size, aside)
{
    protected const float BoardHeight = 140;
    protected const float ButtonHeight = 130;
    protected const float RoundButtonSize = 100;

    /// <summary>How far below the ledge's upper edge the boards with the player's damage and place begin.</summary>
    protected const float BoardsOnLedge = 36;

    /// <summary>The buttons beside the boards begin this much lower than they do.</summary>
    protected const float ButtonsBelowBoards = 4;

    const float JoinButtonLeaves = 0.25f;

    protected GlobalBossManager Fight => fight;

    public BossFigure? Boss { get; protected init; }
    public BossSpeech? Speech { get; protected init; }

    /// <summary>The width of the scene, without the ranking. The victory ribbon appears in its middle.</summary>
    protected virtual float SceneWidth => Room.X;

    public static Button Cross(Action close) =>
        new CloseCross(CloseCross.InTheCorner)
        {
            Does = () =>
            {
                Hub.Calls.Sound(Sfx.Press);
                close();
            },
        };

    public void FadeIn(float seconds) => Animate(seconds, part => Opacity = part);

    public void ShowVictoryRibbon() => Block.Add(new ResultRibbon("victory", won: true, new(SceneWidth / 2, 400)));

    /// <param name="show">hears how far the motion has come, from 0 to 1, beginning at once</param>
    protected void Animate(float seconds, Action<float> show)
    {
        show(0);
        Attach(new Animator { Unscaled = true, ["Play"] = new(seconds, t => show(Ease.Out(t))) }).Play("Play");
    }

    protected static string DefeatBossTitle(GlobalBossSettings boss) => Translate("defeat_boss", boss.ShownName);

    protected RoundButton LootButton(float x, float y, float size) =>
        new("Loot", "Icons/chest-gold", size, "boss_loot")
        {
            Place = new(x, y, size, size),
            Opens = () => WorldBossLoot.Show(fight.bossSettings),
        };

    protected static RoundButton HelpButton(float x, float y, float size) =>
        new("Help", "Icons/info", size, "boss_help") { Place = new(x, y, size, size), Opens = WorldBossHelp.Show };

    /// <summary>The button shrinks away when the player has joined.</summary>
    /// <param name="leaving">hears how far it has gone, from 0 to 1; at once 1 for a player who had joined before</param>
    protected PushButton JoinButton(Place place, float letters, Action<float> leaving)
    {
        var button = new PushButton("Join", "green", Lettering.Title with { Size = letters }, "boss_join") { Place = place };
        button.Attach(new DayGate(() => GlobalBossManager.HasComeFarEnough ? null : GlobalBossManager.FirstDay));
        var animator = button.Attach(new Animator { Unscaled = true, ["Hide"] = new(JoinButtonLeaves, Leave) });
        button.Clicked = () =>
        {
            Hub.Calls.Sound(Sfx.Press);
            fight.Join(countBossJoin: true);
            if (!fight.joined)
                return;
            button.Interactable = false;
            animator.Play("Hide");
        };
        if (!fight.CanJoin)
            Leave(1);
        return button;

        void Leave(float gone)
        {
            button.Scale = new(1 - Ease.In(gone));
            button.Active = gone < 1;
            leaving(gone);
        }
    }

    protected Tally DamageBoard(Place place)
    {
        var board = new Tally("YourTotalDamage", "Icons/sword", "boss_your_damage", "") { Place = place };
        board.number.Attach(new Pulse<BigInteger>(() => fight.curTotalDamage, total => board.number.Value = ArenaStage.Short(total)));
        return board;
    }

    /// <summary>Follows the player's own place for as long as it is shown.</summary>
    protected Tally PositionBoard(Place place)
    {
        const string NoPlace = "N/A";
        var board = new Tally("YourPosition", "Icons/crown", "boss_your_place", NoPlace, Lettering.Gold) { Place = place };
        board.Attach(
            new Listening(database =>
                database.Listen(
                    fight.OwnPositionPath,
                    node => board.number.Value = BossRoom.ParsePosition(node) is { } own ? $"#{own}" : NoPlace
                )
            )
        );
        return board;
    }
}
