namespace Ferrowick;

/// <summary>
/// One present of a row of them. The card itself is the button that takes it: it glows while the present is there for the player, and is
/// green with a check once he has it.
/// </summary>
public abstract class PresentCard : Button
{
    const float GlowDegreesPerSecond = 40;
    const float DegreesBetweenRays = 36;

    /// <summary>Those that glow take turns, since a whole row may. After so long the rays look as they did at first.</summary>
    const float TurnSeconds = DegreesBetweenRays / GlowDegreesPerSecond;

    /// <summary>It moves in steps, as figures do.</summary>
    const int StepsPerTurn = 18;
    const float PulseSwell = 0.07f;

    /// <summary>So far the light of the glowing rim falls around the card.</summary>
    const float Halo = 17;

    const float TakenOpacity = 0.6f;
    const float FarOpacity = 0.6f;

    // What lies on the edge reaches beyond it.
    const float CheckSide = 52;
    const float CheckOverhang = 14;
    const float WayHeight = 28;
    const float WayOverhang = 17;
    const float WayMargin = 12;

    readonly SceneObject present;
    readonly Image ground,
        rim,
        v;
    readonly TiltedImage rotateEffect;

    /// <summary>Shows how far the player has come, where <see cref="Way"/> says so.</summary>
    protected readonly Slider way;

    /// <summary>Stands on that bar.</summary>
    protected readonly Text wayWords;

    protected abstract bool IsReady { get; }
    protected abstract bool IsTaken { get; }

    /// <summary>From 0 to 1, for a present to which the player looks forward.</summary>
    protected abstract float? Way { get; }

    /// <summary>It lies so far ahead that it stays in the background.</summary>
    protected virtual bool IsFar => false;

    /// <summary>Its ground until it is taken.</summary>
    protected abstract string Ground { get; }

    /// <param name="present">what it brings</param>
    /// <param name="lightSide">how large the rays are that turn behind the present</param>
    protected PresentCard(string name, SceneObject present, float lightSide)
        : base(name)
    {
        this.present = present;
        Clicked = Collect;
        Children =
        [
            ground = new Image("Ground") { Place = Place.Fill },
            rotateEffect = new TiltedImage("RotateEffect", "Kit/rays")
            {
                StepDegrees = 2,
                Place = Place.At(0.5f, 0.5f, lightSide, lightSide),
            },
            present,
            rim = new Image("Ready", "Kit/ready") { Place = Place.Inside(-Halo) },
            way = Staging.Gauge(
                "Way",
                "gold",
                wayWords = new Text("Words", Lettering.Progress),
                new(WayMargin, WayOverhang - WayHeight, -2 * WayMargin, WayHeight) { Anchors = new(0, 1, 1, 1) }
            ),
            v = new Image("V", "Icons/check") { Place = Place.At(1, 1, CheckSide, CheckSide, CheckOverhang, CheckOverhang) },
        ];
        way.Touchable = false;
    }

    /// <summary>The player has tapped it, whether it is ready or not.</summary>
    protected abstract void Collect();

    /// <summary>Called in every frame, because what the present asks for may be reached while the player looks at it.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        var reached = Way;
        ground.Picture = IsTaken ? "Kit/cell-done" : Ground;
        rotateEffect.Active = rim.Active = IsReady;
        way.Active = reached is not null;
        way.Value = reached ?? 0;
        v.Active = IsTaken;
        present.Opacity =
            IsTaken ? TakenOpacity
            : IsFar ? FarOpacity
            : 1;
        Glow();
    }

    /// <summary>Those that are ready swell one after another, while the light behind them turns.</summary>
    void Glow()
    {
        var turns = World.Current.Real.Now / TurnSeconds;
        var part = rim.Active && HasTurn((int)turns) ? MathF.Floor((float)(turns % 1) * StepsPerTurn) / StepsPerTurn : 0;
        rotateEffect.Tilt = -DegreesBetweenRays * part;
        present.Scale = new(1 + PulseSwell * MathF.Sin(MathF.PI * part));
    }

    bool HasTurn(int turn)
    {
        var ready = Parent!.Children.OfType<PresentCard>().Where(card => card.rim.Active).ToList();
        return ready[turn % ready.Count] == this;
    }
}
