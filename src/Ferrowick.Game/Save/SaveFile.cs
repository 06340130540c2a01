using Ferrowick.Format;

namespace Ferrowick;

/// <summary>
/// All that outlives the window: one plain record of the whole game. The names are the form of the file, so they stay as they once were written, slips included.
/// A new member goes to the end of <c>SaveFile.Members.cs</c> too, and into both halves of its subject's file.
/// </summary>
public sealed partial class SaveFile : IStored
{
    // The player, and how he likes it
    public float playtime; // seconds; 0 is a new game
    public DateTime lastSimulate; // when this was taken, by the device
    public string playerName = "";
    public bool alreadyChooseName;
    public int genre; // which telling of the story
    public string trueGenre = "0"; // the dwarf is 0 a man, 1 a woman
    public SystemLanguage language = SystemLanguage.English;
    public int buyMultiplier; // kept, never restored
    public bool sfxState = true;
    public bool bgmState = true;
    public bool effectsState = true;
    public bool removeAds;
    public string installReferrer = "";
    public bool crosspromotionAccept;
    public bool crosspromotionDiscordAccept;
    public bool crosspromotionInstagramdAccept;
    public bool kingAwayPopup; // the gift for coming back was taken
    public bool showClickSeeHeroRate; // the hint about the odds has done its work

    // What he owns and ever made
    public BigInteger gold;
    public BigInteger lagrima; // tears, where the player is now
    public Dictionary<int, BigInteger> lagrimaExpeditions = [];
    public float lagrimaDiff; // how hard the tears of this day are
    public Dictionary<int, float> lagrimaDiffExpeditions = [];
    public int lagrimaWinOnRebirth; // older form of the next
    public BigInteger lagrimaWinOnRebirthBig;
    public Dictionary<int, BigInteger> lagrimaWinOnRebirthBigExpeditions = [];
    public string rubis = null!; // older form of the next
    public BigInteger rubisBI; // where the player is now
    public Dictionary<int, BigInteger> rubisBIExpeditions = [];
    public int normalFrag;
    public int raroFrag;
    public int superRaroFrag;
    public int ultraRaroFrag;
    public int orbComum;
    public int orbIncomum;
    public int orbEpico;
    public int orbMitico;
    public int orbDivino;
    public int orbDemoniaco;
    public string totalHorns = "";
    public string knockDoor = ""; // knocks on the door in the sky
    public int totalGold;
    public string totalLagrima = ""; // older form of the next
    public BigInteger b_totalLagrima;
    public string totalRubiesProducted = ""; // older form of the next
    public BigInteger b_totalRubiesProducted;
    public string touchCount = ""; // older form of the next
    public BigInteger b_touchCount;
    public string totalDamagePerSecond = ""; // older form of the next
    public BigInteger b_totalDamagePerSecond;

    // Lands, days and rebirths
    public int currentExpedition;
    public int day;
    public int maxReachedDay;
    public Dictionary<int, int> maxReachedDayExpeditions = [];
    public int totalRebirths; // older form of the next; -1 once moved
    public Dictionary<string, int> expeditionRebirths = []; // by the land's name
    public string dayLife = ""; // older form of b_dayLife
    public string dayCurLife = ""; // older form of b_dayCurLife
    public string allEnemies = ""; // older form of b_allEnemies
    public BigInteger b_dayLife;
    public BigInteger b_dayCurLife;
    public BigInteger b_allEnemies;
    public string killedEnemies = ""; // older form of the next
    public BigInteger b_killedEnemies;
    public bool battleIsLocked;
    public bool kingdomShowsFirstTime;
    public Dictionary<string, int> landUpgrades = []; // steps bought
    public Dictionary<int, string> killedEnemiesExpedition = [];
    public Dictionary<int, string> expeditionBossLife = [];
    public Dictionary<int, bool> expeditionBossDefeated = [];
    public float timeToBattleExpeditionBoss; // seconds
    public Dictionary<int, List<int>> claimedExpeditionSimpleRewards = []; // days
    public Dictionary<int, List<string>> claimedExpeditionBossRewards = [];
    public List<int> visitedExpeditions = [];
    public bool firstTimeTravelled;
    public bool canUseFastTravel; // the advance after a rebirth
    public int lastRebirthUsedFastTravel;

