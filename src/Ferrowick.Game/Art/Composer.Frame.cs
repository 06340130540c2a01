using SkiaSharp;

namespace Ferrowick;

/// <summary>How much of a figure a picture shows.</summary>
public sealed partial class Composer
{
    static readonly SKRect FigureCanvas = Square(Middle, 114, CanvasUnits);
    static readonly SKRect RiderCanvas = Square(Middle, 90, 348);
    const float TopMargin = 6;
    const float SideMargin = 4;
    const float ItemMargin = 7;

    // The portrait of a figure with a build is a square of this side, whose middle is this far above his hips.
    const float PortraitSide = 166;
    const float HipsToPortrait = 108;

    // That of a creature is measured from its face and grows with it.
    const float FacePortraitSide = 160;
    const float FacePortraitRoom = 20;
    const float FaceToPortrait = 12;

    /// <summary>The part of the canvas that a crop shows, in rig units.</summary>
    public SKRect Frame(string recipe, Crop crop)
    {
        var figure = Read(recipe, new());
        if (crop == Crop.Portrait)
        {
            if (figure.Build is { } build)
            {
                var hips = figure.Seat ?? new(Middle, Hips + HipsDrop(build), 0);
                return Square(hips.X, hips.Y - HipsToPortrait + NeckDrop(build), PortraitSide);
            }
            if (figure.Portrait is { } portrait)
                return Square(portrait.X, portrait.Y, portrait.Size);
            if (figure.Face is { } face)
                return Square(face.X, face.Y - FaceToPortrait * face.Size, FacePortraitSide * face.Size + FacePortraitRoom);
        }
        var all = Bounds(figure);
        if (crop == Crop.Item)
            return Square(all.MidX, all.MidY, Math.Max(all.Width, all.Height) + 2 * ItemMargin);
        var box = figure is { Seat: not null, Build: not null } ? RiderCanvas : FigureCanvas;
        // A figure that is larger than its canvas gets a larger one, on the same ground.
        var side = Math.Max(box.Bottom - all.Top + TopMargin, 2 * (Math.Max(all.Right - Middle, Middle - all.Left) + SideMargin));
        if (side > box.Width)
            box = SKRect.Create(Middle - side / 2, box.Bottom - side, side, side);
        if (crop is Crop.Stage)
            box.Inflate(box.Width / 5, box.Width / 5);
        return box;
    }

    /// <summary>How many times as wide as high it is.</summary>
    public float WidthToHeight(string recipe)
    {
        var all = Bounds(Read(recipe, new()));
        return all.Width / all.Height;
    }

    /// <summary>The box around all that a figure wears, at rest.</summary>
    SKRect Bounds(Dressed figure)
    {
        var all = SKRect.Empty;
        using var canvas = new SKNoDrawCanvas(1, 1);
        Place(
            canvas,
            figure,
            new(),
            BoldHead,
            (shape, _) =>
            {
                var box = canvas.TotalMatrix.MapRect(shape.Path.Bounds);
                all = all.IsEmpty ? box : SKRect.Union(all, box);
            }
        );
        return all;
    }

    static SKRect Square(float middleX, float middleY, float side) => SKRect.Create(middleX - side / 2, middleY - side / 2, side, side);
}
