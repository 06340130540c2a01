namespace Ferrowick.Tests.Rewards;

public class RewardTests
{
    readonly World world = new();
    readonly MainBehaviour hub;
    readonly List<string> won = [];

    public RewardTests()
    {
        hub = world.AddHubWithoutScreen();
        hub.PossibilityCheck();
        hub.Calls.Won += (_, text, _) => won.Add(text);
        hub.Calls.WinEffect += (kind, _) => won.Add(kind);
    }

    [Fact]
    public void Each_kind_of_reward_is_granted_and_announced()
    {
        (string Name, int Quantity, Func<object> Gained, object Amount, string Shown)[] rewards =
        [
            ("gold", 500, () => (hub.gold, hub.totalgold), ((BigInteger)500, 500), "coin"),
            ("total_gold", 20, () => (hub.gold, hub.totalgold), ((BigInteger)500, 520), ""),
            ("rubi", 7, () => hub.rubiesCount, (BigInteger)7, "rubi"),
            ("lagrima", 3, () => (hub.lagrima, hub.totalLagrima), ((BigInteger)3, (BigInteger)3), "lagrima"),
            ("total_lagrima", 4, () => (hub.lagrima, hub.totalLagrima), ((BigInteger)3, (BigInteger)7), ""),
            ("horn", 2, () => hub.horns, (BigInteger)2, "horn"),
            ("boss_horn", 1, () => hub.horns, (BigInteger)3, "horn"),
            ("fragment_n", 11, () => hub.Fragments(Rarity.NORMAL), 11, "fragment_normal"),
            ("fragmento_r", 12, () => hub.Fragments(Rarity.RARO), 12, "fragment_raro"),
            ("fragmento_sr", 13, () => hub.Fragments(Rarity.SUPER_RARO), 13, "fragment_super_raro"),
            ("fragmento_ur", 14, () => hub.Fragments(Rarity.ULTRA_RARO), 14, "fragment_ultra_raro"),
            ("bau_raro", 3, () => hub.waitingRewards.Single(), "bau_raro;3", ""),
            ("golden_d_dice", 9, () => hub.waitingRewards[^1], "golden_d_dice;1", ""),
            ("secret_order_acess", 1, () => hub.globalOrderAcess, true, ""),
            ("pet_slot_4", 1, () => (hub.unlockPetSlot3, hub.unlockPetSlot4), (false, true), "new_pet_slot_unlocked"),
            ("ice_wings", 1, () => (hub.WingId, hub.wingEvolves["ice_wings"]), ("ice_wings", 1), "new_wing"),
            ("Hair_26", 1, () => hub.BuyedHairs.Contains("Hair_26"), true, "new_hair"),
            ("asta", 1, () => (hub.allBuyedArmors.Count, hub.allBuyedWeapons.Count), (1, 0), "new_armor"),
            ("borda_agua", 1, () => hub.bordas.Single(), "borda_agua", "new_border_1"),
            ("katana", 1, () => hub.allBuyedWeapons.Single(), "katana", "new_weapon"),
            ("background_arena", 1, () => hub.backgrounds.Single(), "background_arena", "new_background_unlocked"),
            ("mimic", 5, () => hub.HeroCount("mimic"), 1, "new_hero_unlocked"),
            ("shark", 1, () => (hub.MountId, hub.mountEvolves["shark"]), ("shark", 1), "new_mount_unlocked"),
            ("meat", 1, () => hub.gold, (BigInteger)500, ""),
            ("nobody_knows", 1, () => hub.gold, (BigInteger)500, ""),
        ];
        foreach (var (name, quantity, gained, amount, shown) in rewards)
        {
            won.Clear();
            hub.Recieve(name, quantity);
            Assert.Equal((name, amount, shown), (name, gained(), string.Join(",", won)));
        }
    }

    [Fact]
    public void A_reward_granted_twice_costs_nothing_and_takes_no_stars()
    {
        hub.gold = 100;
        foreach (var name in (string[])["akatsuki", "akatsuki", "katana", "katana", "nimbus"])
            hub.Recieve(name, 1);
        Assert.Equal((100, 3), (hub.gold, won.Count));
        hub.mountEvolves["nimbus"] = 2;
        hub.Recieve("nimbus", 1);
        Assert.Equal((2, 1), (hub.mountEvolves["nimbus"], hub.allPlayerEffectiveItems.Count));
    }

    [Fact]
    public void Every_catalogued_reward_has_a_picture_path() =>
        Assert.All(MainBehaviour.items.Values, item => Assert.NotEqual("", item.bigPath));

    [Fact]
    public void A_chest_waits_until_the_last_one_is_closed()
    {
        var open = false;
        List<int> opened = [];
        hub.Calls.OpenChests = (_, count) =>
        {
            if (open)
                return false;
            opened.Add(count);
            return open = true;
        };
        hub.Recieve("bau_normal", 1);
        hub.Recieve("bau_normal", 2);
        Assert.Equal([1], opened);
        open = false;
        hub.CheckEnqueueChests();
        world.Step(0.2f);
        Assert.Equal([1], opened);
        world.Step(0.2f);
        Assert.Equal([1, 2], opened);
        Assert.Empty(hub.waitingRewards);
    }

    [Fact]
    public void Each_reached_step_of_a_growth_fund_pays_once()
    {
        Assert.All(
            from land in (int[])[0, 1, 2]
            from step in MainBehaviour.GrowthRewardItems(land)
            from item in step.items
            select item.itemName,
            name => Assert.Contains(name, MainBehaviour.items.Keys)
        );
        (Lands.MaxReachedDayExpeditions[1], world.Add(new BattleBehaviour()).Day) = (100, 22);
        var claimed = from land in (int[])[0, 1, 2] select MainBehaviour.GrowthRewardItems(land).Count(step => step.TryClaim(land));
        Assert.Equal([1, 3, 0], claimed.ToList());
        Assert.Equal((500 + 800 + 200 + 200, 200), (Hub.gold, Hub.Fragments(Rarity.NORMAL)));
        Assert.Equal([0, 0, 0], claimed.ToList());
    }
}
