namespace Ferrowick;

/// <summary>
/// The fight: the crowd and the boss in the arena, the player's own numbers on the ledge, and the ranking where the main screen has its
/// lists.
/// </summary>
public sealed class BossBattleView : BossView
{
    /// <summary>How far above the ledge the front row stands.</summary>
    const float Feet = 34;

    const float BossBehindFrontRow = 36;
    const float ShadowAboveFeet = 80;
    const float HorizonAboveLedge = 280;
    const float TitleMargin = 120;
    const float BarLeft = 150;
    const float BarRight = 130;

    // On the ledge, from its ends inwards: a round button at each end, then the two boards.
    const float ButtonMargin = 24;
    const float AfterButton = 20;
    const float BoardsMargin = ButtonMargin + RoundButtonSize + AfterButton;
    const float BetweenBoards = 14;
    const float PositionWidth = 340;
    const float JoinWidth = 560;

    const float PortraitArenaHeight = 1104;

    /// <summary>The earth around the ranking reaches this far beyond the block, for windows of another shape.</summary>
    const float Beyond = 2000;

    /// <summary>From how far away the ranking and the ledge slide in.</summary>
    const float Slide = 400;

    readonly Image shadow;
    readonly Slider bossSlider;
    readonly BossRanking ranking;
    readonly SceneObject ownBoards;

    /// <summary>The ledge with all that lies on it.</summary>
    readonly SceneObject ledge = new("Foreground") { Place = Place.Fill };

    /// <param name="prewarm">the fight is under way, so the crowd is there already; else the strangers run in one by one</param>
    public BossBattleView(GlobalBossManager fight, bool prewarm)
        : base("Battle", fight, horizon: LedgeTop - HorizonAboveLedge, aside: Wide ? -370 : 0)
    {
        var feet = LedgeTop - Feet;
        var bossX = Wide ? 826 : 748;
        var bossSize = Wide ? 700 : 660;
        var shadowLeft = bossX - 0.37f * bossSize;
        shadow = Block.Add(new Image("Shadow", "Art/shadow") { Place = new(shadowLeft, feet - ShadowAboveFeet, 0.8f * bossSize, 72) });
        Boss = Block.Add(new BossFigure(fight.bossSettings, bossX, feet - BossBehindFrontRow, bossSize));
        Block.Add(ledge).Add(Ledge(LedgeTop));
        Block.Add(new BossCrowd(fight, Boss, new(Wide ? 450 : 400, feet), prewarm));
        Block.Add(
            new Plain("Back", Lettering.Earth)
            {
                Place = Wide
                    ? new(SceneWidth, -Beyond, Beyond, Beyond + Room.Y)
                    : new(-Beyond, PortraitArenaHeight, 2 * Beyond + Room.X, Room.Y - PortraitArenaHeight),
            }
        );
        Block.Add(
            new Text("CommingBossText", Lettering.Main)
            {
                Value = DefeatBossTitle(fight.bossSettings),
                Place = new(TitleMargin, 14, SceneWidth - 2 * TitleMargin, 60),
            }
        );
        bossSlider = Block.Add(
            new Slider("WaveBar", "Kit/bar-track", "Kit/bar-fill-ruby", 8)
            {
                Place = new(BarLeft, 78, SceneWidth - BarLeft - BarRight, 54),
                Children = [new Image("Icon", "Icons/hourglass") { Place = new(-34, -16, 84, 84) }],
            }
        );
        Speech = Block.Add(new BossSpeech(letters: 32, tail: 0.74f) { Place = new(24, 180, Wide ? 450 : 400, 176) });

        var row = LedgeTop + BoardsOnLedge;
        var positionLeft = SceneWidth - BoardsMargin - PositionWidth;
        ownBoards = ledge.Add(
            new SceneObject("Own")
            {
                Active = false,
                Children =
                [
                    DamageBoard(new(BoardsMargin, row, positionLeft - BetweenBoards - BoardsMargin, BoardHeight)),
                    PositionBoard(new(positionLeft, row, PositionWidth, BoardHeight)),
                ],
            }
        );
        var joinPlace = new Place((SceneWidth - JoinWidth) / 2, row, JoinWidth, ButtonHeight);
        ledge.Add(JoinButton(joinPlace, Lettering.Title.Size, gone => ownBoards.Active = gone == 1));
        ledge.Add(LootButton(ButtonMargin, row + ButtonsBelowBoards, RoundButtonSize));
        ledge.Add(HelpButton(SceneWidth - ButtonMargin - RoundButtonSize, row + ButtonsBelowBoards, RoundButtonSize));
        ranking = Block.Add(new BossRanking(fight.KnownPlayers) { Place = Wide ? new(1190, 8, 726, 1068) : new(2, 1096, 1076, 820) });
        Block.Add(Cross(GlobalBossManager.Close));
    }

    protected override float SceneWidth => Wide ? 1180 : 1080;
    static float LedgeTop => Wide ? 886 : 910;

    public void SlideIn(float seconds) =>
        Animate(
            seconds,
            part =>
            {
                var away = Slide * (1 - part);
                ranking.Shift = Wide ? new(away, 0) : new(0, -away);
                ledge.Shift = new(0, -away);
            }
        );

    protected override void OnFrame()
    {
        base.OnFrame();
        // The bar moves once a second, so that it alone does not make every frame a new picture.
        var steps = (float)BossRoom.FightLength.TotalSeconds;
        bossSlider.Value = Fight.fightingBoss ? MathF.Ceiling(Fight.FightLeft * steps) / steps : 0;
        bossSlider.Scale = new(1, Fight.IsDying ? 1 + 0.08f * (float)Math.Sin(Math.Tau * World.Current.Real.Now) : 1);
        Boss!.Sways = Fight.IsDying;
        shadow.Opacity = Boss.Opacity;
        Boss.Nods = Speech!.IsTalking;
    }
}
