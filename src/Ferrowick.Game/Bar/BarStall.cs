/*
 * Lays out a shop page from top to bottom: a framed booth scene, two ware cards and a line with
 * the season's purchase limits. The constructor derives the positions from the width and height it
 * is given. Each ware has a card below the booth and a cushion inside it, which are separate
 * children and so have to be shown or hidden together. OnEnabled decides whether the egg is
 * offered and moves the fruit's card to match. A press on a card comes back through the callback
 * given to it, which goes on only if the ware's TryPay succeeds.
 */
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The lost-and-found stall. It sells one odd fruit and one primordial egg in each season.</summary>
sealed class BarStall : SceneObject
{
    const float CardGap = 14;
    const float CardHeight = 208;
    const float AboveCards = 12;
    const float BelowCards = 10;
    const float LimitHeight = 60;
    const float LimitMargin = 14;
    /// <summary>
    /// Counted upwards from the bottom edge of the framed booth, so the info button lies over the
    /// scene. The cards themselves begin AboveCards below that edge.
    /// </summary>
    const float InfoAboveCards = 290;

    // The booth, inside its frame.
    const float TableHeight = 84;
    /// <summary>
    /// The backdrop is centred and stands on the booth's bottom edge without being stretched, so a
    /// booth wider than this would have bare sides.
    /// </summary>
    const float BackdropWidth = 1010;
    const float BackdropHeight = 620;
    const float SignWidth = 360;
    const float SignMargin = 24;
    /// <summary>
    /// Shares of the booth's width at which the middles of the two cushions stand, mirrored about
    /// its centre: 110 and 390 in a booth 500 wide.
    /// </summary>
    const float FruitAlongTable = 0.22f;
    const float EggAlongTable = 0.78f;

    static readonly string[] lostThings = ["sock", "gift-guarda-chuva", "key", "item-chupeta", "broken-sword", "comb", "horseshoe"];

    readonly StallWare fruit;
    readonly StallWare egg;

    public BarStall(float width, float height)
        : base("LostAndFindArea")
    {
        Place = new(0, 0, width, height);
        // The scene gets the height that the cards and the limit line leave over. A height of 896
        // gives a scene of 606, a booth of 582 within the frame and a table top at 498.
        var scene = height - AboveCards - CardHeight - BelowCards - LimitHeight;
        var boothWidth = width - 2 * FrameWidth;
        var boothHeight = scene - 2 * FrameWidth;
        var table = boothHeight - TableHeight;
        var card = new Place(0, scene + AboveCards, (width - CardGap) / 2, CardHeight);
        fruit = new("DevilFruit", "devil_fruit", "bar_fruit_note", MainBehaviour.DevilFruitPrice, card, TryBuyDevilFruit)
        {
            Bought = () => Hub.seasonedDevilFruitsBuyied,
            Cushion = Cushion("Art/odd-fruit", boothWidth * FruitAlongTable, table, 180, 210),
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
            // A function rather than a value, so that each call reads the present state from Hub.
            Bought = () => Hub.seasonedPrimordialEggBuyied,
            Cushion = Cushion("Art/egg-primordial", boothWidth * EggAlongTable, table, 176, 220),
        };
        // The tuple holds the states on which LimitLine's text depends. A further state read there
        // belongs here too.
        var limit = new Reading<(bool, bool, bool)>(
            "Limit",
            Lettering.Step with
            {
                Size = 26,
            },
            () => (fruit.Sold, egg.Sold, Hub.canAcessPets),
            _ => LimitLine()
        )
        {
            Place = new(LimitMargin, 4, width - 2 * LimitMargin, 52),
        };
        Children =
        [
            Framed(0, 0, width, scene, [.. Booth(boothWidth, boothHeight, table), fruit.Cushion, egg.Cushion]),
            fruit,
            egg,
            Round("FruitInfo", "info", null, MainCanvas.Wide ? 24 : 70, scene - InfoAboveCards, DevilFruitScreenManager.Show, 84),
            Piece("panel-inset", 0, height - LimitHeight, width, LimitHeight, limit),
        ];
    }

