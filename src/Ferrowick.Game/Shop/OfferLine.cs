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
    const float LineStep = OfferTag.FoldedHeight;

    /// <summary>How far the rope goes on past the last peg, out of the window.</summary>
    const float RopeOverhang = 18;

    const float SecondsBetweenChecks = 0.25f;
    const float SecondsBetweenSwings = 6;

    /// <summary>How far the rope hangs down at each peg.</summary>
    static readonly float[] sag = [3, 11, 11, 3];

    readonly OfferTag[] tags;
    readonly SceneObject[] ropes;
    readonly Func<bool> mustFold;
    readonly List<OfferTag> open = [];
    int swings;

    /// <param name="family">how the names of its offers begin</param>
    /// <param name="mustFold">whether something else needs the room below the line</param>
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
            yield return Wait.RealSeconds(SecondsBetweenChecks);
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
                new Image("Rope", "Kit/rope") { Place = new(0, -1, LineWidth + RopeOverhang, 37) },
                new Image("Pin", "Icons/pin") { Place = new(-28, -28, 64, 64) },
            ],
        };
}