    // Buildings, heroes, upgrades, skills
    public Dictionary<string, int> buildings = [];
    public Dictionary<string, int> heroes = [];
    public List<string> upgrades = []; // bought once
    public Dictionary<string, int> rebirthUpgrades = []; // of the land where the player is now
    public Dictionary<int, Dictionary<string, int>> rebirthUpgradesExpeditions = [];
    public Dictionary<string, int> storeUpgrades = [];
    public List<string> unlockedHeroes = [];
    public List<string> evolvedBuildings = []; // in their second form
    public List<string> secretEvolvedBuildings = []; // in their secret form
    public List<string> evolvedHeroes = [];
    public bool mainHeroAlreadyGet1000;
    public int extraHeroesBaseStrenghtCP;
    public Dictionary<Skill, float[]> unlockedSkills = []; // seconds: still at work, and until the next use
    public bool unlockedHeroesMenu;
    public bool unlockedUpgradesMenu;
    public bool unlockedRebirthMenu;
    public bool unlockedShopMenu;
    public bool unlockedAchievementsList;
    public bool unlockTraveller;
    public bool checkNewSkillAlert;

    // Story, traveller, letters
    public List<string> finishedDialogues = [];
    public List<string> finishedQuests = [];
    public List<string> activeQuests = [];
    public string currentDialogue = ""; // left open when the game was closed
    public List<string> unlockedTravellers = [];
    public List<string> appearedTravellers = [];
    public int travellerMeetsCount = 1;
    public float currentTravellerSpawnTime;
    public Dictionary<string, int> travellerItems = []; // his gifts, by their picture
    public bool doubleTraveller;
    public bool canWatchToShowTraveller;
    public DateTime claimTravellerTime; // when his video is offered again
    public List<string> readLetters = [];
    public List<string> claimedLetters = [];
    public bool findCalcinha; // the odd thing hidden on the map

    // How he looks
    public int hair;
    public int evolution_id;
    public int hair_color;
    public int skin_color;
    public List<string> buyedHairColors = [];
    public List<string> buyedBodyColor = [];
    public List<string> buyedHairs = [];
    public List<string> buyedArmors = [];
    public int armor; // -1 none
    public List<string> buyedWeapons = [];
    public int weapon; // -1 none
    public bool applyLook; // armor and weapon are worn openly
    public int wing;
    public List<string> buyedWings = [];
    public string wingId = "";
    public Dictionary<string, int> wingEvolves = []; // stars
    public bool checkNewWingAlert;
    public List<string> allEfectiveItems = []; // mounts and wings owned
    public string mountName = "";
    public Dictionary<string, int> mountEvolves = []; // stars, 0 to 3
    public List<string> allUnlockedEfectiveItems = []; // mounts and wings for sale
    public bool checkNewMountAlert;
    public bool checkNewMountShopAlert;
    public List<string> titles = [];
    public string title = "";
    public List<string> bordas = [];
    public string borda = "";
    public List<string> backgrounds = [];
    public string background = "";
    public List<string> unlockedInnateAbilities = [];

    // Chests and deeds
    public List<string> waitingRewards = []; // won and not yet opened: "bau_raro;3"
    public int totalNormalChestsOpened;
    public int totalRareChestsOpened;
    public int totalLegendaryChestsOpened;
    public int totalRareChestsOpenedWithoutSuperRare;
    public int totalLegendaryChestsOpenedWithoutUltraRare;
    public int totalLegendaryChestsOpenedWithoutLegendary;
    public int legendaryGuarenteedZone; // the chest that must hold one; 0 draws anew
    public bool canClaimChest;
    public DateTime claimChestTime; // when the free chest comes back
    public List<string> completedAchievements = [];
    public int achievementsPoints;
    public int daysLogin;
    public int lastCheckDayOfTheYear;
    public int watchedAds;
    public bool sharedWithFriend; // asked after 4 chests
    public bool sharedWithFriendTwo; // asked after 20
    public int bossJoinCoint;
    public List<string> buyiedCpRewards = [];

    // Boosts, clocks and the bag
    public BigInteger unclaimedRubies; // earned while he was away, and still on the welcome screen
    public int unclaimedSeconds; // the time that earned them
    public int doubleRubyProdTime; // seconds left
    public int doubleAtkTime; // seconds left
    public bool halfEnemies;
    public int watchHalfEnemies; // seconds left of half the enemies
    public int dailyWatchQuantity; // videos today
    public int dailyRevealWatchQuantity;
    public DateTime utcTime; // the last new day
    public DateTime fastTravelTime; // when the next advance is due
    public bool unlockedBag;
    public Dictionary<string, int> bagItems = [];
    public Dictionary<string, TimeSpan> inUseItems = [];

