using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Shows an egg hatching: it trembles, breaks, and the pet comes out. The pet is granted at the tap; the rest is only shown.
/// </summary>
public sealed class OpenEggScreenManager : SurpriseScreen<OpenEggScreenManager>
{
    const float TremblingSeconds = 1.5f;

    // The orb bar waits so many seconds after the reveal, and then counts for so many.
    const float CountingWait = 0.5f;
    const float Counting = 1;

    /// <summary>How far the pieces of the shell have moved apart when it breaks.</summary>
    const float CrackWidth = 14;

    // The pet and the ribbon with its name.
    const float PetLeft = 220;
    const float PetWidth = 640;

    readonly int incubator;
    readonly Image shell;
    readonly Rattle rattle = new("egg_rattle");

    /// <summary>
    /// The four pieces of the broken shell. They lie behind the whole one from the start, so that they are painted when it breaks.
    /// </summary>
    readonly Image[] eggParts;

    Hatchling hatchling;
    Figure? pet;
    OrbBar? orbs;
    PushButton? confirm;

    public static void Show(int incubator)
    {
        if (instance is null)
            Open(new OpenEggScreenManager(incubator));
    }

    OpenEggScreenManager(int incubator)
        : base("OpeEggScreenManager", "tap_to_open", TremblingSeconds, new(420, 525))
    {
        this.incubator = incubator;
        var kind = Hub.hatchingEgg[incubator].eggType.ToString().ToLowerInvariant();
        eggParts =
        [
            .. Enumerable.Range(1, 4).Select(part => gift.Add(new Image($"Part{part}", $"Art/egg-{kind}-{part}") { Place = Place.Fill })),
        ];
        gift.Add(shell = new Image("Shell", $"Art/egg-{kind}") { Place = Place.Fill });
    }

    protected override void Begin()
    {
        hatchling = Hub.Hatch(incubator);
        shell.Active = false;
    }

    protected override void Work(float t)
    {
        rattle.Sound(t * TremblingSeconds, t);
        gift.Turn = 9 * t * MathF.Sin(t * 68);
        gift.Scale = new(1 + 0.14f * t * t);

        // The pieces move apart, so that light shows through the cracks.
        for (var i = 0; i < eggParts.Length; i++)
            eggParts[i].Shift = Ease.In(t) * CrackWidth * Way(i);
    }

    protected override void Reveal()
    {
        var rarity = hatchling.Pet.petRarity;
        Hub.Calls.Sound(
            rarity switch
            {
                PetRarity.COMUM or PetRarity.INCOMUM => "common_chest",
                PetRarity.EPICO => "rare_chest",
                PetRarity.MITICO => "super_rare_chest",
                PetRarity.DIVINDADE or PetRarity.DEMONIACO => "ultra_rare_chest",
                _ => "legendary_chest",
            }
        );
        var name = hatchling.Pet.petName;
        var (colour, rays) = Shine(rarity);
        Light(colour, rays);
        stage.Add(
            pet = new Figure("Pet", "pet " + name)
            {
                Canvas = PetWidth,
                Place = new(PetLeft, 20, PetWidth, 610),
                Pivot = new(0.5f, 0.2f),
                Scale = Vector2.Zero,
            }
        );
        stage.Add(
            new Image("Ribbon", rarity is PetRarity.SECRET or PetRarity.ULTRA_SECRET ? "Kit/ribbon-gold" : "Kit/ribbon")
            {
                Place = new(PetLeft, 56, PetWidth, 106),
                Children = [new Text("PetName", Lettering.Title) { Key = "PVPPets/" + name, Place = new(50, 6, 540, 76) }],
            }
        );
        stage.Add(orbs = new OrbBar(hatchling) { Place = new(-16, 692, OrbBar.PanelWidth, 240), Scale = new(MainCanvas.Wide ? 1 : 0.94f) });
        confirm = stage.Add(new PushButton("Confirm", "green", Lettering.Main, "close") { Place = new(350, 956, 380, 104), Does = Close });
        stage.Add(
            new Burst("Shine", 18, 620, 1.2f, 500, 48, "Icons/star", rarity.Orb()) { Place = new(PetLeft + PetWidth / 2, Middle, 0, 0) }
        );
    }

    protected override void Settle(float since)
    {
        var t = Ease.Out(Math.Min(1, since / 0.7f));
        var flight = MainCanvas.Wide ? 400 : 300;
        for (var i = 0; i < eggParts.Length; i++)
        {
            eggParts[i].Shift = (CrackWidth + flight * t) * Way(i) + new Vector2(0, 8 * MathF.Sin(since * 1.5f + i));
            eggParts[i].Turn = 30 * t * (i % 2 == 0 ? 1 : -1);
        }
        pet!.Scale = new(Ease.Back(Math.Min(1, since / 0.45f)));
        orbs!.Count(Math.Clamp((since - CountingWait) / Counting, 0, 1));
    }

    /// <summary>The direction in which a piece flies. The pieces are upper left, upper right, lower left and lower right.</summary>
    static Vector2 Way(int part) => new(part % 2 == 0 ? -1 : 1, part < 2 ? 0.42f : -0.3f);

    static (SKColor Colour, int Rays) Shine(PetRarity rarity) =>
        rarity switch
        {
            PetRarity.COMUM => (new(0x7F, 0xC8, 0x4A), 0),
            PetRarity.INCOMUM => (new(0x4F, 0xBD, 0xF5), 10),
            PetRarity.EPICO => (new(0x9B, 0x5C, 0xE8), 12),
            PetRarity.MITICO => (new(0xE8, 0x4A, 0x5F), 16),
            PetRarity.DIVINDADE => (new(0xFF, 0xD9, 0x5A), 20),
            PetRarity.DEMONIACO => (new(0x8A, 0x5A, 0xC8), 20),
            _ => (new(0xFF, 0xC8, 0x3D), 20),
        };

    protected override void OnEscape() => confirm?.Click();
}
