/*
 * Opens a text panel beside a subject, keeps it while the input is held, then fades it out and
 * destroys it. Show is the only way in: it replaces a panel that is still there, and OnCreated
 * then places the new one. OnFrame runs the rest from the single field gone.
 */
namespace Ferrowick;

/// <summary>A tooltip. It stays for as long as the press that opened it is held.</summary>
public sealed class InfoArea : Image
{
    const float PanelWidth = 430;
    const float PanelHeight = 150;
    const float TextMargin = 28;
    const float TextWidth = PanelWidth - 2 * TextMargin;
    const float WindowMargin = 12;
    const float GapToSubject = 8;
    const float FadeSeconds = 0.5f;

    readonly SceneObject about;
    /// <summary>
    /// Progress of the fade: 0 while the press is held, 1 when the panel is destroyed.
    /// </summary>
    float gone;

    InfoArea(SceneObject about, string title, string description)
        : base("InfoArea", "Kit/tooltip")
    {
        this.about = about;
        Place = new(0, 0, PanelWidth, PanelHeight);
        FadesWhole = true;
        Children =
        [
            new Text("Title", Lettering.Heading) { Key = title, Place = new(TextMargin, 16, TextWidth, 42) },
            new Text("Description", Lettering.Body with { Size = 26, Align = Align.Left })
            {
                Key = description,
                Place = new(TextMargin, 58, TextWidth, 70),
            },
        ];
    }

    public static void Show(SceneObject about, string title, string description)
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound(Sfx.Popup);
        var area = MainCanvas.instance!.effectTopTopArea;
        // Looks for the name given to the base constructor, so the two strings must stay equal or
        // panels would pile up.
        area.Find("InfoArea")?.Destroy();
        area.Add(new InfoArea(about, title, description));
    }

    /// <summary>Below the thing, and never over the edge of the window.</summary>
    protected override void OnCreated()
    {
        var at = MainCanvas.Middle(about);
        var stage = World.Current.Stage;
        // The middle stays 12 + 215 = 227 from either side, which needs a stage at least 454 wide,
        // as Math.Clamp throws when its bounds cross. Near the bottom the panel is lifted to 87
        // and may cover its subject.
        Position = new(
            Math.Clamp(at.X, WindowMargin + PanelWidth / 2, stage.Width - WindowMargin - PanelWidth / 2),
            Math.Max(WindowMargin + PanelHeight / 2, at.Y - about.Height / 2 - PanelHeight / 2 - GapToSubject)
        );
    }

    protected override void OnFrame()
    {
        // Once the fade has begun, a new press does not stop it.
        if (World.Current.Input.Held && gone == 0)
            return;
        if (gone == 0)
            Hub.Calls.Sound(Sfx.Popup);
        gone += World.Current.Real.Delta / FadeSeconds;
        Opacity = 1 - Ease.In(Math.Min(1, gone));
        if (gone >= 1)
            Destroy();
    }
}
