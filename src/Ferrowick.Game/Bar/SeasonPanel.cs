using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>
/// The panel beside the street: the season, its best prizes and the reward of each rank. Between two seasons it shows the empty taproom.
/// </summary>
sealed class SeasonPanel : SceneObject
{
    const float Rim = BarScreenManager.PanelRim;
    const float Top = 136;

    readonly Text title;
    readonly Chip countdown;
    readonly Text timeLeft;
    readonly ScrollView list;
    readonly SceneObject ended;
    (bool Open, string Text)? shown;

    public SeasonPanel()
        : base("DownArea")
    {
        var panel = BarScreenManager.PanelPlace;
        var width = panel.Width - 2 * Rim;
        var height = panel.Height - Top - 36;
        var ribbon = MainCanvas.Wide ? 540f : 700f;
        var left = MainCanvas.Wide ? 70 : (panel.Width - ribbon) / 2;

        // In landscape all rows fit, and no scrollbar needs room.
        list = ScrollingList("Rewards", new(Rim, Top, width, height), gap: 6, barRoom: MainCanvas.Wide ? 0 : 28);
        list.Find("Scrollbar")!.Active = !MainCanvas.Wide;
        var rowWidth = list.Content.Place.Width;
        var closedHeight = height - PvpRewardPresetController.Down;
        var prizesWhileClosed = new PvpRewardPresetController(width, closedHeight);
        list.Content.Add(new PvpRewardPresetController(rowWidth, 0));
        foreach (var rank in PvpRank.EarnedLetters)
            list.Content.Add(new PVPCloudRewardItem(rank, rowWidth));

        Children =
        [
            Piece("panel", 0, 48, panel.Width, panel.Height - 48),
            Piece("ribbon", left, -2, ribbon, 106, title = Blank("Title", Type.Title with { Markup = false }, 50, 6, ribbon - 100, 76)),
            list,
            ended = Group("Closed", Rim, Top - 10, width, height, AfterHours(width, closedHeight), prizesWhileClosed),
            countdown = new Chip("Countdown", "Icons/clock", timeLeft = new Text("Text", Type.Chip), 50)
            {
                Place = new(left + ribbon / 2 - 190, 78, 380, 50),
            },
        ];
    }

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var now = (Open: BarScreenManager.instance!.CanEnterBar, Text: PVPSeasonController.instance!.timeToEndSeasonText);
        if (now == shown)
            return;
        shown = now;
        list.Active = countdown.Active = now.Open;
        ended.Active = !now.Open;
        var lines = now.Text.Split('\n');
        title.Value = now.Open ? lines[0] : Say("bar_season_ended");
        timeLeft.Value = lines[^1];
    }
}
