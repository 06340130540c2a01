namespace Ferrowick;

/// <summary>
/// After the fight a podium stands where the boss stood. Each of the first three stands on his own card, and the crowd cheers.
/// </summary>
public sealed class BossVictoryView : BossView
{
    const float BoardHeight = 140;
    const float GlorySize = 1600;

    // In seconds.
    const float GloryTurnsOnce = 40;
    const float BetweenPlinths = 0.15f;

    /// <summary>The rays are as large as the screen, so they move in steps, as the figures do.</summary>
    const int GloryStepsPerSecond = 12;

    readonly Image glory;
    readonly TopCard[] topPositions = new TopCard[GlobalBossManager.Podium];

    public BossVictoryView(GlobalBossManager fight)
        : base("Victory", fight, horizon: Wide ? 620 : 1120, size: Wide ? 1 : 1.15f)
    {
        var middle = Room.X / 2;
        var floor = LedgeTop - (Wide ? 8 : 250);
        var cardWidth = Wide ? 390 : 344;
        float[] heights = Wide ? [506, 476, 452] : [610, 560, 520];
        float[] columns = [0, -1, 1];

        glory = Block.Add(
            new Image("Glory", "Art/glory") { Place = new(middle - GlorySize / 2, floor - heights[0] - 900, GlorySize, GlorySize) }
        );
        Block.Add(new Image("Confetti", "Art/confetti") { Place = Place.At(0.5f, 0, 1920, 1080, 0, Wide ? -300 : 0) });
        // The last place rises first, and the winner is drawn over his neighbours.
        for (var i = topPositions.Length - 1; i >= 0; i--)
            topPositions[i] = Block.Add(
                new TopCard(i + 1, fight.bossSettings.topExtraRewars.ElementAtOrDefault(i), BetweenPlinths * (topPositions.Length - i))
                {
                    Place = new(middle + (columns[i] - 0.5f) * cardWidth, floor - heights[i], cardWidth, heights[i]),
                }
            );
        Block.Add(CheeringCrowd());
        Block.Add(
            new Image("Ribbon", "Kit/ribbon-gold")
            {
                Place = Wide ? new(middle - 330, 18, 660, 116) : new(middle - 400, 150, 800, 150),
                Children =
                [
                    new Text("Title", Type.Reward with { Size = Wide ? 64 : 84 })
                    {
                        Key = "victory",
                        Place = Across.Of(4, Wide ? 86 : 118, 70),
                    },
                ],
            }
        );

        var row = LedgeTop + (Wide ? 36 : 50);
        var buttons = Wide ? row + 4 : row + 164;
        Block.Add(Ledge(LedgeTop));
        Block.Add(DamageBoard(new(Wide ? 375 : 60, row, Wide ? 430 : 540, BoardHeight)));
        Block.Add(PositionBoard(new(Wide ? 819 : 620, row, Wide ? 340 : 400, BoardHeight)));
        Block.Add(
            new PushButton("Leave", "green", Type.Title, "leave")
            {
                Place = Wide ? new(1183, buttons, 362, 130) : new(280, buttons - 4, 520, 130),
                Pressed = () => Hub.Calls.Sound(Sfx.Press),
                Clicked = GlobalBossManager.Close,
            }
        );
        Block.Add(LootButton(70, buttons, 100));
        Block.Add(HelpButton(Room.X - 170, buttons, 100));
    }

    static float LedgeTop => Wide ? 886 : 1560;

    protected override void OnFrame()
    {
        base.OnFrame();
        var time = Math.Floor(World.Current.Real.Now * GloryStepsPerSecond) / GloryStepsPerSecond;
        glory.Turn = -360 * (float)(time % GloryTurnsOnce) / GloryTurnsOnce;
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
                phase = 0.37f * i % 1,
                facesLeft = feet.X > Room.X / 2,
            };
            Stand(crowd, "Stranger", figure, feet);
        }
        return crowd;
    }

    /// <summary>In landscape: lines of three, to the left and to the right in turn, from the front to the back.</summary>
    static Vector2 BesidePodium(int index)
    {
        var side = index % 2 * 2 - 1;
        var (column, line) = (index / 2 % 3, index / 6);
        return new(Room.X / 2 + side * (656 + 100 * column + 30 * (line % 2)), LedgeTop - 16 - 80 * line);
    }

    /// <summary>In portrait: a line of seven, and a line of eight before it.</summary>
    static Vector2 BeforePodium(int index) =>
        index < 7 ? new(144 + 132 * index, LedgeTop - 94) : new(78 + 132 * (index - 7), LedgeTop - 14);
}
