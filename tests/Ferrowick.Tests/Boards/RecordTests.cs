/*
 * Checks the player's public record on its way out and back, the players the game invents, their
 * nicknames, and the fame score. The manager sends the hub's state to the records and reads a
 * record back as a SocialPlayer; both report through callbacks, so time must be played before a
 * result can be checked. Tests also write, remove and read records directly, to see each side
 * alone. Random results are held by a fixed seed or by fed numbers.
 */
using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>A player's public record: what is published, what is read from it, and the players whom the game makes up.</summary>
public class RecordTests
{
    static FirebaseManager Manager => FirebaseManager.instance!;

    /// <summary>
    /// Turns the callback into a return value. A separate flag marks the answer, because null is
    /// itself an answer: it means that there is no such record.
    /// </summary>
    static SocialPlayer? Read(GameFixture game, string id)
    {
        SocialPlayer? player = null;
        var answered = false;
        Manager.PegarInformacoesDoPlayer(id, read => (player, answered) = (read, true));
        Assert.True(game.Until(() => answered, 1));
        return player;
    }

    [Fact]
    public void What_a_player_publishes_is_what_others_read()
    {
        using var game = new GameFixture(from: Strangers.Veteran(medal: 2));
        game.Play(1);
        Hub.hair = 4;
        Hub.armor = 3;
        Hub.titles = ["drunk_fighter", "vasto_lord"];
        Hub.unlockedInnateAbilities = ["fat", "titan"];
        Hub.MountId = "ancient_dragon";
        Hub.mountEvolves["ancient_dragon"] = 3;
        Hub.petsSettings["Bear"] = (24, 1);
        var published = Manager.GetMyOwnSocial();
        bool? written = null;
        Manager.SendPlayerSocialStats(result => written = result);
        game.Until(() => written != null, 1);

        Assert.True(written);
        var read = Read(game, game.Id)!;
        Assert.Equal(published, read);
        // The mount carries its evolution after a semicolon, hence "ancient_dragon;3". The hub's
        // armor is 3, but the record says -1.
        Assert.Equal(
            ("ancient_dragon;3", "ancient_dragon", -1, 2),
            (read.mountedId, read.mountedIdWithoutLevel, read.armor, read.iapLevel)
        );
        Assert.Equal(read.totalDamage, game.Records.Get($"000-CPList/{game.Id}").Whole);
        Assert.Equal(Hub.OwnRecipe, read.Recipe(canBeMounted: true));
        Assert.NotEqual(Hub.OwnRecipe, read.Recipe(canBeMounted: false));

        game.Line.Drop();
        // The value is still true from the first sending, so only a new callback can turn it
        // false: a lost line must be reported, not passed over.
        Manager.SendPlayerSocialStats(result => written = result);
        Assert.True(game.Until(() => written == false, 1));
    }

    [Fact]
    public void Nothing_is_published_while_looks_are_tried_on_and_the_chosen_one_afterwards()
    {
        using var game = new GameFixture(from: Strangers.Veteran());
        game.Play(1);
        NewCustomScreenManager.Show();
        Hub.hair = 6;
        // The callback must not run at all, not even to report a failure, since any call to it
        // fails the test.
        Manager.SendPlayerSocialStats(_ => Assert.Fail("nothing was to be sent"));
        game.Play(0.5f);
        Assert.NotEqual(6, Read(game, game.Id)?.hair);

        // Trying on becomes owning here; the record goes out only once the screen has closed.
        Hub.Worn(CustomItemType.HAIR_STYLE).ProcessPurchase();
        NewCustomScreenManager.instance!.Close();
        game.Play(1);
        Assert.Equal(6, Read(game, game.Id)!.hair);
    }

    [Fact]
    public void Waking_and_a_cloud_save_publish_the_record_unless_the_player_is_signed_out()
    {
        using var game = new GameFixture(from: Strangers.Veteran(name: ""));
        game.Play(1);
        Action[] occasions = [Wake, () => SaveGameManager.instance!.Save(uploadToCloud: true, forceUpload: true)];
        foreach (var occasion in occasions)
        {
            // Removed before each occasion, so that a record found afterwards can only come from
            // that one.
            game.Records.Remove("000-Social");
            occasion();
            game.Play(0.5f);
            Assert.Equal("Player", game.Records.Get($"000-Social/{game.Id}/SocialName").Text);
        }

        game.Records.Remove("000-Social");
        game.Device.SignedIn = () => false;
        Wake();
        game.Play(0.1f);
        Assert.False(game.Records.Get("000-Social").Exists);

        static void Wake()
        {
            SleepModeScreen.Show();
            SleepModeScreen.Hide();
        }
    }

