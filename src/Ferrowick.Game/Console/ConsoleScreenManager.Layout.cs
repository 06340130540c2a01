/*
 * Builds the console's tree of controls and connects its buttons. Field initialisers make the
 * feeds, inputs, dropdowns and sums; the constructor then opens the database, adds the five pages
 * to the shared `pages`, and finally gathers tabs and pages from there into the tree. The controls
 * are fields because other methods of the class read and change them, while the builders here give
 * a place to those that have none yet. Positions are measured on a desk of 1920 by 1080, and a
 * group fills its parent, so nested groups keep the same coordinates.
 */
using Ferrowick.Cloud;
using SkiaSharp;

namespace Ferrowick;

/// <summary>Five tabs over one page. The console is always in landscape.</summary>
public sealed partial class ConsoleScreenManager
{
    const float DeskWidth = 1920;
    const float DeskHeight = 1080;
    const float Edge = 24;
    const float BelowPage = 18;
    const float PageTop = 112;
    const float TabsLeft = 40;
    const float Left = 64;
    /// <summary>
    /// 1920 - 2 * 64 = 1792, so the content ends at x = 1856, as far from the right side as Left is
    /// from the left.
    /// </summary>
    const float InnerWidth = DeskWidth - 2 * Left;
    const float FeedTop = 154;
    const float FeedBottom = 1026;

    /// <summary>The pictures of the panels have a soft edge, which reaches this far into the page's margin.</summary>
    const float Overhang = 6;

    // Under the Secret Order's feed: name, message and button.
    const float CaptionsTop = 906;
    const float CaptionIndent = 8;
    const float InputTop = 942;
    /// <summary>
    /// 1026 - 942 = 84: the inputs end at the same height as the feeds of the other pages.
    /// </summary>
    const float InputHeight = FeedBottom - InputTop;
    const float InputGap = 14;
    const float NameWidth = 250;
    const float SendWidth = 246;
    const float MessageLeft = Left + NameWidth + InputGap;
    /// <summary>
    /// 64 + 1792 - 246 = 1610. The message field takes what is left between the name and this
    /// button: 1610 - 14 - 328 = 1268.
    /// </summary>
    const float SendLeft = Left + InnerWidth - SendWidth;

    // The dashboard: the filters at the left, the sums at the right.
    const float Gap = 10;
    const float FiltersWidth = 640;
    const float FiltersLeft = 84;
    const float FiltersInner = 594;
    const float FieldsLeft = 214;
    const float FieldHeight = 72;
    const float BetweenColumns = 34;
    /// <summary>
    /// 64 + 640 + 34 = 738. With SumsWidth at 1920 - 64 - 738 = 1118, the sums end at 1856 like the
    /// rest of the content, and a wider filter panel makes them narrower.
    /// </summary>
    const float SumsLeft = Left + FiltersWidth + BetweenColumns;
    const float SumsWidth = DeskWidth - Left - SumsLeft;
    const float SumRowHeight = 90;
    const float SumMargin = 34;
    const float SumLabelWidth = 300;
    const float SumLabelHeight = 80;

    const int LongestName = 24;
    const int LongestMessage = 200;

    static readonly SKColor rule = new(0xE3, 0xCB, 0x98);
    /// <summary>
    /// Markup is off, so a tag that is typed shows as plain letters. The small sums are built on
    /// this style too and take that over.
    /// </summary>
    static readonly TextStyle typed = Lettering.Remark with { Size = 28, Colour = Lettering.Brown, Markup = false };
    static readonly TextStyle caption = Lettering.RowName with { Size = 26 };

    /// <summary>
    /// Keyed by the log type that a tab hands to SwitchLog. The order of insertion is the order of
    /// the tabs from left to right.
    /// </summary>
    readonly OrderedDictionary<string, (ConsoleTab Tab, SceneObject Page)> pages = [];

