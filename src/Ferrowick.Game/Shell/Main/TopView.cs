using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The scene block: the street where heroes fight, under its paving the mine, and between them the strip with skills, rubies and boosts.
/// Both layouts use the same block. In portrait everything below the top rows lies a little higher.
/// </summary>
public sealed class TopView : Canvas
{
    const float Margin = 24,
        Round = 84,
        RoundGap = 8,
        CounterGap = 10,
        SecondRow = 112,
        BoostsWidth = 236,
        DoorsMargin = 8,
        Lift = 62;
    static readonly string[] SkillIcons = ["Icons/flame", "Icons/ruby", "Icons/ghost-dwarf"];

    public readonly Canvas cityThings;
    public readonly Street street;
    public readonly Cave cave;
    public readonly Counter coins,
        lagrimas,
        horns,
        rubies;
    public readonly RoundButton halloweenObj,
        inviteButton,
        achievementsButton,
        optionsButton,
        landIconBtn,
        expeditionButton,
        barButton,
        goButton,
        globalBossButton,
        shopButton,
        growthButton;
    public readonly SkillButton[] skillButtons;
    public readonly StrengthChip strength;
    public readonly RankChip standing;

    /// <summary>Burns on the world boss's door while the fight runs.</summary>
    public readonly Image globalBossFire;

    // Covers what is left of the street while the lists are expanded.
    readonly SceneObject roof;
    readonly SceneObject[] overStreet;
    public readonly WaveBar waves;
    public readonly LandPortal portal;

    static float Wide => MainCanvas.Wide ? 1180 : 1080;

    public TopView()
        : base("TopView")
    {
        var lift = MainCanvas.Wide ? 0 : Lift;
        var rounds = Wide - Margin - 4 * Round - 3 * RoundGap;
        var stand = MainCanvas.Wide ? 190 : 140;
        var chip = (rounds - 12 - Margin - 2 * CounterGap) / 3;
        Place = MainCanvas.Wide ? Place.At(0.5f, 0.6f, Wide, 1080, -370) : Place.At(0.5f, 0, Wide, 1040);
        Backdrop backdrop;
        SceneObject quest,
            effects,
            offers,
            cart,
            barrel;
        Children =
        [
            backdrop = new Backdrop(Wide / 2, -lift),
            street = new Street { Place = new(0, -lift, Wide, 654) },
            cave = new Cave { Place = new(0, 744 - lift, Wide, 336) },
            cart = new Image("Cart", "Art/mine-cart") { Place = new(8, 1044 - lift - stand * 0.79f, stand, stand * 0.79f) },
            barrel = new Image("Barrel", "Art/mine-store")
            {
                Place = new(Wide - 8 - stand, 1040 - lift - stand * 0.79f, stand, stand * 0.79f),
            },
            new Ambience(backdrop, lift),
            new SkillScenes(cave) { Place = cave.Place },
            new SkillGhosts(),
            cityThings = new Canvas("CityThings")
            {
                Place = Place.Fill,
                Children =
                [
                    roof = new Plain("Roof", new SKColor(0x3A, 0x2A, 0x3E)) { Place = new(-2000, 0, 4000 + Wide, 216), Opacity = 0 },
                    coins = new Counter("Coins", "Icons/coin", () => Hub.gold) { Place = new(Margin, 28, chip, 62) },
                    lagrimas = new Counter("Tears", "Icons/tear", () => Hub.lagrima)
                    {
                        Place = new(Margin + chip + CounterGap, 28, chip, 62),
                    },
                    horns = new Counter("Horns", "Icons/horn", () => Hub.horns)
                    {
                        Place = new(Margin + 2 * (chip + CounterGap), 28, chip, 62),
                    },
                    halloweenObj = new RoundButton("Feast", "Icons/pumpkin", Round) { Place = TopRight(0) },
                    inviteButton = new RoundButton("Invitations", "Icons/postbox-shut", Round) { Place = TopRight(1) },
                    achievementsButton = new RoundButton("Achievements", "Icons/trophy", Round) { Place = TopRight(2) },
                    optionsButton = new RoundButton("Options", "Icons/gear", Round) { Place = TopRight(3) },
                    strength = new StrengthChip { Place = new(Margin, SecondRow, StrengthChip.ChipWidth, StrengthChip.ChipHeight) },
                    waves = new WaveBar { Place = new(250, SecondRow, Wide - 500, 52) },
                    quest = new QuestBar { Place = new(Margin, 220, QuestBar.BarWidth, QuestBar.BarHeight) },
                    effects = new ActiveEffectsController { Place = Place.At(0.5f, 0, 0, 0, 0, 214) },
                    offers = new OfferLine("stolen_treasure", mustFold: () => WaveBar.Boss != null)
                    {
                        Place = new(Wide - Margin - OfferLine.LineWidth + 8, 174, OfferLine.LineWidth, OfferLine.LineHeight),
                    },
                    standing = new RankChip
                    {
                        Place = new(Wide - Margin - RankChip.ChipWidth, SecondRow, RankChip.ChipWidth, RankChip.ChipHeight),
                    },
                ],
            },
            .. skillButtons = [
                .. Hub.skillControllers.Select(
                    (skill, i) => new SkillButton(skill, SkillIcons[i]) { Place = new(20 + 104 * i, 648 - lift, 102, 102) }
                ),
            ],
            new Boosts { Place = new(Wide - Margin - BoostsWidth, 650 - lift, BoostsWidth, 110) },
            goButton = new RoundButton("AdvanceRebirthSimulation", "Icons/horseshoe", Round)
            {
                Place = new(Wide - Margin - BoostsWidth - (MainCanvas.Wide ? 112 : 88), 662 - lift, Round, Round),
                Clicked = Hub.ShowFastAdvanceScreen,
            },
            rubies = new RubyBoard { Place = new((Wide - 380) / 2, 641 - lift, 380, 142) },
            new DoorBoard(
                "LeftDoors",
                cart,
                landIconBtn = new Door("Map", "Icons/map", "map"),
                expeditionButton = new Door("Lands", "Icons/globe", "lands") { Clicked = ExpeditionScreenManager.Show },
                barButton = new Door("Bar", "Icons/mug", "bar"),
                new BagButton()
            )
            {
                Place = Doors(DoorsMargin),
            },
            new DoorBoard(
                "RightDoors",
                barrel,
                portal = new LandPortal(),
                globalBossButton = new Door("WorldBoss", "Icons/world-boss", "world_boss"),
                growthButton = new Door("Growth", "Icons/growth", "growth_button"),
                shopButton = new Door("Shop", "Icons/cart", "shop")
            )
            {
                Place = Doors(Wide - DoorsMargin - DoorBoard.BoardWidth),
            },
        ];
        globalBossFire = globalBossButton.Add(new Image("Fire", "Icons/flame") { Place = new(-12, -16, 52, 52), Active = false });
        overStreet = [quest, effects, offers];

        Place TopRight(int place) => new(rounds + place * (Round + RoundGap), 20, Round, Round);
        Place Doors(float x) => new(x, 782 - lift, DoorBoard.BoardWidth, DoorBoard.BoardHeight);
    }

