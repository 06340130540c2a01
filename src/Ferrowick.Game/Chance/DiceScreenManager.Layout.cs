using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The table fills the window. The die lies in the middle of the felt, and the rings around it. On the wood before it the player sees
/// what the die can win, how many dice come next, and the button.
/// </summary>
public sealed partial class DiceScreenManager
{
    const int RingCount = 3;

    static float ApronHeight => Wide ? 214 : 442;

    /// <summary>From the middle of a ring to the felt's edge.</summary>
    const float RingMargin = BonusAreaControllerUI.Across / 2 + 2;

    /// <summary>From the middle of a ring to that of another.</summary>
    static float MinDistance => Wide ? 500 : 640;

    /// <summary>What is embroidered or lies on the cloth around the resting die.</summary>
    const float GroundSize = 432;

    /// <summary>Its middle is above that of the felt, between the resting die and its shadow.</summary>
    const float GroundDrop = -10;

    /// <summary>The least distance from the middle of a ring to that of the ground on which the die rests.</summary>
    const float GroundRoom = (GroundSize + BonusAreaControllerUI.Across) / 2;

    /// <summary>The least distance from the middle of a ring to that of the resting die, which floats over its ground.</summary>
    const float DieRoom = 341;

    const float LightSize = 1900;

    readonly IReadOnlyList<DieFace> faces;

    readonly Image table;

    /// <summary>The cloth on which the die rolls.</summary>
    readonly SceneObject felt;
    readonly Die die;
    readonly Glory light;
    readonly DicePrize prize;
    readonly PushButton throwButton;

    /// <summary>It takes the place of the button after the throw, and says what comes next.</summary>
    readonly Image newsBoard;
    readonly Text news;
    readonly WaitingDice waiting;
    readonly DieSides sides;

    readonly TableCompany company;

    /// <summary>The hand that taps on the button, for a player who has never thrown a die.</summary>
    readonly Image rarirev;
    readonly SceneObject bonuses;
    BonusAreaControllerUI[] rings = [];

    static SKColor Shine(Dice die) =>
        die switch
        {
            Dice.GOLD_D_DICE => new(0xFF, 0xC8, 0x3D),
            Dice.RED_D_DICE => new(0xF0, 0x4A, 0x6A),
            Dice.PURPLE_D_DICE => new(0xA0, 0x68, 0xE8),
            _ => new(0xFF, 0x8A, 0x3D),
        };

    DiceScreenManager(Dice kind)
        : base("DiceScreenManager", new SceneObject("Screen") { Place = Place.Fill, FadesWhole = true })
    {
        faces = DieTable.Of(kind);
        var top = new TableTop(dark: kind != Dice.GOLD_D_DICE, TableCompany.Depth, ApronHeight, TableCompany.Candles);
        board.Add(table = new Image("BG", top.Name) { Place = Place.Fill });
        board.Add(sides = Sides(kind));
        board.Add(waiting = new(kind, side: Wide ? 100 : 76) { Place = Place.At(0, 1, 320, Wide ? 194 : 170, 24, Wide ? -10 : -16) });
        board.Add(company = new TableCompany());
        newsBoard = board.Add(
            new Image("News", "Kit/sign")
            {
                Place = ButtonPlace,
                Touchable = false,
                Active = false,
                Children =
                [
                    news = new("Text", WaitingDice.Heading with { Size = 34 }) { Key = "dice_rolls", Place = Place.Inside(30, 0, 30, 4) },
                ],
            }
        );
        board.Add(throwButton = ThrowButton(kind));
        rarirev = throwButton.Add(TappingHand());

        felt = board.Add(new SceneObject("Felt") { Place = Place.Inside(0, TableCompany.Depth, 0, ApronHeight) });
        felt.Add(
            new SceneObject("Light")
            {
                Place = Place.Inside(TableTop.Rim + 4),
                Clips = true,
                Touchable = false,
                Children = [light = new Glory { Place = Place.At(0.5f, 0.5f, LightSize, LightSize, 0, -60), Opacity = 0 }],
            }
        );

        // The glow of a ring stays on the cloth.
        felt.Add(bonuses = new SceneObject("Bonuses") { Place = Place.Inside(TableTop.Rim + 4), Clips = true });
        bonuses.Add(new Image("EvolvedDiceArea", Ground(kind)) { Place = Place.At(0.5f, 0.5f, GroundSize, GroundSize, 0, GroundDrop) });
        felt.Add(
            die = new Die(kind)
            {
                Place = Place.Fill,
                Touchable = false,
                Pose = home,
            }
        );
        felt.Add(prize = new DicePrize());
    }