    public readonly ConsoleFeed content = Feed("Scroll Global View", FeedBottom);
    /// <summary>
    /// It ends at 906 instead of 1026, which leaves room for the captions and inputs under it.
    /// </summary>
    public readonly ConsoleFeed contentSecretOrder = Feed("Lines", bottom: CaptionsTop);
    public readonly ConsoleFeed contentBuys = Feed("Scroll Buys View", FeedBottom);
    public readonly ConsoleFeed contentNewUsers = Feed("Scroll Users View", FeedBottom);

    public readonly InputField nameInput = new("NameInput", "Kit/input", typed)
    {
        Place = new(Left, InputTop, NameWidth, InputHeight),
        Limit = LongestName,
    };
    public readonly InputField inputField = new("MessageInput", "Kit/input", typed)
    {
        Place = new(MessageLeft, InputTop, SendLeft - InputGap - MessageLeft, InputHeight),
        Limit = LongestMessage,
    };

    /// <summary>
    /// The builders called from here on are static, since a field initialiser cannot use the
    /// instance.
    /// </summary>
    public readonly InputField day1 = NumberField("Day1", digits: 2);
    public readonly InputField day2 = NumberField("Day2", digits: 2);
    public readonly InputField year1 = NumberField("Year1", digits: 4);
    public readonly InputField year2 = NumberField("Year2", digits: 4);
    /// <summary>
    /// The index of an option must stay the number of its month, because Search writes Selected
    /// into the date.
    /// </summary>
    public readonly Dropdown[] monthDropdowns = Dropdowns("Month", months);
    /// <summary>
    /// Empty until SetFilterDefaults fills it: the names are sorted by the device's culture, which
    /// a field initialiser cannot reach.
    /// </summary>
    public readonly Dropdown[] regionDropdowns = Dropdowns("Region", []);
    /// <summary>
    /// All and None must be among the options here and in the origins, as SetFilterDefaults selects
    /// them by their text.
    /// </summary>
    public readonly Dropdown[] osDropdowns = Dropdowns("Platform", ["ANDROID", "IOS", "GALAXY", All, None]);
    public readonly Dropdown[] originDropdowns = Dropdowns("Origin", ["ORGANICO", "PAGO", "CONVIDADO", All, None]);

    /// <summary>
    /// Dashboard gives it its place and its click. Counting turns it grey and takes no clicks while
    /// a count runs.
    /// </summary>
    readonly IconButton updateButton = new("Button", "green", "Icons/arrows", "console_update", size: 40);
    readonly Text androidText = Amount("Android", isShare: false);
    readonly Text organicText = Amount("OrganicAndroid", isShare: true);
    readonly Text paidText = Amount("PaidAndroid", isShare: true);
    readonly Text invitedText = Amount("InvitedAndroid", isShare: true);
    readonly Text iosText = Amount("IOS", isShare: false);
    readonly Text galaxyText = Amount("Galaxy", isShare: false);
    readonly Text unknownText = Amount("Unkown", isShare: false);

    public ConsoleScreenManager(ICloud place, ConsoleSettings settings)
        : base("Console")
    {
        this.settings = settings;
        cloud = Connect(place);
        database = cloud.Open(Databases.Default);

        // The pages must be added before Children is set below, because the tabs and pages are
        // copied out of `pages` at that moment.
        AddPage("Global", "Icons/bell", "console_global_log", content);
        AddPage("SecretOrder", "Icons/key", "console_secret_order", SecretOrderPage());
        AddPage("Buys", "Icons/cart", "console_purchases", contentBuys);
        AddPage("Users", "Icons/door", "console_new_players", contentNewUsers);
        AddPage("Dashboard", "Icons/coins", "console_revenue", Group("Scroll Dashboard View", FilterPanel(), Dashboard()));
        Place = Place.Fill;
        // The backdrop fills the whole screen, while the desk keeps its size in the middle. The
        // tabs come after the panel so that the chosen one can cover its edge.
        Children =
        [
            new Plain("Back", Lettering.Earth) { Place = Place.Fill },
            new SceneObject("Base")
            {
                Place = Place.At(0.5f, 0.5f, DeskWidth, DeskHeight),
                Children =
                [
                    new Image("Panel", "Kit/panel-tabbed")
                    {
                        Place = new(Edge, PageTop, DeskWidth - 2 * Edge, DeskHeight - PageTop - BelowPage),
                    },
                    .. pages.Values.Select(page => page.Tab),
                    new Image("Moon", "Icons/moon") { Place = new(1610, 32, 60, 60) },
                    Label("console_title", Lettering.Chip with { Size = 36, Colour = Lettering.Lilac }, new(1680, 32, 216, 60)),
                    Group("ConsoleArea", Group("Screen", [.. pages.Values.Select(page => page.Page)])),
                ],
            },
        ];
    }

