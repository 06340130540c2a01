/*
 * Shows a card for each row of PetTable in a scrolling grid, in the table's order. The constructor
 * does all the work: it picks the column count for the canvas, sizes the cards and builds the
 * list. After that each PetItem refreshes itself and passes clicks to the screen.
 */
namespace Ferrowick;

/// <summary>All pets that there are, a card for each.</summary>
sealed class PetCards : SceneObject
{
    static int Columns => MainCanvas.Wide ? 4 : 6;
    const float Gap = 10;
    const float CardHeight = 186;

    /// <summary>Room for the frame around the selected card.</summary>
    const float Edge = 8;

    /// <summary>Room at the right for the scrollbar.</summary>
    const float RightInset = 66;

    const float ScrollbarGap = 14;

    public PetCards(PetsScreenManager screen)
        : base("Cards")
    {
        Place = PetsScreenManager.OnPanel(left: PetsScreenManager.PageInset - Edge, right: RightInset - Edge);
        // Edge widens the panel on both sides and the grid's padding takes it back, so it cancels
        // out of the card width.
        var width = Arrangement.Share(ListArea.Panel.Width - PetsScreenManager.PageInset - RightInset, Columns, Gap);
        var list = new ScrollView(
            "PetAreas",
            new Grid("Content", Columns, width, CardHeight)
            {
                Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
                Gap = Gap,
                Padding = (Edge, Edge, Edge, 24),
                Children = [.. PetTable.Rows.Select(pet => new PetItem(screen, pet, width, CardHeight))],
            },
            ListEdges.Scrollbar(ScrollbarGap - Edge)
        )
        {
            Place = Place.Fill,
        };
        Children = [list];
        list.AddFade();
    }
}
