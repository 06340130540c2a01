/*
 * Gives the table pages a common sheet, whose size depends on the orientation of the canvas, and
 * builders for their parts. A page can put its table into the object that BesideLibrarian returns,
 * or make a header with Heads and pass it to AddList, which fits the scrolling rows below it.
 * Those two add what they build to the page themselves, whereas Heads, Cell and StripedRow only
 * return an object that the caller has to add.
 */
using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>
/// What the pages of the heropedia share: their size, the heads and cells of a table, a scrolling list, and the librarian.
/// </summary>
abstract class HeropediaPage() : SceneObject("Page")
{
    protected const float Gap = 8;
    protected const float HeadHeight = 96;
    const float ScrollbarRoom = 34;
    const string Librarian = "Librarian";

    protected static readonly SKColor Light = new(0xFF, 0xF8, 0xE8);
    protected static readonly SKColor Dark = new(0xEF, 0xDF, 0xBA);
    protected static readonly TextStyle NumberStyle = Lettering.Step with { Size = 38 };
    protected static readonly TextStyle HeadStyle = Lettering.Small;

    public static Vector2 Sheet => Wide ? new(1690, 780) : new(920, 1556);

    protected static bool Wide => MainCanvas.Wide;
    /// <summary>
    /// Leaves room for the scrollbar: 1690 - 34 = 1656 in landscape and 920 - 34 = 886 in portrait.
    /// </summary>
    protected static float ListWidth => Sheet.X - ScrollbarRoom;

    /// <summary>The librarian explains the page in one line. Returns the room beside her, or below her in portrait.</summary>
    protected SceneObject BesideLibrarian(string key)
    {
        const float FeetAboveEdge = 40;
        var deskGap = Wide ? 24 : 20;
        var desk = Wide ? new Place(0, 0, 380, Sheet.Y) : new(0, 0, Sheet.X, 440);
        Add(
            Framed(
                "Desk",
                desk,
                Wide ? Decor("Art/library", -180, 0, 780) : Decor("Art/library", 0, -420, 920),
                new Standing(Librarian, Wide ? 196 : 230, desk.Height - FeetAboveEdge, Wide ? 400 : 380),
                Wide ? SpeechBubble(key, new(30, 150, 320, 200), tail: 170) : SpeechBubble(key, new(440, 60, 440, 170), tail: 60)
            )
        );
        // In landscape the table starts at x = 380 + 24 = 404 and is 1286 wide. In portrait it
        // starts at y = 440 + 20 = 460 and is 1096 high.
        var corner = Wide ? new Vector2(desk.Width + deskGap, 0) : new(0, desk.Height + deskGap);
        return Add(new SceneObject("Table") { Place = new(corner.X, corner.Y, Sheet.X - corner.X, Sheet.Y - corner.Y) });
    }

    protected static Image Heads(float width, float height) => new("Heads", "Kit/row-header") { Place = new(0, 0, width, height) };

    protected static Slab Cell(SKColor colour, string words, TextStyle style, Place place) =>
        new("Cell", colour, corner: 14) { Place = place, Children = [Words(words, style, Place.Inside(6))] };

    protected static Slab StripedRow(int index) => new("Row", index % 2 == 0 ? Light : Dark, corner: 14);

    /// <summary>Rows that scroll under the heads, which stay where they are.</summary>
    protected ScrollView AddList(Image heads, IEnumerable<SceneObject> rows)
    {
        // Rows given as a lazy sequence are made here, so whatever they read must be set before
        // the call.
        var content = new Column("Content")
        {
            Place = Across.Of(0, 0),
            Gap = Gap,
            Padding = (0, 0, 0, 24),
            Children = [.. rows],
        };
        // The heads must have their final height by now. In landscape, heads of 104 put the list
        // at 112 and leave it 780 - 112 = 668.
        var top = heads.Height + Gap;
        var list = Add(
            new ScrollView("List", content, ListEdges.Scrollbar(ScrollbarRoom - ListEdges.ScrollbarWidth))
            {
                Place = new(0, top, ListWidth, Sheet.Y - top),
            }
        );
        list.AddFade();
        return list;
    }
}
