/*
 * Lays out the season's side of the bar screen in two versions and switches between them. The
 * constructor builds both at once: a list with the best prizes and one row per rank, and a closed
 * view with the taproom over the same prizes. OnFrame picks one by whether the bar can be entered,
 * and fills the ribbon and the countdown from PVPSeasonController's text. The rows and the prize
 * windows fetch their own contents.
 */
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>
/// The panel beside the street: the season, its best prizes and the reward of each rank. Between two seasons it shows the empty taproom.
/// </summary>
sealed class SeasonPanel : SceneObject
{
    const float PanelTop = 48;
    const float RibbonMargin = 50;
    const float CountdownWidth = 380;
    const float CountdownHeight = 50;

    /// <summary>Without the countdown, the page begins this much higher.</summary>
    const float ClosedLift = 10;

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
        var page = BarScreenManager.PagePlace;
        var (width, height) = (page.Width, page.Height);
        var ribbon = MainCanvas.Wide ? 540f : 700f;
        var left = MainCanvas.Wide ? 70 : (panel.Width - ribbon) / 2;

        // In landscape all rows fit, and no scrollbar needs room.
        list = ScrollingList("Rewards", page, gap: 6, barRoom: MainCanvas.Wide ? 0 : ScrollbarRoom);
        list.Find("Scrollbar")!.Active = !MainCanvas.Wide;
        // Taken from the finished list and not from the page, because the room for the scrollbar
        // may have narrowed it.
        var rowWidth = list.Content.Place.Width;
        var closedHeight = height - PvpRewardPresetController.Down;
        // A second window of its own, since the first one scrolls with the list and is hidden
        // along with it. It takes the lowest 192 units of the page.
        var prizesWhileClosed = new PvpRewardPresetController(width, closedHeight);
        list.Content.Add(new PvpRewardPresetController(rowWidth, 0));
        foreach (var rank in PvpRank.EarnedLetters)
            list.Content.Add(new PVPCloudRewardItem(rank, rowWidth));

        title = Blank("Title", Lettering.Title with { Markup = false }, RibbonMargin, 6, ribbon - 2 * RibbonMargin, 76);
        Children =
        [
            Piece("panel", 0, PanelTop, panel.Width, panel.Height - PanelTop),
            Piece("ribbon", left, -2, ribbon, 106, title),
            list,
            ended = Group("Closed", page.X, page.Y - ClosedLift, width, height, AfterHours(width, closedHeight), prizesWhileClosed),
            countdown = new Chip("Countdown", "Icons/clock", timeLeft = new Text("Text", Lettering.Chip), CountdownHeight)
            {
                Place = new(left + (ribbon - CountdownWidth) / 2, 78, CountdownWidth, CountdownHeight),
            },
        ];
    }

    /// <summary>
    /// Without this, the panel could appear with old texts or the wrong view until its next frame.
    /// </summary>
    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var now = (Open: BarScreenManager.instance!.CanEnterBar, Text: PVPSeasonController.instance!.timeToEndSeasonText);
        // The season's text is rewritten each second but names whole minutes, so most checks end
        // here.
        if (now == shown)
            return;
        shown = now;
        list.Active = countdown.Active = now.Open;
        ended.Active = !now.Open;
        // The first line is the season's name and the last its end. A text of one line serves as
        // both.
        var lines = now.Text.Split('\n');
        title.Value = now.Open ? lines[0] : Translate("bar_season_ended");
        timeLeft.Value = lines[^1];
    }
}
