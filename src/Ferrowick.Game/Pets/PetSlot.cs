namespace Ferrowick;

/// <summary>
/// A place for a pet that comes along: a cushion in the grass, and the pet on it. On a locked place the cushion is grey and under lock, and a
/// sign behind it says what opens it.
/// </summary>
sealed class PetSlot : Button
{
    public const float SlotHeight = 300;

    /// <summary>No pet is taller.</summary>
    const float HeadHeight = 250;
    const float CushionHeight = 65;

    // The sign: a board on two posts, which stand behind the cushion.
    const float SignWidth = 196;
    const float SignHeight = 176;
    const float SignLift = 40;
    const float BoardInset = 22;

    const float LockSide = 62;
    const float ShakeSeconds = 0.45f;
    const float ShakesPerSecond = 7;
    const float ShakeDegrees = 14;

    readonly PetsScreenManager screen;
    readonly int slotIndex;
    readonly Image cushion;
    readonly Image paw;
    readonly Image selectedBorder;
    readonly Image sign;
    readonly Image lockedRect;
    float sincePress = ShakeSeconds;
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
            sign = new Image("Sign", "Art/pet-sign")
            {
                Place = Place.At(0.5f, 1, SignWidth, SignHeight, 0, -SignLift),
                Children = [.. MainBehaviour.PowerForPetSlot(slotIndex) is { } power ? PowerNeeded(power) : LetterNeeded()],
            },
            new Image("Shadow", "Art/shadow") { Place = Place.At(0.5f, 1, 196, 26), Opacity = 0.8f },
            selectedBorder = new Image("SelectedBorder", "Art/pet-ring") { Place = Place.At(0.5f, 1, 231, 88, 0, 10) },
            cushion = new Image("Cushion", "Art/bar-cushion") { Place = Place.At(0.5f, 1, 188, CushionHeight, 0, -5) },
            paw = new Image("Paw", "Icons/paw") { Place = Place.At(0.5f, 1, 40, 40, 0, -17), Opacity = 0.8f },
            lockedRect = new Image("Locked", "Kit/lock") { Place = Place.At(0.5f, 1, LockSide, LockSide, 0, -14) },
        ];
    }

    /// <summary>What the player sees of the place while nobody sits there.</summary>
    public SceneObject Seen => sign.Active ? sign : cushion;

    /// <summary>From there up to the heads of the neighbours.</summary>
    public float HeadRoom => HeadHeight - (sign.Active ? SignLift + SignHeight : CushionHeight);

    /// <summary>The pet that sits here.</summary>
    public FlyingPet? petImage { get; private set; }

    /// <summary>How strong the player is, and how strong he must be.</summary>
    static SceneObject[] PowerNeeded(int power) => [Sign("Icons/power"), new Way(power) { Place = Across.Of(80, 38, BoardInset) }];

    static SceneObject[] LetterNeeded() =>
        [
            Sign("Icons/letter"),
            new Text("Words", Lettering.Small with { Size = 29, Narrow = true })
            {
                Key = "pet_slot_by_letter",
                Place = Across.Of(80, 38, BoardInset),
            },
        ];

    static Image Sign(string icon) => new("Icon", icon) { Place = Place.At(0.5f, 0, 56, 56, 0, 26) };

    protected override void OnFrame()
    {
        base.OnFrame();
        Hub.OpenPetSlots();
        sincePress = Math.Min(ShakeSeconds, sincePress + World.Current.Real.Delta);
        lockedRect.Turn = ShakeDegrees * (1 - sincePress / ShakeSeconds) * MathF.Sin(MathF.Tau * ShakesPerSecond * sincePress);
        var pet = Hub.PetIn(slotIndex);
        var open = Hub.IsPetSlotOpen(slotIndex);
        var isSelected = pet != null && pet == screen.selectedPet;
        var now = (pet, open, isSelected);
        if (now == seen)
            return;
        seen = now;
        sign.Active = lockedRect.Active = cushion.Grey = !open && pet is null;
        paw.Active = open && pet is null;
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
