namespace Ferrowick;

/// <summary>The player throws a die, with the button or out of his hand. As soon as it flies the prize is his; the table shows him which it is.</summary>
public sealed partial class DiceScreenManager : Screen<DiceScreenManager>
{
    const string Seen = "tutorial_dice"; // in the preferences, from the first throw or drag on
    const float Pull = 11,
        Reach = 6,
        Slowest = 5,
        Home = 18;

    /// <summary>How often in a second the resting die sways on: less than a pixel each time, and it is dear to draw.</summary>
    const int SwaysPerSecond = 15;

    /// <summary>Nearer than this to its place, a die that comes back has arrived.</summary>
    const float Arrived = 0.03f;
    const float Hops = 130; // so high on the canvas
    const float Strongest = 100,
        Weakest = 35;
    const float Dust = 0.4f;
    const float Popping = 0.25f;
    const float Gap = 28; // between the prize and its number
    const float Turning = 0.5f,
        Step = 0.5f; // seconds to show the side, and between the parts of the prize

    static readonly DiePose home = new(new(0, 2.4f, 0.6f), Quaternion.CreateFromYawPitchRoll(0.62f, 0.12f, -0.05f));

    Vector3 speed,
        start;
    bool dragged,
        moved,
        thrown;
    float time;
    Task<Roll>? rolling;

    /// <summary>A throw is being worked out on another thread.</summary>
    public bool Busy => rolling is { IsCompleted: false };

    static RandomSource Luck => World.Current.Device.Random;

