namespace Ferrowick.Tests.Shell;

public class PopupTests
{
    [Fact]
    public void A_gain_of_combat_power_counts_up_except_the_first_after_the_start()
    {
        using var game = new GameFixture();
        Hub.ignoreFirstIncrease = true;
        Hub.Calls.CombatPowerChanged(1000, 200);
        Assert.Null(CPIncreaseScreenManager.instance);
        Hub.Calls.CombatPowerChanged(1200, -5);
        Assert.Null(CPIncreaseScreenManager.instance);

        Hub.Calls.CombatPowerChanged(1200, 300);
        game.Play(0.7f);
        Assert.Equal(("1200", "+300"), (Value("CurrentCPText"), Value("PlusCPText")));
        game.Play(1.1f);
        Assert.Equal("1500", Value("CurrentCPText"));
        game.Play(0.6f);
        Assert.Null(CPIncreaseScreenManager.instance);

        string Value(string name) => ((Text)game.Named(name)).Value;
    }

    [Fact]
    public void Combat_power_pays_once_for_each_step()
    {
        using var game = new GameFixture();
        Hub.extraHeroesBaseStrenghtCP = 195; // and 5 for the player himself
        Hub.UpdateUI();
        Assert.Equal(200, Hub.CombatPower);
        game.Play(0.1f);
        game.Click("PowerButton");
        game.Play(0.5f);
        Assert.Equal("100 to go", ((Text)game.Named("ToGo")).Value);
        game.Click("reward1"); // asks for exactly 200
        game.Click("reward1");
        game.Click("reward3"); // asks for 300
        Assert.Equal(10, Hub.gold);
        Assert.Equal(["reward1"], Hub.BuyiedCpRewards);
        game.Click("reward2");
        Assert.False(Hub.HasCPRewardToClaim);
        game.Restart();
        Assert.Equal((10, 1), (Hub.gold, Hub.totalNormalChestsOpened));
        Assert.Equal(2, Hub.BuyiedCpRewards.Count);
    }

    [Fact]
    public void Whoever_invites_a_friend_gets_a_chest()
    {
        using var game = new GameFixture();
        Hub.EndOffer("stolen_treasure_1");
        Hub.totalNormalChestsOpened = 3;
        Hub.OfferAfterCommonChest();
        Assert.Null(ShareScreenManager.instance);
        Hub.totalNormalChestsOpened = 4;
        Hub.OfferAfterCommonChest();
        game.Play(0.5f);
        game.Click("ShareButton"); // sharing fails: no chest, and the popup stays
        var sent = "";
        game.Device.Share = text => (sent = text).Length > 0;
        Assert.Null(OpenChestScreenManager.instance);
        game.Click("ShareButton");
        Assert.NotNull(OpenChestScreenManager.instance);
        Assert.Contains("Ferrowick", sent);
        game.Restart();
        Hub.OfferAfterCommonChest();
        Assert.Null(ShareScreenManager.instance);
    }
}
