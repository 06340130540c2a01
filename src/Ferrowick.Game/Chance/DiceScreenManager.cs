namespace Ferrowick;

/// <summary>
/// The dice table. The player throws a die with the button, or drags and flings it. The prize is his as soon as the die flies; the roll
/// and what follows only show it. Distances on the table are in the units of <see cref="DiePose"/>.
/// </summary>
public sealed partial class DiceScreenManager : Screen<DiceScreenManager>, ICeremony
{
    /// <summary>The preference that is set with the first throw or drag, and hides the hand from then on.</summary>
    const string TutorialSeen = "tutorial_dice";

    // How fast the die closes in on the pointer, and on its resting place when it is let go. Both are per second.
    const float FollowRate = 11;
    const float ReturnRate = 18;

    /// <summary>How high above the table a dragged die is held.</summary>
    const float DragHeight = 6;

    /// <summary>In radians a second.</summary>
    const float FastestTumble = 14;

    // A release throws the die only after a drag of this length, and above this speed.
    const float ShortestFling = 1;
    const float SlowestFling = 5;

    // A flung die leaves with this multiple of the hand's speed, and with this speed downward.
    const float FlingBoost = 2;
    const float FlingDrop = 10;

    // The range of speeds at which the button throws. No fling is stronger either.
    const float WeakestPush = 35;
    const float StrongestPush = 100;

    /// <summary>The resting die is redrawn only so often. It sways less than a pixel each time, and drawing it is slow.</summary>
    const int SwaysPerSecond = 15;

    /// <summary>A returning die has arrived when it is nearer than this to its resting place.</summary>
    const float Arrived = 0.03f;

    /// <summary>The room on the canvas that a hopping die needs above its place.</summary>
    const float HopRoom = 130;

    const float DustSeconds = 0.4f;
    const float PresentSeconds = 0.5f;
    const float SecondsBeforePrize = 0.25f;
    const float SecondsAfterPrize = 0.5f;

    static readonly DiePose home = new(new(0, 2.4f, 0.6f), Quaternion.CreateFromYawPitchRoll(0.62f, 0.12f, -0.05f));
    static readonly Vector2 ClearOfRim = new(20, 40);

    Vector3 dragSpeed;
    Vector3 dragStart;
    bool dragged;
    bool draggedFar;
    bool thrown;
    float time;
    Task<Roll>? rolling;

    /// <summary>A throw is being worked out on another thread.</summary>
    public bool Busy => rolling is { IsCompleted: false };

    static RandomSource Luck => World.Current.Device.Random;

    /// <summary>Returns false while the table or a chest screen is open. The die then stays in the hub's queue.</summary>
    public static bool Show(Dice die)
    {
        if (instance is not null || OpenChestScreenManager.instance is not null)
            return false;
        Hub.dieInHand = die;
        Hub.Calls.Sound(Sfx.Press);
        Open(new DiceScreenManager(die));
        return true;
    }

    protected override void OnFirstFrame()
    {
        rings = [.. Spots().Select(spot => bonuses.Add(new BonusAreaControllerUI(spot)))];

        // The physics is slow the first time that it runs, so it warms up on a throw that nobody sees.
        var edges = Edges;
        Task.Run(() => Roll.For(0, home, new(20, 0, 20), edges, seed: 0));
    }

    protected override void OnDestroyed() => Hub.LeaveTable();

    protected override bool Zooms => false;

    protected override bool MayClose() => prize.Active;

    /// <summary>The table has no way out: it closes by itself once the prize has been shown.</summary>
    protected override void OnEscape() { }

    // Before the throw

    protected override void OnPressed(Vector2 at)
    {
        if (thrown || closing)
            return;
        dragged = true;
        draggedFar = false;
        dragStart = PointerOverTable();
        EndTutorial();
    }

    protected override void OnReleased(bool inside)
    {
        if (!dragged)
            return;
        dragged = false;
        if (draggedFar && dragSpeed.Length() > SlowestFling)
            Throw((FlingBoost * dragSpeed) with { Y = -FlingDrop });
    }

