namespace Ferrowick;

/// <summary>Dragging the map, zooming it with the wheel, and gliding to a land.</summary>
public sealed partial class LandScreenManager
{
    const float NearestZoom = 1.5f;
    const float FarthestZoom = 0.5f;
    const float ZoomPerNotch = 0.1f;
    const float ZoomSettled = 0.002f;

    /// <summary>How far the pointer may move before a tap becomes a drag.</summary>
    const float MinSlideDistance = 10;
    const float FocusSeconds = 1;

    // How fast a glide closes in on its goal, and how fast a drift dies down, both per second.
    const float GlideRate = 10;
    const float Friction = 5;

    /// <summary>In units a second. A slower drift stops.</summary>
    const float SlowestDrift = 10;

    /// <summary>The middle of the window stays so far from the edge of the country.</summary>
    const float Coast = 380;

    /// <summary>The zoom that the player has asked for, toward which <see cref="zoom"/> glides.</summary>
    float zoomValue = 1;
    float zoom = 1;

    /// <summary>The zoom that the pictures are painted for. Stretching them is slow, so that is done only while the zoom glides.</summary>
    float laidOutZoom = 1;

    /// <summary>The point of the country that is in the middle of the window.</summary>
    Vector2 lookedAt = KingdomPicture.Spot(KingdomMap.Capital);
    Vector2 speed;
    float pulled;
    bool held;
    Routine? focusing;

    /// <summary>The press has become a drag, so its release must not choose the land below it.</summary>
    public bool lastTouchMoved { get; private set; }

    static float Glide => Math.Min(1, GlideRate * World.Current.Real.Delta);

    protected override void OnPressed(Vector2 at) => Grab();

    protected override void OnDragged(Vector2 by) => Pull(by);

    protected override void OnReleased(bool inside) => LetGo();

    public void Grab()
    {
        focusing?.Stop();
        held = true;
        lastTouchMoved = false;
        pulled = 0;
        speed = default;
    }

    public void Pull(Vector2 by)
    {
        pulled += by.Length();
        lastTouchMoved |= pulled > MinSlideDistance;
        speed = Vector2.Lerp(speed, by / Math.Max(0.001f, World.Current.Real.Delta), 0.5f);
        MoveBy(by);
    }

    public void LetGo() => held = false;

    public void Focus(Vector2 spot)
    {
        focusing?.Stop();
        speed = default;
        focusing = Start(GlideTo(spot));
    }

    IEnumerator<Wait> GlideTo(Vector2 spot)
    {
        for (var elapsed = 0f; elapsed < FocusSeconds; elapsed += World.Current.Real.Delta)
        {
            LookAt(Vector2.Lerp(lookedAt, spot, Glide));
            yield return Wait.Frame;
        }
    }

    void Recenter()
    {
        Hub.Calls.Sound(Sfx.Press);
        zoomValue = 1;
        Focus(KingdomPicture.Spot(KingdomMap.Capital));
    }

    /// <param name="by">in units of the window, y up</param>
    void MoveBy(Vector2 by) => LookAt(lookedAt + new Vector2(-by.X, by.Y) / zoom);

    void LookAt(Vector2 spot)
    {
        lookedAt = Vector2.Clamp(spot, new(Coast), CountrySize - new Vector2(Coast));
        content.Shift = new Vector2(-lookedAt.X, lookedAt.Y) * laidOutZoom;
    }

    void Drift()
    {
        if (held || speed == default)
            return;
        MoveBy(speed * World.Current.Real.Delta);
        speed = speed.Length() < SlowestDrift ? default : speed * MathF.Exp(-Friction * World.Current.Real.Delta);
    }

    void FollowWheel()
    {
        var rolled = World.Current.Input.Rolled;
        if (rolled != 0 && MainCanvas.instance!.priotyScreens[^1] == this)
            zoomValue = Math.Clamp(MathF.Round(zoomValue + ZoomPerNotch * MathF.Sign(rolled), 1), FarthestZoom, NearestZoom);
        if (zoom == zoomValue)
            return;
        zoom = float.Lerp(zoom, zoomValue, Glide);
        if (MathF.Abs(zoom - zoomValue) < ZoomSettled)
        {
            zoom = zoomValue;
            LayOutForZoom();
        }
        scrollRect.Scale = new(zoom / laidOutZoom);
    }

    void LayOutForZoom()
    {
        laidOutZoom = zoom;
        content.Place = new(0, 0, CountrySize.X * zoom, CountrySize.Y * zoom);
        foreach (var item in landItems)
            item.LayOutFor(zoom);
        LookAt(lookedAt);
    }
}
