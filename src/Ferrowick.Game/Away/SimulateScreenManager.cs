namespace Ferrowick;

/// <summary>
/// The welcome screen: what the town earned while the game was closed, and twice the rubies for a video. It grants nothing itself, but
/// tells its caller whether the player chose the video.
/// </summary>
public sealed class SimulateScreenManager : Popup<SimulateScreenManager>, ICeremony
{
    const float BoardWidth = 888;
    const float Inner = BoardWidth - 2 * Margin;
    const float TopMargin = 62;
    const float BottomMargin = 52;
    const float Gap = 14;
    const float ButtonHeight = 118;
    const int FewestColumns = 4;
    const int MostColumns = 6;
    const int Quotes = 12;

    readonly Action<bool> result;
    readonly PushButton claimButton;

    /// <summary>Something that was won besides the rubies.</summary>
    /// <param name="Unit">The word after the count, for what its icon alone does not explain.</param>
    sealed record Cell(string Name, string Icon, string Count, string Unit = "");

    public static void Show(TimeAway away, Action<bool> result)
    {
        ShopScreenManager.instance?.Hide();
        if (instance is not null)
            return;
        Open(new SimulateScreenManager(away, result), sound: "");
        Hub.Welcoming = true;
    }

    SimulateScreenManager(TimeAway away, Action<bool> result)
        : base("SimulateScreenManager", "away_title", BoardWidth)
    {
        const float roomForClock = 34;
        this.result = result;
        closeButton.Active = false;
        below = TopMargin;
        Put(new NightShift(), Wide ? 292 : 380);
        board.Add(Clock(away, middle: below));
        below += roomForClock;
        var rewardHeight = Wide ? 146 : 168;
        Put(Rubies(away.Rubies, rewardHeight), rewardHeight, Gap);
        PutCells([.. Cells(away)]);
        claimButton = new PushButton("ClaimButton", "green", Lettering.Main, "claim") { Does = () => Claim(video: false) };
        PutButtons(claimButton, away.Rubies * 2);
        EndParchment(BottomMargin);
    }

    /// <summary>The two buttons share a line in landscape. In portrait the video's comes first, and each has a line.</summary>
    void PutButtons(PushButton claim, BigInteger doubled)
    {
        const float claimWidth = 288;
        const float gap = 18;
        if (!Wide)
        {
            Put(VideoButton(doubled, Inner), ButtonHeight, Gap);
            Put(claim, ButtonHeight);
            return;
        }
        claim.Place = new(0, 0, claimWidth, ButtonHeight);
        Put(new Row("Buttons") { Gap = gap, Children = [claim, VideoButton(doubled, Inner - claimWidth - gap)] }, ButtonHeight);
    }

    /// <summary>The time that is paid, and the whole absence if that was at least a minute longer.</summary>
    static Chip Clock(TimeAway away, float middle)
    {
        const float height = 56;
        var allIsPaid = away.Seconds - away.Paid < TimeSpan.SecondsPerMinute;
        var paid = Durations.InUnits(away.Paid);
        var text = allIsPaid ? paid : Translate("away_paid", paid, Durations.InUnits(away.Seconds));
        var width = allIsPaid ? 280 : 470;
        return new(
            "Time",
            "Icons/clock",
            new Text("Value", Lettering.Chip with { Size = 31, Align = Align.Centre }) { Value = text },
            height
        )
        {
            Place = new((BoardWidth - width) / 2, middle - height / 2, width, height),
        };
    }

    static string Plus(BigInteger number) => $"+{MainBehaviour.FormatNumber(number, resume: true, useCache: false)}";

    static Image Rubies(BigInteger rubies, float height)
    {
        const float iconSize = 96;
        const float roomForIcon = 50;
        const float quoteMargin = 20;
        const float quoteHeight = 40;
        const float belowQuote = 6;
        var number = new Text("CollectedRubies", Lettering.Reward) { Value = Plus(rubies), Place = new(roomForIcon, 0, Inner, iconSize) };
        var ruby = new Image("Icon", "Icons/ruby") { Components = [new LeadingIcon(number, iconSize, Gap)] };
        var quote = new Text("DevText", Lettering.Remark with { Align = Align.Centre, Colour = Lettering.Brown })
        {
            Key = $"away_quote_{World.Current.Device.Random.Range(1, Quotes + 1)}",
            Place = new(quoteMargin, height - belowQuote - quoteHeight, Inner - 2 * quoteMargin, quoteHeight),
        };
        return new("Reward", "Kit/panel-inset") { Children = [ruby, number, quote] };
    }

