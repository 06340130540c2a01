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

    /// <summary>How large the numbers on the bar are, as a share of its height.</summary>
    const float LettersOfWay = 0.62f;

    /// <summary>The check lies on a corner and reaches beyond it.</summary>
    const float CheckSide = 52;
    const float CheckOverhang = 14;

    readonly SceneObject goal;
    readonly SceneObject present;
    readonly Image ground,
        rim,
        v;
    readonly TiltedImage rotateEffect;

    /// <summary>Stands in the place of the goal while <see cref="Way"/> says how far the player has come toward it.</summary>
    readonly Slider way;
    readonly Text wayWords;
    (int Now, int Goal) shownWay;

    protected abstract bool IsReady { get; }
    protected abstract bool IsTaken { get; }

    /// <summary>For a present to which the player looks forward: how much he has of what it asks for.</summary>
    protected virtual (int Now, int Goal)? Way => null;

    /// <summary>It lies so far ahead that it stays in the background.</summary>
    protected virtual bool IsFar => false;

    /// <summary>Its ground until it is taken.</summary>
    protected abstract string Ground { get; }

    /// <param name="goal">what it asks for</param>
    /// <param name="present">what it brings</param>
    /// <param name="lightSide">how large the rays are that turn behind the present</param>
    protected PresentCard(string name, SceneObject goal, SceneObject present, float lightSide)
        : base(name)
    {
        this.goal = goal;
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
            rim = new Image("Ready", "Kit/ready") { Place = Place.Inside(-Halo) },
            present,
            goal,
            way = Staging.Gauge("Way", "gold", wayWords = new Text("Words", Lettering.Small with { Rim = 3.2f }), goal.Place),
            v = new Image("V", "Icons/check") { Place = Place.At(1, 1, CheckSide, CheckSide, CheckOverhang, CheckOverhang) },
        ];
        way.Touchable = false;
        wayWords.Style = wayWords.Style with { Size = LettersOfWay * goal.Place.Height };
    }

    /// <summary>The player has tapped it, whether it is ready or not.</summary>
    protected abstract void Collect();

    /// <summary>Called in every frame, because what the present asks for may be reached while the player looks at it.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        ground.Picture = IsTaken ? "Kit/cell-done" : Ground;
        rotateEffect.Active = rim.Active = IsReady;
        v.Active = IsTaken;
        present.Opacity =
            IsTaken ? TakenOpacity
            : IsFar ? FarOpacity
            : 1;
        ShowWay();
        Glow();
    }

    void ShowWay()
    {
        var now = Way;
        way.Active = now is not null;
        goal.Active = now is null;
        if (now is null || now == shownWay)
            return;
        shownWay = now.Value;
        way.Value = (float)shownWay.Now / shownWay.Goal;
        wayWords.Value = $"{shownWay.Now}/{shownWay.Goal}";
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