    [Fact]
    public void A_hostile_record_reads_as_a_plain_player()
    {
        using var game = new GameFixture();
        game.Play(0.5f);
        game.Records.Set(
            "000-Social/a_7",
            new Dictionary<string, object?>
            {
                ["UID"] = "VastoLord5",
                ["Name"] = "<size=900>Bi;g\n" + new string('x', 10_000),
                ["MaxDay"] = int.MaxValue,
                ["MaxDayForest"] = "abc",
                ["MaxDaySnow"] = int.MaxValue,
                ["Heroes"] = true,
                ["TotalDamage"] = 1e30,
                ["SkinData"] = new Dictionary<string, object?>
                {
                    ["Hair"] = 9000,
                    ["Wing"] = -4,
                    ["Weapon"] = 777,
                },
            }
        );
        // Bad fields are replaced one by one, and the rest of the record is still used.
        var player = Read(game, "a_7")!;
        // The id comes from the record's key, not from its UID field. The name loses angle
        // brackets, semicolon and line break and is cut to 32 characters: 11 of "size=900Big" and
        // 21 of x.
        Assert.Equal(("a_7", "size=900Big" + new string('x', 21)), (player.uid, player.name));
        // Two regions at int.MaxValue and the unreadable one as 0 add up to twice int.MaxValue,
        // which needs a long. A true or 1e30 in place of a whole number reads as 0, and the
        // missing armor as -1.
        Assert.Equal((2L * int.MaxValue, 0, 0, -1), (player.DaysInAll, player.heroesCount, player.totalDamage, player.armor));
        Assert.Equal(("null", "null", "Player"), (player.socialName, player.mountedId, player.ShownSocialName));
        // Look numbers outside their tables must paint like a plain player with weapon 0.
        Assert.Equal(new SocialPlayer { weapon = 0 }.Recipe(canBeMounted: true), player.Recipe(canBeMounted: true));
        Assert.Null(Read(game, "a_8"));
    }

    [Fact]
    public void An_entry_in_the_bar_may_carry_the_record()
    {
        var entry = new BarSocialPlayer
        {
            updates = new()
            {
                ["UID"] = "a_1",
                ["Name"] = "Tansy",
                ["Class"] = 4L,
                ["Mounted"] = "0",
                ["timestamp"] = 1000L,
            },
        };
        // Fields missing from the entry keep the defaults of SocialPlayer, and the timestamp is
        // ignored.
        Assert.Equal(
            new SocialPlayer
            {
                uid = "a_1",
                name = "Tansy",
                evolution = 4,
                mountedId = "null;0",
            },
            entry.GetSocialPlayerValues()
        );

        // Unlike a record from the cloud, an entry with one unreadable field is refused as a
        // whole.
        entry.updates["Hair"] = "curly";

        Assert.Null(entry.GetSocialPlayerValues());
    }

    [Fact]
    public void Made_up_players_keep_to_their_bounds()
    {
        using var game = new GameFixture();
        // The seed makes the draws the same on each run, so the counts below cannot fail by
        // chance.
        game.Device.Random = new(seed: 1);
        var power = Hub.GetOnlineTotalStrenght(false);
        var opponents = Enumerable.Range(0, 1000).Select(_ => SocialPlayer.GenerateFakeHero()).ToList();
        Assert.All(
            opponents,
            opponent =>
            {
                Assert.Equal(("", "0;F"), (opponent.uid, opponent.pvpScore));
                Assert.InRange(opponent.totalDamage, 60, power + 999);
                Assert.InRange(opponent.name.Length, 1, 8);
            }
        );
        // About one opponent in five wears armor: 150 to 250 of 1000.
        Assert.InRange(opponents.Count(opponent => opponent.armor >= 0), 150, 250);

        var crowd = Enumerable.Range(0, 1000).Select(_ => SocialPlayer.RandomizePlayer()).ToList();
        // Equal recipes with and without mounts mean that nobody in the crowd rides.
        Assert.All(crowd, figure => Assert.Equal(figure.Recipe(canBeMounted: false), figure.Recipe(canBeMounted: true)));
        Assert.InRange(crowd.Count(figure => figure.wing > 0), 50, 130);
    }

    [Fact]
    public void A_nickname_takes_the_pieces_that_fit()
    {
        using var game = new GameFixture();
        double[] rolls = [0.82, 0.41, 0.77, OneOf(1, 3)];
        double[] fire = [OneOf(4, 163)];
        double[] twoDigits = [OneOf(1, 4), OneOf(0, 10), OneOf(7, 10)];
        double[] twoSyllables = [OneOf(1, 2), OneOf(0, 4), OneOf(7, 20), OneOf(0, 6)];
        // The numbers are used up in this order, so it must match the order in which the generator
        // draws. A draw added or moved there shifts all that follow.
        game.Device.Random.Feed([.. rolls, .. fire, .. twoDigits, .. twoSyllables]);
        Assert.Equal("Fire07Ka", NicknameGenerator.GenerateNickname());

        // Aims at the middle of a slot, so rounding cannot tip it into the next: digit 7 of 10 is
        // 7.5 / 10 = 0.75. With digit 0 before it, this gives the "07" of the name.
        static double OneOf(int index, int count) => (index + 0.5) / count;
    }

