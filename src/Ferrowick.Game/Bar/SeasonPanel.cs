using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The panel beside the street: the season, its best prizes and the reward of each rank. Between two seasons it shows the empty taproom.</summary>
sealed class SeasonPanel : SceneObject
{
    const float Rim = BarScreenManager.PanelRim;
    const float Top = 136;

    readonly Text title;
    readonly Chip countdown;
    readonly Text timeLeft;
    readonly ScrollView list;
    readonly SceneObject ended;

    /// <summary>One heads the list, the other stands under the empty taproom.</summary>
    readonly PvpRewardPresetController[] majorRewards;
    string shownText = "";

    public SeasonPanel()
        : base("DownArea")
    {
        var panel = BarScreenManager.PanelPlace;
        var width = panel.Width - 2 * Rim;
        var height = panel.Height - Top - 36;
        var ribbon = MainCanvas.Wide ? 540f : 700f;
        var left = MainCanvas.Wide ? 70 : (panel.Width - ribbon) / 2;

        // In landscape all rows fit, and no scrollbar needs room.
        list = Rolling("Rewards", new(Rim, Top, width, height), gap: 6, barRoom: MainCanvas.Wide ? 0 : 28);
        list.Find("Scrollbar")!.Active = !MainCanvas.Wide;
        var rowWidth = list.Content.Place.Width;
        var closedHeight = height - PvpRewardPresetController.Down;
        majorRewards = [new(rowWidth, 0), new(width, closedHeight)];
        list.Content.Add(majorRewards[0]);
        foreach (var rank in PvpRank.EarnedLetters)
            list.Content.Add(new PVPCloudRewardItem(rank, rowWidth));

        Children =
        [
            Piece("panel", 0, 48, panel.Width, panel.Height - 48),
            Piece("ribbon", left, -2, ribbon, 106, title = Blank("Title", Type.Title with { Markup = false }, 50, 6, ribbon - 100, 76)),
            list,
            ended = Group("Closed", Rim, Top - 10, width, height, AfterHours(width, closedHeight), majorRewards[1]),
            countdown = new Chip("Countdown", "Icons/clock", timeLeft = new Text("Text", Type.Chip), 50)
            {
                Place = new(left + ribbon / 2 - 190, 78, 380, 50),
            },
        ];
    }

    public void ShowOpen(bool open)
    {
        list.Active = countdown.Active = open;
        ended.Active = !open;
        shownText = "";
    }

    public void ApplyPreset(string preset)
    {
        foreach (var majorReward in majorRewards)
            majorReward.CheckStatus(preset);
    }

    protected override void OnFrame()
    {
        var text = PVPSeasonController.instance!.timeToEndSeasonText;
        if (text == shownText)
            return;
        shownText = text;
        var lines = text.Split('\n');
        title.Value = ended.Active ? Say("bar_season_ended") : lines[0];
        timeLeft.Value = lines[^1];
    }
}
