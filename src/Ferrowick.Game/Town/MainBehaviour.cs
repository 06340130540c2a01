namespace Ferrowick;

/// <summary>
/// The hub, which holds the player's whole state. This file has the currencies and the frame update; every other subject has a file of this
/// class in its own folder. The hub never touches the screen: the screen reads it and listens to its <see cref="Calls"/>.
/// </summary>
public sealed partial class MainBehaviour : Single<MainBehaviour>
{
    public MainBehaviour()
        : base("Hub") =>
        Children = [
            new ExpeditionManager(),
            new LootBagManager(),
            new RewardedAdController(),
            new MyIAPManager(),
            new HistoryManager(),
            new FutureTravellerBehaviour(),
        ];

    /// <summary>How many icons fly to a counter for a large reward.</summary>
    const int FlyingIcons = 20;

    public Calls Calls { get; } = new();

    // Each region has its own of these. They are the values of the region that is being played.
    public BigInteger rubiesCount
    {
        get => Lands.RubisBIExpeditions[Lands.CurrentExpedition];
        set
        {
            Lands.RubisBIExpeditions[Lands.CurrentExpedition] = value;
            foreach (var (rubies, achievement) in RubyAchievements)
                if (value >= rubies)
                    ReportAchievement(achievement);
        }
    }

    public BigInteger lagrima
    {
        get => Lands.LagrimaExpeditions[Lands.CurrentExpedition];
        set => Lands.LagrimaExpeditions[Lands.CurrentExpedition] = value;
    }

    public BigInteger LagrimaWinOnRebirth
    {
        get => Lands.LagrimaWinOnRebirthBigExpedition[Lands.CurrentExpedition];
        set => Lands.LagrimaWinOnRebirthBigExpedition[Lands.CurrentExpedition] = value;
    }

    public int MaxReachedDay
    {
        get => Lands.MaxReachedDayExpeditions[Lands.CurrentExpedition];
        set => Lands.MaxReachedDayExpeditions[Lands.CurrentExpedition] = value;
    }

    // These belong to the player in all regions.
    public BigInteger gold { get; set; }
    public int totalgold { get; set; }
    public BigInteger totalLagrima { get; set; }
    public BigInteger horns
    {
        get;
        set => field = BigInteger.Max(0, value);
    }
    public BigInteger KnockDoor { get; set; }
    public BigInteger totalRubiesProducted { get; set; } = 5;

    static readonly (BigInteger Rubies, string Achievement)[] RubyAchievements =
    [
        (10_000, "achievement_10000_rubies"),
        (1_000_000, "achievement_million_rubies"),
        (1_000_000_000, "achievement_billion_rubies"),
        (1_000_000_000_000, "achievement_trillion_rubies"),
    ];

    public void AddRubies(BigInteger value, bool showEffect)
    {
        rubiesCount += value;
        totalRubiesProducted += value;
        if (showEffect)
            Calls.WinEffect("rubi", FlyingIcons);
    }

    /// <summary>
    /// Gives coins that count in <see cref="totalgold"/>. Only two kinds don't: the time traveller's own, and those for following his links.
    /// </summary>
    public void EarnCoins(int coins)
    {
        gold += coins;
        totalgold += coins;
    }

    public void EarnTears(BigInteger tears)
    {
        lagrima += tears;
        totalLagrima += tears;
    }

    protected override void OnFirstFrame() => Start(Begin());

    protected override void OnFrame()
    {
        DispatchKeys();
        if (rebirthing || Welcoming)
            return;
        TickSkills();
        RestartTapWindow();
    }
}