    /// <summary>
    /// Day 1 earns nothing, the next ten days 1 each, the ten after them 2 each, and so on: day 11
    /// gives 10, day 12 gives 12, day 21 gives 10 + 20 = 30, together 52. Fractions are dropped for
    /// each entry before adding: 30 × 1.125 = 33.75 counts as 33, twice 66. Past day 100,000 hardly
    /// anything is added: 2,250 more days bring 2.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 1 }, 0, 0, 0, 0)]
    [InlineData(new[] { 11 }, 0, 0, 0, 10)]
    [InlineData(new[] { 21, 11, 12 }, 0, 0, 0, 52)]
    [InlineData(new[] { 21 }, 500, 0, 0, 60)]
    [InlineData(new[] { 21, 21 }, 0, 0.125f, 0, 66)]
    [InlineData(new[] { 1001 }, 3, 0.12f, 0.0075f, 57_289)]
    [InlineData(new[] { 100_000 }, 0, 0, 0, 500_040_000)]
    [InlineData(new[] { 102_250 }, 0, 0, 0, 500_040_002)]
    public void Fame_is_the_days_raised_by_rebirths_heroes_and_pets(int[] days, int rebirths, float heroes, float pets, long fame) =>
        Assert.Equal(fame, Fame.Score(days, rebirths, heroes, pets));

    /// <summary>
    /// Day 1001 alone is worth 50,500. The common pet adds 0.1 percent below level 25, 0.2 from 25
    /// and 0.4 from 50: 50,550 with the half dropped, 50,601 and 50,702.
    /// </summary>
    [Theory, InlineData(24, 50_550), InlineData(25, 50_601), InlineData(49, 50_601), InlineData(50, 50_702)]
    public void A_pet_adds_to_fame_by_its_tier_and_a_hero_by_his_rarity_and_stars(int level, long fame)
    {
        using var game = new GameFixture();
        Lands.MaxReachedDayExpeditions[0] = 1001;
        // Heroes raise fame too, so they are cleared to leave the pet as the only bonus.
        Hub.allBuyedHeroes.Clear();
        Hub.petsSettings[MainBehaviour.pets.Values.First(pet => pet.petRarity == PetRarity.COMUM).petName] = (level, 0);
        Assert.Equal(fame, Fame.OfThePlayer());

        var rare = Hub.heroes.Values.First(hero => hero.rarity == Rarity.RARO);
        Hub.allBuyedHeroes[Hub.GetLevel2Hero(rare.name)] = 1;
        Hub.allBuyedHeroes[Hub.heroes.Values.First(hero => hero.rarity == Rarity.LENDARIO)] = 1;
        Hub.allBuyedHeroes[rare] = 0;
        Assert.Equal(0.04f + 0.12f, Fame.HeroesFamePercentage());
    }

    /// <summary>
    /// The first region's board opens at day 50, or sooner for a player with a pack; the other two
    /// already take day 7. A version that is not allowed reaches no board.
    /// </summary>
    [Theory]
    [InlineData(0, 49, false, true, null)]
    [InlineData(0, 50, false, true, Databases.Main)]
    [InlineData(0, 49, true, true, Databases.Main)]
    [InlineData(1, 7, false, true, Databases.Forest)]
    [InlineData(2, 7, false, true, Databases.Snow)]
    [InlineData(0, 50, false, false, null)]
    public void Scores_go_to_the_regions_board_once_the_player_belongs_there(
        int region,
        int day,
        bool hasPack,
        bool allowedVersion,
        string? board
    )
    {
        using var game = new GameFixture();
        game.Play(1);
        Lands.CurrentExpedition = region;
        Lands.MaxReachedDayExpeditions[region] = day;
        if (hasPack)
            Hub.allBuyedIaps.Add(new() { iapName = "small_coins" });
        if (!allowedVersion)
            game.Device.Version = "0.0";
        Manager.SendPlayerSocialStats();
        game.Play(0.1f);

        // The public record is written in every case, even when the scores are held back.
        Assert.True(game.Records.Get($"000-Social/{game.Id}").Exists);
        // Fame goes to the main database whatever the region; only the day's rank goes to the
        // region's own.
        Assert.Equal(board == null ? null : (long)Fame.OfThePlayer(), game.Records.In(Databases.Main).Get($"000-TopAll/{game.Id}").Whole);
        // Looks into all three databases, so a day written to the wrong one, or to a second one,
        // is found.
        foreach (var database in (string[])[Databases.Main, Databases.Forest, Databases.Snow])
            Assert.Equal(database == board ? day : null, game.Records.In(database).Get($"000-DayRankAll/{game.Id}").Whole);
    }
}
