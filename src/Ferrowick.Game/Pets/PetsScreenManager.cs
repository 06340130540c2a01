namespace Ferrowick;

/// <summary>
/// The screen under the pets' tab. Its first page shows the pets, each other one an incubator. The yard covers the town;
/// what belongs to the page lies on the panel where the other tabs have their lists.
/// </summary>
public sealed class PetsScreenManager : Single<PetsScreenManager>
{
    public const float YardInset = 24;

    /// <summary>How far a page on the panel stays from its sides.</summary>
    public const float PageInset = 34;

    const float PageTop = 136;
    const float PageBottomInset = 36;
    const float TabsHeight = 102;
    const float ArrowSide = 96;
    const float ArrowTop = 104;
    const float ArrowFromMiddle = 288;
    const int Incubators = 2;
    const float FadeInSeconds = 0.2f;

    /// <summary>Short, because the tab of a list is chosen meanwhile.</summary>
    const float FadeOutSeconds = 0.12f;
    const float PortraitYardHeight = 1018;

    static readonly PetRarity[] orbKinds =
    [
        PetRarity.COMUM,
        PetRarity.INCOMUM,
        PetRarity.EPICO,
        PetRarity.MITICO,
        PetRarity.DIVINDADE,
        PetRarity.DEMONIACO,
    ];

    readonly SceneObject scenery;
    readonly SceneObject yard;
    readonly SceneObject back;
    readonly SceneObject panel;
    readonly RoundButton leftArrow;
    readonly RoundButton rightArrow;
    SceneObject? yardPage;
    SceneObject? panelPage;
    bool closing;
    float age;

    static bool Wide => MainCanvas.Wide;

    public static float YardWidth => Wide ? 1180 : 1080;

    /// <summary>Where the yard ends and, in landscape, the panel begins.</summary>
    public float YardRight => scenery.Width;

    /// <summary>The page shown: 0 is the collection, a higher number is that incubator.</summary>
    public int screenIndex { get; private set; }

    /// <summary>The pet shown in the preview.</summary>
    public Pet? selectedPet { get; private set; }

    /// <summary>What the player has chosen to pay an egg's growth with, on every page.</summary>
    public string selectedResources { get; set; } = "gold";

    public bool IsPaymentFolded { get; set; }

    /// <summary>Opens or closes the screen as its tab is chosen or left.</summary>
    public static void Show(bool open)
    {
        if (open)
            MainCanvas.instance!.screenArea.Add(new PetsScreenManager()).Index = MainCanvas.instance.tabs.Index;
        else if (instance is { closing: false } shown)
            shown.Close();
    }

    PetsScreenManager()
        : base("PetsScreenManager")
    {
        Place = Place.Fill;
        Children =
        [
            scenery = new Canvas("Yard")
            {
                Order = Orders.PetYard,
                Place = Wide
                    ? new(0, 0, -ListArea.Across, 0) { Anchors = new(0, 0, 1, 1) }
                    : new(0, 0, 0, PortraitYardHeight) { Anchors = new(0, 0, 1, 0) },
                Catches = true,
                Children =
                [
                    new Scenery("Art/yard") { Place = Place.Fill },
                    yard = new SceneObject("Content")
                    {
                        Place = Place.At(0.5f, Wide ? 0.5f : 0, YardWidth, Wide ? 1080 : 1024),
                        Children =
                        [
                            new Row("Orbs")
                            {
                                Place = new(YardInset, YardInset, YardWidth - 2 * YardInset, 56),
                                Gap = 12,
                                Shares = true,
                                Children = [.. orbKinds.Select(kind => new Counter($"Orbs{kind}", kind.Orb(), () => Hub.Orbs(kind)))],
                            },
                            new Image("Sign", "Kit/sign")
                            {
                                Place = Place.At(0.5f, 0, 440, 104, 0, 98),
                                Children =
                                [
                                    new Reading<int>("TabText", Lettering.Title, () => screenIndex, _ => Title)
                                    {
                                        Place = new(30, 10, 380, 76),
                                    },
                                ],
                            },
                            leftArrow = new RoundButton("PreviousScreen", "Icons/back", ArrowSide)
                            {
                                Place = Place.At(0.5f, 0, ArrowSide, ArrowSide, -ArrowFromMiddle, ArrowTop),
                                Opens = () => Go(-1),
                            },
                            rightArrow = new RoundButton("NextScreen", "Icons/next", ArrowSide)
                            {
                                Place = Place.At(0.5f, 0, ArrowSide, ArrowSide, ArrowFromMiddle, ArrowTop),
                                Opens = () => Go(1),
                            },
                        ],
                    },
                ],
            },
            back = BehindTabs(),
            panel = new SceneObject("Panel")
            {
                Place = ListArea.Panel,
                Catches = true,
                Children =
                [
                    new Image("Face", "Kit/panel-tabbed") { Place = new(0, TabsHeight, 0, -TabsHeight) { Anchors = new(0, 0, 1, 1) } },
                ],
            },
        ];
    }

