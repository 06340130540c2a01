using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// An opaque drawing that is much larger than the window. Only the tiles in and around the view are painted, off the main thread and
/// for just the size it has, so moving it is a plain copy. Where a tile is still missing, a coarse picture of the whole stands in.
/// All its pixels are given back when it is destroyed.
/// </summary>
public sealed class TiledImage(string name, Drawing drawing) : SceneObject(name)
{
    /// <summary>In pixels, as are the two margins.</summary>
    const int TileSide = 256;
    const int PaintedBeyondView = 192;
    const int KeptBeyondView = 320;
    const float OverviewScale = 0.25f;

    /// <summary>Stretched tiles have soft edges, and overlap by so many pixels to hide them.</summary>
    const float StretchedOverlap = 1;

    Tile? overview;
    Sheet? current;

    /// <summary>The tiles of its last size. They stand in until those of the new size are there.</summary>
    Sheet? former;

    /// <summary>Whether its last drawing had every tile that was in view.</summary>
    public bool IsSharp { get; private set; }

    /// <summary>The pixels that it holds at the moment.</summary>
    public long Bytes => (overview?.Bytes ?? 0) + (current?.Bytes ?? 0) + (former?.Bytes ?? 0);

    protected internal override void OnDraw(Painter painter)
    {
        var sheet = SheetFor(new((int)MathF.Round(painter.Size.X * painter.Scale), (int)MathF.Round(painter.Size.Y * painter.Scale)));
        var view = ViewInPixels(painter.World.Stage);
        OrderTiles(sheet, view, painter.World.Stage);

        // From a corner on a whole pixel, all tiles round the same way and leave no gap.
        var corner = ToStage().Translation * painter.Scale;
        var snap = Vector2.Round(corner) - corner;
        IsSharp = true;
        foreach (var cell in sheet.CellsIn(view))
        {
            SKRect box = sheet.BoxOf(cell);
            box.Offset(snap.X, snap.Y);
            if (!painter.Straight)
                box.Inflate(StretchedOverlap, StretchedOverlap);
            if (sheet.Tiles.GetValueOrDefault(cell)?.Image is { } image)
            {
                Draw(painter, image, box, 1 / painter.Scale);
                continue;
            }
            IsSharp = false;
            DrawStandIn(painter, box);
        }
        if (IsSharp)
            DropFormer();
    }

    protected override void OnDestroyed()
    {
        overview?.Drop();
        current?.Drop();
        DropFormer();
    }

    void DropFormer()
    {
        former?.Drop();
        former = null;
    }

    Sheet SheetFor(SKSizeI size)
    {
        if (current?.Size == size)
            return current;
        DropFormer();
        former = current;
        return current = new(size);
    }

    /// <summary>The part of it that the window shows.</summary>
    SKRect ViewInPixels(Stage stage)
    {
        var topLeft = ToLocal(new(0, stage.Height)) * stage.Scale;
        var bottomRight = ToLocal(new(stage.Width, 0)) * stage.Scale;
        return new(topLeft.X, topLeft.Y, bottomRight.X, bottomRight.Y);
    }

    /// <summary>Orders one window's worth around the middle of the view, however much of it a passing shrink shows.</summary>
    void OrderTiles(Sheet sheet, SKRect view, Stage stage)
    {
        if (overview is null)
        {
            var size = new SKSizeI((int)(drawing.Width * OverviewScale), (int)(drawing.Height * OverviewScale));
            overview = Order(SKRectI.Create(size), size, stage);
        }
        var window = SKRect.Create(
            view.MidX - stage.PixelWidth / 2f,
            view.MidY - stage.PixelHeight / 2f,
            stage.PixelWidth,
            stage.PixelHeight
        );
        sheet.DropOutside(SKRect.Inflate(window, KeptBeyondView, KeptBeyondView));
        foreach (var cell in sheet.CellsIn(window).Concat(sheet.CellsIn(SKRect.Inflate(window, PaintedBeyondView, PaintedBeyondView))))
            if (!sheet.Tiles.ContainsKey(cell))
                sheet.Tiles[cell] = Order(sheet.BoxOf(cell), sheet.Size, stage);
    }

