/*
 * Plays the eating of a fruit and then presents the talent that it gave. Both static methods win
 * the talent from Hub first and pass it to the constructor, which lays out the fruit and, still
 * inactive, all that names the talent. Work animates the bites, Reveal swaps the fruit for the
 * talent, and Settle times the icon, the description and the close button. The animation therefore
 * only shows a result and decides nothing.
 */
namespace Ferrowick;

/// <summary>
/// Shows an odd fruit being eaten: three bites, a flash, and the new talent. The talent is granted before the screen opens.
/// </summary>
public sealed class FruitOpenScreenManager : SurpriseScreen<FruitOpenScreenManager>
{
    const int Bites = 3;
    const int ChewsPerBite = 3;

    /// <summary>Seconds from the tap to the flash, with which the fanfare comes.</summary>
    const float Eating = 5;

    // Seconds after the flash: the description follows the name, and then the player may go.
    const float UntilDescription = 1;
    const float UntilCloseButton = 3;
    const float IconPopSeconds = 0.45f;
    const float DescriptionFadeSeconds = 0.3f;
    /// <summary>
    /// The icon's middle is at 370 + 340 / 2 = 540, where Reveal places its burst. Change them
    /// together.
    /// </summary>
    const float IconSide = 340;

    readonly InnateAbility selectedAbillity;
    readonly Image fruit;
    readonly Image abilityIcon;
    readonly Image abilityDescArea;
    readonly PushButton tapToClose;
    readonly SceneObject talent;
    /// <summary>
    /// How many bites have begun. It sets when the next is due, which picture the fruit has and to
    /// which side it tilts.
    /// </summary>
    int bitten;

    /// <summary>Opens nothing and returns null when the player already has every talent.</summary>
    public static FruitOpenScreenManager? Show(string winFrom) =>
        Hub.WinTalent(winFrom) is { } talent ? Open(new FruitOpenScreenManager(talent)) : null;

    /// <summary>All their talents are the player's at once. Each fruit is shown when the one before it is gone.</summary>
    public static void ShowInTurn(string winFrom, int fruits)
    {
        // ToList wins the talents now; without it each would be won only just before its screen
        // opens. OfType drops the nulls that come once no talent is left, so there may be fewer
        // screens than fruits.
        var talents = Enumerable.Range(0, fruits).Select(_ => Hub.WinTalent(winFrom)).OfType<InnateAbility>().ToList();
        Hub.Start(OpenEach());

        IEnumerator<Wait> OpenEach()
        {
            foreach (var talent in talents)
            {
                var screen = Open(new FruitOpenScreenManager(talent));
                yield return Wait.Until(() => screen.Destroyed);
            }
        }
    }

    FruitOpenScreenManager(InnateAbility talent)
        : base("FruitOpenScreenManager", "tap_to_eat", Eating, new(400, 467))
    {
        // Here talent is the ability passed in, while this.talent is the object on the stage that
        // shows it.
        selectedAbillity = talent;
        gift.Add(fruit = new Image("Fruit", "Art/odd-fruit") { Place = Place.Fill });
        stage.Add(
            this.talent = new SceneObject("Talent")
            {
                Place = Place.Fill,
                Active = false,
                Children =
                [
                    new Image("Ribbon", "Kit/ribbon")
                    {
                        Place = new(220, 56, 640, 106),
                        Children =
                        [
                            new Text("AbilityName", Lettering.Title) { Key = "PVPPets/" + talent.attrName, Place = new(50, 6, 540, 76) },
                        ],
                    },
                    abilityIcon = new Image("AbilityIcon", talent.attrIconPath)
                    {
                        Place = new(370, Middle - IconSide / 2, IconSide, IconSide),
                    },
                    abilityDescArea = new Image("AbilityDescArea", "Kit/panel")
                    {
                        Place = new(90, 700, 900, 180),
                        Opacity = 0,
                        FadesWhole = true,
                        Children =
                        [
                            new Text("AbilityDesc", Lettering.Body) { Key = "PVPPets/" + talent.attrDesc, Place = new(50, 30, 800, 116) },
                        ],
                    },
                    tapToClose = new PushButton("Confirm", "green", Lettering.Main, "close")
                    {
                        Place = new(350, 924, 380, 112),
                        Does = Close,
                        Active = false,
                    },
                ],
            }
        );
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Outside a duel the instance is null and nothing happens. OnDestroyed fades the audio in
        // again.
        PvpBattleManager.instance?.BattleAudioFadeOut();
    }

    /// <summary>Over a duel its theme comes back, and the town's music waits until the duel's screen closes.</summary>
    protected override void OnDestroyed()
    {
        if (PvpBattleManager.instance is { closing: false } duel)
            duel.BattleAudioFadeIn();
        else
            base.OnDestroyed();
    }

    protected override void Begin()
    {
        Analytics.LogEvent($"devil_fruit_{selectedAbillity.attrName}");
        if (FirebaseManager.instance is { Authenticated: true } cloud)
            cloud._SendDevilFruit();
    }

    protected override void Work(float t)
    {
        // Goes from 0 to 1 and back once per chew, nine times while t runs from 0 to 1. At t =
        // 1/18 it is 1: the tilt is at its full 9 and the scale at 0.92.
        var chewed = MathF.Sin(MathF.PI * (t * Bites * ChewsPerBite % 1));
        gift.Turn = (bitten % 2 == 0 ? 9 : -9) * chewed;
        gift.Scale = new(1 - 0.08f * chewed);
        // Bites fall due at t = 0, 1/3 and 2/3, and one call makes at most one. The third makes
        // bitten 3, for which there is no picture, but it still has its sound and crumbs.
        if (t * Bites < bitten)
            return;
        bitten++;
        if (bitten < Bites)
            fruit.Picture = $"Art/odd-fruit-{bitten}";
        Hub.Calls.Sound("mordida");
        stage.Add(new Burst("Crumbs", 9, 300, 0.7f, 900, 34, "Icons/sparkles")).Position = MainCanvas.Middle(gift);
    }

    protected override void Reveal()
    {
        Hub.Calls.Sound("ultra_rare_chest");
        gift.Active = false;
        talent.Active = true;
        stage.Add(new Burst("Shine", 18, 620, 1.2f, 500, 48, "Icons/star", "Icons/sparkles") { Place = new(540, Middle, 0, 0) });
    }

    protected override void Settle(float since)
    {
        abilityIcon.Scale = new(Ease.Back(Math.Min(1, since / IconPopSeconds)));
        // The opacity is 0 until 1 second, 0.5 at 1.15 and 1 from 1.3 on.
        abilityDescArea.Opacity = Math.Clamp((since - UntilDescription) / DescriptionFadeSeconds, 0, 1);
        tapToClose.Active = since > UntilCloseButton;
    }

    /// <summary>
    /// Goes through the button, so that its action stays the one way in which the player leaves.
    /// </summary>
    protected override void OnEscape() => tapToClose.Click();
}
