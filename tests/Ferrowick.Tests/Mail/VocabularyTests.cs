/*
 * Checks the reward words of letters and codes by giving each one and looking at the player's
 * state. A letter reward is one word, often with an amount after a semicolon, and Grant tells
 * whether it was accepted. A code is a list divided by semicolons, with an x before the amount,
 * and ProcessCode is judged by the state alone. Both tests run down a table within one game, so
 * amounts add up from row to row and the order matters: a condition must be false before its row
 * and true after it.
 */
namespace Ferrowick.Tests.Mail;

/// <summary>Every word that a letter or a code may carry, and what the player has afterwards. The rows build on each other.</summary>
public sealed class VocabularyTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each test, so the two tables do not share a game.
    /// </summary>
    readonly GameFixture game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Range takes a start and a count, so this asks for menus 1, 2, 3 and 4.
    /// </summary>
    static bool MenusAreOpen => Enumerable.Range(1, 4).All(Hub.IsOpen) && Hub.unlockedAchievementsList;

    /// <summary>Chests and dice line up behind their screens, which keeps the table from opening them.</summary>
    static void HoldScreens()
    {
        Hub.Calls.OpenChests = (_, _) => false;
        Hub.Calls.ThrowDie = _ => false;
    }

    /// <summary>
    /// The whole entry is compared, amount included: golden_d_dice;9 has to wait as
    /// golden_d_dice;1, while bau_raro;3 keeps its 3.
    /// </summary>
    static bool Waits(string reward) => Hub.waitingRewards.Contains(reward);

    [Fact]
    public void Each_word_of_a_letter_gives_what_it_names()
    {
        HoldScreens();
        // The row change_name;1 clears this flag, so it must be set for that row's condition to be
        // false at first.
        Hub.alreadyChooseName = true;
        // csharpier-ignore
        (string Text, Func<bool> Given)[] table =
        [
            ("gold; +30 ;x",         () => Hub.gold == 30 && Hub.totalgold == 30),
            ("total_gold;5",         () => Hub.gold == 30 && Hub.totalgold == 35),
            ("rubi;500",             () => Hub.rubiesCount == 500),
            ("lagrima;7",            () => Hub.lagrima == 7 && Hub.totalLagrima == 7),
            ("total_lagrima;3",      () => Hub.lagrima == 7 && Hub.totalLagrima == 10),
            ("horn;5",               () => Hub.horns == 5),
            ("boss_horn;5",          () => Hub.horns == 10),
            ("fragment_n;1",         () => Hub.Fragments(Rarity.NORMAL) == 1),
            ("fragmento_r;2",        () => Hub.Fragments(Rarity.RARO) == 2),
            ("fragmento_sr;3",       () => Hub.Fragments(Rarity.SUPER_RARO) == 3),
            ("fragmento_ur;4",       () => Hub.Fragments(Rarity.ULTRA_RARO) == 4),
            ("bau_normal;1",         () => Waits("bau_normal;1")),
            ("bau_raro;3",           () => Waits("bau_raro;3")),
            ("bau_lendario;2",       () => Waits("bau_lendario;2")),
            ("golden_d_dice;9",      () => Waits("golden_d_dice;1")),
            ("red_d_dice",           () => Waits("red_d_dice;1")),
            ("purple_d_dice;9",      () => Waits("purple_d_dice;1")),
            ("meteor_d_dice",        () => Waits("meteor_d_dice;1")),
            ("iap_level;4",          () => Packs.IapExp == 4),
            ("secret_order_acess;1", () => Hub.globalOrderAcess),
            ("change_name;1",        () => !Hub.alreadyChooseName),
            ("unlock_menus;1",       () => MenusAreOpen),
            ("remove_ads;1",         () => Videos.RemoveAds && Hub.HasTaken("remove_ads")),
            ("remove_remove_ads",    () => !Videos.RemoveAds),
            ("pet_slot_3",           () => Hub.unlockPetSlot3),
            ("pet_slot_4;1",         () => Hub.unlockPetSlot4),
            ("pet_slot_5",           () => Hub.unlockPetSlot5),
            ("divine_egg",           () => Hub.eggsQueued.Contains(EggType.ANGELIC)),
            ("demonic_egg;3",        () => Hub.eggsQueued.Count(egg => egg == EggType.DEMONIC) == 1),
            ("primordial_egg",       () => Hub.eggsQueued.Contains(EggType.PRIMORDIAL)),
            ("orb_comum;1",          () => Hub.Orbs(PetRarity.COMUM) == 1),
            ("orb_incomum;2",        () => Hub.Orbs(PetRarity.INCOMUM) == 2),
            ("orb_epico;3",          () => Hub.Orbs(PetRarity.EPICO) == 3),
            ("orb_mitico;4",         () => Hub.Orbs(PetRarity.MITICO) == 4),
            ("orb_divino;5",         () => Hub.Orbs(PetRarity.DIVINDADE) == 5),
            ("orb_demoniaco;6",      () => Hub.Orbs(PetRarity.DEMONIACO) == 6),
            ("pocao_maca;2",         () => LootBagManager.Count("pocao_maca") == 2),
            ("Worm",                 () => Hub.petsSettings.ContainsKey("Worm")),
            ("drunk_fighter;1",      () => Hub.title == "drunk_fighter" && Hub.titles.Contains("drunk_fighter")),
            ("borda_agua;1",         () => Hub.borda == "borda_agua" && Hub.bordas.Contains("borda_agua")),
            ("kaioken;1",            () => Hub.unlockedInnateAbilities is ["kaioken"]),
            ("devil_fruit;1",        () => Hub.unlockedInnateAbilities.Count == 2),
            ("overlord;1",           () => Hub.HasHero("overlord") && Hub.unlockedHeroes.Contains("overlord")),
            ("ice_wings;1",          () => Hub.WingId == "ice_wings" && Hub.wingEvolves.ContainsKey("ice_wings") && Hub.CheckNewWingAlert),
            ("unicorn;1",            () => Hub.MountId == "unicorn" && Hub.CheckNewMountAlert),
            ("achievement_day_500;1", () => game.Device.HasAchieved("achievement_day_500")),
            ("ferrowick_medalD;1",   () => game.Device.HasAchieved("achievement_trillion_rubies")),
            ("pizza;5",              () => Hub.itemsCount.GetValueOrDefault("pizza") == 1),
        ];
        // The sums run on: after 30 gold, total_gold;5 leaves gold at 30 and lifts the total to
        // 35, and boss_horn;5 on top of horn;5 makes 10. The row remove_remove_ads needs
        // remove_ads before it, and devil_fruit;1 expects a second ability beside kaioken. Some
        // words count once whatever the amount, so demonic_egg;3 queues one egg and pizza;5 gives
        // one pizza.
        foreach (var (text, given) in table)
        {
            Assert.False(given(), $"{text} was there before");
            // Grant runs before the condition, because && goes from left to right, and its true
            // alone is not enough.
            Assert.True(new LetterReward(text).Grant() && given(), text);
        }
        Assert.Equal(49, Hub.Heroes.Keys.Count(Hub.IsGiftHero));

        // What is given again is not listed twice, and loses no star.
        Hub.mountEvolves["unicorn"] = 4;
        Hub.petsSettings["Worm"] = (3, 1);
        // Grant also answers true when there is nothing to add, as for an ability the player
        // already owns.
        Assert.All(["kaioken;1", "unicorn;1", "Worm", "pet_slot_9"], text => Assert.True(new LetterReward(text).Grant()));
        Assert.Equal((2, 4, (3, 1)), (Hub.unlockedInnateAbilities.Count, Hub.mountEvolves["unicorn"], Hub.petsSettings["Worm"]));

        // A missing, empty or non-numeric amount is refused for these words, and so are a chest
        // amount of zero, a save without a name, and 3000000000 gold, which is above the int limit
        // of 2147483647.
        string[] refused = ["devil_fruit", "gold", "gold;", "gold;3000000000", "orb_epico;x", "bau_raro;0", "player;1", "save;", ";"];
        Assert.All(refused, text => Assert.False(new LetterReward(text).Grant()));
    }

    [Fact]
    public void Each_word_of_a_code_gives_what_it_names()
    {
        HoldScreens();
        // Ten to the 30th is beyond a 64-bit integer, so rubies and lagrima have to be read and
        // added as BigInteger.
        var huge = BigInteger.Pow(10, 30);
        // csharpier-ignore
        (string Value, Func<bool> Given)[] table =
        [
            ("gold x 100;",                       () => Hub.gold == 100 && Hub.totalgold == 100),
            ("moon x 1;coin x 1",                 () => Hub.gold == 101),
            ("total_gold x 9",                    () => Hub.gold == 101 && Hub.totalgold == 110),
            ($"rubi x {huge}",                    () => Hub.rubiesCount == huge),
            ($"lagrima x {huge}",                 () => Hub.lagrima == huge && Hub.totalLagrima == huge),
            ("total_lagrima x 1",                 () => Hub.lagrima == huge && Hub.totalLagrima == huge + 1),
            ("hero x OVERLORD",                   () => Hub.HasHero("overlord")),
            ("secret_order_acess",                () => Hub.globalOrderAcess),
            ("unlock_menus",                      () => MenusAreOpen),
            ("iap_level x 4",                     () => Packs.IapExp == 4),
            ("golden_d_dice",                     () => Waits("golden_d_dice;1")),
            ("achievement x achievement_day_500", () => game.Device.HasAchieved("achievement_day_500")),
            ("fragment_n x 1;fragment_r x 2",     () => Hub.Fragments(Rarity.NORMAL) == 1 && Hub.Fragments(Rarity.RARO) == 2),
            ("fragment_sr x 3;fragment_ur x 4",   () => Hub.Fragments(Rarity.SUPER_RARO) == 3 && Hub.Fragments(Rarity.ULTRA_RARO) == 4),
            ("max_reached_day x 321",             () => Hub.MaxReachedDay == 321),
            ("gold x 1;gold;gold x 50",           () => Hub.gold == 102),
            ("gold x 1;gold x 3000000000",        () => Hub.gold == 103),
            ($"save x {game.Id}",                 () => SaveGameManager.instance!.lockSave && game.World.TimeScale == 0),
        ];
        // The word your_code voids the whole text, also the 5 gold before it. The first row proves
        // it, as gold would otherwise end at 105 and not at 100.
        RedeemCode.ProcessCode("gold x 5;your_code");
        // Gold goes 100, 101, 102, 103. In gold x 1;gold;gold x 50 the entry without an amount
        // ends the code, so 1 is paid and 50 is not, and in the row after it the 3000000000 is not
        // paid either. OVERLORD gives the hero overlord, so case does not matter there. The save
        // row comes last, as it locks saving and stops time for whatever follows.
        foreach (var (value, given) in table)
        {
            Assert.False(given(), $"{value} was there before");
            RedeemCode.ProcessCode(value);
            Assert.True(given(), value);
        }
    }
}
