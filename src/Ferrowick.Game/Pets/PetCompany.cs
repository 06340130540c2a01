namespace Ferrowick;

/// <summary>
/// The yard on the collection page: the places of the pets that come along, and a preview of the selected one.
/// </summary>
sealed class PetCompany : SceneObject
{
    /// <summary>The places stand in the grass side by side, and their note below them.</summary>
    static float SlotsBottom => Wide ? 696 : 648;
    static float SlotsInset => Wide ? 50 : 22;
    const float NoteGap = 14;
    const float NoteHeight = 46;

    static bool Wide => MainCanvas.Wide;

    public PetCompany(PetsScreenManager screen)
        : base("PestArea")
    {
        Place = Place.Fill;
        var yardWidth = PetsScreenManager.YardWidth;
        var width = yardWidth - 2 * PetsScreenManager.YardInset;
        PetSlot[] petSlots = [.. Enumerable.Range(1, MainBehaviour.PetSlots).Select(slot => new PetSlot(screen, slot))];
        Children =
        [
            new Row("Slots")
            {
                Place = new(
                    PetsScreenManager.YardInset + SlotsInset,
                    SlotsBottom - PetSlot.SlotHeight,
                    width - 2 * SlotsInset,
                    PetSlot.SlotHeight
                ),
                Shares = true,
                Children = petSlots,
            },
            new Image("TopInfo", "Kit/chip-light")
            {
                Place = Place.At(0.5f, 0, 380, NoteHeight, 0, SlotsBottom + NoteGap),
                Touchable = false,
                Children =
                [
                    new Text("TopInfoText", Lettering.Step with { Size = 26 })
                    {
                        Key = "equipped_pets_text",
                        Place = Place.Inside(12, 0, 12, 2),
                    },
                ],
            },
            new PetPreview(screen, width, evolved: pet => petSlots.FirstOrDefault(slot => slot.petImage?.Pet == pet)?.petImage?.Cheer())
            {
                Place = new(PetsScreenManager.YardInset, Wide ? 780 : 724, width, PetPreview.PreviewHeight),
            },
        ];
    }
}
