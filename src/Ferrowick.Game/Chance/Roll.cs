using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Ferrowick;

/// <summary>Where a die is and how it is turned. A unit is half its edge; y points up from the table, z towards the player.</summary>
public readonly record struct DiePose(Vector3 At, Quaternion Turn)
{
    static readonly Vector3[] sides = [Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX];

    /// <summary>The outward direction of each side, in the order of <see cref="DieTable"/>.</summary>
    public static IReadOnlyList<Vector3> Sides => sides;

    /// <summary>The side that faces upward most.</summary>
    public int Up
    {
        get
        {
            var turn = Turn;
            return Array.IndexOf(sides, sides.MaxBy(side => Vector3.Transform(side, turn).Y));
        }
    }

    public static DiePose Between(DiePose from, DiePose to, float t) =>
        new(Vector3.Lerp(from.At, to.At, t), Quaternion.Slerp(from.Turn, to.Turn, t));
}

/// <summary>
/// A throw from the hand to its rest, simulated before anybody sees it. Its prize can therefore be paid when the die leaves the hand,
/// whatever happens to the game while it rolls.
/// </summary>
public sealed class Roll
{
    const int PosesPerSecond = 60;
    const int StepsPerPose = 4;
    const float LongestSeconds = 6;

    const float Gravity = 44;
    const float Friction = 0.32f;
    const float Restitution = 0.42f;

    /// <summary>In radians a second, around each axis.</summary>
    const float FastestSpin = 22;

    // The die is at rest when its speed and spin together have stayed below the first for as long as the second.
    const float RestingSpeed = 0.3f;
    const float RestingSeconds = 0.15f;

    /// <summary>A sudden change of speed above this is heard as a knock.</summary>
    const float SoftestKnock = 4;

    /// <summary>How often a throw is repeated that ends with the die leaning on a wall.</summary>
    const int MostRepeats = 8;
    const float TwistSeconds = 0.25f;

    readonly List<DiePose> poses = [];
    readonly List<float> knocks = [];

    public float Length => (poses.Count - 1f) / PosesPerSecond;
    public DiePose Rest => poses[^1];

    /// <summary>The moments at which it strikes the table or a wall, in seconds.</summary>
    public IReadOnlyList<float> Knocks => knocks;

    public DiePose this[float time]
    {
        get
        {
            var at = Math.Clamp(time * PosesPerSecond, 0, poses.Count - 1);
            return DiePose.Between(poses[(int)at], poses[Math.Min((int)at + 1, poses.Count - 1)], at % 1);
        }
    }

    /// <summary>
    /// A throw that ends with this side up. The side is drawn beforehand, so all are equally likely however the player throws.
    /// </summary>
    /// <param name="table">its walls: left, far, right, near</param>
    /// <param name="seed">for the spin. A throw is worked out on another thread, which must not use the game's random source</param>
    public static Roll For(int side, DiePose hand, Vector3 push, Vector4 table, int seed)
    {
        var random = new Random(seed);
        var roll = new Roll(hand, push, table, random);
        for (var again = 0; again < MostRepeats && !roll.LiesFlat; again++)
            roll = new Roll(hand, push, table, random);
        roll.BringUp(side);
        return roll;
    }

    bool LiesFlat => Vector3.Transform(DiePose.Sides[Rest.Up], Rest.Turn).Y > 0.99f;

    Roll(DiePose hand, Vector3 push, Vector4 table, Random random)
    {
        using var world = new Jitter2.World { Gravity = new(0, -Gravity, 0) };
        const float Thick = 20;
        const float High = 100;
        const float Long = 200;
        Wall(world, new(0, -Thick / 2, 0), new(Long, Thick, Long));
        Wall(world, new(table.X - Thick / 2, High / 2, 0), new(Thick, High, Long));
        Wall(world, new(table.Z + Thick / 2, High / 2, 0), new(Thick, High, Long));
        Wall(world, new(0, High / 2, table.Y - Thick / 2), new(Long, High, Thick));
        Wall(world, new(0, High / 2, table.W + Thick / 2), new(Long, High, Thick));

        var die = world.CreateRigidBody();
        die.AddShape(new BoxShape(2));
        die.Friction = Friction;
        die.Restitution = Restitution;
        die.Position = ToPhysics(hand.At);
        die.Orientation = new(hand.Turn.X, hand.Turn.Y, hand.Turn.Z, hand.Turn.W);
        die.Velocity = ToPhysics(push);
        die.AngularVelocity = new(RandomSpin(), RandomSpin(), RandomSpin());

        poses.Add(hand);
        for (float still = 0; still < RestingSeconds && poses.Count < LongestSeconds * PosesPerSecond; )
        {
            var before = die.Velocity;
            for (var i = 0; i < StepsPerPose; i++)
                world.Step(1f / (PosesPerSecond * StepsPerPose), false);
            var blow = (die.Velocity - before + new JVector(0, Gravity / PosesPerSecond, 0)).Length();
            if (blow > SoftestKnock)
                knocks.Add((float)poses.Count / PosesPerSecond);
            var at = die.Position;
            var turn = die.Orientation;
            poses.Add(new(new(at.X, at.Y, at.Z), new(turn.X, turn.Y, turn.Z, turn.W)));
            still = die.Velocity.Length() + die.AngularVelocity.Length() < RestingSpeed ? still + 1f / PosesPerSecond : 0;
        }

        float RandomSpin() => FastestSpin * (2 * random.NextSingle() - 1);
    }

    static void Wall(Jitter2.World world, JVector at, JVector size)
    {
        var wall = world.CreateRigidBody();
        wall.AddShape(new BoxShape(size));
        wall.Position = at;
        wall.MotionType = MotionType.Static;
        wall.Friction = Friction;
        wall.Restitution = Restitution;
    }

    static JVector ToPhysics(Vector3 v) => new(v.X, v.Y, v.Z);

    /// <summary>
    /// A cube rolls the same way whichever side is up. So a twist at the start, while the die is still in the air, is enough to make it
    /// end with the wanted side up.
    /// </summary>
    void BringUp(int side)
    {
        var (from, to) = (DiePose.Sides[side], DiePose.Sides[Rest.Up]);
        if (from == to)
            return;
        var twist =
            from == -to
                ? Quaternion.CreateFromAxisAngle(new(from.Y, from.Z, from.X), MathF.PI)
                : Quaternion.CreateFromAxisAngle(Vector3.Cross(from, to), MathF.PI / 2);
        for (var i = 0; i < poses.Count; i++)
            poses[i] = poses[i] with
            {
                Turn = poses[i].Turn * Quaternion.Slerp(Quaternion.Identity, twist, Math.Min(1, i / (TwistSeconds * PosesPerSecond))),
            };
    }
}
