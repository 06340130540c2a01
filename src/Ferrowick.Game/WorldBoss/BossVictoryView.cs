namespace Ferrowick;

/// <summary>
/// After the fight a podium stands where the boss stood. Each of the first three stands on his own card, and the crowd cheers.
/// </summary>
public sealed class BossVictoryView : BossView
{
    const float GlorySize = 1600;
    const float GloryAboveWinner = 900;
    const float ButtonMargin = 70;
    const float LineDepth = 80;

    /// <summary>In portrait the buttons have a row of their own, this far below the top of the boards.</summary>
    const float PortraitButtonsRow = 160;

    /// <summary>Each figure of the crowd is this share of a cheer ahead of the one before it, so that they do not move in step.</summary>
    const float PhaseStep = 0.37f;

    const float BetweenPlinths = 0.15f;

    readonly TopCard[] topPositions = new TopCard[GlobalBossManager.Podium];

    public BossVictoryView(GlobalBossManager fight)
        : base("Victory", fight, horizon: Wide ? 620 : 1120, size: Wide ? 1 : 1.15f)
    {
        var middle = Room.X / 2;
        var podiumBehindLedge = Wide ? 8 : 250;
        var floor = LedgeTop - podiumBehindLedge;
        var ribbonWidth = Wide ? 660 : 800;
        var cardWidth = Wide ? 390 : 344;
        float[] heights = Wide ? [506, 476, 452] : [610, 560, 520];
        float[] columns = [0, -1, 1];

        Block.Add(new Glory { Place = new(middle - GlorySize / 2, floor - heights[0] - GloryAboveWinner, GlorySize, GlorySize) });
        Block.Add(new Image("Confetti", "Art/confetti") { Place = Place.At(0.5f, 0, 1920, 1080, 0, Wide ? -300 : 0) });
        // The last place rises first, and the winner is drawn over his neighbours.
        for (var i = topPositions.Length - 1; i >= 0; i--)
            topPositions[i] = Block.Add(
                new TopCard(i + 1, fight.bossSettings.topExtraRewars[i], BetweenPlinths * (topPositions.Length - i))
                {
                    Place = new(middle + (columns[i] - 0.5f) * cardWidth, floor - heights[i], cardWidth, heights[i]),
                }
            );
        Block.Add(CheeringCrowd());
        Block.Add(
            new Image("Ribbon", "Kit/ribbon-gold")
            {
                Place = new(middle - ribbonWidth / 2, Wide ? 18 : 150, ribbonWidth, Wide ? 116 : 150),
                Children =
                [
                    new Text("Title", Lettering.Reward with { Size = Wide ? 64 : 84 })
                    {
                        Key = "victory",
                        Place = Across.Of(4, Wide ? 86 : 118, 70),
                    },
                ],
            }
        );

        var boardsOnLedge = Wide ? BoardsOnLedge : 50;
        var row = LedgeTop + boardsOnLedge;
        var buttonsRow = Wide ? row : row + PortraitButtonsRow;
        var buttons = buttonsRow + ButtonsBelowBoards;
        Block.Add(Ledge(LedgeTop));
        Block.Add(DamageBoard(new(Wide ? 375 : 60, row, Wide ? 430 : 540, BoardHeight)));
        Block.Add(PositionBoard(new(Wide ? 819 : 620, row, Wide ? 340 : 400, BoardHeight)));
        Block.Add(
            new PushButton("Leave", "green", Lettering.Title, "leave")
            {
                Place = Wide ? new(1183, buttons, 362, ButtonHeight) : new(280, buttonsRow, 520, ButtonHeight),
                Does = () => Hub.Calls.Sound(Sfx.Press),
                Clicked = GlobalBossManager.Close,
            }
        );
        Block.Add(LootButton(ButtonMargin, buttons, RoundButtonSize));
        Block.Add(HelpButton(Room.X - ButtonMargin - RoundButtonSize, buttons, RoundButtonSize));
    }

    static float LedgeTop => Wide ? 886 : 1560;

    protected override void OnFrame()
    {
        base.OnFrame();
        for (var i = 0; i < topPositions.Length; i++)
            topPositions[i].BuildTopPlayer(Fight.Leaders[i]);
    }

    SceneObject CheeringCrowd()
    {
        var crowd = new SceneObject("Crowd");
        foreach (var (i, who) in Fight.Crowd.Take(Wide ? BossParticipant.CrowdSize : BossParticipant.CrowdSize - 1).Index())
        {
            var feet = Wide ? BesidePodium(i) : BeforePodium(i);
            var figure = new FighterFigure(who.Recipe)
            {
                size = Wide ? 160 : 176,
                rest = "cheer",
                phase = PhaseStep * i % 1,
                facesLeft = feet.X > Room.X / 2,
            };
            Stand(crowd, "Stranger", figure, feet);
        }
        return crowd;
    }

    /// <summary>In landscape: lines of three, to the left and to the right in turn, from the front to the back.</summary>
    static Vector2 BesidePodium(int index)
    {
        const int InLine = 3;
        const float FromMiddle = 656;
        const float Step = 100;
        const float Stagger = 30;
        const float FrontBehindLedge = 16;

        var side = index % 2 == 0 ? -1 : 1;
        var (line, column) = Math.DivRem(index / 2, InLine);
        var outwards = FromMiddle + Step * column + Stagger * (line % 2);
        return new(Room.X / 2 + side * outwards, LedgeTop - FrontBehindLedge - LineDepth * line);
    }

    /// <summary>In portrait: a line of seven, and a line of eight before it.</summary>
    static Vector2 BeforePodium(int index)
    {
        const int InBackLine = 7;
        const float FrontLeft = 78;
        const float Step = 132;
        const float FrontBehindLedge = 14;
        var front = LedgeTop - FrontBehindLedge;
        return index < InBackLine
            ? new(FrontLeft + Step / 2 + Step * index, front - LineDepth)
            : new(FrontLeft + Step * (index - InBackLine), front);
    }
}
