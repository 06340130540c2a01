namespace Ferrowick;

/// <summary>
/// A duellist in the ring: his figure, where he stands, and what he carries around.
/// His <see cref="SceneObject.Shift"/> is the place of his feet.
/// Points around him are given for a duellist of full size: x towards the other one, y upwards.
/// </summary>
public sealed class DuelFighter : SceneObject
{
    /// <summary>The canvas that a duellist of full size is drawn on.</summary>
    public const float FullSize = 500;

    /// <summary>How far from the other one he stands to strike.</summary>
    const float ArmsLength = 440;

    /// <summary>How far above his feet the middle of a cone of light is.</summary>
    public const float ConeHeight = 387;

    readonly FighterView body;
    readonly string armed;
    readonly Dictionary<DuelProp, Image> carried = [];
    Animator? way;
    Animator? flourish;

    public DuelFighter(Duellist duellist, bool facesLeft)
        : base(facesLeft ? "EntityB" : "EntityA")
    {
        Duellist = duellist;
        Facing = facesLeft ? -1 : 1;
        armed = duellist.Recipe;
        Unarmed = Cast.Composer.Without(armed, "weapon");
        Shift = Home;
        body = Add(new FighterView("Pivot", new FighterFigure(armed) { size = FullSize * DuelYard.Zoom, facesLeft = facesLeft }));
    }

    public Duellist Duellist { get; }
    public FighterFigure Figure => body.Figure;

    /// <summary>1 when he faces right, -1 when he faces left.</summary>
    public int Facing { get; }
    public bool Mirrored => Facing < 0;
    public Vector2 Home => new(-Facing * DuelYard.Rest, 0);

    /// <summary>His recipe without his weapon.</summary>
    public string Unarmed { get; }

    bool Fallen => Figure.act == Act.Die;

    public Vector2 Offset(float x, float y) => new Vector2(Facing * x, y) * DuelYard.Zoom;

    /// <summary>A point of the ring, counted from where he stands now.</summary>
    public Vector2 Point(float x, float y) => Shift + Offset(x, y);

    /// <summary>Where what is thrown at him lands.</summary>
    public Vector2 HeartPos => Point(90, 190);

    // What he does. A fallen one does nothing any more.

    public void Enter() => Play(Act.CharacterStart);

    public void RunToTheOther(float seconds)
    {
        Index = int.MaxValue;
        Run(-Home - Offset(ArmsLength, 0), seconds, Act.Go);
    }

    /// <summary>A weapon that was broken is whole again when his turn is over.</summary>
    public void RunHome()
    {
        Figure.who = armed;
        Run(Home, Duel.Run, Act.Out);
    }

    /// <summary>The blow arrives sooner than the figure would strike, so he begins with his weapon drawn back.</summary>
    public void Swing()
    {
        if (Fallen)
            return;
        Play(Act.Attack);
        Figure.Move(Posture.UntilBlow - Duel.Reach - Posture.Stopped);
    }

    public void Stand() => Play(Act.Idle);

    public void LoseWeapon() => Figure.who = Unarmed;

    public void Flinch()
    {
        Play(Act.Damage);
        Flash(0.07f);
    }

    public void Flash(float seconds) =>
        this.Animate(
            seconds,
            t =>
            {
                Figure.flashes = t < 1;
                Redraw();
            }
        );

    public void Dodge() => Flourish(0.45f, back: 130, up: 30, "idle");

    public void BeThrownUp()
    {
        Flinch();
        Flourish(0.6f, back: 70, up: 120, "idle");
    }

    public void Cheer(float seconds) => Flourish(seconds, back: 0, up: 0, "cheer");

    public void Fly(float seconds) => Flourish(seconds, back: 0, up: 90, "cheer");

    /// <summary>Hides him while his understudy takes the blow.</summary>
    public void Vanish(float seconds) => this.Animate(seconds, t => body.Opacity = t < 1 ? 0 : 1);

    public void Fall()
    {
        Play(Act.Die);
        var stars = DuelProp.Dizzy.At(Offset(-130, 290), Mirrored);
        After(Posture.Falling, () => Add(stars).Attach(Swaying(stars, 10, 0.9f)).Play("Sway"));
    }

    /// <summary>He goes to his place beside the result, or is dragged there. The winner cheers in a cone of light.</summary>
    public void TakeBow(Vector2 place, bool won)
    {
        foreach (var prop in carried.Keys.ToList())
            Drop(prop);
        Figure.who = armed;
        Run(place, Duel.Run, Act.Out);
        if (!won)
            return;
        flourish?.Destroy();
        body.Shift = default;
        Figure.hover = 0;
        Figure.rest = "cheer";
        Add(DuelProp.Cone.At(Offset(0, ConeHeight), Mirrored)).Index = 0;
    }

    void Play(Act act)
    {
        if (!Fallen)
            Figure.Play(act);
    }

    void Run(Vector2 to, float seconds, Act act)
    {
        way?.Destroy();
        var from = Shift;
        if (from == to)
            return;
        Play(act);
        way = this.Animate(
            seconds,
            t => Shift = Vector2.Lerp(from, to, Ease.Out(t)),
            () =>
            {
                if (Figure.act == act)
                    Play(Act.Idle);
            }
        );
    }

    /// <summary>He leaves his spot and comes back to it, in a pose of the rig.</summary>
    void Flourish(float seconds, float back, float up, string pose)
    {
        flourish?.Destroy();
        Figure.rest = pose;
        flourish = this.Animate(
            seconds,
            t =>
            {
                var away = Math.Min(1, 1.6f * Motion.ThereAndBack(t));
                body.Shift = Offset(-back * away, 0);
                Figure.hover = up * away * DuelYard.Zoom;
                Redraw();
            },
            () => Figure.rest = "idle"
        );
    }

    // What he carries until it is taken from him

    public void Carry(DuelProp prop, float y, bool behind, float sways = 0)
    {
        if (carried.ContainsKey(prop))
            return;
        var thing = carried[prop] = Add(prop.At(Offset(0, y), Mirrored));
        if (behind)
            thing.Index = 0;
        thing.Animate(0.2f, t => thing.Scale = new(Motion.Popping(t)));
        if (sways > 0)
            thing.Attach(Swaying(thing, sways, 1.8f)).Play("Sway");
    }

    public void Drop(DuelProp prop)
    {
        if (carried.Remove(prop, out var thing))
            thing.Animate(0.3f, t => thing.Opacity = 1 - t, thing.Destroy);
    }

    /// <summary>Up and down by so many units. It is not turned, since a turned picture costs several times as much to draw.</summary>
    static Animator Swaying(SceneObject thing, float units, float period)
    {
        var rest = thing.Shift;
        return new() { ["Sway"] = new(period, t => thing.Shift = rest + new Vector2(0, units * Motion.Wave(t, 1))) { Loops = true } };
    }
}