    /// <summary>All but the top rows moves up, and the street goes under them.</summary>
    /// <param name="part">how far the movement has got, from 0 to 1</param>
    public void Rise(float by, float part)
    {
        Shift = new(0, by);
        roof.Opacity = part;
        street.Opacity = 1 - part;
        foreach (var thing in overStreet)
        {
            thing.Opacity = 1 - part;
            thing.Touchable = part == 0;
        }
    }

    /// <summary>In a high window the sky grows, and what hangs in it keeps to the upper edge.</summary>
    protected override void OnFrame()
    {
        cityThings.Shift = new(0, World.Current.Stage.Height - Middle - Height / 2);
        goButton.Active = Hub.OffersFastAdvance;
        strength.cpAlert.Active = Hub.HasCPRewardToClaim;
        Open(achievementsButton, Hub.unlockedAchievementsList);
        Open(expeditionButton, Lands.KnowsOthers);
        if (Battle.landIconActivated && !landIconBtn.Active)
            ShowMapDoor();
        horns.Active = Battle.ShowsHorns;
        waves.Active = !Battle.battleLocked || Hub.fastAdvancing;
        if (World.Current.FrameNumber % 20 == 0)
            CheckAlerts();
    }

    void CheckAlerts()
    {
        expeditionButton.alert.Active = Lands.CanTravel && Lands.HasSomethingToClaim;
        landIconBtn.alert.Active = landIconBtn.Active && Hub.CanPayLandStep;
        var waiting = MainBehaviour.WaitingGrowthRewards(Lands.CurrentExpedition).Any();
        Hub.NoteReachedGrowthRewards();
        shopButton.alert.Active = Hub.ShopHasPresents;
        growthButton.alert.Active = Hub.HasNewGrowthRewards || (waiting && Hub.HasGrowthPack(Lands.CurrentExpedition));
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
        if (!open || Hub.Sleeping || LoadingScreenManager.instance is { })
            return;
        MainCanvas.instance!.Explosion(button, "Icons/star");
        Hub.Calls.Sound("desbloqueia_novo_menu");
    }

    float Middle => MainCanvas.Middle(this).Y;
}
