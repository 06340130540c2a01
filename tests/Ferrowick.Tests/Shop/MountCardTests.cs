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
}
