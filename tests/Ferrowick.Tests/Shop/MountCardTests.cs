namespace Ferrowick.Tests.Shop;

public class MountCardTests
{
    [Fact]
    public void A_mount_is_paid_once_and_ridden_at_once()
    {
        using var game = new GameFixture();
        List<string> refusals = [];
        Hub.Calls.Warning += refusals.Add;
        var shelf = MainCanvas.instance!.screenArea.Add(
            new Canvas("Shelf")
            {
                Layer = Layer.Front,
                Order = 14000,
                Place = new(300, 300, MountItemUI.CardWidth, MountItemUI.CardHeight),
            }
        );
        shelf.Add(new MountItemUI(MainBehaviour.effectiveItems["shark"]));
        Hub.gold = 4999;
        game.Play(0.1f);
        game.Click("shark/BuyButton");
        Assert.Equal(("not_coins", ""), (refusals.Single(), Hub.MountId));

        Hub.gold = 12_000;
        game.Click("shark/BuyButton");
        game.Play(0.1f);
        Assert.Equal((7000, "shark", 1, true), (Hub.gold, Hub.MountId, Hub.mountEvolves["shark"], Hub.CheckNewMountAlert));
        Assert.False(game.Named("shark").Find("BuyButton")!.Running);
    }

    [Fact]
    public void Only_mounts_that_were_found_are_for_sale_and_the_others_say_where_they_wait()
    {
        using var game = new GameFixture();
        Hub.allUnlockedEfectiveItems = ["javali", "unicorn"];
        ShopScreenManager.Show();
        game.Play(0.6f);
        game.Click("Tab_mounts");
        game.Play(0.1f);
        Assert.True(game.Named("javali").Find("BuyButton")!.Running);
        Assert.Equal("Stable, 3 lands from the capital", WaitingPlace("pecopeco"));
        Assert.Equal("Stable right beside the capital", WaitingPlace("princes_horse"));
        Assert.Equal("Present for combat power 8,000", WaitingPlace("nimbus"));
        Assert.Equal("Forest growth fund, day 10000", WaitingPlace("carroca"));
        Assert.Equal("When the witch clears out", WaitingPlace("shark"));

        MainBehaviour.effectiveItems["pecopeco"].Unlock();
        game.Play(1.1f);
        Assert.True(game.Named("pecopeco").Find("BuyButton")!.Running);

        string WaitingPlace(string mount) => ((Text)game.Named(mount + "/Where").Find("Text")!).Value;
    }
}
