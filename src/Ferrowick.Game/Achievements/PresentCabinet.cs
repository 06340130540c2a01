/*
 * Lays out a framed cabinet with one cell for each entry of MainBehaviour.travellerItems, and the
 * traveller with a speech bubble beside or above it. Sizes are worked out from the orientation and
 * the number of items, and the constructor turns them into children once. Planks and presents are
 * separate layers that meet only because both count from Edge in steps of CellHeight. Whether a
 * present is shown as owned comes from Hub.itemsCount, but the traveller's words depend on what
 * the caller passes as isComplete.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The time traveller beside the cabinet with his presents. Each has its place there: until it has come, it is only drawn on the
/// wall in pencil.
/// </summary>
sealed class PresentCabinet : SceneObject
{
    const float Gap = 24;
    const float ShelfWidth = 170;
    const float ShelfHeight = 194;
    const float TallShelfWidth = 217;
    const float TallShelfHeight = 166;
    const float PlankHeight = 56;

    /// <summary>Things stand this far on their plank.</summary>
    const float PlankDepth = 8;
    const float AboveThings = 10;

    /// <summary>The names are on the front of the plank.</summary>
    const float NameTop = 16;
    const float NameHeight = 32;
    const float NameMargin = 2;

    // In landscape he stands beside the cabinet, below what he says.
    const float TravellerRoom = 290;
    const float TravellerSize = 470;
    const float BelowTraveller = 20;
    const float BubbleHeight = 240;
    const float BubbleAboveGround = 410;

    // In portrait he stands over the cabinet, and what he says is at his right.
    const float TallTravellerSize = 230;
    const float TallBubbleLeft = 190;
    const float TallBubbleTop = 10;
    const float TallBubbleWidth = 640;
    const float TallBubbleHeight = 130;
    const float TallBubbleTail = 50;

    const float Letters = 34;

    const float PencilOpacity = 0.3f;

    /// <summary>The frame covers the edge of its window, so the shelves keep off it.</summary>
    const float Edge = 12;

    static readonly SKColor wall = new(0xD6, 0xAE, 0x7C);

    static bool Wide => MainCanvas.Wide;
    static int Columns => Wide ? 8 : 4;
    /// <summary>
    /// Whole shelves only: the division drops a remainder, so the number of items has to be a
    /// multiple of Columns for each to get a plank. 24 items make 3 shelves of 8 in landscape and 6
    /// of 4 in portrait.
    /// </summary>
    static int Shelves => MainBehaviour.travellerItems.Count / Columns;
    static float CellWidth => Wide ? ShelfWidth : TallShelfWidth;
    static float CellHeight => Wide ? ShelfHeight : TallShelfHeight;
    static float CabinetWidth => Columns * CellWidth + 2 * (FramedScene.Frame + Edge);
    static float CabinetHeight => Shelves * CellHeight + 2 * (FramedScene.Frame + Edge);

    /// <summary>
    /// Worked out anew at each reading, so a caller that reserves room must read it in the same
    /// orientation in which the cabinet is built.
    /// </summary>
    public static float TotalWidth => CabinetWidth + (Wide ? TravellerRoom + Gap : 0);
    public static float TotalHeight => CabinetHeight + (Wide ? 0 : TallTravellerSize + Gap);

    public PresentCabinet(bool isComplete)
        : base("Cabinet")
    {
        // The cabinet keeps to the lower right corner, and what is left over is the traveller's:
        // 314 units at the left in landscape, 254 at the top in portrait.
        var left = TotalWidth - CabinetWidth;
        var top = TotalHeight - CabinetHeight;
        var words = isComplete ? "presents_complete" : "presents_to_come";
        Children =
        [
            new FramedScene(
                "Shelves",
                [
                    new Plain("Wall", wall) { Place = Place.Fill },
                    .. Enumerable.Range(1, Shelves).Select(Plank),
                    new Grid("Presents", Columns, CellWidth, CellHeight)
                    {
                        Place = Place.Inside(Edge),
                        Fits = false,
                        Children = [.. MainBehaviour.travellerItems.Values.Select(Present)],
                    },
                ]
            )
            {
                Place = new(left, top, CabinetWidth, CabinetHeight),
            },
            .. Wide ? TravellerBeside(words) : TravellerAbove(words),
        ];
    }

    /// <summary>
    /// Both heights are measured up from the ground, so he and his bubble stay together however
    /// many shelves there are. The bubble's top is 650 units above the lower edge, and a lower
    /// cabinet would push it out at the top.
    /// </summary>
    static SceneObject[] TravellerBeside(string words) =>
        [
            new Standing("Time traveller", TravellerRoom / 2, TotalHeight - BelowTraveller, TravellerSize),
            Staging.SpeechBubble(
                words,
                new(0, TotalHeight - BubbleAboveGround - BubbleHeight, TravellerRoom, BubbleHeight),
                TravellerRoom / 2,
                Letters
            ),
        ];

    /// <summary>
    /// His feet are at 230, which leaves the Gap of 24 above the cabinet.
    /// </summary>
    static SceneObject[] TravellerAbove(string words) =>
        [
            new Standing("Time traveller", TallTravellerSize / 2, TallTravellerSize, TallTravellerSize),
            Staging.SpeechBubble(words, new(TallBubbleLeft, TallBubbleTop, TallBubbleWidth, TallBubbleHeight), TallBubbleTail, Letters),
        ];

    /// <summary>
    /// Shelves count from 1 because a plank closes the lower end of its cell. In landscape the
    /// first lies from 12 + 194 - 56 = 150 to 206, where the next cell begins.
    /// </summary>
    static Image Plank(int shelf) => new("Plank", "Kit/shelf") { Place = Across.Of(Edge + shelf * CellHeight - PlankHeight, PlankHeight) };

    static SceneObject Present(Item present)
    {
        // Having the key is enough; the count stored under it is not looked at.
        var has = Hub.itemsCount.ContainsKey(present.name);
        // The largest square between the room kept free above and the line on the plank where
        // things stand: 194 - 56 + 8 - 10 = 136 in landscape, 108 in portrait.
        var side = CellHeight - PlankHeight + PlankDepth - AboveThings;
        var picture = new Image("CharImg", present.imgPath)
        {
            Place = Place.At(0.5f, 1, side, side, 0, PlankDepth - PlankHeight),
            Grey = !has,
            Opacity = has ? 1 : PencilOpacity,
        };
        // A missing present gets no name, only the faint grey picture.
        if (!has)
            return new(present.name) { Children = [picture] };
        // Measured from the top of the plank, not of the cell, so the name stays on the plank's
        // front when CellHeight changes.
        var name = Across.Of(CellHeight - PlankHeight + NameTop, NameHeight, NameMargin);
        return new(present.name)
        {
            Children =
            [
                picture,
                new Text("Name", Lettering.Small with { Size = 22, Narrow = true })
                {
                    Value = Translate("Viajante Futuro/" + present.name),
                    Place = name,
                },
            ],
        };
    }
}
