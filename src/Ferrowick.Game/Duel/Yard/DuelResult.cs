/*
 * Shows how a duel ended and then removes itself. The constructor first settles the outcome, and
 * the pictures, texts and colours follow from it. Once created, it plays one sound and starts a
 * single animation, which calls Pose with the age in seconds and ends in Destroy. Pose sets every
 * moving part from that age alone, so no step depends on the frame before. Light is kept apart
 * from the children, so that it can stand behind the duellists; whoever shows the result has to
 * place it in the scene.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>The result of a duel: a ribbon, a dish on a platter, and the points. It has no button: it leaves by itself.</summary>
public sealed class DuelResult : Canvas
{
    enum Outcome
    {
        Victory,
        VictoryWithFruit,
        Defeat,
    }

    // How long it stays, in seconds. The fruit is served under a cover, which rattles first.
    public const float Stays = 2;
    /// <summary>
    /// The cover rattles for 1.2 seconds and needs 0.4 more to fly off, which leaves 3.4 of the 5
    /// seconds for the fruit.
    /// </summary>
    public const float StaysWithFruit = 5;
    const float Rattling = 1.2f;

    const float Across = 760;
    const float RibbonMargin = 16;
    const float RibbonWidth = Across - 2 * RibbonMargin;
    /// <summary>
    /// The ribbon is 760 - 2 * 16 = 728 wide, so the title between these margins gets 728 - 2 * 74
    /// = 580.
    /// </summary>
    const float TitleMargin = 74;

    /// <summary>Confetti and rain are squares of this size, which fall so many units a second.</summary>
    const float Sheet = 1920;
    const float ConfettiFalls = 220;
    const float RainFalls = 900;

    static readonly SKColor Bounty = new(0x7C, 0xFF, 0x1C);

    readonly Outcome outcome;
    readonly int? points;
    readonly SceneObject ribbon;
    readonly SceneObject platter;
    /// <summary>
    /// Null exactly when points is null; Board and Pose rely on the two going together.
    /// </summary>
    readonly Text? score;
    /// <summary>
    /// The cover and the fruit exist only for a victory with fruit, and are made together, so a
    /// test of one is enough for both.
    /// </summary>
    readonly Image? cover;
    readonly Image? fruit;
    readonly Image rays;
    readonly SceneObject weather;

    /// <param name="result">It has no points against a lord, or when the score could not be read.</param>
    public DuelResult(PvpResult result, bool againstLord)
        : base("DuelResult")
    {
        // Defeat is tested first, so a lost duel stays a defeat even if the result carries a
        // fruit. This has to come before anything that reads Lost.
        outcome = result switch
        {
            { Won: false } => Outcome.Defeat,
            { DevilFruit: true } => Outcome.VictoryWithFruit,
            _ => Outcome.Victory,
        };
        // If either part is null the sum is null too, and then no score is made at all.
        points = result.Points + result.ExtraScore;
        var bounty = result.ExtraScore > 0;
        Layer = Layer.Front;
        Order = Orders.DuelResult;
        Place = Place.At(0.5f, 0.5f, Across, 800, 0, MainCanvas.Wide ? 50 : -210);

        if (outcome == Outcome.VictoryWithFruit)
        {
            fruit = new Image("Fruit", "Art/odd-fruit") { Place = new(238, 140, 284, 332) };
            cover = new Image("Cover", "Art/duel-cloche") { Place = new(130, 130, 500, 350) };
        }
        if (points is not null)
            score = new Text("VictoryText", Digits(bounty)) { Place = new(266, 18, 290, 132) };
        // Fruit, cover and score must exist by now: the list below takes in the first two, and
        // Board adds the score to itself and chooses its height by it.
        Children =
        [
            ribbon = Ribbon(),
            platter = new SceneObject("Platter")
            {
                Place = Place.Fill,
                Children =
                [
                    new Image("Dish", Dish) { Place = new(80, 140, 600, 420) },
                    .. new[] { fruit, cover }.OfType<Image>(),
                    Board(Note(bounty, againstLord)),
                ],
            },
        ];

        // The rays stand still: turning so large a picture would hold up every frame.
        rays = new Image("Rays", Lost ? "" : "Art/duel-rays-gold")
        {
            Place = Place.At(0.5f, 0.5f, 1600, 1600, 0, MainCanvas.Wide ? 0 : -260),
        };
        // Two equal sheets, one straight above the other, so that the upper one follows as the
        // lower one falls. With effects switched off they are not shown, though the rays are.
        weather = new SceneObject("Weather")
        {
            Place = Place.At(0.5f, 0.5f, 0, 0),
            Active = Hub.effectsState,
            Children = [WeatherSheet(above: 0), WeatherSheet(above: Sheet)],
        };
        Light = new SceneObject("Light") { Place = Place.Fill, Children = [rays, weather] };
    }

    Image Ribbon() =>
        new("Ribbon", Lost ? "Kit/ribbon-slate" : "Kit/ribbon-gold")
        {
            Place = new(RibbonMargin, 0, RibbonWidth, 136),
            Children =
            [
                new Text("Title", Lettering.Title with { Size = 80, Rim = 7 })
                {
                    Key = Lost ? "duel_defeat" : "victory",
                    Place = new(TitleMargin, 0, RibbonWidth - 2 * TitleMargin, 110),
                },
            ],
        };

    /// <summary>Below the dish: the points, if there are any, and a remark.</summary>
    Image Board(string note)
    {
        // Without a score the sign is 124 high instead of 230. The note hangs from the bottom edge
        // and so fits both.
        var board = new Image("Board", "Kit/sign") { Place = new(70, 552, 620, score is null ? 124 : 230) };
        board.Add(
            new TypeWriterEffect("Note", Lettering.Plaque with { Size = 32 })
            {
                Key = note,
                doEffectOnStart = true,
                Place = Place.At(0.5f, 1, 520, 48, 0, -40),
            }
        );
        if (score is null)
            return board;
        board.Add(new Image("Plate", "Kit/round") { Place = new(122, 22, 132, 132) });
        board.Add(new Image("Meat", "Icons/meat") { Place = new(142, 38, 94, 94) });
        board.Add(score);
        return board;
    }

    /// <summary>
    /// Defeat decides the colour before the bounty does, so extra score on a lost duel does not
    /// turn the digits green.
    /// </summary>
    TextStyle Digits(bool bounty) =>
        Lettering.Reward with
        {
            Size = 108,
            Rim = 7,
            Align = Align.Left,
            Colour =
                Lost ? Lettering.Refused
                : bounty ? Bounty
                : SKColors.White,
        };

    Image WeatherSheet(float above) =>
        new("Sheet", Lost ? "Art/duel-rain" : "Art/duel-confetti") { Place = new(-Sheet / 2, -Sheet / 2 - above, Sheet, Sheet) };

    /// <summary>What belongs behind the duellists: rays and confetti, or rain.</summary>
    public SceneObject Light { get; }

    bool Lost => outcome == Outcome.Defeat;

    string Dish =>
        outcome switch
        {
            Outcome.Victory => "Art/duel-ham",
            Outcome.VictoryWithFruit => "Art/duel-platter",
            _ => "Art/duel-bone",
        };

    /// <summary>
    /// The first match wins: a victory with fruit shows the fruit's note even when there is a
    /// bounty, and a bounty goes before the note about a lord.
    /// </summary>
    string Note(bool bounty, bool againstLord) =>
        outcome switch
        {
            Outcome.Defeat => "duel_defeat_note",
            Outcome.VictoryWithFruit => "duel_fruit_note",
            _ when bounty => "duel_bounty_note",
            _ => againstLord ? "duel_lord_note" : "duel_victory_note",
        };

    protected override void OnCreated()
    {
        Hub.Calls.Sound(
            outcome switch
            {
                Outcome.Victory => "victory",
                Outcome.VictoryWithFruit => "ganhou_medalha",
                _ => "defeated",
            }
        );
        var life = outcome == Outcome.VictoryWithFruit ? StaysWithFruit : Stays;
        // The animation hands over a share from 0 to 1, and multiplying by the life gives Pose its
        // seconds.
        this.Animate(life, t => Pose(t * life, life), Destroy).Unscaled = true;
    }

    /// <summary>
    /// Gives the dialogue its full opacity back even if the result is destroyed before its last
    /// frame has been posed.
    /// </summary>
    protected override void OnDestroyed() => DialogueScreenManager.instance?.Opacity = 1;

    void Pose(float age, float life)
    {
        // The smaller of the fade in and the fade out counts. With a life of 2 seconds it appears
        // until 0.1 and starts to go at 1.85.
        Opacity = Math.Min(Motion.Part(age, 0, 0.1f), 1 - Motion.Part(age, life - 0.15f, 0.15f));

        // Whoever speaks over the duel makes room for the result, and can be read when it has gone.
        DialogueScreenManager.instance?.Opacity = 1 - Opacity;
        ribbon.Shift = new(0, 200 * (1 - Ease.Back(Motion.Part(age, 0, 0.3f))));
        ribbon.Turn = Lost ? -2 * Motion.Part(age, 0.4f, 0.3f) : 0;
        platter.Shift = new(0, -300 * (1 - Ease.Back(Motion.Part(age, 0, 0.35f))));
        if (points is { } all)
        {
            // Counts up from 0.1 to 0.5 seconds: with 50 points, 25 are shown at 0.3. Only a
            // victory puts a plus before the number.
            var counted = (int)MathF.Round(all * Motion.Part(age, 0.1f, 0.4f));
            score!.Value = Lost ? $"{counted}" : $"+{counted}";
        }
        // Going back by exactly one sheet is not seen, because the sheet above shows the same
        // picture. Rain gets to 900 * 2 = 1800 within its life, just short of the 1920 at which it
        // would start again.
        weather.Shift = new(0, -(age * (Lost ? RainFalls : ConfettiFalls) % Sheet));
        if (cover is not null)
            Uncover(cover, age);
    }

    void Uncover(Image cover, float age)
    {
        // Zero until the rattling is over, and complete 0.4 seconds later. The cover then is
        // turned by -38, moved by 270 and 70, and shrunk to 0.53 of its size.
        var flown = Ease.Out(Motion.Part(age, Rattling, 0.4f));
        // The fruit stays hidden during the rattling and appears in the same frame in which the
        // cover begins to move.
        fruit!.Active = flown > 0;
        cover.Turn = flown > 0 ? -38 * flown : 3 * Motion.Wave(age, 0.15f);
        cover.Shift = new Vector2(270, 70) * flown;
        cover.Scale = new(1 - 0.47f * flown);
        if (flown > 0)
            rays.Picture = "Art/duel-rays-violet";
    }
}
