using Ferrowick.Cloud;
using SkiaSharp;

namespace Ferrowick;

/// <summary>Five tabs over one page. The console is always in landscape.</summary>
public sealed partial class ConsoleScreenManager
{
    const float DeskWidth = 1920;
    const float DeskHeight = 1080;
    const float Edge = 24;
    const float PageTop = 112;
    const float Left = 64;
    const float InnerWidth = DeskWidth - 2 * Left;
    const float FeedTop = 154;
    const float FieldHeight = 72;
    const float FiltersWidth = 640;
    const float SumsLeft = Left + FiltersWidth + 34;
    const float SumsWidth = DeskWidth - Left - SumsLeft;
    const float SumRowHeight = 90;
    const int LongestName = 24;
    const int LongestMessage = 200;

    static readonly SKColor night = new(0x3A, 0x2A, 0x3E);
    static readonly SKColor lilac = new(0xD9, 0xCC, 0xF5);
    static readonly SKColor rule = new(0xE3, 0xCB, 0x98);
    static readonly TextStyle typed = Type.Remark with { Size = 28, Colour = Type.Brown, Markup = false };
    static readonly TextStyle caption = Type.RowName with { Size = 26 };

    readonly OrderedDictionary<string, (ConsoleTab Tab, SceneObject Page)> pages = [];

    public readonly ConsoleFeed content = Feed("Scroll Global View", bottom: 1026);
    public readonly ConsoleFeed contentSecretOrder = Feed("Lines", bottom: 906);
    public readonly ConsoleFeed contentBuys = Feed("Scroll Buys View", bottom: 1026);
    public readonly ConsoleFeed contentNewUsers = Feed("Scroll Users View", bottom: 1026);

    public readonly InputField nameInput = new("NameInput", "Kit/input", typed) { Place = new(Left, 942, 250, 84), Limit = LongestName };
    public readonly InputField inputField = new("MessageInput", "Kit/input", typed)
    {
        Place = new(Left + 264, 942, InnerWidth - 524, 84),
        Limit = LongestMessage,
    };

    public readonly InputField day1 = NumberField("Day1", digits: 2);
    public readonly InputField day2 = NumberField("Day2", digits: 2);
    public readonly InputField year1 = NumberField("Year1", digits: 4);
    public readonly InputField year2 = NumberField("Year2", digits: 4);
    public readonly Dropdown[] monthDropdowns = Dropdowns("Month", months);
    public readonly Dropdown[] regionDropdowns = Dropdowns("Region", []);
    public readonly Dropdown[] osDropdowns = Dropdowns("Platform", ["ANDROID", "IOS", "GALAXY", All, None]);
    public readonly Dropdown[] originDropdowns = Dropdowns("Origin", ["ORGANICO", "PAGO", "CONVIDADO", All, None]);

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