    /// <summary>The place of a page on the panel, so far from its left and right edge.</summary>
    public static Place OnPanel(float left, float right) =>
        new(left, PageTop, -left - right, -PageTop - PageBottomInset) { Anchors = new(0, 0, 1, 1) };

    /// <summary>
    /// The backdrop of the tabs and the panel. In portrait it fills all below the yard, because the mine is not drawn there.
    /// </summary>
    static SceneObject BehindTabs()
    {
        var back = ListArea.Back;
        if (!Wide)
            back.Place = new(0, PortraitYardHeight, 0, -PortraitYardHeight) { Anchors = new(0, 0, 1, 1) };
        return back;
    }

    string Title => screenIndex == 0 ? World.Current.Texts["your_pets"] : $"{World.Current.Texts["incubator"]} {screenIndex}";

    protected override void OnCreated()
    {
        Hub.Calls.Sound(Sfx.Popup);
        if (LootBagPanel.IsOpen)
            LootBagPanel.Switch();
        selectedPet = Enumerable.Range(1, MainBehaviour.PetSlots).Select(Hub.PetIn).FirstOrDefault(pet => pet != null);
        ShowPage();
        FadeIn(0);
    }

    /// <summary>
    /// The panel takes the place of the lists' panel at once, and gives it back at once, so that nothing shows through it.
    /// </summary>
    void FadeIn(float t) => scenery.Opacity = panelPage!.Opacity = t;

    void Go(int by)
    {
        Hub.Calls.Sound(Sfx.Press);
        screenIndex = Math.Clamp(screenIndex + by, 0, Incubators);
        ShowPage();
    }

    void ShowPage()
    {
        yardPage?.Destroy();
        panelPage?.Destroy();
        leftArrow.Active = screenIndex > 0;
        rightArrow.Active = screenIndex < Incubators;
        yardPage = yard.Add<SceneObject>(screenIndex == 0 ? new PetCompany(this) : new Nest(screenIndex));
        panelPage = panel.Add<SceneObject>(screenIndex == 0 ? new PetCards(this) : new NestPanel(this, screenIndex, (Nest)yardPage));
    }

    public void Select(Pet pet)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (pet.HasPet())
            selectedPet = pet;
        else
            Hub.Refuse("dont_has_pet");
    }

    protected override void OnFrame()
    {
        panel.Place = ListArea.Panel with { Height = ListArea.Panel.Height - MainCanvas.instance!.listAreas[0].Footer };
        age += World.Current.Real.Delta;
        if (closing)
            scenery.Opacity = 1 - Math.Min(1, age / FadeOutSeconds);
        else
            FadeIn(Math.Min(1, age / FadeInSeconds));
        if (closing && age >= FadeOutSeconds)
            Destroy();
        else if (!closing && age >= FadeInSeconds)
            ShowTown(false);
    }

    /// <summary>The town is not drawn while the yard covers it.</summary>
    static void ShowTown(bool shows)
    {
        var town = MainCanvas.instance!.topView;
        town.Shows = shows;
        town.cityThings.Shows = shows;
    }

    void Close()
    {
        Hub.Calls.Sound(Sfx.Popup);
        closing = true;
        age = 0;
        Touchable = panel.Active = back.Active = false;
        ShowTown(true);
    }
}
