/*
 * Builds one stamp from a milestone: a picture with the goal's number on it, words below, and
 * either a postmark or a progress bar. The constructor reads the milestone once and sets each
 * child from that, so a later change needs a new stamp. All places are fixed units within Across
 * and Down.
 */
namespace Ferrowick;

/// <summary>
/// A milestone's place in the album. One that has been reached is a stamp with a postmark. Before that its picture is faint, and a bar
/// shows how near the player is.
/// </summary>
sealed class MilestoneStamp : Image
{
    public const float Across = 276;
    public const float Down = 254;

    const float Side = 18;
    const float PictureWidth = BuildingScene.Width;
    const float WordsTop = Side + BuildingScene.Height + 2;
    const float WordsBottom = 14;
    const float BarHeight = 14;
    /// <summary>
    /// Measured up from the lower edge: 254 - 14 - 14 = 226.
    /// </summary>
    const float BarTop = Down - WordsBottom - BarHeight;
    const float Faint = 0.4f;

    static readonly Place valuePlace = new(30, 22, 120, 46),
        postmarkPlace = new(206, 104, 56, 56);

    public MilestoneStamp(Milestone milestone)
        : base(milestone.Id)
    {
        var reached = milestone.Reached;
        // A milestone that is not reached and has no Count shows neither bar nor postmark.
        var hasBar = !reached && milestone.Count is not null;
        Picture = reached ? "Kit/stamp-paper" : "Kit/stamp-place";
        Children =
        [
            new Image("Picture", "Stamps/" + milestone.Id)
            {
                Place = new(Side, Side, PictureWidth, BuildingScene.Height),
                Opacity = reached ? 1 : Faint,
            },
            new Text("Value", Lettering.Button with { Align = Align.Left })
            {
                // A goal of zero or less leaves the number out.
                Value = milestone.Goal > 0 ? Achievement.Brief(milestone.Goal) : "",
                Place = valuePlace,
            },
            new Text("Words", Lettering.Step with { Size = 25, Wrap = true })
            {
                // The words end where the bar begins, or at the lower margin if there is none:
                // from 160 that leaves 66 units with a bar and 80 without.
                Value = milestone.Words,
                Place = new(Side, WordsTop, PictureWidth, (hasBar ? BarTop : Down - WordsBottom) - WordsTop),
            },
            new Image("Postmark", "Kit/stamp-mark") { Place = postmarkPlace, Active = reached },
            new Slider("Progress", "Kit/bar-track", "Kit/bar-fill-gold", 3)
            {
                Place = new(Side, BarTop, PictureWidth, BarHeight),
                Value = (float)milestone.Progress,
                Active = hasBar,
            },
        ];
    }
}