    void AddPage(string logType, string icon, string key, SceneObject page)
    {
        // Count is read before the new entry goes in, so the first tab stands at 40 and each later
        // one a tab's width and a gap further right.
        var left = TabsLeft + pages.Count * (ConsoleTab.TabWidth + TabFace.Gap);
        pages[logType] = (new ConsoleTab(logType + "Tab", icon, key, left, PageTop) { Clicked = () => SwitchLog(logType) }, page);
    }

    /// <summary>
    /// The send button reaches from 936 to 1030, six units beyond the inputs (942 to 1026) above
    /// and below, so it stays centred on them. Move them together.
    /// </summary>
    SceneObject SecretOrderPage() =>
        Group(
            "Scroll Secret Order View",
            contentSecretOrder,
            InputCaption("console_name", Left, 240),
            nameInput,
            InputCaption("console_message", MessageLeft, 600),
            inputField,
            new IconButton("Send", "green", "Icons/letter", "console_send")
            {
                Place = new(SendLeft, 936, SendWidth, 94),
                Clicked = SendSecretChatMsg,
            }
        );

    /// <summary>
    /// The caption fills the 36 units between the end of the feed and the top of the inputs.
    /// </summary>
    static Text InputCaption(string key, float x, float width) =>
        Label(key, caption, new(x + CaptionIndent, CaptionsTop, width, InputTop - CaptionsTop));

    /// <summary>
    /// The rows stand at fixed heights, so a new row means moving those below it. The fields are
    /// the instances that Search and SetPeriodFrom use, and they must not be replaced by new ones
    /// here.
    /// </summary>
    SceneObject FilterPanel() =>
        Group(
            "Filters",
            [
                new Image("Face", "Kit/panel-inset") { Place = new(Left - Overhang, 156, FiltersWidth + Overhang, 868) },
                .. Heading("Icons/calendar", "console_period", y: 176),
                PeriodButton("Today", "console_today", column: 0, SetToday),
                PeriodButton("ThisWeek", "console_this_week", column: 1, SetThisWeek),
                PeriodButton("ThisMonth", "console_this_month", column: 2, SetThisMonth),
                .. DateRow("console_from", y: 330, day1, monthDropdowns[0], year1),
                .. DateRow("console_to", y: 414, day2, monthDropdowns[1], year2),
                new Plain("Rule", rule) { Place = new(FiltersLeft, 510, FiltersInner, 3) },
                .. Heading("Icons/globe", "console_filters", y: 530),
                .. PairRow("console_region", y: 592, regionDropdowns),
                .. PairRow("console_platform", y: 688, osDropdowns),
                .. PairRow("console_origin", y: 784, originDropdowns),
                new IconButton("Search", "brown", "Icons/target", "console_search")
                {
                    Place = new(FiltersLeft, 896, FiltersInner, 100),
                    Clicked = Search,
                },
            ]
        );

