/*
 * Builds the whole bar once, in the constructor, and afterwards only switches parts on or off and
 * refreshes what they show. Open chooses who serves and then shows the scene. Score and rank are
 * handed in through Score and ShowRank, while power and duels are read from the hub by
 * UpdatePlayerStatsLayout. That method runs on opening, on a timer, and as soon as the hub's duel
 * number differs from the one last shown.
 */
using SkiaSharp;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The scene inside the bar: who serves, the two drinks, and the player's own score, power and duels of the day.</summary>
sealed class Taproom : SceneObject
{
    public const float CounterTop = 596;
    public const float Middle = Across / 2;

    /// <summary>
    /// The hall keeps this width in every window. Where the scene's place is narrower, its left
    /// offset turns negative and it overhangs both sides equally.
    /// </summary>
    const float Across = 1180;
    const float Down = 1080;
    /// <summary>
    /// Leaves 1180 - 2 * 74 = 1032 for the row of duels.
    /// </summary>
    const float DuelsMargin = 74;
    const float ChipsTop = 32;
    const float ChipHeight = 66;
    const float PowerCheckPeriod = 1;
    static readonly SKColor Chalk = new(0xE8, 0xEE, 0xE6);

    /// <summary>
    /// Reads Score through a function, so setting the property is enough to change what it shows.
    /// </summary>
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
        // Order matters, as later pieces lie over earlier ones. The bartenders come before the
        // counter, which hides their legs: their feet are at 662, its top is at 596.
        Children =
        [
            Group(
                "InsidePivot",
                (Place.Width - Across) / 2,
                wide ? 0 : -70,
                Across,
                Down,
                Picture("Art/bar-hall", 0, 0, Across, Down),
                Chalkboard(),
                berta = Bartender("Berta"),
                traveller = Bartender("Time traveller"),
                Picture("Art/bar-counter", 0, CounterTop, Across, 300),
                Stool(70),
                Stool(966),
                Seated("Regular", 140, mirrored: false),
                service = Group(
                    "Service",
                    0,
                    0,
                    Across,
                    Down,
                    Seated("Bard (she)", 1040, mirrored: true),
                    new BarDrink("flee", 0.1f, "drink-eel", side: -1),
                    new BarDrink("bleed_resist", 0.2f, "drink-glue", side: 1)
                ),
                speech,
                new DailyDuels(DuelsMargin, 904, Across - 2 * DuelsMargin)
            ),
            Round("Leave", "door", "bar_leave", 28, 16, leave),
            myRankScore = new ScoreCounter(() => Score) { Place = new(200, ChipsTop, 232, ChipHeight) },
            myRankImg = new Image("MyRank") { Place = new(140, 4, 122, 122) },
            Piece(
                "chip-light",
                444,
                ChipsTop,
                wide ? 560 : 512,
                ChipHeight,
                Icon("power", 12, 8, 50),
                myCPText = Blank("MyCP", Lettering.Heading, 70, 0, 290, 62),
                myDebuffs = new(wide ? 404 : 362, 8, 48)
            ),
        ];
    }

    /// <summary>The player's score. None as long as it is not known.</summary>
    public int? Score { get; set; }

    /// <summary>
    /// Both bartenders share one spot, so only one of them may be active at a time; Open sees to
    /// that.
    /// </summary>
    static Figure Bartender(string who) => FramedScene.Person(who, x: 586, feet: 662, size: 520);

    static Image Stool(float x) => Picture("Art/bar-stool", x, 790, 150, 110);

    static Figure Seated(string who, float x, bool mirrored) => FramedScene.Person(who, x, feet: 812, size: 290, mirrored);

    /// <summary>What is written on the slate that the hall's drawing has on its wall.</summary>
    public static SceneObject Chalkboard()
    {
        const float Width = 220;
        const float LineHeight = 80;
        return Group(
            "Chalkboard",
            106,
            270,
            Width,
            0,
            Words("bar_days_without_brawl", Lettering.Body with { Size = 28, Colour = Chalk }, 0, 0, Width, LineHeight),
            Blank("Days", Lettering.Step with { Size = 66, Colour = Chalk }, 0, 72, Width, LineHeight, "0")
        );
    }

    /// <summary>After hours the time traveller serves, and nothing is on the counter.</summary>
    public void Open(bool afterHours)
    {
        // The parts are chosen before the scene itself is made active, so it does not appear with
        // the wrong bartender.
        berta.Active = service.Active = !afterHours;
        traveller.Active = speech.Active = afterHours;
        if (afterHours)
        {
            // The scene is kept between openings, so a score and rank from earlier would otherwise
            // still be on show after hours.
            Score = null;
            myRankImg.Picture = "";
        }
        Active = true;
        // Brings the power and duels up to date at once, also when the scene was active already.
        UpdatePlayerStatsLayout();
    }

    public void ShowRank(string letter) => myRankImg.Picture = PvpRank.Icon(letter);

    // A claimed reward or a new egg may raise the power while the player is here.
    protected override void OnEnabled() => Every(PowerCheckPeriod, PowerCheckPeriod, UpdatePlayerStatsLayout);

    protected override void OnFrame()
    {
        // A change in duels shows on the next frame, whereas a change in power alone waits for the
        // timer.
        if (shownDuels != Hub.maxDailyPvpBattle)
            UpdatePlayerStatsLayout();
    }

    void UpdatePlayerStatsLayout()
    {
        // Must be recorded here, or OnFrame would see a difference and refresh on every frame.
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

        /// <summary>
        /// The base counter needs a number, so an unknown score counts as 0; OnFrame hides that 0
        /// behind the dots.
        /// </summary>
        public ScoreCounter(Func<int?> score)
            : base("MyScore", "Icons/meat", () => score() ?? 0)
        {
            this.score = score;
            ((Image)Find("Face")!).Picture = "Kit/chip-light";
            Icon.Place = new(62, 7, 50, 50);
            value.Style = Lettering.Heading;
            value.Place = new(118, 0, 104, 62);
            // Takes over the place of the value, so it has to be made after that place is set.
            unknown = Add(new Text("Unknown", Lettering.Heading) { Value = Unknown, Place = value.Place });
        }

        protected override string Text(BigInteger number) => $"{number}";

        protected override void OnFrame()
        {
            base.OnFrame();
            // Exactly one of the two texts is active: a score of 0 shows as "0", and null shows as
            // "...".
            unknown.Active = score() is null;
            value.Active = !unknown.Active;
        }
    }
}
