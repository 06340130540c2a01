namespace Ferrowick.Tests.Shop;

public class PackTests
{
    readonly World world = new();
    readonly MainBehaviour hub;
    readonly List<string> refusals = [];

    public PackTests()
    {
        hub = world.AddHubWithoutScreen();
        world.Device.Now = () => new DateTime(2026, 3, 4, 12, 0, 0);
        hub.Calls.Warning += refusals.Add;
    }

    [Theory]
    [InlineData("small_coins", "gold 160", "gold 80", "gold 120")]
    [InlineData(
        "daily_pack_2",
        "gold 900, bau_lendario 2, bau_raro 2, bau_normal 2",
        "gold 450, bau_lendario 1, bau_raro 1, bau_normal 1",
        "gold 674, bau_lendario 2, bau_raro 2, bau_normal 2"
    )]
    [InlineData("stolen_treasure_3", "gold 2000, remove_ads 1", "gold 3000", "gold 3500")]
    [InlineData(
        "bundle_jutsu_1",
        "jutsu_amaterasu 1, jutsu_kage 1, gold 1000",
        "jutsu_amaterasu 1, jutsu_kage 1",
        "jutsu_amaterasu 1, jutsu_kage 1, gold 250"
    )]
    [InlineData("golden_wings_pack", "gold 750, golden_wings 1", "gold 750, golden_wings 1", "gold 750, golden_wings 1")]
    [InlineData("growth_pack", "", "", "")]
    public void A_pack_holds_more_the_first_time_and_at_a_feast(string id, string first, string later, string feast)
    {
        var pack = Pack.Find(id)!;
        Assert.Equal((first, later, feast), (Words(true, false), Words(false, false), Words(false, true)));
        string Words(bool first, bool feast) => string.Join(", ", pack.Holds(first, feast).Select(good => $"{good.name} {good.amount}"));
    }

    [Fact]
    public void Every_pack_can_be_had_and_each_thing_in_it_arrives()
    {
        hub.Calls.OpenChests = (_, _) => false;
        foreach (var pack in MyIAPManager.Iaps.Where(pack => !pack.contents.Contains("devil_fruit")))
            Packs.Process(pack.id_android);
        Assert.Empty(world.Errors);
        Assert.Equal(38 - 1, hub.allBuyedIaps.Count);
        Assert.True(hub.HalfEnemies && hub.DoubleTraveller && Videos.RemoveAds);
        Assert.Equal(["ice_wings", "golden_wings"], hub.buyedWings);
        Assert.Equal("shark", hub.MountId);
        Assert.True(hub.Orbs(PetRarity.DEMONIACO) > 0 && hub.eggsQueued.Count > 0);
        Assert.Equal(hub.gold, hub.totalgold);
    }

    [Fact]
    public void An_owned_mount_turns_into_fragments_and_owned_golden_wings_give_nothing()
    {
        Packs.Process("dark_treasure_2");
        var (horns, before) = (hub.horns, hub.Fragments(Rarity.ULTRA_RARO));
        (hub.mountEvolves["shark"], hub.MountId) = (3, "");
        Packs.Process("dark_treasure_2");
        Assert.Equal(
            (5000, 7500, 0, 20, 3, "shark"),
            (horns, hub.horns, before, hub.Fragments(Rarity.ULTRA_RARO), hub.mountEvolves["shark"], hub.MountId)
        );

        Packs.Process("golden_wings_pack");
        var gold = hub.gold;
        Packs.Process("golden_wings_pack");
        Assert.Equal((gold, 1), (hub.gold, hub.allBuyedIaps.Count(taken => taken.iapName == "golden_wings_pack")));
    }

    [Fact]
    public void A_pack_is_given_at_once_to_a_player_who_is_signed_in()
    {
        Packs.BuyProduct("small_coins");
        Assert.Equal(160, hub.gold);

        world.Device.SignedIn = () => false;
        Packs.BuyProduct("small_coins");
        Assert.Equal(("gplay_login_needed", 160), (refusals.Single(), hub.gold));
    }

    [Theory]
    [InlineData("giant_coins", "20 coin", "")]
    [InlineData("daily_pack_1_ios", "20 coin", "20 fragment_ultra_raro, 20 fragment_ultra_raro")]
    [InlineData("dark_treasure_1", "", "")]
    [InlineData("dark_treasure_2", "new_mount_unlocked", "")]
    [InlineData("dark_treasure_2_ios", "", "")]
    [InlineData("bundle_jutsu_1", "scrolls_unlocked, 50 coin", "")]
    public void A_pack_shows_its_own_flights_and_screens(string pack, string atOnce, string later)
    {
        List<string> shown = [];
        hub.Calls.WinEffect += (kind, icons) => shown.Add($"{icons} {kind}");
        hub.Calls.Won += (_, what, _) => shown.Add(what);
        Packs.Process(pack);
        Assert.Equal(atOnce, string.Join(", ", shown));
        shown.Clear();
        world.Step(1.1f);
        Assert.Equal(later, string.Join(", ", shown));
    }

