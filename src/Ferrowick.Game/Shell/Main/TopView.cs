using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The scene block: the street where heroes fight, under its paving the mine, and between them the strip with skills, rubies and boosts.
/// It is the same block in both layouts; standing, all below the top rows lies higher.
/// </summary>
public sealed class TopView : Canvas
{
    const float Margin = 24,
        Round = 84,
        Lift = 62;
    static readonly string[] SkillIcons = ["Icons/flame", "Icons/ruby", "Icons/ghost-dwarf"];

    public readonly Canvas cityThings;
    public readonly Street street;
    public readonly Cave cave;
    public readonly Counter coins,
        lagrimas,
        horns,
        rubies;
    public readonly RoundButton mailButton,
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
    public readonly Text cpText,
        globalRank;
    readonly SceneObject roof; // lies over what is left of the street while a list is spread over it
    readonly SceneObject[] overStreet;
    readonly Image cart,
        barrel; // stand where the doors of the bar and the shop will be
    public readonly Button cpButton;
    public readonly Image cpAlert;
    public readonly WaveBar waves;
    public readonly LandPortal portal;

    static float Wide => MainCanvas.Wide ? 1180 : 1080;

    public TopView()
        : base("TopView")
    {
        var lift = MainCanvas.Wide ? 0 : Lift;
        var rounds = Wide - Margin - 3 * Round - 2 * 12;
        var stand = MainCanvas.Wide ? 190 : 140;
        var chip = (rounds - 16 - Margin - 2 * 12) / 3;
        Place = MainCanvas.Wide ? Place.At(0.5f, 0.6f, Wide, 1080, -370) : Place.At(0.5f, 0, Wide, 1040);
        Backdrop backdrop;
        SceneObject quest,
            effects;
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
                    roof = new Plain("Roof", new SKColor(0x3A, 0x2A, 0x3E)) { Place = new(-2000, 0, 4000 + Wide, 204), Opacity = 0 },
                    coins = new Counter("Coins", "Icons/coin", () => Hub.gold) { Place = new(Margin, 28, chip, 62) },
                    lagrimas = new Counter("Tears", "Icons/tear", () => Hub.lagrima) { Place = new(Margin + chip + 12, 28, chip, 62) },
                    horns = new Counter("Horns", "Icons/horn", () => Hub.horns) { Place = new(Margin + 2 * (chip + 12), 28, chip, 62) },
                    mailButton = new RoundButton("Mail", "Icons/letter", Round) { Place = new(rounds, 20, Round, Round) },
                    achievementsButton = new RoundButton("Achievements", "Icons/trophy", Round)
                    {
                        Place = new(rounds + Round + 12, 20, Round, Round),
                    },
                    optionsButton = new RoundButton("Options", "Icons/gear", Round)
                    {
                        Place = new(rounds + 2 * (Round + 12), 20, Round, Round),
                    },
                    new Chip(
                        "Power",
                        "Icons/power",
                        cpText = new Reading<int>(
                            "Value",
                            Type.Chip,
                            () => Hub.CombatPower,
                            power => MainBehaviour.FormatNumber(power, true, true)
                        ),
                        50
                    )
                    {
                        Place = new(Margin, 112, 206, 50),
                    },
                    cpButton = new Button("PowerButton")
                    {
                        Reach = 8,
                        Place = new(Margin, 112, 206, 50),
                        Children = [cpAlert = new Image("Alert", "Kit/badge") { Place = new(186, -10, 34, 34), Active = false }],
                    },
                    new Chip(
                        "Rank",
                        "Icons/crown",
                        globalRank = new Text("Value", Type.Chip with { Colour = Type.Gold }) { Value = "#" },
                        50
                    )
                    {
                        Active = false,
                        Place = new(Margin, 170, 206, 50),
                    },
                    goButton = new RoundButton("AdvanceRebirthSimulation", "Icons/horseshoe", Round)
                    {
                        Place = new(Margin, 232, Round, Round),
                        Clicked = Hub.ShowFastAdvanceScreen,
                    },
                    portal = new LandPortal { Place = new(Margin + Round + 14, 232, Round, Round) },
                    waves = new WaveBar { Place = new(250, 112, Wide - 500, 52) },
                    quest = new QuestBar { Place = QuestBar.Below(Wide) },
                    effects = new ActiveEffectsController { Place = new(Wide - Margin - 248, 172, 248, 200) },
                ],
            },
            .. skillButtons = [
                .. Hub.skillControllers.Select(
                    (skill, i) => new SkillButton(skill, SkillIcons[i]) { Place = new(20 + 104 * i, 648 - lift, 102, 102) }
                ),
            ],
            new Boosts { Place = new(Wide - Margin - 236, 650 - lift, 236, 110) },
            rubies = new RubyBoard { Place = new((Wide - 380) / 2, 641 - lift, 380, 142) },
            new SceneObject("Scroll View") { Place = Place.Fill, Children = [new SceneObject("Viewport") { Place = Place.Fill }] }, // heroes evolve in it
            landIconBtn = new RoundButton("Map", "Icons/map", 106, "map") { Place = new(Margin, 802 - lift, 106, 106) },
            expeditionButton = new RoundButton("Lands", "Icons/globe", 106, "lands")
            {
                Place = new(Margin + 126, 802 - lift, 106, 106),
                Clicked = ExpeditionScreenManager.Show,
            },
            barButton = new RoundButton("Bar", "Icons/mug", 106, "bar") { Place = new(Margin, 938 - lift, 106, 106) },
            new BagButton { Place = new(Margin + 126, 938 - lift, 106, 106) },
            globalBossButton = new RoundButton("WorldBoss", "Icons/world-boss", 106, "world_boss")
            {
                Place = new(Wide - Margin - 106, 802 - lift, 106, 106),
            },
            new OfferButton("stolen_treasure", "Icons/treasure-stolen") { Place = new(Wide - Margin - 232, 802 - lift, 106, 106) },
            growthButton = new RoundButton("Growth", "Icons/growth", 106, "growth_button")
            {
                Place = new(Wide - Margin - 232, 938 - lift, 106, 106),
            },
            shopButton = new RoundButton("Shop", "Icons/cart", 106, "shop") { Place = new(Wide - Margin - 106, 938 - lift, 106, 106) },
        ];
        overStreet = [goButton, portal, quest, effects];
    }

    /// <summary>All but the top rows moves up, and the street goes under them.</summary>
    /// <param name="part">how much of the way that is</param>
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
        cpAlert.Active = Hub.HasCPRewardToClaim;
        Open(achievementsButton, Hub.unlockedAchievementsList);
        Open(expeditionButton, Lands.KnowsOthers);
        Open(landIconBtn, Battle.OffersMap);
        cart.Active = !landIconBtn.Active; // the map hangs where it stood
        if (World.Current.FrameNumber % 20 == 0)
            CheckAlerts();
    }

    void CheckAlerts()
    {
        expeditionButton.alert.Active = Lands.CanTravel && Lands.HasSomethingToClaim;
        landIconBtn.alert.Active = landIconBtn.Active && Hub.CanPayLandStep;
        var waiting = MainBehaviour.WaitingGrowthRewards(Lands.CurrentExpedition).Any();
        growthButton.Active = waiting;
        shopButton.alert.Active = Hub.ShopHasPresents;
        growthButton.alert.Active = waiting && Hub.HasGrowthPack(Lands.CurrentExpedition);
    }

    /// <summary>The day has opened it. What a save opens at the start is no news.</summary>
    static void Open(RoundButton button, bool open)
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
