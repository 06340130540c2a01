using SkiaSharp;

namespace Ferrowick;

/// <summary>A board with all sides of the die next to each other, so that the player knows beforehand what he can win.</summary>
sealed class DieSides : Image
{
    const float Margin = 28;
    static float Gap => MainCanvas.Wide ? 40 : 16;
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
                Place = new(Margin, HeadingTop + HeadingHeight + 7, width - 2 * Margin, side),
                Align = Align.Centre,
                Gap = Gap,
            }
        );
        foreach (var face in DieTable.Of(die))
            sides.Add(Side(face, colour, side));
    }

    /// <summary>A side as it is on the die, with larger numbers.</summary>
    static SceneObject Side(DieFace face, SKColor colour, float size)
    {
        const float Rim = 5;
        const float PlateInset = 12;
        var counted = face.Count > 1;
        var icon = size * (counted ? 0.52f : 0.66f);
        var numberHeight = size * 0.36f;
        var numberAboveEdge = size * 0.1f;
        return new Slab($"{face.item}", Lettering.Ink, corner: 20)
        {
            Place = new(0, 0, size, size),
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
        var won = sides.Children[side];
        won.Add(new Image("Select", "Kit/select") { Place = Place.Inside(-8) });
        Start(Tween.Over(PopSeconds, t => won.Scale = new(1 + PopSwell * MathF.Sin(t * MathF.PI))));
    }
}