    [Theory, InlineData("daily_pack_2", "bau_raro;2"), InlineData("daily_pack_2_ios", "bau_raro;1")]
    public void The_first_daily_chests_are_doubled_under_one_id_only(string pack, string chests)
    {
        Packs.Process(pack);
        Assert.Equal(900, hub.gold);
        Assert.Contains(chests, hub.waitingRewards);
    }

    [Fact]
    public void A_pack_has_one_first_take_and_a_champions_pack_has_one_in_each_season()
    {
        Assert.True(hub.FirstBuy("remove_ads") && hub.FirstBuy("daily_pack_1") && hub.FirstBuy("champion_treasure_1"));
        Packs.Process("small_coins");
        Assert.Equal(
            (true, false, false),
            (hub.FirstBuy("medium_coins"), hub.FirstBuy("small_coins"), hub.FirstBuy("champion_treasure_1"))
        );

        hub.DuelSeason = "Season_1";
        Packs.Process("champion_treasure_1");
        Assert.Equal((false, 0), (hub.FirstBuy("champion_treasure_1"), hub.allBuyedResetableIaps.Count));
        hub.DuelSeason = "Season_2";
        Packs.Process("champion_treasure_1");
        Assert.Equal(
            (false, false, true),
            (hub.FirstBuy("champion_treasure_1"), hub.FirstBuy("champion_treasure_1_ios_new"), hub.FirstBuy("champion_treasure_2"))
        );
        hub.DuelSeason = "Season_3";
        Assert.True(hub.FirstBuy("champion_treasure_1"));
    }

    [Theory]
    [
        InlineData(3, 0),
        InlineData(4, 1),
        InlineData(13, 1),
        InlineData(14, 2),
        InlineData(29, 3),
        InlineData(100, 4),
        InlineData(9999, 8),
        InlineData(10000, 0)
    ]
    public void The_rank_follows_the_experience_within_its_ladder(int exp, int rank)
    {
        Packs.AddExp(exp);
        Assert.Equal(rank, Packs.IapLevel);
    }

    [Fact]
    public void Each_new_rank_announces_its_medal_and_only_a_damaged_rank_falls()
    {
        List<int> medals = [];
        hub.Calls.MedalWon += medals.Add;
        Packs.AddIap("large_coins", showLayout: true);
        Assert.Equal([1, 2, 3], medals);
        Packs.AddIap("weeklyy_pack_2_ios", showLayout: true);
        Assert.Equal([1, 2, 3, 4], medals);
        Packs.AddExp(100_000);
        Assert.Equal((4, "medal_4"), (Packs.GetIapLevel, Packs.GetCurrentIapMedal()!.medalName));
        hub.globalOrderAcess = true;
        foreach (var damaged in (int[])[12, -1])
        {
            Packs.IapLevel = damaged;
            Packs.CheckIapLevel(showLayout: true);
            Assert.Equal((0, 0, 3), (Packs.IapExp, Packs.IapLevel, Packs.GetIapLevel));
        }
        Assert.Equal([1, 2, 3, 4], medals);
    }

    [Fact]
    public void The_talents_of_a_packs_fruits_are_granted_before_the_first_is_eaten()
    {
        using var game = new GameFixture();
        Packs.BuyProduct("hiding_treasure");
        game.Play(1.5f);
        Assert.Equal((2, 2, 100_000), (Hub.unlockedInnateAbilities.Count, Hub.eggsQueued.Count + Hub.hatchingEgg.Count, Hub.gold));
        Hub.DuelSeason = "Season_2";
        Hub.alreadyChooseName = true;
        Packs.BuyProduct("champion_treasure_4");
        game.Play(0.1f);
        Assert.Equal((3, false, true), (Hub.unlockedInnateAbilities.Count, Hub.alreadyChooseName, Hub.BuyedHairs.Contains("Hair_6")));
    }

    [Fact]
    public void Packs_and_rank_survive_a_restart()
    {
        using var game = new GameFixture();
        game.Play(0.5f);
        Packs.BuyProduct("daily_pack_1");
        Packs.BuyProduct("jutsu_kage");
        game.Play(0.1f);
        game.Restart();
        game.Play(0.5f);
        Assert.Equal(
            (160, 1, 52, 3, true),
            (Hub.gold, Hub.TakenThisPeriod("daily_pack_1"), Packs.IapExp, Packs.IapLevel, Hub.DoubleTraveller)
        );
        Assert.Equal(["daily_pack_1", "jutsu_kage"], Hub.allBuyedIaps.Select(taken => taken.iapName));
    }
}
