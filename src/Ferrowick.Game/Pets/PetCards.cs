namespace Ferrowick;

/// <summary>All pets that there are, a card for each.</summary>
sealed class PetCards : SceneObject
{
    static int Columns => MainCanvas.Wide ? 4 : 6;
    const float Gap = 10;
    const float CardHeight = 186;

    /// <summary>Room for the frame around the selected card.</summary>
    const float Edge = 8;

    public PetCards(PetsScreenManager screen)
        : base("Cards")
    {
        Place = new(34 - Edge, 136, 2 * Edge - 100, -172) { Anchors = new(0, 0, 1, 1) };
        var width = (ListArea.Panel.Width - 100 - (Columns - 1) * Gap) / Columns;
        var list = new ScrollView(
            "PetAreas",
            new Grid("Content", Columns, width, CardHeight)
            {
                Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
                Gap = Gap,
                Padding = (Edge, Edge, Edge, 24),
                Children = [.. PetTable.Rows.Select(pet => new PetItem(screen, pet, width, CardHeight))],
            },
            new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb")
            {
                Place = new(14 - Edge, 0, 20, 0) { Anchors = new(1, 0, 1, 1) },
            }
        )
        {
            Place = Place.Fill,
        };
        Children = [list];
        list.Add(new Fade(list) { Place = new(-4, -44, 8, 44) { Anchors = new(0, 1, 1, 1) } });
    }
}
