namespace Ferrowick;

/// <summary>
/// A scrolling list of players. Only the rows in and beside the view have a card, so a list of thousands costs what a short one does.
/// </summary>
public sealed class RankingList : ScrollView
{
    const float RowGap = 10;
    const float Side = 4;
    const float Above = 10;
    const float Below = 24;
    const float BarTop = 10;
    const float BelowBar = 6;

    /// <summary>This many rows beyond each end of the view get a card too.</summary>
    const int RowsAhead = 2;

    readonly RankingKind kind;
    readonly List<SocialItem> rows = [];

    // The rows that have a card: from the first up to, but not including, the end.
    int first;
    int end;

    /// <summary>Its scrollbar stands just outside its right edge: leave 30 units free there.</summary>
    public RankingList(string name, RankingKind kind)
        : base(name, new Column("Content") { Place = Across.Of(0, 0), Arranges = false }, ListEdges.Scrollbar(gap: 10, BarTop, BelowBar))
    {
        this.kind = kind;
        this.AddFade();
        Rolled = CheckVisibleElements;
    }

    public IReadOnlyList<SocialItem> socialItems => rows;

    /// <summary>The records that the rows have read, by player id. They outlast a <see cref="Replace"/>.</summary>
    public Dictionary<string, SocialPlayer> allDownloadedPlayers { get; } = [];

    float RowHeight => PlayerCard.HeightOf(kind);
    float Pitch => RowHeight + RowGap;

    public void Append(IEnumerable<SocialItem> more)
    {
        rows.AddRange(more);
        Content.Place = Content.Place with { Height = Above + rows.Count * Pitch - RowGap + Below };
        Content.Arranged?.Invoke();
        CheckVisibleElements();
    }

    /// <summary>Shows other rows and keeps the scroll position.</summary>
    public void Replace(IEnumerable<SocialItem> all)
    {
        GiveCardsTo(0, 0);
        rows.Clear();
        Append(all);
    }

    protected override void OnEnabled() => CheckVisibleElements();

    protected override void OnDisabled() => GiveCardsTo(0, 0);

    void CheckVisibleElements()
    {
        if (!Running)
            return;
        var top = (int)((Offset - Above) / Pitch);
        var bottom = (int)((Offset - Above + Viewport.Height) / Pitch);
        GiveCardsTo(Math.Clamp(top - RowsAhead, 0, rows.Count), Math.Min(bottom + 1 + RowsAhead, rows.Count));
    }

    void GiveCardsTo(int newFirst, int newEnd)
    {
        for (var i = first; i < end; i++)
            if (i < newFirst || i >= newEnd)
                rows[i].Hide();
        for (var i = newFirst; i < newEnd; i++)
            if (i < first || i >= end)
                rows[i].Show(AddCard(i), allDownloadedPlayers);
        (first, end) = (newFirst, newEnd);
    }

    PlayerCard AddCard(int row)
    {
        var width = Width - 2 * Side;
        return Content.Add(new PlayerCard(kind, width) { Place = new(Side, Above + row * Pitch, width, RowHeight) });
    }
}
