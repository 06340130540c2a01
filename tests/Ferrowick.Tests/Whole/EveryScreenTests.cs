using Ferrowick.Tests.Mail;

namespace Ferrowick.Tests.Whole;

/// <summary>
/// A curious player opens everything there is to open, in every language and both layouts. A picture, a text or a sound that is missing
/// is a fault, and so are a text without room, a screen that he does not reach and a round button that never shows itself.
/// </summary>
public class EveryScreenTests
{
    // Asked for by tests that want to see what happens then.
    static readonly string[] meant = ["picture no such picture", "picture broken picture", "text Rebirth?", "reward moon_chest"];

    // The console is a program of its own, and has the same walk among its tests.
    static readonly string[] walkedElsewhere = [nameof(ConsoleScreenManager)];

    // The arrow to the bounty board needs a new bounty out of sight, and the lists have their expand button only in portrait.
    static readonly string[] rightlyHidden = ["ToTheBoard", "Btn"];

    [Fact]
    public void Every_screen_is_reached_and_nothing_on_it_is_missing_or_covered() =>
        WalkIn(Enum.GetValues<Language>().Where(language => language != Language.Ko));

    /// <summary>
    /// A test of its own, so that a machine without a Korean font tells what it leaves out, and in a class of its own, so that it runs beside
    /// the other.
    /// </summary>
    public class InKorean
    {
        [NeedsKoreanFont]
        public void With_a_Korean_font_the_same_holds_in_Korean() => WalkIn([Language.Ko]);
    }

    static void WalkIn(IEnumerable<Language> languages)
    {
        Parallel.ForEach(
            from language in languages
            from wide in new[] { true, false }
            select (language, wide),
            new() { MaxDegreeOfParallelism = 3 },
            walk => WalkThroughEverything(walk.language, walk.wide)
        );
        var unknown = Missing.Lines.Where(line => !meant.Any(line.StartsWith)).ToList();
        Assert.True(unknown.Count == 0, string.Join("\n", unknown));
    }

    static void WalkThroughEverything(Language language, bool wide)
    {
        using var seen = new Sightings();
        WalkThroughTown(language, wide, seen);
        Bar.BarWalk.OpenEverything(language, wide, seen);

        var missed = seen.MissedScreens.Except(walkedElsewhere).Concat(seen.HiddenButtons.Except(rightlyHidden)).ToList();
        var where = $"in {language}, {(wide ? "landscape" : "portrait")}";
        Assert.True(missed.Count == 0, $"Not seen {where}: {string.Join(", ", missed)}");
        Assert.True(!seen.Covered.Any(), $"Covered {where}:\n{string.Join("\n", seen.Covered)}");
    }

    static void WalkThroughTown(Language language, bool wide, Sightings seen)
    {
        using var game = new GameFixture(wide, wide ? 960 : 540, wide ? 540 : 960);
        game.World.Texts.Language = language;
        game.Device.Random = new(seed: 1);
        Duels.DuelScreen.ShowEverything(game);
        Post.ShowEverything(game);
        GrowOld();
        MeetOthers(game);
        WorldBossWalk.SeeEveryScene(game, seen);

        var walker = new Walker(game, seen);
        walker.PressEverything();
        foreach (var happen in Occasions)
        {
            happen();
            walker.PressEverything();
        }
        SeeGhosts(game, walker);
        BeReborn(game, walker);
        SeeTheStart(game, walker);
    }

    /// <summary>He has come so far that no door is locked, and can pay for everything.</summary>
    static void GrowOld()
    {
        const int level = 1000;
        const int plenty = 100_000;
        Lands.CurrentExpedition = 1;
        Lands.MaxReachedDayExpeditions[0] = Lands.MaxReachedDayExpeditions[1] = 57_778;
        Lands.CurrentTimeToBattleBoss = ExpeditionManager.timeToBattleBoss;
        Battle.Day = 200;
        Hub.expeditionBossDefeated[0] = true;
        Hub.allBuyedLandUpgrades["t_forest"] = LandUpgrade.Steps;

        Hub.AddRubies(BigInteger.Pow(10, 30), showEffect: false);
        Hub.gold = plenty;
        Hub.horns = plenty;
        foreach (var rarity in Enum.GetValues<Rarity>())
            Hub.SetFragments(rarity, plenty);
        foreach (var building in Hub.buildingsList.Take(Walker.RowsOfAList).ToList())
            Hub.LoadBuilding(building, level);
        foreach (var hero in Hub.heroesList.Take(Walker.RowsOfAList).ToList())
            Hub.LoadHero(hero, level);

        // Numbers are as long as they ever get.
        foreach (var upgrade in Hub.rebirthUpgrades.Take(2))
            upgrade.level = 46_000;
        Hub.extraHeroesBaseStrenghtCP = 20_000;
        Hub.expeditionRebirths[ExpeditionTable.Rows[0].name] = 75;
        Hub.UnlockSkills(Hub.MaxReachedDay);
        Hub.UpgradesPossibilityCheck();

        Hub.unlockedPetsMenu = true;
        Hub.canAcessPets = true;
        Hub.petsSettings["StoneFire"] = (30, 1);
        Hub.hatchingEgg[1] = new(EggType.DEMONIC, 0, 0, 30, default);
        Hub.unlockedAchievementsList = true;
        Hub.completedAchievements.Add("touch_achievement_1");
        // One talent is left for a fruit to give.
        Hub.unlockedInnateAbilities = [.. InnateAbility.Rows.SkipLast(1).Select(ability => ability.attrName)];
        Hub.allUnlockedEfectiveItems = [.. MainBehaviour.effectiveItems.Keys];
        foreach (var item in MainBehaviour.effectiveItems.Values.Where(item => item.rarity != Rarity.RARO))
        {
            Hub.allPlayerEffectiveItems.Add(item.name);
            (item.slotType == ItemType.MOUNT ? Hub.mountEvolves : Hub.wingEvolves)[item.name] = item.FirstStars;
        }
        foreach (var item in MainBehaviour.allBagItems.Keys)
            Bag.AddAnItem(item, 1);
    }

