using Ferrowick.Tests.Mail;

namespace Ferrowick.Tests.Shop;

/// <summary>The cloud's record of the packs that were taken, and the new game that gets them back.</summary>
public sealed class RestoreTests
{
    static FirebaseManager Manager => FirebaseManager.instance!;

    static void Record(GameFixture game, params string[] packs)
    {
        foreach (var pack in packs)
            game.Records.Push($"000-Purchases/{game.Id}", $"{pack} - 03/04/2026 12:00:00");
    }

    [Fact]
    public void A_take_is_recorded_and_a_gift_is_not()
    {
        using var game = new GameFixture();
        Packs.BuyProduct("small_coins");
        Packs.Process("large_coins", restorePurchase: true);
        game.Play(0.1f);
        Assert.StartsWith("small_coins - ", Assert.Single(game.Records.Get($"000-Purchases/{game.Id}").Children).Text);
    }

    [Fact]
    public void Choosing_the_character_of_a_new_game_gives_the_recorded_packs_back_once()
    {
        using var game = new GameFixture(story: true);
        Record(game, "daily_pack_2", "weeklyy_pack_1_ios", "stolen_treasure_1_forest", "daily_pack_2", "new_hiding_treasure_ios");
        Assert.True(game.Until(() => DialogueScreenManager.instance is not null, within: 10));
        var accept = DialogueScreenManager.instance!.Below<Button>().Single(button => button.Name.StartsWith("Accept"));
        Assert.True(game.Until(() => accept.Running, within: 10));
        accept.Click();
        Manager.RestorePurchase();
        Assert.True(game.Until(() => Manager.PurchaseRestored, within: 2));

        string[] restored = ["daily_pack_2", "stolen_treasure_1_forest", "daily_pack_2", "hiding_treasure"];
        Assert.Equal(restored, game.OnDisk().allBuyedIap.Select(taken => taken.iapName));
        Assert.True(game.OnDisk().purchaseRestored);
        game.Restart();
        Manager.RestorePurchase();
        game.Play(0.5f);
        Assert.Equal(restored, Hub.allBuyedIaps.Select(taken => taken.iapName));
        Assert.Equal(5, game.Records.Get($"000-Purchases/{game.Id}").Children.Count);
    }

    [Fact]
    public void A_game_older_than_ten_minutes_gets_nothing()
    {
        using var game = new GameFixture(from: new() { playtime = 601 });
        Record(game, "small_coins");
        Manager.RestorePurchase();
        game.Play(0.5f);
        Assert.False(Manager.PurchaseRestored || Hub.HasTaken("small_coins"));
    }

    [Fact]
    public void On_a_bad_line_a_take_is_recorded_later_and_the_packs_come_back_later()
    {
        using var game = new GameFixture();
        game.Line.Drop();
        Packs.BuyProduct("small_coins");
        game.Restart();
        Hub.allBuyedIaps.Clear();
        Manager.RestorePurchase();
        for (var second = 0; second < 35; second++)
            game.Step(1);
        Assert.False(Manager.PurchaseRestored);

        game.Line.Restore();
        Assert.True(game.Until(() => Manager.PurchaseRestored, within: 40));
        Assert.Single(game.Records.Get($"000-Purchases/{game.Id}").Children);
        Assert.True(Hub.HasTaken("small_coins"));
    }
}
