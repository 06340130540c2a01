using SkiaSharp;

namespace Ferrowick;

/// <summary>The open chat. It rises from its strip and lies over the lists; in landscape, street and mine stay in view.</summary>
public sealed class ChatScreen : Canvas
{
    const float Edge = 30;
    const float TabsHeight = 92;
    const float SceneTop = TabsHeight + 26;
    const float InputHeight = 100;
    const float MoveSeconds = 0.2f;
    const int LongestMessage = 140;

    /// <summary>The scenes' figures are placed for a painting of this height.</summary>
    const float PaintedHeight = 240;
    static readonly SKColor Dusk = new(0x1C, 0x15, 0x30, 70);
    static readonly SKColor Night = new(0x3A, 0x2A, 0x3E);

    readonly GlobalChatManager chat;
    readonly Button tapToCloseBG;
    readonly SceneObject sheet;
    readonly SceneObject panel;
    readonly ChatTab globalLogToggle;
    readonly ChatTab secretOrderToggle;
    readonly SceneObject page;
    readonly Animator animator;
    ChatList lines = null!;
    Figure? crier;

    public ChatScreen(GlobalChatManager chat)
        : base("ChatScreen")
    {
        this.chat = chat;
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = Orders.Chat;
        var tabWidth = Wide ? 286 : 330;
        panel = new SceneObject("Screen")
        {
            Place = Wide
                ? new(-PanelWidth - 4, 8, PanelWidth, -12) { Anchors = new(1, 0, 1, 1) }
                : Place.At(0.5f, 1, PanelWidth, PortraitHeight, 0, -4),
            Catches = true,
            Children =
            [
                new Image("Face", "Kit/panel-tabbed") { Place = new(0, TabsHeight - 8, 0, 8 - TabsHeight) { Anchors = new(0, 0, 1, 1) } },
                globalLogToggle = new ChatTab("GlobalTab", "chat_global", "Icons/bell", 16, tabWidth)
                {
                    Clicked = () => chat.SwitchLog(LogType.Global),
                },
                secretOrderToggle = new ChatTab("SecretOrderTab", "chat_order", "Icons/key", 20 + tabWidth, tabWidth)
                {
                    Clicked = () => chat.SwitchLog(LogType.SecretOrder),
                },
                page = new SceneObject("Page") { Place = Place.Fill },
                new Button("Close", "Kit/close") { Place = new(PanelWidth - 94, 0, 84, 84), Clicked = chat.ToogleScreen },
                RubyCounter(),
            ],
        };
        Children =
        [
            tapToCloseBG = new Button("TapToClose")
            {
                Place = Place.Fill,
                Travel = 0,
                Touched = chat.ToogleScreen,
                Children = [new Plain("Dim", Dusk) { Place = Place.Fill }],
            },
            sheet = new SceneObject("Sheet")
            {
                Place = Place.Fill,
                Children =
                [
                    new Plain("Back", Night) { Place = Wide ? ListArea.Back.Place : Place.At(0.5f, 1, 1080, PortraitHeight + 16) },
                    panel,
                ],
            },
        ];
        Attach(new PriorityScreen());
        Attach(new HotkeyController(Key.Escape, TriggerCondition.ONLY_IN_PRIORITY_SCREEN, chat.ToogleScreen));
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(MoveSeconds, t => Raise(Ease.Out(t))),
                ["Hide"] = new(MoveSeconds, t => Raise(1 - Ease.In(t))),
            }
        );
    }

    static bool Wide => MainCanvas.Wide;
    static float PanelWidth => Wide ? 726 : 1076;
    static float PortraitHeight => 1204;
    static float InnerWidth => PanelWidth - 2 * Edge;
    static float SceneHeight => Wide ? 196 : 250;
    bool ShowsOrder => chat.SecretOrderChatEnabled;

    /// <summary>Builds the page of the chosen chat anew.</summary>
    public void ShowLog()
    {
        page.Clear();
        crier = null;
        page.Add(ShowsOrder ? Cellar() : Square()).Place = new(Edge, SceneTop, InnerWidth, SceneHeight);
        var linesTop = SceneTop + SceneHeight + 6;
        var below = 32 + (ShowsOrder ? InputHeight : 0);
        lines = page.Add(
            new ChatList(InnerWidth, chat.Lines(chat.Log))
            {
                Place = new(Edge, linesTop, InnerWidth, -linesTop - below) { Anchors = new(0, 0, 0, 1) },
            }
        );
        if (ShowsOrder)
            page.Add(InputArea());

        // The Secret Order's tab leaves the mine free, so that its members can go on tapping while they talk.
        tapToCloseBG.Active = !ShowsOrder;
        UpdateTabs();
    }

    public void UpdateTabs()
    {
        secretOrderToggle.Active = chat.OffersSecretOrder;
        globalLogToggle.Show(isChosen: !ShowsOrder, isBarred: false);
        secretOrderToggle.Show(isChosen: ShowsOrder, isBarred: FirebaseManager.instance!.IsSilenced);

        // The chosen tab covers the panel's wooden edge, and the other lies behind it.
        (ShowsOrder ? globalLogToggle : secretOrderToggle).Index = 0;
        (ShowsOrder ? secretOrderToggle : globalLogToggle).Index = 2;
    }

    public void AddLine(ChatLine line)
    {
        lines.AddLine(line);
        crier?.Play("cheer");
    }

    public void Leave()
    {
        Touchable = false;
        animator.Play("Hide");
        After(World.Current.Real, MoveSeconds, Destroy);
    }

    protected override void OnCreated()
    {
        ShowLog();
        Raise(0);
        animator.Play("Show");
    }

    void Raise(float part)
    {
        sheet.Shift = new(0, -(1 - part) * panel.Height);
        tapToCloseBG.Opacity = part;
    }

    static Chip RubyCounter()
    {
        var referentialCookieCount = new Reading<BigInteger>(
            "Value",
            Type.Chip,
            () => Hub.displayedCookieCount,
            rubies => MainBehaviour.FormatNumber(rubies, resume: true, useCache: false)
        );
        return new Chip("ChatRubies", "Icons/ruby", referentialCookieCount, 50)
        {
            Place = Wide ? new(PanelWidth - Edge - 200, TabsHeight + 48, 178, 50) : new(PanelWidth - 330, 16, 220, 50),
        };
    }

    FramedScene Square() =>
        new(
            "Square",
            "Art/crier-square",
            crier = Person("Town crier", -146, 204, 196),
            Person("Knitter", 20, 232, 170, mirrored: true),
            Person("Goose on Duty", 130, 234, 140, mirrored: true),
            Person("Guard 2", -300, 234, 180)
        );

    static FramedScene Cellar() =>
        new(
            "Cellar",
            "Art/order-cellar",
            Person("Order member 2", -220, 246, 220),
            Person("Order member", -104, 240, 220),
            Person("Goose on Duty", 130, 236, 190, mirrored: true),
            Person("Order member 3", 236, 236, 210, mirrored: true),
            new Image("Table", "Art/order-cellar-front") { Place = Place.Fill }
        );

    /// <param name="x">how far right of the middle of the painting he stands</param>
    static Figure Person(string who, float x, float feet, float size, bool mirrored = false)
    {
        var scale = (SceneHeight - 2 * FramedScene.Frame) / PaintedHeight;
        return FramedScene.Person(who, InnerWidth / 2 - FramedScene.Frame + x * scale, feet * scale, size * scale, mirrored);
    }

    SceneObject InputArea()
    {
        const float SendWidth = 204;
        var inputField = new InputField("ChatInput", "Kit/input", Type.Remark with { Size = 30, Colour = Type.Brown, Markup = false })
        {
            Place = new(0, 2, InnerWidth - SendWidth - 10, 88),
            Limit = LongestMessage,
        };
        inputField.Entered = Send;
        var send = new IconButton("Send", "green", "Icons/letter", "chat_send", 32)
        {
            Place = new(InnerWidth - SendWidth, 0, SendWidth, 94),
            Clicked = Send,
        };
        return new("InputArea") { Place = Place.At(0, 1, InnerWidth, 94, Edge, -32), Children = [inputField, send] };

        void Send()
        {
            if (chat.SendSecretChatMsg(inputField.Value))
                inputField.Value = "";
            inputField.Writing = true;
        }
    }

    sealed class ChatTab : Button
    {
        readonly SceneObject face;
        readonly Text label;

        public ChatTab(string name, string key, string icon, float x, float width)
            : base(name)
        {
            Place = new(x, 0, width, 0);
            Travel = 2;
            face = Add(
                new SceneObject("Face")
                {
                    Children =
                    [
                        new Image("Icon", icon) { Place = new(22, 0, 52, 52) },
                        label = new Text("Text", Type.Tab) { Key = key, Place = new(78, 2, width - 98, 48) },
                    ],
                }
            );
        }

        public void Show(bool isChosen, bool isBarred)
        {
            Picture = isChosen ? "Kit/tab-active" : "Kit/tab-inactive";
            Place = Place with { Y = isChosen ? 0 : 8, Height = isChosen ? 108 : 88 };
            face.Place = new(0, isChosen ? 20 : 13, 0, 0);
            var style = isChosen ? Type.Tab : Type.TabAway;
            label.Style = style with { Size = 30, Colour = isBarred ? Type.Refused : style.Colour };
        }
    }
}
