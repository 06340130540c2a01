using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The day's three duels, the time until they come back, and the golden die that they lead to.</summary>
sealed class DailyDuels : SceneObject
{
    const float Down = 156;
    const float FillWidth = 194;
    const float FillHeight = 26;
    const float TrackRim = 5;

    readonly Image alertFight;
    readonly Image alertReward;
    readonly Image progress;
    readonly PushButton claim;
    readonly Image claimed;
    bool? shownAsDue;

    public DailyDuels(float x, float y, float width)
        : base("Daily")
    {
        Place = new(x, y, width, Down);
        Children =
        [
            Piece("panel-dark", 0, 0, width, Down),
            Icon("crossed-fists", 24, 26, 100),
            alertFight = Mark(96, 16),
            new Reading<int>("DailyLimit", Lettering.Counter with { Size = 36 }, Duels, DuelsLine) { Place = new(140, 24, 330, 54) },
            Icon("clock", 138, 84, 42),
            new Reading<long>("Cooldown", Lettering.Chip with { Size = 30, Colour = Lettering.Lilac }, SecondsToReset, _ => TimeToReset())
            {
                Place = new(188, 82, 270, 46),
            },
            new Plain("Line", DarkLine) { Place = new(474, 26, 4, 100) },
            Icon("dice-gold", 494, 22, 108),
            new Reading<int>(
                "DailyDie",
                Lettering.Chip with
                {
                    Colour = Lettering.Gold,
                },
                Duels,
                duels => Translate("golden_d_dice_desc", duels)
            )
            {
                Place = new(612, 26, 210, 48),
            },
            Piece(
                "bar-track",
                610,
                82,
                FillWidth + 2 * TrackRim,
                FillHeight + 2 * TrackRim,
                progress = Piece("bar-fill-gold", TrackRim, TrackRim, FillWidth, FillHeight)
            ),
            claim = Push("Claim", "claim", "grey", new(832, 30, 176, 96), ClaimReward),
            claimed = Icon("check", 556, 76, 56),
            alertReward = Mark(982, 18),
        ];
    }

    static int Duels() => Hub.maxDailyPvpBattle;

    static string DuelsLine(int duels) => $"{Translate("PVPPets/fight_limit")}: {duels}/{MainBehaviour.DuelsADay}";

    static long SecondsToReset() => Math.Max(-1, SecondsUntil(Hub.pvpBattleTime));

    /// <summary>Once the time has passed it says "checking", until the cloud announces the new day.</summary>
    public static string TimeToReset() =>
        SecondsToReset() is >= 0 and var seconds ? Countdown(TimeSpan.FromSeconds(seconds)) : $" ({Translate("checking")})";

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