    Tile Order(SKRectI box, SKSizeI whole, Stage stage)
    {
        var tile = new Tile();
        World.Current.Pictures.Enqueue(() => Paint(tile, box, whole), stage.Touch);
        return tile;
    }

    void Paint(Tile tile, SKRectI box, SKSizeI whole)
    {
        if (tile.Dropped)
            return;
        try
        {
            tile.Keep(
                PackedImage.Paint(
                    box.Width,
                    box.Height,
                    canvas =>
                    {
                        canvas.Translate(-box.Left, -box.Top);
                        drawing.Paint(canvas, whole.Width, whole.Height, 1);
                    }
                )
            );
        }
        catch (Exception error)
        {
            Missing.Note("picture", $"{Name} ({error.GetType().Name})");
        }
    }

    void DrawStandIn(Painter painter, SKRect box)
    {
        var unit = 1 / painter.Scale;
        painter.Clip(box.Left * unit, box.Top * unit, box.Width * unit, box.Height * unit);
        if (overview?.Image is { } coarse)
            painter.Image(coarse, 0, 0, painter.Size.X, painter.Size.Y);
        if (former != null)
        {
            var formerUnit = painter.Size.X / former.Size.Width;
            foreach (var cell in former.CellsIn(SKMatrix.CreateScale(unit / formerUnit, unit / formerUnit).MapRect(box)))
                if (former.Tiles.GetValueOrDefault(cell)?.Image is { } image)
                    Draw(painter, image, former.BoxOf(cell), formerUnit);
        }
        painter.Restore();
    }

    /// <param name="unit">how many units a pixel of the box is</param>
    static void Draw(Painter painter, PackedImage image, SKRect box, float unit) =>
        painter.Image(image, box.Left * unit, box.Top * unit, box.Width * unit, box.Height * unit);

    /// <summary>The tiles for one size of the whole.</summary>
    sealed class Sheet(SKSizeI size)
    {
        public SKSizeI Size => size;
        public Dictionary<(int Column, int Row), Tile> Tiles { get; } = [];
        public long Bytes => Tiles.Values.Sum(tile => tile.Bytes);

        public SKRectI BoxOf((int Column, int Row) cell) =>
            SKRectI.Intersect(SKRectI.Create(cell.Column * TileSide, cell.Row * TileSide, TileSide, TileSide), SKRectI.Create(size));

        public IEnumerable<(int Column, int Row)> CellsIn(SKRect area)
        {
            area.Intersect(SKRect.Create(size));
            for (var row = (int)area.Top / TileSide; row * TileSide < area.Bottom; row++)
            for (var column = (int)area.Left / TileSide; column * TileSide < area.Right; column++)
                yield return (column, row);
        }

        public void DropOutside(SKRect area)
        {
            foreach (var (cell, tile) in Tiles)
            {
                if (area.IntersectsWith(BoxOf(cell)))
                    continue;
                tile.Drop();
                Tiles.Remove(cell);
            }
        }

        public void Drop() => DropOutside(SKRect.Empty);
    }

    /// <summary>A painter's thread fills it, and the main thread may have dropped it by then.</summary>
    sealed class Tile
    {
        readonly Lock gate = new();
        volatile PackedImage? image;
        volatile bool dropped;

        public PackedImage? Image => image;
        public bool Dropped => dropped;
        public long Bytes => image?.Bytes ?? 0;

        public void Keep(PackedImage painted)
        {
            lock (gate)
            {
                if (dropped)
                    painted.Dispose();
                else
                    image = painted;
            }
        }

        public void Drop()
        {
            lock (gate)
            {
                dropped = true;
                image?.Dispose();
                image = null;
            }
        }
    }
}
