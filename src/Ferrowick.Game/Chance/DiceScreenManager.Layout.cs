using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The table fills the window: the die is in the middle, the rings lie around it, and below is the button and later the prize.
/// </summary>
public sealed partial class DiceScreenManager
{
    const int RingCount = 3;

    /// <summary>The strip at the lower edge that is kept free of rings.</summary>
    const float ButtonRoom = 190;

    // From the middle of a ring to the table's rim, at the sides and at the far and near edges, and to the middle of another ring.
    const float SideMargin = 180;
    const float EndMargin = 160;
    const float MinDistance = 500;

    const float WaitingHeight = 142;
    const float WaitingLeft = 104;
    const float WaitingBottom = 78;

    const float WatcherSize = 176;
    const float WatcherRight = 210;
    const float WatcherFeet = 78;

    /// <summary>The least distance from the middle of a ring to that of the resting die, and to that of the die's shadow.</summary>
    const float DieRoom = 370;

    /// <summary>Where the hand points to, from the middle of the table, and how far the rings stay from there while it is shown.</summary>
    static readonly Vector2 HandsWay = new(300, -200);
    const float HandRoom = 280;

    readonly IReadOnlyList<DieFace> faces;
    readonly TableTop table;
    readonly Die die;
    readonly Rays light;
    readonly Image itemImg;
    readonly Image itemx2;
    readonly Image prize;
    readonly Text itemQuantity;
    readonly PushButton throwButton;

    /// <summary>The dice that come next, in the corner that the rings leave free.</summary>
    readonly SceneObject waiting;

    /// <summary>A guest who sits at the table's edge and cheers for every prize.</summary>
    readonly Figure watcher;

    /// <summary>The hand that shows how to throw, for a player who never has.</summary>
    readonly Swing? rarirev;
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
        : base("DiceScreenManager", new SceneObject("Screen") { Place = Place.Fill })
    {
        faces = DieTable.Of(kind);
        var hasOwnGround = kind is Dice.PURPLE_D_DICE or Dice.METEOR_D_DICE;
        board.Add(table = new TableTop(dark: kind != Dice.GOLD_D_DICE, ringed: !hasOwnGround) { Place = Place.Fill });
        if (hasOwnGround)
            board.Add(
                new Image("EvolvedDiceArea", kind == Dice.PURPLE_D_DICE ? "Art/dice-area-purple" : "Art/dice-area-meteor")
                {
                    Place = Place.At(0.5f, 0.5f, 720, 720, 0, -40),
                }
            );
        board.Add(bonuses = new SceneObject("Bonuses") { Place = Place.Fill });
        board.Add(
            light = new Rays(Shine(kind))
            {
                Place = Place.Fill,
                Ground = SKColors.Transparent,
                Opacity = 0,
                Touchable = false,
            }
        );
        board.Add(
            die = new Die(kind)
            {
                Place = Place.Fill,
                Touchable = false,
                Pose = home,
            }
        );
        board.Add(
            waiting = new WaitingDice(() => thrown)
            {
                Place = Place.At(0, 1, Wide ? 480 : 210, WaitingHeight, WaitingLeft, -WaitingBottom),
                Touchable = false,
            }
        );
        board.Add(
            watcher = new Figure("Watcher", "Night Shift Cat")
            {
                Canvas = WatcherSize,
                Mirrored = true,
                Patient = true,
                Touchable = false,
                Place = Place.At(1, 1, WatcherSize, WatcherSize, Wide ? -WatcherRight : -84, -WatcherFeet),
            }
        );
        board.Add(
            throwButton = new PushButton("ThrowButton", "green", Lettering.Main, "throw")
            {
                Place = Place.At(0.5f, 1, 440, 122, 0, -68),
                Does = ThrowDices,
            }
        );
        if (World.Current.Device.Preferences.Get(TutorialSeen, 0) == 0)
            board.Add(rarirev = new Swing { Place = Place.At(0.5f, 0.5f, 260, 470, 280, -50) });
        board.Add(
            prize = new Image("Prize", "Kit/panel")
            {
                Place = Place.At(0.5f, 1, 760, 236, 0, -90),
                Active = false,
                Children =
                [
                    itemImg = new Image("ItemImg") { Place = new(126, 44, 136, 136), Active = false },
                    itemQuantity = new Text("ItemQuantity", Lettering.Reward with { Align = Align.Left })
                    {
                        Place = new(294, 56, 380, 110),
                    },
                    itemx2 = new Image("Itemx2", "Kit/stamp")
                    {
                        Place = new(632, -44, 144, 144),
                        Active = false,
                        Children =
                        [
                            new Text("Text", Lettering.Title with { Size = 68 })
                            {
                                Value = "×2",
                                Place = new(2, 20, 140, 96),
                                Turn = 8,
                            },
                        ],
                    },
                ],
            }
        );
    }

    /// <summary>Draws the places of the rings, apart from each other and from the die.</summary>
    Vector2[] Spots()
    {
        const int MostTries = 10_000;
        const int TriesBeforeStartingOver = 100;
        var across = table.Width / 2 - TableTop.Rim - SideMargin;
        var down = (table.Height - ButtonRoom) / 2 - TableTop.Rim - EndMargin;
        Vector2[] taken = [Die.OnCanvas(home.At), Die.OnCanvas(Under(home))];
        var spots = new List<Vector2>();
        for (var tries = 1; spots.Count < RingCount && tries <= MostTries; tries++)
        {
            var spot = new Vector2(Luck.Range(-across, across), Luck.Range(-down, down) - ButtonRoom / 2);
            var clearOfDie = taken.All(at => Vector2.Distance(at, spot) > DieRoom);
            var clearOfHand = rarirev is null || Vector2.Distance(HandsWay, spot) > HandRoom;
            if (clearOfDie && clearOfHand && spots.All(other => Vector2.Distance(other, spot) >= MinDistance))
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