    /// <summary>Answers false while the table or a chest is open: then the die waits.</summary>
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
        var hand = home;
        var edges = Edges;
        Task.Run(() => Roll.For(0, hand, new(20, 0, 20), edges, seed: 0)); // the first throw of a game takes a moment longer: that one is not shown
    }

    protected override void OnDestroyed() => Hub.LeaveTable();

    protected override bool MayClose() => prize.Active;

    /// <summary>The table has no way out: it closes by itself once the prize has been shown.</summary>
    protected override void OnEscape() { }

    // In the hand

    protected override void OnPressed(Vector2 at)
    {
        if (thrown || closing)
            return;
        dragged = true;
        moved = false;
        start = Finger();
        Learn();
    }

    protected override void OnReleased(bool inside)
    {
        if (!dragged)
            return;
        dragged = false;
        if (moved && speed.Length() > Slowest)
            Throw(new Vector3(2 * speed.X, -10, 2 * speed.Z));
    }

    void Learn()
    {
        World.Current.Device.Preferences.Set(Seen, 1);
        if (rarirev != null)
            rarirev.Active = false;
    }

    protected override void OnFrame()
    {
        time += World.Current.Real.Delta;
        if (thrown)
            return;
        if (dragged)
            Drag();
        else
            Rest();
    }

    /// <summary>It follows the finger and tumbles as it goes.</summary>
    void Drag()
    {
        var seconds = World.Current.Real.Delta;
        var to = Finger();
        var pose = die.Pose;
        moved |= Vector3.Distance(to, start) >= 1;
        speed = (to - pose.At) * Pull;
        var axis = new Vector3(speed.Z, 3, -speed.X);
        var edges = Edges + new Vector4(1, 1, -1, -1);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), Math.Min(14, axis.Length()) * seconds);
        var at = pose.At + speed * Math.Min(seconds, 1 / Pull);
        die.Pose = new(
            new(Math.Clamp(at.X, edges.X, edges.Z), at.Y, Math.Clamp(at.Z, edges.Y, edges.W)),
            Quaternion.Normalize(turn * pose.Turn)
        );
    }

    void Rest()
    {
        var seconds = World.Current.Real.Delta;
        var swayed = MathF.Floor(time * SwaysPerSecond) / SwaysPerSecond;
        var floating = home with
        {
            At = home.At + new Vector3(0, 0.12f * MathF.Sin(swayed * 2.4f), 0),
            Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.1f * MathF.Sin(swayed * 1.3f)) * home.Turn,
        };
        var isHome = Vector3.Distance(die.Pose.At, floating.At) < Arrived;
        die.Pose = isHome ? floating : DiePose.Between(die.Pose, floating, Math.Min(1, Home * seconds));
    }

    Vector3 Finger()
    {
        var at = table.ToLocal(World.Current.Input.Pointer) - table.Size / 2;
        return Die.OverTable(at, Reach);
    }

    /// <summary>Where the table ends for a die: left and far, right and near. At the far edge it keeps away from the rim, or it would leave the picture when it hops.</summary>
    Vector4 Edges
    {
        get
        {
            var corner = table.Size / 2 - new Vector2(TableTop.Rim + 20, TableTop.Rim + 40);
            var (far, near) = (Die.OverTable(new(-corner.X, Hops - corner.Y), 0), Die.OverTable(corner, 0));
            return new(far.X, far.Z, near.X, near.Z);
        }
    }

    // On the table

    void ThrowDices() => Throw(swing: null);

    /// <param name="swing">of the player's hand. The button throws in any direction</param>
    void Throw(Vector3? swing)
    {
        if (thrown || closing)
            return;
        thrown = true;
        dragged = false;
        Learn();
        Hub.Calls.Sound(Sfx.Press);
        throwButton.Active = false;
        foreach (var ring in rings)
            ring.DiceThrow();

        var side = Luck.Range(0, DiePose.Sides.Count);
        var push = swing ?? AnyPush();
        if (push.Length() > Strongest)
            push *= Strongest / push.Length();
        var (hand, edges) = (die.Pose, Edges);
        var seed = Luck.Range(0, int.MaxValue);
        rolling = Task.Run(() => Roll.For(side, hand, push, edges, seed));
        Start(LetGo(rolling, side));
    }

    static Vector3 AnyPush()
    {
        var (sin, cos) = MathF.SinCos(Luck.Range(0, MathF.Tau));
        return Luck.Range(Weakest, Strongest) * new Vector3(cos, 0, sin);
    }

    /// <summary>The die stays in the hand, and is still the player's to throw after a restart, for the blink until its way is known.</summary>
    IEnumerator<Wait> LetGo(Task<Roll> way, int side)
    {
        while (!way.IsCompleted)
            yield return Wait.Frame;
        var roll = way.Result;
        var times = Array.Exists(rings, ring => !ring.Locked && ring.Holds(Die.OnCanvas(Under(roll.Rest)))) ? 2 : 1;
        var face = DieTable.Of(kind)[side];
        Hub.WinFace(face, times);
        Start(Play(roll, side, face, times));
    }

    static Vector3 Under(DiePose pose) => pose.At with { Y = 0 };

    IEnumerator<Wait> Play(Roll roll, int side, DieFace face, int times)
    {
        var knock = 0;
        var coins = MainCanvas.instance!.topView.coins;
        var late = coins.Await(); // the icons will bring it
        for (float t = 0; t < roll.Length; )
        {
            die.Pose = roll[t += World.Current.Real.Delta];
            for (; knock < roll.Knocks.Count && roll.Knocks[knock].At <= t; knock++)
                Knock();
            foreach (var ring in rings)
                ring.Inside = ring.Holds(Die.OnCanvas(Under(die.Pose)));
            yield return Wait.Frame;
        }
        Hub.Calls.Sound("dadoFinalizado");
        yield return Wait.For(Start(Present(roll.Rest, side)));
        yield return Wait.For(Start(ShowPrize(face, times)));
        coins.Flying -= late;
        Hub.ShowFace(face);
        Close();
    }

    void Knock()
    {
        Hub.Calls.Sound("dadoHit");
        if (!Hub.effectsState)
            return;
        var at = Die.OnCanvas(Under(die.Pose));
        Start(
            Settle(
                bonuses.Add(new Image("Puff", "Art/fx-dust") { Place = Place.At(0.5f, 0.5f, 160, 96, at.X, at.Y), Scale = Vector2.Zero })
            )
        );

        static IEnumerator<Wait> Settle(Image dust)
        {
            for (float t = 0; t < 1; )
            {
                t += World.Current.Real.Delta / Dust;
                dust.Scale = new(0.4f + 0.9f * Ease.Out(Math.Min(1, t)));
                dust.Shift = new(0, 24 * t);
                dust.Opacity = 0.75f * Math.Clamp(2 - 2 * t, 0, 1);
                yield return Wait.Frame;
            }
            dust.Destroy();
        }
    }

    /// <summary>The die comes nearer and turns its upper side to the player.</summary>
    IEnumerator<Wait> Present(DiePose from, int side)
    {
        var to = new DiePose(new(0, 2.6f, 0), Die.Facing(side));
        for (float t = 0; t < 1; )
        {
            t = Math.Min(1, t + World.Current.Real.Delta / Turning);
            var eased = Ease.Out(t);
            die.Pose = DiePose.Between(from, to, eased);
            die.Grown = 1 + 0.5f * eased;
            light.Opacity = 0.7f * eased;
            yield return Wait.Frame;
        }
        yield return Wait.RealSeconds(0.25f);
    }

    IEnumerator<Wait> ShowPrize(DieFace face, int times)
    {
        prize.Active = true;
        Hub.Calls.Sound("wooosh");
        itemQuantity.Value =
            face.item == "hero" ? World.Current.Texts[$"Heroes/{face.amount}"] : MainBehaviour.FormatNumber(face.Count, true, true);
        var left = (prize.Width - itemImg.Width - Gap - Math.Min(itemQuantity.Width, itemQuantity.Ink.X)) / 2;
        itemImg.Place = itemImg.Place with { X = left };
        itemQuantity.Place = itemQuantity.Place with { X = left + itemImg.Width + Gap };
        yield return Wait.RealSeconds(Step);
        Hub.Calls.Sound("wooosh");
        Start(Appear(itemImg));
        if (times > 1)
        {
            yield return Wait.RealSeconds(Step);
            Hub.Calls.Sound("dadoEncimaDoBonus");
            Start(Appear(itemx2));
        }
        yield return Wait.RealSeconds(Step);

        IEnumerator<Wait> Appear(Image image)
        {
            if (image == itemImg)
                image.Picture = face.item == "hero" ? Hub.Heroes[face.amount].heroPath : MainBehaviour.items[face.item].bigPath;
            image.Active = true;
            for (float t = 0; t < 1; )
            {
                image.Scale = new(Ease.Back(t = Math.Min(1, t + World.Current.Real.Delta / Popping)));
                yield return Wait.Frame;
            }
        }
    }
}
