namespace Ferrowick;

/// <summary>
/// A pet's card: its level, and its orbs toward the next one. For a pet that the player does not own it shows only the rarity.
/// </summary>
public sealed class PetItem : Button
{
    readonly PetsScreenManager screen;
    readonly Image petImage;
    readonly Image raritySphere;
    readonly Image raritySphereLevel;
    readonly Image equippedMark;
    readonly Image selectedBorder;
    readonly Text lvlText;
    readonly Text sliderCountText;
    readonly SceneObject level;
    readonly SceneObject own;
    readonly Slider slider;
    (Pet?, int, bool, int, bool, int) seen;

    public PetItem(PetsScreenManager screen, Pet? pet, float width, float height)
        : base(pet?.petName ?? "Preview")
    {
        this.screen = screen;
        petRef = pet;
        Travel = 3;
        Place = new(0, 0, width, height);
        var bar = MathF.Round(height * 0.17f);
        Children =
        [
            selectedBorder = new Image("SelectedBorder", "Kit/select") { Place = Place.Inside(-9) },
            raritySphere = new Image("RaritySphere") { Place = Place.At(0.5f, 0.47f, 66, 66) },
            own = new SceneObject("Own")
            {
                Place = Place.Fill,
                Children =
                [
                    petImage = new Image("PetImage") { Place = new(8, 16, width - 16, height - bar - 26) },
                    level = new Pill("Level")
                    {
                        Place = new(7, 8, 74, 30),
                        Children = [lvlText = new Text("LvlText", Type.Small with { Size = 22, Rim = 0 }) { Place = Place.Inside(3) }],
                    },
                    equippedMark = new Image("EquippedMark", "Icons/check") { Place = new(width - 46, 4, 40, 40) },
                    slider = new Slider("Orbs", "Kit/bar-track", "Kit/bar-fill-blue", 4)
                    {
                        Place = new(18, height - bar - 12, width - 28, bar),
                        Children =
                        [
                            sliderCountText = new Text("Count", Type.Progress) { Place = new(16, 0, -18, 0) { Anchors = new(0, 0, 1, 1) } },
                        ],
                    },
                    raritySphereLevel = new Image("RaritySphereLevel") { Place = new(6, height - bar - 15, bar + 6, bar + 6) },
                ],
            },
        ];
        Clicked = () =>
        {
            if (petRef != null)
                screen.Select(petRef);
        };
    }

    public Pet? petRef { get; set; }

    protected override void OnFrame()
    {
        base.OnFrame();
        var now = (
            petRef,
            petRef?.PetLevel() ?? 0,
            petRef?.IsEquipped ?? false,
            petRef?.Orbs() ?? 0,
            petRef == screen.selectedPet,
            World.Current.Texts.Version
        );
        if (now == seen)
            return;
        seen = now;
        if (petRef != null)
            Show(petRef);
    }

    void Show(Pet pet)
    {
        var has = pet.HasPet();
        Picture = has ? $"Images/UI/Pets/layout/pet_{pet.petRarity}" : "Kit/card-unknown";
        // The ultra secret pet's card is all but invisible until it is owned.
        Opacity = !has && pet.petRarity == PetRarity.ULTRA_SECRET ? 0.005f : 1;
        selectedBorder.Active = has && Interactable && pet == screen.selectedPet;
        raritySphere.Active = !has;
        own.Active = has;
        raritySphere.Picture = $"Images/UI/Pets/layout/orb_{pet.petRarity}";
        if (!has)
            return;
        petImage.Picture = $"Images/UI/Pets/Pets/{pet.petName}";
        equippedMark.Active = Interactable && pet.IsEquipped;
        lvlText.Value = $"{World.Current.Texts["nv"]} {pet.PetLevel() - 1}";
        raritySphereLevel.Picture = $"Images/UI/Pets/layout/orb_{pet.OrbKind ?? pet.petRarity}";
        var need = pet.OrbKind is null ? 0 : pet.OrbsToEvolve;
        slider.Max = Math.Max(1, need);
        slider.Value = need == 0 ? 1 : pet.Orbs();
        sliderCountText.Value = $"{pet.Orbs()}/{need}";
        slider.Fill = pet.Orbs() >= need ? "Kit/bar-fill-green" : "Kit/bar-fill-blue";
    }
}
