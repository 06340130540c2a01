using SkiaSharp;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The scene inside the bar: who serves, the two drinks, and the player's own score, power and duels of the day.</summary>
sealed class Taproom : SceneObject
{
    public const float CounterTop = 596;
    public const float Middle = Across / 2;

    const float Across = 1180;
    static readonly SKColor Chalk = new(0xE8, 0xEE, 0xE6);

    public readonly Counter myRankScore;

    readonly SceneObject berta;
    readonly SceneObject traveller;
    readonly SceneObject service;
    readonly TravellerSpeech speech = new();
    readonly Image myRankImg;
    readonly Text myCPText;
    readonly Mugs myDebuffs;
    int shownDuels;

    public Taproom(Action leave)
        : base("Taproom")
    {
        Place = BarScreenManager.ScenePlace;
        var wide = MainCanvas.Wide;
        Children =
        [
            Group(
                "InsidePivot",
                (Place.Width - Across) / 2,
                wide ? 0 : -70,
                Across,
                1080,
                Picture("Art/bar-hall", 0, 0, Across, 1080),
                Words("bar_days_without_brawl", Type.Body with { Size = 28, Colour = Chalk }, 106, 270, 220, 80),
                Blank("Days", Type.Step with { Size = 66, Colour = Chalk }, 106, 342, 220, 80, "0"),
                berta = Standing("Berta", Middle - 4, CounterTop + 66, 520, shadow: false),
                traveller = Standing("Time traveller", Middle - 4, CounterTop + 66, 520, shadow: false),
                Picture("Art/bar-counter", 0, CounterTop, Across, 300),
                Picture("Art/bar-stool", 70, 790, 150, 110),
                Picture("Art/bar-stool", 966, 790, 150, 110),
                Standing("Regular", 140, 812, 290, shadow: false),
                service = Group(
                    "Service",
                    0,
                    0,
                    Across,
                    1080,
                    Standing("Bard (she)", 1040, 812, 290, mirrored: true, shadow: false),
                    new BarDrink("flee", 0.1f, "drink-eel", side: -1),
                    new BarDrink("bleed_resist", 0.2f, "drink-glue", side: 1)
                ),
                speech,
                new DailyDuels(74, 904, Across - 148)
            ),
            Round("Leave", "door", "bar_leave", 28, 16, leave),
            myRankScore = new ScoreCounter(() => Score) { Place = new(200, 32, 232, 66) },
            myRankImg = new Image("MyRank") { Place = new(140, 4, 122, 122) },
            Piece(
                "chip-light",
                444,
                32,
                wide ? 560 : 512,
                66,
                Icon("power", 12, 8, 50),
                myCPText = Blank("MyCP", Type.Heading, 70, 0, 290, 62),
                myDebuffs = new(wide ? 404 : 362, 8, 48)
            ),
        ];
    }

    /// <summary>The player's score. None as long as it is not known.</summary>
    public int? Score { get; set; }

    /// <summary>After hours the time traveller serves, and nothing is on the counter.</summary>
    public void Open(bool afterHours)
    {
        berta.Active = service.Active = !afterHours;
        traveller.Active = speech.Active = afterHours;
        if (afterHours)
        {
            Score = null;
            myRankImg.Picture = "";
        }
        Active = true;
        UpdatePlayerStatsLayout();
    }

    public void ShowRank(string letter) => myRankImg.Picture = PvpRank.Icon(letter);

    // A claimed reward or a new egg may raise the power while the player is here.
    protected override void OnEnabled() => Every(1, 1, UpdatePlayerStatsLayout);

    protected override void OnFrame()
    {
        if (shownDuels != Hub.maxDailyPvpBattle)
            UpdatePlayerStatsLayout();
    }

    void UpdatePlayerStatsLayout()
    {
        shownDuels = Hub.maxDailyPvpBattle;
        myCPText.Value = PowerLine(Hub.GetOnlineTotalStrenght(false), shownDuels);
        myDebuffs.Show(shownDuels, pop: true);
    }

    /// <summary>Counts up as the meat of a won duel lands on it.</summary>
    sealed class ScoreCounter : Counter
    {
        const string Unknown = "...";

        readonly Func<int?> score;
        readonly Text unknown;

