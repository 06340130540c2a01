using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The lost-and-found stall. It sells one odd fruit and one primordial egg in each season.</summary>
sealed class BarStall : SceneObject
{
    const float CardGap = 14;

    static readonly string[] lostThings = ["sock", "gift-guarda-chuva", "key", "item-chupeta", "broken-sword", "comb", "horseshoe"];

    readonly StallWare fruit;
    readonly StallWare egg;

    public BarStall(float width, float height)
        : base("LostAndFindArea")
    {
        Place = new(0, 0, width, height);
        var scene = height - 290;
        var boothWidth = width - 24;
        var table = scene - 24 - 84;
        var card = new Place(0, scene + 12, (width - CardGap) / 2, 208);
        fruit = new("DevilFruit", "devil_fruit", "bar_fruit_note", MainBehaviour.DevilFruitPrice, card, TryBuyDevilFruit)
        {
            Bought = () => Hub.seasonedDevilFruitsBuyied,
            Cushion = Cushion("Art/odd-fruit", boothWidth * 0.22f, table, 180, 210),
        };
        egg = new(
            "PrimordialEgg",
            "primordial_egg",
            "bar_egg_note",
            MainBehaviour.PrimordialEggPrice,
            card with
            {
                X = card.Width + CardGap,
            },
            TryBuyPrimordialEgg
        )
        {
            Bought = () => Hub.seasonedPrimordialEggBuyied,
            Cushion = Cushion("Art/egg-primordial", boothWidth * 0.78f, table, 176, 220),
        };
        var limit = new Reading<(bool, bool, bool)>(
            "Limit",
            Type.Step with
            {
                Size = 26,
            },
            () => (fruit.Sold, egg.Sold, Hub.canAcessPets),
            _ => LimitLine()
        )
        {
            Place = new(14, 4, width - 28, 52),
        };
        Children =
        [
            Framed(0, 0, width, scene, [.. Booth(boothWidth, scene - 24, table), fruit.Cushion, egg.Cushion]),
            fruit,
            egg,
            Round("FruitInfo", "info", null, MainCanvas.Wide ? 24 : 70, scene - 290, DevilFruitScreenManager.Show, 84),
            Piece("panel-inset", 0, height - 60, width, 60, limit),
        ];
    }

    static SceneObject[] Booth(float width, float height, float table)
    {
        var tiles = MainCanvas.Wide ? 4 : 6;
        var awning = width / tiles;
        var shelfStep = (width - 116) / (lostThings.Length - 1);
        return
        [
            Picture("Art/bar-stall", (width - 1010) / 2, height - 620, 1010, 620),
            // In portrait the booth is too low for the shelf.
            .. MainCanvas.Wide ? lostThings.Select((thing, i) => Icon(thing, 14 + i * shelfStep, height - 452, 88)) : [],
            Standing("Stall keeper", width / 2, table + 26, 330, shadow: false),
            Piece("row-header", -20, table, width + 40, 130),
            .. Enumerable.Range(0, tiles).Select(i => Piece("awning", i * awning, -20, awning, awning * 0.72f)),
            Piece("sign", width / 2 - 180, 12, 360, 88, Words("bar_lost_and_found", Type.Button, 24, 14, 312, 60)),
        ];
    }

    static SceneObject Cushion(string ware, float middle, float table, float width, float height) =>
        Group(
            "Cushion",
            middle - 130,
            table - 200,
            260,
            270,
            Picture("Art/bar-cushion", 10, 186, 240, 83),
            Group(
                "Ware",
                0,
                0,
                260,
                270,
                new Image("Glow", "Kit/glow") { Place = new(0, -20, 260, 260), Opacity = 0.55f },
                Picture(ware, 130 - width / 2, 240 - height, width, height)
            )
        );

    /// <summary>Without the egg, the fruit's card stands in the middle.</summary>
    protected override void OnEnabled()
    {
        egg.Active = egg.Cushion.Active = Hub.TotalConqueredLands > MainBehaviour.LandsForPrimordialEgg;
        fruit.Place = fruit.Place with { X = egg.Active ? 0 : (Place.Width - fruit.Place.Width) / 2 };
    }

    string LimitLine()
    {
        var line = $"{Say("purchase_limit_season").Split(':')[0]}: {Count("devil_fruit", fruit)}";
        return Hub.canAcessPets ? $"{line} - {Count("primordial_egg", egg)}" : line;

        static string Count(string name, StallWare ware) => $"{Say(name)} {(ware.Sold ? 1 : 0)}/1";
    }

    void TryBuyDevilFruit()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!Hub.HasTalentLeft)
            Refuse("bar_no_talent_left");
        else if (fruit.TryPay())
            FruitOpenScreenManager.Show("LOST_AND_FOUND");
    }

    void TryBuyPrimordialEgg()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!egg.TryPay())
            return;
        Hub.QueuePrimordialEgg();
        Hub.AnnouncePrimordialEgg();
    }
}
