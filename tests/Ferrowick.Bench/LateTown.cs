/*
 * Builds a far advanced game on a local cloud and draws it into a surface in memory, so that
 * measurements can open its screens one after another. The constructor fills the cloud, opens the
 * game, gives the player his possessions through Grow, and plays until loading is over. After that
 * a caller picks an entry of Screens, lets time pass with Play and returns with CloseScreens. Most
 * of the game's state is static, so the screens act on the game that is current, not on a
 * particular object. Dispose saves the preferences and must be called for the save to be complete.
 */
using System.Diagnostics;
using Ferrowick.Cloud;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>
/// A player who owns everything and whose heroes are on the march, in a window that is only memory.
/// His cloud has townsfolk, a season and a world boss.
/// </summary>
sealed class LateTown : IDisposable
{
    /// <summary>
    /// Seconds from frame to frame in a window that has the keyboard, soon after the last touch. Later they come more slowly.
    /// </summary>
    public const float Frame = 1 / 45f;

    const int Level = 2500;
    const int FirstDay = 1501;

    static readonly SocialPlayer Rival = new()
    {
        uid = "a_7",
        name = "Big Radish",
        evolution = 7,
        wing = 3,
        equippedPets = "RedDragon;50;1|Sheldon;50;2|Cactus;50;3|SlimePot;50;4|Trap;50;5",
    };

    readonly SKSurface window;
    readonly LocalCloud cloud;

    public LateTown(string folder, int width = 1920, int height = 1080)
    {
        // The order of the steps below counts: the cloud is stocked before the game opens on it,
        // and the possessions come only after the game has loaded its own state.
        window = SKSurface.Create(new SKImageInfo(width, height));
        var device = new Device(folder);
        device.Preferences.Set(HQScreenManager.Seen, 1);
        device.Preferences.Set("Season_1", 1);
        cloud = new(device.Cloud!, () => DateTime.UtcNow, keep: null);
        var settings = FirebaseManager.KeeperSettingsOf(device) with { Townsfolk = true };

        // The keepers leave the room alone at first, because no boss can be summoned while a scheduled fight is on.
        // A folder that holds such a town already may have one.
        new Keepers(settings with { Every = new() { Room = TimeSpan.Zero } }).Keep(cloud.Records);
        // A second start on the same folder finds the earlier fight in the records and summons no
        // other.
        var fightIsOn = cloud.Records.Get(BossRoom.BossStarted).Truth == true;
        if (!fightIsOn)
            RoomKeeper.Summon(cloud.Records, DateTime.UtcNow, "cabbage");
        new Keepers(settings).KeepAll(cloud.Records);
        World = Game.Open(device, wide: true, width, height, cloud);
        // Steps of zero seconds let the loading go on while no game time passes, until the game
        // says that its state may be saved. Growing earlier could be undone by the loading.
        while (!Hub.isSecureToSave)
            World.Step(0);
        Grow();
        // PlayUntil steps the World property, so it can run only after the game is assigned. Duels
        // need a season, and its name arrives from the cloud some frames later.
        PlayUntil(() => LoadingScreenManager.instance is null && Hub.DuelSeason.Length > 0);
    }

    public World World { get; }

    /// <summary>What he can open, and how.</summary>
    public (string Name, Action Open)[] Screens =>
        [
            ("main screen", () => { }),
            ("options", OptionsScreenManager.Show),
            ("dice table", () => DiceScreenManager.Show(Dice.GOLD_D_DICE)),
            ("details of a hero", () => StatsScreen.ShowStatScreen(Hub.heroesList[3])),
            ("details of a building", () => StatsScreen.ShowStatScreen(Hub.buildingsList[3])),
            ("new hero", () => NewArrivalScreen.Show(Hub.heroesList[3])),
            ("wardrobe", NewCustomScreenManager.Show),
            ("pets", () => PetsScreenManager.Show(open: true)),
            ("shop", ShopScreenManager.Show),
            ("growth fund", () => GrowthScreenManager.Show(0)),
            ("chest offer", () => HeroChestScreenManager.Show(Enum.GetValues<ChestType>()[0])),
            ("chest opening", () => OpenChestScreenManager.Show(Enum.GetValues<ChestType>()[0], 1)),
            ("all heroes", HeroChestChanceRateScreen.Show),
            ("heropedia", HeropediaScreenManager.Show),
            ("achievements", AchievementsListScreenManager.ShowForAchievements),
            ("combat power", CPScreenManager.Show),
            ("map, below the reward for all lands", LandScreenManager.Show),
            ("map", LandScreenManager.Show),
            ("regions", ExpeditionScreenManager.Show),
            ("mailbox", MailboxScreenManager.Show),
            ("boards", () => LeaderboardManager.Show(0, isDayPontuation: true)),
            ("street of the bar", BarScreenManager.Show),
            ("hall of the bar", EnterBar),
            ("door in the sky", SkyDoorManager.Show),
            ("bounty board", () => OverTheBar(BountyBoardScreen.Show)),
            ("void lord", VastoLordScreenManager.Show),
            ("region boss", ExpeditionBossScreenManager.Show),
            ("duel", () => PvpBattleManager.Show(Rival, BarSocialPlayer.Of(Rival.uid, 1L, 0), isVastoLord: false)),
            ("world boss", JoinWorldBoss),
            ("sleep", SleepModeScreen.Show),
        ];

