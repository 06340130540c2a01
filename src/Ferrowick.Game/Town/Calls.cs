namespace Ferrowick;

// The screen sets every call while it is built, which the compiler cannot see. A test makes sure of it.
#pragma warning disable CS8618

/// <summary>
/// The moments of the rules that the screen shows or sounds. A view subscribes once, when it is built:
/// <c>Hub.Calls.Warning += toasts.Show;</c> No call has a default, so raising one that nobody hears is an error.
/// What one rule tells another does not belong here: that is a method of the class that owns the subject.
/// </summary>
public sealed class Calls
{
    // The stone

    /// <summary>A tap and what it was worth, also when it was not paid.</summary>
    public Action<BigInteger> StoneHit { get; set; }

    /// <summary>The dwarf strikes by himself, twenty times a second.</summary>
    public Action<BigInteger> BerserkHit { get; set; }

    /// <summary>A magic pickaxe has earned so much.</summary>
    public Action<MagicPickaxe, BigInteger> PickaxeHit { get; set; }

    /// <summary>A ghost takes his place at every row there is.</summary>
    public Action GhostsCome { get; set; }

    /// <summary>The ghosts strike. What they buy comes a moment later.</summary>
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

    // It grew by so many levels.
    public Action<Building, int> BuildingGrew { get; set; }
    public Action<Hero, int> HeroGrew { get; set; }

    // It reached another ten levels.
    public Action<Building> BuildingTenth { get; set; }
    public Action<Hero> HeroTenth { get; set; }

    /// <summary>The upgrade, and whether it was bought singly: many at once burst no rubies.</summary>
    public Action<Upgrade, bool> UpgradeBought { get; set; }

    /// <summary>The upgrade, and whether it reached another ten levels, which double it.</summary>
    public Action<PermanentUpgrade, bool> UpgradeGrew { get; set; }

    // The whole screen

    /// <summary>A toast, by the key of its text.</summary>
    public Action<string> Warning { get; set; }

    /// <summary>The kind and the number of icons that fly to their counter.</summary>
    public Action<string, int> WinEffect { get; set; }

    /// <summary>The index of the tab.</summary>
    public Action<int> MenuUnlocked { get; set; }

    /// <summary>Something new is the player's, and should be announced when he can see it.</summary>
    public Action<Novelty> Unlocked { get; set; }

    /// <summary>The power before, and by how much it rose.</summary>
    public Action<int, int> CombatPowerRose { get; set; }

    public Action<string> Sound { get; set; }

    /// <summary>A sound that is heard only while no screen covers the town.</summary>
    public Action<string> TownSound { get; set; }

    // What the player has won

    /// <summary>The prize's picture, the key that says what it is, and the key of its name or "".</summary>
    public Action<string, string, string> Won { get; set; }

    // These two answer false while another prize is being opened; the new one then waits.
    public Func<ChestType, int, bool> OpenChests { get; set; }
    public Func<Dice, bool> ThrowDie { get; set; }

    /// <summary>All that was in the pack is the player's, so the screens that sell it close or redraw.</summary>
    public Action<string> PackGiven { get; set; }

    /// <summary>A rank of the buyers whose medal is to be handed over.</summary>
    public Action<int> MedalWon { get; set; }

    public Action<BagItem> BagFound { get; set; }

    // The street

    public Action<PlayerEvolution> PlayerEvolved { get; set; }
    public Action DayWon { get; set; }

    /// <summary>What a won day brought ("horn", "lagrima" or "day"), and how much of it.</summary>
    public Action<string, BigInteger> Gained { get; set; }

    public Action<EnemyEntity> BossComes { get; set; }

    /// <summary>The boss has come all the way.</summary>
    public Action BossFights { get; set; }

    /// <summary>The heroes were too slow.</summary>
    public Action<EnemyEntity> BossStays { get; set; }

    public Action<EnemyEntity> BossHeals { get; set; }

    /// <summary>The enemy, the damage (0 for a knock-out), and whether the blow was critical.</summary>
    public Action<EnemyEntity, BigInteger, bool> EnemyHit { get; set; }

    public Action<EnemyEntity> EnemyFell { get; set; }
}
