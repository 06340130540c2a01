using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>Shows where a list stands and moves it.</summary>
public class Scrollbar : SceneObject
{
    const float ShortestThumb = 60;

    readonly Image thumb;
    internal ScrollView View = null!;

    public Scrollbar(string name, string track, string face)
        : base(name)
    {
        Catches = true;
        Children = [new Image("Track", track) { Place = Place.Fill }, thumb = new Image("Thumb", face)];
    }

    internal void Follow()
    {
        var seen = View.Viewport.Height;
        var whole = View.Content.Place.Height;
        var length = whole > seen ? Math.Max(ShortestThumb, Height * seen / whole) : Height;
        thumb.Place = new(0, View.Longest > 0 ? (Height - length) * View.Offset / View.Longest : 0, Width, length);
        Opacity = whole > seen ? 1 : 0;
    }

    protected internal override void OnPressed(Vector2 at) => Take(at);

    protected internal override void OnDragged(Vector2 by) => Take(World.Current.Input.Pointer);

    void Take(Vector2 at)
    {
        var room = Height - thumb.Place.Height;
        if (room > 0)
            View.Offset = View.Longest * Math.Clamp((ToLocal(at).Y - thumb.Place.Height / 2) / room, 0, 1);
    }
}