    /// <summary>Asks for the table before it is first drawn.</summary>
    protected override bool IsPainted => World.Current.Stage.Prepare(table.Picture, table.Size).Image is not null;

    static string Ground(Dice die) =>
        die switch
        {
            Dice.PURPLE_D_DICE => "Art/dice-area-purple",
            Dice.METEOR_D_DICE => "Art/dice-area-meteor",
            _ => "Art/dice-area-rings",
        };

    static Place ButtonPlace => Wide ? Place.At(1, 1, 460, 140, -24, -37) : Place.At(1, 1, 680, 140, -24, -32);

    static DieSides Sides(Dice kind)
    {
        var width = Wide ? 1040 : 1032;
        return new(kind, Shine(kind), width, side: Wide ? 80 : 124)
        {
            Place = Place.At(0.5f, 1, width, Wide ? 194 : 240, Wide ? -70 : 0, Wide ? -10 : -196),
        };
    }

    /// <summary>It shows what a throw costs: the die that lies there.</summary>
    PushButton ThrowButton(Dice kind)
    {
        var button = new PushButton("ThrowButton", "green", Lettering.Main, "throw") { Place = ButtonPlace, Does = ThrowDices };
        button.label.Place = Place.Inside(124, 16, 124, 24);
        button.Add(new Image("Icon", MainBehaviour.items[kind.Name()].imgPath) { Place = Place.At(0, 0.5f, 92, 92, 34, -6) });
        return button;
    }

    static Image TappingHand()
    {
        const float Side = 104;
        const float TapDistance = 14;
        var hand = new Image("Rarirev", "Icons/hand")
        {
            Place = Place.At(1, 0.5f, Side, Side, -24, 12),
            Active = World.Current.Device.Preferences.Get(TutorialSeen, 0) == 0,
        };
        hand.Attach(new Sway(period: 0.9f, steps: 12, t => hand.Shift = new(0, TapDistance * Sway.Wave(t))));
        return hand;
    }

    /// <summary>How far from the middle of the table a ring can lie, across and down.</summary>
    Vector2 Farthest => felt.Size / 2 - new Vector2(TableTop.Rim + RingMargin);

    /// <summary>In a window that has become smaller, the rings get new places if its edge would cut one off.</summary>
    void KeepRingsOnTable()
    {
        var farthest = Farthest;
        if (!Array.Exists(rings, ring => Math.Abs(ring.Middle.X) > farthest.X || Math.Abs(ring.Middle.Y) > farthest.Y))
            return;
        foreach (var (ring, spot) in rings.Zip(Spots()))
            ring.Middle = spot;
    }

    /// <summary>Draws the places of the rings, apart from each other and from the die.</summary>
    Vector2[] Spots()
    {
        const int MostTries = 100_000;
        const int TriesBeforeStartingOver = 40;
        var (across, down) = (Farthest.X, Farthest.Y);
        var (ground, floating) = (new Vector2(0, GroundDrop), Die.OnCanvas(home.At));
        var spots = new List<Vector2>();
        for (var tries = 1; spots.Count < RingCount && tries <= MostTries; tries++)
        {
            var spot = new Vector2(Luck.Range(-across, across), Luck.Range(-down, down));
            var clearOfDie = Vector2.Distance(ground, spot) > GroundRoom && Vector2.Distance(floating, spot) > DieRoom;
            if (clearOfDie && spots.All(other => Vector2.Distance(other, spot) >= MinDistance))
                spots.Add(spot);
            else if (tries % TriesBeforeStartingOver == 0)
            {
                // The first rings may leave no room for the last.
                spots.Clear();
            }
        }
        return [.. spots];
    }
}
