namespace Ferrowick;

/// <summary>A place for a pet that comes along: a cushion. One that is still locked says what opens it.</summary>
sealed class PetSlot : Button
{
    public static float SlotWidth => MainCanvas.Wide ? 200 : 190;
    public const float SlotHeight = 124;

    const float CushionWidth = 138;
    const float CushionHeight = 48;
    const float CushionBottom = 12;
    const float ShakeSeconds = 0.45f;
    const float ShakesPerSecond = 7;
    const float ShakeDegrees = 14;

    readonly PetsScreenManager screen;
    readonly int slotIndex;
    readonly Image petImage;
    readonly Image cushion;
    readonly Image paw;
    readonly Image lockedRect;
    readonly SceneObject need;
    readonly Image selectedBorder;
    float shaken = ShakeSeconds;
    (Pet? Pet, bool IsOpen, bool IsSelected)? seen;

    public PetSlot(PetsScreenManager screen, int slotIndex)
        : base($"PetSlot{slotIndex}")
    {
        this.screen = screen;
        this.slotIndex = slotIndex;
        Travel = 3;
        Clicked = Select;
        Children =
        [
            selectedBorder = new Image("SelectedBorder", "Kit/select") { Place = Place.Inside(-8) },
            cushion = new Image("Cushion", "Art/bar-cushion") { Place = Place.At(0.5f, 1, CushionWidth, CushionHeight, 0, -CushionBottom) },
            paw = new Image("Paw", "Icons/paw") { Place = Place.At(0.5f, 0, 52, 52, 0, 16), Opacity = 0.3f },
            petImage = new Image("PetImage") { Place = Place.Inside(left: 20, top: 2, right: 20, bottom: 12) },
            need = MainBehaviour.PowerForPetSlot(slotIndex) is { } power ? PowerNeeded(power) : LetterNeeded(),
            lockedRect = new Image("Locked", "Kit/lock") { Place = Place.At(0.5f, 0, 56, 56, 0, 5) },
        ];
    }

    /// <summary>How strong the player must be, and how far he has come.</summary>
    static SceneObject PowerNeeded(int power) =>
        new("Need")
        {
            Place = Place.Fill,
            Children =
            [
                new Row("Power")
                {
                    Place = new(0, 60, SlotWidth, 36),
                    Align = Align.Centre,
                    Gap = 6,
                    Children =
                    [
                        new Image("Icon", "Icons/power") { Place = new(0, 0, 36, 36) },
                        new Text("Number", Lettering.Small with { Size = 30 }) { Value = Numbers(power), Place = new(0, 0, 100, 36) },
                    ],
                },
                new Way(power) { Place = Across.Of(99, 18, margin: 22) },
            ],
        };

    static SceneObject LetterNeeded() =>
        new("Need")
        {
            Place = Place.Fill,
            Children =
            [
                new Row("Letter")
                {
                    Place = new(0, 66, SlotWidth, 44),
                    Align = Align.Centre,
                    Gap = 8,
                    Children =
                    [
                        new Image("Icon", "Icons/letter") { Place = new(0, 0, 44, 44) },
                        new Text("Words", Lettering.Small) { Key = "pet_slot_by_letter", Place = new(0, 4, 112, 36) },
                    ],
                },
            ],
        };

    static string Numbers(int number) => number.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);

    protected override void OnFrame()
    {
        base.OnFrame();
        Hub.OpenPetSlots();
        shaken = Math.Min(ShakeSeconds, shaken + World.Current.Real.Delta);
        lockedRect.Turn = ShakeDegrees * (1 - shaken / ShakeSeconds) * MathF.Sin(MathF.Tau * ShakesPerSecond * shaken);
        var pet = Hub.PetIn(slotIndex);
        var open = Hub.IsPetSlotOpen(slotIndex);
        var isSelected = pet != null && pet == screen.selectedPet;
        var now = (pet, open, isSelected);
        if (now == seen)
            return;
        seen = now;
        Picture = pet?.petRarity.Card() ?? (open ? "Kit/cell" : "Kit/card-unknown");
        petImage.Picture = pet?.Picture ?? "";
        cushion.Active = open;
        paw.Active = open && pet is null;
        need.Active = lockedRect.Active = !open;
        selectedBorder.Active = isSelected;
    }

    void Select()
    {
        if (Hub.PetIn(slotIndex) is { } pet)
        {
            screen.Select(pet);
            return;
        }
        Hub.Calls.Sound(Sfx.Press);
        var open = Hub.IsPetSlotOpen(slotIndex);
        if (!open)
            shaken = 0;
        Hub.Refuse(open ? "pet_slot_is_empty" : $"pet_slot_locked_cp{slotIndex}");
    }

    /// <summary>The player's combat power on its way to a goal.</summary>
    sealed class Way : Slider
    {
        public Way(int goal)
            : base("Way", "Kit/bar-track", "Kit/bar-fill-gold", 3) => Max = goal;

        protected override void OnFrame() => Value = Hub.CombatPower;
    }
}