        public ScoreCounter(Func<int?> score)
            : base("MyScore", "Icons/meat", () => score() ?? 0)
        {
            this.score = score;
            ((Image)Find("Face")!).Picture = "Kit/chip-light";
            Icon.Place = new(62, 7, 50, 50);
            value.Style = Type.Heading;
            value.Place = new(118, 0, 104, 62);
            unknown = Add(new Text("Unknown", Type.Heading) { Value = Unknown, Place = value.Place });
        }

        protected override string Text(BigInteger number) => $"{number}";

        protected override void OnFrame()
        {
            base.OnFrame();
            unknown.Active = score() is null;
            value.Active = !unknown.Active;
        }
    }
}

/// <summary>A drink that helps in the next duel, paid with a video: the glass on the counter, and its card on the counter's front.</summary>
sealed class BarDrink : SceneObject
{
    const float Across = 320;
    const float Glass = 180;
    const float FlameSways = 4;

    readonly string bonus;
    readonly float strength;
    readonly SceneObject fire;
    readonly Image card;
    readonly Button order;
    readonly SceneObject drunk;
    readonly Image alert;

    /// <param name="bonus">the attribute that it raises</param>
    /// <param name="side">-1 for the left of the counter, 1 for the right</param>
    public BarDrink(string bonus, float strength, string icon, int side)
        : base(bonus)
    {
        this.bonus = bonus;
        this.strength = strength;
        Place = new(Taproom.Middle + side * 170 - Across / 2, Taproom.CounterTop - 146, Across, 420);
        var glass = (Across - Glass) / 2 + side * 92 + 10;
        var flame = new Image("Flame", "Icons/flame") { Place = new(-24, -44, 210, 210), Pivot = new(0.5f, 0.1f) };
        flame.Attach(new Sway(1.2f, 2, t => flame.Turn = t == 0 ? FlameSways : -FlameSways));
        var glow = new Image("Glow", "Kit/glow") { Place = new(-40, -34, Glass + 64, Glass + 64), Opacity = 0.8f };
        var button = new Place(16, 308, Across - 32, 84);
        Children =
        [
            fire = Group("Fire", glass, 0, Glass, Glass, glow, flame),
            new Button("Glass", "Icons/" + icon) { Place = new(glass, 0, Glass, Glass), Clicked = WatchToWinBonus },
            card = Piece(
                "cell",
                0,
                212,
                Across,
                196,
                Words($"bar_drink_{bonus}", Type.RowName with { Align = Align.Centre }, 16, 12, Across - 32, 42),
                Words($"bar_drink_{bonus}_desc", Type.Value with { Align = Align.Centre }, 16, 52, Across - 32, 38)
            ),
            order = Push("Drink", "bar_drink", "gold", button, WatchToWinBonus, 34, "video"),
            drunk = new("Drunk")
            {
                Place = button,
                Children = [Icon("check", 14, 10, 60), Words("bar_drunk", Type.Heading with { Size = 28 }, 80, 0, 200, 80)],
            },
            alert = Mark(Across - 30, 202),
        ];
    }

    bool Holds => Hub.activePvpBonuses.ContainsKey(bonus);

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        fire.Active = drunk.Active = Holds;
        order.Active = alert.Active = !Holds;
        card.Picture = Holds ? "Kit/cell-done" : "Kit/cell";
    }

    void WatchToWinBonus()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (Holds)
        {
            Refuse("PVPPets/already_drank");
            return;
        }
        Videos.ShowAd(watched =>
        {
            if (!watched)
                return;
            Hub.activePvpBonuses[bonus] = strength;
            Analytics.LogEvent($"assistiu_pvp_{bonus}");
            fire.Pop();
        });
    }
}

/// <summary>The day's three duels, the time until they come back, and the golden die that they lead to.</summary>
sealed class DailyDuels : SceneObject
{
    const float Track = 194;

    readonly Image alertFight;
    readonly Image alertReward;
    readonly Image progress;
    readonly PushButton claim;
    readonly Image claimed;
    bool? shownAsDue;

