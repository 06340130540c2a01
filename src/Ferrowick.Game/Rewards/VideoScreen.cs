namespace Ferrowick;

/// <summary>
/// The rewarded video: a few seconds in which one of the town's buildings advertises itself. It pays only if it is watched to its end.
/// </summary>
public sealed class VideoScreen : Popup<VideoScreen>, ICeremony
{
    const float Seconds = 4;
    const float PopupWidth = 888;
    const float FilmWidth = PopupWidth - 2 * Margin;
    const float FilmHeight = FilmWidth * BuildingScene.Height / BuildingScene.Width;

    /// <summary>The film's frame lies around it, in the margins.</summary>
    const float Rim = 14;

    /// <summary>By the end the picture has grown by this share.</summary>
    const float Zoom = 0.08f;
    const int BarSteps = 200;

    readonly Image film;
    readonly Slider bar;
    Action<bool>? answer;
    float played;

    public static void Show(Action<bool> answer) => Open(new VideoScreen(answer, Advertiser()));

    /// <summary>Picks among the buildings that the player owns, so that the video gives away none that is still to come.</summary>
    static Building Advertiser() =>
        Random.Shared.GetItems(
            [.. Hub.buildingsList.Where(building => building.BuildingCount() > 0).DefaultIfEmpty(Hub.buildingsList[0])],
            1
        )[0];

    VideoScreen(Action<bool> answer, Building building)
        : base("VideoScreen", "video_title", PopupWidth)
    {
        this.answer = answer;
        film = new Image("Film", $"Buildings/{building.name}") { Place = Place.Fill };
        below = 70;
        Put(new FramedScene("Screen", film) { Rim = Rim }, FilmHeight + 2 * Rim, gap: Rim, across: FilmWidth + 2 * Rim);
        Put(new Text("Name", Lettering.Heading with { Size = 42, Align = Align.Centre }) { Key = $"Buildings/{building.name}" }, 56);
        Put(new Text("Words", Lettering.Body with { Size = 32 }) { Key = $"Buildings/{building.buildingDesc}" }, 90, gap: 8);
        bar = Put(new Slider("Played", "Kit/bar-track", "Kit/bar-fill-gold", 6), 40, gap: 8);
        Put(new Text("Note", Lettering.Remark with { Align = Align.Centre }) { Key = "video_note" }, 36);
        EndParchment(Margin);
    }

    protected override void OnFrame()
    {
        if (closing)
            return;
        played += World.Current.Real.Delta;
        bar.Value = MathF.Round(played / Seconds * BarSteps) / BarSteps;
        film.Scale = new(1 + Zoom * Math.Min(1, played / Seconds));
        if (played >= Seconds)
            Close();
    }

    protected override void OnClosing() => Answer(played >= Seconds);

    protected override void OnDestroyed() => Answer(false);

    /// <summary>Only the first answer is passed on.</summary>
    void Answer(bool watched)
    {
        var waiting = answer;
        answer = null;
        waiting?.Invoke(watched);
    }
}