    void EndTutorial()
    {
        World.Current.Device.Preferences.Set(TutorialSeen, 1);
        rarirev.Active = false;
    }

    protected override void OnFrame()
    {
        time += World.Current.Real.Delta;
        if (thrown)
            return;
        KeepRingsOnTable();
        if (dragged)
            Drag();
        else
            Rest();
    }

    /// <summary>The die follows the pointer and tumbles as it goes.</summary>
    void Drag()
    {
        const float IdleSpin = 3;
        var seconds = World.Current.Real.Delta;
        var to = PointerOverTable();
        var pose = die.Pose;
        draggedFar |= Vector3.Distance(to, dragStart) >= ShortestFling;
        dragSpeed = (to - pose.At) * FollowRate;
        var axis = new Vector3(dragSpeed.Z, IdleSpin, -dragSpeed.X);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), Math.Min(FastestTumble, axis.Length()) * seconds);
        var at = pose.At + dragSpeed * Math.Min(seconds, 1 / FollowRate);

        // Its middle stays half an edge inside the table.
        var limits = Edges + new Vector4(1, 1, -1, -1);
        at = new(Math.Clamp(at.X, limits.X, limits.Z), at.Y, Math.Clamp(at.Z, limits.Y, limits.W));
        die.Pose = new(at, Quaternion.Normalize(turn * pose.Turn));
    }

    /// <summary>The die returns to its resting place and floats there.</summary>
    void Rest()
    {
        var swayTime = MathF.Floor(time * SwaysPerSecond) / SwaysPerSecond;
        var floating = home with
        {
            At = home.At + new Vector3(0, 0.12f * MathF.Sin(swayTime * 2.4f), 0),
            Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.1f * MathF.Sin(swayTime * 1.3f)) * home.Turn,
        };
        var isHome = Vector3.Distance(die.Pose.At, floating.At) < Arrived;
        die.Pose = isHome ? floating : DiePose.Between(die.Pose, floating, Math.Min(1, ReturnRate * World.Current.Real.Delta));
    }

    Vector3 PointerOverTable() => Die.OverTable(felt.ToLocal(World.Current.Input.Pointer) - felt.Size / 2, DragHeight);

    /// <summary>
    /// The walls that keep the die on the table: left, far, right, near. The far one stands well inside the rim, or a hopping die would
    /// leave the window.
    /// </summary>
    Vector4 Edges
    {
        get
        {
            var corner = felt.Size / 2 - new Vector2(TableTop.Rim) - ClearOfRim;
            var farLeft = Die.OverTable(new(-corner.X, HopRoom - corner.Y), 0);
            var nearRight = Die.OverTable(corner, 0);
            return new(farLeft.X, farLeft.Z, nearRight.X, nearRight.Z);
        }
    }

    // The throw and its prize

    void ThrowDices() => Throw(fling: null);

    /// <param name="fling">the die's speed as it leaves the player's hand. Without one it flies in a random direction</param>
    void Throw(Vector3? fling)
    {
        if (thrown || closing)
            return;
        thrown = true;
        dragged = false;
        EndTutorial();
        Hub.Calls.Sound(Sfx.Press);
        throwButton.Active = false;
        newsBoard.Active = true;
        company.Watch();
        waiting.Thrown = true;
        foreach (var ring in rings)
            ring.DiceThrow();

        var side = Luck.Range(0, DiePose.Sides.Count);
        var push = fling ?? RandomPush();
        if (push.Length() > StrongestPush)
            push *= StrongestPush / push.Length();
        var hand = die.Pose;
        var edges = Edges;
        var seed = Luck.Range(0, int.MaxValue);
        rolling = Task.Run(() => Roll.For(side, hand, push, edges, seed));
        Start(LetGo(rolling, side));
    }

    static Vector3 RandomPush()
    {
        var (sin, cos) = MathF.SinCos(Luck.Range(0, MathF.Tau));
        return Luck.Range(WeakestPush, StrongestPush) * new Vector3(cos, 0, sin);
    }

    /// <summary>Pays as soon as the roll is worked out. Until then the die stays in the hand, and a restart would give it back.</summary>
    IEnumerator<Wait> LetGo(Task<Roll> way, int side)
    {
        while (!way.IsCompleted)
            yield return Wait.Frame;
        var roll = way.Result;
        var times = Array.Exists(rings, ring => !ring.Locked && Holds(ring, roll.Rest)) ? 2 : 1;
        var face = faces[side];
        Hub.WinFace(face, times);
        Start(ShowThrow(roll, side, face, times));
    }

    /// <summary>A die is in a ring when the player sees its middle there. Its foot lies nearer, out of a ring at the far edge.</summary>
    static bool Holds(BonusAreaControllerUI ring, DiePose pose) => ring.Holds(Die.OnCanvas(pose.At));

    /// <summary>The point of the table below the die.</summary>
    static Vector3 Under(DiePose pose) => pose.At with { Y = 0 };

    IEnumerator<Wait> ShowThrow(Roll roll, int side, DieFace face, int times)
    {
        // The counter must not give the prize away before its coins fly.
        var coins = MainCanvas.instance!.topView.cityThings.coins;
        var heldBack = coins.Await();
        var knock = 0;
        for (var seconds = 0f; seconds < roll.Length; )
        {
            seconds += World.Current.Real.Delta;
            die.Pose = roll[seconds];
            for (; knock < roll.Knocks.Count && roll.Knocks[knock] <= seconds; knock++)
                Knock();
            foreach (var ring in rings)
                ring.Inside = Holds(ring, die.Pose);
            yield return Wait.Frame;
        }
        Hub.Calls.Sound("dadoFinalizado");
        yield return Wait.For(Start(Present(roll.Rest, side)));
        yield return Wait.RealSeconds(SecondsBeforePrize);
        sides.Win(side);
        yield return Wait.For(Start(ShowPrize(face, times)));
        coins.Flying -= heldBack;
        Hub.ShowFace(face);
        Close();
    }

    /// <summary>The die strikes the table or its rim.</summary>
    void Knock()
    {
        Hub.Calls.Sound("dadoHit");
        if (!Hub.effectsState)
            return;
        var at = Die.OnCanvas(Under(die.Pose));
        var dust = bonuses.Add(new Image("Puff", "Art/fx-dust") { Place = Place.At(0.5f, 0.5f, 160, 96, at.X, at.Y) });
        Start(Tween.Over(DustSeconds, Billow));

        void Billow(float t)
        {
            dust.Scale = new(0.4f + 0.9f * Ease.Out(t));
            dust.Shift = new(0, 24 * t);
            dust.Opacity = 0.75f * Math.Min(1, 2 - 2 * t);
            if (t == 1)
                dust.Destroy();
        }
    }

    /// <summary>The die comes nearer and turns its upper side to the player. The rings make room for the prize.</summary>
    IEnumerator<Wait> Present(DiePose from, int side)
    {
        var to = new DiePose(new(0, 2.6f, 0.5f), Die.Facing(side));
        return Tween.Over(PresentSeconds, t => Approach(Ease.Out(t)));

        void Approach(float t)
        {
            die.Pose = DiePose.Between(from, to, t);
            die.Grown = 1 + (Wide ? 0.25f : 0.5f) * t;
            light.Opacity = t;
            die.Shade = 1 - t;
            bonuses.Opacity = 1 - t;
        }
    }

    IEnumerator<Wait> ShowPrize(DieFace face, int times)
    {
        prize.Active = true;
        company.Cheer();
        yield return Wait.For(Start(prize.Show(face, times)));
        waiting.Won = Hub.dieInHand;
        news.Key = Hub.dieInHand is null && !Hub.WaitingDice.Any() ? "dice_done" : "dice_next";
        yield return Wait.RealSeconds(SecondsAfterPrize);
    }
}
