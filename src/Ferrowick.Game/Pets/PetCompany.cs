namespace Ferrowick;

/// <summary>
/// The yard on the collection page: the equipped pets flying, their slots, and the selected pet's preview with its buttons.
/// </summary>
sealed class PetCompany : SceneObject
{
    const float SlotSize = 118;
    const float SlotStep = 136;
    const float PreviewHeight = 292;

    readonly PetsScreenManager screen;
    readonly SceneObject flyingPetsArea;
    readonly SceneObject facts;
    readonly PetItem petItemSelectedPreview;
    readonly Text petPreviewNameText;
    readonly Text petPreviewRarityText;
    readonly Text petPreviewEffectText;
    readonly Text cPValue;
    readonly Text extra1Value;
    readonly Text extra2Value;
    readonly Text hint;
    readonly Image petPreviewRaritySphere;
    readonly PushButton evolveButton;
    readonly PushButton equipButton;
    readonly FlyingPet?[] flyingPets = new FlyingPet?[MainBehaviour.PetSlots];
    (Pet?, int, bool, int, int) seen = (null, 0, false, 0, -1);

    static bool Wide => MainCanvas.Wide;

    public PetCompany(PetsScreenManager screen)
        : base("PestArea")
    {
        this.screen = screen;
        Place = Place.Fill;
        var across = Wide ? 1180f : 1080f;
        var width = across - 48;
        var plank = MainBehaviour.PetSlots * SlotStep + 34;
        var buttonsLeft = width - 292;
        var textsLeft = 240f;
        Children =
        [
            new Image("TopInfo", "Kit/chip")
            {
                Place = new((across - 340) / 2, 210, 340, 50),
                Children =
                [
                    new Text(
                        "TopInfoText",
                        Type.Chip with
                        {
                            Align = Align.Centre,
                            Weight = Weight.SemiBold,
                            Colour = new(0xD9, 0xCC, 0xF5),
                        }
                    )
                    {
                        Key = "equipped_pets_text",
                        Place = Place.Inside(10),
                    },
                ],
            },
            flyingPetsArea = new SceneObject("FlyingPetsArea") { Place = new(80, 260, across - 160, Wide ? 320 : 284), Touchable = false },
            new Image("Slots", "Kit/sign")
            {
                Place = new((across - plank) / 2, Wide ? 596 : 552, plank, 144),
                Children =
                [
                    .. Enumerable
                        .Range(1, MainBehaviour.PetSlots)
                        .Select(slot => new PetSlot(screen, slot) { Place = new(26 + (slot - 1) * SlotStep, 10, SlotSize, SlotSize) }),
                ],
            },
            new Image("Preview", "Kit/panel")
            {
                Place = new(24, Wide ? 776 : 724, width, PreviewHeight),
                Catches = true,
                Children =
                [
                    hint = new Text("Hint", Type.Body) { Place = new(60, 90, width - 120, 110) },
                    facts = new SceneObject("Facts")
                    {
                        Place = Place.Fill,
                        Children =
                        [
                            petItemSelectedPreview = new PetItem(screen, null, 190, 206)
                            {
                                Place = new(36, 42, 190, 206),
                                Interactable = false,
                            },
                            petPreviewNameText = new Text("Name", Type.Heading with { Size = 42 })
                            {
                                Place = new(textsLeft, 38, buttonsLeft - textsLeft - 220, 54),
                            },
                            petPreviewRaritySphere = new Image("RaritySphere"),
                            petPreviewRarityText = new Text("Rarity", Type.Remark with { Size = 28 }),
                            petPreviewEffectText = new Text("Effect", Type.Remark with { Size = 24, Colour = Type.Brown, Wrap = true })
                            {
                                Place = new(textsLeft, 84, buttonsLeft - textsLeft - 20, 66),
                            },
                            Fact("lvl25", 152, out extra1Value),
                            Fact("lvl50", 202, out extra2Value),
                            new Chip("Power", "Icons/power", cPValue = new Text("Value", Type.Chip), 50)
                            {
                                Place = new(buttonsLeft + 56, 32, 150, 50),
                            },
                            evolveButton = new PushButton("EvolveButton", "grey", Type.Button, "evolve")
                            {
                                Place = new(buttonsLeft, 90, 256, 78),
                                Pressed = Evolve,
                            },
                            equipButton = new PushButton("EquipButton", "brown", Type.Button)
                            {
                                Place = new(buttonsLeft, 174, 256, 78),
                                Pressed = Equip,
                            },
                        ],
                    },
                ],
            },
        ];

        SceneObject Fact(string key, float y, out Text value) =>
            new Image(key, "Kit/panel-inset")
            {
                Place = new(textsLeft, y, buttonsLeft - textsLeft - 24, 46),
                Children =
                [
                    new Text("Level", Type.Value with { Size = 25, Colour = Type.Brown }) { Key = key, Place = new(16, 2, 150, 42) },
                    value = new Text("Value", Type.Value with { Size = 25, Align = Align.Right })
                    {
                        Place = new(166, 2, buttonsLeft - textsLeft - 24 - 182, 42),
                    },
                ],
            };
    }

