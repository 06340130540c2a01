namespace Ferrowick.Tests.Chance;

public class FruitTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void A_fruit_gives_a_new_talent_until_there_is_none(bool wide)
    {
        using var game = new GameFixture(wide);
        var talents = InnateAbility.Rows.Select(talent => talent.attrName).ToList();
        Hub.unlockedInnateAbilities = [.. talents.Where(talent => talent != "pickaxe")];
        Assert.NotNull(FruitOpenScreenManager.Show("PVP_DROP"));
        // The talent is granted before the fruit is eaten.
        Assert.Equal("pickaxe", Hub.unlockedInnateAbilities[^1]);
        game.Play(1.2f);
        game.Click("FruitOpenScreenManager");
        game.Play(7.8f);
        Assert.False(FruitOpenScreenManager.instance!.Find("Screen/Stage/Talent/Confirm")!.Active);
        game.Play(0.4f);
        game.Click("Confirm");
        game.Play(0.6f);
        Assert.Null(FruitOpenScreenManager.instance);
        Assert.Null(FruitOpenScreenManager.Show("MAIL_BOX"));
        Assert.Equal((false, 23), (Hub.HasTalentLeft, Hub.unlockedInnateAbilities.Count));
        game.Restart();
        Assert.Equal(23, Hub.unlockedInnateAbilities.Count);
    }
}
