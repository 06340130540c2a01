namespace Ferrowick;

/// <summary>
/// The main screen: the street and the mine, the counters, the tabs and their lists. Every other screen opens in its "ScreenArea".
/// Its layout is in <see cref="TopView"/> (street and mine), <see cref="Tabs"/> and <see cref="ListArea"/>.
/// </summary>
public sealed partial class MainCanvas : Single<MainCanvas>
{
    public readonly SceneObject screenArea,
        effectArea,
        particleArea,
        effectTopArea,
        effectTopTopArea;
    public readonly TopView topView;
    public readonly ListArea[] listAreas;
    public readonly Tabs tabs;
    public readonly GlobalChatManager chat;
    public readonly Tutorial tutorial;
    public readonly Reveals reveals;

    /// <summary>The dots inside each list, by <see cref="MainScreens"/>.</summary>
    public List<Alert>[] alerts { get; } =
    [
        [],
        [],
        [],
        [],
        [],
    ];

    public MainCanvas()
        : base("MainCanvas")
    {
        Place = Place.Fill;
        Children =
        [
            screenArea = new SceneObject("ScreenArea")
            {
                Place = Place.Fill,
                Children =
                [
                    topView = new TopView(),
                    .. listAreas = [.. ListArea.Names.Select((name, tab) => new ListArea(name) { Active = tab == 0 })],
                    tabs = new Tabs(listAreas),
                    chat = new GlobalChatManager(),
                    particleArea = new SceneObject("ParticleArea") { Place = Place.Fill, Touchable = false },
                    tutorial = new Tutorial(),
                    effectArea = new SceneObject("EffecAreaUpper") { Place = Place.Fill, Touchable = false },
                    effectTopTopArea = new SceneObject("EffecAreaUpperUpper") { Place = Place.Fill, Touchable = false },
                    .. HQScreenManager.Due ? [new HQScreenManager()] : (SceneObject[])[],
                ],
            },
            effectTopArea = new Canvas("EffectTopArea")
            {
                Layer = Layer.Front,
                Order = Orders.Flights,
                Place = Place.Fill,
                Touchable = false,
            },
            reveals = new Reveals(),
        ];
    }

    /// <summary>The open modal screens, the newest last. While there is one, the town is silent and the newest gets the keys.</summary>
    public List<SceneObject> priotyScreens { get; } = [];
    public bool OnTop => priotyScreens.Count == 0;

    /// <summary>The player is looking at something that he has just won, or at a fight. Not even the story interrupts him.</summary>
    public bool InCeremony => Hub.NextRewardComes || priotyScreens.Exists(screen => screen is ICeremony);

    /// <summary>
    /// Whatever opens by itself waits as long as this is true, so that it comes one after the other. Only the story waits for less: it
    /// also speaks over a duel, a question, an offer and an invitation.
    /// </summary>
    public bool IsEngrossed =>
        InCeremony
        || Hub.rebirthing
        || !Hub.CanInteractWithButtons
        || Story.HasTheWord
        || PvpBattleManager.instance is not null
        || MsgScreenManager.instance is not null
        || PromoScreenManager.instance is not null
        || ShareScreenManager.instance is not null
        || NewSeasonScreenManager.instance is not null;

    /// <summary>True while a screen fills the window. The town behind it runs on undrawn, and the lists are not updated.</summary>
    public bool disabledMainScreen { get; private set; }

    public void DisableMainScreen() => Cover(true);

    public void EnableMainScreen() => Cover(false);

    void Cover(bool covered)
    {
        disabledMainScreen = covered;
        topView.Opacity = tabs.Opacity = chat.Opacity = covered ? 0 : 1;
        foreach (var area in listAreas)
            area.InView = !covered;
    }

    /// <summary>In sleep mode nothing on the main screen moves or is drawn.</summary>
    public void Rest(bool asleep)
    {
        foreach (var area in (SceneObject[])[screenArea, effectTopArea])
            area.InView = !asleep;
        World.Current.Stage.Touch();
    }

    /// <summary>
    /// Takes all presses for a moment, because something else comes under the player's hand: they are the other half of a double click.
    /// </summary>
    public void OutlastDoubleClick()
    {
        var shield = new Canvas("Shield")
        {
            Place = Place.Fill,
            Layer = Layer.Front,
            Order = Orders.Sleep,
            Catches = true,
        };
        Add(shield).After(World.Current.Real, DoubleClickSeconds, shield.Destroy);
    }

    /// <summary>Shows a toast with a text that is already translated. Layer 0 means <see cref="Orders.Toast"/>.</summary>
    public static void ShowWarning(string text, int layer = 0)
    {
        if (!Hub.Sleeping)
            instance!.effectArea.Add(YardAnswer.To(text) ?? (Canvas)new Toast(text, layer == 0 ? Orders.Toast : layer));
    }

    protected override void OnCreated()
    {
        Hub.Calls.Warning += key => ShowWarning(World.Current.Texts[key]);
        Hub.Calls.RegionWarning += key => ShowWarning(World.Current.Texts[key], Orders.OverLands);
        Hub.Calls.CombatPowerChanged += CPIncreaseScreenManager.Show;
        BindButtons();
        Attach(new OneCall(topView, tabs));
        BindReturn();
        BindRebirth();
        Hub.Calls.NewBuilding += NewArrivalScreen.Show;
        Hub.Calls.NewHero += NewArrivalScreen.Show;
        Hub.Calls.WinEffect += (type, quantity) => ShowWinEffect(type, quantity);
        for (var tab = 0; tab < listAreas.Length; tab++)
            tabs.all[tab].Attach(new HotkeyController(Key.D1 + tab, TriggerCondition.ONLY_WITHOUT_PRIORITY_SCREEN));
        topView.cityThings.optionsButton.Attach(new HotkeyController(Key.Escape, TriggerCondition.ONLY_WITHOUT_PRIORITY_SCREEN));
        Hub.Calls.Won += WinScreenManager.Show;
        Hub.Calls.HeroWon += () => GrowthScreenManager.instance?.Close();
        Hub.Calls.DuelEnded += ShowDuelResult;
        Hub.Calls.OfferBegan += offer => Start(ShowNewOffer(offer));
        Start(ShowDelayedOffers());
        Hub.Calls.AskToShare += ShareScreenManager.Show;
        Hub.Calls.OpenChests = OpenChestScreenManager.Show;
        Hub.Calls.ThrowDie = DiceScreenManager.Show;
        Videos.Play = VideoScreen.Show;
    }

    /// <summary>True in the landscape layout, false in portrait.</summary>
    public static bool Wide => World.Current.Stage.Wide;
}
