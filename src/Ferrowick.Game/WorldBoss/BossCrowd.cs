namespace Ferrowick;

/// <summary>
/// The player and sixteen strangers, who strike at the world boss for show. The player's own figure waits until he has joined.
/// </summary>
public sealed class BossCrowd : SceneObject
{
    const float OwnSize = 188;
    const float StrangerSize = 138;
    const int Rows = 4;

    // The player stands a little before the front line, the first row of strangers less so.
    const float OwnAhead = 14;
    const float StrangersAhead = 6;

    const float LightSide = 220;

    // A stranger who runs in follows the one before him after so many seconds.
    const int ShortestGap = 1;
    const int LongestGap = 2;

    /// <summary>Where the crowd ends at the left, and how far behind the player it begins.</summary>
    const float FarEnd = 58;
    const float BehindPlayer = 110;

    /// <summary>How far a fighter runs for a blow.</summary>
    const float Reach = 50;

    /// <summary>How far a stranger runs in a second when he comes in from the left.</summary>
    const float RunningSpeed = 420;

    /// <summary>More numbers than this cannot be read. The player's own are always shown.</summary>
    const int MostNumbers = 3;

    // Where the numbers start, counted from the player's feet. The strangers' take turns, so that two never overlap.
    static readonly Vector2 OwnNumber = new(30, -190);
    static readonly Vector2[] StrangersNumbers = [new(-80, -330), new(-300, -280)];

    // The same for the corner of the light behind the player, and for the box in which the stars of the blows appear.
    static readonly Vector2 LightCorner = new(-100, -170);
    static readonly Place StarsBox = new(150, -200, 110, 140);

    readonly GlobalBossManager fight;
    readonly BossFigure boss;
    readonly Vector2 front;
    readonly bool prewarm;
    readonly SceneObject[] ownMarks;
    readonly SceneObject battleEntities = new("Crowd");
    readonly SceneObject numbers = new("Numbers");
    int numbersShown;

    /// <param name="front">where the player stands</param>
    public BossCrowd(GlobalBossManager fight, BossFigure boss, Vector2 front, bool prewarm)
        : base("Fighters")
    {
        this.fight = fight;
        this.boss = boss;
        this.front = front;
        this.prewarm = prewarm;
        var corner = front + LightCorner;
        var light = new Image("OwnLight", "Kit/glow") { Place = new(corner.X, corner.Y, LightSide, LightSide), Active = fight.joined };
        var tag = PlayerCard.You(new(front.X - PlayerCard.YouWidth / 2, front.Y + OwnAhead, PlayerCard.YouWidth, PlayerCard.YouHeight));
        ownMarks = [light, tag];
        Children = [light, battleEntities, tag, numbers];
    }

    /// <summary>How much of the arena a wider window shows to the left of the stage's block.</summary>
    static float LeftOfBlock => Math.Max(0, World.Current.Stage.Width - ArenaStage.Room.X) / 2;

    protected override void OnCreated() => Start(SpawnPlayers());

    protected override void OnFrame()
    {
        if (!fight.fightingBoss)
            return;
        foreach (var mark in ownMarks)
            mark.Active = fight.joined;
    }

    IEnumerator<Wait> SpawnPlayers()
    {
        Spawn(BossParticipant.Own(), OwnSize, front + new Vector2(0, OwnAhead), isOwn: true);
        foreach (var (i, stranger) in fight.Crowd.Index())
        {
            if (!prewarm)
                yield return Wait.Seconds(World.Current.Device.Random.Range(ShortestGap, LongestGap + 1));
            var near = front + new Vector2(-BehindPlayer, StrangersAhead);
            var feet = ArenaStage.PlaceInCrowd(i, fight.Crowd.Count, near.X, FarEnd, near.Y, StrangerSize, Rows);
            Spawn(stranger, StrangerSize, feet, isOwn: false);
        }
    }

    void Spawn(BossParticipant who, float size, Vector2 feet, bool isOwn)
    {
        var figure = new FighterFigure(who.Recipe) { size = size, phase = Random.Shared.NextSingle() };
        var fighter = ArenaStage.Stand(battleEntities, isOwn ? "Player" : "Stranger", figure, feet);
        if (prewarm)
            BeginAttacking();
        else if (isOwn)
        {
            fighter.Play(Act.CharacterStart);
            BeginAttacking();
        }
        else
            RunIn(fighter, distance: LeftOfBlock + feet.X + size, BeginAttacking);

        // The routine is the crowd's own, since its fighters do not run yet while it is being created.
        void BeginAttacking() => Start(Attack(fighter, who, isOwn));
    }

    static void RunIn(FighterView fighter, float distance, Action arrived)
    {
        fighter.Play(Act.Go);
        Run(0);
        fighter.Attach(new Animator { Unscaled = true, ["Run"] = new(distance / RunningSpeed, Run) }).Play("Run", ended: Stop);

        void Run(float part) => fighter.Shift = new(-distance * (1 - part), 0);

        void Stop()
        {
            fighter.Play(Act.Idle);
            arrived();
        }
    }

    IEnumerator<Wait> Attack(FighterView fighter, BossParticipant who, bool isOwn)
    {
        yield return Wait.RealSeconds(who.atkSpeed);
        while (fight.fightingBoss)
        {
            if (!isOwn || fight.joined)
            {
                fighter.Strike(new(Reach, 0));
                After(World.Current.Real, FighterView.Way, () => Hit(isOwn ? BossParticipant.Own() : who, isOwn));
            }
            yield return Wait.RealSeconds(who.atkSpeed);
        }
        fighter.Figure.rest = "cheer";
    }

    void Hit(BossParticipant who, bool isOwn)
    {
        if (!fight.fightingBoss || Hub.Sleeping)
            return;
        var damage = who.RollBlow(out var critical);
        if (!isOwn && numbers.Children.Count >= MostNumbers - 1)
            return;
        boss.Flinch();
        Hub.Calls.Sound($"atk{Random.Shared.Next(1, 4)}");

        // The numbers rise over the crowd, where they hide nothing of the boss's face.
        var style = critical ? Lettering.Critical with { Size = 58, Rim = 6 } : Lettering.Damage with { Size = 42, Rim = 5 };
        var at = isOwn ? OwnNumber : StrangersNumbers[numbersShown++ % StrangersNumbers.Length];
        numbers.Add(new Floating("Damage", ArenaStage.Short(damage), style) { Place = new(front.X + at.X, front.Y + at.Y, 0, 0) });
        if (!Hub.effectsState)
            return;
        var star = Add(new HitStar(critical ? 130 : 96));
        var x = StarsBox.X + StarsBox.Width * Random.Shared.NextSingle();
        var y = StarsBox.Y + StarsBox.Height * Random.Shared.NextSingle();
        star.Shift = new(front.X + x, -(front.Y + y));
    }
}
