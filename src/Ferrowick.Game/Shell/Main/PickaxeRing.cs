namespace Ferrowick;

/// <summary>The magic pickaxes round the stone. Each has a place of its own, and the dwarf's side stays free.</summary>
public sealed class PickaxeRing : SceneObject
{
    /// <summary>
    /// In the order of <see cref="MainBehaviour.magicPickaxes"/>: the middle of each, counted from the middle of the cave's ceiling, and
    /// how many degrees it leans.
    /// </summary>
    // csharpier-ignore
    static readonly (float X, float Y, float Lean)[] places =
    [
        (268, 184, 30), (182,  74, 34), (176, 282, 34),
        ( 22, 104, 26), ( 92, 286, 30), (260, 102, 40),
        (252, 268, 28), ( 98,  68, 38), ( 12, 280, 36),
    ];

    public PickaxeRing(Cave cave)
        : base("Pickaxes")
    {
        Place = Place.Fill;
        Touchable = false;
        Children = [.. places.Select((place, index) => new Pickaxe(cave, index, place.X, place.Y, place.Lean))];
    }

    protected override void OnCreated() =>
        Hub.Calls.PickaxeHit += (pickaxe, value) => ((Pickaxe)Children[Array.IndexOf(Hub.magicPickaxes, pickaxe)]).Swing(value);

    protected override void OnFrame()
    {
        for (var i = 0; i < Children.Count; i++)
            Children[i].Active = Hub.magicPickaxes[i].Active;
    }

    sealed class Pickaxe : TiltedImage
    {
        const float Side = 78;

        /// <summary>Those left of this line stand left of the tall crystal and strike to the right.</summary>
        const float TallCrystal = 95;

        // A swing: drawn back, down on the stone, and home again. The shares of its time are added up.
        const float SwingSeconds = 0.38f;
        const float DrawnBackAt = 0.32f;
        const float LandsAt = 0.47f;
        const float BackDegrees = 20;
        const float DownDegrees = 96;
        const float Lunge = 18;

        /// <summary>At this speed bonus a swing is twice as fast, and it gets no faster.</summary>
        const float FullSpeedBonus = 13;
        const float BobHeight = 3;
        const float BobSeconds = 1.6f;

        /// <summary>From its middle to where its tip meets the stone.</summary>
        static readonly Vector2 Tip = new(48, -36);

        readonly Cave cave;
        readonly Animator animator;
        readonly int index;
        readonly float lean;

        /// <summary>The direction of the stone: -1 left, 1 right.</summary>
        readonly int towards;
        bool swinging;
        BigInteger earned;

        public Pickaxe(Cave cave, int index, float x, float y, float lean)
            : base($"Pickaxe{index}", "Art/pickaxe-magic")
        {
            this.cave = cave;
            this.index = index;
            this.lean = lean;
            towards = x < TallCrystal ? 1 : -1;
            Active = false;
            Place = Place.At(0.5f, 0, Side, Side, x, y - Side / 2);
            Mirrored = towards > 0;
            animator = Attach(new Animator { ["MagicPickaxeHit"] = new(SwingSeconds, Pose, (LandsAt, Land)) });
            Pose(0);
        }

        public void Swing(BigInteger value)
        {
            if (Hub.Sleeping)
                return;
            earned = value;
            swinging = true;
            animator.Speed = 1 + Math.Clamp(Hub.TotalPickAxesSpeed / FullSpeedBonus, 0, 1);
            animator.Play("MagicPickaxeHit", ended: () => swinging = false);
        }

        protected override void OnFrame()
        {
            Picture = Hub.DiamondPickaxe() ? "Art/pickaxe-magic-diamond" : "Art/pickaxe-magic";
            if (swinging)
                return;

            // Whole units only, so that a frame is drawn for the bobbing a few times a second and not every time.
            var phase = World.Current.Game.Now / BobSeconds + (double)index / places.Length;
            Shift = new(0, MathF.Round(BobHeight * (float)Math.Sin(Math.Tau * phase)));
        }

        void Pose(float t)
        {
            var degrees =
                t < DrawnBackAt ? Ease.Between(0, -BackDegrees, Ease.Out(t / DrawnBackAt))
                : t < LandsAt ? Ease.Between(-BackDegrees, DownDegrees, Ease.In((t - DrawnBackAt) / (LandsAt - DrawnBackAt)))
                : Ease.Between(DownDegrees, 0, Ease.Out((t - LandsAt) / (1 - LandsAt)));
            Tilt = towards * (lean - degrees);
            Shift = new(towards * Lunge * Math.Max(0, degrees) / DownDegrees, 0);
        }

        void Land()
        {
            cave.Shake();
            if (MainCanvas.instance is not { OnTop: true } canvas)
                return;
            canvas.ShowTouchEffect(Position + Tip with { X = towards * Tip.X }, earned, liteEffect: true, isFromPickaxe: true);
            Hub.Calls.Sound("toque_na_tela_low");
        }
    }
}
