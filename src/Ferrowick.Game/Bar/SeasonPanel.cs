using Ferrowick.Cloud;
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

/// <summary>A shop window with the best that the season pays. The operators choose whether it shows one, two or three things.</summary>
sealed class PvpRewardPresetController : SceneObject
{
    public const float Down = 192;

    const float Small = 116;
    const float Big = 156;

    readonly SceneObject things;
    readonly float step = MainCanvas.Wide ? 148 : 220;
    int count = 3;
    (Node? Season, int Count) shown;

    public PvpRewardPresetController(float width, float y)
        : base("MajorReward")
    {
        Place = new(0, y, width, Down);
        var label = MainCanvas.Wide ? 200f : 300f;
        var letters = Type.Body with { Size = MainCanvas.Wide ? 33 : 40, Weight = Weight.ExtraBold };
        Children =
        [
            Piece("row-maxed", 0, 0, width, Down),
            new Sunburst(Sunlight) { Place = new(label, 12, width - label - 12, Down - 30) },
            Words("bar_season_prizes", letters, 18, 14, label - 26, Down - 36),
            things = Group("Things", (label + width) / 2 - 6, Down / 2 - 4, 0, 0),
        ];
    }

    /// <summary>A value that names no layout leaves it as it is.</summary>
    public void CheckStatus(string preset)
    {
        if (preset is "1" or "2" or "3")
            count = preset[0] - '0';
    }

    protected override void OnFrame()
    {
        var wanted = (FirebaseManager.instance!.seasonSnapshot, count);
        if (shown == wanted)
            return;
        shown = wanted;

        // The places from the best thing down: one takes the middle, and two take the sides.
        int[] places = count == 2 ? [-1, 1] : [0, -1, 1];
        var best = PvpRank.EarnedLetters.Reverse().SelectMany(PVPSeasonController.RewardsOf).Select(reward => reward.Item).Distinct();
        things.Clear();
        foreach (var (item, place) in best.Take(count).Zip(places))
        {
            var side = place == 0 ? Big : Small;
            things.Add(Picture(item.bigPath, place * step - side / 2, -side / 2, side, side));
        }
    }
}
