namespace Ferrowick;

/// <summary>New hands for a building: they fall into its picture, bounce, look around and get to work out of sight.</summary>
public sealed class Workers(string name) : SceneObject(name)
{
    const int Most = 50;
    const float Fall = 0.35f,
        Bounce = 0.16f,
        Stay = 1.1f,
        Fade = 0.25f,
        Pause = 0.035f,
        Tall = 76;
    const float Life = Fall + Bounce + Stay + Fade;

    readonly record struct Worker(float X, float Depth, double Born, bool Mirrored);

    readonly List<Worker> falling = [];
    (string Who, int Stars) kind;

    /// <summary>One for each level, as long as there is room to stand.</summary>
    public void Rain(string building, int levels)
    {
        if (!Cast.Places.Knows(building))
            return;
        kind = Cast.Places.Worker(building);
        var born = World.Current.Game.Now;
        for (var i = 0; i < levels && falling.Count < Most; i++)
            falling.Add(
                new(0.1f + 0.8f * Random.Shared.NextSingle(), Random.Shared.NextSingle(), born + i * Pause, Random.Shared.Next(2) == 0)
            );
        falling.Sort((a, b) => a.Depth.CompareTo(b.Depth)); // who stands in front is drawn last
    }

    protected override void OnFrame()
    {
        if (falling.Count == 0)
            return;
        falling.RemoveAll(worker => World.Current.Game.Now - worker.Born > Life);
        Redraw();
    }

    protected override void OnDisabled() => falling.Clear();

    protected override void OnDraw(Painter painter)
    {
        if (falling.Count == 0 || Figures.instance is not { } figures)
            return;
        var (width, height) = (painter.Size.X, painter.Size.Y);
        var size = (int)(Tall * painter.Scale);
        foreach (var worker in falling)
        {
            var age = (float)(World.Current.Game.Now - worker.Born);
            if (age < 0)
                continue;
            var floor = height - 4 - 18 * (1 - worker.Depth);
            var up =
                age < Fall ? (1 - age * age / (Fall * Fall)) * height
                : age < Fall + Bounce ? 9 * MathF.Sin((age - Fall) / Bounce * MathF.PI)
                : 0;
            var frame = figures.Get(kind.Who, size, kind.Stars, "idle", age, worker.Mirrored);
            if (age > Life - Fade)
                up = -(age - Life + Fade) / Fade * height; // and down, behind the frame
            var unit = 1 / painter.Scale;
            painter.Image(
                frame.Image,
                worker.X * width + frame.X * unit,
                floor - up + frame.Y * unit,
                frame.Width * unit,
                frame.Height * unit
            );
        }
    }
}
