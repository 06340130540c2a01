namespace Ferrowick.Tests.Shop;

public class ShopScreenTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void Tabs_and_late_videos_are_refused_until_they_are_unlocked(bool wide)
    {
        using var game = new GameFixture(wide);
        game.Play(0.5f);
        game.Click("Shop");
        game.Play(0.5f);
        foreach (var page in (string[])["Scrolls", "Mounts", "HeroRoom"])
            Assert.Equal("Treasure", Shown(page));
        game.Click("watch_amaterasu/Watch");
        game.Click("watch_kage/Watch");
        Assert.Null(VideoScreen.instance);

        // One mount does not open its page yet, so nothing points there either.
        MainBehaviour.effectiveItems["shark"].Unlock();
        Assert.Equal("Treasure", Shown("Mounts"));
        Assert.False(Hub.HasNewMountForSale);
        MainBehaviour.effectiveItems["javali"].Unlock();
        Assert.True(Hub.HasNewMountForSale);
        Lands.MaxReachedDayExpeditions[0] = 1000;
        foreach (var page in (string[])["Scrolls", "Mounts", "HeroRoom"])
            Assert.Equal(page, Shown(page));
        Assert.False(Hub.CheckNewMountShopAlert);
        Assert.Equal("Treasure", Shown("Treasure"));
        game.Click("watch_amaterasu/Watch");
        Assert.NotNull(VideoScreen.instance);

        string Shown(string page)
        {
            game.Click("Tab_" + (page == "HeroRoom" ? "hero_room" : page.ToLowerInvariant()));
            game.Play(0.1f);
            return ShopScreenManager
                .instance!.Find("Screen")!
                .Children.Single(child => child is { Running: true, Name: "Treasure" or "Scrolls" or "Mounts" or "HeroRoom" })
                .Name;
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_pack_of_the_day_can_be_taken_twice(bool wide)
    {
        using var game = new GameFixture(wide);
        List<string> refusals = [];
        Hub.Calls.Warning += refusals.Add;
        Packs.AddExp(29);
        for (var time = 0; time < 3; time++)
        {
            game.PinMedals();
            game.Play(0.6f);
            game.Click("Shop");
            game.Play(0.5f);
            game.Click("Tab_hero_room");
            game.Play(0.1f);
            game.Click(time < 2 ? "daily_pack_1/Take" : "daily_pack_1/Back");
            game.Play(0.6f);
            Assert.Equal(time == 2, ShopScreenManager.instance != null);
        }
        Assert.Equal((240, 30, "purchase_limit_packs"), (Hub.gold, Hub.Fragments(Rarity.RARO), refusals.Single()));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Chests_cost_coins_and_five_are_cheaper(bool wide)
    {
        using var game = new GameFixture(wide);
        Hub.gold = 239;
        game.Play(0.5f);
        game.Click("Shop");
        game.Play(0.5f);
        game.Click("rare_chest/Buy");
        game.Play(0.5f);
        game.Click("OpenCountSwitch");
        game.Click("Summon");
        Assert.Equal((239, 0), (Hub.gold, Hub.totalRareChestsOpened));
        Hub.gold = 241;
        game.Click("Summon");
        game.Play(0.6f);
        Assert.Equal((1, 5, true), (Hub.gold, Hub.totalRareChestsOpened, OpenChestScreenManager.instance != null));
    }

    [Fact]
    public void Five_coin_videos_pay_each_day_and_the_chests_wait_begins_even_if_its_video_is_skipped()
    {
        using var game = new GameFixture();
        var now = new DateTime(2026, 3, 4, 12, 0, 0);
        game.Device.Now = () => now;
        // The clock check, every two minutes, makes the free chest available.
        game.Play(121);
        List<string> refusals = [];
        Hub.Calls.Warning += refusals.Add;
        Videos.Play = answer => answer(true);
        for (var i = 0; i < 6; i++)
            Hub.WatchToWinCoin();
        Assert.Equal((40, 40, "already_watched"), (Hub.gold, Hub.totalgold, refusals.Single()));

        Assert.True(Hub.canClaimCommonChest);
        Videos.Play = answer => answer(false);
        Hub.WatchToWinChest();
        Hub.WatchToWinChest();
        game.Play(0.1f);
        Assert.Equal((0, false, now.AddHours(4)), (Hub.totalNormalChestsOpened, Hub.canClaimCommonChest, Hub.claimChestTime));
        Assert.Equal("04h 00m", Hub.timeToWatchChestText);
        now = now.AddHours(4).AddSeconds(1);
        Hub.CheckUtcTime();
        game.Play(0.1f);
        Videos.Play = answer => answer(true);
        Hub.WatchToWinChest();
        Assert.Equal(1, Hub.totalNormalChestsOpened);
    }
}
