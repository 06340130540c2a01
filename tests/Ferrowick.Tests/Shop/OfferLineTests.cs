namespace Ferrowick.Tests;

/// <summary>Each open offer hangs on the main screen with a button and a countdown of its own.</summary>
public class OfferLineTests
{
    static OfferTag[] Tags(GameFixture game) =>
        [.. game.Named("Offers").Below<OfferTag>().Where(tag => tag.Active).OrderBy(tag => (tag.Place.Y > 40, tag.Place.X))];

    [Theory, InlineData(true), InlineData(false)]
    public void Offers_hang_in_the_order_of_their_ends_and_each_opens_its_own_screen(bool wide)
    {
        using var game = new GameFixture(wide);
        var now = DateTime.Now;
        game.Device.Now = () => now;
        (string Offer, TimeSpan Left, string Shown, bool IsRed)[] offers =
        [
            ("stolen_treasure_2_forest", new(0, 41, 7), "00:41:07", true),
            ("stolen_treasure_1_snow", new(1, 59, 59), "01:59:59", true),
            ("stolen_treasure_4", new(2, 0, 0), "02:00:00", false),
            ("stolen_treasure_2", new(11, 2, 0), "11:02:00", false),
            ("stolen_treasure_1", new(30, 0, 0), "24:00:00", false),
        ];
        foreach (var offer in offers)
            Hub.offerEnds[offer.Offer] = now + offer.Left;
        game.Play(1);
        Assert.Equal(
            offers.Select(offer => (offer.Offer, offer.Shown, offer.IsRed)),
            Tags(game).Select(tag => (tag.Offer, Timer(tag).Value, Timer(tag).Colour == Lettering.Refused))
        );
        Assert.All(Tags(game), tag => Assert.Equal("Kit/tag-folded", tag.Picture));

        now += offers[0].Left;
        game.Play(1);
        Assert.Equal(["Kit/tag-snow", "Kit/tag-town", "Kit/tag-town", "Kit/tag-town"], Tags(game).Select(tag => tag.Picture));
        game.Click("stolen_treasure_1_snow");
        Assert.Equal(1, game.Device.Preferences.Get("see_stolen_treasure_1_snow", 0));

        static Text Timer(OfferTag tag) => (Text)tag.Find("Timer")!;
    }

    [Fact]
    public void No_popup_opens_for_an_unknown_number_or_while_days_are_fast_forwarded()
    {
        using var game = new GameFixture();
        Hub.offerEnds["stolen_treasure_1"] = DateTime.Now.AddHours(1);
        MainCanvas.OpenPromoScreen(0);
        MainCanvas.OpenPromoScreen(21);
        Hub.CanInteractWithButtons = false;
        MainCanvas.OpenPromoScreen(1);
        Assert.Null(PromoScreenManager.instance);
        Assert.Equal(game.World.Texts["wait_for_rebirth_simulation"], ((Text)game.Named("WarningText")).Value);
    }
}
