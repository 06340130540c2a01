namespace Ferrowick.Tests;

public class TravellerTests
{
    static FutureTravellerBehaviour Visits => FutureTravellerBehaviour.instance!;

    static IEnumerable<TravellerController> Here => MainCanvas.instance!.Below<TravellerController>();

    [Theory, InlineData(true), InlineData(false)]
    public void The_traveller_comes_on_day_100_leaves_after_his_visit_and_returns_in_half_an_hour(bool wide)
    {
        using var game = new GameFixture(wide);
        game.Play(2);
        Assert.Empty(Here); // nobody before day 100
        game.World.Device.Random.Feed(0); // on the first row
        Battle.Day = 100;
        game.Play(4);
        Assert.Single(Here);
        game.Click("Traveller");
        game.Play(0.5f);
        Assert.Equal((2, true), (Visits.travellerMeetsCount, Visits.appeareds.Contains("Traveller 1")));
        game.Click("ButtonRecieve");
        Assert.Equal(20, Hub.gold);
        Assert.True(game.Until(() => !Here.Any(), 15));
        Assert.Null(TravellerScreenManager.instance);
        Hub.DoubleTraveller = true; // the scroll brings two at once
        FutureTravellerBehaviour.instance!.Waited(FutureTravellerBehaviour.timeToSpawnTraveller); // time away counts too
        game.Play(1);
        Assert.Equal(2, Here.Count());
        game.Restart();
        Assert.Equal((2, true), (Visits.travellerMeetsCount, Visits.appeareds.Contains("Traveller 1")));
    }

    [Fact]
    public void The_achievements_count_the_coming_visit_too()
    {
        using var game = new GameFixture();
        List<string> platform = [];
        game.World.Device.Achieve = platform.Add;
        var first = MainBehaviour.achievements.First(goal => goal.trigger == AchievementTrigger.TIME_TRAVELLER);
        Assert.True(first.CanClaim());
        for (var visit = 0; visit < 8; visit++)
            Visits.ProcessDialog(TravellerTable.Rows[0]);
        Assert.Equal(["achievement_1_travellers"], platform);
        Visits.ProcessDialog(TravellerTable.Rows[0]);
        Assert.Equal(["achievement_1_travellers", "achievement_10_travellers"], platform);
    }

    /// <summary>The rows of a town with eight buildings.</summary>
    static List<BuildingItem> BuildTown(GameFixture game)
    {
        foreach (var building in Hub.buildingsList.Take(8))
        {
            Hub.rubiesCount = building.GetPrice(out _);
            Hub.TryBuyBuilding(building);
        }
        game.Play(0.1f);
        return [.. MainCanvas.instance!.listAreas[(int)MainScreens.RUBI].content.Children.OfType<BuildingItem>()];
    }

    [Theory, InlineData(true), InlineData(false)]
    public void His_street_opens_and_closes_without_moving_the_price_under_the_pointer(bool wide)
    {
        using var game = new GameFixture(wide);
        var rows = BuildTown(game);
        var price = rows[1].buyButton;
        game.TryClick(price);
        var (height, at) = (rows[0].Place.Height, price.Position);

        var traveller = rows[0].Guests.Add(new TravellerController());
        traveller.Arrive(left: true);
        game.Play(0.5f);
        Assert.True(rows[0].Place.Height > height + 100);
        Assert.Equal(at.Y, price.Position.Y, 0.01);

        traveller.Vanish();
        game.Play(1.5f);
        Assert.Equal(height, rows[0].Place.Height);
        Assert.Equal(at.Y, price.Position.Y, 0.01);
    }

    [Fact]
    public void A_list_follows_the_street_that_opens_at_the_end_of_its_view()
    {
        using var game = new GameFixture(wide: false);
        var traveller = BuildTown(game)[2].Guests.Add(new TravellerController());
        traveller.Arrive(left: true);
        game.Play(0.5f);
        var view = traveller.Above<ScrollView>()!.Viewport;
        Assert.True(traveller.Position.Y - traveller.Height / 2 > view.Position.Y - view.Height / 2);
    }

    [Theory]
    [InlineData("ButtonRecieve", null, 20)]
    [InlineData("Close", null, 20)] // closing pays too
    [InlineData("ButtonRecieveDoubled", true, 40)]
    [InlineData("ButtonRecieveDoubled", false, 20)]
    public void A_present_is_never_lost_and_paid_once(string button, bool? watched, int coins)
    {
        using var game = new GameFixture();
        Action<bool>? answer = null;
        Videos.Play = video => answer = video;
        TravellerScreenManager.Show(Array.Find(TravellerTable.Rows, visit => visit.tag == "isqueiro")!, null);
        game.Play(0.5f);
        game.Click(button);
        if (watched is { } whole)
        {
            game.TryClick("ButtonRecieve"); // not while the video runs
            game.TryClick("Close");
            Assert.Equal(0, Hub.gold);
            answer!(whole);
        }
        game.Play(1.1f);
        Assert.Null(TravellerScreenManager.instance);
        Assert.Equal((coins, 1), (Hub.gold, Hub.itemsCount["isqueiro"]));
    }