    /// <summary>The icon and the two lines of text are centred together.</summary>
    PushButton VideoButton(BigInteger doubled, float width)
    {
        const float iconSize = 70;
        const float sideMargin = 20;
        var button = new PushButton("VideoButton", "gold", Lettering.Main, "away_double")
        {
            Does = () => Claim(video: true),
            Place = new(0, 0, width, ButtonHeight),
        };
        button.label.Place = Across.Between(sideMargin + iconSize + Gap, sideMargin, y: 6, height: 58);
        button.Add(
            new Text("CollectedRubiesExtra", Lettering.Label with { Size = 28 })
            {
                Value = Plus(doubled),
                Place = button.label.Place with { Y = 66, Height = 34 },
            }
        );
        button.Add(new Image("Icon", "Icons/video") { Components = [new LeadingIcon(button.label, iconSize, Gap, down: 20)] });
        return button;
    }

    static IEnumerable<Cell> Cells(TimeAway away)
    {
        var texts = World.Current.Texts;
        if (away.Days > 0)
            yield return new("Days", "Icons/sun", Plus(away.Days), texts[away.Days == 1 ? "away_day" : "away_days"]);
        if (away.Horns > 0)
            yield return new("Horns", "Icons/horn", Plus(away.Horns), texts[away.Horns == 1 ? "away_horn" : "away_horns"]);
        foreach (var (item, count) in away.Finds)
            yield return new(item, MainBehaviour.allBagItems[item].imgPath, $"{count}");
    }

    /// <summary>The cells stand in centred rows. They shrink when they need more than one row.</summary>
    void PutCells(List<Cell> cells)
    {
        const float extraGapBelow = 6;
        var columns = Math.Clamp(cells.Count, FewestColumns, MostColumns);
        var width = Arrangement.Share(Inner, columns, Gap);
        var fullHeight = Wide ? 132 : 158;
        var height = cells.Count > MostColumns ? 104 : fullHeight;
        foreach (var line in cells.Chunk(columns))
        {
            var row = new Row("Cells")
            {
                Align = Align.Centre,
                Gap = Gap,
                Children = [.. line.Select(cell => CellView(cell, new(0, 0, width, height)))],
            };
            Put(row, height, Gap);
        }
        if (cells.Count > 0)
            below += extraGapBelow;
    }

    static Image CellView(Cell cell, Place place)
    {
        const float padding = 10;
        const float iconMargin = 8;
        const float countMargin = 12;
        const float countHeight = 40;
        const float overlap = 4;
        const float narrowestWithUnit = 170;
        var showsUnit = cell.Unit != "" && place.Width >= narrowestWithUnit;
        var countTop = place.Height - padding - countHeight;
        var iconSize = Math.Min(place.Width - 2 * iconMargin, countTop + overlap - padding);
        return new(cell.Name, "Kit/cell")
        {
            Place = place,
            Children =
            [
                new Image("Icon", cell.Icon) { Place = new((place.Width - iconSize) / 2, padding, iconSize, iconSize) },
                new Text("ItemQuantityTxt", Lettering.Heading with { Align = Align.Centre })
                {
                    Value = showsUnit ? $"{cell.Count} <size=24>{cell.Unit}</size>" : cell.Count,
                    Place = new(countMargin, countTop, place.Width - 2 * countMargin, countHeight),
                },
            ],
        };
    }

    void Claim(bool video)
    {
        if (closing || Hub.ComicShown)
            return;
        Hub.Calls.Sound("claim_rubi");
        MainCanvas.instance!.Explosion(claimButton, "Icons/ruby");
        Close();
        result(video);
    }

    protected override void OnEscape() => claimButton.Click();

    protected override void OnDestroyed() => Hub.Welcoming = false;

    protected override string ClosingSound => "";
}
