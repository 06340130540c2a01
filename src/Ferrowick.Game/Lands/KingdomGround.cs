namespace Ferrowick;

/// <summary>The country under the lands of the map. When they change, the new picture is painted under the old one, which then fades: the fog lifts.</summary>
public sealed class KingdomGround() : SceneObject("Ground")
{
    const float LiftingSeconds = 0.5f;

    LandState[] states = [];
    TiledImage? shown;
    TiledImage? lifting;

    public static LandState StateOf(LandUpgrade land) =>
        Hub.IsConquered(land) ? LandState.Won
        : Hub.IsReached(land) ? LandState.Reached
        : LandState.Hidden;

    public void FollowLands()
    {
        LandState[] now = [.. LandUpgradeTable.Rows.Select(StateOf)];
        if (now.SequenceEqual(states))
            return;
        states = now;
        lifting?.Destroy();
        lifting = shown;
        shown = Add(new TiledImage("Country", KingdomPicture.Draw(states, World.Current.Pictures)) { Place = Place.Fill });
        shown.Index = 0;
    }

    protected override void OnFrame()
    {
        // The fog waits for the popup to close, so that the player sees it go.
        if (lifting is null || shown is not { IsSharp: true } || LandStatScreenManager.instance != null)
            return;
        lifting.Opacity -= World.Current.Real.Delta / LiftingSeconds;
        if (lifting.Opacity > 0)
            return;
        lifting.Destroy();
        lifting = null;
    }
}
