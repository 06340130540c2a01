namespace Ferrowick.Tests;

public class BagPanelTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_item_is_chosen_and_used_in_the_bag_and_stays_chosen_when_it_opens_again(bool wide)
    {
        using var game = new GameFixture(wide);
        Bag.AddAnItem("pocao_asa", 1);
        Bag.AddAnItem("pocao_maca", 2);
        Hub.UnlockedBag = true;
        game.Play(0.1f);
        game.Click("BagCorner/Bag");
        game.Play(0.5f);
        var slots = LootBagPanel.instance!.Below<BagItemSlot>().ToList();
        // The rare item comes after the common one.
        Assert.Equal(["2", "1", ""], slots.Take(3).Select(slot => ((Text)slot.Find("Count")!).Value));

        slots[1].Click();
        game.Click("Use");
        game.Play(0.1f);
        Assert.Equal((true, 2), (Bag.ActiveEffect("pocao_asa"), game.World.TimeScale));
        // The last piece keeps its slot while its effect runs.
        Assert.Equal("0", ((Text)slots[1].Find("Count")!).Value);
        Assert.False(LootBagPanel.instance!.Below<Button>().Single(button => button.Name == "Use").Running);

        game.Click("BagCorner/Bag");
        game.Play(0.5f);
        Assert.Null(LootBagPanel.instance);

        // The selection is kept when the bag opens again.
        game.Click("BagCorner/Bag");
        game.Play(0.5f);
        Assert.Equal("Misc/pocao_asa", ((Text)LootBagPanel.instance!.Find("Base/Detail/Name")!).Key);
    }

    [Fact]
    public void The_time_left_counts_on_beyond_an_hour()
    {
        using var game = new GameFixture();
        Hub.UnlockedBag = true;
        Bag.AddAnItem("pocao_esfera_azul", 30);
        for (var sphere = 0; sphere < 30; sphere++)
            Bag.Use("pocao_esfera_azul");
        game.Play(0.1f);
        game.Click("BagCorner/Bag");
        game.Play(0.5f);
        Assert.Matches("^(89|90):", ((Text)game.Named("Time/Timer")).Value);
    }

    [Fact]
    public void The_bag_is_found_once_with_three_items_and_then_its_button_appears()
    {
        using var game = new GameFixture();
        Assert.False(game.Named("BagCorner").Find("Bag")!.Running);
        Hub.FindBag();
        Hub.FindBag();
        Assert.Equal(3, Hub.bagItems.Sum(item => item.Value));
        Assert.True(game.Until(() => game.Named("BagCorner").Find("Bag")!.Running, within: 6));
    }
}