    /// <summary>It is the feast. He has a medal, all offers, a letter and a seat in the Secret Order, and he is not alone.</summary>
    static void MeetOthers(GameFixture game)
    {
        Packs.AddExp(29);
        foreach (var offer in MainCanvas.NumberedOffers)
            Hub.offerEnds[offer] = DateTime.Now.AddHours(11);
        game.Records.Set("000-WorldEvents/Events/halloween", "True");
        game.Send("walked", "gold;1");
        Strangers.FillBoards(game.Records, 4);
        Strangers.Say(game.Records, "000-GlobalChat", "<color=#f5b40e>[#2]</color>;2", "Stranger 2;player_got;le_hero");
        game.Records.Set($"000-SecretChat/Allowed/{game.Id}", "door;0;0");
        game.Play(3);
    }

    /// <summary>The screens that no button of his opens, because they come with time, progress, luck or trouble.</summary>
    static Action[] Occasions =>
        [
            () => SimulateScreenManager.Show(new(3600, 3600, 4 * BigInteger.Pow(10, 132), Days: 5280, Horns: 2400, Finds: []), _ => { }),
            ShowEmptyNest,
            () => TravellerScreenManager.Show(FutureTravellerBehaviour.instance!.GetTravellerDialog(), controller: null),
            () => DialogueScreenManager.Show(DialogueTable.LockedWitch("locked_witch_1")),
            () => ShareScreenManager.Show(1),
            () => FruitOpenScreenManager.Show("MAIL_BOX"),
            () => DiceScreenManager.Show(Dice.GOLD_D_DICE),
            () => NewArrivalScreen.Show(Hub.buildingsList[1]),
            () => NewArrivalScreen.Show(Hub.heroesList[1]),
            GreedyEggScreen.Show,
            OnlineGate.ShowInvalidUser,
            OnlineGate.ShowNoConnection,
            () => OnlineGate.ShowNoAnswer(() => { }),
            () => OnlineGate.ShowOutdated("outdated_version_chat_desc"),
            () => SignInQuestion.Show(),
            () => Announcement.Show("saved_game_title", "save_locked"),
            () => Question.Show("new_game", "new_game_desc", "no", "new_game", remark: "new_game_sure"),
            () => CloudSaveQuestion.Show(TimeSpan.FromDays(99), _ => { }),
        ];

    static void ShowEmptyNest()
    {
        Hub.eggsQueued.Clear();
        Hub.hatchingEgg.Clear();
        PetsScreenManager.Show(open: true);
        PetsScreenManager.instance!.Below<Button>().Single(button => button.Name == "NextScreen").Click();
    }

    static void SeeGhosts(GameFixture game, Walker walker)
    {
        Hub.EndSkill(Skill.SPECTRAL_DWARF);
        Hub.StartSkill(Skill.SPECTRAL_DWARF);
        foreach (var tab in new[] { MainScreens.RUBI, MainScreens.HEROIS })
        {
            Hub.SwitchScreen((int)tab);
            game.Play(2.5f);
            walker.Look();
        }
    }

    /// <summary>It comes after the walk, because it takes away the heroes and buildings whose screens he wants to see.</summary>
    static void BeReborn(GameFixture game, Walker walker)
    {
        Battle.Day = Battle.CurrentRebirthDay;
        Hub.ClickRebirth();
        walker.Pause();
        game.Click("MsgScreenManager/Base/Rebirth");
        Assert.True(game.Until(() => RebirthCountScreenManager.instance is not null, within: 30));
        walker.Pause();
        walker.Look();
    }

    /// <summary>The loading screen and the comic have gone before a test can choose the language, so they are shown again.</summary>
    static void SeeTheStart(GameFixture game, Walker walker)
    {
        var loading = game.World.Add(new LoadingScreenManager());
        loading.CoverTown();
        walker.Look();
        loading.Destroy();

        var comic = game.World.Add(new HQScreenManager());
        foreach (var _ in comic.Below<ComicPanel>().ToList())
        {
            walker.Pause();
            walker.Look();
            game.TryClick(comic);
        }
        comic.Destroy();
    }
}
