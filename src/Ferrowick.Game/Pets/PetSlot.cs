namespace Ferrowick;

/// <summary>A slot for an equipped pet.</summary>
sealed class PetSlot : Button
{
    readonly PetsScreenManager screen;
    readonly int slotIndex;
    readonly Image petImage;
    readonly Image lockedRect;
    readonly Image plusRect;
    readonly Image selectedBorder;
    (Pet? Pet, bool IsOpen, bool IsSelected) seen = (null, true, true);

    public PetSlot(PetsScreenManager screen, int slotIndex)
        : base($"PetSlot{slotIndex}", "Kit/card-unknown")
    {
        this.screen = screen;
        this.slotIndex = slotIndex;
        Travel = 3;
        Clicked = Select;
        Children =
        [
            selectedBorder = new Image("SelectedBorder", "Kit/select") { Place = Place.Inside(-8) },
            petImage = new Image("PetImage") { Place = Place.Inside(8) },
            plusRect = new Image("Plus", "Icons/plus") { Place = Place.At(0.5f, 0, 34, 34, 0, 18) },
            lockedRect = new Image("Locked", "Icons/lock") { Place = Place.At(0.5f, 1, 52, 52, 0, -12) },
        ];
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Hub.OpenPetSlots();
        var pet = Hub.PetIn(slotIndex);
        var open = Hub.IsPetSlotOpen(slotIndex);
        var isSelected = pet != null && pet == screen.selectedPet;
        var now = (pet, open, isSelected);
        if (now == seen)
            return;
        seen = now;
        Picture = pet?.petRarity.Card() ?? "Kit/card-unknown";
        petImage.Picture = pet?.Picture ?? "";
        plusRect.Active = !open;
        lockedRect.Active = !open;
        selectedBorder.Active = isSelected;
    }

    void Select()
    {
        if (Hub.PetIn(slotIndex) is { } pet)
            screen.Select(pet);
        else
        {
            Hub.Calls.Sound(Sfx.Press);
            Hub.Refuse(Hub.IsPetSlotOpen(slotIndex) ? "pet_slot_is_empty" : $"pet_slot_locked_cp{slotIndex}");
        }
    }
}
