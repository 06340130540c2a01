using Ferrowick.Cloud;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>A shop window with the best that the season pays. The operators choose whether it shows one, two or three things.</summary>
sealed class PvpRewardPresetController : SceneObject
{
    public const float Down = 192;

    const float Small = 116;
    const float Big = 156;
    const float RaysMargin = 12;
    const float BelowRays = 18;
    const float LabelLeft = 18;
    const float LabelRight = 8;
    const float LabelTop = 14;
    const float BelowLabel = 22;

    /// <summary>The row's picture has a thick lower edge, so the things stand this far above its middle.</summary>
    const float Lift = 4;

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
        var letters = Lettering.Body with { Size = MainCanvas.Wide ? 33 : 40, Weight = Weight.ExtraBold };
        var rays = new Place(label, RaysMargin, width - label - RaysMargin, Down - RaysMargin - BelowRays);
        Children =
        [
            Piece("row-maxed", 0, 0, width, Down),
            new Sunburst(Sunlight) { Place = rays },
            Words("bar_season_prizes", letters, LabelLeft, LabelTop, label - LabelLeft - LabelRight, Down - LabelTop - BelowLabel),
            things = Group("Things", rays.X + rays.Width / 2, Down / 2 - Lift, 0, 0),
        ];
    }

    /// <summary>Reads how many things the operators want shown. Any value but 1, 2 or 3 changes nothing.</summary>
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
