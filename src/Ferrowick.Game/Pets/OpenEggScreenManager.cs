using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// An egg hatches in front of the player: it drops in, waits for his tap, trembles and breaks, and out of the light comes the pet.
/// It is his from the tap on; the screen only shows it.
/// </summary>
public sealed class OpenEggScreenManager : Screen<OpenEggScreenManager>
{
    const float Falling = 0.5f, Trembling = 1.5f, Counting = 1, Across = 420, High = 525, Middle = 420;

    readonly int incubator;
    readonly SceneObject stage, egg;
    readonly Image shell, glow;
    readonly Image[] eggParts;                  // the same shell, broken
    readonly Text tapToOpen;
    readonly Plain flash;
    Rays rays;
    Hatchling? hatchling;
    Figure? pet;
    OrbBar? orbs;
    float age, since;

    public static void Show(int incubator)
    {
        if (instance is null) Open(new OpenEggScreenManager(incubator));
    }

    OpenEggScreenManager(int incubator) : base("OpeEggScreenManager", new SceneObject("Screen") { Place = Place.Fill })
    {
        this.incubator = incubator;
        Order = 14500;
        var kind = Hub.hatchingEgg[incubator].eggType.ToString().ToLowerInvariant();
        board.Add(rays = new Rays(new(0x7A, 0x6A, 0xB8), 0) { Place = Place.Fill });
        board.Add(stage = new SceneObject("Stage") { Place = Place.At(0.5f, 0.5f, 1080, 1080) });
        stage.Add(egg = new SceneObject("Egg") { Place = new(330, Middle - High / 2, Across, High), Pivot = new(0.5f, 0.1f) });
        egg.Add(glow = new Image("Glow", "Kit/glow") { Place = Place.At(0.5f, 0.5f, 700, 700), Opacity = 0 });
        eggParts = [.. Enumerable.Range(1, 4).Select(part => egg.Add(new Image($"Part{part}", $"Art/egg-{kind}-{part}") { Place = Place.Fill, Active = false }))];
        egg.Add(shell = new Image("Shell", $"Art/egg-{kind}") { Place = Place.Fill });
        stage.Add(tapToOpen = new Text("TapToOpen", Type.Title) { Key = "tap_to_open", Place = new(90, 760, 900, 80), Active = false });
        board.Add(flash = new Plain("Flash", SKColors.White) { Place = Place.Fill, Opacity = 0, Touchable = false });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MainMusic.instance?.UnpriorizeMusic();
        After(World.Current.Real, Falling, () => Hub.Calls.Sound("quando_cai_um_personagem_de_uma_construcao_opcao1"));
    }

    protected override void OnDestroyed() => MainMusic.instance?.PriorizeMusic();

    protected override void OnReleased(bool inside) => Tap();

    void Tap()
    {
        if (hatchling != null || age < 2 * Falling) return;
        hatchling = Hub.Hatch(incubator);
        (tapToOpen.Active, shell.Active) = (false, false);
        foreach (var part in eggParts) part.Active = true;
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound(hatchling.Value.Pet.petRarity switch
        {
            PetRarity.COMUM or PetRarity.INCOMUM => "common_chest",
            PetRarity.EPICO => "rare_chest",
            PetRarity.MITICO => "super_rare_chest",
            PetRarity.DIVINDADE or PetRarity.DEMONIACO => "ultra_rare_chest",
            _ => "legendary_chest",
        });
    }

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (hatchling is not { } mine) { Wait(); return; }
        var before = since;
        since += World.Current.Real.Delta;
        if (since < Trembling) Tremble(since / Trembling);
        else
        {
            if (before < Trembling) Reveal(mine);
            Break(since - Trembling);
        }
    }

    void Wait()
    {
        var fallen = Math.Min(1, age / Falling);
        var landed = Math.Clamp((age - Falling) / 0.35f, 0, 1);
        egg.Shift = new(0, 900 * (1 - fallen * fallen));
        egg.Scale = new(1 + 0.12f * MathF.Sin(landed * MathF.PI), 1 - 0.12f * MathF.Sin(landed * MathF.PI));
        egg.Turn = age > 2 * Falling ? 3 * MathF.Sin(age * 5) * Math.Max(0, MathF.Sin(age * 1.7f)) : 0;
        tapToOpen.Active = age > 2 * Falling;
        glow.Opacity = (0.35f + 0.1f * MathF.Sin(age * 2)) * landed;
        tapToOpen.Scale = new(1 + 0.04f * MathF.Sin(age * 4));
    }

    void Tremble(float t)
    {
        egg.Shift = default;
        egg.Turn = 9 * t * MathF.Sin(since * 45);
        egg.Scale = new(1 + 0.14f * t * t);
        for (var i = 0; i < eggParts.Length; i++) eggParts[i].Shift = Ease.In(t) * 14 * Way(i);        // light shows through the cracks
        (glow.Opacity, flash.Opacity) = (Math.Max(0.4f, t), Ease.In(Math.Max(0, 4 * t - 3)));
    }

    void Break(float passed)
    {
        flash.Opacity = Math.Max(0, 1 - passed / 0.5f);
        var t = Ease.Out(Math.Min(1, passed / 0.7f));
        for (var i = 0; i < eggParts.Length; i++) (eggParts[i].Shift, eggParts[i].Turn) = ((14 + (MainCanvas.Wide ? 400 : 300) * t) * Way(i) + new Vector2(0, 8 * MathF.Sin(age * 1.5f + i)), 30 * t * (i % 2 == 0 ? 1 : -1));
        pet!.Scale = new(Ease.Back(Math.Min(1, passed / 0.45f)));
        orbs!.Count(Math.Clamp((passed - 1) / Counting, 0, 1));
    }

    /// <summary>The shell's pieces by their corners: upper left, upper right, lower left, lower right.</summary>
    static Vector2 Way(int part) => new(part % 2 == 0 ? -1 : 1, part < 2 ? 0.42f : -0.3f);

    void Reveal(Hatchling mine)
    {
        var rarity = mine.Pet.petRarity;
        rays.Destroy();
        board.Add(rays = new Rays(Light(rarity), rarity switch { PetRarity.COMUM => 0, PetRarity.INCOMUM => 10, PetRarity.EPICO => 12, PetRarity.MITICO => 16, _ => 20 }) { Place = Place.Fill }).Index = 0;
        (egg.Turn, egg.Scale, glow.Active) = (0, Vector2.One, false);
        stage.Add(pet = new Figure("Pet", "pet " + mine.Pet.petName) { Canvas = 640, Place = new(220, 20, 640, 610), Pivot = new(0.5f, 0.2f), Scale = Vector2.Zero });
        stage.Add(new Image("Ribbon", rarity is PetRarity.SECRET or PetRarity.ULTRA_SECRET ? "Kit/ribbon-gold" : "Kit/ribbon")
        {
            Place = new(220, 56, 640, 106),
            Children = [new Text("PetName", Type.Title) { Key = "PVPPets/" + mine.Pet.petName, Place = new(50, 6, 540, 76) }],
        });
        stage.Add(orbs = new OrbBar(mine) { Place = new(-16, 692, 1112, 240), Scale = new(MainCanvas.Wide ? 1 : 0.94f) });
        stage.Add(new PushButton("Confirm", "green", Type.Main, "close") { Place = new(350, 956, 380, 104), Pressed = Close });
        stage.Add(new Burst("Shine", 18, 620, 1.2f, 500, 48, "Icons/star", $"Images/UI/Pets/layout/orb_{rarity}") { Place = new(540, Middle, 0, 0) });
    }

    static SKColor Light(PetRarity rarity) => rarity switch
    {
        PetRarity.COMUM => new(0x7F, 0xC8, 0x4A),
        PetRarity.INCOMUM => new(0x4F, 0xBD, 0xF5),
        PetRarity.EPICO => new(0x9B, 0x5C, 0xE8),
        PetRarity.MITICO => new(0xE8, 0x4A, 0x5F),
        PetRarity.DIVINDADE => new(0xFF, 0xD9, 0x5A),
        PetRarity.DEMONIACO => new(0x8A, 0x5A, 0xC8),
        _ => new(0xFF, 0xC8, 0x3D),
    };
}

