using SkiaSharp;

namespace Ferrowick;

/// <summary>The painted town over its mine. What the window has beyond the block is more sky, more rock, and the same street seen further on.</summary>
/// <param name="middle">where the middle of the town lies in this object's box</param>
/// <param name="top">and its upper edge</param>
sealed class Backdrop(float middle, float top, float size = 1) : SceneObject("Backdrop")
{
    static readonly SKColor Sky = new(0x7E, 0x9B, 0xD6);
    static readonly (float Down, SKColor Colour)[] bands =          // sky, street, kerb, earth and mine, as long as the picture is being painted
        [(0, new(0xE9, 0xB0, 0x9C)), (480, new(0xD0, 0x9F, 0x84)), (632, new(0xB3, 0x9F, 0xAE)), (656, new(0x5B, 0x3C, 0x40)), (776, new(0x50, 0x39, 0x4C)), (1100, default)];
    readonly float across = 1240 * size, down = 1100 * size;
    Painted? town, mirrored;

    const float Earth = 656, Depth = 1100;      // in the picture: where the ground begins, and where it ends

    protected override void OnDraw(Painter painter)
    {
        var (stage, at) = (painter.World.Stage, ToLocal(new(0, painter.World.Stage.Height)));
        var (end, floor) = (at.X + stage.Width, at.Y + stage.Height);
        if (at.Y < top) painter.Box(Sky, at.X, at.Y, stage.Width, top - at.Y + 6);
        if (town?.Image is null)
            for (var i = 1; i < bands.Length; i++) painter.Box(bands[i - 1].Colour, at.X, top + bands[i - 1].Down * size, stage.Width, (bands[i].Down - bands[i - 1].Down) * size + 1);
        Level(top);
        for (var deeper = top + Depth * size; deeper < floor; deeper += (Depth - Earth) * size)         // a high window sees further down: one mine below the other
        {
            painter.Clip(at.X, deeper, stage.Width, (Depth - Earth) * size);
            Level(deeper - Earth * size);
            painter.Restore();
        }

        void Level(float y)
        {
            for (var (x, turn) = (middle - across / 2, false); x > at.X - across; x -= across - 2, turn = !turn) Town(x, y, turn);
            for (var (x, turn) = (middle + across / 2 - 2, true); x < end; x += across - 2, turn = !turn) Town(x, y, turn);
        }

        void Town(float x, float y, bool turn)
        {
            if (x >= end || x + across <= at.X) return;
            if (turn) painter.Picture(ref mirrored, "Art/backdrop", x, y, across, down, new Ink(Mirrored: true));
            else painter.Picture(ref town, "Art/backdrop", x, y, across, down);
        }
    }
}