    /// <summary>Leaves his save in a folder, for the real program to open.</summary>
    public static void Write(string folder) => new LateTown(folder).Dispose();

    /// <summary>
    /// Writes straight into the game's static state and then has the game recompute what follows
    /// from it. The recomputing calls stand last because they read the lands, heroes and rubies set
    /// above them.
    /// </summary>
    static void Grow()
    {
        Story.finishedDialogues = [.. DialogueTable.Rows.SelectMany(row => new[] { row.dialoguePathIfMale, row.dialoguePathIfFemale })];
        Story.finishedQuests = [.. QuestTable.All.Keys];
        Battle.Day = FirstDay;
        foreach (var land in LandUpgradeTable.Rows)
            Hub.allBuyedLandUpgrades[land.upgradeName] = LandUpgrade.Steps;
        Hub.unlockedPetsMenu = true;
        Hub.canAcessPets = true;
        foreach (var pet in PetTable.Rows)
            Hub.petsSettings[pet.petName] = (30, 0);
        // Loops over a copy, so that loading a building may change the list without breaking the
        // loop. The heroes below are handled the same way.
        foreach (var building in Hub.buildingsList.ToList())
            Hub.LoadBuilding(building, Level);
        foreach (var hero in Hub.heroesList.ToList())
        {
            Hub.unlockedHeroes.Add(hero.name);
            Hub.LoadHero(hero, Level);
        }
        // Set before the upgrades are bought, so that the price of none of them stands in the way.
        Hub.rubiesCount = BigInteger.Pow(10, 150);
        Hub.UpgradesPossibilityCheck();
        Hub.BuyAllUpgrades();
        Hub.ResetConqueredLandChache();
        Hub.DelayedGeneralCheck();
    }

    /// <summary>
    /// The hall has no call of its own here, so the way in is the one a player takes: open the
    /// street, give it a second to appear, click the button and wait until the hall is reached.
    /// </summary>
    void EnterBar()
    {
        BarScreenManager.Show();
        Play(1);
        BarScreenManager.instance!.Below<Button>().First(button => button.Name == "Enter").Click();
        PlayUntil(() => BarScreenManager.instance.insideBar);
    }

    void OverTheBar(Action open)
    {
        BarScreenManager.Show();
        Play(1);
        open();
    }

    /// <summary>
    /// Joining has to wait for the boss to leave its loading phase, which takes answers from the
    /// cloud and therefore several frames.
    /// </summary>
    void JoinWorldBoss()
    {
        GlobalBossManager.Init(silentInit: false);
        PlayUntil(() => GlobalBossManager.IsOpen && GlobalBossManager.instance!.Phase != BossPhase.Loading);
        GlobalBossManager.instance!.Join(countBossJoin: true);
    }

    /// <summary>Back to the main screen.</summary>
    public void CloseScreens()
    {
        // Some screens are not in the canvas's list and are closed by their own calls first. The
        // rest are destroyed over a copy of the list, since destroying a screen may take it out of
        // the list.
        SleepModeScreen.Hide();
        PetsScreenManager.Show(open: false);
        PvpBattleManager.instance?.CloseBattle();
        GlobalBossManager.Close();
        Hub.dieInHand = null;
        foreach (var screen in MainCanvas.instance!.priotyScreens.ToList())
            screen.Destroy();
        MainCanvas.instance.EnableMainScreen();
        // A screen may have changed the speed of the game, and the next measurement must start
        // from the normal one. The second of play after it lets the closing finish.
        World.TimeScale = 1;
        Play(1);
    }

    /// <summary>A frame as the program makes it.</summary>
    public void Step(float seconds = Frame)
    {
        // Draws only what changed, and nothing when the stage reports no change, so an idle frame
        // costs its rules alone.
        World.Step(seconds);
        if (World.Stage.Changed)
            World.Stage.DrawChanges(window.Canvas);
    }

    /// <summary>Game time passes faster here than painters paint, so each frame waits for them.</summary>
    public void Play(float seconds, float frame = Frame)
    {
        // Makes at least one frame for any positive time: Play(Frame) is exactly one, and Play(1)
        // about 45. After each frame it waits for pictures, figures and the cloud, so the real
        // time spent can be far longer than the game time.
        for (var passed = 0f; passed < seconds; passed += frame)
        {
            Step(frame);
            World.Pictures.Finish();
            while (Figures.instance!.Waiting > 0 || FirebaseManager.instance!.Busy)
                Thread.Sleep(1);
        }
    }

    void PlayUntil(Func<bool> reached)
    {
        // The minute is real time, not game time. It is checked between frames, so a frame that
        // hangs while waiting for painters is not cut short by it.
        var patience = Stopwatch.StartNew();
        while (!reached())
        {
            if (patience.Elapsed > TimeSpan.FromMinutes(1))
                throw new TimeoutException("The game does not get there.");
            Play(Frame);
        }
    }

    public void Dispose()
    {
        // The game gets its closing call while everything is still open, and the preferences are
        // written after it so that they hold what it changed. The world goes before the cloud and
        // the window, which it was using.
        World.Closing?.Invoke();
        World.Device.Preferences.Save();
        foreach (var error in World.Errors)
            Console.WriteLine($"{error.Where}: {error.Error}");
        World.Dispose();
        cloud.Dispose();
        window.Dispose();
    }
}
