using SkiaSharp;

namespace Ferrowick;

/// <summary>Two scrolls that work for good, and both together for who has none yet.</summary>
sealed class ScrollsPage : ShopPage
{
    readonly Scroll half = new("jutsu_amaterasu", "scroll_half", new(0xC8, 0x3A, 0x44), "Kit/row", 0, "Icons/scroll-half"),
        two = new("jutsu_kage", "scroll_two", new(0xE0, 0x90, 0x10), "Kit/row", 1, "Icons/scroll-two"),
        both =
            new(
                "bundle_jutsu_1",
                "scroll_both",
                new(0x6A, 0x50, 0xC8),
                "Kit/row-maxed",
                2,
                "Icons/scroll-half",
                "Icons/scroll-two",
                "Icons/coin"
            );

    public ScrollsPage()
        : base("Scrolls")
    {
        both.Add(new FeastMark());
        Children = [half, two, both];
    }

    public override void UpdateLayout()
    {
        half.Owned = Hub.HalfEnemies;
        two.Owned = Hub.DoubleTraveller;
        both.Active = !Hub.HalfEnemies && !Hub.DoubleTraveller;
    }

    sealed class Scroll : Image
    {
        readonly IconButton take;
        readonly Image owned;

        public Scroll(string pack, string key, SKColor light, string card, int number, params string[] icons)
            : base(pack, card)
        {
            Place = Wide ? InLine(number, 3, 0, Down) : new(0, number * (Down + Gap) / 3, Across, (Down + Gap) / 3 - Gap);
            var (width, height) = (Place.Width, Place.Height);
            var field = Wide ? new Place(14, 14, width - 28, 360) : new Place(14, 14, 410, height - 36);
            var words = Wide ? new Place(20, 394, width - 40, 60) : new Place(444, 50, width - 470, 60);
            var button = Wide ? new Place(28, height - 140, width - 56, 108) : new Place(words.X, height - 148, words.Width, 104);
            Children =
            [
                new Sunburst(light) { Place = field },
                .. icons.Select((icon, i) => new Image("Scroll", icon) { Place = Spot(field, i, icons.Length) }),
                new Text("Name", Type.Heading with { Size = 42, Align = Align.Centre }) { Key = key, Place = words },
                new Text("Desc", Type.Body with { Size = 31 })
                {
                    Key = key + "_desc",
                    Place = words with { Y = words.Y + 64, Height = 92 },
                },
                take = IconButton.Take(pack, 46),
                owned = new Image("V", "Kit/cell-done")
                {
                    Place = button,
                    Children =
                    [
                        new Image("Check", "Icons/check") { Place = Place.At(0.5f, 0.5f, 62, 62, -90, -2) },
                        new Text("Text", Type.Heading with { Size = 40, Colour = Type.Better })
                        {
                            Key = "yours",
                            Place = Place.At(0.5f, 0.5f, 200, 62, 56, -4),
                        },
                    ],
                    Active = false,
                },
            ];
            take.Place = button;
        }

        public bool Owned
        {
            set
            {
                take.Active = !value;
                owned.Active = value;
            }
        }

        /// <summary>One in the middle; or two side by side and the coin between them.</summary>
        static Place Spot(Place field, int i, int count)
        {
            var (side, x, y) =
                count == 1 ? (270f, 0f, 0f)
                : i == 2 ? (92f, -14f, 108f)
                : (212f, i == 0 ? -98 : 96, i == 0 ? -24 : 4);
            return new(field.X + field.Width / 2 + x - side / 2, field.Y + field.Height / 2 + y - side / 2, side, side);
        }
    }
}
