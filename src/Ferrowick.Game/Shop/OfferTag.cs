namespace Ferrowick;

/// <summary>One offer on the line: its loot on the paper of its region, and the time left. Folded, it shows only the time.</summary>
public sealed class OfferTag : Button
{
    const float TagWidth = 80;
    const float OpenHeight = 118;
    public const float FoldedHeight = 56;
    const float DropHeight = 60;
    const float SwingDegrees = 3;

    /// <summary>The picture of the treasures 1 to 5.</summary>
    static readonly string[] loots =
    [
        "Icons/loot-purse",
        "Icons/loot-sack",
        "Icons/treasure-stolen",
        "Icons/loot-barrel",
        "Icons/loot-safe",
    ];

    readonly string paper;
    readonly Image loot;
    readonly Animator animator;
    readonly Animator folding;
    bool isFolded;

    /// <param name="offer">family, number and perhaps a region: "stolen_treasure_2_snow"</param>
    public OfferTag(string offer)
        : base(offer)
    {
        Offer = offer;
        Active = false;
        Pivot = new(0.5f, 1);
        Travel = 2;
        var words = offer.Split('_');
        paper = "Kit/tag-" + (words is [_, _, _, var region] ? region : "town");
        Children =
        [
            loot = new Image("Loot", loots[words[2][0] - '1']) { Place = new(12, 27, 56, 56) },
            new OfferTimer(offer, Lettering.Chip with { Size = 20, Align = Align.Centre }) { Place = Place.At(0.5f, 1, 68, 28, 0, -5) },
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Drop"] = new(0.35f, t => Shift = new(0, DropHeight * (1 - Ease.Back(t)))),
                ["Swing"] = new(1.2f, t => Turn = SwingDegrees * (1 - t) * MathF.Sin(2 * t * MathF.Tau)),
            }
        );
        folding = Attach(new Animator { Unscaled = true, ["Fold"] = new(0.2f, Fold) });
    }

    public string Offer { get; }

    public void Hang(float x, float y, bool folded)
    {
        Place = Place with { X = x, Y = y };
        if (!Active)
            Arrive(folded);
        else if (folded != isFolded)
            StartFolding(folded);
    }

    public void Swing()
    {
        if (Shift == default)
            animator.Play("Swing");
    }

    void Arrive(bool folded)
    {
        Active = true;
        Place = Place with { Width = TagWidth };
        Turn = 0;
        isFolded = folded;
        Fold(1);
        if (Hub.Sleeping || LoadingScreenManager.instance != null)
            return;
        Shift = new(0, DropHeight);
        animator.Play("Drop");
        Hub.Calls.Sound("pop");
    }

    void StartFolding(bool folded)
    {
        isFolded = folded;
        folding.Play("Fold");
    }

    /// <summary>The paper is squeezed toward the height of its other form, and then changes to it.</summary>
    void Fold(float t)
    {
        var showsFolded = isFolded && t >= 1;
        var opened = isFolded ? 1 - t : t;
        Picture = showsFolded ? "Kit/tag-folded" : paper;
        loot.Active = !showsFolded;
        Place = Place with { Height = showsFolded ? FoldedHeight : OpenHeight };
        Scale = new(1, showsFolded ? 1 : Ease.Between(FoldedHeight / OpenHeight, 1, opened));
    }
}