    SceneObject Dashboard()
    {
        // These are desk coordinates, like the rows' own places. What stands inside a row is
        // measured from that row's corner instead.
        const float DeskLeft = 734;
        const float ButtonLeft = 1360;
        const float TitleLeft = 1364;
        // The width is worked out from the right end of the sums: 738 + 1118 - 1360 = 496.
        updateButton.Place = new(ButtonLeft, 296, SumsLeft + SumsWidth - ButtonLeft, 108);
        updateButton.Clicked = UpdatePurchases;
        return Group(
            "Content",
            Group(
                "LineArea1",
                NightDesk(new(DeskLeft, 152, 600, 256)),
                Label("console_spent_today", Lettering.Heading with { Size = 46 }, new(TitleLeft, 172, 480, 62)),
                Label("console_in_dollars", Lettering.Remark with { Size = 27 }, new(TitleLeft, 234, 490, 40)),
                updateButton
            ),
            new Image("LineArea2", "Kit/row")
            {
                Place = new(SumsLeft, 420, SumsWidth, 304),
                Children =
                [
                    ShareStripe(y: 100),
                    ShareStripe(y: 222),
                    .. Sum("console_android", androidText, new(SumMargin, 10, SumLabelWidth, SumLabelHeight)),
                    .. Share("console_organic", organicText, line: 0),
                    .. Share("console_paid", paidText, line: 1),
                    .. Share("console_invited", invitedText, line: 2),
                ],
            },
            SumRow("LineArea3", "console_ios", iosText, row: 0),
            SumRow("LineArea33", "console_galaxy", galaxyText, row: 1),
            SumRow("LineArea333", "console_unknown", unknownText, row: 2)
        );
    }

    /// <summary>
    /// The front of the desk comes last, so that it lies over the two figures.
    /// </summary>
    static FramedScene NightDesk(Place place) =>
        new(
            "NightDesk",
            "Art/night-desk",
            FramedScene.Person("Night clerk", x: 210, feet: 250, size: 250),
            FramedScene.Person("Piggy Bank", x: 490, feet: 192, size: 130, mirrored: true),
            new Image("Desk", "Art/night-desk-front") { Place = Place.Fill }
        )
        {
            Place = place,
        };

    /// <summary>
    /// The stripes at 100 and 222 lie behind the first and third share, whose lines start at 99 and
    /// 221. They are 60 high against 62, so a change to Top or Step in Share must be carried over
    /// to them.
    /// </summary>
    static Stripe ShareStripe(float y)
    {
        const float Margin = 22;
        return new(Lettering.Cream) { Place = new(Margin, y, SumsWidth - 2 * Margin, 60) };
    }

    static SceneObject[] Share(string key, Text amount, int line)
    {
        const float Top = 99;
        const float Step = 61;
        return Sum(key, amount, new(74, Top + line * Step, SumLabelWidth, 62));
    }

    /// <summary>
    /// Rows 0, 1 and 2 start at 734, 834 and 934. The first leaves the usual gap of 10 under the
    /// Android block, which ends at 420 + 304 = 724.
    /// </summary>
    static Image SumRow(string name, string key, Text amount, int row)
    {
        const float Top = 734;
        return new(name, "Kit/row")
        {
            Place = new(SumsLeft, Top + row * (SumRowHeight + Gap), SumsWidth, SumRowHeight),
            Children = Sum(key, amount, new(SumMargin, 2, SumLabelWidth, SumLabelHeight)),
        };
    }

    /// <summary>
    /// Gives the amount its place as well as making the label: it takes the label's height and
    /// line, and is 1118 - 380 - 34 = 704 wide, so the right margin equals SumMargin. The label
    /// copies the amount's style, which keeps both at one size.
    /// </summary>
    static SceneObject[] Sum(string key, Text amount, Place label)
    {
        const float AmountLeft = 380;
        amount.Place = new(AmountLeft, label.Y, SumsWidth - AmountLeft - SumMargin, label.Height);
        return [Label(key, amount.Style with { Align = Align.Left, Colour = Lettering.Brown }, label), amount];
    }

