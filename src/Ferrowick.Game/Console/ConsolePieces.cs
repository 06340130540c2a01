using SkiaSharp;

namespace Ferrowick;

/// <summary>A tab on the console's page. The chosen one shows its outline, which is taller and covers the page's wooden edge.</summary>
sealed class ConsoleTab : Button
{
    public const float TabWidth = 290;
    const float TabHeight = 84;

    /// <summary>So much of a resting tab shows over the page's edge.</summary>
    const float Overlap = 2;

    readonly Image resting;
    readonly Image outline;

    public ConsoleTab(string name, string icon, string key, float left, float pageTop)
        : base(name)
    {
        Place = new(left, pageTop - TabHeight, TabWidth, TabHeight);
        Travel = 0;

        // A resting tab stands behind the page: what would lie over its edge is cut off.
        resting = Face("Face", isChosen: false);
        outline = Face("Outline", isChosen: true);
        Children =
        [
            new SceneObject("Behind")
            {
                Place = new(0, 0, TabWidth, TabHeight + Overlap),
                Clips = true,
                Children = [resting],
            },
            outline,
        ];

        Image Face(string part, bool isChosen)
        {
            var face = new TabFace(icon, key, TabWidth);
            face.Show(isChosen);
            return new(part, TabFace.TabPicture(isChosen)) { Place = TabFace.TabPlace(0, TabWidth, isChosen), Children = [face] };
        }
    }

    public bool Chosen
    {
        set
        {
            outline.Active = value;
            resting.Active = !value;
        }
    }
}

/// <summary>A list of lines, the newest at the bottom. It scrolls to each new line unless the operator has scrolled up to read.</summary>
public sealed class ConsoleFeed : Image
{
    const float LineHeight = 54;
    const float Margin = 22;
    const float BarWidth = 18;
    const float BeforeBar = 8;
    const float Indent = 18;
    const float AboveAndBelow = 16;

    static readonly SKColor stripe = new(0x35, 0x2B, 0x50);
    static readonly TextStyle letters = Lettering.Remark with { Size = 27, Colour = SKColors.White, Wrap = true };

    /// <summary>Colours of the records that cannot be read on the dark panel, and the lighter ones shown in their place.</summary>
    static readonly (string Written, string Shown)[] lighterColours =
    [
        (ChatLine.PrizeColour, "#C79BFF"),
        ("#C829AC", "#F58BE0"),
        ("red", "#FF8A8A"),
        ("grey", "#A79CC9"),
        ("green", "#B4E87A"),
    ];

    readonly List<string> lines = [];
    readonly ScrollView list;

    public ConsoleFeed(string name)
        : base(name, "Kit/panel-dark")
    {
        var rows = new Column("Content") { Place = new(0, 0, -BarWidth - BeforeBar, 0) { Anchors = new(0, 0, 1, 0) } };
        var bar = new Scrollbar("Scrollbar", "", "Kit/scrollbar-thumb")
        {
            Place = new(-BarWidth, 0, BarWidth, 0) { Anchors = new(1, 0, 1, 1) },
        };
        Children = [list = new ScrollView("List", rows, bar) { Place = Place.Inside(Margin) }];
    }

    public IReadOnlyList<string> Lines => lines;

    public void Append(string line) => lines.Add(line);

    /// <summary>Rows are made only while the feed is on the screen, and all that came in one frame at once.</summary>
    protected override void OnFrame()
    {
        var shown = list.Content.Children.Count;
        if (shown == lines.Count)
            return;
        var follows = list.Offset >= list.Longest - LineHeight;
        for (var number = shown; number < lines.Count; number++)
            list.Content.Add(Row(lines[number], striped: number % 2 == 0));
        if (follows)
            list.Reveal(list.Content.Children[^1]);
    }

    SceneObject Row(string line, bool striped)
    {
        foreach (var (written, shown) in lighterColours)
            line = line.Replace($"<color={written}>", $"<color={shown}>");
        var width = list.Content.Width - 2 * Indent;
        var height = Math.Max(LineHeight, TextLayout.Make(line, letters, width, height: 0).Height + AboveAndBelow);
        return new("Line")
        {
            Place = new(0, 0, 0, height),
            Children =
            [
                new Stripe(stripe) { Place = Place.Fill, Active = striped },
                new Text("Text", letters) { Value = line, Place = new(Indent, 0, width, height) },
            ],
        };
    }
}