/// <summary>How rare the pet is, what it does, and the orbs that it has brought for its next level.</summary>
sealed class OrbBar : Image
{
    readonly int from, to, need;
    readonly Slider slider;
    readonly Text count;
    readonly Image arrow;

    public OrbBar(Hatchling mine) : base("CharInfoArea", "Kit/panel")
    {
        var (pet, width) = (mine.Pet, 1112f);
        (to, need) = (pet.Orbs(), pet.OrbKind is null ? 0 : pet.OrbsToEvolve);
        from = pet.OrbKind is null ? 0 : to - mine.Orbs;
        Catches = true;
        FadesWhole = true;
        var orb = $"Images/UI/Pets/layout/orb_{pet.OrbKind ?? pet.petRarity}";
        Children =
        [
            new Image("RarityOrb", $"Images/UI/Pets/layout/orb_{pet.petRarity}") { Place = new(44, 42, 62, 62) },
            new Text("Rarity", Type.Heading with { Size = 42 }) { Key = pet.petRarity.ToString().ToLowerInvariant(), Place = new(122, 42, 236, 62) },
            new Text("Effect", Type.Remark with { Size = 29, Colour = Type.Brown }) { Key = $"PVPPets/{pet.petName}_effect_simple", Place = new(372, 44, width - 372 - 220, 60) },
            new Chip("Power", "Icons/power", new Text("Value", Type.Chip) { Value = $"+{pet.BaseCP()}" }, 54) { Place = new(width - 210, 46, 164, 54) },
            new Image("Orbs", "Kit/panel-inset")
            {
                Place = new(42, 122, width - 84, 76),
                Children =
                [
                    new Text("FragmentWon", Type.Heading with { Size = 38, Colour = Type.Better }) { Value = $"+{mine.Orbs}", Place = new(22, 8, 90, 60) },
                    new Image("Orb", orb) { Place = new(116, 14, 48, 48) },
                    slider = new Slider("Slider", "Kit/bar-track", "Kit/bar-fill-blue", 6) { Place = new(180, 15, width - 84 - 180 - 76, 46), Children = [count = new Text("Count", Type.Small with { Size = 29 }) { Place = Place.Fill }] },
                    arrow = new Image("Arrow", "Icons/upgrade") { Place = new(width - 84 - 66, 10, 56, 56) },
                ],
            },
        ];
        Count(0);
    }

    public void Count(float t)
    {
        var now = (int)MathF.Round(from + (to - from) * t);
        var text = $"{now}/{need}";
        if (text == count.Value) return;
        if (t > 0) Hub.Calls.Sound("count");
        (slider.Max, slider.Value, count.Value) = (Math.Max(1, need), need == 0 ? 1 : now, text);
        var full = now >= need;
        if (full && !arrow.Active && t > 0) Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
        (slider.Fill, arrow.Active) = (full ? "Kit/bar-fill-green" : "Kit/bar-fill-blue", full);
    }
}
