/*
 * Shows the selected pet in detail and lets the player equip or evolve it. OnFrame watches the
 * selection, the pet's state and the texts, and calls Write when one of them changes; Write fills
 * in the facts and leaves the evolve button to ShowCost. The buttons act on whatever pet the
 * screen has selected at the press, through Hub, and don't update the display themselves: the next
 * OnFrame picks up the new state. Evolving also starts an animation, which ends by calling the
 * evolved callback.
 */
namespace Ferrowick;

/// <summary>
/// The selected pet: his card, what he does, and the buttons that take him along and let him evolve. Without a selected pet it says what to
/// do.
/// </summary>
sealed class PetPreview : Image
{
    public const float PreviewHeight = 292;

    // The pet's card is at the left, its texts in the middle, the buttons at the right.
    const float HintInset = 60;
    const float CardLeft = 36;
    const float CardTop = 36;
    const float CardWidth = 190;
    const float CardHeight = 164;
    const float TextsLeft = 240;
    const float RoomForRarity = 220;
    const float RarityGap = 18;
    const float RarityTop = 40;
    const float OrbSide = 40;
    const float OrbGap = 10;
    const float EffectGap = 20;
    const float FactGap = 24;
    /// <summary>
    /// Leaves 36 to the right of the buttons, which are 256 wide, the same margin as the card has
    /// at the left.
    /// </summary>
    const float RoomForButtons = 292;
    const float ButtonWidth = 256;
    /// <summary>
    /// Centred under the card: its left edge is at 36 + (190 - 160) / 2 = 51, and it spans 206 to
    /// 254, so it ends level with the equip button.
    /// </summary>
    const float PowerWidth = 160;
    const float PowerHeight = 48;
    const float PowerGap = 6;

    /// <summary>
    /// For show only; it has no tie to the number of orbs that evolving costs.
    /// </summary>
    const int FlyingOrbs = 5;
    const float SecondsBetweenOrbs = 0.05f;

    readonly PetsScreenManager screen;
    readonly Action<Pet> evolved;
    readonly SceneObject facts;
    readonly PetItem petItemSelectedPreview;
    readonly Text petPreviewNameText;
    readonly Text petPreviewRarityText;
    readonly Text petPreviewEffectText;
    readonly Text cPValue;
    readonly PetSkill extra1;
    readonly PetSkill extra2;
    readonly Text hint;
    readonly Image petPreviewRaritySphere;
    readonly PriceButton evolveButton;
    readonly PushButton equipButton;
    (Pet? Pet, int Level, bool IsEquipped, int Orbs, int Texts) seen = (null, 0, false, 0, -1);

    /// <param name="evolved">called when the orbs of a pet that evolves have landed</param>
    public PetPreview(PetsScreenManager screen, float width, Action<Pet> evolved)
        : base("Preview", "Kit/panel")
    {
        this.screen = screen;
        this.evolved = evolved;
        Catches = true;
        var buttonsLeft = width - RoomForButtons;
        var textsWidth = buttonsLeft - TextsLeft;
        var factWidth = textsWidth - FactGap;
        Children =
        [
            hint = new Text("Hint", Lettering.Body)
            {
                Place = new(HintInset, 128, width - 2 * HintInset, 110),
                Children = [new Image("Paw", "Icons/paw") { Place = Place.At(0.5f, 0, 88, 88, 0, -70), Opacity = 0.5f }],
            },
            facts = new SceneObject("Facts")
            {
                Place = Place.Fill,
                Children =
                [
                    petItemSelectedPreview = new PetItem(screen, null, CardWidth, CardHeight)
                    {
                        Place = new(CardLeft, CardTop, CardWidth, CardHeight),
                        Interactable = false,
                    }.WithoutOrbs(),
                    new Chip("Power", "Icons/power", cPValue = new Text("Value", Lettering.Chip), PowerHeight)
                    {
                        Place = new(CardLeft + (CardWidth - PowerWidth) / 2, CardTop + CardHeight + PowerGap, PowerWidth, PowerHeight),
                    },
                    petPreviewNameText = new Text("Name", Lettering.Heading with { Size = 42 })
                    {
                        Place = new(TextsLeft, 32, textsWidth - RoomForRarity, 54),
                    },
                    petPreviewRaritySphere = new Image("RaritySphere"),
                    petPreviewRarityText = new Text("Rarity", Lettering.Remark with { Size = 28 }),
                    petPreviewEffectText = new Text("Effect", Lettering.Remark with { Size = 24, Colour = Lettering.Brown, Wrap = true })
                    {
                        Place = new(TextsLeft, 84, textsWidth - EffectGap, 68),
                    },
                    extra1 = new PetSkill("lvl25") { Place = new(TextsLeft, 158, factWidth, PetSkill.RowHeight) },
                    extra2 = new PetSkill("lvl50") { Place = new(TextsLeft, 208, factWidth, PetSkill.RowHeight) },
                    evolveButton = new PriceButton("EvolveButton", "")
                    {
                        Place = new(buttonsLeft, 36, ButtonWidth, 116),
                        PriceSize = 34,
                        Does = Evolve,
                    },
                    equipButton = new PushButton("EquipButton", "brown", Lettering.Button)
                    {
                        Place = new(buttonsLeft, 162, ButtonWidth, 92),
                        Does = Equip,
                    },
                ],
            },
        ];
    }

