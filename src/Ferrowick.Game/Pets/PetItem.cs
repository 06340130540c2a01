/*
 * Draws one pet as a clickable card, either in the collection's grid or as the still picture
 * inside PetPreview. The constructor builds the parts for both states, owned and not owned, and
 * OnFrame compares what the card depends on with what it last showed. Only when something differs
 * does Show switch the parts and fill them in. Nothing has to notify a card: changes in Hub, in
 * the screen's selection or in the texts reach it on its next frame.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// A pet's card: its level, and its orbs toward the next one. A pet that the player does not own waits in the dark, with its rarity.
/// Of a secret one only the rarity can be seen.
/// </summary>
public sealed class PetItem : Button
{
    const float BarShareOfHeight = 0.17f;
    const float BarLift = 12;
    const float BarLeft = 18;
    const float BarRight = 10;
    const float PictureInset = 8;
    const float PictureTop = 16;

    /// <summary>The pet's feet stand so far behind the bar.</summary>
    const float PictureOverlap = 2;

    /// <summary>The orb at the bar's left end reaches so far over it on each side.</summary>
    const float OrbOverhang = 3;

    const float HiddenOpacity = 0.005f;
    const float SphereSide = 50;
    const float SecretSphereSide = 84;
    static readonly SKColor InTheDark = new(0x92, 0x82, 0xB4);

    readonly PetsScreenManager screen;
    readonly Image petImage;
    readonly Image stranger;
    readonly Image raritySphere;
    readonly Image raritySphereLevel;
    readonly Image equippedMark;
    readonly Image selectedBorder;
    readonly Text lvlText;
    readonly Text sliderCountText;
    readonly SceneObject own;
    readonly Slider slider;
    (Pet? Pet, int Level, bool IsEquipped, int Orbs, bool IsSelected, int Texts) seen;

    /// <summary>
    /// A null pet makes an empty card that is given its pet later through petRef, as PetPreview
    /// does.
    /// </summary>
    public PetItem(PetsScreenManager screen, Pet? pet, float width, float height)
        : base(pet?.petName ?? "Preview")
    {
        this.screen = screen;
        petRef = pet;
        Travel = 3;
        Place = new(0, 0, width, height);
        // The bar is measured up from the card's bottom edge. For a height of 186 it is 32 high
        // (31.62 rounded), starts at 142, and carries an orb of 38.
        var barHeight = MathF.Round(height * BarShareOfHeight);
        var barTop = height - BarLift - barHeight;
        var orbSide = barHeight + 2 * OrbOverhang;
        Children =
        [
            selectedBorder = new Image("SelectedBorder", "Kit/select") { Place = Place.Inside(-9) },
            stranger = new Image("Stranger")
            {
                Place = new(PictureInset + 8, PictureTop, width - 2 * PictureInset - 16, barTop + PictureOverlap - PictureTop),
                Tint = InTheDark,
            },
            raritySphere = new Image("RaritySphere"),
            own = new SceneObject("Own")
            {
                Place = Place.Fill,
                Children =
                [
                    petImage = new Image("PetImage")
                    {
                        Place = new(PictureInset, PictureTop, width - 2 * PictureInset, barTop + PictureOverlap - PictureTop),
                    },
                    new Pill("Level")
                    {
                        Place = new(7, 8, 74, 30),
                        Children = [lvlText = new Text("LvlText", Lettering.Small with { Size = 22, Rim = 0 }) { Place = Place.Inside(3) }],
                    },
                    equippedMark = new Image("EquippedMark", "Icons/check") { Place = Place.At(1, 0, 40, 40, -6, 4) },
                    slider = new Slider("Orbs", "Kit/bar-track", "Kit/bar-fill-blue", 4)
                    {
                        Place = new(BarLeft, barTop, width - BarLeft - BarRight, barHeight),
                        Children =
                        [
                            sliderCountText = new Text("Count", Lettering.Progress)
                            {
                                Place = new(16, 0, -18, 0) { Anchors = new(0, 0, 1, 1) },
                            },
                        ],
                    },
                    raritySphereLevel = new Image("RaritySphereLevel") { Place = new(6, barTop - OrbOverhang, orbSide, orbSide) },
                ],
            },
        ];
        Clicked = () =>
        {
            // Reads petRef at the time of the click, so the card selects the pet that it holds
            // now, not the one it was built with.
            if (petRef != null)
                screen.Select(petRef);
        };
    }

    public Pet? petRef { get; set; }

    /// <summary>Leaves out the orbs toward the next level, and shows the pet larger.</summary>
    public PetItem WithoutOrbs()
    {
        // Show doesn't touch these two flags or the picture's place, so this holds through later
        // refreshes.
        slider.Active = raritySphereLevel.Active = false;
        petImage.Place = Place.Inside(PictureInset, PictureTop, PictureInset, PictureInset + BarLift);
        return this;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Everything that Show reads and that may change while the card is up belongs in this
        // tuple; a value left out would not repaint the card by itself. Interactable isn't in it,
        // so set it before the first frame. The texts' version is there because the level label is
        // translated.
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
        // Without a pet the parts keep their last state; PetPreview hides the whole card in that
        // case.
        if (petRef != null)
            Show(petRef);
    }

    void Show(Pet pet)
    {
        var has = pet.HasPet();
        Picture = has ? pet.petRarity.Card() : "Kit/card-unknown";
        // The ultra secret pet's card is all but invisible until it is owned.
        Opacity = !has && pet.petRarity == PetRarity.ULTRA_SECRET ? HiddenOpacity : 1;
        // PetPreview's card is not Interactable, so it gets neither this border nor the check
        // mark, although its pet is the selected one.
        selectedBorder.Active = has && Interactable && pet == screen.selectedPet;
        raritySphere.Active = !has;
        own.Active = has;
        raritySphere.Picture = pet.petRarity.Orb();
        var isSecret = pet.petRarity is PetRarity.SECRET or PetRarity.ULTRA_SECRET;
        // The dark silhouette is only for pets that are neither owned nor secret; for a secret one
        // the enlarged rarity orb in the middle takes its place.
        stranger.Picture = has || isSecret ? "" : pet.Picture;
        raritySphere.Place = isSecret
            ? Place.At(0.5f, 0.47f, SecretSphereSide, SecretSphereSide)
            : Place.At(0.5f, 1, SphereSide, SphereSide, 0, -BarLift);
        // The rest fills children of own, which is inactive for a pet that isn't owned, so their
        // old contents can stay.
        if (!has)
            return;
        petImage.Picture = pet.Picture;
        equippedMark.Active = Interactable && pet.IsEquipped;
        // PetLevel counts from 1 for an owned pet, so a stored level of 0 gives PetLevel 1 and
        // reads 0 here.
        lvlText.Value = $"{World.Current.Texts["nv"]} {pet.PetLevel() - 1}";
        raritySphereLevel.Picture = pet.OrbPicture;
        // A pet without an orb kind needs 0: the bar then has Max 1 and Value 1, so it is full,
        // reads "0/0" and is green because 0 >= 0. Otherwise 7 orbs of 10 fill it to 7 in blue,
        // and it turns green from 10 on.
        var need = pet.OrbKind is null ? 0 : pet.OrbsToEvolve;
        slider.Max = Math.Max(1, need);
        slider.Value = need == 0 ? 1 : pet.Orbs();
        sliderCountText.Value = $"{pet.Orbs()}/{need}";
        slider.Fill = pet.Orbs() >= need ? "Kit/bar-fill-green" : "Kit/bar-fill-blue";
    }
}
