namespace Ferrowick.Tests.Look;

public class CosmeticTests
{
    static Cosmetic Look(string name) => Enum.GetValues<CustomItemType>().SelectMany(LookTables.All).First(look => look.name == name);

    [Fact]
    public void Each_currency_buys_and_is_paid()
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
    public void What_everybody_owns_is_there_from_the_first_minute()
    {
        using var game = new GameFixture();
        Assert.Equal(
            [6, 8, 14, 14, 15, 1, 1, 1],
            (
                (CustomItemType[])
                    [
                        CustomItemType.HAIR_COLOR,
                        CustomItemType.SKIN_COLOR,
                        CustomItemType.HAIR_STYLE,
                        CustomItemType.ARMOR_SKIN,
                        CustomItemType.WEAPON_SKIN,
                        CustomItemType.BORDER,
                        CustomItemType.TITLES,
                        CustomItemType.BACKGROUNDS,
                    ]
            ).Select(kind => LookTables.All(kind).Count(look => look.Has))
        );
        Assert.Equal(["none"], Hub.bordas);
        Assert.All(Enum.GetValues<CustomItemType>(), kind => Assert.True(LookTables.All(kind)[0].Has)); // what the wardrobe falls back to
        Assert.False(Hub.CanUnlockAnyCustom);
    }

    [Fact]
    public void A_look_is_new_when_it_is_free_to_take_and_not_won_elsewhere()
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
        Hub.gold = 5000;
        Assert.True(Look("maid") is { IsNew: false, ForSale: true } && Look("maid").CanBuy());
    }

    [Fact]
    public void Days_of_all_lands_count_together_and_power_comes_with_splendour()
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
