namespace Ferrowick.Tests.Shop;

public class GrowthFundTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void Reached_steps_can_be_claimed_once_each_after_the_fund_is_taken(bool wide)
    {
        using var game = new GameFixture(wide);
        List<string> refusals = [];
        Hub.Calls.Warning += refusals.Add;
        Hub.MaxReachedDay = 99;
        game.Play(1);
        game.Click("Growth");
        game.Play(0.6f);
        var steps = GrowthScreenManager.instance!.Find("Base/Cards")!.Children.Cast<Button>().ToList();
        steps[0].Click();
        Assert.Equal((0, "growth_pack_not_buied"), (Hub.gold, refusals[^1]));

        game.Click("BuyIap");
        game.Play(0.1f);
        game.PinMedals();
        // A click by name finds the last card, which is that of day 10,000.
        game.Click("GrowthReward");
        Assert.Equal("growth_pack_cant_clain", refusals[^1]);
        steps[0].Click();
        steps[1].Click();
        steps[1].Click();
        Assert.Equal((700, "growth_pack_already_claimed"), (Hub.gold, refusals[^1]));

        // Nothing waits any more, so the head shows what the next day will bring.
        game.Step(0);
        Assert.Superset(new HashSet<string> { "Next: Day 100", "200" }, WordsOfPig());

        // The battle goes on meanwhile.
        Hub.MaxReachedDay = 100;
        game.Step(0);
        Assert.Contains("Tap what glows.", WordsOfPig());
        Hub.MaxReachedDay = 99;
        Assert.False(Hub.TryClaim(MainBehaviour.GrowthRewardItems(0)[0], 0));
        game.Restart();
        Assert.Equal((700, true, 0), (Hub.gold, Hub.HasGrowthPack(0), MainBehaviour.WaitingGrowthRewards(0).Count()));

        static HashSet<string> WordsOfPig() =>
            [.. GrowthScreenManager.instance!.Find("Base/Head")!.Below<Text>().Select(text => text.Value)];
    }

    [Fact]
    public void A_hero_as_a_reward_closes_the_fund()
    {
        using var game = new GameFixture();
        GrowthScreenManager.Show(0);
        MainBehaviour.items["frieren"].RecieveItem(1);
        Assert.True(GrowthScreenManager.instance!.closing);
    }
}
