/*
 * Shows one numbered place in the yard and answers clicks on it. The constructor builds every part
 * that the place may need, and OnFrame asks Hub who sits there and whether the place is open, then
 * switches the parts to match. The pet itself is a FlyingPet child that is created and destroyed
 * as the occupant changes. Select handles a click: it selects the occupant, or else reports why
 * nothing can be selected and, for a locked place, starts the shake that OnFrame plays.
 */
namespace Ferrowick;

/// <summary>
/// A place for a pet that comes along: a cushion in the grass, and the pet on it. Behind an empty cushion stands a sign. That of a locked place
/// says what opens it, and the cushion is grey and under lock.
/// </summary>
sealed class PetSlot : Button
{
    public const float SlotHeight = 300;

    // The sign: a board on two posts, which stand behind the cushion.
    const float SignWidth = 196;
    const float SignHeight = 176;
    const float SignLift = 40;
    const float BoardInset = 22;

    // A note on the board of a free place, with a paw on it.
    const float NoteWidth = 128;
    const float NoteHeight = 84;
    const float NoteTop = 28;
    const float NoteCorner = 8;
    const float NoteTilt = 3;
    const float PawSide = 70;

    const float LockSide = 62;
    const float ShakeSeconds = 0.45f;
    const float ShakesPerSecond = 7;
    const float ShakeDegrees = 14;

    readonly PetsScreenManager screen;
    readonly int slotIndex;
    readonly Image cushion;
    readonly Image selectedBorder;
    readonly Image sign;
    readonly SceneObject invitation;
    readonly SceneObject condition;
    readonly Image lockedRect;
    /// <summary>
    /// Starts at the end of the shake, so the lock rests until a click on a locked place sets this
    /// to 0.
    /// </summary>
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
                Children =
                [
                    invitation = new Slab("Invitation", Lettering.Cream, NoteCorner)
                    {
                        Place = Place.At(0.5f, 0, NoteWidth, NoteHeight, 0, NoteTop),
                        Turn = NoteTilt,
                        Children = [new Image("Paw", "Icons/paw") { Place = Place.At(0.5f, 0.5f, PawSide, PawSide) }],
                    },
                    condition = new SceneObject("Condition")
                    {
                        Place = Place.Fill,
                        Children = [.. MainBehaviour.PowerForPetSlot(slotIndex) is { } power ? PowerNeeded(power) : LetterNeeded()],
                    },
                ],
            },
            new Image("Shadow", "Art/shadow") { Place = Place.At(0.5f, 1, 196, 26), Opacity = 0.8f },
            selectedBorder = new Image("SelectedBorder", "Art/pet-ring") { Place = Place.At(0.5f, 1, 231, 88, 0, 10) },
            cushion = new Image("Cushion", "Art/bar-cushion") { Place = Place.At(0.5f, 1, 188, 65, 0, -5) },
            lockedRect = new Image("Locked", "Kit/lock") { Place = Place.At(0.5f, 1, LockSide, LockSide, 0, -14) },
        ];
    }

    /// <summary>What the place answers from while nobody sits there.</summary>
    public SceneObject Speaker => sign;

    /// <summary>The pet that sits here.</summary>
    public FlyingPet? petImage { get; private set; }

    /// <summary>How strong the player is, and how strong he must be.</summary>
    static SceneObject[] PowerNeeded(int power) => [Sign("Icons/power"), new Way(power) { Place = Across.Of(80, 38, BoardInset) }];

    /// <summary>
    /// The board for a place to which MainBehaviour.PowerForPetSlot assigns no power. The
    /// constructor chooses between the two boards once, as the condition depends only on the slot's
    /// number.
    /// </summary>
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
        // Runs before IsPetSlotOpen is read, so a place that it opens already shows as open in
        // this frame.
        Hub.OpenPetSlots();
        // Capped at ShakeSeconds, where the swing's factor is 0, so the lock comes to rest
        // upright.
        sincePress = Math.Min(ShakeSeconds, sincePress + World.Current.Real.Delta);
        // A sine of 7 swings a second that fades out in a straight line. It begins at 0 degrees,
        // peaks near 12.9 after a quarter swing (about 0.036 seconds), and has half its reach left
        // after 0.225.
        lockedRect.Turn = ShakeDegrees * (1 - sincePress / ShakeSeconds) * MathF.Sin(MathF.Tau * ShakesPerSecond * sincePress);
        var pet = Hub.PetIn(slotIndex);
        var open = Hub.IsPetSlotOpen(slotIndex);
        var isSelected = pet != null && pet == screen.selectedPet;
        var now = (pet, open, isSelected);
        // What was seen starts as null, which equals no state, so the first frame sets up the
        // parts even for an empty place.
        if (now == seen)
            return;
        seen = now;
        sign.Active = pet is null;
        invitation.Active = open;
        condition.Active = !open;
        // An occupied place shows neither lock nor grey cushion, even if it isn't open, just as it
        // shows no sign.
        lockedRect.Active = cushion.Grey = !open && pet is null;
        selectedBorder.Active = isSelected;
        // If only the selection or the lock changed, the FlyingPet stays as it is; making a new
        // one would restart it. Two nulls, an empty place that stays empty, end here too.
        if (pet == petImage?.Pet)
            return;
        // The old pet is a child of this place and must go before petImage is overwritten, or it
        // would stay on the cushion with the new one.
        petImage?.Destroy();
        petImage = pet is null
            ? null
            : Add(new FlyingPet(pet) { Place = Place.At(0.5f, 1, FlyingPet.BoxWidth, FlyingPet.BoxHeight, 0, -34) });
    }

    void Select()
    {
        // Asks Hub and not petImage, which is only as fresh as the last frame.
        if (Hub.PetIn(slotIndex) is { } pet)
        {
            screen.Select(pet);
            return;
        }
        Hub.Calls.Sound(Sfx.Press);
        var open = Hub.IsPetSlotOpen(slotIndex);
        // Only a locked place shakes, as an open one shows no lock.
        if (!open)
            sincePress = 0;
        // Each locked place has a text of its own, such as "pet_slot_locked_cp2" for slot 2, so a
        // new place needs a new text.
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

        /// <summary>
        /// Keeps the bar in step with the same Hub.CombatPower that the reading on it shows.
        /// </summary>
        protected override void OnFrame() => Value = Hub.CombatPower;
    }
}
