namespace Ferrowick;

/// <summary>
/// A moving figure of the cast. He stands in the middle of the lower edge of his box, and goes back to his rest after any other pose.
/// </summary>
public class Figure(string name, string who) : SceneObject(name)
{
    string pose = "idle";
    Action? ended;

    /// <summary>A name of the cast, or a recipe line.</summary>
    public string Who
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = who;
    public int Stars
    {
        get;
        set => SetAndRedraw(ref field, value);
    }
    public bool Mirrored
    {
        get;
        set => SetAndRedraw(ref field, value);
    }

    /// <summary>The size of the canvas he is drawn on, in units; a man fills three quarters of it.</summary>
    public float Canvas
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = 168;

    /// <summary>What he does when nothing happens: "idle" or "walk".</summary>
    public string Rest
    {
        get;
        set
        {
            if (pose == field)
                pose = value;
            field = value;
        }
    } = "idle";

    /// <summary>Nothing is drawn until he is painted, not even a silhouette.</summary>
    public bool Patient { get; init; }

    public string Pose => pose;
    public float Time { get; private set; }
    public float Speed { get; set; } = 1;

    /// <summary>Plays a pose once; a fallen one stays down.</summary>
    public void Play(string pose, Action? ended = null, float from = 0)
    {
        this.pose = pose;
        Time = from;
        this.ended = ended;
    }

    protected override void OnFrame()
    {
        int before = (int)(Time * Figures.MostFrames);
        var playing = Cast.Rig.Poses[pose];
        Time += World.Current.Game.Delta * Speed * 1000 / playing.Ms;
        if (Time >= 1)
            if (pose == Rest)
                Time %= 1;
            else
            {
                if (playing.Once)
                    Time = .999f;
                else
                {
                    pose = Rest;
                    Time = 0;
                }
                var call = ended;
                ended = null;
                call?.Invoke();
            }
        if ((int)(Time * Figures.MostFrames) != before)
            Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        if (Figures.instance is not { } figures)
            return;
        var frame = figures.Get(Who, (int)MathF.Round(Canvas * painter.Scale), Stars, pose, Time, Mirrored);
        if (Patient && !frame.Exact)
            return;
        float unit = 1 / painter.Scale;
        painter.Image(
            frame.Image,
            painter.Size.X / 2 + frame.X * unit,
            painter.Size.Y + frame.Y * unit,
            frame.Width * unit,
            frame.Height * unit
        );
    }
}
