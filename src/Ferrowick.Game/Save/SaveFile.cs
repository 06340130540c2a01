using Ferrowick.Format;

namespace Ferrowick;

/// <summary>
/// The saved state of the whole game, as one plain record. The names of its members are written into the file, so they cannot change,
/// misspelt or not. A new member also goes at the end of <c>SaveFile.Members.cs</c>, and into Take… and Give… of its subject.
/// </summary>
public sealed partial class SaveFile : IStored
{
    // The player and his options
    public float playtime; // seconds; 0 is a new game
    public DateTime lastSimulate; // up to when the town was played, by the machine's clock
    public string playerName = "";
    public bool alreadyChooseName;
    public int genre; // the gender of the story's beloved
    public string trueGenre = "0"; // the player's gender: "0" a man, "1" a woman
    public SystemLanguage language = SystemLanguage.English;
    public int buyMultiplier; // saved, but never loaded
    public bool sfxState = true;
    public bool bgmState = true;
    public bool effectsState = true;
    public bool removeAds;
    public string installReferrer = "";
    public bool crosspromotionAccept;
    public bool crosspromotionDiscordAccept;
    public bool crosspromotionInstagramdAccept;
    public bool kingAwayPopup; // the gift for coming back was taken
    public bool showClickSeeHeroRate; // the list of odds has been opened

    // Currencies and totals
    public BigInteger gold;
    public BigInteger lagrima; // tears in the current region
    public Dictionary<int, BigInteger> lagrimaExpeditions = [];
    public float lagrimaDiff; // the position on the ramp of tears per day
    public Dictionary<int, float> lagrimaDiffExpeditions = [];
    public int lagrimaWinOnRebirth; // replaced by lagrimaWinOnRebirthBig
    public BigInteger lagrimaWinOnRebirthBig;
    public Dictionary<int, BigInteger> lagrimaWinOnRebirthBigExpeditions = [];
    public string rubis = null!; // replaced by rubisBI
    public BigInteger rubisBI; // in the current region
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
    public string totalLagrima = ""; // replaced by b_totalLagrima
    public BigInteger b_totalLagrima;
    public string totalRubiesProducted = ""; // replaced by b_totalRubiesProducted
    public BigInteger b_totalRubiesProducted;
    public string touchCount = ""; // replaced by b_touchCount
    public BigInteger b_touchCount;
    public string totalDamagePerSecond = ""; // replaced by b_totalDamagePerSecond
    public BigInteger b_totalDamagePerSecond;

    // Regions, days and rebirths
    public int currentExpedition;
    public int day;
    public int maxReachedDay;
    public Dictionary<int, int> maxReachedDayExpeditions = [];
    public int totalRebirths; // replaced by expeditionRebirths; -1 once moved
    public Dictionary<string, int> expeditionRebirths = []; // by the region's name
    public string dayLife = ""; // replaced by b_dayLife
    public string dayCurLife = ""; // replaced by b_dayCurLife
    public string allEnemies = ""; // replaced by b_allEnemies
    public BigInteger b_dayLife;
    public BigInteger b_dayCurLife;
    public BigInteger b_allEnemies;
    public string killedEnemies = ""; // replaced by b_killedEnemies
    public BigInteger b_killedEnemies;
    public bool battleIsLocked;
    public bool kingdomShowsFirstTime;
    public Dictionary<string, int> landUpgrades = []; // steps bought
    public Dictionary<int, string> killedEnemiesExpedition = [];
    public Dictionary<int, string> expeditionBossLife = [];
    public Dictionary<int, bool> expeditionBossDefeated = [];
    public float timeToBattleExpeditionBoss; // seconds
    public Dictionary<int, List<int>> claimedExpeditionSimpleRewards = []; // the days whose rewards were claimed
    public Dictionary<int, List<string>> claimedExpeditionBossRewards = [];
    public List<int> visitedExpeditions = [];
    public bool firstTimeTravelled;
    public bool canUseFastTravel; // the fast advance is ready
    public int lastRebirthUsedFastTravel;