    protected override void OnFrame()
    {
        UpdateFlyingPets();
        var pet = screen.selectedPet;
        var now = (pet, pet?.PetLevel() ?? 0, pet?.IsEquipped ?? false, pet?.Orbs() ?? 0, World.Current.Texts.Version);
        if (now == seen)
            return;
        seen = now;
        facts.Active = pet != null;
        hint.Active = pet == null;
        hint.Key = Hub.petsSettings.Count > 0 ? "no_pet_to_evolve_selected" : "no_pets";
        if (pet != null)
            Write(pet);
    }

    /// <summary>Keeps one flying figure for each equipped pet, spread evenly over the yard.</summary>
    void UpdateFlyingPets()
    {
        var changed = false;
        for (var slot = 0; slot < flyingPets.Length; slot++)
        {
            var pet = Hub.PetIn(slot + 1);
            if (pet == flyingPets[slot]?.Pet)
                continue;
            flyingPets[slot]?.Destroy();
            flyingPets[slot] = pet == null ? null : flyingPetsArea.Add(new FlyingPet(pet));
            changed = true;
        }
        if (!changed)
            return;
        var all = flyingPets.OfType<FlyingPet>().ToList();
        for (var i = 0; i < all.Count; i++)
            all[i].Place = new(flyingPetsArea.Width * (i + 0.5f) / all.Count - 120, flyingPetsArea.Height - 300, 240, 300);
    }

    void Write(Pet pet)
    {
        petItemSelectedPreview.petRef = pet;
        petPreviewNameText.Key = "PVPPets/" + pet.petName;
        var after = petPreviewNameText.Place.X + petPreviewNameText.Ink.X + 18;
        petPreviewRaritySphere.Place = new(after, 46, 40, 40);
        petPreviewRarityText.Place = new(after + 50, 46, 150, 40);
        petPreviewRarityText.Key = pet.petRarity.ToString().ToLowerInvariant();
        var texts = World.Current.Texts;
        petPreviewEffectText.Value =
            $"{texts[$"PVPPets/{pet.petName}_effect_simple"]} - {texts[$"PVPPets/{pet.petName}_skill_description"]}";
        petPreviewRaritySphere.Picture = $"Images/UI/Pets/layout/orb_{pet.OrbKind ?? pet.petRarity}";
        cPValue.Value = $"+{pet.CP()}";
        extra1Value.Value = pet.PetLevel() > 25 ? Pet.Describe(pet.lvl25Effect, pet.Value25) : "?????";
        extra2Value.Value = pet.PetLevel() > 50 ? Pet.Describe(pet.lvl50Effect, pet.Value50) : "?????";
        evolveButton.Face = pet.OrbKind != null && pet.PetLevel() < Pet.MaxLevel && pet.Orbs() >= pet.OrbsToEvolve ? "green" : "grey";
        equipButton.label.Key = pet.IsEquipped ? "unequip" : "equip";
    }

    void Equip()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (screen.selectedPet is { } pet)
            Hub.TryEquip(pet);
    }

    /// <summary>The pet evolves at once. Orbs then fly to its card, and the last one sets off the sparkle.</summary>
    void Evolve()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (screen.selectedPet is not { } pet || !Hub.TryEvolve(pet))
            return;
        const int Orbs = 5;
        var left = Orbs;
        for (var i = 0; i < Orbs; i++)
            After(
                0.05f * i,
                () =>
                    Add(new GoToEffect(petPreviewRaritySphere.Picture, 56, petItemSelectedPreview, Land)).From = MainCanvas.Middle(
                        petPreviewRaritySphere
                    )
            );

        void Land()
        {
            if (Destroyed)
                return;
            Hub.Calls.Sound("count");
            if (--left > 0)
                return;
            Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
            Add(new Burst("Grown", 14, 260, 0.9f, 420, 44, "Icons/star", petPreviewRaritySphere.Picture)).Position = MainCanvas.Middle(
                petItemSelectedPreview
            );
            Array.Find(flyingPets, flying => flying?.Pet == pet)?.Cheer();
        }
    }
}

/// <summary>An equipped pet in the yard. It hovers, and hops when it has evolved.</summary>
sealed class FlyingPet : SceneObject
{
    readonly Figure figure;
    float age;
    float hop = 1;

    public FlyingPet(Pet pet)
        : base("Flying" + pet.petName)
    {
        Pet = pet;
        age = 6 * Random.Shared.NextSingle();
        Children =
        [
            new Image("Shadow", "Art/shadow") { Place = new(25, 280, 190, 26), Opacity = 0.6f },
            figure = new Figure("Pet", "pet " + pet.petName)
            {
                Canvas = 250,
                Patient = true,
                Place = Place.Fill,
            },
        ];
    }

    public Pet Pet { get; }

    public void Cheer() => hop = 0;

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        hop = Math.Min(1, hop + World.Current.Game.Delta / 0.8f);
        figure.Shift = new(0, 22 + 10 * MathF.Sin(age * 2.2f) + 70 * MathF.Abs(MathF.Sin(2 * MathF.PI * hop)) * (1 - hop));
    }
}
