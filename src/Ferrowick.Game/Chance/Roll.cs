using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Ferrowick;

/// <summary>Where a die is and how it is turned. A unit is half its edge; y points up from the table, z towards the player.</summary>
public readonly record struct DiePose(Vector3 At, Quaternion Turn)
{
    static readonly Vector3[] sides = [Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX];

    /// <summary>The way out of each side, in the order of <see cref="DieTable"/>.</summary>
    public static IReadOnlyList<Vector3> Sides => sides;

    /// <summary>The side that looks up most.</summary>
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
/// A throw from the hand to its rest, played through before anybody sees it. So its prize is known and paid when the die leaves the hand,
/// whatever happens to the game while it rolls.
/// </summary>
public sealed class Roll
{
    public const int Pace = 60; // poses a second
    const int Finer = 4; // steps for each of them
    const float Gravity = 44,
        Spin = 22,
        Quiet = 0.15f,
        Longest = 6,
        Twist = 0.25f;
    const float Rough = 0.32f,
        Springy = 0.42f;
    const int Tries = 8;

    readonly List<DiePose> poses = [];
    readonly List<(float At, float Force)> knocks = [];

    public float Length => (poses.Count - 1f) / Pace;
    public DiePose Rest => poses[^1];

    /// <summary>When it strikes wood, in seconds, and how hard.</summary>
    public IReadOnlyList<(float At, float Force)> Knocks => knocks;

    public DiePose this[float time]
    {
        get
        {
            var at = Math.Clamp(time * Pace, 0, poses.Count - 1);
            return DiePose.Between(poses[(int)at], poses[Math.Min((int)at + 1, poses.Count - 1)], at % 1);
        }
    }

    /// <summary>
    /// A throw that ends with this side up. Which one it is was drawn before, so each is exactly as likely, however the player throws.
    /// </summary>
    /// <param name="table">its edges: left and far, right and near</param>
    /// <param name="seed">of its spin. A throw is worked out on another thread, where the game's own source of chance must not be asked</param>
    public static Roll For(int side, DiePose hand, Vector3 push, Vector4 table, int seed)
    {
        var random = new Random(seed);
        var roll = new Roll(hand, push, table, random);
        for (var again = 0; again < Tries && !roll.Lies; again++)
            roll = new Roll(hand, push, table, random);
        roll.Show(side);
        return roll;
    }

    /// <summary>Flat on the table, not leaning on its rim.</summary>
    bool Lies => Vector3.Transform(DiePose.Sides[Rest.Up], Rest.Turn).Y > 0.99f;

    Roll(DiePose hand, Vector3 push, Vector4 table, Random random)
    {
        using var world = new Jitter2.World { Gravity = new(0, -Gravity, 0) };
        const float thick = 20,
            high = 100;
        Wall(world, new(0, -thick / 2, 0), new(200, thick, 200));
        Wall(world, new(table.X - thick / 2, high / 2, 0), new(thick, high, 200));
        Wall(world, new(table.Z + thick / 2, high / 2, 0), new(thick, high, 200));
        Wall(world, new(0, high / 2, table.Y - thick / 2), new(200, high, thick));
        Wall(world, new(0, high / 2, table.W + thick / 2), new(200, high, thick));

        var die = world.CreateRigidBody();
        die.AddShape(new BoxShape(2));
        die.Friction = Rough;
        die.Restitution = Springy;
        (die.Position, die.Orientation) = (Jitter(hand.At), new(hand.Turn.X, hand.Turn.Y, hand.Turn.Z, hand.Turn.W));
        die.Velocity = Jitter(push);
        die.AngularVelocity = new(
            Spin * (2 * random.NextSingle() - 1),
            Spin * (2 * random.NextSingle() - 1),
            Spin * (2 * random.NextSingle() - 1)
        );

        poses.Add(hand);
        for (float still = 0; still < Quiet && poses.Count < Longest * Pace; )
        {
            var before = die.Velocity;
            for (var i = 0; i < Finer; i++)
                world.Step(1f / (Pace * Finer), false);
            var blow = (die.Velocity - before + new JVector(0, Gravity / Pace, 0)).Length();
            if (blow > 4)
                knocks.Add(((float)poses.Count / Pace, blow));
            var at = die.Position;
            var turn = die.Orientation;
            poses.Add(new(new(at.X, at.Y, at.Z), new(turn.X, turn.Y, turn.Z, turn.W)));
            still = die.Velocity.Length() + die.AngularVelocity.Length() < 0.3f ? still + 1f / Pace : 0;
        }
    }

    static void Wall(Jitter2.World world, JVector at, JVector size)
    {
        var wall = world.CreateRigidBody();
        wall.AddShape(new BoxShape(size));
        wall.Position = at;
        wall.MotionType = MotionType.Static;
        wall.Friction = Rough;
        wall.Restitution = Springy;
    }

    static JVector Jitter(Vector3 v) => new(v.X, v.Y, v.Z);

    /// <summary>A cube rolls the same way whichever side is up. So a twist of the hand, while the die is still in the air, brings up the right one.</summary>
    void Show(int side)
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
                Turn = poses[i].Turn * Quaternion.Slerp(Quaternion.Identity, twist, Math.Min(1, i / (Twist * Pace))),
            };
    }
}
