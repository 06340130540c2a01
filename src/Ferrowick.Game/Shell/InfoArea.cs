namespace Ferrowick;

/// <summary>A few words about a thing. They stay for as long as the finger that asked for them.</summary>
public sealed class InfoArea : Image
{
    const float Wide = 430,
        High = 150,
        Leaving = 0.5f,
        Edge = 12;
    readonly SceneObject about;
    float gone;

    InfoArea(SceneObject about, string title, string description)
        : base("InfoArea", "Kit/tooltip")
    {
        this.about = about;
        Place = new(0, 0, Wide, High);
        FadesWhole = true;
        Children =
        [
            new Text("Title", Type.Heading) { Key = title, Place = new(28, 16, Wide - 56, 42) },
            new Text("Description", Type.Body with { Size = 26, Align = Align.Left })
            {
                Key = description,
                Place = new(28, 58, Wide - 56, 70),
            },
        ];
    }

    public static void Show(SceneObject about, string title, string description)
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound(Sfx.Popup);
        var area = MainCanvas.instance!.effectTopTopArea;
        area.Find("InfoArea")?.Destroy();
        area.Add(new InfoArea(about, title, description));
    }

    /// <summary>Below the thing, and never over the edge of the window.</summary>
    protected override void OnCreated()
    {
        var at = MainCanvas.Middle(about);
        var stage = World.Current.Stage;
        Position = new(
            Math.Clamp(at.X, Edge + Wide / 2, stage.Width - Edge - Wide / 2),
            Math.Max(Edge + High / 2, at.Y - about.Height / 2 - High / 2 - 8)
        );
    }

    protected override void OnFrame()
    {
        if (World.Current.Input.Held && gone == 0)
            return;
        if (gone == 0)
            Hub.Calls.Sound(Sfx.Popup);
        gone += World.Current.Real.Delta / Leaving;
        Opacity = 1 - Ease.In(Math.Min(1, gone));
        if (gone >= 1)
            Destroy();
    }
}