    // Shop and offers
    public List<BuyedIap> allBuyedIap = [];
    public bool firstBuy;
    public bool purchaseRestored;
    public int iapExp;
    public int iapLevel;
    public Dictionary<string, List<string>> buyiedPacks = []; // by day, week or month
    public Dictionary<string, (List<string> Ids, List<DateTime> Dates, List<int> Counts)> resetableSeasonIaps = []; // by season
    public Dictionary<string, int> seasonedDevilFruitsBuyied = [];
    public Dictionary<string, int> seasonedPrimordialEggBuyied = [];
    public bool reprocessHidingTreasure; // the old hiding packs were cleared away
    public DateTime stolenTreasure1; // an offer ends then; never while not made, the last date once used up
    public DateTime stolenTreasure2;
    public DateTime stolenTreasure3;
    public DateTime stolenTreasure4;
    public DateTime stolenTreasure5;
    public DateTime stolenTreasure1Forest;
    public DateTime stolenTreasure2Forest;
    public DateTime stolenTreasure1Snow;
    public DateTime stolenTreasure2Snow;
    public DateTime stolenTreasure4Forest;
    public DateTime stolenTreasure4Snow;
    public bool stolenTreasure1SecondTry;
    public bool stolenTreasure4SecondTry;
    public DateTime darkTreasure1;
    public DateTime darkTreasure2;
    public DateTime darkTreasure3;
    public DateTime darkTreasure4;
    public DateTime darkTreasure5;
    public bool darkTreasure1SecondTry;
    public bool darkTreasure2SecondTry;
    public DateTime championTreasure1;
    public DateTime championTreasure2;
    public DateTime championTreasure3;
    public DateTime championTreasure4;
    public DateTime championTreasure5; // never used
    public List<int> claimedGrowthRewards = [];
    public List<int> claimedGrowthRewardsForest = [];
    public List<int> claimedGrowthRewardsSnow = [];
    public Dictionary<int, bool> growthRewardSeeItems = [];
    public Dictionary<int, bool> growthRewardSeeItemsForest = [];
    public Dictionary<int, bool> growthRewardSeeItemsSnow = [];

    // Pets and eggs
    public Dictionary<string, (int Level, int Slot)> petSettings = []; // slot 0: not out
    public int videosToWinEgg; // of 5
    public Dictionary<int, bool> eggSlots = []; // 1 to 10, open or not
    public Dictionary<int, EggSettings> hatchingEgg = [];
    public bool buyFirstIncubator;
    public bool unlockPetSlot3;
    public bool unlockPetSlot4;
    public bool unlockPetSlot5;
    public List<EggType> eggsQueued = [];
    public bool unlockedPetsMenu;
    public bool canAcessPets;
    public int totalOpenedAngelicEggs;
    public int totalOpenedDevilEggs;
    public int totalOpenedPrimordialEggs;

    // Other players
    public bool globalOrderAcess;
    public DateTime lastBardsSing; // when a purchase was last sung of
    public string myPVPRankValues = ""; // score;letter
    public int dailyPvpBattle;
    public bool claimedDailyPvpReward;
    public Dictionary<string, float> activePvpBonuses = []; // added share
    public bool pvpPenallity; // a duel was walked out of
    public List<PVPHistoric> pvpHistorics = [];
    public BarSocialPlayer fakeHero1 = new(); // carried along, read by nobody
    public BarSocialPlayer fakeHero2 = new();
    public BarSocialPlayer fakeHero3 = new();
    public List<string> claimedSeasonRewards = [];
    public bool secretChestInMissionBoard; // found
    public bool wasTop3WorldBoss;
    public string barResetGUID = ""; // the last new bar
    public List<string> knownVastoLord = [];
    public List<string> defeatedVastoLord = [];
    public string lastVastoLordUID = "";
    public int halloweenEventInvitedFriends;
    public bool halloweenEventInvitedFriendsReward1;
    public bool halloweenEventInvitedFriendsReward2;
    public bool halloweenEventInvitedFriendsReward3;
    public List<DateTime> simulatedShares = []; // read by nobody
    public int normalEventInvitedFriends;
    public bool normalEventInvitedFriendsReward1;
    public bool normalEventInvitedFriendsReward2;
    public bool normalEventInvitedFriendsReward3;
    public List<DateTime> simulatedNormalShares = []; // read by nobody
}
