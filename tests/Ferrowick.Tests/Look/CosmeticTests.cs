namespace Ferrowick.Tests.Look;

public class CosmeticTests
{
    static Cosmetic Look(string name) => Enum.GetValues<CustomItemType>().SelectMany(LookTables.All).First(look => look.name == name);

    [Fact]
    public void A_look_can_be_bought_with_each_currency_and_only_that_one_is_paid()
    {
        using var game = new GameFixture();
        foreach (var type in Enum.GetValues<BuyType>().Except([BuyType.NONE]))
        {
            (Hub.rubiesCount, Hub.lagrima, Hub.gold, Hub.horns) = (500, 500, 500, 500);
            for (var rarity = Rarity.NORMAL; rarity <= Rarity.ULTRA_RARO; rarity++)
                Hub.SetFragments(rarity, 500);
            var hat = new Cosmetic($"bought with {type}", "", type, 500) { kind = CustomItemType.HAIR_STYLE };
            Assert.True(hat.CanBuy() && !hat.Has);
            hat.ProcessPurchase();
            Assert.True(hat.Has && !hat.CanBuy());
            Assert.Equal(7 * 500, (int)Enum.GetValues<BuyType>().Select(Hub.Purse).Aggregate(BigInteger.Add));
            hat.ProcessPurchase();
            Assert.Single(Hub.BuyedHairs, hat.name);
        }
    }

    [Fact]
    public void A_new_player_owns_the_free_looks_of_every_kind()
    {
        using var game = new GameFixture();
        (CustomItemType Kind, int Count)[] free =
        [
            (CustomItemType.HAIR_COLOR, 6),
            (CustomItemType.SKIN_COLOR, 8),
            (CustomItemType.HAIR_STYLE, 14),
            (CustomItemType.ARMOR_SKIN, 14),
            (CustomItemType.WEAPON_SKIN, 15),
            (CustomItemType.BORDER, 1),
            (CustomItemType.TITLES, 1),
            (CustomItemType.BACKGROUNDS, 1),
        ];
        Assert.Equal(free, free.Select(row => (row.Kind, LookTables.All(row.Kind).Count(look => look.Has))));
        Assert.Equal(["none"], Hub.bordas);
        // The wardrobe falls back to the first look of a kind, so everybody must own it.
        Assert.All(Enum.GetValues<CustomItemType>(), kind => Assert.True(LookTables.All(kind)[0].Has));
        Assert.False(Hub.CanUnlockAnyCustom);
    }

    [Fact]
    public void A_look_is_new_when_it_can_be_claimed_for_free_and_is_not_kept_for_rewards()
    {
        using var game = new GameFixture();
        Hub.mountEvolves["cerberus"] = 2;
        Assert.False(Look("borda_cerberus").IsNew);
        Hub.mountEvolves["cerberus"] = 3;
        Assert.True(
            Look("borda_cerberus") is { IsNew: true, ForSale: true }
                && Hub.CanUnlockAnyCustom
                && MainBehaviour.HasNew(CustomItemType.BORDER)
        );
        Look("borda_cerberus").ProcessPurchase();
        Assert.False(Hub.CanUnlockAnyCustom);
        Assert.All(
            (string[])["levi", "Hair_26", "finger", "borda_agua", "vasto_lord", "background_neve"],
            name => Assert.True(Look(name) is { IsNew: false, ForSale: false, Has: false })
        );

        // A free armor waits in a tab that is still locked, so nothing may point there yet.
        Hub.allBuyedArmors.Clear();
        Assert.Contains(LookTables.All(CustomItemType.ARMOR_SKIN), look => look.IsNew);
        Assert.False(Hub.CanUnlockAnyCustom);
        Hub.mainHeroAlreadyGet1000 = true;
        Assert.True(Hub.CanUnlockAnyCustom);

        Hub.gold = 5000;
        Assert.True(Look("maid") is { IsNew: false, ForSale: true } && Look("maid").CanBuy());
    }

    [Fact]
    public void A_condition_counts_the_days_of_all_regions_and_owned_looks_add_combat_power()
    {
        using var game = new GameFixture();
        (Lands.MaxReachedDayExpeditions[0], Lands.MaxReachedDayExpeditions[1], Lands.MaxReachedDayExpeditions[2]) = (400, 350, 249);
        Assert.EndsWith("999/1.00K", Look("borda_correntes").Condition);
        Lands.MaxReachedDayExpeditions[2]++;
        Assert.True(Look("borda_correntes").IsNew);

        var before = Hub.GetOnlineTotalStrenght(false);
        foreach (var border in LookTables.borders)
            Hub.Recieve(border.name, 1);
        foreach (var armor in LookTables.allArmors)
            Hub.Recieve(armor.name, 1);
        Assert.Equal(2835, Hub.GetOnlineTotalStrenght(false) - before);
    }
}