        AddPage("Global", "Icons/bell", "console_global_log", content);
        AddPage("SecretOrder", "Icons/key", "console_secret_order", SecretOrderPage());
        AddPage("Buys", "Icons/cart", "console_purchases", contentBuys);
        AddPage("Users", "Icons/door", "console_new_players", contentNewUsers);
        AddPage("Dashboard", "Icons/coins", "console_revenue", Group("Scroll Dashboard View", FilterPanel(), Dashboard()));
        Place = Place.Fill;
        Children =
        [
            new Plain("Back", night) { Place = Place.Fill },
            new SceneObject("Base")
            {
                Place = Place.At(0.5f, 0.5f, DeskWidth, DeskHeight),
                Children =
                [
                    new Image("Panel", "Kit/panel-tabbed") { Place = new(Edge, PageTop, DeskWidth - 2 * Edge, DeskHeight - PageTop - 18) },
                    .. pages.Values.Select(page => page.Tab),
                    new Image("Moon", "Icons/moon") { Place = new(1610, 32, 60, 60) },
                    Label("console_title", Type.Chip with { Size = 36, Colour = lilac }, new(1680, 32, 216, 60)),
                    Group("ConsoleArea", Group("Screen", [.. pages.Values.Select(page => page.Page)])),
                ],
            },
        ];
    }

    void AddPage(string logType, string icon, string key, SceneObject page)
    {
        var left = Edge + 16 + pages.Count * (ConsoleTab.TabWidth + 4);
        pages[logType] = (new ConsoleTab(logType + "Tab", icon, key, left, PageTop) { Clicked = () => SwitchLog(logType) }, page);
    }

    SceneObject SecretOrderPage() =>
        Group(
            "Scroll Secret Order View",
            contentSecretOrder,
            Label("console_name", caption, new(Left + 8, 906, 240, 36)),
            nameInput,
            Label("console_message", caption, new(Left + 272, 906, 600, 36)),
            inputField,
            new IconButton("Send", "green", "Icons/letter", "console_send")
            {
                Place = new(Left + InnerWidth - 246, 936, 246, 94),
                Clicked = SendSecretChatMsg,
            }
        );

    SceneObject FilterPanel() =>
        Group(
            "Filters",
            [
                new Image("Face", "Kit/panel-inset") { Place = new(Left - 6, 156, FiltersWidth + 6, 868) },
                .. Heading("Icons/calendar", "console_period", y: 176),
                PeriodButton("Today", "console_today", column: 0, SetToday),
                PeriodButton("ThisWeek", "console_this_week", column: 1, SetThisWeek),
                PeriodButton("ThisMonth", "console_this_month", column: 2, SetThisMonth),
                .. FieldRow("console_from", y: 330, (day1, 110), (monthDropdowns[0], 184), (year1, 150)),
                .. FieldRow("console_to", y: 414, (day2, 110), (monthDropdowns[1], 184), (year2, 150)),
                new Plain("Rule", rule) { Place = new(Left + 20, 510, FiltersWidth - 46, 3) },
                .. Heading("Icons/globe", "console_filters", y: 530),
                .. FieldRow("console_region", y: 592, (regionDropdowns[0], 227), (regionDropdowns[1], 227)),
                .. FieldRow("console_platform", y: 688, (osDropdowns[0], 227), (osDropdowns[1], 227)),
                .. FieldRow("console_origin", y: 784, (originDropdowns[0], 227), (originDropdowns[1], 227)),
                new IconButton("Search", "brown", "Icons/target", "console_search")
                {
                    Place = new(Left + 20, 896, FiltersWidth - 46, 100),
                    Clicked = Search,
                },
            ]
        );

    SceneObject Dashboard()
    {
        updateButton.Place = new(SumsLeft + 622, 296, SumsWidth - 622, 108);
        updateButton.Clicked = UpdatePurchases;
        return Group(
            "Content",
            Group(
                "LineArea1",
                NightDesk(new(SumsLeft - 4, 152, 600, 256)),
                Label("console_spent_today", Type.Heading with { Size = 46 }, new(SumsLeft + 626, 172, 480, 62)),
                Label("console_in_dollars", Type.Remark with { Size = 27 }, new(SumsLeft + 626, 234, 490, 40)),
                updateButton
            ),
            new Image("LineArea2", "Kit/row")
            {
                Place = new(SumsLeft, 420, SumsWidth, 304),
                Children =
                [
                    new Stripe(Type.Cream) { Place = new(22, 100, SumsWidth - 44, 60) },
                    new Stripe(Type.Cream) { Place = new(22, 222, SumsWidth - 44, 60) },
                    .. Sum("console_android", androidText, new(34, 10, 300, 80)),
                    .. Sum("console_organic", organicText, new(74, 99, 300, 62)),
                    .. Sum("console_paid", paidText, new(74, 160, 300, 62)),
                    .. Sum("console_invited", invitedText, new(74, 221, 300, 62)),
                ],
            },
            SumRow("LineArea3", "console_ios", iosText, y: 734),
            SumRow("LineArea33", "console_galaxy", galaxyText, y: 834),
            SumRow("LineArea333", "console_unknown", unknownText, y: 934)
        );
    }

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

    static Image SumRow(string name, string key, Text amount, float y) =>
        new(name, "Kit/row") { Place = new(SumsLeft, y, SumsWidth, SumRowHeight), Children = Sum(key, amount, new(34, 2, 300, 80)) };

    static SceneObject[] Sum(string key, Text amount, Place label)
    {
        amount.Place = new(380, label.Y, SumsWidth - 414, label.Height);
        return [Label(key, amount.Style with { Align = Align.Left, Colour = Type.Brown }, label), amount];
    }

    /// <param name="isShare">a part of the sum above it, in smaller letters</param>
    static Text Amount(string name, bool isShare)
    {
        var style = isShare ? typed with { Size = 29 } : Type.Value with { Size = 34, Markup = false };
        return new(name + "TodayPurchasesText", style with { Align = Align.Right }) { Value = "–" };
    }

    static SceneObject[] Heading(string icon, string key, float y) =>
        [new Image("Icon", icon) { Place = new(Left + 20, y, 46, 46) }, Label(key, Type.Heading, new(Left + 78, y, 300, 46))];

    static Segment PeriodButton(string name, string key, int column, Action clicked) =>
        new(name)
        {
            Key = key,
            Place = new(Left + 20 + column * 202, 236, 192, 76),
            Clicked = clicked,
        };

    static SceneObject[] FieldRow(string key, float y, params (SceneObject Field, float Width)[] fields)
    {
        var x = Left + 150;
        foreach (var (field, width) in fields)
        {
            field.Place = new(x, y, width, FieldHeight);
            x += width + 10;
        }
        return [Label(key, caption, new(Left + 22, y, 114, FieldHeight)), .. fields.Select(entry => entry.Field)];
    }

    static ConsoleFeed Feed(string name, float bottom) => new(name) { Place = new(Left - 6, FeedTop, InnerWidth + 12, bottom - FeedTop) };

    static InputField NumberField(string name, int digits) => new(name, "Kit/input", typed) { Limit = digits, Accepts = char.IsAsciiDigit };

    static Dropdown[] Dropdowns(string name, string[] options) =>
        [new(name + "1", typed) { Options = options }, new(name + "2", typed) { Options = options }];

    static Text Label(string key, TextStyle style, Place place) => new("Label", style) { Key = key, Place = place };

    static SceneObject Group(string name, params SceneObject[] children) => new(name) { Place = Place.Fill, Children = children };
}
