/*
 * Checks how medals are handed to a buyer, how he looks at his own and when he sees those of
 * others. Experience added through Packs raises medal screens, which wait for one another and
 * close by button or tap. The third medal also writes a request into the records, so those are
 * checked beside the screens.
 */
using static Ferrowick.Tests.Strangers;

namespace Ferrowick.Tests;

/// <summary>The buyers' medals: handed over, looked at, and seen on others.</summary>
public class MedalTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void New_medals_are_handed_over_one_after_another_and_the_third_asks_for_the_order(bool wide)
    {
        using var game = new GameFixture(wide);
        game.Play(1);
        // One sum of 29 earns three medals at once, which is why the screens have to queue.
        Packs.AddExp(29);
        foreach (var medal in (string[])["medal_1", "medal_2", "medal_3"])
        {
            game.Play(0.7f);
            Assert.Single(MainCanvas.instance!.priotyScreens);
            Assert.Equal(medal, ((Text)game.Named("IapRankScreen/Base/Name/Text")).Key);
            Assert.Equal(medal == "medal_3", game.Records.Get($"000-SecretChat/Requests/{game.Id}").Exists);
            if (medal == "medal_2")
            {
                // Once the medal hangs, a tap anywhere goes on too.
                game.Play(0.5f);
                game.TryClick("IapRankScreen/Base/Description");
            }
            else
                game.Click("IapRankScreen/Base/Done");
        }
        game.Play(1);
        Assert.Null(IapRankScreenManager.instance);
        Assert.Equal(3, game.Records.Get($"000-Social/{game.Id}/IapLevel").Whole);

        // The old request is removed so that a new one, wrongly sent by merely looking at the
        // medal, would be seen.
        game.Records.Remove("000-SecretChat/Requests");
        game.Click("OwnMedal");
        game.Play(0.5f);
        Assert.Contains("You wear: Copper Key", Words(game.Named("IapRankScreen")));
        Assert.False(game.Records.Get("000-SecretChat/Requests").Exists);
    }

    [Fact]
    public void Who_was_given_the_orders_key_still_looks_at_his_own_medal()
    {
        using var game = new GameFixture();
        Packs.AddExp(4);
        game.PinMedals();
        game.Play(1);
        Hub.globalOrderAcess = true;
        game.Click("OwnMedal");
        Assert.Equal("medal_1", ((Text)game.Named("IapRankScreen/Base/Name/Text")).Key);
    }

    [Fact]
    public void Only_a_buyer_sees_the_medals_of_others_and_only_of_ranks_that_exist()
    {
        using var game = new GameFixture();
        // The player has bought nothing yet, so even the valid rank 5 gives no picture.
        Assert.Equal("", MedalOf("5"));

        Packs.IapLevel = 1;
        // Only the part before the semicolon counts, and ranks below 1 are raised to 1. Rank 9,
        // text and numbers too large for an int give no picture.
        Assert.Equal([5, 8, 1, 1], ((string[])["5", "8;player_got", "0", "-2147483648"]).Select(value => RankOf(MedalOf(value))));
        Assert.All((string[])["", "9", "Tansy;player_got", "99999999999"], value => Assert.Equal("", MedalOf(value)));

        static int RankOf(string picture) => MyIAPManager.iapMedals.ToList().FindIndex(medal => medal.medalSmallImgPath == picture) + 1;
        static string MedalOf(string value)
        {
            var medal = new MedalController("Medal", MedalControllerType.EXTERNAL);
            medal.SetExternalValue(value);
            return medal.Picture;
        }
    }
}
