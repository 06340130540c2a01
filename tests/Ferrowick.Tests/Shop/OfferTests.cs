namespace Ferrowick.Tests.Shop;

public class OfferTests
{
    DateTime now = new(2026, 3, 4, 12, 0, 0);

    GameFixture Open(bool wide = true)
    {
        var game = new GameFixture(wide);
        game.Device.Now = () => now;
        game.Play(0.5f);
        return game;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_treasure_can_be_taken_twice_within_its_day(bool wide)
    {
        using var game = Open(wide);
        Hub.Offer("stolen_treasure_3");
        for (var time = 0; time < 2; time++)
        {
            game.Play(1);
            if (time > 0)
                game.Click("Offers/stolen_treasure_3");
            game.Play(0.6f);
            game.Click("PromoScreen/Base/Take");
            game.Play(0.8f);
            game.PinMedals();
            Assert.Null(PromoScreenManager.instance);
        }
        Assert.Equal((5000, true), (Hub.gold, Videos.RemoveAds));
        // The offer is used up, so this press closes it for good.
        game.Click("Offers/stolen_treasure_3");
        game.Play(1);
        Assert.Null(PromoScreenManager.instance);
        Assert.False(MainCanvas.instance!.topView.Find("CityThings/Offers/stolen_treasure_3")!.Active);
        Hub.Offer("stolen_treasure_3");
        game.Restart();
        Assert.False(Hub.IsOnOffer("stolen_treasure_3"));
    }

    [Theory, InlineData("stolen_treasure_5"), InlineData("dark_treasure_3"), InlineData("dark_treasure_5")]
    public void A_saved_offer_without_a_pack_opens_empty_and_runs_out(string offer)
    {
        using var game = Open();
        Hub.offerEnds[offer] = now.AddHours(1);
        game.Restart();
        Assert.True(Hub.IsOnOffer(offer));

        MainCanvas.OpenPromoScreen(MainCanvas.NumberedOffers.ToList().IndexOf(offer) + 1);
        game.Play(0.6f);
        Assert.True(PromoScreenManager.instance!.Find("Base/Empty")!.Active);
        Assert.Null(PromoScreenManager.instance.Find("Base/Take"));

        now = now.AddHours(1);
        game.Play(2);
        Assert.Equal((null, DateTime.MaxValue), (PromoScreenManager.instance, Hub.OfferEnd(offer)));
    }

    [Fact]
    public void An_offer_that_runs_out_closes_itself_for_good()
    {
        using var game = Open();
        Hub.Offer("stolen_treasure_4");
        game.Play(1);
        Assert.Equal("24:00:00", ((Text)PromoScreenManager.instance!.Find("Base/Scene/Timer/TimerText")!).Value);
        now = now.AddHours(24);
        game.Play(2);
        Assert.Equal((null, DateTime.MaxValue), (PromoScreenManager.instance, Hub.OfferEnd("stolen_treasure_4")));
        Hub.Offer("stolen_treasure_4");
        game.Play(1);
        Assert.Null(PromoScreenManager.instance);
    }

    [Fact]
    public void Champions_have_new_offers_each_season_and_some_treasures_come_back_once()
    {
        using var game = Open();
        Hub.DuelSeason = "Season_2";
        Packs.Process("champion_treasure_2");
        Hub.Offer("champion_treasure_2");
        // The offer begins when the cloud has told the time.
        game.Play(0.1f);
        Assert.Equal((1, now.AddHours(24)), (Hub.OfferTaken("champion_treasure_2"), Hub.OfferEnd("champion_treasure_2")));
        Hub.DuelSeason = "Season_3";
        Assert.Equal((0, false), (Hub.OfferTaken("champion_treasure_2"), Hub.WasOffered("champion_treasure_2")));
        Hub.CheckOffers("D");
        game.Play(0.1f);
        Assert.Equal(
            (true, true, false),
            (Hub.IsOnOffer("champion_treasure_1"), Hub.IsOnOffer("champion_treasure_2"), Hub.IsOnOffer("champion_treasure_3"))
        );

        Packs.Process("stolen_treasure_1");
        Hub.EndOffer("stolen_treasure_1");
        (Hub.sharedWithFriend, Hub.totalNormalChestsOpened) = (true, 25);
        Hub.Offer("stolen_treasure_1");
        game.Play(0.1f);
        Assert.Equal((0, true), (Hub.OfferTaken("stolen_treasure_1"), Hub.IsOnOffer("stolen_treasure_1")));
        Hub.EndOffer("stolen_treasure_1");
        Hub.Offer("stolen_treasure_1");
        game.Play(0.1f);
        Assert.False(Hub.IsOnOffer("stolen_treasure_1"));
    }

    [Fact]
    public void A_champions_offer_counts_down_on_its_button_outside_the_bar()
    {
        using var game = Open();
        Hub.MaxReachedDay = 30;
        Hub.offerEnds["champion_treasure_2"] = now.AddHours(2);
        BarScreenManager.Show();
        game.Play(0.5f);
        var timer = (Text)game.Named("ChampionTreasure2/TimeLeft/Timer");
        Assert.Equal(("02:00:00", false), (timer.Value, timer.Colour == Lettering.Refused));
        now = now.AddSeconds(1);
        game.Play(0.1f);
        Assert.Equal(("01:59:59", true), (timer.Value, timer.Colour == Lettering.Refused));
    }

    [Fact]
    public void Offers_that_begin_together_open_one_after_the_other_also_after_a_restart()
    {
        using var game = Open();
        Hub.CheckOffers("C");
        game.Play(1);
        Assert.Equal("champion_treasure_1", OnlyOffer());
        game.Click("PromoScreen/Base/Take");
        game.Play(2.5f);
        Assert.Single(Hub.allBuyedIaps);
        Assert.Equal("champion_treasure_2", OnlyOffer());

        game.Restart();
        game.Play(1);
        Assert.Equal("champion_treasure_3", OnlyOffer());
        PromoScreenManager.instance!.Close();
        game.Play(3);
        Assert.Null(PromoScreenManager.instance);

        string OnlyOffer()
        {
            Assert.Single(game.World.Below<PromoScreenManager>());
            return MainCanvas.NumberedOffers.Single(PromoScreenManager.IsOpen);
        }
    }

    [Fact]
    public void The_popup_waits_for_a_slow_cloud()
    {
        using var game = Open();
        var letThrough = game.Line.HoldBack();
        Hub.Offer("stolen_treasure_3");
        game.Play(0.5f);
        Assert.False(Hub.IsOnOffer("stolen_treasure_3"));

        // The same event again, before the answer
        Hub.Offer("stolen_treasure_3");
        letThrough();
        Assert.True(game.Until(() => PromoScreenManager.instance != null, within: 1));
        game.Play(0.5f);
        Assert.Single(game.World.Below<PromoScreenManager>());
    }

    [Fact]
    public void An_offer_waits_until_the_player_has_seen_what_he_has_won_and_heard_who_speaks()
    {
        using var game = Open();
        NewArrivalScreen.Show(Hub.Heroes["gato"]);
        Hub.Offer("stolen_treasure_4");
        game.Play(2);
        Assert.Equal((true, null), (Hub.IsOnOffer("stolen_treasure_4"), PromoScreenManager.instance));
        NewArrivalScreen.instance!.Close();
        game.Play(1);
        DialogueScreenManager.Show(DialogueTable.Find("Road - 11"));
        game.Play(3);
        Assert.Null(PromoScreenManager.instance);
        DialogueScreenManager.instance!.Destroy();
        Assert.True(game.Until(() => PromoScreenManager.instance != null, within: 2.5f));
    }

    [Fact]
    public void An_offer_does_not_cover_the_kings_plea_for_a_friend()
    {
        using var game = Open();
        ShareScreenManager.Show(1);
        Hub.Offer("stolen_treasure_4");
        game.Play(3);
        Assert.Null(PromoScreenManager.instance);
        ShareScreenManager.instance!.Close();
        Assert.True(game.Until(() => PromoScreenManager.instance != null, within: 2.5f));
    }

    [Fact]
    public void An_offer_that_begins_during_the_question_about_a_rebirth_comes_after_the_rebirth()
    {
        using var game = Open();
        Battle.Day = 60;
        Hub.ClickRebirth();
        Hub.Offer("stolen_treasure_4");
        game.Play(2);
        ((RebirthQuestion)MsgScreenManager.instance!).Rebirth();
        Assert.True(game.Until(() => RebirthCountScreenManager.instance is not null, within: 8));
        Assert.Null(PromoScreenManager.instance);
        RebirthCountScreenManager.instance!.RecieveReward();
        Assert.True(game.Until(() => PromoScreenManager.instance is not null, within: 4));
        Assert.False(Hub.rebirthing);
    }

    [Fact]
    public void An_offer_that_the_player_has_opened_while_it_waited_does_not_come_again()
    {
        using var game = Open();
        DialogueScreenManager.Show(DialogueTable.Find("Road - 11"));
        Hub.Offer("stolen_treasure_4");
        game.Play(1);
        game.Click("Offers/stolen_treasure_4");
        game.Play(1);
        PromoScreenManager.instance!.Close();
        DialogueScreenManager.instance!.Destroy();
        Assert.False(game.Until(() => PromoScreenManager.instance is { closing: false }, within: 4));
    }

    [Fact]
    public void An_offer_shows_the_fragments_that_come_instead_of_wings_that_the_player_has()
    {
        using var game = Open();
        Assert.Equal(new("ice_wings", 20), Second());
        Hub.OwnWing("ice_wings");
        Assert.Equal(new("fragmento_ur", 20), Second());
        Packs.Process("champion_treasure_3"); // the first take: everything twice
        Assert.Equal(40, Hub.Fragments(Rarity.ULTRA_RARO));

        static Good Second() => Pack.Find("champion_treasure_3")!.Promises(first: true).Last();
    }

    [Fact]
    public void An_offer_opens_at_its_event_and_closes_the_shop()
    {
        using var game = Open();
        ShopScreenManager.Show();
        Hub.Offer("stolen_treasure_3");
        Assert.True(game.Until(() => PromoScreenManager.instance != null, 0.3f));
        Assert.True(ShopScreenManager.instance!.closing);
    }

    [Fact]
    public void Only_a_common_chest_is_followed_by_an_offer_and_only_by_the_first_that_applies()
    {
        using var game = Open();
        Hub.totalNormalChestsOpened = 4;
        OpenAndClose("bau_raro");
        Assert.False(Hub.WasOffered("stolen_treasure_1") || Hub.sharedWithFriend);
        OpenAndClose("bau_normal");
        Assert.Equal((true, false), (Hub.IsOnOffer("stolen_treasure_1"), Hub.sharedWithFriend));

        // The offer comes back only when it is over, also if it has run out while its popup was closed.
        Hub.totalNormalChestsOpened = 25;
        Hub.sharedWithFriend = true;
        Hub.OfferAfterCommonChest();
        Assert.Equal((false, true), (Hub.stolenTreasure1SecondTry, Hub.sharedWithFriendTwo));
        now = now.AddDays(2);
        Hub.OfferAfterCommonChest();
        Assert.True(Hub.stolenTreasure1SecondTry);

        void OpenAndClose(string chest)
        {
            Hub.Recieve(chest, 1);
            var screen = OpenChestScreenManager.instance!;
            for (var taps = 0; taps < 500 && !screen.Find("Screen/Confirm")!.Active; taps++)
                game.TryClick(screen);
            game.Click("Confirm");
            game.Play(0.6f);
        }
    }

    [Fact]
    public void The_two_fruits_of_a_first_hoard_are_won_at_once_and_shown_in_turn()
    {
        using var game = Open();
        Packs.Process("hiding_treasure");
        var first = Assert.Single(game.World.Below<FruitOpenScreenManager>());
        Assert.Equal(2, Hub.unlockedInnateAbilities.Count);
        Assert.Null(WinScreenManager.instance);
        first.Close();
        game.Play(0.7f);
        Assert.NotSame(first, Assert.Single(game.World.Below<FruitOpenScreenManager>()));
    }
}
