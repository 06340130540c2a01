using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The painted country over its mine. What the window has beyond the block is more sky, more rock, and the same street seen further on.
/// When the heroes march on, the country passes them by; where they stop it becomes one picture again.
/// </summary>
/// <param name="middle">where the middle of the town lies in this object's box</param>
/// <param name="top">and its upper edge</param>
sealed class Backdrop(float middle, float top, float size = 1) : SceneObject("Backdrop")
{
    const float Speed = 240, Mine = 446;            // units a second; height of the picture below the street
    static readonly SKColor Sky = new(0x7E, 0x9B, 0xD6);
    static readonly (float Down, SKColor Colour)[] bands =          // sky, street, kerb, earth and mine, as long as the pictures are being painted
        [(0, new(0xE9, 0xB0, 0x9C)), (480, new(0xD0, 0x9F, 0x84)), (632, new(0xB3, 0x9F, 0xAE)), (656, new(0x5B, 0x3C, 0x40)), (776, new(0x50, 0x39, 0x4C)), (1100, default)];

    readonly Dictionary<(string, bool), Painted?> pieces = [];
    Painted? country;
    string name = "";
    (int, int, int, int) named;

    /// <summary>How far the heroes have marched.</summary>
    public float Gone { get; private set; }

    protected override void OnFrame()
    {
        if (BattleBehaviour.instance is not { Marching: true }) return;
        Gone += Speed * World.Current.Game.Delta;
        Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        var (stage, at) = (painter.World.Stage, ToLocal(new(0, painter.World.Stage.Height)));
        var (first, street, floor) = (middle - Landscape.Across * size / 2 - at.X, Landscape.Down * size, at.Y + stage.Height);
        if (at.Y < top) painter.Box(Sky, at.X, at.Y, stage.Width, top - at.Y + 6);
        if (country?.Image is null)
            for (var i = 1; i < bands.Length; i++) painter.Box(bands[i - 1].Colour, at.X, top + bands[i - 1].Down * size, stage.Width, (bands[i].Down - bands[i - 1].Down) * size + 1);

        var (land, spoils) = (ExpeditionManager.instance?.CurrentExpedition ?? 0, BattleBehaviour.instance?.SpoilsTier ?? 0);
        var marching = BattleBehaviour.instance is { Marching: true };
        if (!marching)
        {
            var now = (land, spoils, (int)Gone, (int)(first / size));
            if (now != named) (named, name) = (now, Landscape.Name(land, spoils, (int)Gone, (int)(first / size)));
            painter.Picture(ref country, name, at.X, top, stage.Width, street);
        }
        if (marching || country is { Image: null } && Gone > 0)
            foreach (var (picture, pace) in Landscape.Layers(land, spoils)) Row(picture, first / size - (int)Gone * pace, top, Landscape.Down);

        for (var deeper = top + street; deeper < floor; deeper += Mine * size - 1) Row("Art/mine", first / size, deeper, Mine);       // a high window sees further down: one mine below the other

        void Row(string picture, float from, float y, float down)
        {
            foreach (var (x, mirrored) in Landscape.Pieces(from, stage.Width / size))
            {
                var piece = pieces.GetValueOrDefault((picture, mirrored));
                painter.Picture(ref piece, picture, at.X + x * size, y, Landscape.Across * size, down * size, new Ink(Mirrored: mirrored));
                pieces[(picture, mirrored)] = piece;
            }
        }
    }
}
