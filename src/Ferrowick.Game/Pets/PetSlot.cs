namespace Ferrowick;

/// <summary>
/// A place for a pet that comes along: a cushion in the grass, and the pet on it. Where a place is still locked, a sign says what opens it.
/// </summary>
sealed class PetSlot : Button
{
    public const float SlotHeight = 300;

    // The sign: a board on two posts, with a lock at its upper edge.
    const float SignWidth = 196;
    const float SignHeight = 176;
    const float BoardHeight = 137;
    const float BoardInset = 22;
    const float LockSide = 54;
    const float ShakeSeconds = 0.45f;
    const float ShakesPerSecond = 7;
    const float ShakeDegrees = 14;

    /// <summary>For so long a locked place that was pressed stays marked, while the player reads the answer.</summary>
    const float MarkedSeconds = 1;

    readonly PetsScreenManager screen;
    readonly int slotIndex;
    readonly SceneObject cushion;
    readonly Image paw;
    readonly Image selectedBorder;
    readonly Image sign;
    readonly Image signBorder;
    readonly Image lockedRect;
    float sincePress = MarkedSeconds;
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
            cushion = new SceneObject("Place")
            {
                Place = Place.Fill,
                Children =
                [
                    new Image("Shadow", "Art/shadow") { Place = Place.At(0.5f, 1, 196, 26, 0, 0), Opacity = 0.8f },
                    selectedBorder = new Image("SelectedBorder", "Art/pet-ring") { Place = Place.At(0.5f, 1, 231, 88, 0, 10) },
                    new Image("Cushion", "Art/bar-cushion") { Place = Place.At(0.5f, 1, 188, 65, 0, -5) },
                    paw = new Image("Paw", "Icons/paw") { Place = Place.At(0.5f, 1, 40, 40, 0, -17), Opacity = 0.8f },
                ],
            },
            sign = new Image("Sign", "Art/pet-sign")
            {
                Place = Place.At(0.5f, 1, SignWidth, SignHeight),
                Children =
                [
                    signBorder = new Image("Marked", "Kit/select") { Place = Across.Of(-8, BoardHeight + 22, margin: -8) },
                    .. MainBehaviour.PowerForPetSlot(slotIndex) is { } power ? PowerNeeded(power) : LetterNeeded(),
                    lockedRect = new Image("Locked", "Kit/lock") { Place = Place.At(0.5f, 0, LockSide, LockSide, 0, -24) },
                ],
            },
        ];
    }

    /// <summary>The pet that sits here.</summary>
    public FlyingPet? petImage { get; private set; }

    /// <summary>How strong the player is, and how strong he must be.</summary>
    static SceneObject[] PowerNeeded(int power) =>
        [
            new Image("Icon", "Icons/power") { Place = Place.At(0.5f, 0, 56, 56, 0, 26) },
            new Way(power) { Place = Across.Of(80, 38, BoardInset) },
        ];

    static SceneObject[] LetterNeeded() =>
        [
            new Text("Words", Lettering.Small with { Size = 29, Narrow = true, Wrap = true })
            {
                Key = "pet_slot_by_letter",
                Place = Across.Of(30, 94, BoardInset - 2),
            },
        ];

    protected override void OnFrame()
    {
        base.OnFrame();
        Hub.OpenPetSlots();
        sincePress = Math.Min(MarkedSeconds, sincePress + World.Current.Real.Delta);
        var shaken = Math.Min(1, sincePress / ShakeSeconds);
        lockedRect.Turn = ShakeDegrees * (1 - shaken) * MathF.Sin(MathF.Tau * ShakesPerSecond * sincePress);
        signBorder.Active = sincePress < MarkedSeconds;
        var pet = Hub.PetIn(slotIndex);
        var open = Hub.IsPetSlotOpen(slotIndex);
        var isSelected = pet != null && pet == screen.selectedPet;
        var now = (pet, open, isSelected);
        if (now == seen)
            return;
        seen = now;
        cushion.Active = open || pet != null;
        sign.Active = !cushion.Active;
        paw.Active = pet is null;
        selectedBorder.Active = isSelected;
        if (pet == petImage?.Pet)
            return;
        petImage?.Destroy();
        petImage = pet is null
            ? null
            : Add(new FlyingPet(pet) { Place = Place.At(0.5f, 1, FlyingPet.BoxWidth, FlyingPet.BoxHeight, 0, -34) });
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
            sincePress = 0;
        Hub.Refuse(open ? "pet_slot_is_empty" : $"pet_slot_locked_cp{slotIndex}");
    }

    /// <summary>The player's combat power on its way to a goal.</summary>
    sealed class Way : Slider
    {
        public Way(int goal)
            : base("Way", "Kit/bar-track", "Kit/bar-fill-blue", 4)
        {
            Max = goal;
            Children =
            [
                new Reading<int>(
                    "Power",
                    Lettering.Progress,
                    () => Hub.CombatPower,
                    power => $"{MainBehaviour.InFull(power)}/{MainBehaviour.InFull(goal)}"
                )
                {
                    Place = Place.Fill,
                },
            ];
        }

        protected override void OnFrame() => Value = Hub.CombatPower;
    }
}
