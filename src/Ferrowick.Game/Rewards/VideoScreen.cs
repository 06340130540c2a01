namespace Ferrowick;

/// <summary>The film between two strikes: a trade of the town says what it does. Watched to its end it pays; closed before, it does not.</summary>
public sealed class VideoScreen : Popup<VideoScreen>
{
    const float Length = 4,
        Across = 888,
        Film = Across - 2 * Margin,
        FilmHeight = Film * BuildingScene.Height / BuildingScene.Width;

    readonly Image film;
    readonly Slider bar;
    Action<bool>? answer;
    float played;

    public static void Show(Action<bool> answer) => Open(new VideoScreen(answer, Advertiser()));

    /// <summary>Only who is in town already, so that nobody learns what is still to come.</summary>
    static Building Advertiser() =>
        Random.Shared.GetItems(
            [.. Hub.buildingsList.Where(building => building.BuildingCount() > 0).DefaultIfEmpty(Hub.buildingsList[0])],
            1
        )[0];

    VideoScreen(Action<bool> answer, Building trade)
        : base("VideoScreen", "video_title", Across, FilmHeight + 410)
    {
        this.answer = answer;
        Content =
        [
            new SceneObject("Screen")
            {
                Place = new(Margin, 84, Film, FilmHeight),
                Clips = true,
                Children = [film = new Image("Film", $"Buildings/{trade.name}") { Place = Place.Fill }],
            },
            new Image("Frame", "Kit/frame-picture") { Place = new(Margin - 14, 70, Film + 28, FilmHeight + 28) },
            new Text("Name", Type.Heading with { Size = 42, Align = Align.Centre })
            {
                Key = $"Buildings/{trade.name}",
                Place = new(Margin, FilmHeight + 112, Film, 56),
            },
            new Text("Words", Type.Body with { Size = 32 })
            {
                Key = $"Buildings/{trade.buildingDesc}",
                Place = new(Margin, FilmHeight + 168, Film, 90),
            },
            bar = new Slider("Played", "Kit/bar-track", "Kit/bar-fill-gold", 6) { Place = new(Margin, FilmHeight + 266, Film, 40) },
            new Text("Note", Type.Remark with { Align = Align.Centre })
            {
                Key = "video_note",
                Place = new(Margin, FilmHeight + 314, Film, 36),
            },
        ];
    }

    protected override void OnFrame()
    {
        if (closing)
            return;
        played += World.Current.Real.Delta;
        bar.Value = MathF.Round(played / Length * 200) / 200;
        film.Scale = new(1 + 0.08f * Math.Min(1, played / Length));
        if (played >= Length)
            End(watched: true);
    }

    protected override void OnClosing() => Answer(played >= Length);

    protected override void OnDestroyed() => Answer(false);

    void End(bool watched)
    {
        Answer(watched);
        Close();
    }

    void Answer(bool watched)
    {
        var waiting = answer;
        answer = null;
        waiting?.Invoke(watched);
    }
}