    [Fact]
    public void Ending_the_game_under_an_open_visit_pays_it_once()
    {
        using var game = new GameFixture();
        TravellerScreenManager.Show(Array.Find(TravellerTable.Rows, visit => visit.tag == "Traveller 6")!, null);
        game.Play(0.5f);
        SaveGameManager.instance!.Save(uploadToCloud: false);
        SaveGameManager.instance.WaitForDisk();
        Assert.DoesNotContain("Traveller 6", new SaveStore(game.Device.Folder!).Read()!.appearedTravellers); // a power cut would bring him back
        game.Restart();
        Assert.Equal(50, Hub.gold);
        Assert.Contains("Traveller 6", Visits.appeareds);
        game.Restart();
        Assert.Equal(50, Hub.gold);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Calling_the_traveller_in_the_shop_leads_to_him_at_once_and_puts_out_the_badges(bool wide)
    {
        using var game = new GameFixture(wide);
        Hub.unlockedShopMenu = true;
        Videos.RemoveAds = true;
        Lands.MaxReachedDayExpeditions[0] = MainBehaviour.PresentsDay;

        // The shop has nothing else to give.
        Hub.MaxDailyWatch = MainBehaviour.VideosADay;
        Hub.canClaimCommonChest = false;
        Hub.watchHalfEnemiesTime = 600;
        Hub.canWatchToShowTraveller = true;
        ShopScreenManager.Show();
        game.Play(0.5f);
        Assert.True(game.Named("watch_kage/Alert").Active);
        var shopBadge = MainCanvas.instance!.topView.shopButton.alert;
        Assert.True(Hub.ShopHasPresents);

        // He walks on a row of the last list that is far out of sight.
        game.World.Device.Random.Feed(0.9);
        game.Click("watch_kage/Watch");
        game.Play(2);
        Assert.Null(ShopScreenManager.instance);
        Assert.Single(Here);
        Assert.Equal((int)MainScreens.LOJA, Hub.curScreen);
        game.Play(0.1f);
        game.Click("Traveller");
        Assert.NotNull(TravellerScreenManager.instance);
        Assert.False(shopBadge.Active);
    }

    [Fact]
    public void The_question_of_the_fifth_meeting_comes_later_if_a_visit_from_the_options_was_the_fifth()
    {
        using var game = new GameFixture();
        for (var meeting = 1; meeting < 5; meeting++)
            Visits.ProcessDialog(Visits.GetTravellerDialog());
        Visits.ProcessDialog(new("Traveller Crosspromotion"));
        Assert.Equal("Traveller 5", Visits.GetTravellerDialog().tag);
        Visits.ProcessDialog(Visits.GetTravellerDialog());
        Assert.NotEqual("Traveller 5", Visits.GetTravellerDialog().tag);
    }

    [Fact]
    public void Whoever_leaves_the_question_open_can_be_asked_once_more()
    {
        using var game = new GameFixture();
        TravellerScreenManager.Show(Array.Find(TravellerTable.Rows, visit => visit.tag == "Traveller 5")!, null);
        game.Play(0.5f);
        game.Click("TravellerScreenManager/Base/Close");
        Assert.Contains("Traveller 19", Visits.unlockeds);
    }

    [Fact]
    public void Every_present_comes_once_and_the_visits_never_run_out()
    {
        using var game = new GameFixture();
        List<string> heard = [];
        for (var meeting = 0; meeting < 600; meeting++)
        {
            var showsPresent = Visits.BringsPresent;
            var visit = Visits.GetTravellerDialog();
            Assert.True(visit.rewardIcon.Length > 0 || !showsPresent, $"{visit.tag} pays nothing");
            Visits.ProcessDialog(visit);
            heard.Add(visit.tag);
        }
        Assert.Equal(("Traveller 1", "Traveller 5"), (heard[0], heard[4]));
        Assert.All(MainBehaviour.travellerItems.Keys, present => Assert.Single(heard, present));
        Assert.DoesNotContain("Traveller 6", heard); // only for a player who has rated the game
        Assert.DoesNotContain("Traveller 33", heard); // needs an evolved building
    }
}
