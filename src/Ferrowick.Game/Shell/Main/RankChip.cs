namespace Ferrowick;

/// <summary>
/// The player's place on the fame board, which opens that board. His medal is pinned to its end and is a button of its own.
/// </summary>
public sealed class RankChip : SceneObject
{
    public const float ChipWidth = 206;
    public const float ChipHeight = 50;
    const float MedalSize = 60;
    const float MedalLeft = 150;

    /// <summary>The medal covers the end of the face, which therefore stops short of the chip's width.</summary>
    const float FaceWidth = 190;
    const float HopSeconds = 0.4f;

    public readonly Button rankButton;
    public readonly Button medalButton;
    public readonly Text globalRank;
    readonly Animator animator;

    public RankChip()
        : base("Standing")
    {
        Children =
        [
            rankButton = new Button("Rank", "Kit/chip")
            {
                Active = false,
                Place = new(0, 0, FaceWidth, ChipHeight),
                Reach = 10,
                Travel = 2,
                Children =
                [
                    new Image("Icon", "Icons/crown") { Place = new(10, 6, 37, 37) },
                    globalRank = new Text("Value", Lettering.Chip with { Colour = Lettering.Gold })
                    {
                        Value = "#...",
                        Place = new(52, 0, 100, ChipHeight),
                    },
                ],
            },
            medalButton = new Button("OwnMedal")
            {
                Active = false,
                Place = new(MedalLeft, -6, MedalSize, MedalSize),
                Travel = 2,
                Children = [new MedalController("Medal", MedalControllerType.SELF) { Place = Place.Fill }],
            },
        ];
        animator = Attach(new Animator { Unscaled = true, ["Play"] = new(HopSeconds, t => globalRank.Shift = Flourish.Hop(t)) });
    }

    /// <summary>The chip appears with the first place that is known.</summary>
    public void Show(string place)
    {
        globalRank.Value = FirebaseManager.Numbered(place);
        rankButton.Active = true;
    }

    public void Hop() => animator.Play("Play");

    protected override void OnFrame() => medalButton.Active = Packs.GetCurrentIapMedal() != null;
}
