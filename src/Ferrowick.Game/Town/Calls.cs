namespace Ferrowick;

// The screen sets every call while it is built, which the compiler cannot see. A test makes sure of it.
#pragma warning disable CS8618

/// <summary>
/// Events that the rules raise for the screen to show or sound. A view subscribes once, when it is built: <c>Hub.Calls.Warning +=
/// toasts.Show;</c> No call has a default, so raising one without a listener is an error. What one rule tells another does not belong here:
/// that is a method of the class that owns the subject.
/// </summary>
public sealed class Calls
{
    // The stone

    /// <summary>A tap and its value, also for a tap beyond the limit, which earned nothing.</summary>
    public Action<BigInteger> StoneHit { get; set; }

    /// <summary>One hit of the berserk skill and its value.</summary>
    public Action<BigInteger> BerserkHit { get; set; }

    /// <summary>A magic pickaxe has hit the stone, and the rubies it earned.</summary>
    public Action<MagicPickaxe, BigInteger> PickaxeHit { get; set; }

    /// <summary>The spectral dwarf begins: each row that exists now gets a ghost.</summary>
    public Action GhostsCome { get; set; }

    /// <summary>The ghosts begin their swing. Their purchases follow a moment later.</summary>
    public Action GhostsStrike { get; set; }

    // What a ghost has bought, and whether that was its first level.
    public Action<Building, bool> GhostBoughtBuilding { get; set; }
    public Action<Hero, bool> GhostBoughtHero { get; set; }

    // The lists. A row is made when there is none yet, and redrawn otherwise.

    public Action<Building> BuildingRow { get; set; }
    public Action<Hero> HeroRow { get; set; }
    public Action<Upgrade> UpgradeRow { get; set; }

    /// <summary>What the rows show may have changed. It is often raised several times in a frame; redraw once.</summary>
    public Action AllRows { get; set; }

    // The first level was bought.
    public Action<Building> NewBuilding { get; set; }
    public Action<Hero> NewHero { get; set; }

    // A building or hero has gained levels, and how many.
    public Action<Building, int> BuildingGrew { get; set; }
    public Action<Hero, int> HeroGrew { get; set; }

    // A building or hero has reached a multiple of ten levels.
    public Action<Building> BuildingTenth { get; set; }
    public Action<Hero> HeroTenth { get; set; }

    /// <summary>The upgrade, and whether it was bought on its own. "Buy all" shows no burst of rubies for each one.</summary>
    public Action<Upgrade, bool> UpgradeBought { get; set; }

    /// <summary>The upgrade, and whether it has reached a multiple of ten levels that doubles its bonus.</summary>
    public Action<PermanentUpgrade, bool> UpgradeGrew { get; set; }

    // The whole screen

    /// <summary>A toast, by the key of its text. A whole sentence, such as one with a number in it, is shown as it is.</summary>
    public Action<string> Warning { get; set; }

    /// <summary>The kind and the number of icons that fly to their counter.</summary>
    public Action<string, int> WinEffect { get; set; }

    /// <summary>A toast about journeys and regions, which lies over their screens.</summary>
    public Action<string> RegionWarning { get; set; }

    /// <summary>The player is back, and waits (true) until it is known how long he was away (false).</summary>
    public Action<bool> Returning { get; set; }

    /// <summary>A tab of the main screen was unlocked, by its index.</summary>
    public Action<int> MenuUnlocked { get; set; }

    /// <summary>Something new is the player's, and should be announced when he can see it.</summary>
    public Action<Novelty> Unlocked { get; set; }

    /// <summary>The combat power has changed: its old value, and the difference.</summary>
    public Action<int, int> CombatPowerChanged { get; set; }

    public Action<string> Sound { get; set; }

    /// <summary>A sound that is heard only while no screen covers the town.</summary>
    public Action<string> TownSound { get; set; }

    // What the rules wait for. The screen answers with the wait after which they may go on.

    /// <summary>
    /// A rebirth begins, also that of a journey to another region (true). After the wait the town can change unseen. What hides it goes when
    /// <see cref="MainBehaviour.rebirthing"/> ends.
    /// </summary>
    public Func<bool, Wait> RebirthBegins { get; set; }

    /// <summary>The player reads how many tears the rebirth pays.</summary>
    public Func<Wait> RebirthCounted { get; set; }

    /// <summary>A fast advance begins: days fly by until <see cref="DaysFlown"/>.</summary>
    public Action DaysFlyBy { get; set; }

    /// <summary>The day that the fast advance has reached, and up to which the player sees the days count.</summary>
    public Func<int, Wait> DaysFlown { get; set; }

    // Questions to the player

    /// <summary>Whether he wants a rebirth, also that of a journey to another region (true), and what follows if he does.</summary>
    public Action<bool, Action> AskForRebirth { get; set; }

    /// <summary>Whether he shares the game with a friend. It is asked for the first or for the second time.</summary>
    public Action<int> AskToShare { get; set; }

    /// <summary>What the town has earned while the game was closed, and what follows when he takes it, with a video (true) or without.</summary>
    public Action<TimeAway, Action<bool>> Welcome { get; set; }

    // What the player has won

    /// <summary>The prize's picture, the key that says what it is, and the key of its name or "".</summary>
    public Action<string, string, string> Won { get; set; }

    /// <summary>A hero came as a reward, and now stands on the street.</summary>
    public Action HeroWon { get; set; }

    /// <summary>What a duel has brought, and whether it was against a lord.</summary>
    public Action<PvpResult, bool> DuelEnded { get; set; }

    // These two open a screen. They return false while that screen is busy, and the new prize then waits.
    public Func<ChestType, int, bool> OpenChests { get; set; }
    public Func<Dice, bool> ThrowDie { get; set; }

    /// <summary>A treasure is on offer from now on, and its popup should open when it does not disturb.</summary>
    public Action<string> OfferBegan { get; set; }

    /// <summary>A pack has been granted, by its id, so the screens that sell it close or redraw.</summary>
    public Action<string> PackGiven { get; set; }

    /// <summary>The player has reached a buyer rank, whose medal is to be shown.</summary>
    public Action<int> MedalWon { get; set; }

    public Action<BagItem> BagFound { get; set; }

    // The battle on the street

    public Action<PlayerEvolution> PlayerEvolved { get; set; }
    public Action DayWon { get; set; }

    /// <summary>What a won day brought ("horn", "lagrima" or "day"), and how much of it.</summary>
    public Action<string, BigInteger> Gained { get; set; }

    public Action<EnemyEntity> BossComes { get; set; }

    /// <summary>The boss has reached the heroes, and the fight begins.</summary>
    public Action BossFights { get; set; }

    /// <summary>The boss's time limit has run out before the heroes beat him.</summary>
    public Action<EnemyEntity> BossStays { get; set; }

    public Action<EnemyEntity> BossHeals { get; set; }

    /// <summary>The enemy, the damage (0 for a knock-out), and whether the blow was critical.</summary>
    public Action<EnemyEntity, BigInteger, bool> EnemyHit { get; set; }

    public Action<EnemyEntity> EnemyFell { get; set; }
}
