namespace Ferrowick;

/// <summary>
/// Puts one <see cref="FighterFigure"/> on a screen, with his feet in the middle of the lower edge of its box.
/// It lets his time pass, takes him to a blow and home again, and has him rest when an act is over. A fallen one stays down.
/// </summary>
public class FighterView : SceneObject
{
    /// <summary>Seconds from <see cref="Strike"/> until the blow lands. The way home takes as long.</summary>
    public const float Way = 1 / 3f;

    enum Leg
    {
        None,
        There,
        InTheBlow,
        Home,
    }

    Leg leg;
    float onLeg;
    Vector2 setOutFrom;
    Vector2 target;
    (string Who, Act Act, int Picture, Vector2 Off) drawn;

    public FighterView(string name, FighterFigure figure)
        : base(name)
    {
        Figure = figure;
        figure.Play(Act.Idle);
    }

    public FighterFigure Figure { get; }

    /// <summary>Goes by real time, whatever the time scale is.</summary>
    public bool Unscaled { get; init; }

    /// <summary>The poses of a blow are painted ahead, and not only at his first blow.</summary>
    public bool IsReadyToStrike { private get; set; }

    public void Play(Act act) => Figure.Play(act);

    /// <summary>Runs so far from his place (y points up), strikes after <see cref="Way"/>, and goes home.</summary>
    public void Strike(Vector2 reach)
    {
        target = reach;
        Begin(Leg.There, Act.Go);
    }

    void Begin(Leg next, Act act)
    {
        leg = next;
        onLeg = 0;
        setOutFrom = Shift;
        Figure.Play(act);
    }

    protected override void OnFrame()
    {
        var seconds = (Unscaled ? World.Current.Real : World.Current.Game).Delta;
        Figure.Move(seconds);
        if (leg != Leg.None && Figure.act != Act.Die)
            Travel(seconds);
        else if (Figure.since >= Posture.Length(Figure.act))
            Figure.Play(Act.Idle);

        var now = (Figure.who, Figure.act, (int)(Figure.since * FighterFigure.PicturesPerSecond), Posture.Of(Figure).Off);
        if (now != drawn)
            Redraw();
        drawn = now;
    }

    void Travel(float seconds)
    {
        onLeg += seconds;
        var part = Math.Min(1, onLeg / Way);
        switch (leg)
        {
            case Leg.There:
                Shift = Vector2.Lerp(setOutFrom, target, Ease.Out(part));
                if (Figure.act == Act.Go && onLeg >= Way - Posture.UntilBlow)
                    Figure.Play(Act.Attack);
                if (part < 1)
                    break;
                leg = Leg.InTheBlow;
                onLeg = 0;
                break;
            case Leg.InTheBlow when onLeg >= Posture.Resting:
                Begin(Leg.Home, Act.Out);
                break;
            case Leg.Home:
                Shift = Vector2.Lerp(setOutFrom, Vector2.Zero, Ease.Out(part));
                if (part >= 1)
                    Begin(Leg.None, Act.Idle);
                break;
        }
    }

    protected override void OnDraw(Painter painter)
    {
        if (Figures.instance is not { } figures)
            return;
        var feet = new Vector2(painter.Size.X / 2, painter.Size.Y);
        Figure.DrawShadow(painter, figures, feet);
        Figure.Draw(painter, figures, feet, Posture.Of(Figure), patient: true);
        if (IsReadyToStrike)
            Figure.PrepareBlow(painter, figures);
    }
}
