using Ferrowick.Cloud;

namespace Ferrowick.Tests.Bar;

public class StreetTests
{
    const string Board = "000-WorldEvents/BarHunteds";

    [Fact]
    public void The_bounty_board_shows_who_is_wanted_and_asks_to_be_seen_once()
    {
        using var game = BarVisit.Regular();
        var now = DateTime.Now;
        game.Device.Now = () => now;
        game.Records.Set(
            Board,
            new Dictionary<string, object?>
            {
                ["GUID"] = "monday",
                ["Hunted1"] = game.Records.AddPlayer(1, "Brisket"),
                ["Hunted2"] = "",
                ["NextUpdate"] = Moment.Milliseconds(game.Records.Now.AddHours(30).AddSeconds(0.5)),
                ["HuntedRewards"] = new Dictionary<string, object?> { ["Reward1"] = "from_the_future;7", ["Reward2"] = "meat;50" },
            }
        );
        game.OpenBar();
        Assert.Equal((true, false), (BountyBoard.IsHunted("a_1"), BountyBoard.IsHunted("")));

        // When the board has news and is dragged out of sight, an arrow leads back to it.
        var street = (BarStreet)game.Named("Street");
        var alert = game.Named("MissionBoard/Alert");
        game.World.Input.Move(700, 300);
        game.World.Input.Press();
        game.World.Input.Move(400, 300);
        game.World.Input.Release();
        game.Play(0.1f);
        Assert.Equal(300, street.Offset);
        game.Click("ToTheBoard");
        game.Expect(() => street.Offset == 0);

        game.Click("Bounties");
        game.Play(0.5f);
        var board = BountyBoardScreen.instance!;
        Assert.Equal(["Bounties", "WANTED", "Brisket", "x50", "New posters in <color=#C4173F>06:00:00</color>"], board.Words());
        Assert.False(alert.Active);

        game.Records.Set($"{Board}/Hunted2", game.Records.AddPlayer(2, "Pia"));
        game.Records.Set($"{Board}/GUID", "tuesday");
        game.Expect(() => board.Words().Contains("Pia") && alert.Active);
    }

    [Fact]
    public void The_twentieth_tap_on_the_boards_roof_finds_a_chest_once()
    {
        using var game = BarVisit.Regular();
        game.OpenBar();
        List<(ChestType, int)> chests = [];
        Hub.Calls.OpenChests = (kind, count) =>
        {
            chests.Add((kind, count));
            return true;
        };
        for (var tap = 1; tap <= 22; tap++)
        {
            game.Click("MissionBoard/Roof");
            Assert.Equal(tap >= 20, Hub.secretChestInMissionBoard);
        }
        Assert.Equal([(ChestType.Legendary, 1)], chests);
    }

    [Fact]
    public void The_eleventh_tap_ends_the_rats_supper_for_good()
    {
        using var game = BarVisit.Regular();
        game.OpenBar();
        List<string> achieved = [];
        game.Device.Achieve = achieved.Add;
        for (var tap = 1; tap <= 12; tap++)
        {
            game.Click("Supper");
            Assert.Equal(tap >= 11, achieved.Contains("achievement_kill_joy"));
        }
        game.Restart();
        game.OpenBar();
        Assert.False(game.Named("ForegroundBarril1").Find("Ratos")!.Active);
    }

    [Fact]
    public void The_sky_door_counts_every_knock_and_the_ten_thousandth_opens_the_gallery()
    {
        using var game = new GameFixture();
        game.Device.Culture = new("en-US");
        Hub.KnockDoor = 9997;
        Hub.knownVastoLords = Hub.defeatedVastoLords = ["VastoLord7"];
        LandScreenManager.Show();
        game.Play(0.6f);
        game.Click("LandScreenManager/Map/Ways/SkyDoor");
        game.Play(0.5f);
        var door = SkyDoorManager.instance!;
        game.Click("Knock");
        Assert.Equal(["NOT HOME"], door.Words());

        Hub.allBuyedLandUpgrades["t_heroi_000000163"] = 1;
        game.Click("Knock");
        Assert.Contains("Knocks: <color=#F5B40E>9,999</color> / 10,000", door.Words());
        Assert.DoesNotContain("Look in", door.Words());
        game.Click("Knock");
        Assert.Contains("Void Lords beaten: 1/7", door.Words());

        game.Click("LookIn");
        game.Play(0.5f);
        var lord = (Image)game.Named("Floating/Lord");
        Assert.Equal(VastoLord.InOrder[0].UnknownArt, lord.Picture);
        game.Click("Previous");
        Assert.Equal(["VOID LORD 7"], VastoLordScreenManager.instance!.Words());
        Assert.Equal(VastoLord.InOrder[6].FullArt, lord.Picture);
        game.Click("Next");
        Assert.Equal(["VOID LORD 1"], VastoLordScreenManager.instance!.Words());
    }
}
