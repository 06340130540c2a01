/*
 * Builds the scroll page as three fixed cards, each a pack's picture, words and take button. The
 * constructor reads the screen's orientation once and lays everything out from it. After that,
 * only UpdateLayout changes the page: the shop calls it on showing the page, every second while it
 * is shown, and after some takes, and it copies the ownership flags from Hub onto the cards. A tap
 * goes through IconButton.Take to ShopScreenManager.BuyIap, so no card changes ownership itself.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>The two scrolls that work for good, and the bundle of both for a player who has neither.</summary>
sealed class ScrollsPage : ShopPage
{
    const int Cards = 3;
    const string HalfEnemiesIcon = "Icons/scroll-half";
    const string TwoTravellersIcon = "Icons/scroll-two";

    readonly ScrollCard halfEnemies;
    readonly ScrollCard twoTravellers;
    readonly ScrollCard bundle;

    public ScrollsPage()
        : base("Scrolls")
    {
        halfEnemies = new("jutsu_amaterasu", "scroll_half", Section(0, Cards), new(0xC8, 0x3A, 0x44), Alone(HalfEnemiesIcon));
        twoTravellers = new("jutsu_kage", "scroll_two", Section(1, Cards), new(0xE0, 0x90, 0x10), Alone(TwoTravellersIcon));
        // The two icons overlap slightly about the middle: 212 wide at -98 and 96, they span -204
        // to 8 and -10 to 202, just inside the 410 wide portrait light.
        bundle = new(
            "bundle_jutsu_1",
            "scroll_both",
            Section(2, Cards),
            new(0x6A, 0x50, 0xC8),
            Icon(HalfEnemiesIcon, side: 212, x: -98, y: -24),
            Icon(TwoTravellersIcon, side: 212, x: 96, y: 4),
            Icon("Icons/coin", side: 92, x: -14, y: 108)
        )
        {
            Picture = "Kit/row-maxed",
        };
        // Must be added during construction, because the shop gathers the feast marks once, right
        // after it has built its pages.
        bundle.Add(new FeastMark());
        Children = [halfEnemies, twoTravellers, bundle];
    }

    static Image Alone(string icon) => Icon(icon, side: 270, x: 0, y: 0);

    /// <summary>An icon that is placed from the middle of its card's light.</summary>
    static Image Icon(string icon, float side, float x, float y) => new("Scroll", icon) { Place = Place.At(0.5f, 0.5f, side, side, x, y) };

    public override void UpdateLayout()
    {
        halfEnemies.Owned = Hub.HalfEnemies;
        twoTravellers.Owned = Hub.DoubleTraveller;
        // Owning either scroll hides the bundle, so its own Owned stays false. The other cards
        // keep their places and its third of the page stays empty.
        bundle.Active = !Hub.HalfEnemies && !Hub.DoubleTraveller;
    }

    /// <summary>The picture stands above the words in landscape, and to their left in portrait.</summary>
    sealed class ScrollCard : Image
    {
        const float LightInset = 14;
        const float NameHeight = 60;
        const float NameGap = 4;

        // Landscape
        const float TextInset = 20;
        const float ButtonInset = 28;

        // Portrait
        const float LightBottomInset = 22;
        const float TextLeft = 444;
        const float TextRightInset = 26;

        readonly IconButton take;
        readonly SceneObject owned;

        /// <summary>
        /// The pack id names the card and is also what the button takes; key finds the name, and
        /// key plus "_desc" the description.
        /// </summary>
        public ScrollCard(string pack, string key, Place place, SKColor light, params Image[] icons)
            : base(pack, "Kit/row")
        {
            Place = place;
            // The light ends at 14 + 410 = 424 in portrait, which leaves 20 before the words at
            // 444.
            var lightPlace = Wide
                ? new Place(LightInset, LightInset, place.Width - 2 * LightInset, 360)
                : new Place(LightInset, LightInset, 410, place.Height - LightInset - LightBottomInset);
            var namePlace = Wide
                ? new Place(TextInset, 394, place.Width - 2 * TextInset, NameHeight)
                : new Place(TextLeft, 50, place.Width - TextLeft - TextRightInset, NameHeight);
            var buttonPlace = Wide
                ? Place.At(0.5f, 1, place.Width - 2 * ButtonInset, 108, 0, -32)
                : Place.At(0, 1, namePlace.Width, 104, TextLeft, -44);
            Children =
            [
                new Sunburst(light) { Place = lightPlace },
                new SceneObject("Icons") { Place = lightPlace, Children = icons },
                new Text("Name", Lettering.Heading with { Size = 42, Align = Align.Centre }) { Key = key, Place = namePlace },
                new Text("Desc", Lettering.Body with { Size = 31 })
                {
                    Key = key + "_desc",
                    Place = namePlace with { Y = namePlace.Y + NameHeight + NameGap, Height = 92 },
                },
                take = IconButton.Take(pack, 46),
                owned = Plate.Owned("V", "yours", buttonPlace, size: 40),
            ];
            // Button and owned plate share one place, so only one of them may be active.
            take.Place = buttonPlace;
            // Runs last because the setter needs both fields filled.
            Owned = false;
        }

        public bool Owned
        {
            set
            {
                take.Active = !value;
                owned.Active = value;
            }
        }
    }
}