    public DailyDuels(float x, float y, float width)
        : base("Daily")
    {
        Place = new(x, y, width, 156);
        Children =
        [
            Piece("panel-dark", 0, 0, width, 156),
            Icon("crossed-fists", 24, 26, 100),
            alertFight = Mark(96, 16),
            new Reading<int>("DailyLimit", Type.Counter with { Size = 36 }, Duels, DuelsLine) { Place = new(140, 24, 330, 54) },
            Icon("clock", 138, 84, 42),
            new Reading<long>("Cooldown", Type.Chip with { Size = 30, Colour = Lilac }, SecondsToReset, _ => TimeToReset())
            {
                Place = new(188, 82, 270, 46),
            },
            new Plain("Line", DarkLine) { Place = new(474, 26, 4, 100) },
            Icon("dice-gold", 494, 22, 108),
            new Reading<int>("DailyDie", Type.Chip with { Colour = Type.Gold }, Duels, duels => Say("golden_d_dice_desc", duels))
            {
                Place = new(612, 26, 210, 48),
            },
            Piece("bar-track", 610, 82, Track + 10, 36, progress = Piece("bar-fill-gold", 5, 5, Track, 26)),
            claim = Push("Claim", "claim", "grey", new(832, 30, 176, 96), ClaimReward),
            claimed = Icon("check", 556, 76, 56),
            alertReward = Mark(982, 18),
        ];
    }

    static int Duels() => Hub.maxDailyPvpBattle;

    static string DuelsLine(int duels) => $"{Say("PVPPets/fight_limit")}: {duels}/{MainBehaviour.DuelsADay}";

    static long SecondsToReset() => Math.Max(-1, SecondsUntil(Hub.pvpBattleTime));

    /// <summary>Once the time has passed, the new day is only waiting for the cloud's word.</summary>
    public static string TimeToReset() =>
        SecondsToReset() is >= 0 and var seconds ? Countdown(TimeSpan.FromSeconds(seconds)) : $" ({Say("checking")})";

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var due = !Hub.HasDuelsLeft && !Hub.claimedDailyPvpReward;
        alertFight.Active = Hub.HasDuelsLeft;
        alertReward.Active = due;
        claimed.Active = Hub.claimedDailyPvpReward;
        progress.Filled = (float)Duels() / MainBehaviour.DuelsADay;
        if (shownAsDue != due)
            claim.Face = due ? "green" : "grey";
        shownAsDue = due;
    }

    static void ClaimReward()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (Hub.HasDuelsLeft)
            Refuse("PVPPets/not_fight");
        else if (Hub.claimedDailyPvpReward)
            Refuse("PVPPets/already_claimed");
        else
        {
            Hub.claimedDailyPvpReward = true;
            Hub.Recieve("golden_d_dice", 1);
        }
    }
}

/// <summary>What the time traveller says while he serves. Each line is said once while the bar's screen is open.</summary>
sealed class TravellerSpeech : SceneObject
{
    const int Lines = 4;

    // In seconds. The last two count from the end of a line.
    const float BeforeFirstLine = 2;
    const float LineStays = 5;
    const float BetweenLines = 15;

    readonly SceneObject bubble;
    readonly TypeWriterEffect text = new("Speech", Type.Body with { Size = 32 }) { Place = new(24, 14, 332, 134) };
    int dialogueIndex;

    public TravellerSpeech()
        : base("TimeTravellerArea")
    {
        var tail = new Image("Tail", "Kit/tooltip-tail") { Place = new(-32, 70, 48, 32), Turn = -90 };
        Children = [bubble = Piece("tooltip", 740, 430, 380, 170, tail, text)];
    }

    protected override void OnEnabled() => Start(Talk());

    IEnumerator<Wait> Talk()
    {
        bubble.Active = false;
        text.Wipe();
        yield return Wait.RealSeconds(BeforeFirstLine);
        while (dialogueIndex < Lines)
        {
            bubble.Active = true;
            bubble.Pop();
            text.DoTypewriteEffect($"dev_text_bar{dialogueIndex + 1}", Voice.HOMEM);
            yield return Wait.Until(() => !text.writing);
            dialogueIndex++;
            yield return Wait.RealSeconds(LineStays);
            bubble.Active = false;
            yield return Wait.RealSeconds(BetweenLines - LineStays);
        }
    }
}
