/*
 * Lists the faces of one die in a row, each as a copy of the side with its name below, and later
 * marks the one that was rolled. The constructor keeps the faces in the order of DieTable, so that
 * Win finds a side by its index alone. Win changes the finished board for good: nothing here takes
 * its marks back.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>A board with all sides of the die next to each other, so that the player knows beforehand what he can win.</summary>
sealed class DieSides : Image
{
    const float Margin = 28;
    const float Gap = 6;
    const float NameGap = 2;
    const float NameHeight = 28;
    const float HeadingTop = 21;
    const float HeadingHeight = 38;

    /// <summary>How much of the other sides is still seen when one has won.</summary>
    const float Beaten = 0.35f;
    const float PopSeconds = 0.3f;
    const float PopSwell = 0.2f;

    readonly Text heading;
    readonly Row sides;

    public DieSides(Dice die, SKColor colour, float width, float side)
        : base("Sides", "Kit/sign")
    {
        Touchable = false;
        heading = Add(
            new Text("Heading", WaitingDice.Heading) { Key = "dice_sides", Place = Across.Of(HeadingTop, HeadingHeight, Margin) }
        );
        sides = Add(
            new Row("Row")
            {
                Place = new(Margin, HeadingTop + HeadingHeight + 3, width - 2 * Margin, side + NameGap + NameHeight),
                Gap = Gap,
                Shares = true,
            }
        );
        foreach (var face in DieTable.Of(die))
            sides.Add(Named(face, Side(face, colour, side)));
    }

    /// <summary>
    /// The side must stay the first child, since Win takes Children[0] to mark it. The name's
    /// offset and height add up to the height that the constructor gives the row.
    /// </summary>
    static SceneObject Named(DieFace face, Slab side) =>
        new("Named")
        {
            Children =
            [
                side,
                new Text("Name", Lettering.Label with { Size = 23, Narrow = true })
                {
                    Key = face.NameKey,
                    Place = Across.Of(side.Place.Height + NameGap, NameHeight),
                },
            ],
        };

    /// <summary>A side as it is on the die, with larger numbers.</summary>
    static Slab Side(DieFace face, SKColor colour, float size)
    {
        const float Rim = 5;
        const float PlateInset = 12;
        // Count is 1 for the amount "1" and also for one that is no number, such as "anjo". Both
        // hide the amount and leave the icon larger and in the middle.
        var counted = face.Count > 1;
        var icon = size * (counted ? 0.52f : 0.66f);
        var numberHeight = size * 0.36f;
        var numberAboveEdge = size * 0.1f;
        // The slabs lie on each other: a rim of ink, then the colour, then the plate. The plate is
        // size - 24 wide and its corner half of that, which makes it a circle.
        return new Slab($"{face.item}", Lettering.Ink, corner: 20)
        {
            Place = Place.At(0.5f, 0, size, size),
            Children =
            [
                new Slab("Colour", colour, corner: 16) { Place = Place.Inside(Rim) },
                new Slab("Plate", Lettering.Cream, corner: size / 2 - PlateInset) { Place = Place.Inside(PlateInset) },
                new Image("Icon", ItemTable.Rows[face.Shown].imgPath)
                {
                    Place = Place.At(0.5f, 0.5f, icon, icon, 0, counted ? -size * 0.13f : 0),
                },
                new Text("Amount", Lettering.Label with { Size = size * 0.29f, Rim = 4 })
                {
                    Value = face.amount,
                    Active = counted,
                    Place = Place.At(0.5f, 1, size, numberHeight, 0, -numberAboveEdge),
                },
            ],
        };
    }

    /// <summary>The side that the die shows stands out from the others.</summary>
    public void Win(int side)
    {
        heading.Key = "dice_won";
        foreach (var (i, other) in sides.Children.Index())
            other.Opacity = i == side ? 1 : Beaten;
        var won = sides.Children[side].Children[0];
        won.Add(new Image("Select", "Kit/select") { Place = Place.Inside(-8) });
        // Half a sine wave: the scale is 1 at t = 0, 1.2 at t = 0.5 and 1 again at t = 1.
        Start(Tween.Over(PopSeconds, t => won.Scale = new(1 + PopSwell * MathF.Sin(t * MathF.PI))));
    }
}