    /// <param name="isShare">a part of the sum above it, in smaller letters</param>
    static Text Amount(string name, bool isShare)
    {
        // Both styles have markup off, because the text will hold currency codes taken from
        // purchase records.
        var style = isShare ? typed with { Size = 29 } : Lettering.Value with { Size = 34, Markup = false };
        // The dash stays until a count finds purchases for this line, as ShowInDollars leaves
        // lines without any untouched.
        return new(name + "TodayPurchasesText", style with { Align = Align.Right }) { Value = "–" };
    }

    static SceneObject[] Heading(string icon, string key, float y)
    {
        const float IconSide = 46;
        const float AfterIcon = 12;
        return
        [
            new Image("Icon", icon) { Place = new(FiltersLeft, y, IconSide, IconSide) },
            Label(key, Lettering.Heading, new(FiltersLeft + IconSide + AfterIcon, y, 300, IconSide)),
        ];
    }

    static Segment PeriodButton(string name, string key, int column, Action clicked)
    {
        // Three buttons and two gaps take 3 * 192 + 2 * 10 = 596, about the inner width of the
        // panel (594).
        const float ButtonWidth = 192;
        return new(name)
        {
            Key = key,
            Place = new(FiltersLeft + column * (ButtonWidth + Gap), 236, ButtonWidth, 76),
            Clicked = clicked,
        };
    }

    /// <summary>
    /// 110 + 184 + 150 and two gaps of 10 make 464, so the row ends at 214 + 464 = 678, level with
    /// the rule and the search button. Widen one field only by narrowing another.
    /// </summary>
    static SceneObject[] DateRow(string key, float y, InputField day, Dropdown month, InputField year) =>
        FieldRow(key, y, (day, 110), (month, 184), (year, 150));

    static SceneObject[] PairRow(string key, float y, Dropdown[] pair)
    {
        // (84 + 594 - 214 - 10) / 2 = 227, so a pair ends at 678 just as a row of dates does.
        const float Each = (FiltersLeft + FiltersInner - FieldsLeft - Gap) / 2;
        return FieldRow(key, y, (pair[0], Each), (pair[1], Each));
    }

    /// <summary>
    /// Places existing fields from left to right and returns them behind their label. For a date, x
    /// runs 214, 334, 528. The gap added after the last field has no effect.
    /// </summary>
    static SceneObject[] FieldRow(string key, float y, params (SceneObject Field, float Width)[] fields)
    {
        var x = FieldsLeft;
        foreach (var (field, width) in fields)
        {
            field.Place = new(x, y, width, FieldHeight);
            x += width + Gap;
        }
        return [Label(key, caption, new(86, y, 114, FieldHeight)), .. fields.Select(entry => entry.Field)];
    }

    /// <summary>
    /// The frame is made wider by Overhang on both sides, from 58 to 1862, so that the panel's
    /// visible edge falls on the content's margins.
    /// </summary>
    static ConsoleFeed Feed(string name, float bottom) =>
        new(name) { Place = new(Left - Overhang, FeedTop, InnerWidth + 2 * Overhang, bottom - FeedTop) };

    /// <summary>
    /// Whatever is typed is a short run of ASCII digits, so in Search the parse fails just when a
    /// field is empty.
    /// </summary>
    static InputField NumberField(string name, int digits) => new(name, "Kit/input", typed) { Limit = digits, Accepts = char.IsAsciiDigit };

    /// <summary>
    /// Both dropdowns get the same options array; the numbers 1 and 2 in their names match indexes
    /// 0 and 1.
    /// </summary>
    static Dropdown[] Dropdowns(string name, string[] options) =>
        [new(name + "1", typed) { Options = options }, new(name + "2", typed) { Options = options }];

    static Text Label(string key, TextStyle style, Place place) => new("Label", style) { Key = key, Place = place };

    static SceneObject Group(string name, params SceneObject[] children) => new(name) { Place = Place.Fill, Children = children };
}
