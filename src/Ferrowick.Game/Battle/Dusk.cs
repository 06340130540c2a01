/*
 * Eases a shade over the street towards its darkest while a living boss is among the enemies, and
 * back to nothing otherwise.
 */
namespace Ferrowick;

/// <summary>Darkens the street with a purple shade while a boss is in it.</summary>
public sealed class Dusk : SceneObject
{
    const float DarkestOpacity = 0.38f;
    const float OpacityPerSecond = 0.6f;

    float dark;

    public Dusk()
        : base("Dusk")
    {
        Place = Place.Fill;
        Touchable = false;
    }

    protected override void OnFrame()
    {
        // A boss who is falling no longer counts, so the light returns while he still lies there.
        var wanted = Battle.enemies.Exists(enemy => enemy.IsBoss && enemy.act != Act.Die) ? DarkestOpacity : 0;
        if (dark == wanted)
            return;
        // The clamp stops the step at the wanted value, so the comparison above becomes exactly
        // equal and redrawing ends. The full change takes about 0.63 seconds.
        dark = Math.Clamp(
            dark + Math.Sign(wanted - dark) * World.Current.Game.Delta * OpacityPerSecond,
            Math.Min(dark, wanted),
            Math.Max(dark, wanted)
        );
        Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        if (dark <= 0)
            return;
        var stage = painter.World.Stage;
        var corner = ToLocal(new(0, painter.World.Stage.Height));
        painter.Box(new(0x46, 0x2A, 0x6B, (byte)(255 * dark)), corner.X, corner.Y, stage.Width, painter.Size.Y - corner.Y);
    }
}