    static SceneObject[] Booth(float width, float height, float table)
    {
        const float LostThingSide = 88;
        const float ShelfMargin = 14;
        const float ShelfHeight = 452;
        const float KeeperBehindTable = 26;
        const float AwningShape = 0.72f;

        // The table and the awning reach under the frame, so that their ends are not seen.
        const float Overhang = 20;
        var tiles = MainCanvas.Wide ? 4 : 6;
        var awning = width / tiles;
        // Dividing by the gaps, not the icons, puts the last icon's right edge on the margin. With
        // 7 icons and a width of 596 the step is 80, and the last icon runs from 494 to 582. The
        // list needs at least two names, or this divides by zero.
        var shelfStep = (width - 2 * ShelfMargin - LostThingSide) / (lostThings.Length - 1);
        var shelf = lostThings.Select((thing, i) => Icon(thing, ShelfMargin + i * shelfStep, height - ShelfHeight, LostThingSide));
        var name = Words("bar_lost_and_found", Lettering.Button, SignMargin, 14, SignWidth - 2 * SignMargin, 60);
        return
        [
            Picture("Art/bar-stall", (width - BackdropWidth) / 2, height - BackdropHeight, BackdropWidth, BackdropHeight),
            // In portrait the booth is too low for the shelf.
            .. MainCanvas.Wide ? shelf : [],
            FramedScene.Person("Stall keeper", width / 2, table + KeeperBehindTable, 330),
            Piece("row-header", -Overhang, table, width + 2 * Overhang, 130),
            .. Enumerable.Range(0, tiles).Select(i => Piece("awning", i * awning, -Overhang, awning, awning * AwningShape)),
            Piece("sign", (width - SignWidth) / 2, 12, SignWidth, 88, name),
        ];
    }

    /// <summary>
    /// Places the cushion around a middle line and stands the ware on a fixed bottom, so that wares
    /// of different heights rest equally deep. The fruit, 180 by 210, gets x 40 and y 30 within the
    /// group.
    /// </summary>
    static SceneObject Cushion(string ware, float middle, float table, float width, float height)
    {
        const float Across = 260;
        const float Down = 270;
        const float AboveTable = 200;
        const float WareBottom = 240;
        var glow = new Image("Glow", "Kit/glow") { Place = new(0, -20, Across, Across), Opacity = 0.55f };
        return Group(
            "Cushion",
            middle - Across / 2,
            table - AboveTable,
            Across,
            Down,
            Picture("Art/bar-cushion", 10, 186, 240, 83),
            Group("Ware", 0, 0, Across, Down, glow, Picture(ware, (Across - width) / 2, WareBottom - height, width, height))
        );
    }

    /// <summary>Without the egg, the fruit's card stands in the middle.</summary>
    protected override void OnEnabled()
    {
        // The number of lands must exceed the limit; reaching it exactly still hides the egg.
        egg.Active = egg.Cushion.Active = Hub.TotalConqueredLands > MainBehaviour.LandsForPrimordialEgg;
        fruit.Place = fruit.Place with { X = egg.Active ? 0 : (Place.Width - fruit.Place.Width) / 2 };
    }

    string LimitLine()
    {
        // Only the translation's text before its first colon is kept, and one without a colon is
        // kept whole. The counts are 0/1 or 1/1, taken from Sold.
        var line = $"{Translate("purchase_limit_season").Split(':')[0]}: {Count("devil_fruit", fruit)}";
        return Hub.canAcessPets ? $"{line} - {Count("primordial_egg", egg)}" : line;

        static string Count(string name, StallWare ware) => $"{Translate(name)} {(ware.Sold ? 1 : 0)}/1";
    }

    void TryBuyDevilFruit()
    {
        // Talent is checked before TryPay, so a player without any left is refused before a
        // payment is tried.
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