    protected override void OnFrame()
    {
        var pet = screen.selectedPet;
        // The remembered texts version starts at -1, so that the first frame differs and writes
        // the hint even when no pet is selected.
        var now = (pet, pet?.PetLevel() ?? 0, pet?.IsEquipped ?? false, pet?.Orbs() ?? 0, World.Current.Texts.Version);
        if (now == seen)
            return;
        seen = now;
        facts.Active = pet != null;
        hint.Active = pet == null;
        // Tells a player who has pets to select one, and a player who has none that there are none
        // yet.
        hint.Key = Hub.petsSettings.Count > 0 ? "no_pet_to_evolve_selected" : "no_pets";
        if (pet != null)
            Write(pet);
    }

    void Write(Pet pet)
    {
        // The card redraws itself in its own OnFrame once it sees the new pet.
        petItemSelectedPreview.petRef = pet;
        petPreviewNameText.Key = "PVPPets/" + pet.petName;
        // The orb and the rarity follow the name's measured width, so the key must be set first,
        // or they would be placed by the previous name. With a name 100 wide the orb is at 240 +
        // 100 + 18 = 358 and the rarity text at 358 + 40 + 10 = 408.
        var after = petPreviewNameText.Place.X + petPreviewNameText.Ink.X + RarityGap;
        petPreviewRaritySphere.Place = new(after, RarityTop, OrbSide, OrbSide);
        petPreviewRarityText.Place = new(after + OrbSide + OrbGap, RarityTop, 150, OrbSide);
        petPreviewRarityText.Key = pet.petRarity.NameKey();
        var texts = World.Current.Texts;
        petPreviewEffectText.Value =
            $"{texts[$"PVPPets/{pet.petName}_effect_simple"]} - {texts[$"PVPPets/{pet.petName}_skill_description"]}";
        petPreviewRaritySphere.Picture = pet.OrbPicture;
        cPValue.Value = $"+{pet.CP()}";
        // PetLevel is one above the level that the player sees, hence the strict comparison: the
        // first effect is revealed at PetLevel 26, shown as 25, and the second at 51, shown as 50.
        // Null makes PetSkill show its lock.
        extra1.Show(pet.PetLevel() > Pet.FirstEffectLevel ? Pet.Describe(pet.lvl25Effect, pet.Value25) : null);
        extra2.Show(pet.PetLevel() > Pet.SecondEffectLevel ? Pet.Describe(pet.lvl50Effect, pet.Value50) : null);
        ShowCost(pet);
        equipButton.label.Key = pet.IsEquipped ? "unequip" : "equip";
    }

    void ShowCost(Pet pet)
    {
        // At the highest level there is no next cost, so this returns before OrbsToEvolve is asked
        // for.
        if (pet.PetLevel() >= Pet.MaxLevel)
        {
            evolveButton.ShowMax();
            return;
        }
        evolveButton.Currency = pet.OrbPicture;
        evolveButton.HasPlate = pet.OrbKind == PetRarity.COMUM;
        evolveButton.Show(World.Current.Texts["evolve"], $"{pet.Orbs()}/{pet.OrbsToEvolve}");
        // Without an orb kind Orbs() is 0, so the null check keeps the button from counting as
        // payable should the cost be 0 as well.
        evolveButton.Payable = pet.OrbKind != null && pet.Orbs() >= pet.OrbsToEvolve;
    }

    void Equip()
    {
        Hub.Calls.Sound(Sfx.Press);
        // One call serves both labels, "equip" and "unequip"; the label follows when IsEquipped
        // changes and OnFrame writes again.
        if (screen.selectedPet is { } pet)
            Hub.TryEquip(pet);
    }

    /// <summary>The pet evolves at once. Orbs then fly to its card, and the last one sets off the sparkle.</summary>
    void Evolve()
    {
        Hub.Calls.Sound(Sfx.Press);
        // TryEvolve decides and changes the pet before any orb flies, so the animation can be cut
        // short without affecting the result. When it returns false only the press has been heard.
        if (screen.selectedPet is not { } pet || !Hub.TryEvolve(pet))
            return;
        // The counter and the pet belong to this one press. If a second evolution starts while
        // orbs are still in the air, each counts its own five, and selecting another pet meanwhile
        // doesn't change which one is passed to evolved.
        var left = FlyingOrbs;
        // The orbs start at 0, 0.05, 0.1, 0.15 and 0.2 seconds.
        for (var i = 0; i < FlyingOrbs; i++)
            After(i * SecondsBetweenOrbs, Fly);

        void Fly()
        {
            var orb = Add(new GoToEffect(petPreviewRaritySphere.Picture, 56, petItemSelectedPreview, Land));
            orb.From = MainCanvas.Middle(petPreviewRaritySphere);
        }

        void Land()
        {
            // An orb may land after the preview has been destroyed; it must then add no effect and
            // play no sound.
            if (Destroyed)
                return;
            Hub.Calls.Sound("count");
            // The first four landings bring the counter from 5 down to 1 and stop here; the fifth
            // brings it to 0 and goes on to the sparkle.
            if (--left > 0)
                return;
            Hub.Calls.Sound(Sfx.LevelUp);
            var sparkle = Add(new Burst("Grown", 14, 260, 0.9f, 420, 44, "Icons/star", petPreviewRaritySphere.Picture));
            sparkle.Position = MainCanvas.Middle(petItemSelectedPreview);
            // PetCompany passes a callback that makes the pet cheer in its place, and that does
            // nothing for a pet without one.
            evolved(pet);
        }
    }
}