    // Buildings, heroes, upgrades, skills
    public Dictionary<string, int> buildings = [];
    public Dictionary<string, int> heroes = [];
    public List<string> upgrades = []; // the one-time upgrades bought
    public Dictionary<string, int> rebirthUpgrades = []; // of the current region
    public Dictionary<int, Dictionary<string, int>> rebirthUpgradesExpeditions = [];
    public Dictionary<string, int> storeUpgrades = [];
    public List<string> unlockedHeroes = [];
    public List<string> evolvedBuildings = []; // in their second form
    public List<string> secretEvolvedBuildings = []; // in their secret form
    public List<string> evolvedHeroes = [];
    public bool mainHeroAlreadyGet1000;
    public int extraHeroesBaseStrenghtCP;
    public Dictionary<Skill, float[]> unlockedSkills = []; // seconds: still active, and until the next use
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
    public string currentDialogue = ""; // the dialogue that was open at the save
    public List<string> unlockedTravellers = [];
    public List<string> appearedTravellers = [];
    public int travellerMeetsCount = 1;
    public float currentTravellerSpawnTime;
    public Dictionary<string, int> travellerItems = []; // the traveller's gifts, by their picture
    public bool doubleTraveller;
    public bool canWatchToShowTraveller;
    public DateTime claimTravellerTime; // when the traveller's video is offered again
    public List<string> readLetters = [];
    public List<string> claimedLetters = [];
    public bool findCalcinha; // the sock hidden on the map was found

    // Looks, mounts and wings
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
    public bool applyLook; // the chosen armor and weapon are shown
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

    // Chests and achievements
    public List<string> waitingRewards = []; // won and not yet opened: "bau_raro;3"
    public int totalNormalChestsOpened;
    public int totalRareChestsOpened;
    public int totalLegendaryChestsOpened;
    public int totalRareChestsOpenedWithoutSuperRare;
    public int totalLegendaryChestsOpenedWithoutUltraRare;
    public int totalLegendaryChestsOpenedWithoutLegendary;
    public int legendaryGuarenteedZone; // chests until a legendary hero is certain; 0: not drawn yet
    public bool canClaimChest;
    public DateTime claimChestTime; // when the free chest comes back
    public List<string> completedAchievements = [];
    public int achievementsPoints;
    public int daysLogin;
    public int lastCheckDayOfTheYear;
    public int watchedAds;
    public bool sharedWithFriend; // the first request to share was shown
    public bool sharedWithFriendTwo; // the second one was shown
    public int bossJoinCoint;
    public List<string> buyiedCpRewards = [];

    // Boosts, clocks and the bag
    public BigInteger unclaimedRubies; // earned while away, and still on the welcome screen
    public int unclaimedSeconds; // the time that earned them
    public int doubleRubyProdTime; // seconds left
    public int doubleAtkTime; // seconds left
    public bool halfEnemies;
    public int watchHalfEnemies; // seconds left of half the enemies
    public int dailyWatchQuantity; // videos today
    public int dailyRevealWatchQuantity;
    public DateTime utcTime; // the last daily reset
    public DateTime fastTravelTime; // when the fast advance comes back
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
    public bool reprocessHidingTreasure; // old records of "hiding" packs have been removed

    // The deadlines of the offers: DateTime.MinValue until an offer is made, and DateTime.MaxValue once it is over.
    public DateTime stolenTreasure1;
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
    public Dictionary<string, (int Level, int Slot)> petSettings = []; // slot 0: not equipped
    public int videosToWinEgg; // videos watched toward the next egg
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
    public DateTime lastBardsSing; // when the chat last announced a purchase of this player
    public string myPVPRankValues = ""; // score;letter
    public int dailyPvpBattle;
    public bool claimedDailyPvpReward;
    public Dictionary<string, float> activePvpBonuses = []; // the part that each bonus adds
    public bool pvpPenallity; // a duel was left before its end
    public List<PVPHistoric> pvpHistorics = [];
    public BarSocialPlayer fakeHero1 = new(); // written back unchanged; no rule reads the three
    public BarSocialPlayer fakeHero2 = new();
    public BarSocialPlayer fakeHero3 = new();
    public List<string> claimedSeasonRewards = [];
    public bool secretChestInMissionBoard; // it has been found
    public bool wasTop3WorldBoss;
    public string barResetGUID = ""; // the id of the bar's last daily reset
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
