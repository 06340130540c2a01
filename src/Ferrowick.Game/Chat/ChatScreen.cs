using SkiaSharp;

namespace Ferrowick;

/// <summary>The open chat. It rises from its strip and lies over the lists; in landscape, street and mine stay in view.</summary>
public sealed class ChatScreen : Canvas
{
    const float PanelMargin = 4;
    const float PanelTop = 8;
    const float PortraitHeight = 1204;

    /// <summary>In portrait the dark ground behind the panel is this much higher than the panel.</summary>
    const float BackTallerBy = 16;
    const float Edge = 30;
    const float BottomEdge = 32;
    const float Gap = 6;
    const float TabsLeft = 16;
    const float FaceTop = 84;
    const float CrossMargin = 10;
    const float SceneTop = 118;
    const float InputHeight = 94;
    const float CounterHeight = 50;
    const float MoveSeconds = 0.2f;

    /// <summary>For this long it keeps presses from what lies below, as other closing screens do.</summary>
    const float BlockingSeconds = 0.25f;
    const int LongestMessage = 140;
    const string Crier = "Town crier";

    /// <summary>The scenes' figures are placed for a painting of this height.</summary>
    const float PaintedHeight = 240;
    static readonly SKColor Dusk = new(0x1C, 0x15, 0x30, 70);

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
    InputField? inputField;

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
                ? new(-PanelWidth - PanelMargin, PanelTop, PanelWidth, -PanelTop - PanelMargin) { Anchors = new(1, 0, 1, 1) }
                : Place.At(0.5f, 1, PanelWidth, PortraitHeight, 0, -PanelMargin),
            Catches = true,
            Children =
            [
                new Image("Face", "Kit/panel-tabbed") { Place = new(0, FaceTop, 0, -FaceTop) { Anchors = new(0, 0, 1, 1) } },
                globalLogToggle = new ChatTab("GlobalTab", "chat_global", "Icons/bell", TabsLeft, tabWidth)
                {
                    Clicked = () => chat.SwitchLog(LogType.Global),
                },
                secretOrderToggle = new ChatTab("SecretOrderTab", "chat_order", "Icons/key", TabsLeft + tabWidth + TabFace.Gap, tabWidth)
                {
                    Clicked = () => chat.SwitchLog(LogType.SecretOrder),
                },
                page = new SceneObject("Page") { Place = Place.Fill },
                new CloseCross(PanelWidth - CloseCross.Side - CrossMargin, 0) { Clicked = chat.ToogleScreen },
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
                    new Plain("Back", Lettering.Earth)
                    {
                        Place = Wide ? ListArea.Back.Place : Place.At(0.5f, 1, 1080, PortraitHeight + BackTallerBy),
                    },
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

    static float InnerWidth => PanelWidth - 2 * Edge;
    static float SceneHeight => Wide ? 196 : 250;
    bool ShowsOrder => chat.SecretOrderChatEnabled;

    /// <summary>Builds the page of the chosen chat anew.</summary>
    public void ShowLog()
    {
        page.Clear();
        crier = null;
        page.Add(ShowsOrder ? Cellar() : Square()).Place = new(Edge, SceneTop, InnerWidth, SceneHeight);
        var linesTop = SceneTop + SceneHeight + Gap;
        var below = BottomEdge + (ShowsOrder ? Gap + InputHeight : 0);
        lines = page.Add(
            new ChatList(
                InnerWidth,
                chat.Lines(chat.Log),
                ShowsOrder
                    ? new EmptyNote("Icons/speech", "order_quiet", Lettering.Lilac, () => lines.IsEmpty)
                    : new NoticeBoard(InnerWidth)
            )
            {
                Place = new(Edge, linesTop, InnerWidth, -linesTop - below) { Anchors = new(0, 0, 0, 1) },
            }
        );
        if (lines.IsEmpty && crier is not null)
            crier.Who = NoticeBoard.Gargling;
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
        if (crier is null)
            return;
        crier.Who = Crier;
        crier.Play("cheer");
    }

    /// <summary>The chat has this line, so it goes from the field, unless the player has changed it meanwhile.</summary>
    public void Forget(string sent)
    {
        if (inputField?.Value == sent)
            inputField.Value = "";
    }

    public void Leave()
    {
        Get<HotkeyController>()!.Enabled = false;
        sheet.Touchable = tapToCloseBG.Touchable = false;
        Catches = true;
        animator.Play("Hide");
        After(World.Current.Real, BlockingSeconds, Destroy);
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
            Lettering.Chip,
            () => Hub.displayedCookieCount,
            rubies => MainBehaviour.FormatNumber(rubies, resume: true, useCache: false)
        );
        return new Chip("ChatRubies", "Icons/ruby", referentialCookieCount, CounterHeight)
        {
            // In landscape it lies on the scene, in portrait beside the tabs.
            Place = Wide ? new(496, 140, 178, CounterHeight) : new(746, 16, 220, CounterHeight),
        };
    }

    FramedScene Square() =>
        new(
            "Square",
            "Art/crier-square",
            crier = Person(Crier, -146, 204, 196),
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
        const float BeforeSend = 10;
        inputField = new InputField("ChatInput", "Kit/input", Lettering.Remark with { Size = 30, Colour = Lettering.Brown, Markup = false })
        {
            Place = new(0, 2, InnerWidth - SendWidth - BeforeSend, 88),
            Limit = LongestMessage,
            Value = chat.UnsentLine,
        };
        inputField.Entered = Send;
        var send = new IconButton("Send", "green", "Icons/letter", "chat_send", 32)
        {
            Place = new(InnerWidth - SendWidth, 0, SendWidth, InputHeight),
            Clicked = Send,
        };
        return new("InputArea") { Place = Place.At(0, 1, InnerWidth, InputHeight, Edge, -BottomEdge), Children = [inputField, send] };

        void Send()
        {
            chat.SendSecretChatMsg(inputField.Value);
            inputField.Writing = true;
        }
    }

    sealed class ChatTab : Button
    {
        readonly TabFace face;

        public ChatTab(string name, string key, string icon, float x, float width)
            : base(name)
        {
            Place = new(x, 0, width, 0);
            Travel = 2;
            face = Add(new TabFace(icon, key, width));
        }

        public void Show(bool isChosen, bool isBarred)
        {
            Picture = TabFace.TabPicture(isChosen);
            Place = TabFace.TabPlace(Place.X, Place.Width, isChosen);
            face.Show(isChosen, isBarred);
        }
    }
}
