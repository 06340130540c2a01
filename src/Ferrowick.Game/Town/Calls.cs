namespace Ferrowick;

/// <summary>
/// What the rules tell the rest of the game, a line for each moment. Who wants to know adds his answer once:
/// <c>Hub.Calls.Warning += toasts.Show;</c> Where nobody answers, nothing happens and the rules go on.
/// </summary>
public sealed class Calls
{
    // The stone
    public Action<BigInteger> StoneHit { get; set; } = _ => { }; // a tap, and what it was worth, also when it was not paid: swing, spark, number, sound
    public Action<BigInteger> BerserkHit { get; set; } = _ => { }; // the dwarf strikes by himself, twenty times a second
    public Action GhostsStrike { get; set; } = () => { }; // what they buy comes a moment later
    public Action<MagicPickaxe, BigInteger> PickaxeHit { get; set; } = (_, _) => { };

    // Rows: made when there is none yet, else redrawn
    public Action<Building> BuildingRow { get; set; } = _ => { };
    public Action<Hero> HeroRow { get; set; } = _ => { };
    public Action AllRows { get; set; } = () => { }; // what they show may have changed. Often told several times in a frame: redraw once
    public Action<Building> NewBuilding { get; set; } = _ => { }; // its first level was bought: the announcement
    public Action<Hero> NewHero { get; set; } = _ => { };
    public Action<Building, int> BuildingGrew { get; set; } = (_, _) => { }; // by so many levels
    public Action<Hero, int> HeroGrew { get; set; } = (_, _) => { };
    public Action<Building> BuildingTenth { get; set; } = _ => { }; // it reached another ten levels
    public Action<Hero> HeroTenth { get; set; } = _ => { };

    public Action<Upgrade> UpgradeRow { get; set; } = _ => { }; // it is on offer
    public Action<Upgrade, bool> UpgradeBought { get; set; } = (_, _) => { }; // and whether by itself: many at once burst no rubies
    public Action<PermanentUpgrade, bool> UpgradeGrew { get; set; } = (_, _) => { }; // and whether it reached another ten levels, which double it

    // The whole screen
    public Action<string> Warning { get; set; } = _ => { }; // key of the text
    public Action<string, int> WinEffect { get; set; } = (_, _) => { }; // kind and number of flying icons
    public Action<int> MenuUnlocked { get; set; } = _ => { }; // index of the tab
    public Action LandChanged { get; set; } = () => { };
    public Action<int, int> CombatPowerRose { get; set; } = (_, _) => { }; // from, by
    public Action<string> Sound { get; set; } = _ => { };

    // What the player has won
    public Action<string, string, string> Won { get; set; } = (_, _, _) => { }; // its picture, what it is, and its name or ""
    public Func<ChestType, int, bool> OpenChests { get; set; } = (_, _) => false; // no: another one is open, so they wait
    public Func<Dice, bool> ThrowDie { get; set; } = _ => false;

    public Action QuestionOpens { get; set; } = () => { }; // a dialog comes up: whatever must not lie below it closes
    public Action<PlayerEvolution> PlayerEvolved { get; set; } = _ => { }; // his fighter dresses better

    // The street
    public Action DayChanged { get; set; } = () => { };
    public Action DayStarts { get; set; } = () => { }; // the story may want a word before the wave comes
    public Action DayWon { get; set; } = () => { }; // the banner; it stays for BattleBehaviour.Banner seconds
    public Action<string, BigInteger> Gained { get; set; } = (_, _) => { }; // by the won day: "horn", "lagrima", "day"
    public Action<EnemyEntity> BossComes { get; set; } = _ => { };
    public Action BossFights { get; set; } = () => { }; // he has come all the way
    public Action<EnemyEntity> BossStays { get; set; } = _ => { }; // the heroes were too slow
    public Action<EnemyEntity> BossHeals { get; set; } = _ => { };
    public Action<EnemyEntity, BigInteger, bool> EnemyHit { get; set; } = (_, _, _) => { }; // damage, 0 for a knock-out; critical
    public Action<EnemyEntity> EnemyFell { get; set; } = _ => { };

    public Action<BagItem> BagFound { get; set; } = _ => { }; // after a while of play

    // Time that is played at once
    public Func<int, bool> StoryWaits { get; set; } = _ => false; // the story has something to say on that day: nobody fights past it
    public Action<double> TravellerWaited { get; set; } = _ => { }; // seconds that count for his next visit
    public Action<double> PortalWaited { get; set; } = _ => { }; // and for the portal of the land's boss

    public Action LifeEnds { get; set; } = () => { }; // a rebirth: whatever belongs to this life alone ends now

    // The shop
    public Action<string> PackGiven { get; set; } = _ => { }; // all that is in it is the player's: screens that sell it close or look again
    public Action<int> MedalWon { get; set; } = _ => { }; // the buyer's new rank
    public Func<string> DuelSeason { get; set; } = () => ""; // "Season_2"; "" as long as nobody knows
    public Func<string, bool> Feast { get; set; } = _ => false; // "halloween" is being kept

    // Neighbours
    public Action<Hero> EnterBattle { get; set; } = _ => { };
    public Action RubiesChanged { get; set; } = () => { }; // quests watch them
    public Action<string> Achievement { get; set; } = _ => { }; // id at the game platform; telling it twice is harmless
    public Action<string> News { get; set; } = _ => { }; // something that all players may hear of: a key and its values
    public Action ProfileChanged { get; set; } = () => { }; // other players see him differently from now on
    public Action<string> Statistic { get; set; } = _ => { };
    public Action<string> Offer { get; set; } = _ => { };
    public Action<string, int> Remind { get; set; } = (_, _) => { }; // a note on the desktop after so many seconds, instead of the last one of that name
}
