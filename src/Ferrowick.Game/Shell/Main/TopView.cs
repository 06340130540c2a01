namespace Ferrowick;

/// <summary>
/// The scene block: the street where heroes fight, under its paving the mine, and between them the strip with skills, rubies and boosts.
/// Both layouts use the same block. In portrait everything below the top rows lies a little higher.
/// </summary>
public sealed class TopView : Canvas
{
    const float Margin = 24;
    const float LandscapeHeight = 1080;
    const float PortraitHeight = 1040;
    const float PortraitLift = 62;

    /// <summary>
    /// From here down to the fighters' heads the street is only air: task, effects and offers hang higher. It is the place for words that
    /// are soon gone.
    /// </summary>
    public const float AirTop = 300;

    // The street, and the strip between street and mine. From here on the heights are those of landscape.
    const float StreetHeight = 654;
    const float SkillsLeft = 20;
    const float SkillsTop = 648;
    const float SkillGap = 2;
    const float RubiesTop = 641;
    const float RubiesWidth = 380;
    const float RubiesHeight = 142;
    const float BoostsTop = 650;
    const float AdvanceTop = 662;
    const float AdvanceSide = 84;

    // The mine. A cart and a barrel stand where the door boards will appear.
    const float CaveTop = 744;
    const float DoorsTop = 782;
    const float DoorsMargin = 8;
    const float CartFoot = 1044;
    const float BarrelFoot = 1040;
    const float PropHeightPerWidth = 0.79f;

    public readonly CityThings cityThings;
    public readonly Street street;
    public readonly Cave cave;
    public readonly Counter rubies;
    public readonly RoundButton goButton,
        landIconBtn,
        shopButton,
        growthButton;
    public readonly Door expeditionButton,
        barButton,
        globalBossButton;
    public readonly RegionPortal portal;

    /// <summary>Burns on the world boss's door while the fight runs.</summary>
    public readonly Image globalBossFire;

    public static float BlockWidth => MainCanvas.Wide ? 1180 : 1080;

    /// <summary>The width of the mine that the boards with the doors leave free.</summary>
    public static float BetweenDoors => BlockWidth - 2 * (DoorsMargin + DoorBoard.BoardWidth);

    public TopView()
        : base("TopView")
    {
        var lift = MainCanvas.Wide ? 0 : PortraitLift;
        var propWidth = MainCanvas.Wide ? 190 : 140;
        var propHeight = propWidth * PropHeightPerWidth;
        var boostsLeft = BlockWidth - Margin - Boosts.ButtonWidth;
        var advanceGap = MainCanvas.Wide ? 28 : 4;
        Place = MainCanvas.Wide
            ? Place.At(0.5f, 0.6f, BlockWidth, LandscapeHeight, -ListArea.Across / 2)
            : Place.At(0.5f, 0, BlockWidth, PortraitHeight);
        Backdrop backdrop;
        SceneObject cart,
            barrel;
        Children =
        [
            backdrop = new Backdrop(BlockWidth / 2, -lift),
            street = new Street { Place = new(0, -lift, BlockWidth, StreetHeight) },
            cave = new Cave { Place = new(0, CaveTop - lift, BlockWidth, LandscapeHeight - CaveTop) },
            cart = new Image("Cart", "Art/mine-cart") { Place = Prop(DoorsMargin, CartFoot) },
            barrel = new Image("Barrel", "Art/mine-store") { Place = Prop(BlockWidth - DoorsMargin - propWidth, BarrelFoot) },
            new Ambience(backdrop, lift),
            new SkillScenes(cave) { Place = cave.Place },
            new SkillGhosts(),
            cityThings = new CityThings(),
            .. Hub.skillControllers.Select((skill, i) => new SkillButton(skill, SkillButton.Icons[i]) { Place = SkillPlace(i) }),
            new Boosts { Place = new(boostsLeft, BoostsTop - lift, Boosts.ButtonWidth, Boosts.BothHeight) },
            goButton = new RoundButton("AdvanceRebirthSimulation", "Icons/horseshoe", AdvanceSide)
            {
                Place = new(boostsLeft - advanceGap - AdvanceSide, AdvanceTop - lift, AdvanceSide, AdvanceSide),
                Clicked = MainCanvas.ShowFastAdvanceScreen,
            },
            rubies = new RubyBoard { Place = new((BlockWidth - RubiesWidth) / 2, RubiesTop - lift, RubiesWidth, RubiesHeight) },
            new DoorBoard(
                "LeftDoors",
                cart,
                landIconBtn = new Door("Map", "Icons/map", "map"),
                expeditionButton = new Door("Lands", "Icons/globe", "lands")
                {
                    IsClearInGrey = false,
                    Clicked = ExpeditionScreenManager.Show,
                },
                barButton = new Door("Bar", "Icons/mug", "bar"),
                new BagButton()
            )
            {
                Place = Doors(DoorsMargin),
            },
            new DoorBoard(
                "RightDoors",
                barrel,
                portal = new RegionPortal(),
                globalBossButton = new Door("WorldBoss", "Icons/world-boss", "world_boss"),
                growthButton = new Door("Growth", "Icons/growth", "growth_button"),
                shopButton = new Door("Shop", "Icons/cart", "shop")
            )
            {
                Place = Doors(BlockWidth - DoorsMargin - DoorBoard.BoardWidth),
            },
        ];
        globalBossFire = globalBossButton.Add(new Image("Fire", "Icons/flame") { Place = new(-12, -16, 52, 52), Active = false });

        Place SkillPlace(int place) =>
            new(SkillsLeft + place * (SkillButton.Side + SkillGap), SkillsTop - lift, SkillButton.Side, SkillButton.Side);

        Place Prop(float x, float foot) => new(x, foot - lift - propHeight, propWidth, propHeight);
        Place Doors(float x) => new(x, DoorsTop - lift, DoorBoard.BoardWidth, DoorBoard.BoardHeight);
    }

