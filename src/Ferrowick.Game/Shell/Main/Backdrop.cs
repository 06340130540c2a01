using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The painted country over its mine. A window larger than the scene shows more sky, more rock and more of the street.
/// While the heroes march, its layers scroll past them; while they stand, it is drawn as a single picture.
/// </summary>
/// <param name="middle">where the middle of the town lies in this object's box</param>
/// <param name="top">where the town's upper edge lies</param>
sealed class Backdrop(float middle, float top) : SceneObject("Backdrop")
{
    /// <summary>Units a second, while the heroes march.</summary>
    public const float Speed = 240;

    // The height of the picture below the street.
    const float Mine = 446;

    // Neighbouring parts overlap a little, so that no seam shows between them.
    const float SkyOverlap = 6;
    const float Overlap = 1;

    // The colour at the upper edge of each region's sky.
    static readonly SKColor[] skies = [new(0x7E, 0x9B, 0xD6), new(0x86, 0xB9, 0xC9), new(0x6E, 0x82, 0xC6)];

    // Sky, street, kerb, earth and mine in flat colours, shown while the pictures are being painted.
    static readonly (float Down, SKColor Colour)[] bands =
    [
        (0, new(0xE9, 0xB0, 0x9C)),
        (480, new(0xD0, 0x9F, 0x84)),
        (632, new(0xB3, 0x9F, 0xAE)),
        (656, new(0x5B, 0x3C, 0x40)),
        (776, new(0x50, 0x39, 0x4C)),
        (1100, default),
    ];

    static readonly Landscape.Layer mineLayer = new(Pace: 0, "Art/mine");

    readonly Dictionary<(string, bool), Painted?> pieces = [];
    Landscape.Layer[] layers = [];
    (int Land, int Spoils)? layersOf;
    Painted? country;
    string name = "";
    (int, int, int, int) named;

    float gone;

    /// <summary>How far the country has moved to the left: whole units, as it is drawn.</summary>
    public int Gone => (int)gone;

    protected override void OnFrame()
    {
        if (BattleBehaviour.instance is not { Marching: true })
            return;
        gone += Speed * World.Current.Game.Delta;
        Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        var stage = painter.World.Stage;
        var at = ToLocal(new(0, painter.World.Stage.Height));
        var first = middle - Landscape.Across / 2 - at.X;
        var street = Landscape.Down;
        var floor = at.Y + stage.Height;
        var region = ExpeditionManager.instance?.CurrentExpedition ?? 0;
        var spoils = BattleBehaviour.instance?.SpoilsTier ?? 0;
        if (at.Y < top)
            painter.Box(skies[region], at.X, at.Y, stage.Width, top - at.Y + SkyOverlap);
        if (country?.Image is null)
            for (var i = 1; i < bands.Length; i++)
                painter.Box(bands[i - 1].Colour, at.X, top + bands[i - 1].Down, stage.Width, bands[i].Down - bands[i - 1].Down + Overlap);

        var marching = BattleBehaviour.instance is { Marching: true };
        if (!marching)
        {
            var now = (region, spoils, Gone, (int)first);
            if (now != named)
            {
                named = now;
                if (name != country?.Name)
                    painter.World.Pictures.Forget(name);
                name = Landscape.Name(region, spoils, Gone, (int)first);
            }
            // The former country stays until the new one is there. None is shown twice, so what has gone is forgotten.
            var former = country?.Name;
            painter.Picture(ref country, name, at.X, top, stage.Width, street);
            if (former is not null && former != country?.Name)
                painter.World.Pictures.Forget(former);
        }
        // The layers are kept ready while the heroes stand, since they set off without warning.
        var inLayers = marching || (country is { Image: null } && Gone > 0);
        if (layersOf != (region, spoils))
        {
            layersOf = (region, spoils);
            layers = Landscape.Layers(region, spoils);
        }
        foreach (var layer in layers)
            Row(layer, first - Gone * layer.Pace, top, Landscape.Down, shown: inLayers);

        // A high window sees further down, so the mine is repeated.
        for (var deeper = top + street; deeper < floor; deeper += Mine - Overlap)
            Row(mineLayer, first, deeper, Mine, shown: true);

        void Row(Landscape.Layer layer, float from, float y, float down, bool shown)
        {
            foreach (var (x, second) in new Landscape.Pieces(from, stage.Width))
            {
                var (name, mirrored) = layer.Piece(second);
                var piece = pieces.GetValueOrDefault((name, mirrored));
                var ink = new Ink(Mirrored: mirrored);
                if (shown)
                    painter.Picture(ref piece, name, at.X + x, y, Landscape.Across, down, ink);
                else
                    painter.Prepare(ref piece, name, Landscape.Across, down, ink);
                pieces[(name, mirrored)] = piece;
            }
        }
    }
}
