using Ferrowick.Cloud;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>A shop window with the best that the season pays. The operators choose whether it shows one, two or three things.</summary>
sealed class PvpRewardPresetController : SceneObject
{
    public const float Down = 192;

    const float Small = 116;
    const float Big = 156;

    readonly SceneObject things;
    readonly float step = MainCanvas.Wide ? 148 : 220;
    int count = 3;
    Node? appliedEvents;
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
    void CheckStatus()
    {
        var events = FirebaseManager.instance!.WorldEventsSnapshot;
        if (events == appliedEvents)
            return;
        appliedEvents = events;
        var preset = events?["BarPreset"].ToString();
        if (preset is "1" or "2" or "3")
            count = int.Parse(preset);
    }

    protected override void OnFrame()
    {
        CheckStatus();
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
