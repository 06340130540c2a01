namespace Ferrowick;

/// <summary>
/// The open offers of one family as tags on a washing line, the one that ends first at the left. Fewer than four keep to the right;
/// more than four are folded and hang on further lines.
/// </summary>
public sealed class OfferLine : SceneObject
{
    public const float LineWidth = Pegs * PegStep;
    public const float LineHeight = 132;
    const int Pegs = 4;
    const int MostLines = 3;
    const float PegStep = 84;
    const float LineStep = 44;
    const float SecondsBetweenLooks = 0.25f;
    const float SecondsBetweenSwings = 6;

    /// <summary>How far the rope hangs down at each peg.</summary>
    static readonly float[] sag = [3, 11, 11, 3];

    readonly OfferTag[] tags;
    readonly SceneObject[] ropes;
    readonly Func<bool> mustFold;
    readonly List<OfferTag> open = [];
    int swings;

    /// <param name="family">how the names of its offers begin</param>
    /// <param name="mustFold">whether something else needs the sky</param>
    public OfferLine(string family, Func<bool> mustFold)
        : base("Offers")
    {
        this.mustFold = mustFold;
        ropes = [.. Enumerable.Range(0, MostLines).Select(Rope)];
        tags =
        [
            .. MainCanvas
                .NumberedOffers.Index()
                .Where(offer => offer.Item.StartsWith(family, StringComparison.Ordinal))
                .Select(offer => new OfferTag(offer.Item) { Clicked = () => MainCanvas.OpenPromoScreen(offer.Index + 1) }),
        ];
        Children = [.. ropes, .. tags];
    }

    protected override void OnEnabled() => Start(Watch());

    IEnumerator<Wait> Watch()
    {
        var nextSwing = World.Current.Real.Now + SecondsBetweenSwings;
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenLooks);
            Hang();
            if (World.Current.Real.Now < nextSwing || open.Count == 0)
                continue;
            nextSwing = World.Current.Real.Now + SecondsBetweenSwings;
            open[swings++ % open.Count].Swing();
        }
    }

    void Hang()
    {
        open.Clear();
        foreach (var tag in tags)
            if (Hub.IsOnOffer(tag.Offer))
                open.Add(tag);
            else
                tag.Active = false;
        open.Sort((a, b) => (Hub.OfferEnd(a.Offer), a.Offer).CompareTo((Hub.OfferEnd(b.Offer), b.Offer)));

        for (var line = 0; line < ropes.Length; line++)
            ropes[line].Active = open.Count > line * Pegs;
        var folded = open.Count > Pegs || mustFold();
        for (var i = 0; i < open.Count; i++)
        {
            var line = i / Pegs;
            var emptyPegs = Math.Max(0, (line + 1) * Pegs - open.Count);
            var peg = emptyPegs + i % Pegs;
            open[i].Hang(peg * PegStep, line * LineStep + sag[peg], folded);
        }
    }

    static SceneObject Rope(int line) =>
        new("Line")
        {
            Active = false,
            Place = new(0, line * LineStep, LineWidth, 0),
            Children =
            [
                new Image("Rope", "Kit/rope") { Place = new(0, -1, LineWidth + 18, 37) },
                new Image("Pin", "Icons/pin") { Place = new(-28, -28, 64, 64) },
            ],
        };
}

/// <summary>One offer on the line: its loot on the paper of its land, and the time that is left. Folded, it shows only the time.</summary>
public sealed class OfferTag : Button
{
    const float TagWidth = 80;
    const float OpenHeight = 118;
    const float FoldedHeight = 56;
    const float DropHeight = 60;
    const float SwingDegrees = 3;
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

    /// <param name="offer">family, number and perhaps a land: "stolen_treasure_2_snow"</param>
    public OfferTag(string offer)
        : base(offer)
    {
        Offer = offer;
        Active = false;
        Pivot = new(0.5f, 1);
        Travel = 2;
        var words = offer.Split('_');
        paper = "Kit/tag-" + (words is [_, _, _, var land] ? land : "town");
        Children =
        [
            loot = new Image("Loot", loots[words[2][0] - '1']) { Place = new(12, 27, 56, 56) },
            new OfferTimer(offer, Type.Chip with { Size = 20, Align = Align.Centre }) { Place = Place.At(0.5f, 1, 68, 28, 0, -5) },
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