    /// <summary>All but the top rows moves up, and the street goes under them.</summary>
    /// <param name="part">how far the movement has got, from 0 to 1</param>
    public void Rise(float by, float part)
    {
        Shift = new(0, by);
        street.Opacity = 1 - part;
        cityThings.CoverStreet(part);
    }

    protected override void OnFrame()
    {
        cityThings.Shift = new(0, Top);
        goButton.Active = Hub.OffersFastAdvance;
        Open(expeditionButton, Lands.KnowsOthers);
        if (Battle.landIconActivated && !landIconBtn.Active)
            ShowMapDoor();
        if (World.Current.FrameNumber % Tabs.FramesBetweenAlertChecks == 0)
            CheckAlerts();
    }

    void CheckAlerts()
    {
        expeditionButton.ShutUntil(Lands.CanTravel ? null : ExpeditionManager.TravelFrom);
        expeditionButton.alert.Active = Lands.CanTravel && Lands.HasSomethingToClaim;
        landIconBtn.alert.Active = landIconBtn.Active && Hub.CanPayLandStep;
        var waiting = MainBehaviour.WaitingGrowthRewards(Lands.CurrentExpedition).Any();
        Hub.NoteReachedGrowthRewards();
        shopButton.alert.Active = Hub.ShopHasPresents;
        // The fund is free, so what waits in it is the player's whether he has taken it yet or not.
        growthButton.alert.Active = Hub.HasNewGrowthRewards || waiting;
    }

    /// <summary>The map's button is celebrated only the first time that it appears in a save.</summary>
    void ShowMapDoor()
    {
        if (Battle.kingdomMapShowsFirstTime)
            landIconBtn.Active = true;
        else
            Open(landIconBtn, true);
        Battle.kingdomMapShowsFirstTime = true;
    }

    /// <summary>Shows or hides a button. Its appearance is celebrated, but not while a save is being loaded or the game sleeps.</summary>
    internal static void Open(RoundButton button, bool open)
    {
        if (button.Active == open)
            return;
        button.Active = open;
        if (open && MainCanvas.CelebratesUnlocks)
            MainCanvas.instance!.CelebrateUnlock(button);
    }

    /// <summary>How far below the window's upper edge the block begins.</summary>
    public float Top => World.Current.Stage.Height - MainCanvas.Middle(this).Y - Height / 2;
}
